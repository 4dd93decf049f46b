#pragma once

#include <string>
#include <string_view>

#include "app/UIBase.h"

class CellBase;
class MenuBase;
class MenuDialogue;
class ScrollMenu;
class TutorialTipArrowUI;

// All recipes, and what has just been chosen among them.
class CraftRecipeUI : public UIBase {
public:
    Event<> BackEvent;
    Event<const std::string&> CraftEvent;

    // How often the player's items are enough for a recipe.
    static int CraftableQuantity(const std::string& recipeID);

    // One recipe may be selected from the start, or one pointed at; "" for none.
    void SetUp(const std::string& selectedRecipeID, std::string_view ftueRecipeID);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void CreateRecipeCells();
    void SetUpFTUEArrow();
    void RecipeCellSelectedHandler(CellBase& cell, int index);
    void SetNewSelectedID(const std::string& recipeID);
    void ShowResult(const std::string& itemID);
    void MainMenuBtnPressedHandler(int index);

    static constexpr float _kRecipeMenuPaddingTop = 8, _kRecipeMenuPaddingBottom = 8, _kRecipeMenuCellGap = 14;

    Ref<ScrollMenu> _recipeMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<TutorialTipArrowUI> _ftueArrow;
    std::string _selectedRecipeID, _ftueRecipeID;
};
