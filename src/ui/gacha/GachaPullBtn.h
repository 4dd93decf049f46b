#pragma once

#include "content/GachaData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"

class ComponentType;

// One of the capsule machines as a button. Children: "Loading", and "Btn" with its labels and the capsule.
class GachaPullBtn : public Component {
public:
    static void Describe(ComponentType& type);

    Event<int, const GachaProductData&> PressedEvent;  // with the division that it stands for

    // Shows that it waits for its product.
    void SetLoading();
    void SetUp(const GachaProductData& product, int division);
    bool HasProduct() const { return _data.id.has_value(); }

private:
    void ButtonPressedHandler() { PressedEvent(_division, _data); }

    int _division = 0;
    GachaProductData _data;
};
