/*
 * Lists the languages, applies each one as soon as it is selected, and decides where to go when
 * the player confirms. LanguageUI turns a cell's id back into a language and raises
 * LanguageSelectedEvent; its menu button raises BackEvent. BackHandler then either returns to the
 * settings or picks the next screen of the start.
 */
#include "services/screens/LanguageState.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/EnumName.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/LanguageCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(LanguageState);
REGISTER_COMPONENT(LanguageUI);

void LanguageState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Shared/Language/Language";
}

void LanguageState::Deactivate(Transition transOutInfo) {
    PlainState::Deactivate(std::move(transOutInfo));
    // Cleared on leaving, so that the next visit takes the path of the start unless the flag is
    // set anew.
    isFromSettings = false;
}

void LanguageState::AddEvents() {
    auto& screen = dynamic_cast<LanguageUI&>(*_ui);
    Listen(screen.LanguageSelectedEvent, &LanguageState::LanguageSelectedHandler);
    Listen(screen.BackEvent, &LanguageState::BackHandler);
}

void LanguageState::BackHandler() {
    SettingsSaveData& settings = App::saveData->settings;
    // Confirming counts as a choice even if the player kept the language that was selected, and it
    // is saved before any change of screen.
    settings.languageSetByUser = true;
    App::saveData->Save(eSaveDataType::SETTINGS);
    if (isFromSettings) return App::states->GoBack();

    // Terms come before consent. Only when neither is open does the main menu follow.
    std::string next = "ConsentState";
    if (FernwickUtils::ShouldShowTerms()) {
        next = "TermsOfServiceState";
    } else if (settings.consentAnswers.contains(GameDefs::kConsentLaunchId)) {
        next = "MainMenuState";
    } else {
        // ConsentState reads this when it leaves, so it must be set before the state is replaced.
        SharedStatInfo::consentInfo = std::make_shared<ConsentInfo>(
            ConsentInfo{eConsentCheckType::GDPR, GameDefs::kConsentLaunchId, false, "SplashState"});
    }
    App::states->Replace(next);
}

void LanguageUI::LateAwake() {
    _scrollMenu = &Part<ScrollMenu>("ScrollMenu");
    _scrollMenu->SetUp(1, false, _kScrollMenuPaddingTop, _kScrollMenuPaddingBottom, _kScrollMenuCellGap, false);
    for (const eLanguage language : LocalizationDefs::GetLanguages())
        _scrollMenu->AddNewCell<LanguageCell>("UI/Shared/Menu/Cells/LanguageCell").SetUp(language);
    _scrollMenu->TryCenterAndSelectCellWithID(std::string(NameOf(LocalizationDefs::GetCurrentLanguage())));
    // Listening begins after the current language has been selected above, so that this first
    // selection can't pass for the player's.
    Listen(_scrollMenu->SelectedEvent, &LanguageUI::CellSelectedHandler);
    Listen(Part<MenuBase>("MenuBar/MainMenu").BtnPressedEvent, &LanguageUI::MenuHandler);
}

void LanguageUI::SetLabels() {
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(TextDefs::LANGUAGE_SELECT_DIAL().value_or(""));
    Part<MenuBase>("MenuBar/MainMenu").SetBtnTitle(0, TextDefs::LANGUAGE_SELECT_BTN_OK().value_or(""));
}

void LanguageUI::CellSelectedHandler(CellBase& cell, int) {
    // A cell whose id names no language is ignored.
    if (const auto language = FromName<eLanguage>(cell.id())) LanguageSelectedEvent(*language);
}
