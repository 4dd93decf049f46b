#pragma once

#include "app/PlainState.h"

class SalesmanZorvCustomizationUI;
struct AvatarOffer;

// The salesman's wardrobe online. What the player has in the campaign can be worn here, too.
class MPSalesmanZorvCustomizationState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void Uncache(Transition transInInfo) override;

private:
    SalesmanZorvCustomizationUI& wardrobe() const;
    static std::vector<AvatarOffer> Avatars();
    void ShowMoney();
    void UIUseHandler(const std::string& id);
    void UIBuyHandler(const std::string& id);
    void UIBackHandler();
    void DisplayPurchaseComplete(const std::string& id);
    void DisplayFailure(const std::string& line);
    void Wear(const std::string& id);
};
