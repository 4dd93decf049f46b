#pragma once

#include "server/battle/Battles.h"

class RoamingKibbos;

// Against the Kibbo that roams the worlds. It can't be caught, only won, and may be gone in the middle of it.
class RoamingBattle : public RunningBattle {
public:
    // The Kibbo comes as it is, with its wounds.
    RoamingBattle(RoamingKibbos& chase, Battles& battles, const std::string& playerId, const std::string& eventId,
                  const OwnedKibbo& kibbo);

    bool HasCaught(const Side& player, eOutcome outcome) const override;
    bool IsRunningALoss() const override { return false; }
    bool BreaksStreak() const override { return false; }

protected:
    bool IsItemAllowed(std::string_view effect) const override;
    Wire::Value Told(const Side& side) const override;
    RewardList Ends(const Side& player, eOutcome outcome) override;
    void HasBeenTold(const Side& player, eOutcome outcome) override;

private:
    RoamingKibbos& _chase;
    const KibboVariant _variant;
};
