#pragma once

#include "multiplayer/world/nodes/MPGuideNode.h"

// Comes when the server has an offer for watching an advert, and goes with it.
class MPVideoRewardGlimmetNode : public MPGuideNode {
public:
    std::string GetAssetId() const override { return "CharacterVideoRewardGlimmet"; }
    void SetUp() override;
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

private:
    static bool HasOffer();
    void Refresh() { object().SetActive(HasOffer()); }
    void ShowOffer();
};
