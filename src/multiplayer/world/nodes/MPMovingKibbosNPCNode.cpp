/*
 * Keeps an NPC's icon in step with the chase and picks what they say about it. SetUp reads the
 * current event once and then listens to four events that share a handler, while a conversation
 * reads the state afresh. The choice runs from maintenance through an active or joined event to
 * the wait for the next one, and each answer goes through Say, whose callback ends the
 * interaction.
 */
#include "multiplayer/world/nodes/MPMovingKibbosNPCNode.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/StateController.h"
#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/MovingKibbosFTUE.h"
#include "multiplayer/world/MPWorldUI.h"
#include "net/NetworkController.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPMovingKibbosNPCNode);

std::string MPMovingKibbosNPCNode::GetAssetId() const { return MovingKibbosFTUE::kPembyAssetID; }

void MPMovingKibbosNPCNode::SetUp() {
    MPGuideNode::SetUp();
    // Without a network there is no chase to listen to, and the icon stays as it was.
    if (!App::net) return;
    NetworkMovingKibbosAPI& chase = *App::net->movingKibbos;
    for (auto* event : {&chase.OnEventActive, &chase.OnEventGrace, &chase.OnEventEnd, &chase.OnEventMaintenance})
        event->Add(this, &MPMovingKibbosNPCNode::EventChangedHandler);
    // The icon can't wait for the next change, as an event may be running already.
    const MPMovingKibbosData* active = chase.activeEvent();
    ShowIcon(active && active->phase == eMovingKibbosPhase::ACTIVE);
}

void MPMovingKibbosNPCNode::EventChangedHandler(const MPMovingKibbosData& event) {
    ShowIcon(event.phase == eMovingKibbosPhase::ACTIVE);
}

void MPMovingKibbosNPCNode::ShowIcon(bool isShown) { object().Find("Icon")->SetActive(isShown); }

void MPMovingKibbosNPCNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    const MPMovingKibbosData* event = App::net->movingKibbos->activeEvent();
    if (event && event->maintenance)
        return Say(worldUI, LocalizedText{"MAINTENANCE_WARNING_SOON", eGooglePage::Arena}());
    const bool isMember = event && SaveDataController::Get().multiplayer.PlayerInMovingKibbosEvent(event->eventID);
    // A member is told about their event even when its phase isn't ACTIVE; others then hear about
    // the next one.
    if (event && (event->phase == eMovingKibbosPhase::ACTIVE || isMember)) return TalkOfEvent(*event, worldUI);
    Say(worldUI, UntilNextEvent().value_or(ToText(MPTextDefs::MOVING_KIBBOS_NPC_SOON())));
}

void MPMovingKibbosNPCNode::Say(MPWorldUI& worldUI, const std::optional<std::string>& text, Callback<> callback) {
    worldUI.DisplayDialogueSpeech(MovingKibbosFTUE::Speech(text), {this, [this] { InteractionFinished(true); }},
                                  std::move(callback));
}

// Nothing if it can't be told.
std::optional<std::string> MPMovingKibbosNPCNode::UntilNextEvent() {
    const double next = App::net->movingKibbos->NextEventActive;
    // A time that is past or now gives no text, and each caller puts its own line in its place.
    if (FernwickUtils::GetTimeSpanRemainingUntilTimestamp(next) <= 0) return {};
    return Format(MPTextDefs::MOVING_KIBBOS_NPC_INACTIVE(), FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(next));
}

void MPMovingKibbosNPCNode::TalkOfEvent(const MPMovingKibbosData& event, MPWorldUI& worldUI) {
    const NetworkMovingKibbosAPI& chase = *App::net->movingKibbos;
    const MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    worldUI.TweenInMovingKibbosWantedPopup(event);
    // Who hasn't joined gets a pitch instead of a report, and the speech's callback swaps the
    // wanted popup for the one that opens here.
    if (!saved.PlayerInMovingKibbosEvent(event.eventID)) {
        const auto text = saved.hasPlayerSeenPrePurchaseMovingKibbosFTUE ? MPTextDefs::MOVING_KIBBOS_NPC_ACTIVE()
                                                                         : MPTextDefs::MOVING_KIBBOS_PRE_PURCHASE_FTUE_1();
        return Say(worldUI, text, {this, [&worldUI] {
                                       worldUI.TweenOutMovingKibbosWantedPopup();
                                       App::states->OpenPopup("MPMovingKibbosPopupState");
                                   }});
    }
    // With the reward claimed, a member hears when the next event begins, or the CAUGHT line if
    // that can't be told. Otherwise it is the time left and the Kibbo's world.
    const auto text =
        chase.HasClaimedReward
            ? UntilNextEvent().value_or(ToText(MPTextDefs::MOVING_KIBBOS_NPC_CAUGHT()))
            : Format(MPTextDefs::MOVING_KIBBOS_NPC_ACTIVE_TIME(),
                     FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(event.endTime.seconds),
                     MPDimensionsDefs::GetTitleForWorld(std::to_string(chase.CurrentEventKibboDimension)));
    Say(worldUI, text);
}
