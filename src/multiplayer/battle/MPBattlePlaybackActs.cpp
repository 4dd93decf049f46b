// What happens in a turn.
#include "content/AudioDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerData.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "multiplayer/battle/MPBattlePlayback.h"
#include "ui/kibbo/KibboMood.h"

static std::string AttackName(std::string_view id) {
    const AttackData* attack = MPAttackDefs::GetData(id);
    return attack ? attack->name.value_or("") : "";
}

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
    attacker.opponentData->kibboies.SetFromDicts(act->attackerKibboDataDicts, false);
    defender.opponentData->kibboies.SetFromDicts(act->defenderKibboDataDicts, false);
    if (const auto attack = std::dynamic_pointer_cast<const MPBattleActAttackData>(act)) {
        co_await TurnActAttack(attack, attacker, defender);
    } else if (const auto item = std::dynamic_pointer_cast<const MPBattleActItemData>(act)) {
        co_await TurnActItem(item, attacker);
    } else if (const auto change = std::dynamic_pointer_cast<const MPBattleActSwitchData>(act)) {
        co_await SwitchBringKibboIn(attacker);
        co_await SwitchSendKibboOut(attacker, attacker.GetKibboData(change->kibboNetId));
        co_return;
    } else if (const auto held = std::dynamic_pointer_cast<const MPBattleActParalysedData>(act)) {
        co_await TurnActParalysed(held->attackId, attacker);
    } else if (act->type == eMPBattleActType::POISONED) {
        co_await TurnActPoisoned(defender);
    } else if (act->type == eMPBattleActType::DISOBEY) {
        co_await TurnActDisobey(attacker);
    }
    for (MPBattleOpponent* side : {&attacker, &defender})
        if (side->currentKibboData->isFainted()) co_await TurnActFaint(*side);
}

Steps MPBattlePlayback::PlayMoveAnimation(std::string id, const MPBattleOpponent& side, float force) {
    return _moveAnimationController->PlayAnimation(std::move(id), side.side, true, force);
}

Steps MPBattlePlayback::RefreshBars(const MPBattleOpponent& side) {
    const Side& views = ViewsOf(side);
    const std::shared_ptr<MPOpponentKibboData> kibbo = side.currentKibboData;
    views.infoBar->SetStatusBar(*kibbo, true);
    co_await views.infoBar->SetHPWithTween(kibbo->hp);
    views.kibbo->SetMood(MoodForHP(kibbo->hp, kibbo->hpStat));
}

// ---- Attacks

static bool IsHit(const MPBattleActAttackEffectData& effect) {
    return effect.type == eMPBattleActAttackEffectType::HIT || effect.type == eMPBattleActAttackEffectType::PERCENTHIT;
}

Steps MPBattlePlayback::TurnActAttack(std::shared_ptr<const MPBattleActAttackData> act, MPBattleOpponent& attacker,
                                      MPBattleOpponent& defender) {
    using enum eMPBattleActAttackEffectType;
    co_await Say(About(attacker, TextDefs::BATTLE_ATTACK_USED, AttackName(act->id)).For(1));
    const auto hitCount = static_cast<int>(std::ranges::count_if(
        act->effectDatas, [](const Effect& effect) { return IsHit(effect) && effect.isAccurate && !effect.toSelf; }));
    const bool isPoisonous = std::ranges::any_of(
        act->effectDatas, [](const Effect& effect) { return effect.type == POISON && !effect.toSelf; });
    bool hasMissed = true;
    for (const Effect& effect : act->effectDatas) {
        if (!effect.isAccurate) continue;
        if (!std::exchange(hasMissed, false) && !_dialogue->IsReadDelayActive()) co_await Seconds(.5);
        MPBattleOpponent& target = effect.toSelf ? attacker : defender;
        const MPOpponentKibboData before = *target.currentKibboData;
        attacker.opponentData->kibboies.SetFromDicts(effect.attackerKibboDataDicts, false);
        defender.opponentData->kibboies.SetFromDicts(effect.defenderKibboDataDicts, false);
        if (IsHit(effect) || effect.type == ABSORB) {
            co_await TurnActAttackHitEffect(effect, act, hitCount, attacker, target);
        } else if (effect.type == STAT) {
            co_await TurnActAttackStatEffect(effect, target);
        } else if (effect.type == POISON || effect.type == PARALYSE) {
            co_await TurnActAttackAilmentEffect(effect, target,
                                                effect.type == POISON ? before.isPoisoned : before.isParalysed);
        }
        if (IsHit(effect) && isPoisonous && target.IsRaidBoss())
            co_await Say(BattleMessage(TextDefs::RAID_BOSS_POISON_IMMUNITY, target.GetCurrentKibboName()));
    }
    if (hasMissed) {
        if (attacker.isPlayer()) BattleSounds::Worry();
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_MISSED);
    } else if (hitCount >= 2) {
        co_await Say(BattleMessage(act->elementModifier > 1   ? TextDefs::BATTLE_ATTACK_MULTI_SUPER_EFFECTIVE
                                   : act->elementModifier < 1 ? TextDefs::BATTLE_ATTACK_MULTI_NOT_VERY_EFFECTIVE
                                                              : TextDefs::BATTLE_ATTACK_MULTI,
                                   hitCount));
    }
}

// How well a blow struck; null for nothing worth a word.
static const LocalizedText* VerdictOn(const MPBattleActAttackEffectData& effect, float elementModifier, int hitCount) {
    if (hitCount == 1 && elementModifier > 1)
        return effect.isCritical ? &TextDefs::BATTLE_ATTACK_CRIT_SUPER_EFFECTIVE
                                 : &TextDefs::BATTLE_ATTACK_SUPER_EFFECTIVE;
    if (hitCount == 1 && elementModifier < 1)
        return effect.isCritical ? &TextDefs::BATTLE_ATTACK_CRIT_NOT_VERY_EFFECTIVE
                                 : &TextDefs::BATTLE_ATTACK_NOT_VERY_EFFECTIVE;
    const bool isPlain = elementModifier == 1 || hitCount >= 2;
    return effect.isCritical && isPlain ? &TextDefs::BATTLE_ATTACK_CRITICAL : nullptr;
}

// Each element hits in its own way, and what hurts most looks it.
Steps MPBattlePlayback::TurnActAttackHitEffect(Effect effect, std::shared_ptr<const MPBattleActAttackData> act,
                                               int hitCount, MPBattleOpponent& attacker, MPBattleOpponent& target) {
    const AttackData* attack = MPAttackDefs::GetData(act->id);
    const std::string withElement = "PowerSwosh" + (attack ? attack->element : "");
    const bool isStrong = effect.isCritical || act->elementModifier > 1;
    if (attacker.IsRaidBoss()) BattleSounds::RaidBossAttack();
    else BattleSounds::Effect(eAttackEffectType::Hit, 0, target.side);
    if (isStrong) BattleSounds::StrongHit(target.side);
    co_await PlayMoveAnimation(BattleMoveAnimationController::Has(withElement) ? withElement : "PowerSwosh", target,
                               isStrong ? 1.3f : 1);
    if (target.IsRaidBoss()) BattleSounds::RaidBossHurt();
    else BattleSounds::Hurt(target.side);
    co_await RefreshBars(target);

    if (&target == &attacker) co_await SayOf(target, TextDefs::BATTLE_ATTACK_SELF_HARM);
    else if (const LocalizedText* verdict = VerdictOn(effect, act->elementModifier, hitCount))
        co_await Say(BattleMessage(*verdict));
    if (effect.type != eMPBattleActAttackEffectType::ABSORB) co_return;
    BattleSounds::Effect(eAttackEffectType::Absorb, effect.amount, attacker.side);
    co_await PlayMoveAnimation("Absorb", attacker);
    co_await RefreshBars(attacker);
    co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_ABSORB, static_cast<int>(effect.amount));
}

Steps MPBattlePlayback::TurnActAttackStatEffect(Effect effect, MPBattleOpponent& target) {
    const bool raises = effect.amount > 0;
    BattleSounds::Effect(eAttackEffectType::Stat, effect.amount, target.side);
    if (!raises && target.IsRaidBoss()) BattleSounds::RaidBossHurt();
    co_await PlayMoveAnimation(raises ? "Buff" : "Debuff", target);
    if (effect.stat == KibboDefs::kStatIDNextAttack) {
        co_await SayOf(target, raises ? TextDefs::BATTLE_NEXT_ATTACK_BUFF : TextDefs::BATTLE_NEXT_ATTACK_DEBUFF);
    } else if (effect.stat == KibboDefs::kStatIDCurrentMoveCrit) {
        co_await SayOf(target,
                       raises ? TextDefs::BATTLE_CURRENT_MOVE_CRIT_BUFF : TextDefs::BATTLE_CURRENT_MOVE_CRIT_DEBUFF);
    } else {
        co_await SayOf(target, raises ? TextDefs::BATTLE_ATTACK_BUFF : TextDefs::BATTLE_ATTACK_DEBUFF,
                       TextDefs::GetKibboStatTextForType(effect.stat));
    }
}

// Nothing poisons a raid boss.
Steps MPBattlePlayback::TurnActAttackAilmentEffect(Effect effect, MPBattleOpponent& target, bool wasAiling) {
    const bool isPoison = effect.type == eMPBattleActAttackEffectType::POISON;
    if (isPoison && target.IsRaidBoss()) co_return;
    BattleSounds::Effect(isPoison ? eAttackEffectType::Poison : eAttackEffectType::Paralyse, 0, target.side);
    co_await PlayMoveAnimation(isPoison ? "Poison" : "Paralyse", target);
    co_await RefreshBars(target);
    if (wasAiling) {
        co_await SayOf(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED_NO : TextDefs::BATTLE_ATTACK_PARALYSED_NO);
    } else if (effect.toSelf) {
        co_await SayOf(target,
                       isPoison ? TextDefs::BATTLE_ATTACK_POISONED_SELF : TextDefs::BATTLE_ATTACK_PARALYSED_SELF);
    } else {
        co_await SayOf(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED : TextDefs::BATTLE_ATTACK_PARALYSED);
    }
}

// ---- Items

Steps MPBattlePlayback::TurnActItem(std::shared_ptr<const MPBattleActItemData> act, MPBattleOpponent& user) {
    const auto named = user.GetKibboData(act->kibboNetId);
    const std::shared_ptr<MPOpponentKibboData> target = named ? named : user.currentKibboData;
    const std::string effectType = MPItemDefs::EffectType(act->id);
    const std::string& who = user.pronounYou.empty() ? user.opponentData->username : user.pronounYou;
    const auto name = MPItemDefs::Name(act->id);
    BattleMessage message = MPItemDefs::UseOnSelf(act->id)
                                ? BattleMessage(TextDefs::BATTLE_ITEM_USED_ON, who, name, user.KibboName(*target))
                                : BattleMessage(TextDefs::BATTLE_ITEM_USED, who, name);
    if (target == user.currentKibboData) {
        _dialogue->TweenText(message.text);
        if (act->id == ItemDefs::kMrGlimmetID) {
            co_await Seconds(2);
            _dialogue->TweenText(TextDefs::ITEM_APPLY_MR_GLIMMET().value_or(""));
        }
        const std::string onUser = MPItemDefs::AttackerAnimation(act->id);
        const std::string onOther = MPItemDefs::DefenderAnimation(act->id);
        if (!onUser.empty() || !onOther.empty()) BattleSounds::UseItem(act->id, effectType);
        if (!onUser.empty()) co_await PlayMoveAnimation(onUser, user);
        if (!onOther.empty()) co_await PlayMoveAnimation(onOther, Other(user));
        if (effectType == ItemDefs::kEffectTypeCapture) co_await UseItemCapture(act->isSuccess);
        co_await RefreshBars(user);
        co_await RefreshBars(Other(user));
    } else {
        BattleSounds::UseItemOnBench();
        ViewsOf(user).infoBar->SetParty(*user.opponentData);
        co_await Say(std::move(message));
    }
    const auto result =
        MPItemDefs::GetItemUsedResultText(act->id, act->isSuccess, act->effectValue, target->id,
                                          Other(user).currentKibboData->id, user.pronounYours);
    if (result) co_await Say(BattleMessage(*result));
}

Steps MPBattlePlayback::UseItemCapture(bool isSuccess) {
    const std::string_view id = isSuccess ? ItemDefs::kCaptureSuccessAnimationID : ItemDefs::kCaptureFailedAnimationID;
    co_await PlayMoveAnimation(std::string(id), *_enemy);
    _sounds.Capture(isSuccess);
    if (!isSuccess) {
        co_await Say(BattleMessage(TextDefs::BATTLE_ITEM_CAPTURE_FAILED, _enemy->GetCurrentKibboName()));
        co_return;
    }
    std::vector<std::string>& caught = dynamic_cast<MPPlayerData&>(*_player->opponentData).kibbodexCaught;
    const std::string& species = _enemy->currentKibboData->id;
    if (std::ranges::find(caught, species) == caught.end()) caught.push_back(species);
    _right.infoBar->SetCaughtIndicator(eCaughtIndicatorType::OWNED, true);
    co_await Say(BattleMessage(TextDefs::BATTLE_ITEM_CAPTURED, _enemy->GetCurrentKibboName()));
}

// ---- What ails them

Steps MPBattlePlayback::TurnActPoisoned(MPBattleOpponent& side) {
    BattleSounds::Effect(eAttackEffectType::Poison, 0, side.side);
    co_await PlayMoveAnimation("Poison", side);
    co_await RefreshBars(side);
    co_await SayOf(side, TextDefs::BATTLE_ATTACK_POISON);
}

Steps MPBattlePlayback::TurnActParalysed(std::string attackId, MPBattleOpponent& side) {
    co_await Say(About(side, TextDefs::BATTLE_ATTACK_USED, AttackName(attackId)).For(1));
    Start(SayOf(side, TextDefs::BATTLE_ATTACK_PARALYSE));
    BattleSounds::Effect(eAttackEffectType::Paralyse, 0, side.side);
    co_await PlayMoveAnimation("Paralyse", side);
}

Steps MPBattlePlayback::TurnActDisobey(MPBattleOpponent& side) {
    if (side.isPlayer()) _sounds.PlayerSays(AudioDefs::VO_TRAINER_PUT_DOWN, .8f);
    const LocalizedText text =
        side.isPlayer() ? MPTextDefs::MP_BATTLE_DISOBEY_PLAYER : MPTextDefs::MP_BATTLE_DISOBEY_ENEMY;
    co_await Say(About(side, text).For(4));
}

Steps MPBattlePlayback::TurnActFaint(MPBattleOpponent& side) {
    const Ref<MPBattleInfoBar> bar = ViewsOf(side).infoBar;
    bar->SetParty(*side.opponentData);
    co_await Say(BattleMessage(TextDefs::BATTLE_FAINTED, side.GetCurrentKibboName()).For(0).NotSkippable());
    bar->TweenOut();
    _sounds.Faint(side.side, !side.opponentData->GetPartyFirstAliveKibboData(), side.IsRaidBoss());
    co_await _moveAnimationController->PlayAnimation("Faint", side.side, false);
}
