#pragma once

#include "content/KibboData.h"
#include "content/MPOpponentKibboData.h"

// A Kibbo of a player as the server keeps it: with the values behind its stats, which nobody is told.
struct OwnedKibbo {
    KibboData data;
    KibboVariant variant = KibboVariant::Normal;
    int evolutionPoints = 0;
    bool isLocked = false;       // by its owner
    bool isTradeLocked = false;  // offered in a trade

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("species", self.data.id);
        visit("level", self.data.level);
        visit("xp", self.data.xp);
        visit("hp", self.data.hp);
        visit("attacks", self.data.attackIDs);
        visit("uses", self.data.attackPPs);
        visit("hp_stat", self.data.hpStat);
        visit("attack_stat", self.data.attackStat);
        visit("defence_stat", self.data.defenceStat);
        visit("speed_stat", self.data.speedStat);
        visit("hp_iv", self.data.hpIV);
        visit("attack_iv", self.data.attackIV);
        visit("defence_iv", self.data.defenceIV);
        visit("speed_iv", self.data.speedIV);
        visit("hp_ev", self.data.hpEV);
        visit("attack_ev", self.data.attackEV);
        visit("defence_ev", self.data.defenceEV);
        visit("speed_ev", self.data.speedEV);
        visit("attack_bonus", self.data.attackStatBonus);
        visit("defence_bonus", self.data.defenceStatBonus);
        visit("speed_bonus", self.data.speedStatBonus);
        visit("variant", self.variant);
        visit("evolution_points", self.evolutionPoints);
        visit("is_locked", self.isLocked);
        visit("is_trade_locked", self.isTradeLocked);
    }

    // As its owner and others are told.
    std::shared_ptr<MPOpponentKibboData> Told(const std::string& id) const;
};
