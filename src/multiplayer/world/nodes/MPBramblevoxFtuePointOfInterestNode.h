#pragma once

#include "content/MPBramblevoxFTUEDefs.h"
#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPClientNode.h"

// One of the suspicious things of Bramblevox. While the player looks for clues it sparkles; whoever follows the
// player's search hears of each that is looked at for the first time.
class MPBramblevoxFtuePointOfInterestNode : public MPClientNode, public IHandleInteractionRequest {
public:
    using Type = MPBramblevoxFTUEDefs::PointOfInterestType;

    static void Describe(ComponentType& type);

    Event<MPBramblevoxFtuePointOfInterestNode&> FoundEvent;
    Type poiType{};

    void SetSparkleEffectActive(bool isActive);

    void SetUp() override;
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

private:
    Ref<SceneObject> _localSparkleEffect;
};
