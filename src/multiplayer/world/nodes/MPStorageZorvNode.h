#pragma once

#include "multiplayer/world/nodes/MPGuideNode.h"

enum class ePurchaseDeckError;

// The keeper of the storage, who builds more room for ten batteries. Everybody has all the room there is by now: he
// stays inside.
class MPStorageZorvNode : public MPGuideNode {
public:
    std::string GetAssetId() const override;
    void SetUp() override;
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

private:
    void Refresh() { object().SetActive(false); }
    void Say(MPWorldUI& worldUI, const std::vector<std::string>& pages, Callback<> callback = {});
    void AskForBatteries(MPWorldUI& worldUI);
    void RoomBuiltHandler(MPWorldUI& worldUI, ePurchaseDeckError error);
};
