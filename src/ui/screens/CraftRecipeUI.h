#pragma once

#include <string>
#include <string_view>

#include "app/UIBase.h"

class CellBase;
class ComponentType;
class MenuBase;
class MenuDialogue;
class ScrollMenu;
class TutorialTipArrowUI;

// What a recipe makes, and whether the player can make it now.
struct KnownRecipe {
    std::string id;
    std::optional<std::string> resultName;
    std::string resultAssetID;
    int craftableQuantity = 0;
    bool hasSpace = true;  // for one more
};

// All recipes, and what has just been chosen among them.
class CraftRecipeUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent;
    Event<const std::string&> CraftEvent;

    // One recipe may be selected from the start, or one pointed at; "" for none.
    void SetUp(std::vector<KnownRecipe> recipes, const std::string& selectedRecipeID, std::string_view ftueRecipeID);
    // Something is under way, and then it isn't any more. Meanwhile the player can look around.
    void SetWaiting(const std::string& line);
    void SetReady(const std::string& line);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void CreateRecipeCells();
    void SetUpFTUEArrow();
    void RecipeCellSelectedHandler(CellBase& cell, int index);
    void SetNewSelectedID(const std::string& recipeID);
    void ShowResult(const KnownRecipe& recipe);
    void MainMenuBtnPressedHandler(int index);

    static constexpr float _kRecipeMenuPaddingTop = 16, _kRecipeMenuPaddingBottom = 8, _kRecipeMenuCellGap = 14;

    std::string _cell;  // the rows' template
    std::vector<KnownRecipe> _recipes;
    Ref<ScrollMenu> _recipeMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<TutorialTipArrowUI> _ftueArrow;
    std::string _selectedRecipeID, _ftueRecipeID;
};
