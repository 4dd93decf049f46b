#pragma once

#include "app/StateBase.h"

class RewardUI;
struct RewardData;

// The campaign's one payout: whoever hands something out fills SharedStatInfo::rewardInfo and opens this screen, which
// gives the rewards and then shows them.
class RewardState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    RewardUI* reward() const;
    static void Pay();
    void UIGachaBallAnimationFinishedHandler();
    void UITweetHandler(const RewardData& data);
    void UIContinueHandler();
};
