#pragma once

#include "app/UIBase.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"

// The widgets of the quest book: one list with two headings.
class QuestBookUI : public UIBase {
public:
    Event<> BackEvent;

    void SetUp();

    void SetLabels() override;
    void LateAwake() override;
    void AddEvents() override;

private:
    // The newest quest comes first; a heading without any has one empty row.
    void CreateActiveQuestCells();
    void CreateCompleteQuestCells();
    void MainMenuBtnPressedHandler(int index);

    static constexpr int _kActiveQuestMenuCellMin = 1, _kCompleteQuestMenuCellMin = 1;
    static constexpr float _kQuestMenuPaddingTop = 85, _kQuestMenuPaddingBottom = 100, _kQuestMenuCellGap = 14;

    Ref<ScrollMenu> _questMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
