/*
 * Shows the progress of an advert through one of three panels, a line of dialogue and the watch
 * button. The owner drives it with SetState, which remembers the state, picks the text and hands
 * panel and button over to ShowScreen. Presses travel the other way, as WatchBtnEvent for button 0
 * and QuitBtnEvent for button 1.
 */
#include "ui/screens/VideoRewardUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(VideoRewardUI);

void VideoRewardUI::LateAwake() {
    _coins = &Part<CoinBar>("MenuBar/CoinBar");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void VideoRewardUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &VideoRewardUI::MainMenuBtnPressedHandler); }

void VideoRewardUI::SetLabels() {
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::VIDEO_WATCH_BTN()));
    Part<Label>("Waiting/Text").SetText(TextDefs::VIDEO_TV_WAITING());
    Part<Label>("Error/Text").SetText(TextDefs::VIDEO_TV_ERROR());
    Part<Label>("Success/Text").SetText(TextDefs::VIDEO_TV_SUCCESS());
}

void VideoRewardUI::SetState(eVideoRewardUIState state, const std::string& rewardText) {
    // The old state is read and replaced in one step. Only a change from NONE counts as first, and
    // then the text of WAITING_FOR_VIDEO stands there at once instead of being tweened.
    const bool isFirst = std::exchange(_state, state) == eVideoRewardUIState::NONE;
    switch (state) {
        case eVideoRewardUIState::WAITING_FOR_VIDEO: {
            const std::string text = ToText(TextDefs::VIDEO_WAITING_FOR_VIDEO_MESSAGE());
            isFirst ? _dialogue->SetText(text) : _dialogue->TweenText(text);
            return ShowScreen("Waiting", false);
        }
        case eVideoRewardUIState::WAITING_FOR_REWARD:
            _dialogue->SetText(ToText(TextDefs::VIDEO_WAITING_FOR_REWARD_MESSAGE()));
            return ShowScreen("Waiting", false);
        // An empty text means no reward: the Error panel appears with the general message, yet the
        // button is enabled as after a success.
        case eVideoRewardUIState::DISPLAY_REWARD:
            _dialogue->TweenText(rewardText.empty() ? ToText(TextDefs::VIDEO_NO_REWARD_MESSAGE()) : rewardText);
            return ShowScreen(rewardText.empty() ? "Error" : "Success", true);
        case eVideoRewardUIState::NO_VIDEO_AVAILABLE:
            _dialogue->TweenText(ToText(TextDefs::VIDEO_NO_VIDEO_MESSAGE()));
            return ShowScreen("Error", false);
        // Panel and text stay as they were; the button alone comes back.
        case eVideoRewardUIState::WAITING_FOR_CONSENT: return _mainMenu->SetBtnEnabled(0, true);
        case eVideoRewardUIState::NONE: return;
    }
}

void VideoRewardUI::ShowScreen(const char* name, bool canWatch) {
    for (const char* screen : {"Waiting", "Error", "Success"}) Part(screen).SetActive(screen == std::string_view(name));
    _mainMenu->SetBtnEnabled(0, canWatch);
}

void VideoRewardUI::SetCoins(int coins) { _coins->SetCount(coins); }
void VideoRewardUI::TweenCoins(int coins) { _coins->TweenCount(coins); }

void VideoRewardUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) WatchBtnEvent();
    if (index == 1) QuitBtnEvent();
}
