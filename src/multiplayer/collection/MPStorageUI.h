#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"

class MenuBase;

// The widgets of the online storage's hub. A badge tells how many Kibbos can be combined.
class MPStorageUI : public UIBase {
public:
    Event<> DecksEvent, CombineEvent, BackEvent;

    void SetCombineCountBar(int count);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    static constexpr int _kDecksButtonIndex = 0;
    static constexpr int _kCombineButtonIndex = 1;
    static constexpr int _kBackButtonIndex = 2;
    static constexpr int _kCombineCountMax = 99;

    Ref<MenuBase> _mainMenu;
};
