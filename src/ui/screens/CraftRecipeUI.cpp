/*
 * Lists the recipes and shows what the chosen one makes and whether it can be made. SetUp fills
 * the list; each selection passes through RecipeCellSelectedHandler, which updates picture, line
 * and button. Pressing the button sends the recipe's id out by CraftEvent. The crafting is left to
 * the listener, who can mark its beginning and end with SetWaiting and SetReady.
 */
#include "ui/screens/CraftRecipeUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/cells/RecipeCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(CraftRecipeUI);

void CraftRecipeUI::Describe(ComponentType& type) { type.Field("cell", &CraftRecipeUI::_cell); }

void CraftRecipeUI::LateAwake() {
    _recipeMenu = &Part<ScrollMenu>("RecipeMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void CraftRecipeUI::AddEvents() {
    Listen(_recipeMenu->SelectedEvent, &CraftRecipeUI::RecipeCellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &CraftRecipeUI::MainMenuBtnPressedHandler);
}

void CraftRecipeUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(TextDefs::CRAFT_BTN_RECIPES());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::CRAFT_RECIPE_BTN()));
}

void CraftRecipeUI::SetUp(std::vector<KnownRecipe> recipes, const std::string& selectedRecipeID,
                          std::string_view ftueRecipeID) {
    // Stored first, because the cells are made from this list and the selection handler looks
    // recipes up in it.
    _recipes = std::move(recipes);
    _ftueRecipeID = ftueRecipeID;
    _recipeMenu->SetUp(1, false, _kRecipeMenuPaddingTop, _kRecipeMenuPaddingBottom, _kRecipeMenuCellGap, false);
    // Off until a recipe is judged. This and the general line below must precede the selection,
    // whose handler sets both anew.
    _mainMenu->SetBtnEnabled(0, false);
    CreateRecipeCells();
    _dialogue->SetText(ToText(TextDefs::CRAFT_RECIPE_DIAL()));
    // A recipe selected from the start takes the place of the arrow.
    if (!selectedRecipeID.empty()) _recipeMenu->TryCenterAndSelectCellWithID(selectedRecipeID);
    else SetUpFTUEArrow();
}

void CraftRecipeUI::CreateRecipeCells() {
    for (const KnownRecipe& recipe : _recipes)
        _recipeMenu->AddNewCell<RecipeCell>(_cell).SetUp(recipe.id, recipe.craftableQuantity);
}

// It points at the recipe from the right.
void CraftRecipeUI::SetUpFTUEArrow() {
    CellBase* cell = _recipeMenu->GetCellForID(_ftueRecipeID);
    // Without a cell of that id there is nothing to point at, and _ftueArrow stays as it was.
    if (!cell) return;
    // A child of the cell, so it scrolls along with the list.
    _ftueArrow = UI::Instantiate("UI/Campaign/CraftRecipe/Arrow", &cell->object())->Get<TutorialTipArrowUI>();
    _ftueArrow->target = &cell->object();
    _ftueArrow->TweenIn();
}

// --- choosing --------------------------------------------------------------------------------------------------------

void CraftRecipeUI::RecipeCellSelectedHandler(CellBase& cell, int) {
    SetNewSelectedID(cell.id());
    // The search must succeed: the cells get their ids from _recipes, and the result is used
    // unchecked. Whoever adds cells from elsewhere has to keep to that.
    const KnownRecipe& recipe = *std::ranges::find(_recipes, _selectedRecipeID, &KnownRecipe::id);
    ShowResult(recipe);

    const bool hasParts = recipe.craftableQuantity > 0;
    // Missing parts are told before missing space. With a quantity of 0 and no space the line is
    // about the parts; with 2 and no space it is about the space. Only when both are there does
    // the button come on.
    const auto line = !hasParts          ? TextDefs::CRAFT_RECIPE_DIAL_MISSING_ITEMS()
                      : !recipe.hasSpace ? TextDefs::CRAFT_RECIPE_DIAL_NOT_ENOUGH_SPACE()
                                         : TextDefs::CRAFT_RECIPE_DIAL_QUICK_CRAFT();
    _dialogue->SetText(Format(line, recipe.resultName));
    _mainMenu->SetBtnEnabled(0, hasParts && recipe.hasSpace);
}

void CraftRecipeUI::SetNewSelectedID(const std::string& recipeID) {
    _selectedRecipeID = recipeID;
    // The arrow gets false when the recipe it points at is chosen, and true for a different one.
    if (_ftueArrow) _ftueArrow->Tween(recipeID != _ftueRecipeID);
}

void CraftRecipeUI::ShowResult(const KnownRecipe& recipe) {
    SceneObject& item = Part("Portrait/Window/Item");
    // The bench fills the window until the first choice and isn't brought back here.
    Part("Portrait/Bench").SetActive(false);
    item.Get<Image>()->SetSprite(App::assetBundle->LoadSprite(recipe.resultAssetID, eSpriteAssetType::FRONT));
    // Stops the last punch, so that the next starts from a settled scale.
    KillTweens(&item, true);
    PunchScale(item, {-.06f, .09f, 0}, .4f, 3);
    Part<Label>("Portrait/Label").SetText(recipe.resultName);
}

void CraftRecipeUI::SetWaiting(const std::string& line) {
    // The buttons leave, so no craft can be asked for from them, but the list still takes choices.
    // Such a choice replaces this line with its own.
    Start(_mainMenu->TweenOut());
    _dialogue->TweenText(line);
}

void CraftRecipeUI::SetReady(const std::string& line) {
    // Whether the first button is on remains as the last choice left it.
    Start(_mainMenu->TweenIn());
    _dialogue->TweenText(line);
}

void CraftRecipeUI::MainMenuBtnPressedHandler(int index) {
    // The id is empty before the first choice, but the button is still off then.
    if (index == 0) CraftEvent(_selectedRecipeID);
    if (index == 1) BackEvent();
}
