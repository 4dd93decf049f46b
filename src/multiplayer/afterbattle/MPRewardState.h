#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPPickupData.h"

class RewardUI;
enum class eRequestPickupCollectError;

// Shows what the server gave the player, who has it by now. After a battle it leads on, else back.
class MPRewardState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    RewardUI* reward() const;
    // Waits for a server that hasn't answered yet, or tells that there is nothing.
    void ShowConfirmation();
    void ShowRewards();

    void NetPickupCollectHandler(const std::shared_ptr<MPPickupData>& pickup, eRequestPickupCollectError error);
    void UIGachaBallAnimationFinishedHandler();
    void UITweetHandler(const RewardData& data);
    void UIContinueHandler();
};
