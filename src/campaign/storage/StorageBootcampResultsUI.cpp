/*
 * Plays the show for one creature at a time: it comes on stage, its experience bar fills, each new
 * level is celebrated, and new attacks are offered. The gains are already booked when ShowGrowth
 * is called, so it starts from the stored picture of the creature before them and replays the
 * steps. The steps are coroutines that await each other, which keeps the order; AttackLearning
 * asks for room for its menu through an event.
 */
#include "campaign/storage/StorageBootcampResultsUI.h"

#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "battle/stage/BattleBackground.h"
#include "battle/stage/BattleKibbo.h"
#include "battle/stage/BattleLevelUp.h"
#include "battle/stage/BattleSounds.h"
#include "campaign/battle/BattleKibboInfoBar.h"
#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "content/WorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuDialogue.h"
#include "ui/attacks/AttackLearning.h"
#include "ui/attacks/BattleAttackMenu.h"

REGISTER_COMPONENT(StorageBootcampResultsUI);

void StorageBootcampResultsUI::LateAwake() {
    _levelUp = &Part<BattleLevelUp>("LevelUp");
    _kibboInfoBar = &Part<BattleKibboInfoBar>("KibboInfoBar");
    _battleKibbo = &Part<BattleKibbo>("Kibbo");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    // Needs the dialogue, so it comes after the line that finds it.
    _attackLearning = &object().Add<AttackLearning>(*_dialogue, Part<BattleAttackMenu>("MenuBar/AttackMenu"),
                                                    Part("AttackLearnContainer"));
}

void StorageBootcampResultsUI::AddEvents() {
    Listen(_attackLearning->MenuNeededEvent, &StorageBootcampResultsUI::AttackMenuNeededHandler);
}

// The town has no place for such shows.
static bool HasStage(const std::string& place) { return !place.empty() && place != WorldDefs::kZenholdID; }

void StorageBootcampResultsUI::SetUp() {
    const WorldInfo* world = SharedStatInfo::worldInfo.get();
    std::string worldID = world ? world->worldID : "", nodeSetID = world ? world->nodeSetID.value_or("") : "";
    // One place with a stage is enough to keep both names. Without world information both are
    // empty, and so both become the coupon background.
    if (!HasStage(worldID) && !HasStage(nodeSetID)) worldID = nodeSetID = WorldDefs::kCouponBackgroundID;
    Part<BattleBackground>("Background").SetBackground(worldID, nodeSetID);
    _battleKibbo->SetUp(eBattleOpponentSide::LEFT);
    _battleKibbo->SetPositionOut();
    _kibboInfoBar->moveDirection = -1;
    // The bar starts low and the attack menu outside, which is the arrangement for the time when
    // no attack menu is needed.
    _kibboInfoBar->SetPositionDownY();
    _kibboInfoBar->SetPositionOut();
    Part<BattleAttackMenu>("MenuBar/AttackMenu").SetPositionOut();
    _dialogue->SetText("");
}

Steps StorageBootcampResultsUI::BringOnStage(KibboData kibboData) {
    // Not awaited, so the old creature leaves together with its bar; only the bar's way out is
    // waited for.
    _battleKibbo->TweenOut();
    co_await _kibboInfoBar->TweenOutCo();
    // The new picture has to be there before the creature comes back in, or the old one could be
    // seen again.
    co_await _battleKibbo->SetImage(KibboDefs::AssetID(kibboData.id), true, KibboVariant::Normal);
    _battleKibbo->TweenIn();
    _kibboInfoBar->SetPositionDownY();
    _kibboInfoBar->SetAll({}, kibboData);
    _kibboInfoBar->SetPartyActive(false);
    _kibboInfoBar->TweenIn();
}

// The growth is taken by value because a coroutine keeps its own copy of such parameters while it
// is suspended; a reference could outlive its object.
Steps StorageBootcampResultsUI::ShowGrowth(KibboGrowth growth) {
    const std::shared_ptr<KibboData> kibboData = growth.kibboData;
    co_await BringOnStage(growth.before);
    co_await _dialogue->TweenTextCo(
        Format(TextDefs::BATTLE_REWARD_XP_CURRENT(), KibboDefs::Name(kibboData->id), growth.xp), kReadDelay, true);
    for (const KibboGrowth::Level& level : growth.levels) {
        co_await ShowXP(level.after.xp);
        co_await ShowLevelUp(level);
        co_await _attackLearning->LearnForLevel(kibboData, level.after.level);
        // Only now does the bar change to the range of the next level. After a rise to level 8 it
        // begins at the experience of that step and aims at GetXPTarget(9).
        _kibboInfoBar->SetXPTarget(level.after.xp, KibboDefs::GetXPTarget(level.after.level + 1), level.after.xp);
    }
    // Fills the bar up to the creature's real total. Without a new level the loop does nothing,
    // and this is the only movement of the bar.
    co_await ShowXP(kibboData->xp);
}

Steps StorageBootcampResultsUI::ShowLesson(std::shared_ptr<KibboData> kibboData, std::string attackID) {
    const AttackData* attack = AttackDefs::GetData(attackID);
    // Nothing to ask about an unknown attack or one already learned; the creature isn't even
    // brought on stage.
    if (!attack || kibboData->HasAttack(attackID)) co_return;
    co_await BringOnStage(*kibboData);
    co_await _attackLearning->LearnInsteadOfAnother(kibboData, *attack);
}

Steps StorageBootcampResultsUI::ShowXP(int xp) {
    BattleSounds::GainXP();
    co_await _kibboInfoBar->SetXPWithTween(xp);
}

Steps StorageBootcampResultsUI::ShowLevelUp(KibboGrowth::Level level) {
    _kibboInfoBar->SetLevel(level.after.level);
    _kibboInfoBar->SetHPMax(level.after.hpStat, level.after.hp);
    // Starts the text without waiting, so that it appears during the celebration. The same text is
    // set once more below, this time with a wait, to leave time for reading.
    _dialogue->TweenText(level.text);
    BattleSounds::LevelUp();
    co_await _levelUp->Celebrate(level.before, level.after);
    co_await _dialogue->SetTextCo(level.text, kReadDelay, true);
    co_await _levelUp->TweenStatsBoxOut();
}

void StorageBootcampResultsUI::AttackMenuNeededHandler(bool isNeeded) {
    isNeeded ? _kibboInfoBar->TweenToStartingY() : _kibboInfoBar->TweenDownY();
    // The dialogue makes room for the attack menu: it moves from 216 to 276 and returns to 216
    // when the menu is no longer needed.
    MoveAnchoredTo(_dialogue->object(), Axis::Y, isNeeded ? kDialogueY + kAttackMenuRoom : kDialogueY, .4f);
}
