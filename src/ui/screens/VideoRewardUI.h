#pragma once

#include "app/UIBase.h"

class CoinBar;
class MenuBase;
class MenuDialogue;

enum class eVideoRewardUIState : std::int32_t {
    NONE,
    WAITING_FOR_VIDEO,
    WAITING_FOR_REWARD,
    DISPLAY_REWARD,
    NO_VIDEO_AVAILABLE,
    WAITING_FOR_CONSENT,
};

// A television that tells how the search for an advert goes.
class VideoRewardUI : public UIBase {
public:
    Event<> WatchBtnEvent, QuitBtnEvent;

    // The text tells of the reward; none if there isn't any.
    void SetState(eVideoRewardUIState state, const std::string& rewardText = {});
    bool IsInState(eVideoRewardUIState state) const { return _state == state; }
    void SetCoins(int coins);
    void TweenCoins(int coins);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void ShowScreen(const char* name, bool canWatch);
    void MainMenuBtnPressedHandler(int index);

    eVideoRewardUIState _state = eVideoRewardUIState::NONE;
    Ref<CoinBar> _coins;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
