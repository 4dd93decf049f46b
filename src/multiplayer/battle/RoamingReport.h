#pragma once

class MPBattleOpponent;
enum class eMPBattleTurnResult;

// Tells the analytics service of battles against Kibbos that roam the worlds.
class RoamingReport {
public:
    static void BattleBegins(const MPBattleOpponent& enemy);
    static void BattleEnds(const MPBattleOpponent& enemy, eMPBattleTurnResult result);
};
