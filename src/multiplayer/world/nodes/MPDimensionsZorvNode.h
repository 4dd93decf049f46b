#pragma once

#include "multiplayer/world/nodes/MPGuideNode.h"

// The guide at the first dimension's portal: there from the first message about the other dimensions until the player
// has listened.
class MPDimensionsZorvNode : public MPGuideNode {
public:
    std::string GetAssetId() const override { return "AvatarZorvDefault"; }
    void SetUp() override;
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

private:
    void Refresh();
};
