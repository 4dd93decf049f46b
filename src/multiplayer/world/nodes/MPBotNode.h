#pragma once

#include "content/multiplayer/MPBotData.h"
#include "multiplayer/world/nodes/MPPersonNode.h"

// A bot on its way along its path. It stops here and there, and sometimes turns back.
class MPBotNode : public MPPersonNode {
public:
    std::shared_ptr<MPBotData> botData() const { return std::dynamic_pointer_cast<MPBotData>(data()); }

    void SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) override;
    void RefreshState() override;

    void OnLateUpdate() override;

private:
    // Others want to go there: somebody shares the cell, or it lies before something that players come for.
    bool IsInTheWay() const;

    float _reverseCountdown = 0, _randomStopCountdown = 0, _randomStopTimer = 0, _definedStopTimer = 0;
};
