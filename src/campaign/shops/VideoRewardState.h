#pragma once

#include "app/PlainState.h"

class VideoRewardUI;

// Coins for watching adverts, as many as the player can bear. It looks for one by itself as soon as it is open.
class VideoRewardState : public PlainState {
public:
    // Instead of the current screen, which is built anew afterwards. The incentive says who is asking.
    static void Open(const std::string& insentiveID);

    std::string insentiveID;

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;
    void ManualUpdate(float deltaTime) override;

private:
    VideoRewardUI& video() const;
    void AttemptToWatchNewVideo();
    bool TryWatchAdvert();
    void SetVideoUnavailableState();
    void LogResponse(bool isAccepted) const;

    void VideoAvailableHandler();
    void VideoFinishedHandler();
    void VideoClosedEarlyHandler();
    void WatchBtnHandler();
    void QuitBtnHandler();

    static constexpr int _kRewardCoinAmount = 30;
    static constexpr float _kMaxVideoSearchTime = 10;

    float _videoSearchTimeRemaining = 0;  // 0: not looking for one
};
