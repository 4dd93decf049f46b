#pragma once

#include "server/battle/Battles.h"

// Two players against each other. Among friends it is for fun alone.
class PlayerBattle : public RunningBattle {
public:
    PlayerBattle(Battles& battles, const std::string& type, const std::string& inviter, const std::string& invited,
                 float worth)
        : RunningBattle(battles, type, battles.SideOf(inviter), battles.SideOf(invited)), _worth(worth) {}

    bool LeavesTrace() const override { return type != kBattleTypePVF; }
    float Worth() const override { return wasFought() ? _worth : 0; }

private:
    const float _worth;
};
