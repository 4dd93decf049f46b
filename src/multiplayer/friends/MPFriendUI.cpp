/*
 * Shows friend requests and friends in one list and swaps the menu below to suit the selected
 * cell. Each refresh goes through SetScrollMenu, which builds all cells anew and then looks for
 * the selected person by netId. ScrollCellSelectedHandler turns a selected cell into a menu, a
 * line of text and an event for the owner. The buttons of both menus act on _selectedCellData, a
 * copy that survives the rebuilding of the cells.
 */
#include "multiplayer/friends/MPFriendUI.h"

#include "app/Spinner.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPFriendCell.h"
#include "ui/multiplayer/MPFriendRequestCell.h"

REGISTER_COMPONENT(MPFriendUI);

void MPFriendUI::LateAwake() {
    _scrollMenu = &Part<ScrollMenu>("List");
    _friendMenu = &Part<MenuBase>("MenuBar/FriendMenu");
    _friendRequestMenu = &Part<MenuBase>("MenuBar/RequestMenu");
}

void MPFriendUI::AddEvents() {
    Listen(_scrollMenu->SelectedEvent, &MPFriendUI::ScrollCellSelectedHandler);
    Listen(_friendMenu->BtnPressedEvent, &MPFriendUI::FriendBtnPressedHandler);
    Listen(_friendRequestMenu->BtnPressedEvent, &MPFriendUI::FriendRequestBtnPressedHandler);
    Listen(Part<MenuBase>("MenuBar/MainMenu").BtnPressedEvent, &MPFriendUI::MainMenuBtnPressedHandler);
}

void MPFriendUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(TextDefs::PAUSE_MENU_BTN_FRIENDS());
    Part<MenuBase>("MenuBar/MainMenu").SetBtnTitle(0, ToText(MPTextDefs::MP_FRIEND_ADD_FRIEND_BTN()));
    _friendMenu->SetBtnTitle(0, ToText(MPTextDefs::MP_FRIEND_BATTLE_BTN()));
    _friendRequestMenu->SetBtnTitle(0, ToText(MPTextDefs::MP_FRIEND_ACCEPT_BTN()));
    _friendRequestMenu->SetBtnTitle(1, ToText(MPTextDefs::MP_FRIEND_DENY_BTN()));
}

void MPFriendUI::SetUp() {
    _scrollMenu->SetUp(1, false, 16, 8, 10, false);
    // Both menus start off the screen, and ShowMenu moves them in when they are needed.
    for (const auto& menu : {_friendMenu, _friendRequestMenu}) menu->SetPositionOut();
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(ToText(MPTextDefs::MP_FRIEND_LOADING_DIALOGUE()));
}

void MPFriendUI::ManualUpdate(float deltaTime) {
    if (Part("Wheel").isActiveSelf()) Spin(Part("Wheel"), deltaTime);
}

void MPFriendUI::Say(const LocalizedText& text, const std::string& username) {
    Part<MenuDialogue>("MenuBar/Dialogue").TweenText(Format(text(), username));
}

void MPFriendUI::ShowMenu(MenuBase* shown) {
    // Without this check, each refresh with the same person selected would play the animations
    // again.
    if (shown == _shownMenu.get()) return;
    if (_shownMenu) Start(_shownMenu->TweenOut());
    if (shown) Start(shown->TweenIn());
    _shownMenu = shown;
}

// ---- The list

void MPFriendUI::SetScrollMenu(const Friends& requests, Friends friends,
                               const std::optional<MPFriendData>& remembered) {
    const bool hasFriends = !friends.empty();
    // _hasFriends is empty until the first list, and empty differs from false as well as from
    // true. So a first list counts as news even without friends, while going from true to true
    // doesn't.
    const bool isNews = std::exchange(_hasFriends, hasFriends) != hasFriends;
    Part("Wheel").SetActive(false);
    _scrollMenu->RemoveAllCells(true);
    CreateFriendRequestCells(requests);
    CreateFriendCells(std::move(friends));

    // The current selection goes before the remembered one, which counts only while nobody is
    // selected here.
    const auto& wanted = _selectedCellData ? _selectedCellData : remembered;
    if (CellBase* cell = wanted ? _scrollMenu->GetCellForID(wanted->netId) : nullptr) {
        // Scrolls only to a remembered person. With a selection of its own the list stays where
        // the player left it, however often it is refreshed.
        if (!_selectedCellData) _scrollMenu->CenterToCell(*cell);
        return _scrollMenu->TrySetCellSelected(cell);
    }
    // The line changes only if the first friend came, the last one went, or the selected person is
    // gone. Otherwise a refresh would wipe out what was said last, such as a failure.
    if (isNews || _selectedCellData) {
        Say(hasFriends ? MPTextDefs::MP_FRIEND_DEFAULT_DIALOGUE : MPTextDefs::MP_FRIEND_NO_FRIENDS_DIALOGUE);
        ShowMenu(nullptr);
    }
    // Comes last, because the condition above still needs the old selection.
    Select({});
}

void MPFriendUI::ShowFailure() {
    // Empty lists clear the cells, the wheel and the selection. This may say that there are no
    // friends, so the failure has to be said afterwards.
    SetScrollMenu({}, {}, {});
    // Makes the next list count as news, so that its line replaces the failure text even if there
    // are still no friends.
    _hasFriends.reset();
    Say(MPTextDefs::MP_FRIEND_LOADING_FAILED_DIALOGUE);
}

void MPFriendUI::CreateFriendRequestCells(const Friends& requests) {
    if (requests.empty()) return;
    _scrollMenu->AddHeaderCell(ToText(MPTextDefs::MP_FRIEND_REQUEST_CELL_HEADER()));
    for (const MPFriendData& request : requests)
        _scrollMenu->AddNewCell<MPFriendRequestCell>("UI/Multiplayer/Menu/Cells/MPFriendRequestCell").SetUp(request);
}

void MPFriendUI::CreateFriendCells(Friends friends) {
    // False sorts before true: first friends who aren't pending, those online ahead of the others,
    // then by name. Zoe online comes before Adam offline, and both before Bob, who is pending.
    std::ranges::sort(friends, {}, [](const MPFriendData& one) {
        return std::tuple(one.isPending, !one.isOnline, one.username);
    });
    _scrollMenu->AddHeaderCell(ToText(MPTextDefs::MP_FRIEND_CELL_HEADER()));
    // One friend gives three rows, two of them empty; five friends give five rows.
    const std::size_t rows = std::max<std::size_t>(friends.size(), _KScrollMenuMinFriendCells);
    for (std::size_t row = 0; row < rows; ++row) {
        auto& cell = _scrollMenu->AddNewCell<MPFriendCell>("UI/Multiplayer/Menu/Cells/MPFriendCell");
        cell.SetUp(row < friends.size() ? std::optional(friends[row]) : std::nullopt);
        cell.RemoveEvent.Add(this, &MPFriendUI::ScrollCellRemoveHandler);
    }
}

// The same person keeps the line that was said about them, however often the list comes anew.
void MPFriendUI::ScrollCellSelectedHandler(CellBase& cell, int) {
    // Kept before Select overwrites it. The comparison with cell.id() relies on cells having the
    // netId of their person as id.
    const std::string before = _selectedCellData ? _selectedCellData->netId : "";
    const MenuBase* menuBefore = _shownMenu.get();
    // The type of the cell decides the menu. An empty row has no data, so it matches neither
    // branch and leaves the selection as it was.
    if (const auto* request = dynamic_cast<const MPFriendRequestCell*>(&cell)) {
        ShowMenu(_friendRequestMenu.get());
        Select(request->data());
        if (before != cell.id()) Say(MPTextDefs::MP_FRIEND_REQUEST_SELECTED_DIALOGUE, _selectedCellData->username);
    } else if (const auto* known = dynamic_cast<const MPFriendCell*>(&cell); known && known->data()) {
        ShowMenu(_friendMenu.get());
        Select(known->data());
        // Set again on each selection, even when no line is said, since the friend may have become
        // free or busy since the last list.
        _friendMenu->SetBtnEnabled(0, _selectedCellData->IsAvailableForBattle());
        // The id alone isn't enough: somebody whose request was accepted keeps their id but moves
        // to the friend menu, and that calls for a new line.
        if (before != cell.id() || menuBefore != _friendMenu.get())
            Say(MPTextDefs::MP_FRIEND_SELECTED_DIALOGUE, _selectedCellData->username);
    }
}

void MPFriendUI::ScrollCellRemoveHandler(MPFriendCell& cell) {
    if (cell.data()) RemoveEvent(*cell.data());
}
