#pragma once

#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPOpponentNode.h"

class KibboNodeIcons;
class NodeAIWanderModule;

// A wild Kibbo. It strolls about its home until somebody challenges it. By its surprise players tell it from their own
// Kibbos when they come close.
class MPWildKibboNode : public MPOpponentNode, public IHandleInteractionRequest {
public:
    void SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) override;
    void RefreshState() override;
    bool IsInteractable() const override;
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

    void OnUpdate() override;

private:
    static constexpr float moveCountdownMin = .5f, moveCountdownMax = 3;  // seconds
    static constexpr int kHomeRange = 1;                                  // cells

    bool IsPlayersTeamClose() const;

    Ref<NodeAIWanderModule> _wanderModule;
    Ref<KibboNodeIcons> _icons;
    bool _isSurprised = false;
};
