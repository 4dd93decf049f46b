#pragma once

#include "engine/core/Component.h"

// Lets the device's back key press the button on the same widget, while the player could touch it. A button without a
// word of its own says "Back".
class BackButton : public Component {
public:
    void OnStart() override;

private:
    void BackKeyHandler();
};
