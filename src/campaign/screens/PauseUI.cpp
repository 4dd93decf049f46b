/*
 * Runs the widgets of the pause menu and decides which of its buttons respond. SetUp hides both
 * arrows and calls ToggleButtonInteraction, which picks the buttons and notes which arrow is due.
 * TryShowFtueTips then brings that arrow in, so it must come after. Pressing the button that an
 * arrow belongs to sends the arrow away again.
 */
#include "campaign/screens/PauseUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/GachaCatalogue.h"
#include "app/NotificationDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/MenuBtnBase.h"

REGISTER_COMPONENT(PauseUI);

void PauseUI::LateAwake() {
    PauseUIBase::LateAwake();
    AddButton("QuestBtn", QuestPressedEvent, TextDefs::PAUSE_MENU_BTN_QUESTS);
    AddButton("BadgesBtn", BadgesPressedEvent, TextDefs::PAUSE_MENU_BTN_BADGES);
    AddButton("MultiplayerBtn", MultiplayerPressedEvent, TextDefs::PAUSE_MENU_BTN_MULTIPLAYER);
    AddButton("ArenaModeBtn", ArenaPressedEvent, TextDefs::PAUSE_MENU_BTN_ARENA);
    _modeTransferTipArrow = &Part<TutorialTipArrowUI>("ModeTransferTip/ModeTransferTipArrow");
    _gatchaTipArrow = &Part<TutorialTipArrowUI>("GachaTip/GatchaTipArrow");
}

void PauseUI::AddEvents() {
    Listen(MultiplayerPressedEvent, &PauseUI::MultiplayerPressedHandler);
    Listen(GachaPressedEvent, &PauseUI::GachaPressedHandler);
}

void PauseUI::SetLabels() {
    PauseUIBase::SetLabels();
    // Looks the text up again along with the other labels; before the first id there is nothing to
    // repeat.
    if (lastNotificationId) SetNotificationTextForNotificationID(lastNotificationId);
}

void PauseUI::SetUp() {
    SetNotificationTextForNotificationID(PlayerDefs::CurrentAlertNotificationID());
    _modeTransferTipArrow->SetVisible(false);
    _gatchaTipArrow->SetVisible(false);
    ToggleButtonInteraction();
}

// ---- Which buttons are awake

void PauseUI::WakeAll() {
    for (const Entry& entry : _buttons) entry.button->SetEnabled(true);
}

// The way back is always open: a hint invites, it never locks anybody in.
void PauseUI::WakeOnly(std::initializer_list<const Event<>*> events) {
    for (const Entry& entry : _buttons) {
        // Entries are matched by the address of their event, so callers pass the events of this
        // very object.
        const bool isWanted = std::ranges::find(events, entry.event) != events.end();
        entry.button->SetEnabled(isWanted || entry.event == &BackPressedEvent);
    }
}

// The first case that fits wins, from the exit hint down to everything awake. Both arrow flags are
// cleared first, so at most one is set afterwards. The arena rules out both arrow cases: there,
// once all is loaded and the tutorial done, every button is awake unless the exit hint is on.
void PauseUI::ToggleButtonInteraction() {
    const auto& saveData = SaveDataController::Get();
    const bool isShowingExitHint = PlayerDefs::IsShowingExitDimensionFtue();
    const bool isInArena = PlayerDefs::GetCurrentLocation() == eCampaignLocationType::TOURNAMENT_ARENA;
    _showGachaArrowTip = _showMultiplayerArrowTip = false;

    if (isShowingExitHint) {
        WakeOnly({&BagPressedEvent});
    } else if (!App::assetBundle->fullyLoaded || !saveData.IsCampaignTutorialComplete()) {
        WakeOnly({&BagPressedEvent, &SettingsPressedEvent});
    } else if (!isInArena && !saveData.player.hasPlayerOpenedGatchaMenuFTUE &&
               PlayerDefs::DefeatedCouncilMembers() > 0 && GachaCatalogue::CanPayOne(GachaCatalogue::Known())) {
        _showGachaArrowTip = true;
        WakeOnly({&GachaPressedEvent});
    } else if (!isInArena && PlayerDefs::CanShowModeTransferFtue()) {
        _showMultiplayerArrowTip = true;
        WakeOnly({&MultiplayerPressedEvent});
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
    // SetLabels hands in this very member, so the assignment can be to itself, which std::optional
    // allows.
    lastNotificationId = id;
    ShowLine(id ? NotificationDefs::GetText(*id).value_or("") : "");
}
