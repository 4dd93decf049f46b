#pragma once

#include "app/PlainState.h"

class VideoRewardUI;

// The television of the online shops: coins for watching adverts. It looks for one by itself as soon as it is open; the
// server pays.
class MPVideoRewardState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void RemoveEvents() override;
    void TransitionInComplete() override;
    void ManualUpdate(float deltaTime) override;

private:
    VideoRewardUI& video() const;
    void AttemptToWatchNewVideo();
    void SetVideoUnavailableState();
    void PlayCoinRewardCeremony();
    Steps RewardTimeoutCo();

    void VideoAvailableHandler();
    void VideoNotAvailableHandler();
    void VideoStartedHandler();
    void VideoFinishedHandler();
    void VideoClosedEarlyHandler();
    void VideoRewardReceivedHandler(int coinsReceived);
    void WatchBtnHandler();
    void QuitBtnHandler();

    static constexpr float _kMaxVideoSearchTime = 10, kLongestWaitForReward = 15;

    std::optional<int> _rewardCount;  // coins that the current advert has brought
    float _videoSearchTimeRemaining = 0;  // 0: not looking for one
    Running _rewardTimeoutCo;
};
