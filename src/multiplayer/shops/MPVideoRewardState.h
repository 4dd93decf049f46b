/*
 * Declares a video reward state in which coins arrive through a handler of their own, apart from
 * those for a finished or early closed video, with an optional count and a coroutine handle kept
 * as members.
 */
#pragma once

#include "services/shops/VideoRewardStateBase.h"

// The television of the online shops. The server pays.
class MPVideoRewardState : public VideoRewardStateBase {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void RemoveEvents() override;

private:
    int Coins() const override;
    void AttemptToWatchNewVideo() override;
    bool TryPlayVideo() override;
    void VideoNotAvailableHandler() override;
    void VideoStartedHandler();
    void VideoFinishedHandler() override;
    void VideoClosedEarlyHandler() override;
    void VideoRewardReceivedHandler(int coinsReceived);
    void QuitBtnHandler() override;
    void PlayCoinRewardCeremony();
    Steps RewardTimeoutCo();

    static constexpr float kLongestWaitForReward = 15;

    // Empty differs from 0: it means that no count is there.
    std::optional<int> _rewardCount;  // coins that the current advert has brought
    Running _rewardTimeoutCo;
};
