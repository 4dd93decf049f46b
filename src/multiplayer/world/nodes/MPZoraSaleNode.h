#pragma once

#include "content/multiplayer/MPLTEEventData.h"
#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPNode.h"

// Where Quenna holds her sale. Each world has a place for it.
class MPZoraSaleNode : public MPNode, public IHandleInteractionRequest {
public:
    // Nothing in a world that has no place for it.
    static std::optional<Coord> PlaceIn(int dimension);
    // The screen for what goes on there, if any.
    static void Enter(eLTEPhase phase);

    void SetPhase(eLTEPhase newPhase);
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

private:
    eLTEPhase _phase = eLTEPhase::NONE;
};
