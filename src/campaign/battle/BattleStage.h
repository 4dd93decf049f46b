#pragma once

#include <memory>
#include <string>

#include "battle/rules/BattleOpponent.h"
#include "battle/stage/AttackStory.h"
#include "content/KibboGrowth.h"
#include "content/Surroundings.h"
#include "ui/attacks/AttackLessons.h"

// Where a battle is shown and the player is asked. The battle waits until the steps that it gets have ended. This one
// shows nothing, and whoever asks it gets no answer.
class BattleStage : public AttackLessons::Stage {
public:
    // ---- Telling

    virtual Steps Pause(float seconds) { co_return; }
    virtual Steps ShowTrainers() { co_return; }
    // The next creature comes into view, while the player may still switch.
    virtual Steps AnnounceKibbo(const BattleOpponent&, std::shared_ptr<KibboData>) { co_return; }
    virtual Steps SendKibboOut(const BattleOpponent&, bool isAnnounced) { co_return; }
    virtual Steps BringKibboIn(const BattleOpponent&) { co_return; }
    virtual void ShowParty(const BattleOpponent&) {}  // who of it can still fight
    virtual Steps ShowFaint(const BattleOpponent&) { co_return; }
    virtual void MeetNext() {}  // the player's creature sees whom the opponent has sent out next

    // What an attack, or an ailment at the end of a turn, has done to a side's creature. It isn't said here.
    virtual Steps ShowScene(AttackScene, const BattleOpponent& target) { co_return; }
    virtual Steps PauseBetweenEffects() { co_return; }
    virtual void ShowMiss(const BattleOpponent& attacker) {}

    virtual Steps ShowItem(const BattleOpponent& user, std::string itemID, BattleMessage) { co_return; }
    virtual Steps ShowItemOnBench(const BattleOpponent& user, bool isSuccess, BattleMessage) { co_return; }
    virtual Steps ShowCapture(const BattleOpponent& wildSide, bool isSuccess) { co_return; }

    // The player's creatures have gained all this, and nothing of it has been told.
    virtual void Grown(const std::vector<KibboGrowth>&) {}
    // The creature has it all already; this tells of it step by step.
    virtual Steps ShowXP(std::shared_ptr<KibboData>, int xp) { co_return; }
    virtual Steps ShowLevelUp(std::shared_ptr<KibboData>, KibboGrowth::Level) { co_return; }
    virtual Steps EndLevelUp(std::shared_ptr<KibboData>) { co_return; }

    virtual void ShowEnd(eBattleOutcomeType) {}

    // ---- Asking

    // Battle::Choose answers.
    virtual Steps ShowMainMenu() { co_return; }
    virtual void TurnStarts() {}
    virtual Steps HideMenus() { co_return; }
    virtual Steps TurnEnds() { co_return; }

    using KibboReply = Reply<std::shared_ptr<KibboData>>;
    // The opponent is about to send out its next creature: does the player want to switch, too?
    virtual Steps AskToSwitch(KibboReply) { co_return; }
    // The player's creature has fainted: who comes out?
    virtual Steps AskForNextKibbo(KibboReply) { co_return; }
};
