#pragma once

#include "app/PlainState.h"

class SalesmanZorvItemsUI;

// The salesman's shelves: items for coins, one at a time, and the way to the capsule machines.
class SalesmanZorvItemsState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;

private:
    SalesmanZorvItemsUI& shop() const;
    void UIGachaSelectedHandler();
    void UIBagBuyHandler(const std::string& id);
    void UIBagBackHandler();
    void UIGetCoinsHandler();
};
