/*
 * Declares the trophy wall and the measures from which the positions and the scroll height are
 * both worked out.
 */
#pragma once

#include <string>

#include "app/UIBase.h"

class MenuBase;
class MenuDialogue;

// A wall of shelves with five trophies each, and room for the next one.
class TrophyCollectionUI : public UIBase {
public:
    Event<> BackEvent;

    void SetUp();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void CreateShelfCells();
    void CreateTrophyCells();
    void KeepPlacesWarm(int trophies);
    static float PlaceOnShelf(int index);
    SceneObject& Put(const char* resource, float x, int shelf);
    void ShowPrizeTrophy(const std::string& id);
    void TrophyPressed(const std::string& id);
    void MainMenuBtnPressedHandler(int index);

    // Keep this odd, or the row is no longer centred: 5 / 2 = 2 gives places from -2 to 2, while 4
    // would give -2 to 1. KeepPlacesWarm also needs a name for each place.
    static constexpr int _kTrophyHorizontalCount = 5;
    static constexpr float _kScrollMenuPaddingTop = 470, _kScrollMenuPaddingBottom = 150;
    static constexpr float _kScrollMenuHorizontalGap = 220, _kScrollMenuVerticalGap = 350;

    Ref<SceneObject> _container;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
