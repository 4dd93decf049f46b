#pragma once

#include "content/multiplayer/MPLTEEventData.h"
#include "multiplayer/world/nodes/MPNodeEventMoveModule.h"

// The wagon of the sale: its curtain is closed, or open with the host behind her lectern. At the end it drives away.
class MPNodeZoraSaleMoveModule : public MPNodeEventMoveModule {
public:
    void OnCreate() override;
    // Behind smoke, if somebody looks.
    void SetPhase(eLTEPhase phase);

protected:
    void ShowScenery() override;
    void SmokeHasGone() override;

private:
    static constexpr const char *kBuildUpPath = "States/BuildUp", *kActivePath = "States/Active";

    Ref<SceneObject> _buildUpGO, _activeGO;
    eLTEPhase _phase = eLTEPhase::NONE;
};
