/*
 * Searches for an advert and shows how the search stands. A search begins when the transition in
 * is complete or the watch button is pressed; if TryPlayVideo has nothing at once, a countdown
 * runs in ManualUpdate. An advert that turns up in that time is played, otherwise the screen
 * changes to the unavailable state.
 */
#include "services/shops/VideoRewardStateBase.h"

#include "app/App.h"
#include "services/IronSourceController.h"
#include "ui/screens/VideoRewardUI.h"

VideoRewardUI& VideoRewardStateBase::video() const { return static_cast<VideoRewardUI&>(*ui()); }

void VideoRewardStateBase::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // Time left over from an earlier visit would let an advert start before the transition in is
    // complete.
    StopSearching();
    video().SetState(eVideoRewardUIState::WAITING_FOR_VIDEO);
    video().SetCoins(Coins());
    Listen(video().WatchBtnEvent, &VideoRewardStateBase::WatchBtnHandler);
    Listen(video().QuitBtnEvent, &VideoRewardStateBase::QuitBtnHandler);
}

void VideoRewardStateBase::AddEvents() {
    IronSourceController& adverts = *App::ironSource;
    Listen(adverts.OnVideoShowFailed, &VideoRewardStateBase::SetVideoUnavailableState);
    Listen(adverts.OnVideoAdAvailable, &VideoRewardStateBase::VideoAvailableHandler);
    Listen(adverts.OnVideoAdNotAvailable, &VideoRewardStateBase::VideoNotAvailableHandler);
    Listen(adverts.OnVideoAdFinishedPlayingSuccessfully, &VideoRewardStateBase::VideoFinishedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingUnsuccessfully, &VideoRewardStateBase::VideoClosedEarlyHandler);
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
    // Reached once for each search: with 0.1 seconds left and a step of 0.25 the rest is -0.15,
    // the search ends, and the next update returns above.
    if (_videoSearchTimeRemaining <= 0) SetVideoUnavailableState();
}

void VideoRewardStateBase::VideoAvailableHandler() {
    const bool isWanted = _videoSearchTimeRemaining > 0 && !App::ironSource->rewardPendingRetrieval &&
                          !video().IsInState(eVideoRewardUIState::DISPLAY_REWARD);
    // If the advert can't be played after all, the countdown goes on and a later one may still be
    // taken.
    if (isWanted && TryPlayVideo()) StopSearching();
}

void VideoRewardStateBase::SetVideoUnavailableState() {
    StopSearching();
    video().SetState(eVideoRewardUIState::NO_VIDEO_AVAILABLE);
}

void VideoRewardStateBase::VideoClosedEarlyHandler() { video().SetState(eVideoRewardUIState::DISPLAY_REWARD); }

void VideoRewardStateBase::WatchBtnHandler() {
    // Also leaves the reward display, during which VideoAvailableHandler would turn an advert
    // down.
    video().SetState(eVideoRewardUIState::WAITING_FOR_VIDEO);
    AttemptToWatchNewVideo();
}
