#pragma once

#include "world/hud/WorldHudBtn.h"

class CanvasGroup;
class MPPlayerLevelBarUI;

// The bar at the top of an online world's screen: who the player is and how far, and the ways to menu, map and feelings.
class MPWorldHudUI : public Component {
public:
    Event<> PauseBtnPressedEvent, MapBtnPressedEvent, EmoteBtnPressedEvent;

    void SetUp();
    void TweenIn() { Start(Slide(0, true)); }
    void TweenOut() { Start(Slide(_kOutPositionY, false)); }
    void RefreshFromCache();
    MPPlayerLevelBarUI& levelBar() const { return *_playerLevelBar; }
    // The way to the friends rattles while somebody there waits for an answer.
    void RefreshForBattleInvites(bool friendInvitePending);

    void OnCreate() override;

private:
    void PausePressed() { PauseBtnPressedEvent(); }
    void MapPressed() { MapBtnPressedEvent(); }
    void EmotePressed() { EmoteBtnPressedEvent(); }
    void RefreshFriends();
    Steps Slide(float y, bool isIn);

    static constexpr float _kOutPositionY = 350, _kInOutDuration = .3f;

    Ref<CanvasGroup> _canvasGroup;
    Ref<WorldHudBtn> _pauseBtn, _mapBtn, _emoteBtn;
    Ref<MPPlayerLevelBarUI> _playerLevelBar;
};
