#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"

class MenuBase;
class MenuDialogue;

// The widgets of the storage's hub. Two badges tell how much there is to combine and to fetch from the camps.
class StorageUI : public UIBase {
public:
    Event<> StorageShopEvent, DecksEvent, BootcampEvent, CombineEvent, BackEvent;

    void SetUp(int combineCount);
    void SetCombineCountBar(int count);
    void SetBootcampCountBar(int count);
    void SetStorageShopButtonState(bool hasCompletedFTUE);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    static constexpr int _kStorageShopButtonIndex = 0;
    static constexpr int _kDecksButtonIndex = 1;
    static constexpr int _kBootcampButtonIndex = 2;
    static constexpr int _kCombineButtonIndex = 3;
    static constexpr int _kBackButtonIndex = 4;
    static constexpr int _kCombineCountMax = 99;

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
