#pragma once

#include "app/UIBase.h"

// Lets the device's back key press the button on the same widget, while the player could touch it. A button without a
// word of its own says "Back".
class BackButton : public BaseLocalizationUI {
public:
    void OnStart() override;
    void SetLabels() override;

private:
    void BackKeyHandler();

    bool _isWordless = false;
};
