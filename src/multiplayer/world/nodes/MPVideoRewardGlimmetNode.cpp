/*
 * Shows or hides a character according to whether an advert offer exists, and leads from talking
 * to it to the offer's screen. The room's two incentive events and SetUp run Refresh, which
 * switches the whole object on or off by HasOffer. An interaction first plays a dialogue, and its
 * end calls ShowOffer, which asks HasOffer again.
 */
#include "multiplayer/world/nodes/MPVideoRewardGlimmetNode.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/MPWorldState.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"
#include "services/IronSourceController.h"

REGISTER_COMPONENT(MPVideoRewardGlimmetNode);

// Needs both sides: data from the room and an advert service that has finished initialising. With
// no connection it answers false before touching the room.
bool MPVideoRewardGlimmetNode::HasOffer() {
    return App::net && App::net->room->videoRewardGlimmetsData && App::ironSource && App::ironSource->isInitalised();
}

void MPVideoRewardGlimmetNode::SetUp() {
    MPGuideNode::SetUp();
    if (App::net) {
        App::net->room->NPCIncentiveAdded.Add(this, &MPVideoRewardGlimmetNode::Refresh);
        App::net->room->NPCIncentiveUsed.Add(this, &MPVideoRewardGlimmetNode::Refresh);
    }
    Refresh();
}

void MPVideoRewardGlimmetNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    worldUI.DisplayDialogueSpeech({MPTextDefs::MP_VIDEO_REWARD_GLIMMET_WORLD_DIALOGUE(),
                                   MPTextDefs::MP_VIDEO_REWARD_GLIMMET_NAME(), GetAssetId(), eDirection::LEFT},
                                  {}, {this, &MPVideoRewardGlimmetNode::ShowOffer});
}

void MPVideoRewardGlimmetNode::ShowOffer() {
    InteractionFinished(true);
    // The offer can go while the dialogue is being read, so it is checked again before the data is
    // dereferenced below.
    if (!HasOffer()) return Refresh();
    MPSharedStateInfo::videoRewardGlimmetInfo = std::make_shared<MPVideoRewardGlimmetInfo>(eStateOrigin::WORLD);
    // The screen gets its own copy, which stays as it is when the room's data changes or goes.
    MPSharedStateInfo::videoRewardGlimmetInfo->data =
        std::make_shared<MPVideoRewardData>(*App::net->room->videoRewardGlimmetsData);
    App::states->OpenAbove("MPVideoRewardGlimmetState");
}
