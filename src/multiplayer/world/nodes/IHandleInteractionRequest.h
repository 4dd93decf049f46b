#pragma once

class MPWorldState;
class MPWorldUI;

// A node that answers by itself when the player wants to deal with it. What else can be met, the world's screen knows.
class IHandleInteractionRequest {
public:
    virtual ~IHandleInteractionRequest() = default;
    virtual void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) = 0;
};
