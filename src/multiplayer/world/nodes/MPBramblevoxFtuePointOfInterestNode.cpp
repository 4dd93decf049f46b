/*
 * Raises FoundEvent when the player deals with a point not yet marked as found in the save data.
 * SetUp turns the sparkle off, and it is left to others to switch it on.
 */
#include "multiplayer/world/nodes/MPBramblevoxFtuePointOfInterestNode.h"

#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPBramblevoxFtuePointOfInterestNode);

void MPBramblevoxFtuePointOfInterestNode::Describe(ComponentType& type) {
    MPClientNode::Describe(type);
    type.Field("poiType", &MPBramblevoxFtuePointOfInterestNode::poiType);
    type.Field("localSparkleEffect", &MPBramblevoxFtuePointOfInterestNode::_localSparkleEffect);
}

void MPBramblevoxFtuePointOfInterestNode::SetUp() {
    MPClientNode::SetUp();
    SetSparkleEffectActive(false);
}

void MPBramblevoxFtuePointOfInterestNode::SetSparkleEffectActive(bool isActive) {
    if (_localSparkleEffect) _localSparkleEffect->SetActive(isActive);
}

void MPBramblevoxFtuePointOfInterestNode::HandleInteractionRequest(MPWorldState&, MPWorldUI&) {
    const auto& found = SaveDataController::Get().multiplayer.areBramblevoxPOIsInteractedWith;
    const auto known = found.find(poiType);
    // No entry means the same as false. The mark is not set here, so until it is, each request
    // raises the event again.
    if (known == found.end() || !known->second) FoundEvent(*this);
}
