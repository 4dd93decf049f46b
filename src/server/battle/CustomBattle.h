#pragma once

#include "server/battle/Battles.h"

// One of a story's battles. The opponents have names of their own, and nobody runs.
class CustomBattle : public RunningBattle {
public:
    using Config = BattleRules::Custom;

    CustomBattle(Battles& battles, const std::string& playerId, const Config& config);

    bool CanRun() const override { return false; }

protected:
    Wire::Value Told(const Side& side) const override;

private:
    const Config& _config;
};
