/*
 * Fills the crafting screen with the recipes and sends the chosen one to the server. The list is
 * worked out from the player's items when the UI is created, so its quantities are those of that
 * moment. A crafted recipe leads to the reward screen and is remembered in _selectedRecipeID,
 * which the next CreateUI passes on; a failure gives the screen back with the reason.
 */
#include "multiplayer/shops/MPCraftRecipeState.h"

#include "app/GameDefs.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/screens/CraftRecipeUI.h"

REGISTER_COMPONENT(MPCraftRecipeState);

void MPCraftRecipeState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPCraftRecipe/MPCraftRecipe";
}

CraftRecipeUI& MPCraftRecipeState::craft() const { return static_cast<CraftRecipeUI&>(*ui()); }

void MPCraftRecipeState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const ItemCounts& items = App::net->player->data->items;
    std::vector<KnownRecipe> recipes;
    for (const auto& [number, id] : MPRecipeDefs::GetOrderedIds()) {
        const std::string result = MPRecipeDefs::ResultID(id);
        // The quantity tells how often the items at hand are enough for the recipe. The last value
        // tells whether the bag has room for the result: it turns false once the count reaches
        // kMaxIndividualItemCountInBag.
        recipes.push_back({id, MPItemDefs::Name(result), MPItemDefs::AssetID(result),
                           MPRecipeDefs::GetCraftableQuantity(id, items),
                           MPItemDefs::ItemsIndividualCount(items, result) < MPItemDefs::kMaxIndividualItemCountInBag});
    }
    // The exchange hands over the remembered recipe and clears it, so it is preselected once and
    // not each time the screen is created.
    craft().SetUp(std::move(recipes), std::exchange(_selectedRecipeID, {}), "");
    craft().CraftEvent.Add(this, &MPCraftRecipeState::UICraftHandler);
    craft().BackEvent.Add(this, &MPCraftRecipeState::UIBackHandler);
}

void MPCraftRecipeState::UICraftHandler(const std::string& recipeID) {
    // Without a recipe the screen must not start waiting, as no answer would come to end it.
    if (recipeID.empty()) return;
    craft().SetWaiting(ToText(MPTextDefs::MP_CRAFT_WAITING()));
    // The id is captured by value, because the reference may be gone when the answer arrives.
    App::net->player->CraftRecipe(recipeID, {&craft(), [this, recipeID](auto reward, eCraftRecipeError error) {
                                      CraftedHandler(recipeID, std::move(reward), error);
                                  }});
}

void MPCraftRecipeState::CraftedHandler(const std::string& recipeID, std::shared_ptr<MPRewardData> reward,
                                        eCraftRecipeError error) {
    // SetReady ends the waiting begun in UICraftHandler; _selectedRecipeID stays untouched.
    if (error != eCraftRecipeError::NONE)
        return craft().SetReady(ToText(MPTextDefs::FailureOf(error, MPTextDefs::MP_CRAFT_ERROR)()));
    // Set before the reward screen is opened, so it is there whenever this UI is created again.
    _selectedRecipeID = recipeID;
    GameDefs::ShowRewards(std::make_shared<MPRewardInfo>(eStateOrigin::CRAFT, RewardList{std::move(reward)}, "",
                                                         eMPRewardConfirmation::SUCCESS),
                          true);
}

void MPCraftRecipeState::UIBackHandler() { App::states->GoBack(); }
