#pragma once

#include "ui/ButtonsUI.h"

// What the pause menu of either game mode looks like: a pad with buttons, and a line that runs along its top.
class PauseUIBase : public ButtonsUI {
public:
    Event<> SettingsPressedEvent, PartyPressedEvent, BagPressedEvent, GachaPressedEvent, SalesmanZorvPressedEvent,
        KibbodexPressedEvent, BackPressedEvent;

    void LateAwake() override;

protected:
    void ShowLine(const std::string& text);
};
