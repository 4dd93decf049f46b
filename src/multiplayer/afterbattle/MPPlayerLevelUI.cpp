/*
 * Plays the gain of experience as a resumable sequence: entrance, increments one by one, then the
 * change of the multiplier. Show is a coroutine that ends at an increment with rewards, after
 * raising RewardEvent, and a later GoOn starts it afresh. What lets it resume is held in fields:
 * _hasBegun skips the entrance and _nextIncrement tells where to go on. SetUp must come before
 * GoOn, since it fills _xpData and places the avatar and the bar outside the view.
 */
#include "multiplayer/afterbattle/MPPlayerLevelUI.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "battle/stage/BattleBackground.h"
#include "battle/stage/BattleTrainer.h"
#include "battle/stage/Hurry.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "ui/MenuDialogue.h"
#include "ui/multiplayer/MPPlayerLevelBarUI.h"

REGISTER_COMPONENT(MPPlayerLevelUI);

void MPPlayerLevelUI::LateAwake() {
    _avatar = &Part<BattleTrainer>("PlayerTrainer");
    _levelBar = &Part<MPPlayerLevelBarUI>("LevelBar");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    object().Add<Hurry>();
}

void MPPlayerLevelUI::SetUp(const std::string& worldId, const MPPlayerXpData& xpData, const std::string& startingLine) {
    _xpData = xpData;
    Part<BattleBackground>("Background").SetBackground(MPWorldDefs::GetResourceId(worldId));
    _avatar->SetUp(App::net->player->data->assetId, eBattleOpponentSide::LEFT);
    _avatar->SetPositionOut();
    Part<Label>("LevelBar/Username").SetText(App::net->player->data->username);
    _levelBar->SetUp();
    _levelBar->SetPositionOut();
    _dialogue->SetText(startingLine);
}

void MPPlayerLevelUI::GoOn() {
    if (!_show) _show = Start(Show());  // a popup may have come and gone meanwhile
}

Steps MPPlayerLevelUI::Show() {
    if (!std::exchange(_hasBegun, true)) {
        co_await _avatar->TweenInPlayerLevelCo();
        co_await _levelBar->TweenInCo();
        if (_xpData.xpEarned >= 1) co_await Say(Format(MPTextDefs::MP_BATTLE_PLAYER_XP_EARNED(), _xpData.xpEarned));
    }
    while (_nextIncrement < _xpData.increments.size()) {
        // The index moves on before anything is shown, so the next run starts behind this
        // increment. With three increments and rewards in the second, the first run shows 0 and 1
        // and stops with the index at 2; the next shows 2 and goes on to the multiplier.
        const MPPlayerXpIncrementData& increment = _xpData.increments[_nextIncrement++];
        co_await ShowIncrement(increment);
        if (increment.rewards.empty()) continue;
        RewardEvent(increment.rewards);
        co_return;
    }
    co_await ShowMultiplier();
    co_await Seconds(1);
    FinishedEvent();
}

// Takes its increment by value, so the coroutine has its own copy across the waits.
Steps MPPlayerLevelUI::ShowIncrement(MPPlayerXpIncrementData increment) {
    App::sound->PlaySFX(AudioDefs::SFX_GAIN_XP, AudioDefs::SFX_GAIN_XP_V);
    co_await _levelBar->SetXPWithTween(static_cast<float>(increment.xp));
    // Without a new level the filled bar is all there is. With the bar at level 4 and an increment
    // of level 5, it goes on to show level 5 with the bounds xpLower to xpUpper.
    if (_levelBar->level() >= increment.level) co_return;
    _levelBar->SetLevel(increment.level);
    _levelBar->SetXPTarget(increment.xpLower, increment.xpUpper, increment.xp);
    App::sound->PlaySFX(AudioDefs::SFX_LEVEL_UP, AudioDefs::SFX_LEVEL_UP_V);
    co_await Say(Format(MPTextDefs::MP_BATTLE_PLAYER_LEVEL_EARNED(), increment.level));
    co_await Explain(&MultiplayerSaveData::seenXpTutorial, MPTextDefs::MP_BATTLE_PLAYER_XP_EARNED_TUTORIAL_1,
                     MPTextDefs::MP_BATTLE_PLAYER_XP_EARNED_TUTORIAL_2);
}

Steps MPPlayerLevelUI::ShowMultiplier() {
    // The player's data must still hold the multiplier from before the battle, or no change would
    // be seen. From 2 to 3 counts as earned and from 2 to 0 as reset, while 3 to 2 or an equal
    // value shows nothing.
    const int before = App::net->player->data->xpMultiplier;
    if (_xpData.xpMultiplier > before) {
        co_await Seconds(.5f);
        App::sound->PlaySFX(AudioDefs::SFX_GAIN_XP_MULTIPLIER, AudioDefs::SFX_GAIN_XP_MULTIPLIER_V);
        co_await _levelBar->TweenMultiplier(_xpData.xpMultiplier);
        co_await Say(ToText(MPTextDefs::MP_BATTLE_XP_MULTIPLIER_EARNED()));
        co_await Explain(&MultiplayerSaveData::seenXpMultiplierTutorial, MPTextDefs::MP_BATTLE_XP_MULTIPLIER_TUTORIAL_1,
                         MPTextDefs::MP_BATTLE_XP_MULTIPLIER_TUTORIAL_2);
    } else if (_xpData.xpMultiplier == 0 && before >= 1) {
        co_await Seconds(.5f);
        App::sound->PlaySFX(AudioDefs::SFX_RESET_XP_MULTIPLIER, AudioDefs::SFX_RESET_XP_MULTIPLIER_V);
        co_await _levelBar->TweenMultiplerToZero();
        co_await Say(ToText(MPTextDefs::MP_BATTLE_XP_MULTIPLIER_RESET()));
    }
}

Steps MPPlayerLevelUI::Explain(bool MultiplayerSaveData::*seen, LocalizedText first, LocalizedText second) {
    auto& saved = SaveDataController::Get();
    if (saved.multiplayer.*seen) co_return;
    co_await Say(ToText(first()), kUntilTapped);
    co_await Say(ToText(second()), kUntilTapped);
    // Set after both lines have been tapped away, so an explanation that is broken off comes again
    // next time.
    saved.multiplayer.*seen = true;
    saved.Save(eSaveDataType::MULTIPLAYER);
}

Steps MPPlayerLevelUI::Say(std::string text, float seconds) {
    co_await _dialogue->TweenTextCo(std::move(text), seconds, true);
}
