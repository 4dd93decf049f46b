#pragma once

#include "ui/screens/PauseUIBase.h"

class TutorialTipArrowUI;

// The widgets of the online pause menu.
class MPPauseUI : public PauseUIBase {
public:
    Event<> ArenaModePressedEvent, SinglePlayerPressedEvent, FriendsPressedEvent, ChallengePressedEvent;

    void SetUp();
    // A friend waits for an answer.
    void SetFriendsFlash(bool isShown);
    // How many would like to be friends.
    void SetFriendRequestCount(int count);
    // How many challenges are new or done.
    void SetChallengeCount(int count);
    // Points at the way to the arena.
    void ShowArenaArrow(bool isShown);

    void LateAwake() override;
    void SetLabels() override;

private:
    void Greet();

    Ref<TutorialTipArrowUI> _arenaArrow;
};
