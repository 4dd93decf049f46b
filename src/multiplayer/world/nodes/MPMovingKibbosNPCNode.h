#pragma once

#include "multiplayer/world/nodes/MPGuideNode.h"

struct MPMovingKibbosData;

// Pemby, whose zoo has lost somebody. She sells the passes for the chase, and knows how it stands.
class MPMovingKibbosNPCNode : public MPGuideNode {
public:
    std::string GetAssetId() const override;
    void SetUp() override;
    bool IsInteractable() const override { return true; }
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

private:
    void EventChangedHandler(const MPMovingKibbosData& event);
    void ShowIcon(bool isShown);
    void TalkOfEvent(const MPMovingKibbosData& event, MPWorldUI& worldUI);
    void Say(MPWorldUI& worldUI, const std::optional<std::string>& text, Callback<> callback = {});
    static std::optional<std::string> UntilNextEvent();
};
