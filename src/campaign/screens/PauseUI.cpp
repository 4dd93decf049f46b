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
#include "ui/RunningText.h"

REGISTER_COMPONENT(PauseUI);

struct PauseUI::Entry {
    const char* button;
    LocalizedText title;
    Event<> PauseUI::*event;
};

const PauseUI::Entry PauseUI::kEntries[kItems] = {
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
    for (int item = 0; item < kItems; ++item) {
        _buttons[item] = object().FindDeep(kEntries[item].button)->Get<MenuBtnBase>();
    }
    _modeTransferTipArrow = object().FindDeep("ModeTransferTipArrow")->Get<TutorialTipArrowUI>();
}

void PauseUI::SetLabels() {
    UIBase::SetLabels();
    for (int item = 0; item < kItems; ++item) _buttons[item]->SetTitle(kEntries[item].title().value_or(""));
    if (lastNotificationId) SetNotificationTextForNotificationID(lastNotificationId);
}

void PauseUI::SetUp() {
    SetNotificationTextForNotificationID(PlayerDefs::CurrentAlertNotificationID());
    _modeTransferTipArrow->SetVisible(false);
    _gatchaTipArrow->SetVisible(false);
    ToggleButtonInteraction();
}

void PauseUI::Pressed(int item) {
    App::sound->PlaySFX(AudioDefs::SFX_GENERIC_BUTTON);
    if (item == MULTIPLAYER) _modeTransferTipArrow->Tween(false);
    if (item == GACHA) _gatchaTipArrow->Tween(false);
    (this->*kEntries[item].event)();
}

// ---- Which buttons are awake

// The way back is always open: a hint invites, it never locks anybody in.
void PauseUI::SetEnabledItems(std::initializer_list<Item> items) {
    for (int item = 0; item < kItems; ++item) {
        const bool isWanted = item == BACK || std::ranges::find(items, static_cast<Item>(item)) != items.end();
        _buttons[item]->SetEnabled(isWanted);
    }
}

void PauseUI::ToggleButtonInteraction() {
    const auto& saveData = SaveDataController::Get();
    const bool isShowingExitHint = PlayerDefs::IsShowingExitDimensionFtue();
    const bool isInArena = PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA;
    _showGachaArrowTip = _showMultiplayerArrowTip = false;

    if (isShowingExitHint) {
        SetEnabledItems({BAG});
    } else if (!App::assetBundle->fullyLoaded || !saveData.IsCampaignTutorialComplete()) {
        SetEnabledItems({BAG, SETTINGS});
    } else if (!isInArena && !saveData.player.hasPlayerOpenedGatchaMenuFTUE &&
               PlayerDefs::DefeatedCouncilMembers() > 0 && GachaCatalogue::CanPayOne(GachaCatalogue::Known())) {
        _showGachaArrowTip = true;
        SetEnabledItems({GACHA});
    } else if (!isInArena && PlayerDefs::CanShowModeTransferFtue()) {
        _showMultiplayerArrowTip = true;
        SetEnabledItems({MULTIPLAYER});
    } else {
        SetEnabledItems({PARTY, BAG, GACHA, SALESMAN, KIBBODEX, QUEST, BADGES, MULTIPLAYER, ARENA, SETTINGS});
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
