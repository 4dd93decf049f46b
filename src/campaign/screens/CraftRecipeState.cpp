#include "campaign/screens/CraftRecipeState.h"

#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/CraftRecipeUI.h"
#include "content/ItemDefs.h"
#include "content/RecipeDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(CraftRecipeState);

void CraftRecipeState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/CraftRecipe/CraftRecipe";
}

CraftRecipeUI* CraftRecipeState::craft() const { return static_cast<CraftRecipeUI*>(ui()); }

void CraftRecipeState::Activate(SceneObject& container, Transition transInInfo) {
    TryAddFTUEItems();
    PlainState::Activate(container, std::move(transInInfo));
}

void CraftRecipeState::TryAddFTUEItems() {
    _craftingFTUEActive = PlayerDefs::CanShowCraftingFTUE();
    if (!_craftingFTUEActive) return;
    for (const auto& item : RecipeDefs::GetCombinationForRecipeID(RecipeDefs::kCraftFtueRecipeID)) {
        ItemDefs::ObtainItem(item, 1, eCampaignLocationType::NONE);
    }
    PlayerDefs::SetCraftingFtueComplete();
}

void CraftRecipeState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    craft()->SetUp(std::exchange(_selectedRecipeID, {}), _craftingFTUEActive ? RecipeDefs::kCraftFtueRecipeID : "");
}

void CraftRecipeState::AddEvents() {
    craft()->CraftEvent.Add(this, &CraftRecipeState::UICraftHandler);
    craft()->BackEvent.Add(this, &CraftRecipeState::UIBackHandler);
}

void CraftRecipeState::UICraftHandler(const std::string& recipeID) {
    if (CraftRecipeUI::CraftableQuantity(recipeID) < 1) return;
    for (const auto& item : RecipeDefs::GetCombinationForRecipeID(recipeID)) {
        ItemDefs::RemoveItem(item, eCampaignLocationType::NONE);
    }
    const RewardList rewards{
        std::make_shared<RewardData>(eRewardSource::CRAFT, eRewardType::ITEM, 1, RecipeDefs::ResultID(recipeID))};
    _selectedRecipeID = recipeID;
    GameDefs::ShowRewards(std::make_shared<RewardInfo>(rewards, false, eStateOrigin::CRAFT),
                          eStateAction::DEACTIVATE_CURRENT, true);
}

void CraftRecipeState::UIBackHandler() { App::states->GoBack(); }
