#pragma once

#include "campaign/world/nodes/AdvancedNode.h"
#include "content/KibboData.h"
#include "world/walking/KibboNodeIcons.h"

enum class eKibboNodeState { NORMAL = 0, FAINTED = 1, ERRATIC = 2, EXHAUSTED = 3 };

// A Kibbo in the world: wild, behind the player, or beside its trainer. A wild one flees from a player who comes near,
// until it is out of breath.
class KibboNode : public AdvancedNode {
public:
    bool interactionTrigger = false;  // the player is near

    const std::shared_ptr<KibboData>& kibboData() const { return _kibboData; }

    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
    void RefreshAssetID() override;
    void RefreshStatus();
    void ShowDivisionIcon(bool show);
    void ActivateInteractionPoint(bool show) override;
    void InteractionStarted(eDirection direction, bool isTrigger) override;
    void InteractionFinished() override { interactionTrigger = false; }

    void SetStateNormal();
    void SetStateErratic(eDirection direction, float delay);
    void SetStateExhausted();
    void SetStateFainted();
    eKibboNodeState state() const { return _state; }

    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void LeaveState();

    static constexpr float _kErraticCountdown = 4.5f, _kExhaustedCountdown = 3, _kErraticDelay = .8f;

    std::shared_ptr<KibboData> _kibboData;
    Ref<KibboNodeIcons> _icons;
    Ref<SceneObject> _interactionPointRun;
    eKibboNodeState _state = eKibboNodeState::NORMAL;
    float _stateCountdown = 0;
};
