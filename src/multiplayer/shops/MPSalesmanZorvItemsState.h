#pragma once

#include "app/PlainState.h"

class MPSalesmanZorvItemsUI;
enum class eBuyItemError;

// Items for coins and coupons, one at a time. Whoever is short of money is shown where there is more.
class MPSalesmanZorvItemsState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;

private:
    MPSalesmanZorvItemsUI& shop() const;
    void ShowMoney();
    void UIGachaSelectedHandler();
    void UIBagBuyHandler(const std::string& id);
    void BoughtHandler(const std::string& id, eBuyItemError error);
    void UIBagBackHandler();
};
