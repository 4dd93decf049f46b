/*
 * Fills one bundle of the shop with its texts and icons and passes its presses on. Describe
 * registers Pressed under its name; Pressed plays the sound and then raises PressedEvent, which
 * leaves the purchase to the listener.
 */
#include "campaign/storage/PurchaseSlotUIElement.h"

#include "app/Sounds.h"
#include "content/StorageSlots.h"
#include "content/text/StorageReworkDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "ui/Child.h"

REGISTER_COMPONENT(PurchaseSlotUIElement);

void PurchaseSlotUIElement::Describe(ComponentType& type) { type.Handler("Pressed", &PurchaseSlotUIElement::Pressed); }

void PurchaseSlotUIElement::Pressed() {
    PlayButtonSound();
    PressedEvent();
}

void PurchaseSlotUIElement::Setup(const KibboSlots& slots, bool isUnlocked) {
    // A bundle that is already owned can't be pressed again; it shows the tick in place of the
    // price and the lock.
    object().Get<Button>()->SetInteractable(!isUnlocked);
    SetChildText(*this, "Places",
                 Format(StorageReworkDefs::STORAGE_SHOP_STORAGE_UPGRADE(), slots.numberKibboPerSlotBundle));
    SetChildText(*this, "Cost/Label", Format(StorageReworkDefs::STORAGE_SHOP_PURCHASE_COST(), slots.costOfSlotBundle));
    ShowChild(*this, "Cost", !isUnlocked);
    ShowChild(*this, "Lock", !isUnlocked);
    ShowChild(*this, "Tick", isUnlocked);
}
