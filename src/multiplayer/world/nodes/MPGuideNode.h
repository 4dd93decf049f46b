#pragma once

#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPClientNode.h"

// Somebody who belongs to a world and has something to say about it. The id leads to name and words, like that of the
// campaign's people.
class MPGuideNode : public MPClientNode, public IHandleInteractionRequest {
public:
    static void Describe(ComponentType& type);

    std::string assetId;

    std::string GetAssetId() const override { return assetId; }
    void SetUp() override;
    void InteractionStarted(MPNode* otherNode, eDirection direction) override;
    void InteractionFinished(bool isSuccess) override;
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;
};
