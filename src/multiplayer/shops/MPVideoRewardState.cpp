#include "multiplayer/shops/MPVideoRewardState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/AdvertOffers.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/VideoRewardDefs.h"
#include "services/IronSourceController.h"
#include "ui/screens/VideoRewardUI.h"

REGISTER_COMPONENT(MPVideoRewardState);

using enum eVideoRewardUIState;

void MPVideoRewardState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPVideoReward/MPVideoRewardMenu";
}

VideoRewardUI& MPVideoRewardState::video() const { return static_cast<VideoRewardUI&>(*ui()); }

void MPVideoRewardState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    _videoSearchTimeRemaining = 0;
    _rewardCount.reset();
    video().SetState(WAITING_FOR_VIDEO);
    video().SetCoins(App::net->player->data->coins);
    Listen(video().WatchBtnEvent, &MPVideoRewardState::WatchBtnHandler);
    Listen(video().QuitBtnEvent, &MPVideoRewardState::QuitBtnHandler);
}

void MPVideoRewardState::AddEvents() {
    IronSourceController& adverts = *App::ironSource;
    Listen(adverts.OnVideoShowFailed, &MPVideoRewardState::SetVideoUnavailableState);
    Listen(adverts.OnVideoAdAvailable, &MPVideoRewardState::VideoAvailableHandler);
    Listen(adverts.OnVideoAdNotAvailable, &MPVideoRewardState::VideoNotAvailableHandler);
    Listen(adverts.OnVideoAdStartedPlaying, &MPVideoRewardState::VideoStartedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingSuccessfully, &MPVideoRewardState::VideoFinishedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingUnsuccessfully, &MPVideoRewardState::VideoClosedEarlyHandler);
}

void MPVideoRewardState::RemoveEvents() {
    PlainState::RemoveEvents();
    App::net->player->ClearVideoRewardEvent();
}

void MPVideoRewardState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    AttemptToWatchNewVideo();
}

// ---- Looking for an advert

void MPVideoRewardState::AttemptToWatchNewVideo() {
    const bool hasStarted =
        App::ironSource->TryPlayVideoAd(eGameMode::MULTIPLAYER, std::string(AdvertOffers::kStore));
    _videoSearchTimeRemaining = hasStarted ? 0 : _kMaxVideoSearchTime;
    if (hasStarted) App::net->session->SendPingNow(NetworkSessionAPI::kKeepAliveTypePreAdId);
}

void MPVideoRewardState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    if (_videoSearchTimeRemaining <= 0) return;
    _videoSearchTimeRemaining -= deltaTime;
    if (_videoSearchTimeRemaining <= 0) SetVideoUnavailableState();
}

void MPVideoRewardState::VideoAvailableHandler() {
    if (_videoSearchTimeRemaining > 0 && !App::ironSource->rewardPendingRetrieval && !video().IsInState(DISPLAY_REWARD))
        AttemptToWatchNewVideo();
}

void MPVideoRewardState::VideoNotAvailableHandler() {
    if (!video().IsInState(DISPLAY_REWARD)) SetVideoUnavailableState();
}

void MPVideoRewardState::SetVideoUnavailableState() {
    _videoSearchTimeRemaining = 0;
    video().SetState(NO_VIDEO_AVAILABLE);
}

// ---- The advert and what it brings, in any order

void MPVideoRewardState::VideoStartedHandler() {
    _rewardCount.reset();
    _rewardTimeoutCo.Stop();
    App::net->player->ClearVideoRewardEvent();
    App::net->player->VideoRewardReceivedEvent.Add(this, &MPVideoRewardState::VideoRewardReceivedHandler);
}

void MPVideoRewardState::VideoFinishedHandler() {
    if (_rewardCount) return PlayCoinRewardCeremony();
    video().SetState(WAITING_FOR_REWARD);
    _rewardTimeoutCo = Start(RewardTimeoutCo());
}

Steps MPVideoRewardState::RewardTimeoutCo() {
    co_await Seconds(kLongestWaitForReward);
    App::net->player->ClearVideoRewardEvent();
    video().SetState(DISPLAY_REWARD);
}

void MPVideoRewardState::VideoRewardReceivedHandler(int coinsReceived) {
    App::net->player->ClearVideoRewardEvent();  // one advert pays once
    _rewardCount = coinsReceived;
    if (!_rewardTimeoutCo) return;
    _rewardTimeoutCo.Stop();
    PlayCoinRewardCeremony();
}

void MPVideoRewardState::PlayCoinRewardCeremony() {
    const int coins = std::exchange(_rewardCount, {}).value_or(0);
    if (coins < 1) return video().SetState(DISPLAY_REWARD);
    PlayCoinSound();
    if (const auto& player = App::net->player->data) video().TweenCoins(player->coins);
    video().SetState(DISPLAY_REWARD, Format(MPTextDefs::MP_VIDEO_REWARD_MESSAGE(), coins));
}

void MPVideoRewardState::VideoClosedEarlyHandler() {
    App::net->player->ClearVideoRewardEvent();
    video().SetState(DISPLAY_REWARD);
}

void MPVideoRewardState::WatchBtnHandler() {
    video().SetState(WAITING_FOR_VIDEO);
    AttemptToWatchNewVideo();
}

void MPVideoRewardState::QuitBtnHandler() {
    if (App::ironSource->isAdPlaying) return;
    _rewardTimeoutCo.Stop();
    _videoSearchTimeRemaining = 0;
    App::states->GoBack();
}
