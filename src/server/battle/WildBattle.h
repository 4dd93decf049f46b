#pragma once

#include "server/battle/Battles.h"

// Against a wild Kibbo, which can be caught. It belongs to one player for that time.
class WildBattle : public RunningBattle {
public:
    WildBattle(Battles& battles, const std::string& playerId, Room& room, const WildKibbo& wild);

    bool CanCatch() const override { return true; }
    bool IsRunningALoss() const override { return false; }

protected:
    Wire::Value Told(const Side& side) const override;
    void Begins() override;
    RewardList Ends(const Side& player, eOutcome outcome) override;

private:
    KibboVariant VariantFor(const Side& player) const;

    Room& _room;
    const MPOpponentData _wild;
};
