/*
 * Lists the recipes with the number of times each can be made, and lets the player choose one. A
 * selection runs through RecipeCellSelectedHandler, which shows the result, picks the dialogue
 * line and decides whether the craft button works. Pressing that button only sends the selected ID
 * out through CraftEvent; taking the parts and giving the item is left to the listener. LateAwake
 * has to find the widgets before the other methods use them.
 */
#include "campaign/screens/CraftRecipeUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/ItemDefs.h"
#include "content/RecipeDefs.h"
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

static int Held(std::string_view itemID) { return ItemDefs::ItemsIndividualCount(itemID, eCampaignLocationType::NONE); }

int CraftRecipeUI::CraftableQuantity(const std::string& recipeID) {
    const std::string slot1 = RecipeDefs::Slot1(recipeID), slot2 = RecipeDefs::Slot2(recipeID),
                      slot3 = RecipeDefs::Slot3(recipeID);
    return RecipeDefs::GetCraftableQuantity(recipeID, Held(slot1), Held(slot2), Held(slot3));
}

void CraftRecipeUI::LateAwake() {
    _recipeMenu = &Part<ScrollMenu>("RecipeMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void CraftRecipeUI::AddEvents() {
    _recipeMenu->SelectedEvent.Add(this, &CraftRecipeUI::RecipeCellSelectedHandler);
    _mainMenu->BtnPressedEvent.Add(this, &CraftRecipeUI::MainMenuBtnPressedHandler);
}

void CraftRecipeUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(TextDefs::CRAFT_BTN_RECIPES());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::CRAFT_RECIPE_BTN()));
}

void CraftRecipeUI::SetUp(const std::string& selectedRecipeID, std::string_view ftueRecipeID) {
    _ftueRecipeID = ftueRecipeID;
    _recipeMenu->SetUp(1, false, _kRecipeMenuPaddingTop, _kRecipeMenuPaddingBottom, _kRecipeMenuCellGap, false);
    // Nothing is selected yet; RecipeCellSelectedHandler switches the button on once a recipe can
    // be made.
    _mainMenu->SetBtnEnabled(0, false);
    CreateRecipeCells();
    _dialogue->SetText(ToText(TextDefs::CRAFT_RECIPE_DIAL()));
    // A recipe to be selected goes before one to be pointed at, so the arrow is made only when no
    // selection was asked for.
    if (!selectedRecipeID.empty()) _recipeMenu->TryCenterAndSelectCellWithID(selectedRecipeID);
    else SetUpFTUEArrow();
}

void CraftRecipeUI::CreateRecipeCells() {
    for (int i = 0; i < RecipeDefs::Count(); ++i) {
        const std::string id = RecipeDefs::GetID(i).value_or("");
        _recipeMenu->AddNewCell<RecipeCell>("UI/Campaign/Menu/Cells/RecipeCell").SetUp(id, CraftableQuantity(id));
    }
}

// It points at the recipe from the right.
void CraftRecipeUI::SetUpFTUEArrow() {
    // Without a cell of this ID there is no arrow, and _ftueArrow stays null, which is why
    // SetNewSelectedID tests it.
    CellBase* cell = _recipeMenu->GetCellForID(_ftueRecipeID);
    if (!cell) return;
    _ftueArrow = UI::Instantiate("UI/Campaign/CraftRecipe/Arrow", &cell->object())->Get<TutorialTipArrowUI>();
    _ftueArrow->TweenIn();
}

// --- choosing --------------------------------------------------------------------------------------------------------

void CraftRecipeUI::RecipeCellSelectedHandler(CellBase& cell, int) {
    SetNewSelectedID(cell.id());
    const std::string result = RecipeDefs::ResultID(_selectedRecipeID);
    ShowResult(result);

    // Both conditions are needed for crafting, but missing parts are named first: with no parts
    // and a full bag the player reads about the parts, and about the space only when the parts are
    // there.
    const bool hasParts = CraftableQuantity(_selectedRecipeID) > 0;
    const bool hasSpace = Held(result) < ItemDefs::BagLimit(result);
    const auto line = !hasParts   ? TextDefs::CRAFT_RECIPE_DIAL_MISSING_ITEMS()
                      : !hasSpace ? TextDefs::CRAFT_RECIPE_DIAL_NOT_ENOUGH_SPACE()
                                  : TextDefs::CRAFT_RECIPE_DIAL_QUICK_CRAFT();
    _dialogue->SetText(Format(line, ItemDefs::Name(result)));
    _mainMenu->SetBtnEnabled(0, hasParts && hasSpace);
}

void CraftRecipeUI::SetNewSelectedID(const std::string& recipeID) {
    _selectedRecipeID = recipeID;
    // The arrow gets true while another recipe than the one it points at is selected, and false as
    // soon as that one is chosen.
    if (_ftueArrow) _ftueArrow->Tween(recipeID != _ftueRecipeID);
}

void CraftRecipeUI::ShowResult(const std::string& itemID) {
    SceneObject& item = Part("Portrait/Window/Item");
    // The bench is what the window shows before the first choice; from then on the item takes its
    // place.
    Part("Portrait/Bench").SetActive(false);
    item.Get<Image>()->SetSprite(App::assetBundle->LoadSprite(ItemDefs::AssetID(itemID), eSpriteAssetType::FRONT));
    // Selections can follow each other faster than the punch plays, so the old one is ended first
    // and the new one does not build on a half-changed scale.
    KillTweens(&item, true);
    PunchScale(item, {-.06f, .09f, 0}, .4f, 3);
    Part<Label>("Portrait/Label").SetText(ItemDefs::Name(itemID));
}

void CraftRecipeUI::MainMenuBtnPressedHandler(int index) {
    // Button 0 crafts and button 1 leaves; SetLabels and SetBtnEnabled rely on the same numbering.
    if (index == 0) CraftEvent(_selectedRecipeID);
    if (index == 1) BackEvent();
}
