#pragma once

#include "app/PlainState.h"

class SalesmanZorvCustomizationUI;
struct AvatarOffer;

// The salesman's wardrobe: the player tries on avatars, and takes home what suits.
class SalesmanZorvCustomizationState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    SalesmanZorvCustomizationUI& wardrobe() const;
    static std::vector<AvatarOffer> Avatars();
    void Wear(const std::string& id);
    void UIBuyHandler(const std::string& id);
    void UIBackHandler();
};
