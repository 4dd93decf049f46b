/*
 * Follows the moving Kibbos event in a world: it places the hunted Kibbo, shows how far away it
 * is, and lets the keeper speak. Network events and OnStart lead to RefreshKibbo, which creates or
 * removes the node; TellDistance then looks that node up every frame. What has been said is
 * remembered in the save data or in the network API, so that it isn't said twice. The end of an
 * event is polled in OnUpdate, since the player may be busy when it comes.
 */
#include "multiplayer/world/prompts/RoamingPrompts.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/hints/MPTutorialPopupState.h"
#include "multiplayer/hints/MovingKibbosFTUE.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/nodes/MPMovingKibboNode.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "profile/SaveDataController.h"
#include "ui/multiplayer/MPMovingKibbosTimer.h"

static NetworkMovingKibbosAPI& Chase() { return *App::net->movingKibbos; }

// ---- What the keeper has to say

bool RoamingPrompts::AttemptToShowMovingKibbosFTUE() {
    SaveDataController& saved = SaveDataController::Get();
    // The seen flag is set only if an event is active; without one the call stops earlier and the
    // popup is kept for later. Once it has been set, further calls answer false.
    if (!Chase().activeEvent() || std::exchange(saved.multiplayer.hasPlayerSeenMovingKibbosMPBPopup, true)) return false;
    saved.Save(eSaveDataType::MULTIPLAYER);
    App::states->Get<MPTutorialPopupState>()->Show(ToText(MPTextDefs::MOVING_KIBBOS_MPB_FTUE()));
    return true;
}

// For members of the active event who come from a PvMK battle with the reward claimed.
// HasSeenPembySpeech is tested last, because testing it also sets it: were it earlier, a call that
// fails on another condition would use up the speech.
bool RoamingPrompts::CheckIfMovingKibbosRewardHasBeenClaimed() {
    const MPMovingKibbosData* event = Chase().activeEvent();
    const auto& battle = MPSharedStateInfo::lastBattleInfo;
    const bool isMember = event && SaveDataController::Get().multiplayer.PlayerInMovingKibbosEvent(event->eventID);
    if (!isMember || !battle || battle->battleType != NetworkBattleAPI::kBattleTypePvMK || !Chase().HasClaimedReward ||
        std::exchange(Chase().HasSeenPembySpeech, true))
        return false;
    ui().TweenInMovingKibbosWantedPopup(*event);
    ui().DisplayDialogueSpeech(MovingKibbosFTUE::Speech(MPTextDefs::MOVING_KIBBOS_NPC_CAUGHT()));
    return true;
}

// Whoever still has a pass hears that it is over: at once, or when they come back from wherever they were.
void RoamingPrompts::TellOfTheEnd() {
    SaveDataController& saved = SaveDataController::Get();
    MultiplayerSaveData& pass = saved.multiplayer;
    // A shard of "UNKNOWN" means that there is no pass, and so nothing to end.
    if (pass.MovingKibbosShardId == "UNKNOWN" || !Chase().HasEnded(pass.MovingKibbosEventId)) return;
    // The pass is still untouched here, so the next frame tries again until the player can listen.
    if (!world().IsActiveAndNotTransitioning() || !ui().isTweenedIn || ui().IsDialogueActive()) return;
    // Giving up the pass makes the check above return from now on, so the speech is not repeated
    // each frame. It is saved at once, so that this holds after a restart too.
    pass.MovingKibbosEventId = pass.MovingKibbosModeId = pass.MovingKibbosShardId = "UNKNOWN";
    saved.Save(eSaveDataType::MULTIPLAYER);
    // Whoever has claimed the reward loses the pass without a word.
    if (!Chase().HasClaimedReward)
        ui().DisplayDialogueSpeech(MovingKibbosFTUE::Speech(MPTextDefs::MOVING_KIBBOS_NPC_EVENT_END()));
}

// ---- The Kibbo

void RoamingPrompts::OnStart() {
    NetworkMovingKibbosAPI& chase = Chase();
    for (auto* event : {&chase.OnEventActive, &chase.OnEventGrace, &chase.OnEventEnd, &chase.OnEventMaintenance})
        event->Add(this, &RoamingPrompts::EventChangedHandler);
    chase.OnPostTeleport.Add(this, &RoamingPrompts::PostTeleportHandler);
    chase.OnEventDataUpdate.Add(this, &RoamingPrompts::RefreshKibbo);
    chase.OnRewardClaimed.Add(this, &RoamingPrompts::RefreshKibbo);
    // An event may be running already when the world opens, so the Kibbo is placed without waiting
    // for news.
    RefreshKibbo();
}

// The Kibbo belongs here if an event is on and not under maintenance, the hunt runs, and its
// dimension is this world: dimension 3 matches the worldId "3". If one of these fails, the node is
// removed.
void RoamingPrompts::RefreshKibbo() {
    const MPMovingKibbosData* event = Chase().activeEvent();
    const bool isHere = event && !event->maintenance && Chase().IsHunting() &&
                        controller().worldId() == std::to_string(Chase().CurrentEventKibboDimension);
    if (isHere) controller().CreateMovingKibboNode(*event, Chase().CurrentEventKibboCoord);
    else controller().RemoveNetNode(MPMovingKibboNode::kNetId);
}

void RoamingPrompts::TellDistance() {
    const MPNode* kibbo = controller().FindNetNode(MPMovingKibboNode::kNetId);
    const MPUserNode* player = controller().player();
    // Stays empty while the Kibbo is in another world or the player has no node, and the timer is
    // told so.
    std::optional<float> distance;
    if (kibbo && player)
        distance = glm::distance(kibbo->object().transform().position(), player->object().transform().position());
    ui().movingKibbosTimer().SetDistance(distance);
}

void RoamingPrompts::OnUpdate() {
    TellDistance();
    TellOfTheEnd();
}
