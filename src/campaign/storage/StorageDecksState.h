#pragma once

#include "app/PlainState.h"

class StorageDecksUI;

// The player's decks: take one along as the party, edit it, or unlock the next one.
class StorageDecksState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;

private:
    StorageDecksUI* decksUI() const;

    void UIWithdrawHandler(int deckIndex);
    void UIEditHandler(int deckIndex);
    void UIPurchaseHandler();
    void UIBackHandler();

    bool _isAtStore = false;
};
