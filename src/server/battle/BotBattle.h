#pragma once

#include "server/battle/Battles.h"

// Against a bot, who fights with a team of its own and has a word to say before and after.
class BotBattle : public RunningBattle {
public:
    BotBattle(Battles& battles, const std::string& playerId, const Bot& bot);

protected:
    Wire::Value Told(const Side& side) const override;
    void IsSeen(const Side& player) override;
    void HasBeenTold(const Side& player, eOutcome outcome) override;

private:
    const MPUserData _bot;
};
