#pragma once

#include <map>
#include <string>

#include "content/NodeData.h"
#include "content/RewardData.h"
#include "content/Wire.h"

// An attack that an online Kibbo knows.
struct MPAttackData {
    std::string id;
    int PP = 0;  // uses left

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("attack_id", self.id);
        visit("pp", self.PP);
    }
};

// By position, 0 to 3. What the server tells of a position is merged into the attack that is there.
struct MPAttackSlots : std::map<int, MPAttackData> {
    static constexpr int kSlots = 4;

    void Take(const Wire::Value& attacks);
    Wire::Value Give() const;
    void AppendTo(std::string& text) const;
};

// One Kibbo of a player online, as the server knows it. Its `id` is the species.
struct MPOpponentKibboData : NodeData {
    static constexpr std::string_view kWildId = "00000000-0000-0000-0000-000000000002";  // of every wild Kibbo
    // While the player's shiny potion works, some wild Kibbos look shiny.
    static inline bool isShinyPotionActive = false;

    std::string netId;  // of this very Kibbo
    int level = 0;
    int xp = 0;
    int xpLower = 0;  // the level's bounds
    int xpUpper = 0;
    int hp = 0;
    int hpStat = 0;
    int attackStat = 0;
    int defenceStat = 0;
    int speedStat = 0;
    MPAttackSlots attacks;
    int evolutionPoints = 0;
    bool isPoisoned = false;
    bool isParalysed = false;
    bool isLocked = false;       // by its owner
    bool isTradeLocked = false;  // offered in a trade
    std::string fight_pit_id;    // where it fights, if anywhere
    std::string custom_kibbo_name_localisation_id;
    KibboVariant storedVariant = KibboVariant::Normal;  // ask variant()
    bool isShinyIfShinyPotionActive = false;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("owned_kibbo_id", self.netId);
        visit("kibbo_id", self.id);
        visit("level", self.level);
        visit("xp", self.xp);
        visit("xp_lower", self.xpLower);
        visit("xp_upper", self.xpUpper);
        visit("hp", self.hp);
        visit("hp_stat", self.hpStat);
        visit("attack_stat", self.attackStat);
        visit("defence_stat", self.defenceStat);
        visit("speed_stat", self.speedStat);
        visit("evolution_points", self.evolutionPoints);
        visit("is_poisoned", self.isPoisoned);
        visit("is_paralysed", self.isParalysed);
        visit("is_locked", self.isLocked);
        visit("is_trading_locked", self.isTradeLocked);
        visit("variant", self.storedVariant);
        visit("shiny_if_potion", self.isShinyIfShinyPotionActive);
        visit("owned_attacks", self.attacks);
        visit("fight_pit_id", self.fight_pit_id);
        visit("custom_kibbo_name_localisation_id", self.custom_kibbo_name_localisation_id);
    }
    void SetFromDict(const Wire::Value& dict);

    KibboVariant variant() const;
    bool isWildKibbo() const { return netId == kWildId; }
    bool isFainted() const { return hp < 1; }
    bool isAilment() const { return isPoisoned || isParalysed; }
    void ResetBattleValues() { isPoisoned = isParalysed = false; }
    int GetTotalRemainingPP() const;
};

// The Kibbos of a participant, in the server's order.
struct MPKibboList : std::vector<std::shared_ptr<MPOpponentKibboData>> {
    using vector::vector;

    std::shared_ptr<MPOpponentKibboData> Find(std::string_view netId) const;
    // Merges what the server tells: known Kibbos are updated, new ones come last and in good health.
    void Take(const Wire::Value& kibbos) { SetFromDicts(kibbos, false); }
    void SetFromDicts(const Wire::Value& kibbos, bool clearAttacks);
    // Whoever was known before stays the same record, with what is told now: screens hold on to them.
    void KeepRecords(const MPKibboList& known);
    Wire::Value Give() const;
    void AppendTo(std::string& text) const;
};
