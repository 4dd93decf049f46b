#pragma once

#include "app/PlainState.h"

class CraftRecipeUI;
struct MPRewardData;
enum class eCraftRecipeError;

// The craft table of the online worlds.
class MPCraftRecipeState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    CraftRecipeUI& craft() const;
    void UICraftHandler(const std::string& recipeID);
    void CraftedHandler(const std::string& recipeID, std::shared_ptr<MPRewardData> reward, eCraftRecipeError error);
    void UIBackHandler();

    std::string _selectedRecipeID;  // to be selected again when the player comes back from the reward
};
