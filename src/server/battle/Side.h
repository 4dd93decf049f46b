#pragma once

#include "battle/rules/BattleOpponentAI.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "content/multiplayer/MPOpponentData.h"

// One side of an online battle: who fights with which Kibbos, and what it does next. The Kibbos are copies, each with
// the id that the games know as its `guid`: what lasts of the battle is written down after each turn.
struct Side {
    // A player, by the choices of their game.
    static Side OfPlayer(const std::string& playerId, KibboList kibboies);
    // Played by the server.
    static Side OfServer(std::string netId, std::unique_ptr<BattleOpponentAI> ai);
    static Side OfServer(std::string netId, const std::string& name, KibboList kibboies, const ItemCounts& items,
                         float intelligence);

    std::string netId;  // by which the acts name it
    std::unique_ptr<BattleOpponent> team;
    BattleOpponentAI* ai = nullptr;  // the same, where the server plays

    // What the side has to choose from.
    enum class eChoice { MOVE, MUST_SWITCH, MAY_SWITCH } choice = eChoice::MOVE;
    bool isReady = false;    // the player sees the choice
    bool hasChosen = false;  // no move at all is a choice, too, where one may switch
    bool hasLeft = false;
    bool isPoisonProof = false;

    MPItemCounts bag;  // of a player
    std::map<eMPBattleMoveType, int> movesMade;
    std::vector<MPKibboXpData> xpOfTurn;
    MPAttacksToLearnData lessons;  // of the whole battle
    int strongestBeaten = 0;       // level
    int obedientUpTo = KibboDefs::kKibboLevelMax;  // the level of Kibbos that always listen
    float disobeys = 0;                            // how often the others don't

    bool isPlayer() const { return !ai; }
    KibboData& current() const { return *team->currentKibboData; }
    int HighestLevel() const;  // in the team
    std::shared_ptr<KibboData> Find(std::string_view kibboId) const;
    void Take(std::unique_ptr<BattleMove> move);
    // For somebody who doesn't choose in time, or is played by the server.
    void ChooseItself();
    void BeginChoice(eChoice next);
    // Sends out a Kibbo, which the other side gets to see.
    void SendOut(const std::shared_ptr<KibboData>& kibbo, Side& other);
};

// What the games are told of a Kibbo when it has changed.
namespace Snapshot {

Wire::Value Health(const KibboData& kibbo);  // hit points and ailments
Wire::Value Uses(const KibboData& kibbo);    // of its attacks
Wire::Value Growth(const KibboData& kibbo);  // experience, level and stats

}  // namespace Snapshot
