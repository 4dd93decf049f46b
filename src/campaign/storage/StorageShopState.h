#pragma once

#include "app/PlainState.h"

class StorageShopUI;

// Sells room for more Kibbos, a bundle of places at a time.
class StorageShopState : public PlainState {
public:
    void OnCreate() override;
    void AddEvents() override;

private:
    StorageShopUI* shop() const;
    void UIPurchaseHandler();
    void UIBackHandler();
};
