/*
 * Declares a screen that decides nothing itself: whoever listens to its two events does the rest.
 */
#pragma once

#include "app/UIBase.h"

class MenuBase;

// The lab's front desk.
class KibboLabUI : public UIBase {
public:
    Event<> ModifyEvent, BackEvent;

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    Ref<MenuBase> _mainMenu;
};
