/*
 * Draws the sheet and the menu bar of one Kibbo and turns button presses into events. It shares
 * the record with its owner instead of copying it, so Refresh shows whatever the record says by
 * then. Two things shape the buttons: the permissions given to SetUp and the locks on the Kibbo.
 */
#include "multiplayer/collection/MPKibboStatsUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "multiplayer/collection/FactsOf.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/screens/KibboSheet.h"

REGISTER_COMPONENT(MPKibboStatsUI);

void MPKibboStatsUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void MPKibboStatsUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &MPKibboStatsUI::MainMenuBtnPressedHandler); }

void MPKibboStatsUI::SetLabels() {
    _mainMenu->SetBtnTitle(_kReleaseButtonIndex, ToText(TextDefs::KIBBO_STATS_BTN_RELEASE()));
    _mainMenu->SetBtnTitle(_kAboutButtonIndex, ToText(TextDefs::KIBBO_STATS_BTN_ABOUT()));
    _dialogue->SetText(ToText(TextDefs::KIBBO_STATS_DIAL()));
    // Labels can be set while there is no Kibbo yet; SetUp then does the refresh.
    if (_kibboData) Refresh();
}

void MPKibboStatsUI::SetUp(std::shared_ptr<MPOpponentKibboData> kibboData, bool allowRelease, bool allowLock) {
    _kibboData = std::move(kibboData);
    _allowRelease = allowRelease;
    _allowLock = allowLock;
    Refresh();
}

void MPKibboStatsUI::Refresh() {
    const MPOpponentKibboData& kibbo = *_kibboData;
    // Either lock is enough to bar a release.
    const bool isHeld = kibbo.isLocked || kibbo.isTradeLocked;
    KibboFacts facts = FactsOf(kibbo);
    // FactsOf passes on just the Kibbo's own lock. Here a trade lock counts as well: isLocked
    // false with isTradeLocked true still shows as locked.
    facts.isLocked = isHeld;
    Part<KibboSheet>("Sheet").SetUp(std::move(facts));
    _mainMenu->SetPositionIn();
    _mainMenu->SetBtnVisible(_kReleaseButtonIndex, _allowRelease);
    // A held Kibbo keeps the button in sight but disabled; without permission it isn't shown at
    // all.
    _mainMenu->SetBtnEnabled(_kReleaseButtonIndex, !isHeld);
    // A trade lock can't be lifted from this page, so the button goes. Where it is visible, isHeld
    // equals the Kibbo's own lock, and the title and icon below fit what a press will do.
    _mainMenu->SetBtnVisible(_kLockButtonIndex, _allowLock && !kibbo.isTradeLocked);
    _mainMenu->SetBtnTitle(_kLockButtonIndex,
                           ToText(isHeld ? TextDefs::KIBBO_STATS_BTN_UNLOCK() : TextDefs::KIBBO_STATS_BTN_LOCK()));
    FindChild<Image>(*_mainMenu, "Lock/Face/Icon")
        ->SetSprite(Resources::GetSprite(isHeld ? "UI/Icons/Unlock" : "UI/Icons/Lock"));
}

// The message stands until another replaces it or SetLabels brings back the usual line.
void MPKibboStatsUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

void MPKibboStatsUI::MainMenuBtnPressedHandler(int index) {
    if (index == _kReleaseButtonIndex) ReleaseEvent();
    if (index == _kAboutButtonIndex) AboutEvent();
    if (index == _kLockButtonIndex) LockEvent();
    if (index == _kBackButtonIndex) BackEvent();
}
