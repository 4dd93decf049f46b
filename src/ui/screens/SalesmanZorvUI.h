/*
 * Declares the salesman's first page, which decides nothing itself and tells its owner by three
 * events where to go.
 */
#pragma once

#include "app/UIBase.h"

class MenuBase;
class MenuDialogue;

class SalesmanZorvUI : public UIBase {
public:
    Event<> ItemsEvent, CustomizationEvent, BackEvent;

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
