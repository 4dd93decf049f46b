#pragma once

#include "content/multiplayer/MPOpponentData.h"
#include "net/wire/Battle.h"
#include "tools/crowd/CrowdPlayer.h"

// How somebody in the crowd fights: by random moves, each of them allowed. Keeps the picture that a game has of the
// battle, which knows no rules and follows only what it is told.
class CrowdFighter {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;

    explicit CrowdFighter(CrowdPlayer& player) : player(player) {}

    // From the battle's start, which is to come, to its end.
    Task<void> Fight();

    Task<void> Begin();                              // hears of the start
    Task<void> Move(SelectBattleMove move);          // is ready, and tells the choice
    Task<void> MoveAtRandom();
    Task<void> HearResult();                         // applies it to the picture
    SelectBattleMove Attack() const;                 // the first one that can be used
    bool isOver() const;

    // What the server's books say otherwise than the picture, after the end; empty if nothing.
    Task<std::string> Mistakes();
    // What the opponent sees otherwise.
    std::string DifferencesFrom(const CrowdFighter& opponent) const;

    CrowdPlayer& player;
    std::string battleId, battleType;
    MPUserData self, enemy;  // with those who are in the battle
    std::string current, currentEnemy;
    eMPBattleTurnResult outcome = eMPBattleTurnResult::NONE;
    bool wasAbandoned = false;
    MPBattleActList acts;         // of the last turn
    MPBattleTurnOpponentData won;  // with it
    std::string oddities;  // what no game could show: something that happens after a faint
    int turns = 0;
    std::chrono::steady_clock::time_point chosenAt;

private:
    std::vector<SelectBattleMove> PossibleMoves() const;
    SelectBattleMove Make(eMPBattleMoveType type, std::string kibbo, std::optional<std::string> id = {}) const;
    void Apply(const MPBattleActData& act);
};
