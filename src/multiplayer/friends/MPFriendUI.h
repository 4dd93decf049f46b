#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Event.h"

class CellBase;
class MenuBase;
class MPFriendCell;
class ScrollMenu;

// The player's friends, below those who would like to be. What can be done with somebody shows once they are selected.
class MPFriendUI : public UIBase {
public:
    using Friends = std::vector<MPFriendData>;

    Event<const std::optional<MPFriendData>&> SelectedCellDataEvent;
    Event<> AddFriendEvent, BackEvent;
    Event<const MPFriendData&> BattleEvent, AcceptEvent, DenyEvent, RemoveEvent;

    void SetUp();
    // Whoever was selected still is, if they are there. At first that is the one whom the screen remembers.
    void SetScrollMenu(const Friends& requests, Friends friends, const std::optional<MPFriendData>& remembered);
    void ShowFailure();
    void Say(const LocalizedText& text, const std::string& username = {});
    void HideMenus() { ShowMenu(nullptr); }

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void CreateFriendRequestCells(const Friends& requests);
    void CreateFriendCells(Friends friends);
    void Select(const std::optional<MPFriendData>& selected) { SelectedCellDataEvent(_selectedCellData = selected); }
    void ShowMenu(MenuBase* shown);

    void MainMenuBtnPressedHandler(int index) { index == 0 ? AddFriendEvent() : BackEvent(); }
    void FriendBtnPressedHandler(int) { BattleEvent(*_selectedCellData); }
    void FriendRequestBtnPressedHandler(int index) { (index == 0 ? AcceptEvent : DenyEvent)(*_selectedCellData); }
    void ScrollCellSelectedHandler(CellBase& cell, int);
    void ScrollCellRemoveHandler(MPFriendCell& cell);

    static constexpr int _KScrollMenuMinFriendCells = 3;

    Ref<ScrollMenu> _scrollMenu;
    Ref<MenuBase> _friendMenu, _friendRequestMenu, _shownMenu;
    std::optional<MPFriendData> _selectedCellData;
    std::optional<bool> _hasFriends;  // as far as the text says
};
