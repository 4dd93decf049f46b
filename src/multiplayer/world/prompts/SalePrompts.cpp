/*
 * Leads a newcomer to the sale in its phases BUILD_UP and ACTIVE: a popup explains, and a compass
 * points at the sale's node. A change pushed by the room only refreshes the node and raises a
 * flag; OnUpdate makes the attempt once the player is free. What has been read is kept in the
 * multiplayer save, and those flags decide which popup or compass still comes. A press on the
 * alert goes another way, straight into the sale's node. The sale's own popup depends on a time in
 * the save instead.
 */
#include "multiplayer/world/prompts/SalePrompts.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/ServerTimeController.h"
#include "app/StateController.h"
#include "content/Surroundings.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/hints/LTEFTUE.h"
#include "multiplayer/hints/MPTutorialPopupState.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/nodes/MPZoraSaleNode.h"
#include "multiplayer/world/prompts/PromptPace.h"
#include "net/NetworkArenaAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkZoraSaleAPI.h"

void SalePrompts::OnCreate() {
    App::net->room->LTEChangedEvent.Add(this, &SalePrompts::LTEChangedHandler);
    LTEFTUE::SaleFoundEvent.Add(this, &SalePrompts::DestroyWorldNavigationCompass);
}

void SalePrompts::OnStart() { ui().LTEAlertPressedEvent.Add(this, &SalePrompts::UILTEAlertPressedHandler); }

void SalePrompts::LTEChangedHandler(const std::shared_ptr<MPLTEEventData>& event) {
    controller().RefreshSaleNode(*event);
    if (event->phase != eLTEPhase::BUILD_UP && event->phase != eLTEPhase::ACTIVE) DestroyWorldNavigationCompass();
    _isNewsDue = true;
}

void SalePrompts::OnUpdate() {
    // While a condition fails the flag stays up, so the news waits from frame to frame. It is
    // lowered before the attempt, whatever that answers: one change gives one attempt from here.
    if (!_isNewsDue || !IsPlayerFree() || world().pace().IsPlayerOnTheWay()) return;
    _isNewsDue = false;
    AttemptToShowLTEFTUE();
}

void SalePrompts::UILTEAlertPressedHandler() {
    const auto& events = App::net->room->limitedTimeEvents;
    // An ignored press returns before the arrow is destroyed, so the arrow stays.
    if (events.empty() || world().isInteractingWithKiosk) return;
    ui().DestroyLTEAlertArrow();
    // Whoever presses the alert in the ACTIVE phase knows the button, so the popup about it counts
    // as read too. Later presses find the first flag set and save nothing.
    if (events.front()->phase == eLTEPhase::ACTIVE && !SavedOnline().hasPlayerCompletedZoraSaleActiveButtonFTUE) {
        SavedOnline().hasPlayerCompletedZoraSaleActiveButtonFTUE =
            SavedOnline().hasPlayerCompletedZoraSaleButtonPopupFTUE = true;
        SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    }
    MPZoraSaleNode::Enter(events.front()->phase);
}

void SalePrompts::ForceUserToClickLTEAlert() {
    if (ui().isTweenedIn) ui().TweenOutStandard();
    ui().SetUpLTEAlertArrow();
}

// The saved time is the earliest moment for the popup. With 1000 saved, it stays shut at a server
// time of 900 and may open at 1000, as the comparison is strict. Nothing here moves that time on.
bool SalePrompts::AttemptToOpenZoraSalePopup() {
    const auto& sales = App::net->zoraSale->activeZoraSales;
    const eLTEPhase phase = sales.empty() ? eLTEPhase::NONE : sales.front()->phase;
    if (phase != eLTEPhase::BUILD_UP && phase != eLTEPhase::ACTIVE) return false;
    if (SavedOnline().zoraSaleLastSeenPopup > App::serverTime->now()) return false;
    App::states->Set("MPZoraSalePopupState", nullptr, Fade(), true, eStateAction::ADD_CURRENT_TO_CACHE);
    return true;
}

// ---- For newcomers

bool SalePrompts::AttemptToShowLTEFTUE() {
    const auto& events = App::net->room->limitedTimeEvents;
    if (events.empty() || !IsWorldOnTop()) return false;
    const MPLTEEventData& sale = *events.front();
    // The room's event can belong to another world. The world's id is text, so the number is
    // turned into text to compare them.
    if (std::to_string(sale.dimension_id) != controller().worldId()) return false;
    const bool canDisplay = CanDisplayWorldFTUE(sale);
    const bool isArenaFirst =
        !App::net->arena->activeArenas.empty() && !SavedOnline().hasCompletedArenaBuildingNavigationFtue;
    // The popup about the button is due only when the active FTUE is finished, and by then
    // canDisplay is false; the second condition lets it through. An arena that goes first holds
    // back the display but not the answer.
    if (!isArenaFirst && (canDisplay || !SavedOnline().hasPlayerCompletedZoraSaleButtonPopupFTUE))
        ShowFTUEForPhase(sale);
    return canDisplay;
}

bool SalePrompts::CanDisplayWorldFTUE(const MPLTEEventData& sale) const {
    const MultiplayerSaveData& saved = SavedOnline();
    if (Surroundings::Get().IsStoryUntold(controller().worldId())) return false;  // that goes first
    if (sale.phase == eLTEPhase::ACTIVE) return !LTEFTUE::isZoraSaleActiveFTUEFinished();
    return sale.phase == eLTEPhase::BUILD_UP && !saved.hasPlayerCompletedZoraSaleBuildupFTUE;
}

// Started and completed are separate flags: the popup comes until it is read, the compass until
// the phase's FTUE is completed. In BUILD_UP with started set and completed not, a call skips the
// popup and sets up the compass again. Once the active FTUE is finished there is no compass, just
// the popup about the button.
void SalePrompts::ShowFTUEForPhase(const MPLTEEventData& sale) {
    const MultiplayerSaveData& saved = SavedOnline();
    if (sale.phase == eLTEPhase::BUILD_UP) {
        if (!saved.hasPlayerStartedZoraSaleBuildupFTUE)
            DisplayFTUEPopup(MPTextDefs::ZORA_SALE_BUILDUP_DIAL, &MultiplayerSaveData::hasPlayerStartedZoraSaleBuildupFTUE);
        if (!saved.hasPlayerCompletedZoraSaleBuildupFTUE) SetupWorldNavigationCompass(sale);
    } else if (sale.phase == eLTEPhase::ACTIVE && LTEFTUE::isZoraSaleActiveFTUEFinished()) {
        if (!saved.hasPlayerCompletedZoraSaleButtonPopupFTUE)
            DisplayFTUEPopup(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_MBP_END,
                             &MultiplayerSaveData::hasPlayerCompletedZoraSaleButtonPopupFTUE);
    } else if (sale.phase == eLTEPhase::ACTIVE) {
        if (!saved.hasPlayerStartedZoraSaleActiveFTUE)
            DisplayFTUEPopup(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_MBP_START,
                             &MultiplayerSaveData::hasPlayerStartedZoraSaleActiveFTUE);
        SetupWorldNavigationCompass(sale);
    }
}

void SalePrompts::DisplayFTUEPopup(const LocalizedText& text, bool MultiplayerSaveData::* isRead) {
    App::states->Get<MPTutorialPopupState>()->Show(ToText(text()),
                                                   {this, [isRead] {
                                                        // Set in the popup's callback and not when it is
                                                        // shown, so a popup whose callback never runs counts
                                                        // as unread.
                                                        SavedOnline().*isRead = true;
                                                        SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
                                                    }});
}

void SalePrompts::SetupWorldNavigationCompass(const MPLTEEventData& sale) {
    const MPNode* node = controller().FindNetNode(sale.id);
    // This also holds for a compass that was set up here earlier: a repeated call leaves it as it
    // is.
    if (!node || ui().IsQuestCompassShown()) return;  // the player is on the way somewhere else
    const auto logo = App::assetBundle->LoadSprite("UI_ZoraSaleLogo", eSpriteAssetType::NONE);
    ui().SetCustomQuestCompassByTarget(logo, &node->object(), false, true);
    _isLeading = true;
}

void SalePrompts::DestroyWorldNavigationCompass() {
    // The exchange tells whether the compass was set up here and lowers the flag in one step.
    // Without it, the end of a sale would hide a compass that leads somewhere else.
    if (std::exchange(_isLeading, false)) ui().HideQuestCompass(true);
}
