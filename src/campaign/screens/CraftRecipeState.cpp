/*
 * Runs the craft table: it hands the UI a list of recipes with what the player can make of each,
 * and turns parts into a reward when the UI asks for it. The counts are taken from the player's
 * items when the UI is created and once more when something is crafted. The recipe last crafted is
 * remembered across the reward, so that the UI can select it again.
 */
#include "campaign/screens/CraftRecipeState.h"

#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "ui/screens/CraftRecipeUI.h"
#include "content/ItemDefs.h"
#include "content/RecipeDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(CraftRecipeState);

static int Held(std::string_view itemID) { return ItemDefs::ItemsIndividualCount(itemID, eCampaignLocationType::NONE); }

static int CraftableQuantity(const std::string& recipeID) {
    return RecipeDefs::GetCraftableQuantity(recipeID, Held(RecipeDefs::Slot1(recipeID)),
                                            Held(RecipeDefs::Slot2(recipeID)), Held(RecipeDefs::Slot3(recipeID)));
}

void CraftRecipeState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/CraftRecipe/CraftRecipe";
}

CraftRecipeUI* CraftRecipeState::craft() const { return static_cast<CraftRecipeUI*>(ui()); }

void CraftRecipeState::Activate(SceneObject& container, Transition transInInfo) {
    // The parts and the flag must be there before CreateUI reads them, so the gift comes ahead of
    // the base class's activation.
    TryAddFTUEItems();
    PlainState::Activate(container, std::move(transInInfo));
}

void CraftRecipeState::TryAddFTUEItems() {
    // Set afresh on each activation, so the flag goes back to false once the gift has been marked
    // as complete.
    _craftingFTUEActive = PlayerDefs::CanShowCraftingFTUE();
    if (!_craftingFTUEActive) return;
    for (const auto& item : RecipeDefs::GetCombinationForRecipeID(RecipeDefs::kCraftFtueRecipeID)) {
        ItemDefs::ObtainItem(item, 1, eCampaignLocationType::NONE);
    }
    PlayerDefs::SetCraftingFtueComplete();
}

void CraftRecipeState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    std::vector<KnownRecipe> recipes;
    for (int i = 0; i < RecipeDefs::Count(); ++i) {
        const std::string id = RecipeDefs::GetID(i).value_or(""), result = RecipeDefs::ResultID(id);
        // The last value tells whether the bag has room for one more: with a limit of 99, holding
        // 98 gives true and 99 gives false.
        recipes.push_back({id, ItemDefs::Name(result), ItemDefs::AssetID(result), CraftableQuantity(id),
                           Held(result) < ItemDefs::BagLimit(result)});
    }
    // The exchange empties the remembered ID, so a recipe is selected again only once after it was
    // crafted.
    craft()->SetUp(std::move(recipes), std::exchange(_selectedRecipeID, {}),
                   _craftingFTUEActive ? RecipeDefs::kCraftFtueRecipeID : "");
}

void CraftRecipeState::AddEvents() {
    Listen(craft()->CraftEvent, &CraftRecipeState::UICraftHandler);
    Listen(craft()->BackEvent, &CraftRecipeState::UIBackHandler);
}

void CraftRecipeState::UICraftHandler(const std::string& recipeID) {
    // Counted anew, since the number the UI got dates from its creation; without enough parts
    // nothing is taken and no reward appears.
    if (CraftableQuantity(recipeID) < 1) return;
    for (const auto& item : RecipeDefs::GetCombinationForRecipeID(recipeID)) {
        ItemDefs::RemoveItem(item, eCampaignLocationType::NONE);
    }
    const RewardList rewards{
        std::make_shared<RewardData>(eRewardSource::CRAFT, eRewardType::ITEM, 1, RecipeDefs::ResultID(recipeID))};
    // Kept for the next CreateUI, which selects this recipe again.
    _selectedRecipeID = recipeID;
    GameDefs::ShowRewards(std::make_shared<RewardInfo>(rewards, false, eStateOrigin::CRAFT),
                          eStateAction::DEACTIVATE_CURRENT, true);
}

void CraftRecipeState::UIBackHandler() { App::states->GoBack(); }
