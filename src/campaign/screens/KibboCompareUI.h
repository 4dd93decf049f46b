/*
 * Declares a screen that compares two Kibbos, with a displayer for each, one menu and one
 * dialogue, and a BackEvent for its owner to listen to.
 */
#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"

class CompareMenuMover;
class ComponentType;
class KibboCompareDisplayer;
class MenuBase;
class MenuDialogue;

class KibboCompareUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent;

    void SetUp(const std::shared_ptr<KibboData>& kibboA, const std::shared_ptr<KibboData>& kibboB);

    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    /* These two number the buttons of the main menu, so they have to change together with the
       order of its buttons. */
    static constexpr int _kSwitchFocusButtonIndex = 0;
    static constexpr int _kBackButtonIndex = 1;

    Ref<KibboCompareDisplayer> _kibboDisplayerA, _kibboDisplayerB;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<CompareMenuMover> _compareMenuMover;
};
