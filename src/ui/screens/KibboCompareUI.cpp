/*
 * Puts two Kibbos next to each other and passes both sets of facts to each displayer, so that
 * either side can be shown against the other. Presses on the main menu either move the focus or
 * raise BackEvent.
 */
#include "ui/screens/KibboCompareUI.h"

#include "content/text/StorageReworkDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/screens/CompareMenuMover.h"
#include "ui/screens/KibboCompareDisplayer.h"

REGISTER_COMPONENT(KibboCompareUI);

// The other methods use these refs without a null check, so all five have to be bound before
// AddEvents or SetUp runs.
void KibboCompareUI::Describe(ComponentType& type) {
    type.Field("kibboA", &KibboCompareUI::_kibboDisplayerA);
    type.Field("kibboB", &KibboCompareUI::_kibboDisplayerB);
    type.Field("mainMenu", &KibboCompareUI::_mainMenu);
    type.Field("dialogue", &KibboCompareUI::_dialogue);
    type.Field("mover", &KibboCompareUI::_compareMenuMover);
}

void KibboCompareUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &KibboCompareUI::MainMenuBtnPressedHandler); }

void KibboCompareUI::SetUp(const KibboFacts& kibboA, const KibboFacts& kibboB) {
    _kibboDisplayerA->SetUp(kibboA, kibboB);
    _kibboDisplayerB->SetUp(kibboB, kibboA);
    // The switch button is worth showing only if the mover has something to move.
    _mainMenu->SetBtnVisible(_kSwitchFocusButtonIndex, _compareMenuMover->IsNeeded());
}

void KibboCompareUI::SetLabels() { _dialogue->SetText(ToText(StorageReworkDefs::KIBBO_COMPARE_SCREEN_CAPTION())); }

void KibboCompareUI::MainMenuBtnPressedHandler(int index) {
    if (index == _kSwitchFocusButtonIndex) _compareMenuMover->SwapToOtherKibbo();
    if (index == _kBackButtonIndex) BackEvent();
}
