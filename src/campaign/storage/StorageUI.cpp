/*
 * Shows the hub's menu, a line of dialogue and the two badges, and passes each press on as an
 * event for the owner to act on. LateAwake looks up the menu and the dialogue, so it has to run
 * before the other methods that use them. SetUp then fills the badges and sets the shop button.
 */
#include "campaign/storage/StorageUI.h"

#include "content/InteractionDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/BootcampDefs.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/PipUI.h"

REGISTER_COMPONENT(StorageUI);

void StorageUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void StorageUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &StorageUI::MainMenuBtnPressedHandler); }

void StorageUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(InteractionDefs::Name(KibboSlotsDefs::_kStorageZorvNameRef));
    // The same indexes are used by MainMenuBtnPressedHandler, so titles and events must change
    // together.
    _mainMenu->SetBtnTitle(_kStorageShopButtonIndex, StorageReworkDefs::STORAGE_SHOP_TITLE());
    _mainMenu->SetBtnTitle(_kDecksButtonIndex, ToText(TextDefs::KIBBO_STORAGE_BTN_DECKS()));
    _mainMenu->SetBtnTitle(_kBootcampButtonIndex, ToText(TextDefs::KIBBO_STORAGE_BTN_BOOTCAMP()));
    _mainMenu->SetBtnTitle(_kCombineButtonIndex, ToText(TextDefs::KIBBO_STORAGE_BTN_COMBINE()));
    _dialogue->SetText(ToText(TextDefs::KIBBO_STORAGE_DIAL()));
}

void StorageUI::SetUp(int combineCount) {
    SetCombineCountBar(combineCount);
    // The camps' count is fetched here, while the number to combine is handed in by the caller.
    SetBootcampCountBar(BootcampDefs::GetBootcampResultsCount());
    // The shop button starts hidden and appears only when SetStorageShopButtonState is called with
    // true.
    SetStorageShopButtonState(false);
}

void StorageUI::SetCombineCountBar(int count) {
    auto& bar = Part<PipUI>("MenuBar/MainMenu/Combine/Count");
    bar.SetPipCount(count);
    // Written after SetPipCount, so that the capped text is the one that stays: 99 is left as it
    // is, and 100 becomes "99+".
    if (count > _kCombineCountMax) SetChildText(bar, "PipNum", std::to_string(_kCombineCountMax) + "+");
}

void StorageUI::SetBootcampCountBar(int count) { Part<PipUI>("MenuBar/MainMenu/Bootcamp/Count").SetPipCount(count); }

void StorageUI::SetStorageShopButtonState(bool hasCompletedFTUE) {
    _mainMenu->SetBtnVisible(_kStorageShopButtonIndex, hasCompletedFTUE);
}

void StorageUI::MainMenuBtnPressedHandler(int index) {
    // An index that has no case is ignored.
    switch (index) {
        case _kStorageShopButtonIndex: return StorageShopEvent();
        case _kDecksButtonIndex: return DecksEvent();
        case _kBootcampButtonIndex: return BootcampEvent();
        case _kCombineButtonIndex: return CombineEvent();
        case _kBackButtonIndex: return BackEvent();
    }
}
