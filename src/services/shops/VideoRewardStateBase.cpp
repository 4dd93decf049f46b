#include "services/shops/VideoRewardStateBase.h"

#include "app/App.h"
#include "services/IronSourceController.h"
#include "ui/screens/VideoRewardUI.h"

VideoRewardUI& VideoRewardStateBase::video() const { return static_cast<VideoRewardUI&>(*ui()); }

void VideoRewardStateBase::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    StopSearching();
    video().SetState(eVideoRewardUIState::WAITING_FOR_VIDEO);
    video().SetCoins(Coins());
    video().WatchBtnEvent.Add(this, &VideoRewardStateBase::WatchBtnHandler);
    video().QuitBtnEvent.Add(this, &VideoRewardStateBase::QuitBtnHandler);
}

void VideoRewardStateBase::AddEvents() {
    IronSourceController& adverts = *App::ironSource;
    adverts.OnVideoShowFailed.Add(this, &VideoRewardStateBase::SetVideoUnavailableState);
    adverts.OnVideoAdAvailable.Add(this, &VideoRewardStateBase::VideoAvailableHandler);
    adverts.OnVideoAdNotAvailable.Add(this, &VideoRewardStateBase::VideoNotAvailableHandler);
    adverts.OnVideoAdFinishedPlayingSuccessfully.Add(this, &VideoRewardStateBase::VideoFinishedHandler);
    adverts.OnVideoAdFinishedPlayingUnsuccessfully.Add(this, &VideoRewardStateBase::VideoClosedEarlyHandler);
}

void VideoRewardStateBase::RemoveEvents() {
    IronSourceController& adverts = *App::ironSource;
    adverts.OnVideoShowFailed.Remove(this, &VideoRewardStateBase::SetVideoUnavailableState);
    adverts.OnVideoAdAvailable.Remove(this, &VideoRewardStateBase::VideoAvailableHandler);
    adverts.OnVideoAdNotAvailable.Remove(this, &VideoRewardStateBase::VideoNotAvailableHandler);
    adverts.OnVideoAdFinishedPlayingSuccessfully.Remove(this, &VideoRewardStateBase::VideoFinishedHandler);
    adverts.OnVideoAdFinishedPlayingUnsuccessfully.Remove(this, &VideoRewardStateBase::VideoClosedEarlyHandler);
}

void VideoRewardStateBase::TransitionInComplete() {
    PlainState::TransitionInComplete();
    AttemptToWatchNewVideo();
}

// ---- Looking for an advert

void VideoRewardStateBase::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    if (_videoSearchTimeRemaining <= 0) return;
    _videoSearchTimeRemaining -= deltaTime;
    if (_videoSearchTimeRemaining <= 0) SetVideoUnavailableState();
}

void VideoRewardStateBase::VideoAvailableHandler() {
    const bool isWanted = _videoSearchTimeRemaining > 0 && !App::ironSource->rewardPendingRetrieval &&
                          !video().IsInState(eVideoRewardUIState::DISPLAY_REWARD);
    if (isWanted && TryPlayVideo()) StopSearching();
}

void VideoRewardStateBase::SetVideoUnavailableState() {
    StopSearching();
    video().SetState(eVideoRewardUIState::NO_VIDEO_AVAILABLE);
}

void VideoRewardStateBase::VideoClosedEarlyHandler() { video().SetState(eVideoRewardUIState::DISPLAY_REWARD); }

void VideoRewardStateBase::WatchBtnHandler() {
    video().SetState(eVideoRewardUIState::WAITING_FOR_VIDEO);
    AttemptToWatchNewVideo();
}
