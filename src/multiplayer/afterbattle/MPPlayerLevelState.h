#pragma once

#include "app/PlainState.h"
#include "content/RewardData.h"

class MPPlayerLevelUI;

// What a battle has earned the player's own level. Each new level shows its rewards before it goes on.
class MPPlayerLevelState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;

private:
    MPPlayerLevelUI* level() const;
    void UIRewardHandler(const RewardList& rewards);
    void UIFinishedHandler();
};
