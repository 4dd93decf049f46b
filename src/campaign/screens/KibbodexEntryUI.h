/*
 * Declares the page of one species, which is filled by SetUp and reports through BackEvent that
 * the player wants to leave.
 */
#pragma once

#include "app/UIBase.h"

class MenuBase;
class MenuDialogue;

class KibbodexEntryUI : public UIBase {
public:
    Event<> BackEvent;

    void SetUp(const std::string& id);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    static constexpr float _kKibboInPosX = 500;
    static constexpr float _kKibboOutPosX = 900;
    static constexpr float _kKibboInOutDuration = .5f;

    /* Empty until SetUp, which SetLabels takes as a sign to do nothing. */
    std::string _id;
    Ref<SceneObject> _kibbo;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
