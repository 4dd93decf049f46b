/*
 * Declares the compare screen, which holds no facts of its own: SetUp hands them straight to the
 * two displayers.
 */
#pragma once

#include "app/UIBase.h"

class CompareMenuMover;
class ComponentType;
class KibboCompareDisplayer;
class MenuBase;
class MenuDialogue;
struct KibboFacts;

// Two Kibbos side by side.
class KibboCompareUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent;

    void SetUp(const KibboFacts& kibboA, const KibboFacts& kibboB);

    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    // These follow the order of the buttons in _mainMenu; the handler ignores other indexes.
    static constexpr int _kSwitchFocusButtonIndex = 0;
    static constexpr int _kBackButtonIndex = 1;

    Ref<KibboCompareDisplayer> _kibboDisplayerA, _kibboDisplayerB;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<CompareMenuMover> _compareMenuMover;
};
