// The course of a turn, items, and the end of the battle.
#include "campaign/battle/Battle.h"

#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"

Battle::Battle(BattleStage& stage, std::shared_ptr<BattleOpponent> player, std::shared_ptr<BattleOpponentAI> enemy,
               bool isLevelingActive)
    : _stage(stage), _player(std::move(player)), _enemy(std::move(enemy)), _isLevelingActive(isLevelingActive) {}

// Compares addresses, not contents, so it must be given one of the battle's two opponents
// themselves and not a copy.
BattleOpponent& Battle::Other(const BattleOpponent& side) const { return &side == _player.get() ? *_enemy : *_player; }

// The opponent's creature comes out before the player's. Choices are accepted only after both
// stand, as _isChoosing is set last.
Steps Battle::StartBattle() {
    // Whoever comes with nobody left standing was on the way to be healed.
    for (const BattleOpponent* side : {_player.get(), static_cast<BattleOpponent*>(_enemy.get())}) {
        // FirstAble finds nobody when all have fainted. Reviving them here makes sure that the
        // calls below have somebody to send out.
        if (side->FirstAble()) continue;
        for (const auto& kibboData : side->kibboDatas) kibboData->ReviveFull();
    }
    co_await _stage.ShowTrainers();
    if (_enemy->isTrainer()) co_await _stage.Say(BattleMessage(TextDefs::BATTLE_START_TRAINER, _enemy->name));
    co_await SwitchSendKibboOut(*_enemy, _enemy->FirstAble(), false);
    co_await SwitchSendKibboOut(*_player, _player->FirstAble(), false);
    _isChoosing = true;
    co_await _stage.ShowMainMenu();
}

// ---- The player's choice

void Battle::Choose(std::unique_ptr<BattleMove> move) {
    // A turn takes many frames, in which buttons may still be pressed. Only the first choice
    // counts; later ones are dropped until the next turn opens the choice again.
    if (!_isChoosing) return;
    _isChoosing = false;
    _player->move = std::move(move);
    Start(StartTurn());
}

bool Battle::ChooseAttack(int slot) {
    const KibboData& kibboData = *_player->currentKibboData;
    const auto index = static_cast<std::size_t>(slot);
    // An empty slot or one without points left starts no turn, and the caller learns it from
    // false. A slot outside the array throws, because of at.
    if (!kibboData.attackIDs.at(index) || kibboData.attackPPs.at(index) < 1) return false;
    Choose(std::make_unique<BattleAttackMove>(AttackDefs::GetData(*kibboData.attackIDs[index])));
    return true;
}

// Needs no check of slots or points, as this attack comes from the definitions and not from what
// the creature knows.
void Battle::ChooseStruggle() {
    Choose(std::make_unique<BattleAttackMove>(AttackDefs::GetData(AttackDefs::kAttackIDStruggle)));
}

// The first reason that fits is the answer, so a gym leader met in the arena yields ARENA. This
// only reports and does not end anything.
Battle::eRun Battle::CanRun() const {
    if (PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA) return eRun::ARENA;
    if (Surroundings::Get().IsTutorialBattle()) return eRun::TUTORIAL;
    if (_enemy->trainerType == eTrainerType::GYM_LEADER) return eRun::GYM_LEADER;
    if (_enemy->trainerType == eTrainerType::COUNCIL_MEMBER) return eRun::COUNCIL;
    return eRun::ASK;
}

// ---- The turn

Steps Battle::StartTurn() {
    _stage.TurnStarts();
    // The opponent's move is renewed once the player's is set, and before the order of the two is
    // used.
    _enemy->RefreshMove();
    KibboList& fighters = _player->kibboiesToRewardXP;
    // Whoever stands at the start of a turn is noted for the reward, once, however many turns it
    // stays.
    if (std::ranges::find(fighters, _player->currentKibboData) == fighters.end()) {
        fighters.push_back(_player->currentKibboData);
    }
    co_await _stage.HideMenus();

    BattleOpponent& first = IsPlayerFirst() ? *_player : static_cast<BattleOpponent&>(*_enemy);
    BattleOpponent& second = Other(first);
    co_await StartMove(first, second);
    // Does nothing if the second one's creature fell during the first move, since StartMove has
    // then dropped its move.
    co_await StartMove(second, first);
    co_await EndTurn();
    _isChoosing = true;
    co_await _stage.ShowMainMenu();
}

// Items and switches come before everything. A trainer still acts before the player gets away.
bool Battle::IsPlayerFirst() const {
    switch (_player->move->type) {
        case eBattleMoveType::ITEM:
        case eBattleMoveType::SWITCH:
            return true;
        case eBattleMoveType::RUN:
            return !_enemy->isTrainer();
        default:
            // Equal speed favours the player: 40 against 40 goes first, 39 against 40 does not.
            return _player->currentKibboData->speed() >= _enemy->currentKibboData->speed();
    }
}

Steps Battle::StartMove(BattleOpponent& attacker, BattleOpponent& defender) {
    // The move is missing when its creature has fallen earlier in this turn.
    if (!attacker.move) co_return;
    switch (attacker.move->type) {
        case eBattleMoveType::ATTACK:
            co_await PerformMoveAttack(attacker, defender);
            break;
        case eBattleMoveType::ITEM:
            co_await PerformMoveItem(attacker, defender);
            break;
        case eBattleMoveType::SWITCH:
            co_await PerformMoveSwitch(attacker, attacker.move->kibboData);
            break;
        case eBattleMoveType::RUN:
            End(eBattleOutcomeType::PLAYER_RAN);
            // End has stopped all steps, this one among them, so nothing after it may run, neither
            // the fainting nor the reset.
            co_return;
        case eBattleMoveType::NONE:
            break;
    }
    // Both fall before anybody new comes out.
    if (defender.currentKibboData->isFainted()) co_await FaintKibbo(defender);
    if (attacker.currentKibboData->isFainted()) co_await FaintKibbo(attacker);
    if (defender.currentKibboData->isFainted()) {
        co_await SwitchKibboTrySendOutNext(defender);
        // The move was chosen for the fallen creature. Without the reset the newcomer would carry
        // it out in the same turn.
        defender.move.reset();
    }
    // The attacker can fall in its own move, too. Its replacement comes after the defender's.
    if (attacker.currentKibboData->isFainted()) co_await SwitchKibboTrySendOutNext(attacker);
    attacker.move.reset();
}

// Both moves are cleared before the effects of the turn's end, which strike the opponent first and
// then the player.
Steps Battle::EndTurn() {
    _player->move.reset();
    _enemy->move.reset();
    co_await ApplyTurnEndEffects(*_enemy);
    co_await ApplyTurnEndEffects(*_player);
    co_await _stage.TurnEnds();
}

// ---- Items

Steps Battle::PerformMoveItem(BattleOpponent& attacker, BattleOpponent& defender) {
    const std::string itemID = attacker.move->id;
    const std::shared_ptr<KibboData> target = attacker.move->kibboData;
    // The item has done its work on the data before anything of it is shown. The steps below only
    // tell the outcome, so the outcome must be kept for them.
    const ItemOutcome outcome =
        ItemDefs::ApplyItemToKibbo(itemID, *attacker.items, *target, defender.currentKibboData.get());
    const auto name = ItemDefs::Name(itemID), targetName = KibboDefs::Name(target->id);
    BattleMessage message = ItemDefs::UseOnSelf(itemID)
                                ? BattleMessage(TextDefs::BATTLE_ITEM_USED_ON, attacker.pronounYou, name, targetName)
                                : BattleMessage(TextDefs::BATTLE_ITEM_USED, attacker.pronounYou, name);
    // An item for the creature in the field is shown there, one for another creature on the bench.
    // A capture is handled in this branch alone, so its move must name the user's current creature
    // as the target.
    if (target == attacker.currentKibboData) {
        co_await _stage.ShowItem(attacker, itemID, std::move(message));
        if (outcome.isCapture()) {
            co_await _stage.ShowCapture(defender, outcome.isSuccess);
            const auto caughtName = KibboDefs::Name(defender.currentKibboData->id);
            if (outcome.isSuccess) {
                // Settled before the text, so that the catch already counts while the player is
                // still reading. End decides again, which then has no effect.
                Decide(eBattleOutcomeType::WILD_KIBBO_CAUGHT);
                co_await _stage.Say(BattleMessage(TextDefs::BATTLE_ITEM_CAPTURED, caughtName));
                End(eBattleOutcomeType::WILD_KIBBO_CAUGHT);
                co_return;
            }
            co_await _stage.Say(BattleMessage(TextDefs::BATTLE_ITEM_CAPTURE_FAILED, caughtName));
        }
    } else {
        co_await _stage.ShowItemOnBench(attacker, outcome.isSuccess, std::move(message));
    }
    // Some outcomes have nothing more to tell and give no text.
    if (const auto text = outcome.Text(attacker.pronounYours, targetName)) co_await _stage.Say(BattleMessage(*text));
}

// ---- The end

// Only who was beaten stays hurt on the other side. The player's creatures keep their wounds, but no ailments.
void Battle::Decide(eBattleOutcomeType outcome) {
    // The exchange returns the old value, so the first outcome passes and stays. Later calls
    // change nothing, and listeners hear of the decision once.
    if (std::exchange(_isDecided, true)) return;
    if (outcome != eBattleOutcomeType::PLAYER_WON) {
        // This covers a caught creature as well: it is healed before the event hands it on.
        for (const auto& kibboData : _enemy->kibboDatas) kibboData->ReviveFull();
    }
    for (const auto& kibboData : _player->kibboDatas) kibboData->ResetBattleModifiers();
    DecidedEvent(outcome, _enemy->currentKibboData);
}

// Nothing of the turn goes on. The caller must return at once.
void Battle::End(eBattleOutcomeType outcome) {
    Decide(outcome);
    // Must stand between the two: after the decision, and before Close is started, which would
    // otherwise be stopped with the turn.
    StopAllSteps();
    // The turn no longer reaches the place where the choice is opened again, so it stays closed.
    _isChoosing = false;
    Start(Close(outcome));
}

// Runs as steps of its own after the turn was stopped. It tells the outcome and then raises
// FinishedEvent, whereas DecidedEvent came before the first word.
Steps Battle::Close(eBattleOutcomeType outcome) {
    _stage.ShowEnd(outcome);
    const auto wildName = KibboDefs::Name(_enemy->currentKibboData->id);
    switch (outcome) {
        case eBattleOutcomeType::PLAYER_WON:
            co_await _stage.Say(_enemy->isTrainer() ? BattleMessage(TextDefs::BATTLE_FINISHED_TRAINER, _enemy->name)
                                                    : BattleMessage(TextDefs::BATTLE_FINISHED_WILD_KIBBO, wildName));
            break;
        case eBattleOutcomeType::PLAYER_LOST:
            // This message cannot be skipped, and a pause of 1.5 seconds follows it.
            co_await _stage.Say(BattleMessage(TextDefs::BATTLE_FINISHED_LOST).NotSkippable());
            co_await _stage.Pause(1.5f);
            break;
        case eBattleOutcomeType::PLAYER_RAN:
            co_await _stage.Say(_enemy->isTrainer() ? BattleMessage(TextDefs::BATTLE_RUN_FROM_TRAINER, _enemy->name)
                                                    : BattleMessage(TextDefs::BATTLE_RUN_FROM_WILD_KIBBO));
            break;
        // A catch ends here. PerformMoveItem has already told it, so a second of pause is enough.
        default:
            co_await _stage.Pause(1);
            break;
    }
    FinishedEvent(outcome, _enemy->currentKibboData);
}
