/*
 * Shows a KibboSheet next to a menu with three buttons, and turns their presses into events for
 * the owner. LateAwake has to come before the other methods, which use the menu and dialogue it
 * finds.
 */
#include "campaign/screens/KibboStatsUI.h"

#include "campaign/screens/FactsOf.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/screens/KibboSheet.h"

REGISTER_COMPONENT(KibboStatsUI);

void KibboStatsUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void KibboStatsUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &KibboStatsUI::MainMenuBtnPressedHandler); }

void KibboStatsUI::SetUp(const std::shared_ptr<KibboData>& kibboData, bool isBattle, bool hideReleaseBtn) {
    Part<KibboSheet>("Sheet").SetUp(FactsOf(kibboData));
    _mainMenu->SetPositionIn();
    // In a battle the release button is disabled but stays in view, while hideReleaseBtn takes it
    // away.
    if (isBattle) _mainMenu->SetBtnEnabled(0, false);
    if (!hideReleaseBtn) return;
    _mainMenu->SetBtnVisible(0, false);
    // Moves the other two buttons 128 to the left, into the gap that button 0 leaves.
    for (int button : {1, 2}) _mainMenu->SetBtnPosition(button, kShiftWithoutRelease, true);
}

void KibboStatsUI::SetLabels() {
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::KIBBO_STATS_BTN_RELEASE()));
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::KIBBO_STATS_BTN_ABOUT()));
    _dialogue->SetText(ToText(TextDefs::KIBBO_STATS_DIAL()));
}

void KibboStatsUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

void KibboStatsUI::MainMenuBtnPressedHandler(int index) {
    // The indexes are fixed by the menu's order: 0 releases, 1 tells about the species, 2 goes
    // back.
    if (index == 0) ReleaseEvent();
    if (index == 1) AboutEvent();
    if (index == 2) BackEvent();
}
