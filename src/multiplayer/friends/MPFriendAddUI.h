/*
 * Declares the view of the friend search, which reports what the player wants through events and
 * is told by its owner which face, line or waiting state to show.
 */
#pragma once

#include <optional>

#include "app/UIBase.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Event.h"

class MenuBase;
class MPFriendRequestCell;

// A name to look for, and then whoever has it.
class MPFriendAddUI : public UIBase {
public:
    Event<const std::string&> SearchForUserEvent;
    Event<const MPFriendData&> SendFriendRequestEvent;
    Event<> InviteEvent, BackEvent;

    void SetUp();
    void ShowSearch();
    void ShowFound(const MPFriendData& found);
    void ClearName();
    // The name is filled into the text; lines without a place for one leave it empty.
    void Say(const LocalizedText& text, const std::string& name = {});
    // Input stays off until this is called with false, so every outcome of a server call has to
    // end the waiting, failures included.
    void ShowWaiting(bool isWaiting) { ActivateInput(!isWaiting); }

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void Show(const std::optional<MPFriendData>& found);
    void NameTypedHandler(const std::string& name);
    void SearchMenuBtnPressedHandler(int index);
    void SendMenuBtnPressedHandler(int index);
    void InviteMenuBtnPressedHandler(int) { InviteEvent(); }

    Ref<MPFriendRequestCell> _requestCell;
    Ref<MenuBase> _searchMenu, _sendMenu, _inviteMenu;
};
