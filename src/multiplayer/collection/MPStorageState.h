#pragma once

#include "app/PlainState.h"

class MPStorageUI;

// The storage building of the online worlds: the door to decks and to the machine that lets Kibbos grow.
class MPStorageState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    MPStorageUI* storageUI() const;
    void UIDecksHandler();
    void UICombineHandler();
    void UIBackHandler();
};
