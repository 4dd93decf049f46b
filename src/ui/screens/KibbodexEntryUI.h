/*
 * Declares the page about a single species, which announces only that the player wants to go back.
 */
#pragma once

#include "app/UIBase.h"
#include "content/RewardData.h"
#include "content/Species.h"

class MenuBase;
class MenuDialogue;

// All that is known of a species.
class KibbodexEntryUI : public UIBase {
public:
    Event<> BackEvent;

    void SetUp(const Species& species, KibboVariant variant = KibboVariant::Normal);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    // Both are x positions of the portrait, whose y is kept. The duration holds for either
    // direction.
    static constexpr float _kKibboInPosX = 500;
    static constexpr float _kKibboOutPosX = 900;
    static constexpr float _kKibboInOutDuration = .5f;

    Species _species;
    Ref<SceneObject> _kibbo;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
