#pragma once

#include "app/PlainState.h"

class RewardUI;
struct RewardData;

// Shows what the player got. Whoever hands something out pays it and comes here by GameDefs::ShowRewards.
class RewardState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    RewardUI* reward() const;
    void UIGachaBallAnimationFinishedHandler();
    void UITweetHandler(const RewardData& data);
    void UIContinueHandler();
};
