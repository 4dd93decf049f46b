// Creatures that come out, go back and faint.
#include "campaign/battle/Battle.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"

Steps Battle::SwitchSendKibboOut(BattleOpponent& opponent, std::shared_ptr<KibboData> newKibboData, bool isAnnounced) {
    const auto name = KibboDefs::Name(newKibboData->id);
    PlayerDefs::SetKibboSeen(newKibboData->id);
    opponent.currentKibboData = newKibboData;
    // Both sides know of the new creature before the first wait, so whatever runs while it is
    // shown already sees the new pairing.
    Other(opponent).SetEnemyKibbo(newKibboData);
    co_await _stage.SendKibboOut(opponent, isAnnounced);
    if (opponent.isPlayer()) {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_SWITCH_PLAYER_KIBBO_OUT, name));
    } else if (opponent.isWild()) {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_SWITCH_WILD_KIBBO_OUT, name));
    } else {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_SWITCH_ENEMY_KIBBO_OUT, opponent.name, name));
    }
}

// Leaves currentKibboData as it is; SwitchSendKibboOut replaces it afterwards.
Steps Battle::SwitchBringKibboIn(BattleOpponent& opponent) {
    const auto name = KibboDefs::Name(opponent.currentKibboData->id);
    co_await _stage.BringKibboIn(opponent);
    co_await _stage.Say(opponent.isPlayer()
                            ? BattleMessage(TextDefs::BATTLE_SWITCH_PLAYER_KIBBO_IN, name)
                            : BattleMessage(TextDefs::BATTLE_SWITCH_ENEMY_KIBBO_IN, opponent.name, name).For(1));
}

// The old creature has to go in first: sending out the new one overwrites currentKibboData, from
// which its name and picture are taken.
Steps Battle::PerformMoveSwitch(BattleOpponent& opponent, std::shared_ptr<KibboData> newKibboData) {
    co_await SwitchBringKibboIn(opponent);
    co_await SwitchSendKibboOut(opponent, std::move(newKibboData), false);
}

// What follows from it holds at once: whoever leaves while it is told has lost nothing.
Steps Battle::FaintKibbo(BattleOpponent& opponent) {
    // The fainted creature leaves its own side's list, so it gets no share as a participant when
    // the opponent faints later.
    std::erase(opponent.kibboiesToRewardXP, opponent.currentKibboData);
    std::vector<KibboGrowth> growths;
    // Only a fainted enemy brings experience. It is booked before the next line clears the list of
    // those who fought it.
    if (!opponent.isPlayer() && _isLevelingActive) growths = BookXP();
    // From here on they fight somebody else.
    Other(opponent).kibboiesToRewardXP.clear();
    // If neither side has anybody left, no win is decided here, and the sending out that follows
    // ends the battle as lost.
    if (!_enemy->FirstAble() && _player->FirstAble()) Decide(eBattleOutcomeType::PLAYER_WON);

    _stage.ShowParty(opponent);
    co_await _stage.Say(
        BattleMessage(TextDefs::BATTLE_FAINTED, KibboDefs::Name(opponent.currentKibboData->id)).For(0).NotSkippable());
    co_await _stage.ShowFaint(opponent);
    for (const KibboGrowth& growth : growths) co_await ShowGrowth(growth);
}

// This is no coroutine: the move is dropped at the call, and the caller awaits the steps returned.
// A RUN is kept, because the player's side still has to end the battle with it.
Steps Battle::SwitchKibboTrySendOutNext(BattleOpponent& opponent) {
    if (!opponent.hasMove(eBattleMoveType::RUN)) opponent.move.reset();
    return opponent.isPlayer() ? SwitchKibboPlayerTrySendOutNext() : SwitchKibboEnemyTrySendOutNext();
}

Steps Battle::SwitchKibboPlayerTrySendOutNext() {
    // The order ranks the outcomes: having nobody left is a loss even if the enemy has nobody
    // either, and a win comes before an escape.
    if (!_player->FirstAble()) {
        End(eBattleOutcomeType::PLAYER_LOST);
        co_return;
    }
    if (!_enemy->FirstAble()) {
        End(eBattleOutcomeType::PLAYER_WON);  // there is nobody to come out for
        co_return;
    }
    if (_player->hasMove(eBattleMoveType::RUN)) {
        End(eBattleOutcomeType::PLAYER_RAN);
        co_return;
    }
    const BattleStage::KibboReply next;
    co_await _stage.AskForNextKibbo(next);
    // No answer and an empty answer both count as giving up. A stage that never replies therefore
    // loses the battle here.
    if (!next.HasCome() || !*next) {
        End(eBattleOutcomeType::PLAYER_LOST);
        co_return;
    }
    co_await SwitchSendKibboOut(*_player, *next, false);
}

// The player may answer the announced creature with a switch. With nobody left on both sides the battle is lost.
Steps Battle::SwitchKibboEnemyTrySendOutNext() {
    if (!_player->FirstAble()) {
        End(eBattleOutcomeType::PLAYER_LOST);
        co_return;
    }
    _enemy->RefreshSwitchMove(true);
    // No move after the refresh means that the enemy has nobody to send out.
    if (!_enemy->move) {
        End(eBattleOutcomeType::PLAYER_WON);
        co_return;
    }
    const std::shared_ptr<KibboData> incoming = _enemy->move->kibboData;
    co_await _stage.AnnounceKibbo(*_enemy, incoming);

    if (_player->FirstAble(_player->currentKibboData.get())) {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_SWITCH_ENEMY_KIBBO_WANTS_OUT, _enemy->name,
                                          KibboDefs::Name(incoming->id)));
        const BattleStage::KibboReply next;
        // Both creatures can be down at once. Then the player must name a successor, and no answer
        // loses; otherwise the switch is an offer, and no answer keeps the current creature.
        if (_player->currentKibboData->isFainted()) {
            co_await _stage.AskForNextKibbo(next);
            if (!next.HasCome() || !*next) {
                End(eBattleOutcomeType::PLAYER_LOST);
                co_return;
            }
            co_await SwitchSendKibboOut(*_player, *next, false);
        } else {
            co_await _stage.AskToSwitch(next);
            if (next.HasCome() && *next) co_await PerformMoveSwitch(*_player, *next);
        }
    }
    // Passes true because AnnounceKibbo has already shown this creature, unlike those that the
    // player sends out.
    co_await SwitchSendKibboOut(*_enemy, incoming, true);
    _stage.MeetNext();
    _player->move.reset();
}
