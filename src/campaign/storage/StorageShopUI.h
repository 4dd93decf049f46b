#pragma once

#include "app/UIBase.h"

class DialogueUI;
class MenuBase;
class PurchaseSlotUIElement;

// The widgets of the storage's shop: how much room there is, and one shelf for each bundle.
class StorageShopUI : public UIBase {
public:
    Event<> PurchaseEvent, BackEvent;

    void Refresh();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void HandlePurchaseButtonPressed();
    void SetRightSide(bool isShown);
    void HideRightSide() { SetRightSide(false); }
    void ShowRightSide() { SetRightSide(true); }
    void DialogueFinishedHandler();
    void MainMenuBtnPressedHandler(int index);

    static constexpr int _kBackButtonIndex = 0;

    Ref<DialogueUI> _dialoguePopup;
    Ref<MenuBase> _mainMenu;
    std::vector<Ref<PurchaseSlotUIElement>> _purchaseSlotUIElements;
    bool _isPurchaseAccepted = false;
};
