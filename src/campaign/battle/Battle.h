#pragma once

#include "battle/rules/BattleOpponentAI.h"
#include "campaign/battle/BattleStage.h"
#include "content/KibboDefs.h"
#include "engine/core/Component.h"

// The course of a campaign battle, from the first creature sent out to the outcome. Whatever happens is done first and
// then shown on the stage; with a stage that shows nothing a battle takes no time.
//
// The turn is in Battle.cpp, attacks are in BattleAttacks.cpp, fainting and switching in BattleSwitching.cpp,
// experience in BattleExperience.cpp, new attacks in AttackLessons. What an attack does is up to AttackRun, how it
// is told to AttackStory, what the computer does to BattleOpponentAI.
class Battle : public Component {
public:
    Battle(BattleStage& stage, std::shared_ptr<BattleOpponent> player, std::shared_ptr<BattleOpponentAI> enemy,
           bool isLevelingActive);

    // How it ends, and the opponent's creature on the field. Nothing changes any more, so all that it brings can be
    // booked; the last of it is told between the two events.
    Event<eBattleOutcomeType, std::shared_ptr<KibboData>> DecidedEvent, FinishedEvent;

    void Begin() { Start(StartBattle()); }
    // Whether the player is to choose a move.
    bool isChoosing() const { return _isChoosing; }
    // The player's move. It starts the turn; while one runs it does nothing.
    void Choose(std::unique_ptr<BattleMove> move);
    // Fights with one of the creature's attacks; a slot without uses is refused.
    bool ChooseAttack(int slot);
    void ChooseStruggle();

    enum class eRun { ASK, ARENA, TUTORIAL, GYM_LEADER, COUNCIL };
    // Whether the player may run from this battle, or why not.
    eRun CanRun() const;

    BattleOpponent& player() const { return *_player; }
    BattleOpponentAI& enemy() const { return *_enemy; }

private:
    // ---- The turn
    Steps StartBattle();
    Steps StartTurn();
    bool IsPlayerFirst() const;
    Steps StartMove(BattleOpponent& attacker, BattleOpponent& defender);
    Steps PerformMoveItem(BattleOpponent& attacker, BattleOpponent& defender);
    Steps EndTurn();
    void Decide(eBattleOutcomeType outcome);
    void End(eBattleOutcomeType outcome);
    Steps Close(eBattleOutcomeType outcome);
    BattleOpponent& Other(const BattleOpponent& side) const;
    // Says a text about a side's creature: {0} is whose, {1} its name.
    template <class... Values>
    Steps SayOf(const BattleOpponent& side, const LocalizedText& text, Values... values);

    // ---- Attacks
    Steps PerformMoveAttack(BattleOpponent& attacker, BattleOpponent& defender);
    Steps ApplyTurnEndEffects(BattleOpponent& opponent);

    // ---- Fainting and switching
    Steps SwitchSendKibboOut(BattleOpponent& opponent, std::shared_ptr<KibboData> newKibboData, bool isAnnounced);
    Steps SwitchBringKibboIn(BattleOpponent& opponent);
    Steps PerformMoveSwitch(BattleOpponent& opponent, std::shared_ptr<KibboData> newKibboData);
    Steps FaintKibbo(BattleOpponent& opponent);
    Steps SwitchKibboTrySendOutNext(BattleOpponent& opponent);
    Steps SwitchKibboPlayerTrySendOutNext();
    Steps SwitchKibboEnemyTrySendOutNext();

    // ---- Experience
    std::vector<KibboGrowth> BookXP();
    Steps ShowGrowth(KibboGrowth growth);

    BattleStage& _stage;
    std::shared_ptr<BattleOpponent> _player;
    std::shared_ptr<BattleOpponentAI> _enemy;
    bool _isLevelingActive;
    bool _isChoosing = false;
    bool _isDecided = false;
};

template <class... Values>
Steps Battle::SayOf(const BattleOpponent& side, const LocalizedText& text, Values... values) {
    return _stage.Say(
        BattleMessage(text, side.pronounYours, KibboDefs::Name(side.currentKibboData->id), values...));
}
