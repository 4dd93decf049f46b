#pragma once

#include "app/PlainState.h"

class VideoRewardUI;

// A television that pays coins for adverts, in either game mode. It looks for one by itself as soon as it is open. The
// mode says who pays.
class VideoRewardStateBase : public PlainState {
public:
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;
    void ManualUpdate(float deltaTime) override;

protected:
    VideoRewardUI& video() const;
    void SetVideoUnavailableState();
    // An advert that came now would pay nobody.
    void StopSearching() { _videoSearchTimeRemaining = 0; }

    virtual int Coins() const = 0;
    virtual void AttemptToWatchNewVideo() { _videoSearchTimeRemaining = TryPlayVideo() ? 0 : _kMaxVideoSearchTime; }
    // False if there is none right now.
    virtual bool TryPlayVideo() = 0;
    virtual void VideoNotAvailableHandler() { SetVideoUnavailableState(); }
    virtual void VideoFinishedHandler() = 0;
    virtual void VideoClosedEarlyHandler();
    virtual void QuitBtnHandler() = 0;

private:
    void VideoAvailableHandler();
    void WatchBtnHandler();

    static constexpr float _kMaxVideoSearchTime = 10;

    float _videoSearchTimeRemaining = 0;  // 0: not looking for one
};
