/*
 * Declares the screen on which the player picks a training camp and what to do with it. It changes
 * nothing about the camps itself: choices leave through the events, and StorageBootcampState acts
 * on them, with ShowMessage for a refusal.
 */
#pragma once

#include "app/UIBase.h"

class BootcampCell;
class CellBase;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// The widgets of the training camps. Each state of a camp has its own menu.
class StorageBootcampUI : public UIBase {
public:
    Event<int> BeginEvent, EditEvent, ExpediteEvent, ResultsEvent;  // with the number of the camp
    Event<> BackEvent;

    // Builds the cells and selects the one with this number, if there is one.
    void SetUp(int startingBootcampIndex);
    void ShowMessage(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    int selectedBootcampIndex() const;
    std::string DialogueText() const;
    void Refresh();
    void CellSelectedHandler(CellBase& cell, int index);
    void CellUnselectedHandler(CellBase& cell, int index);
    void CellStateChangedHandler(BootcampCell& cell);
    void IdleMenuBtnPressedHandler(int index);
    void InProgressMenuBtnPressedHandler(int index);
    void ResultMenuBtnPressedHandler(int index);

    static constexpr float _kScrollMenuPaddingTop = 16, _kScrollMenuPaddingBottom = 0, _kScrollMenuCellGap = 14;

    Ref<MenuBase> _idleMenu, _inProgressMenu, _resultMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _scrollMenu;
    // Null while nothing is selected; selectedBootcampIndex makes -1 of that.
    Ref<BootcampCell> _selectedCell;
};
