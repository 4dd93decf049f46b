/*
 * Shows one shelf per bundle and leads a purchase through a spoken question. LateAwake has to
 * create the shelves before AddEvents can listen to them, and Refresh fills them from a new
 * StorageRoom as often as needed. A "yes" in the dialogue only sets _isPurchaseAccepted;
 * PurchaseEvent follows when the dialogue has finished. The right side of the screen is hidden
 * while the keeper talks.
 */
#include "campaign/storage/StorageShopUI.h"

#include "campaign/storage/PurchaseSlotUIElement.h"
#include "campaign/storage/StorageRoom.h"
#include "content/InteractionDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "ui/FillProgressBar.h"
#include "ui/MenuBase.h"
#include "ui/dialogue/DialogueUI.h"

REGISTER_COMPONENT(StorageShopUI);

void StorageShopUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MainMenu");
    _dialoguePopup = &Part<DialogueUI>("Dialogue");
    const int bundles = StorageRoom::OfPlayer().slots.MaxPurchasableSlotBundles();
    // The upper bound is included because bundles are counted from 0: if it is 5, the shelves 0 to
    // 5 are made, six in all.
    for (int bundle = 0; bundle <= bundles; ++bundle) {
        SceneObject* made = UI::Instantiate("UI/Campaign/StorageShop/PurchaseSlot", &Part("Shelves/Window/Content"));
        _purchaseSlotUIElements.push_back(made->Get<PurchaseSlotUIElement>());
    }
}

void StorageShopUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &StorageShopUI::MainMenuBtnPressedHandler);
    for (const auto& element : _purchaseSlotUIElements) {
        // The handler isn't told which shelf was pressed. Every shelf asks for the same thing, one
        // more bundle.
        Listen(element->PressedEvent, &StorageShopUI::HandlePurchaseButtonPressed);
    }
    Listen(_dialoguePopup->DialogueStartedEvent, &StorageShopUI::HideRightSide);
    Listen(_dialoguePopup->DialogueFinishedEvent, &StorageShopUI::ShowRightSide);
}

// The keeper comes closer to talk.
void StorageShopUI::SetRightSide(bool isShown) {
    for (const char* part : {"Keeper", "Capacity", "MainMenu"}) Part(part).SetActive(isShown);
}

void StorageShopUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(StorageReworkDefs::STORAGE_SHOP_TITLE());
    Part<Label>("Capacity/Caption").SetText(StorageReworkDefs::STORAGE_SHOP_SCREEN_CAPTION());
    // Fills the shelves for the first time, since LateAwake leaves them without content.
    Refresh();
}

void StorageShopUI::Refresh() {
    const StorageRoom room = StorageRoom::OfPlayer();
    Part<Label>("Capacity/Text").SetText(
        Format(StorageReworkDefs::STORAGE_SHOP_TOTAL_CAPACITY_CAPTION(), room.capacity, room.slots.maxKibboSlots));
    // room.bought is the index of the last bundle, so one is added to get a number of steps: -1
    // gives 0 and 2 gives 3.
    Part<FillProgressBar>("Capacity/ProgressBar")
        .SetMaxSteps(static_cast<float>(_purchaseSlotUIElements.size()), std::max(0, room.bought + 1));
    // With room.bought at 1, the shelves 0 and 1 count as bought and shelf 2 doesn't.
    for (int bundle = 0; const auto& element : _purchaseSlotUIElements)
        element->Setup(room.slots, bundle++ <= room.bought);
}

void StorageShopUI::HandlePurchaseButtonPressed() {
    // A press during a running speech is dropped, so a second question can't cut into the first.
    if (_dialoguePopup->inUse()) return;
    const StorageRoom room = StorageRoom::OfPlayer();
    const int cost = room.slots.costOfSlotBundle;
    const DecisionData decision({TextDefs::DECK_SLOT_PURCHASE_BTN().value_or("")},
                                {this, [this](const std::string&, const std::string&) { _isPurchaseAccepted = true; }},
                                {}, PurchaseData(eCurrencyType::COUPON, cost));
    _dialoguePopup->DisplaySpeech(
        DialogueData(Format(StorageReworkDefs::STORAGE_SHOP_PURCHASE_SURE(), cost, room.couponWord,
                            room.slots.numberKibboPerSlotBundle),
                     InteractionDefs::Name(KibboSlotsDefs::_kStorageZorvNameRef),
                     std::string(KibboSlotsDefs::_kStorageZorvAssetID), eDirection::LEFT, decision),
        {}, {this, &StorageShopUI::DialogueFinishedHandler});
}

void StorageShopUI::DialogueFinishedHandler() {
    // The flag is cleared as it is read. Otherwise a "no" in the next dialogue would still buy.
    if (std::exchange(_isPurchaseAccepted, false)) PurchaseEvent();
}

void StorageShopUI::MainMenuBtnPressedHandler(int index) {
    if (index == _kBackButtonIndex) BackEvent();
}
