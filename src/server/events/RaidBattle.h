#pragma once

#include "server/battle/Battles.h"

class Raids;

// A player's team against the shard's boss. All who fight it hurt the same one: each turn begins with what is left of it.
class RaidBattle : public RunningBattle {
public:
    RaidBattle(Raids& raids, const std::string& playerId);

    bool CanRun() const override { return false; }
    bool IsItemAllowed(std::string_view effect) const override;
    bool BreaksStreak() const override { return false; }

    bool HasBeatenBoss() const { return _boss->isFainted(); }
    // By somebody else's hand.
    void BossFell();

protected:
    Wire::Value Told(const Side& side) const override;
    void TurnBegins() override;
    void TurnHasEnded() override;
    RewardList Ends(const Side& player, eOutcome outcome) override;
    void HasBeenTold(const Side& player, eOutcome outcome) override;

private:
    Raids& _raids;
    const std::string _playerId;
    const std::shared_ptr<KibboData> _boss;
    int _healthBefore = 0;
};
