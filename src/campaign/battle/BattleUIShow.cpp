// What the battle tells, on the screen.
#include "app/App.h"
#include "app/StateController.h"
#include "campaign/battle/BattleUI.h"
#include "content/ItemDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Random.h"
#include "profile/PlayerDefs.h"
#include "ui/kibbo/KibboMood.h"

Steps BattleUI::Say(BattleMessage message) {
    co_await _dialogue->TweenTextCo(std::move(message.text), message.readDelay, message.isSkippable);
}

Steps BattleUI::PlayMoveAnimation(std::string id, const BattleOpponent& side, bool skippable) {
    co_await _moveAnimationController->PlayAnimation(std::move(id), side.side, skippable);
}

void BattleUI::ShowMood(const BattleOpponent& side, const KibboData& kibbo) {
    ViewsOf(side).kibbo->SetMood(MoodForHP(kibbo.hp, kibbo.hpStat));
}

Steps BattleUI::RefreshBars(const BattleOpponent& side) {
    const Ref<BattleKibboInfoBar> bar = ViewsOf(side).kibboInfoBar;
    bar->SetStatusBar(side.currentKibboData, true);
    co_await bar->SetHPWithTween(side.currentKibboData->hp);
    ShowMood(side, *side.currentKibboData);
}

// ---- Who is there

Steps BattleUI::ShowTrainers() {
    co_await EndOfFrame();
    Start(_left.trainer->TweenInCo());
    if (enemy().isWild()) co_return;
    co_await _right.trainer->TweenInCo();
    const bool isGreatBattle =
        enemy().trainerType == eTrainerType::GYM_LEADER || enemy().trainerType == eTrainerType::COUNCIL_MEMBER;
    if (isGreatBattle) {
        App::states->FlashCurrentState(.4f);
        ShakePosition(*_container, {14, 14, 0}, .5f, 14);
    }
    _sounds.Engage(enemy().trainerType);
}

Steps BattleUI::AnnounceKibbo(const BattleOpponent& side, std::shared_ptr<KibboData> kibboData) {
    const Ref<BattleKibbo> kibbo = ViewsOf(side).kibbo;
    co_await kibbo->SetImage(KibboDefs::AssetID(kibboData->id), false, KibboVariant::Normal);
    ShowMood(side, *kibboData);
    kibbo->TweenIn();
}

Steps BattleUI::SendKibboOut(const BattleOpponent& side, bool isAnnounced) {
    Side& views = ViewsOf(side);
    Start(views.trainer->TweenOutCo());
    if (!isAnnounced) co_await AnnounceKibbo(side, side.currentKibboData);
    views.kibboInfoBar->SetAll(side.kibboDatas, *side.currentKibboData);
    ShowCaughtMark(side);
    views.kibboInfoBar->TweenIn();
    _sounds.SendOut(side.isPlayer());
}

void BattleUI::ShowCaughtMark(const BattleOpponent& side) {
    if (!side.isWild()) return;
    const std::string& species = side.currentKibboData->id;
    ViewsOf(side).kibboInfoBar->SetCaughtIndicator(
        PlayerDefs::DoesPlayerOwnKibboOfID(species) ? eCaughtIndicatorType::OWNED
        : PlayerDefs::HasCaughtKibbo(species)       ? eCaughtIndicatorType::CAUGHT
                                                    : eCaughtIndicatorType::NOT_CAUGHT,
        false);
}

Steps BattleUI::BringKibboIn(const BattleOpponent& side) {
    ViewsOf(side).kibbo->TweenOut();
    ViewsOf(side).kibboInfoBar->TweenOut();
    BattleSounds::BringIn();
    co_return;
}

Steps BattleUI::ShowFaint(const BattleOpponent& side) {
    const Ref<BattleKibboInfoBar> bar = ViewsOf(side).kibboInfoBar;
    bar->SetParty(side.kibboDatas);
    bar->TweenOut();
    _sounds.Faint(side.side, !side.FirstAble());
    co_await PlayMoveAnimation("Faint", side, false);
}

// ---- Moves

// Each element hits in its own way, and what hurts most looks it.
Steps BattleUI::ShowHit(const BattleOpponent& target) {
    const BattleOpponent& attacker = target.isPlayer() ? static_cast<const BattleOpponent&>(enemy()) : player();
    std::string id = "PowerSwosh";
    float force = 1;
    if (attacker.hasMove(eBattleMoveType::ATTACK)) {
        const BattleMove& move = *attacker.move;
        const std::string withElement = id + move.attackData->element;
        if (BattleMoveAnimationController::Has(withElement)) id = withElement;
        if (move.outcome.isCritical || move.outcome.elementModifier > 1) force = 1.3f;
    }
    if (force > 1) BattleSounds::StrongHit(target.side);
    co_await _moveAnimationController->PlayAnimation(std::move(id), target.side, true, force);
    BattleSounds::Hurt(target.side);
}

Steps BattleUI::ShowEffect(eAttackEffectType type, float power, const BattleOpponent& target) {
    BattleSounds::Effect(type, power, target.side);
    switch (type) {
        case eAttackEffectType::Hit:
            co_await ShowHit(target);
            break;
        case eAttackEffectType::Stat:
            co_await PlayMoveAnimation(power > 0 ? "Buff" : "Debuff", target);
            break;
        case eAttackEffectType::Poison:
            co_await PlayMoveAnimation("Poison", target);
            break;
        case eAttackEffectType::Paralyse:
            co_await PlayMoveAnimation("Paralyse", target);
            break;
        case eAttackEffectType::Absorb:
            co_await PlayMoveAnimation("Absorb", target);
            break;
        case eAttackEffectType::None:
            co_return;
    }
    co_await RefreshBars(target);
}

Steps BattleUI::PauseBetweenEffects() {
    if (!_dialogue->IsReadDelayActive()) co_await Seconds(.5);
}

void BattleUI::ShowMiss(const BattleOpponent& attacker) {
    if (attacker.isPlayer()) BattleSounds::Worry();
}

Steps BattleUI::ShowItem(const BattleOpponent& user, std::string itemID, BattleMessage message) {
    const BattleOpponent& other = user.isPlayer() ? static_cast<const BattleOpponent&>(enemy()) : player();
    _dialogue->TweenText(itemID == ItemDefs::kMrGlimmetID ? TextDefs::ITEM_APPLY_MR_GLIMMET().value_or("")
                                                          : message.text);
    const std::string onUser = ItemDefs::AttackerAnimation(itemID), onOther = ItemDefs::DefenderAnimation(itemID);
    if (!onUser.empty() || !onOther.empty()) BattleSounds::UseItem(itemID, ItemDefs::EffectType(itemID));
    co_await PlayMoveAnimation(onUser, user);
    co_await PlayMoveAnimation(onOther, other);
    co_await RefreshBars(user);
    co_await RefreshBars(other);
}

Steps BattleUI::ShowItemOnBench(const BattleOpponent& user, bool isSuccess, BattleMessage message) {
    if (isSuccess) BattleSounds::UseItemOnBench();
    ViewsOf(user).kibboInfoBar->SetParty(user.kibboDatas);
    co_await Say(std::move(message));
}

Steps BattleUI::ShowCapture(const BattleOpponent& wildSide, bool isSuccess) {
    const std::string_view id = isSuccess ? ItemDefs::kCaptureSuccessAnimationID : ItemDefs::kCaptureFailedAnimationID;
    co_await PlayMoveAnimation(std::string(id), wildSide);
    _sounds.Capture(isSuccess);
    if (isSuccess) ViewsOf(wildSide).kibboInfoBar->SetCaughtIndicator(eCaughtIndicatorType::OWNED, true);
}

// ---- Experience

void BattleUI::Grown(const std::vector<KibboGrowth>& growths) {
    for (const KibboGrowth& growth : growths)
        for (const auto& level : growth.levels) PlayerDefs::AddLessonsDue(*growth.kibboData, level.after.level);
}

Steps BattleUI::ShowXP(std::shared_ptr<KibboData> kibboData, int xp) {
    BattleSounds::GainXP();
    if (kibboData == player().currentKibboData) co_await _left.kibboInfoBar->SetXPWithTween(xp);
}

// Somebody from the bench takes the place of the creature on the field for a moment.
Steps BattleUI::ShowOnPlayersSide(std::shared_ptr<KibboData> kibboData, bool isFromTheBench) {
    const Ref<BattleKibbo> kibbo = _left.kibbo;
    const Ref<BattleKibboInfoBar> bar = _left.kibboInfoBar;
    bar->TweenOut();
    co_await kibbo->TweenOutCo();
    co_await kibbo->SetImage(KibboDefs::AssetID(kibboData->id), isFromTheBench, KibboVariant::Normal);
    bar->SetPositionOut();
    bar->SetAll(player().kibboDatas, *kibboData);
    bar->TweenIn();
    co_await kibbo->TweenInCo();
}

Steps BattleUI::ShowLevelUp(std::shared_ptr<KibboData> kibboData, KibboGrowth::Level level) {
    _left.kibbo->StopIdleTween();
    _right.kibbo->StopIdleTween();
    if (kibboData == player().currentKibboData) {
        _left.kibboInfoBar->SetLevel(level.after.level);
        _left.kibboInfoBar->SetHPMax(level.after.hpStat, level.after.hp);
    } else {
        co_await ShowOnPlayersSide(std::make_shared<KibboData>(level.after), true);
    }
    _dialogue->TweenText(level.text);
    BattleSounds::LevelUp();
    co_await _levelUp->Celebrate(level.before, level.after);
    co_await _dialogue->SetTextCo(level.text, 2, true);
    co_await _levelUp->TweenStatsBoxOut();
}

Steps BattleUI::EndLevelUp(std::shared_ptr<KibboData> kibboData, int level) {
    const std::shared_ptr<KibboData> current = player().currentKibboData;
    if (kibboData != current) {
        co_await ShowOnPlayersSide(current, false);
        co_return;
    }
    const int xp = KibboDefs::GetXPTarget(level);
    _left.kibboInfoBar->SetXPTarget(xp, KibboDefs::GetXPTarget(level + 1), xp);
}

// ---- The end

// Whoever has nobody left steps forward again.
void BattleUI::ShowEnd(eBattleOutcomeType outcome) {
    SetMenusInteractable(false);
    _left.kibbo->StopIdleTween();
    _right.kibbo->StopIdleTween();
    if (outcome == eBattleOutcomeType::PLAYER_LOST) {
        Start(_left.trainer->TweenInCo());
        _sounds.Lost(enemy().isWild());
    } else if (outcome == eBattleOutcomeType::PLAYER_WON) {
        _left.kibbo->TweenJoy();
        if (enemy().isWild()) return _sounds.WildKibboBeaten();
        Start(_right.trainer->TweenInCo());
        _sounds.TrainerBeaten(enemy().trainerType);
    }
}
