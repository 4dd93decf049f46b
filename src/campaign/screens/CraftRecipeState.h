#pragma once

#include <string>

#include "app/PlainState.h"

class CraftRecipeUI;

// The craft table: turns parts into items.
class CraftRecipeState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    CraftRecipeUI* craft() const;
    // On the first visit the table gives the player the parts of a Kibbo chip.
    void TryAddFTUEItems();
    void UICraftHandler(const std::string& recipeID);
    void UIBackHandler();

    std::string _selectedRecipeID;  // to be selected again when the player comes back from the reward
    bool _craftingFTUEActive = false;
};
