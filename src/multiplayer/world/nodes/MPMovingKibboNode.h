#pragma once

#include "content/multiplayer/MPMovingKibbosData.h"
#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPOpponentNode.h"

struct TeleportMessage;

// The Kibbo that got away, at the place to which the chase has led the player. It grows restless before it moves on, and
// leaves nothing but smoke.
class MPMovingKibboNode : public MPOpponentNode, public IHandleInteractionRequest {
public:
    static constexpr const char* kNetId = "MPMovingKibbo";  // there is one at most

    void SetUpWithEvent(const MPMovingKibbosData& event);
    bool IsInteractable() const override { return true; }
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

private:
    void PreTeleportHandler(const TeleportMessage&);
    void TeleportHandler(const TeleportMessage&);
    static void SayThatItLeaves(MPWorldUI& worldUI);

    static constexpr float kRestlessSpeed = 5;

    std::string _eventId;
    bool _battleEnabled = true;
};
