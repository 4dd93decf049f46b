#pragma once

#include "app/PlainState.h"
#include "net/NetworkPlayerAPI.h"

class StorageDecksUI;

// The online player's decks: take one along as the party, edit it, or buy the next one.
class MPStorageDecksState : public PlainState {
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
    void ActiveDeckHandler(eSetActiveDeckError error);
    void PurchaseHandler(ePurchaseDeckError error);

    bool _isAtStore = false;
};
