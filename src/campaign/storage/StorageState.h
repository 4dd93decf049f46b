#pragma once

#include "app/PlainState.h"

class StorageUI;

// The storage building: the door to decks, training camps and combining.
class StorageState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    StorageUI* storageUI() const;

    void UIStorageShopHandler();
    void UIDecksHandler();
    void UIBootcampHandler();
    void UICombineHandler();
    void UIBackHandler();
};
