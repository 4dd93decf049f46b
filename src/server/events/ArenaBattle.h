#pragma once

#include "content/multiplayer/MPBattleData.h"
#include "server/battle/Battles.h"

// Whom a player meets in the arena, and for how many trophies.
struct ArenaMatch {
    MPUserData opponent;
    std::vector<OwnedKibbo> team;
    float intelligence = 0;
    MPArenaBattleMetaData terms;
    std::string group;
    bool isTutorial = false;
};

// Against the team of somebody who isn't there: the server plays it.
class ArenaBattle : public RunningBattle {
public:
    ArenaBattle(Battles& battles, const std::string& playerId, ArenaMatch match);

    const ArenaMatch match;

    // Newcomers may take their time before the first move.
    bool IsTimed(int turn) const override { return turn > 0 || !match.isTutorial; }

protected:
    Wire::Value Told(const Side& side) const override;
    Wire::Value Terms() const override { return Wire::Write(match.terms); }
    RewardList Ends(const Side& player, eOutcome outcome) override;
};
