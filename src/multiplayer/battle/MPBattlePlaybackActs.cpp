// What happens in a turn.
#include "content/AudioDefs.h"
#include "content/ItemDefs.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerData.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "multiplayer/battle/MPBattlePlayback.h"

// An unknown id or an attack without a name gives an empty string, so the announcement can be
// built in either case.
static std::string AttackName(std::string_view id) {
    const AttackData* attack = MPAttackDefs::GetData(id);
    return attack ? attack->name.value_or("") : "";
}

// Plays the acts strictly one after another and turns to the items and the experience when the
// last is over, so that neither runs ahead of what the player has seen. The arguments are taken by
// value because a coroutine outlives the call that started it.
Steps MPBattlePlayback::StartTurn(MPBattleActList acts, std::shared_ptr<MPBattleTurnOpponentData> playerData,
                                  std::shared_ptr<MPBattleTurnOpponentData> enemyData) {
    for (const auto& act : acts) co_await StartTurnAct(act);
    _player->opponentData->items.clear();
    _player->opponentData->items.Take(playerData->itemsArr);
    co_await AwardXPDatas(*_player, playerData->kibboXpDatas);
    co_await AwardXPDatas(*_enemy, enemyData->kibboXpDatas);
}

Steps MPBattlePlayback::StartTurnAct(Act act) {
    MPBattleOpponent &attacker = GetOpponent(act->attackerNetId), &defender = Other(attacker);
    // Both sides' records are taken over before the act is shown. The effects of an attack bring
    // records of their own, which TurnActAttack takes over one by one.
    attacker.opponentData->kibboies.SetFromDicts(act->attackerKibboDataDicts, false);
    defender.opponentData->kibboies.SetFromDicts(act->defenderKibboDataDicts, false);
    if (const auto attack = std::dynamic_pointer_cast<const MPBattleActAttackData>(act)) {
        co_await TurnActAttack(attack, attacker, defender);
    } else if (const auto item = std::dynamic_pointer_cast<const MPBattleActItemData>(act)) {
        co_await TurnActItem(item, attacker);
    } else if (const auto change = std::dynamic_pointer_cast<const MPBattleActSwitchData>(act)) {
        co_await SwitchBringKibboIn(attacker);
        co_await SwitchSendKibboOut(attacker, attacker.GetKibboData(change->kibboNetId));
        // Leaves before the faint check below. If both Kibbos fainted earlier, the first side's
        // switch would otherwise make the other one faint a second time.
        co_return;
    } else if (const auto held = std::dynamic_pointer_cast<const MPBattleActParalysedData>(act)) {
        co_await TurnActParalysed(held->attackId, attacker);
    } else if (act->type == eMPBattleActType::POISONED) {
        // A poisoned Kibbo is the act's defender, while one that is paralysed or disobeys is its
        // attacker.
        co_await TurnActPoisoned(defender);
    } else if (act->type == eMPBattleActType::DISOBEY) {
        co_await TurnActDisobey(attacker);
    }
    // Both are checked, since an effect can also strike the attacker itself. If both are down, the
    // attacker falls first.
    for (MPBattleOpponent* side : {&attacker, &defender})
        if (side->currentKibboData->isFainted()) co_await TurnActFaint(*side);
}

// Not a coroutine itself: it passes on the figures' steps, so the condition is read when this is
// called and not when the bars move.
Steps MPBattlePlayback::RefreshBars(const MPBattleOpponent& side) {
    return _figures->RefreshBars(side.side, KibboCondition(*side.currentKibboData));
}

// As with RefreshBars, the condition is read at the call, so the records must be up to date by
// then.
Steps MPBattlePlayback::ShowScene(AttackScene scene, const MPBattleOpponent& side) {
    return _figures->ShowScene(std::move(scene), side.side, KibboCondition(*side.currentKibboData));
}

// ---- Attacks

static bool IsHit(const MPBattleActAttackEffectData& effect) {
    // PERCENTHIT differs from HIT only for the server's records; the story knows a single kind of
    // hit.
    return effect.type == eMPBattleActAttackEffectType::HIT || effect.type == eMPBattleActAttackEffectType::PERCENTHIT;
}

static AttackOutcome OutcomeOf(const MPBattleActAttackEffectData& effect, float elementModifier,
                               const MPOpponentKibboData& targetBefore) {
    // Apart from the two hits the type is cast by its number, so both enums must give the
    // remaining types the same values.
    AttackOutcome outcome{.type = IsHit(effect) ? eAttackEffectType::Hit : static_cast<eAttackEffectType>(effect.type),
                          .toSelf = effect.toSelf,
                          .isAccurate = effect.isAccurate,
                          .isCritical = effect.isCritical,
                          .elementModifier = elementModifier,
                          .damage = effect.damage,
                          .stat = effect.stat,
                          .amount = effect.amount,
                          .isAtLimit = effect.isAtLimit};
    // Speaks of poison for a poison effect and of paralysis for every other type, so it tells
    // something only about those two ailments.
    outcome.wasAiling = outcome.type == eAttackEffectType::Poison ? targetBefore.isPoisoned : targetBefore.isParalysed;
    return outcome;
}

Steps MPBattlePlayback::TurnActAttack(std::shared_ptr<const MPBattleActAttackData> act, MPBattleOpponent& attacker,
                                      MPBattleOpponent& defender) {
    const AttackData* attack = MPAttackDefs::GetData(act->id);
    co_await Say(AttackStory::Announcement(KibboOf(attacker), AttackName(act->id)));
    // Nothing poisons a raid boss.
    const auto isInVain = [&](const Effect& effect) {
        return effect.type == eMPBattleActAttackEffectType::POISON &&
               (effect.toSelf ? attacker : defender).IsRaidBoss();
    };
    // Worked out before the loop, because a hit has to know of the futile poison even if that
    // comes later in the list.
    const bool isAnyInVain = std::ranges::any_of(act->effectDatas, isInVain);
    // An unknown attack is told with an empty AttackData instead of stopping the turn.
    AttackStory story(KibboOf(attacker), KibboOf(defender), attack ? *attack : AttackData());
    for (const Effect& effect : act->effectDatas) {
        // An effect that missed is left out entirely, along with its records. If that goes for all
        // of them, the story hears of none.
        if (!effect.isAccurate) continue;
        // Half a second between effects, unless the dialogue is still holding a text for the
        // reader.
        if (!story.hasMissed() && !_dialogue->IsReadDelayActive()) co_await Seconds(.5);
        MPBattleOpponent& target = effect.toSelf ? attacker : defender;
        // The outcome is taken before the new records go in, because wasAiling asks how the target
        // was before the effect. isKnockout is read after them, because it asks what the effect
        // has done.
        AttackOutcome outcome = OutcomeOf(effect, act->elementModifier, *target.currentKibboData);
        attacker.opponentData->kibboies.SetFromDicts(effect.attackerKibboDataDicts, false);
        defender.opponentData->kibboies.SetFromDicts(effect.defenderKibboDataDicts, false);
        outcome.isKnockout = target.currentKibboData->isFainted();
        const auto scenes = story.Tell(outcome);
        // The check comes after Tell, so the story hears of the futile poison, too; only its
        // scenes are dropped.
        if (isInVain(effect)) continue;
        for (const AttackScene& scene : scenes) {
            const MPBattleOpponent& side = scene.isOnAttacker ? attacker : defender;
            co_await ShowScene(scene, side);
            if (scene.words) co_await Say(*scene.words);
        }
        // Needs a hit on the boss and a futile poison in the same attack. With HIT followed by
        // POISON, the scenes of the hit come first, then this line, and the poison itself shows
        // nothing.
        if (IsHit(effect) && target.IsRaidBoss() && isAnyInVain)
            co_await Say(BattleMessage(TextDefs::RAID_BOSS_POISON_IMMUNITY, target.GetCurrentKibboName()));
    }
    if (story.hasMissed() && attacker.isPlayer()) BattleSounds::Worry();
    if (const auto words = story.LastWords()) co_await Say(*words);
}

// ---- Items

Steps MPBattlePlayback::TurnActItem(std::shared_ptr<const MPBattleActItemData> act, MPBattleOpponent& user) {
    const auto named = user.GetKibboData(act->kibboNetId);
    // An item that names none of the user's Kibbos goes to the one on the field.
    const std::shared_ptr<MPOpponentKibboData> target = named ? named : user.currentKibboData;
    const ItemOutcome outcome = MPItemDefs::OutcomeOf(act->id, act->isSuccess, act->effectValue);
    // Whoever has no pronoun is called by username.
    const std::string& who = user.pronounYou.empty() ? user.opponentData->username : user.pronounYou;
    const auto name = MPItemDefs::Name(act->id);
    BattleMessage message = MPItemDefs::UseOnSelf(act->id)
                                ? BattleMessage(TextDefs::BATTLE_ITEM_USED_ON, who, name, user.KibboName(*target))
                                : BattleMessage(TextDefs::BATTLE_ITEM_USED, who, name);
    // On the field the text starts without being awaited, so that the animations run beneath it. A
    // Kibbo on the bench has nothing to animate: there the sound, the party marks and the awaited
    // text have to do.
    if (target == user.currentKibboData) {
        _dialogue->TweenText(message.text);
        if (act->id == ItemDefs::kMrGlimmetID) {
            co_await Seconds(2);
            _dialogue->TweenText(TextDefs::ITEM_APPLY_MR_GLIMMET().value_or(""));
        }
        const std::string onUser = MPItemDefs::AttackerAnimation(act->id);
        const std::string onOther = MPItemDefs::DefenderAnimation(act->id);
        // The sound belongs to an animation, so an item that has none for either side stays
        // silent.
        if (!onUser.empty() || !onOther.empty()) BattleSounds::UseItem(act->id, outcome.kind);
        _figures->SetChip(act->id);
        if (!onUser.empty()) co_await _figures->PlayMoveAnimation(onUser, user.side);
        if (!onOther.empty()) co_await _figures->PlayMoveAnimation(onOther, Other(user).side);
        if (outcome.isCapture()) co_await UseItemCapture(act->isSuccess);
        // Both bars are refreshed, whichever side the item has worked on.
        co_await RefreshBars(user);
        co_await RefreshBars(Other(user));
    } else {
        BattleSounds::UseItemOnBench();
        BarOf(user).SetParty(*user.opponentData);
        co_await Say(std::move(message));
    }
    const auto result =
        MPItemDefs::GetItemUsedResultText(act->id, act->isSuccess, act->effectValue, target->id,
                                          Other(user).currentKibboData->id, user.pronounYours);
    // Not every use has a result worth a line of its own; then there is no text here.
    if (result) co_await Say(BattleMessage(*result));
}

Steps MPBattlePlayback::UseItemCapture(bool isSuccess) {
    const std::string_view id = isSuccess ? ItemDefs::kCaptureSuccessAnimationID : ItemDefs::kCaptureFailedAnimationID;
    co_await _figures->PlayMoveAnimation(std::string(id), _enemy->side);
    _sounds.Capture(isSuccess);
    if (!isSuccess) {
        co_await Say(BattleMessage(TextDefs::BATTLE_ITEM_CAPTURE_FAILED, _enemy->GetCurrentKibboName()));
        co_return;
    }
    // The cast by reference throws unless this side carries MPPlayerData. The catch is entered
    // here at once, and a species caught before isn't entered twice.
    std::vector<std::string>& caught = dynamic_cast<MPPlayerData&>(*_player->opponentData).kibbodexCaught;
    const std::string& species = _enemy->currentKibboData->id;
    if (std::ranges::find(caught, species) == caught.end()) caught.push_back(species);
    ViewsOf(*_enemy).infoBar->SetCaughtIndicator(eCaughtIndicatorType::OWNED, true);
    co_await Say(BattleMessage(TextDefs::BATTLE_ITEM_CAPTURED, _enemy->GetCurrentKibboName()));
}

// ---- What ails them

Steps MPBattlePlayback::TurnActPoisoned(MPBattleOpponent& side) {
    co_await ShowScene({eAttackEffectType::Poison}, side);
    co_await SayOf(side, TextDefs::BATTLE_ATTACK_POISON);
}

Steps MPBattlePlayback::TurnActParalysed(std::string attackId, MPBattleOpponent& side) {
    co_await Say(AttackStory::Announcement(KibboOf(side), AttackName(attackId)));
    // Started and not awaited, so that the text runs along with the scene. With poison the scene
    // comes first and the text after it.
    Start(SayOf(side, TextDefs::BATTLE_ATTACK_PARALYSE));
    co_await ShowScene({eAttackEffectType::Paralyse}, side);
}

Steps MPBattlePlayback::TurnActDisobey(MPBattleOpponent& side) {
    if (side.isPlayer()) _sounds.PlayerSays(AudioDefs::VO_TRAINER_PUT_DOWN, .8f);
    const LocalizedText text =
        side.isPlayer() ? MPTextDefs::MP_BATTLE_DISOBEY_PLAYER : MPTextDefs::MP_BATTLE_DISOBEY_ENEMY;
    co_await Say(About(side, text).For(4));
}

Steps MPBattlePlayback::TurnActFaint(MPBattleOpponent& side) {
    // The party marks change first, while the bar is still in view.
    BarOf(side).SetParty(*side.opponentData);
    co_await Say(BattleMessage(TextDefs::BATTLE_FAINTED, side.GetCurrentKibboName()).For(0).NotSkippable());
    ViewsOf(side).infoBar->TweenOut();
    // The second argument is true when nobody in the party is left alive: with one of three down
    // it is false.
    _sounds.Faint(side.side, !side.opponentData->GetPartyFirstAliveKibboData(), side.IsRaidBoss());
    // Awaited, so that the next act waits for the fall. The fainted Kibbo remains the current one,
    // which SwitchBringKibboIn relies on to skip its slide.
    co_await _figures->PlayMoveAnimation("Faint", side.side, false);
}
