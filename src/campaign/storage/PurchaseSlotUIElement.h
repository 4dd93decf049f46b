#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"

class ComponentType;
struct KibboSlots;

// One bundle of the storage's shop: a shelf behind a lock until it is bought. Children: "Picture", "Places", "Cost"
// with its label, "Lock", "Tick".
class PurchaseSlotUIElement : public Component {
public:
    static void Describe(ComponentType& type);

    Event<> PressedEvent;

    void Setup(const KibboSlots& slots, bool isUnlocked);

private:
    void Pressed();
};
