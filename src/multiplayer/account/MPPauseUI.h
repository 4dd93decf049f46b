#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"

class ComponentType;
class TutorialTipArrowUI;

// The widgets of the online pause menu.
class MPPauseUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> ArenaModePressedEvent, SinglePlayerPressedEvent, SettingsPressedEvent, PartyPressedEvent, BagPressedEvent,
        GachaPressedEvent, SalesmanZorvPressedEvent, KibbodexPressedEvent, FriendsPressedEvent, ChallengePressedEvent,
        BackPressedEvent;

    void SetUp();
    // A friend waits for an answer.
    void SetFriendsFlash(bool isShown);
    // How many would like to be friends.
    void SetFriendRequestCount(int count);
    // How many challenges are new or done.
    void SetChallengeCount(int count);
    // Points at the way to the arena.
    void ShowArenaArrow(bool isShown);
    void SetLabels() override;

private:
    struct Entry;
    static const Entry kEntries[];
    void Pressed(const std::string& button);
    void Greet();

    Ref<TutorialTipArrowUI> _arenaArrow;
};
