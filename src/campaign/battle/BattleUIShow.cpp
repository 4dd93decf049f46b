// What the battle tells, on the screen.
#include "app/App.h"
#include "app/StateController.h"
#include "campaign/battle/BattleUI.h"
#include "content/ItemDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "ui/Taps.h"

Steps BattleUI::Say(BattleMessage message) {
    // The battle goes on only when the message box is done with the text and its delay.
    co_await _dialogue->TweenTextCo(std::move(message.text), message.readDelay, message.isSkippable);
}

Steps BattleUI::RefreshBars(const BattleOpponent& side) {
    return _figures->RefreshBars(side.side, KibboCondition(*side.currentKibboData));
}

// ---- Who is there

Steps BattleUI::ShowTrainers() {
    co_await UntilSeen(*this);
    // Not awaited, so in a trainer battle both trainers come in together.
    Start(ViewsOf(player()).trainer->TweenInCo());
    // A wild enemy has no trainer to bring in, and the flash, the shake and the sound below are
    // for trainers only.
    if (enemy().isWild()) co_return;
    co_await ViewsOf(enemy()).trainer->TweenInCo();
    const bool isGreatBattle =
        enemy().trainerType == eTrainerType::GYM_LEADER || enemy().trainerType == eTrainerType::COUNCIL_MEMBER;
    if (isGreatBattle) {
        App::states->FlashCurrentState(.4f);
        ShakePosition(*_container, {14, 14, 0}, .5f, 14);
    }
    _sounds.Engage(enemy().trainerType);
}

// Whoever is asked to answer it sees its name, level and element.
Steps BattleUI::AnnounceKibbo(const BattleOpponent& side, std::shared_ptr<KibboData> kibboData) {
    const BattleFigures::Side& views = ViewsOf(side);
    // Awaited before the tween, or the creature could come in with the image of the one before it.
    // Mood and bar are set from kibboData and not from the side's current creature, which may
    // still be another one when this is announced ahead.
    co_await views.kibbo->SetImage(KibboDefs::AssetID(kibboData->id), false, KibboVariant::Normal);
    views.kibbo->SetMoodForHP(kibboData->hp, kibboData->hpStat);
    views.kibbo->TweenIn();
    BarOf(side).SetAll(side.kibboDatas, *kibboData);
    views.infoBar->TweenIn();
}

Steps BattleUI::SendKibboOut(const BattleOpponent& side, bool isAnnounced) {
    Start(ViewsOf(side).trainer->TweenOutCo());
    // After an announcement the creature already stands there; only the trainer's exit, the mark
    // and the sound remain.
    if (!isAnnounced) co_await AnnounceKibbo(side, side.currentKibboData);
    ShowCaughtMark(side);
    _sounds.SendOut(side.isPlayer());
}

void BattleUI::ShowCaughtMark(const BattleOpponent& side) {
    if (!side.isWild()) return;
    const std::string& species = side.currentKibboData->id;
    // Owning is asked first, as it outranks the rest: a species caught once but no longer owned
    // shows CAUGHT, one not caught so far NOT_CAUGHT.
    ViewsOf(side).infoBar->SetCaughtIndicator(PlayerDefs::DoesPlayerOwnKibboOfID(species) ? eCaughtIndicatorType::OWNED
                                              : PlayerDefs::HasCaughtKibbo(species)       ? eCaughtIndicatorType::CAUGHT
                                                                                    : eCaughtIndicatorType::NOT_CAUGHT,
                                              false);
}

Steps BattleUI::BringKibboIn(const BattleOpponent& side) {
    ViewsOf(side).kibbo->TweenOut();
    ViewsOf(side).infoBar->TweenOut();
    BattleSounds::BringIn();
    // Nothing is awaited, so the battle goes on while figure and bar are still leaving.
    co_return;
}

Steps BattleUI::ShowFaint(const BattleOpponent& side) {
    ViewsOf(side).infoBar->TweenOut();
    // The second argument is true when the side has nobody able left.
    _sounds.Faint(side.side, !side.FirstAble());
    co_await _figures->PlayMoveAnimation("Faint", side.side, false);
}

// ---- Moves

Steps BattleUI::PauseBetweenEffects() {
    // A message that is still held for reading is pause enough; otherwise the two waits would add
    // up.
    if (!_dialogue->IsReadDelayActive()) co_await Seconds(.5);
}

void BattleUI::ShowMiss(const BattleOpponent& attacker) {
    if (attacker.isPlayer()) BattleSounds::Worry();
}

Steps BattleUI::ShowItem(const BattleOpponent& user, std::string itemID, BattleMessage message) {
    const BattleOpponent& other = user.isPlayer() ? static_cast<const BattleOpponent&>(enemy()) : player();
    // This one item has a line of its own, which replaces the battle's message.
    _dialogue->TweenText(itemID == ItemDefs::kMrGlimmetID ? TextDefs::ITEM_APPLY_MR_GLIMMET().value_or("")
                                                          : message.text);
    const std::string onUser = ItemDefs::AttackerAnimation(itemID), onOther = ItemDefs::DefenderAnimation(itemID);
    // An item that animates neither side makes no sound either.
    if (!onUser.empty() || !onOther.empty()) BattleSounds::UseItem(itemID, ItemDefs::EffectType(itemID));
    _figures->SetChip(itemID);
    co_await _figures->PlayMoveAnimation(onUser, user.side);
    co_await _figures->PlayMoveAnimation(onOther, other.side);
    // After both animations, and for both sides, since an item may change either of them.
    co_await RefreshBars(user);
    co_await RefreshBars(other);
}

Steps BattleUI::ShowItemOnBench(const BattleOpponent& user, bool isSuccess, BattleMessage message) {
    if (isSuccess) BattleSounds::UseItemOnBench();
    // The party is shown again whether or not the item worked.
    ShowParty(user);
    co_await Say(std::move(message));
}

Steps BattleUI::ShowCapture(const BattleOpponent& wildSide, bool isSuccess) {
    const std::string_view id = isSuccess ? ItemDefs::kCaptureSuccessAnimationID : ItemDefs::kCaptureFailedAnimationID;
    co_await _figures->PlayMoveAnimation(std::string(id), wildSide.side);
    _sounds.Capture(isSuccess);
    // A failed capture leaves the mark as ShowCaughtMark set it.
    if (isSuccess) ViewsOf(wildSide).infoBar->SetCaughtIndicator(eCaughtIndicatorType::OWNED, true);
}

// ---- Experience

void BattleUI::Grown(const std::vector<KibboGrowth>& growths) {
    // Goes through every level gained, not just the last. With one entry for each level, a rise
    // from 5 to 7 asks for the lessons of 6 and of 7, so none is skipped.
    for (const KibboGrowth& growth : growths)
        for (const auto& level : growth.levels) PlayerDefs::AddLessonsDue(*growth.kibboData, level.after.level);
}

Steps BattleUI::ShowXP(std::shared_ptr<KibboData> kibboData, int xp) {
    BattleSounds::GainXP();
    // Compares the pointers, so it must be the very creature on the field. For one on the bench
    // there is only the sound.
    if (kibboData == player().currentKibboData) co_await playerBar().SetXPWithTween(xp);
}

// Somebody from the bench takes the place of the creature on the field for a moment.
Steps BattleUI::ShowOnPlayersSide(std::shared_ptr<KibboData> kibboData, bool isFromTheBench) {
    const Ref<BattleKibbo> kibbo = ViewsOf(player()).kibbo;
    const Ref<BattleKibboInfoBar> bar = &playerBar();
    bar->TweenOut();
    // Awaited, so the image changes only once the old creature is gone.
    co_await kibbo->TweenOutCo();
    co_await kibbo->SetImage(KibboDefs::AssetID(kibboData->id), isFromTheBench, KibboVariant::Normal);
    // The bar's tween out wasn't awaited. This puts it fully out before it gets the values of the
    // other creature.
    bar->SetPositionOut();
    bar->SetAll(player().kibboDatas, *kibboData);
    bar->TweenIn();
    co_await kibbo->TweenInCo();
}

Steps BattleUI::ShowLevelUp(std::shared_ptr<KibboData> kibboData, KibboGrowth::Level level) {
    // Stays off until ShowMainMenu turns it on again.
    _figures->SetIdle(false);
    if (kibboData == player().currentKibboData) {
        const int now = level.after.level;
        playerBar().SetLevel(now);
        // The bar runs from the target of the level reached to that of the next one: at level 7
        // from GetXPTarget(7) to GetXPTarget(8), with level.after.xp in between.
        playerBar().SetXPTarget(KibboDefs::GetXPTarget(now), KibboDefs::GetXPTarget(now + 1), level.after.xp);
        playerBar().SetHPMax(level.after.hpStat, level.after.hp);
    } else {
        // Made from level.after, so that the bar shows the creature as it was at this level, even
        // if kibboData has already grown further.
        co_await ShowOnPlayersSide(std::make_shared<KibboData>(level.after), true);
    }
    _dialogue->TweenText(level.text);
    BattleSounds::LevelUp();
    co_await _levelUp->Celebrate(level.before, level.after);
    // The same text again, but awaited this time: the stats stay up until it has been read.
    co_await _dialogue->SetTextCo(level.text, 2, true);
    co_await _levelUp->TweenStatsBoxOut();
}

Steps BattleUI::EndLevelUp(std::shared_ptr<KibboData> kibboData) {
    const std::shared_ptr<KibboData> current = player().currentKibboData;
    // Undoes the swap made in ShowLevelUp. If the creature on the field was the one that grew,
    // there is nothing to bring back.
    if (kibboData != current) co_await ShowOnPlayersSide(current, false);
}

// ---- The end

// Whoever has nobody left steps forward again.
void BattleUI::ShowEnd(eBattleOutcomeType outcome) {
    // Done for every outcome; those other than a loss or a win need nothing more.
    SetMenusInteractable(false);
    _figures->SetIdle(false);
    if (outcome == eBattleOutcomeType::PLAYER_LOST) {
        Start(ViewsOf(player()).trainer->TweenInCo());
        _sounds.Lost(enemy().isWild());
    } else if (outcome == eBattleOutcomeType::PLAYER_WON) {
        ViewsOf(player()).kibbo->TweenJoy();
        // Ends here for a wild enemy, which has no trainer to step forward.
        if (enemy().isWild()) return _sounds.WildKibboBeaten();
        Start(ViewsOf(enemy()).trainer->TweenInCo());
        _sounds.TrainerBeaten(enemy().trainerType);
    }
}
