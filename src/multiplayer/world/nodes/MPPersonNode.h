#pragma once

#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPOpponentNode.h"

class Label;

// A player or a bot: somebody with a name and a level above the head. Whoever deals with them sees more of them.
class MPPersonNode : public MPOpponentNode, public IHandleInteractionRequest {
public:
    std::shared_ptr<MPUserData> userData() const { return std::dynamic_pointer_cast<MPUserData>(data()); }

    void SetUp() override;
    void RefreshUsername();
    void RefreshLevel();
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

    void OnCreate() override;

protected:
    void ShowLabels(bool show);

private:
    Ref<Label> _username, _level;
};
