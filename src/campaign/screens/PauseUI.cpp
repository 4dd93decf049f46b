#include "campaign/screens/PauseUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/GachaCatalogue.h"
#include "app/NotificationDefs.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/MenuBtnBase.h"
#include "ui/RunningText.h"

REGISTER_COMPONENT(PauseUI);

struct PauseUI::Entry {
    const char* button;
    LocalizedText title;
    Event<> PauseUI::*event;
};

const PauseUI::Entry PauseUI::kEntries[] = {
    {"PartyBtn", TextDefs::PAUSE_MENU_BTN_PARTY, &PauseUI::PartyPressedEvent},
    {"BagBtn", TextDefs::PAUSE_MENU_BTN_BAG, &PauseUI::BagPressedEvent},
    {"GachaBtn", TextDefs::PAUSE_MENU_BTN_GACHA, &PauseUI::GachaPressedEvent},
    {"SalesmanZorvBtn", TextDefs::PAUSE_MENU_BTN_SALESMAN, &PauseUI::SalesmanZorvPressedEvent},
    {"KibbodexBtn", TextDefs::PAUSE_MENU_BTN_KIBBODEX, &PauseUI::KibbodexPressedEvent},
    {"QuestBtn", TextDefs::PAUSE_MENU_BTN_QUESTS, &PauseUI::QuestPressedEvent},
    {"BadgesBtn", TextDefs::PAUSE_MENU_BTN_BADGES, &PauseUI::BadgesPressedEvent},
    {"MultiplayerBtn", TextDefs::PAUSE_MENU_BTN_MULTIPLAYER, &PauseUI::MultiplayerPressedEvent},
    {"ArenaModeBtn", TextDefs::PAUSE_MENU_BTN_ARENA, &PauseUI::ArenaPressedEvent},
    {"SettingsBtn", TextDefs::PAUSE_MENU_BTN_SETTINGS, &PauseUI::SettingsPressedEvent},
    {"BackBtn", TextDefs::PAUSE_MENU_BTN_BACK, &PauseUI::BackPressedEvent},
};

void PauseUI::Describe(ComponentType& type) {
    type.Field("gatchaTipArrow", &PauseUI::_gatchaTipArrow);
    type.Handler("Pressed", &PauseUI::Pressed);
}

void PauseUI::LateAwake() {
    UIBase::LateAwake();
    _modeTransferTipArrow = object().FindDeep("ModeTransferTipArrow")->Get<TutorialTipArrowUI>();
}

void PauseUI::SetLabels() {
    UIBase::SetLabels();
    for (const Entry& entry : kEntries) Part<MenuBtnBase>(entry.button).SetTitle(entry.title().value_or(""));
    if (lastNotificationId) SetNotificationTextForNotificationID(lastNotificationId);
}

void PauseUI::SetUp() {
    SetNotificationTextForNotificationID(PlayerDefs::CurrentAlertNotificationID());
    _modeTransferTipArrow->SetVisible(false);
    _gatchaTipArrow->SetVisible(false);
    ToggleButtonInteraction();
}

void PauseUI::Pressed(const std::string& button) {
    App::sound->PlaySFX(AudioDefs::SFX_GENERIC_BUTTON);
    const auto event = std::ranges::find(kEntries, button, &Entry::button)->event;
    if (event == &PauseUI::MultiplayerPressedEvent) _modeTransferTipArrow->Tween(false);
    if (event == &PauseUI::GachaPressedEvent) _gatchaTipArrow->Tween(false);
    (this->*event)();
}

// ---- Which buttons are awake

void PauseUI::WakeAll() {
    for (const Entry& entry : kEntries) Part<MenuBtnBase>(entry.button).SetEnabled(true);
}

// The way back is always open: a hint invites, it never locks anybody in.
void PauseUI::WakeOnly(std::initializer_list<Event<> PauseUI::*> events) {
    for (const Entry& entry : kEntries) {
        const bool isWanted = std::ranges::find(events, entry.event) != events.end();
        Part<MenuBtnBase>(entry.button).SetEnabled(isWanted || entry.event == &PauseUI::BackPressedEvent);
    }
}

void PauseUI::ToggleButtonInteraction() {
    const auto& saveData = SaveDataController::Get();
    const bool isShowingExitHint = PlayerDefs::IsShowingExitDimensionFtue();
    const bool isInArena = PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA;
    _showGachaArrowTip = _showMultiplayerArrowTip = false;

    if (isShowingExitHint) {
        WakeOnly({&PauseUI::BagPressedEvent});
    } else if (!App::assetBundle->fullyLoaded || !saveData.IsCampaignTutorialComplete()) {
        WakeOnly({&PauseUI::BagPressedEvent, &PauseUI::SettingsPressedEvent});
    } else if (!isInArena && !saveData.player.hasPlayerOpenedGatchaMenuFTUE &&
               PlayerDefs::DefeatedCouncilMembers() > 0 && GachaCatalogue::CanPayOne(GachaCatalogue::Known())) {
        _showGachaArrowTip = true;
        WakeOnly({&PauseUI::GachaPressedEvent});
    } else if (!isInArena && PlayerDefs::CanShowModeTransferFtue()) {
        _showMultiplayerArrowTip = true;
        WakeOnly({&PauseUI::MultiplayerPressedEvent});
    } else {
        WakeAll();
    }
}

void PauseUI::TryShowFtueTips() {
    if (_showGachaArrowTip) {
        _gatchaTipArrow->Tween(!SaveDataController::Get().player.hasPlayerOpenedGatchaMenuFTUE);
    } else if (_showMultiplayerArrowTip) {
        _modeTransferTipArrow->Tween(true);
    }
}

// ---- The line at the top

void PauseUI::SetNotificationTextForNotificationID(const std::optional<std::string>& id) {
    lastNotificationId = id;
    const std::string text = id ? NotificationDefs::GetText(*id).value_or("") : "";
    Part<RunningText>("NotificationMask/NotificationLabel").SetText(text);
    Part("NotificationIcon").SetActive(!text.empty());
    Part("Ticker/Idle").SetActive(text.empty());
}
