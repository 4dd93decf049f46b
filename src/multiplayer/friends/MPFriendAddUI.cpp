/*
 * Switches one screen between two faces: a field for a name with the search menu, or the player
 * who was found with the send menu. Show flips all these parts together, and ShowSearch and
 * ShowFound add the line that goes with each face. The input handlers only raise events; whoever
 * listens does the search and calls back with the result.
 */
#include "multiplayer/friends/MPFriendAddUI.h"

#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/multiplayer/MPFriendRequestCell.h"

REGISTER_COMPONENT(MPFriendAddUI);

void MPFriendAddUI::LateAwake() {
    // AddEvents, SetLabels and Show all use these refs, so they must be filled before any of those
    // runs.
    _requestCell = &Part<MPFriendRequestCell>("Found/Cell");
    _searchMenu = &Part<MenuBase>("MenuBar/SearchMenu");
    _sendMenu = &Part<MenuBase>("MenuBar/SendMenu");
    _inviteMenu = &Part<MenuBase>("MenuBar/InviteMenu");
}

void MPFriendAddUI::AddEvents() {
    Listen(Part<InputField>("Search").EndedEvent, &MPFriendAddUI::NameTypedHandler);
    Listen(_searchMenu->BtnPressedEvent, &MPFriendAddUI::SearchMenuBtnPressedHandler);
    Listen(_sendMenu->BtnPressedEvent, &MPFriendAddUI::SendMenuBtnPressedHandler);
    Listen(_inviteMenu->BtnPressedEvent, &MPFriendAddUI::InviteMenuBtnPressedHandler);
}

void MPFriendAddUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(MPTextDefs::MP_FRIEND_ADD_TITLE());
    Part<Label>("Found/Header").SetText(MPTextDefs::MP_FRIEND_ADD_REQUEST_CELL_DESCRIPTION());
    _searchMenu->SetBtnTitle(0, ToText(MPTextDefs::MP_FRIEND_ADD_SEARCH_BTN()));
    _sendMenu->SetBtnTitle(0, ToText(MPTextDefs::MP_FRIEND_ADD_SEND_BTN()));
    _inviteMenu->SetBtnTitle(0, ToText(MPTextDefs::MP_FRIEND_ADD_INVITE_BTN()));
}

// An empty value means the search face. The cell gets the empty value too, so no earlier player
// stays in it.
void MPFriendAddUI::Show(const std::optional<MPFriendData>& found) {
    _requestCell->SetUp(found);
    Part<Button>("Found/Cell").SetInteractable(false);  // it only shows who that is
    Part("Found").SetActive(found.has_value());
    Part("Search").SetActive(!found);
    _sendMenu->object().SetActive(found.has_value());
    _searchMenu->object().SetActive(!found);
}

void MPFriendAddUI::SetUp() {
    ShowSearch();
    // Only opening the screen puts the focus into the field; a later return through ShowSearch
    // leaves it alone.
    Part<InputField>("Search").Focus(true);
}

void MPFriendAddUI::ShowSearch() {
    Show({});
    Say(MPTextDefs::MP_FRIEND_ADD_SEARCH_DIALOGUE);
}

void MPFriendAddUI::ShowFound(const MPFriendData& found) {
    Show(found);
    Say(MPTextDefs::MP_FRIEND_ADD_SEND_DIALOGUE, found.username);
}

// Kept apart from ShowSearch, so that going back from a player who was found leaves the typed name
// there to be corrected.
void MPFriendAddUI::ClearName() { Part<InputField>("Search").SetText(""); }

void MPFriendAddUI::Say(const LocalizedText& text, const std::string& name) {
    Part<MenuDialogue>("MenuBar/Dialogue").TweenText(Format(text(), name));
}

void MPFriendAddUI::NameTypedHandler(const std::string& name) {
    // Input that ends in some other way than with Return doesn't start a search, nor does an empty
    // name.
    if (Input::WentDown("Return") && !name.empty()) SearchForUserEvent(name);
}

void MPFriendAddUI::SearchMenuBtnPressedHandler(int index) {
    if (index == 1) return BackEvent();
    Part<InputField>("Search").Focus(false);
    SearchForUserEvent(Part<InputField>("Search").text());
}

void MPFriendAddUI::SendMenuBtnPressedHandler(int index) {
    // The data is dereferenced unchecked. That holds because Show brings up this menu only
    // together with a player in the cell.
    if (index == 0) SendFriendRequestEvent(*_requestCell->data());
    else ShowSearch();
}
