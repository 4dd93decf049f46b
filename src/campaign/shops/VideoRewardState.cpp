#include "campaign/shops/VideoRewardState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "ui/screens/VideoRewardUI.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/IronSourceController.h"
#include "services/Telemetry.h"

REGISTER_COMPONENT(VideoRewardState);

void VideoRewardState::Open(const std::string& insentiveID) {
    App::states->Get<VideoRewardState>()->insentiveID = insentiveID;
    App::states->GoTo("VideoRewardState");
}

void VideoRewardState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/VideoReward/VideoRewardMenu";
}

VideoRewardUI& VideoRewardState::video() const { return static_cast<VideoRewardUI&>(*ui()); }

void VideoRewardState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    _videoSearchTimeRemaining = 0;
    video().SetState(eVideoRewardUIState::WAITING_FOR_VIDEO);
    video().SetCoins(PlayerDefs::CoinCount());
    Listen(video().WatchBtnEvent, &VideoRewardState::WatchBtnHandler);
    Listen(video().QuitBtnEvent, &VideoRewardState::QuitBtnHandler);
}

void VideoRewardState::AddEvents() {
    IronSourceController& adverts = *App::ironSource;
    Listen(adverts.OnVideoShowFailed, &VideoRewardState::SetVideoUnavailableState);
    Listen(adverts.OnVideoAdAvailable, &VideoRewardState::VideoAvailableHandler);
    Listen(adverts.OnVideoAdNotAvailable, &VideoRewardState::SetVideoUnavailableState);
    Listen(adverts.OnVideoAdFinishedPlayingSuccessfully, &VideoRewardState::VideoFinishedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingUnsuccessfully, &VideoRewardState::VideoClosedEarlyHandler);
}

void VideoRewardState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    AttemptToWatchNewVideo();
}

// ---- Looking for an advert

void VideoRewardState::AttemptToWatchNewVideo() {
    if (!TryWatchAdvert()) _videoSearchTimeRemaining = _kMaxVideoSearchTime;
}

bool VideoRewardState::TryWatchAdvert() {
    if (!App::ironSource->TryPlayVideoAd(eGameMode::CAMPAIGN, insentiveID)) return false;
    _videoSearchTimeRemaining = 0;
    return true;
}

void VideoRewardState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    if (_videoSearchTimeRemaining <= 0) return;
    _videoSearchTimeRemaining -= deltaTime;
    if (_videoSearchTimeRemaining <= 0) SetVideoUnavailableState();
}

void VideoRewardState::VideoAvailableHandler() {
    if (_videoSearchTimeRemaining > 0 && !App::ironSource->rewardPendingRetrieval) TryWatchAdvert();
}

void VideoRewardState::SetVideoUnavailableState() {
    _videoSearchTimeRemaining = 0;
    video().SetState(eVideoRewardUIState::NO_VIDEO_AVAILABLE);
}

// ---- After the advert

void VideoRewardState::VideoFinishedHandler() {
    PlayCoinSound();
    PlayerDefs::AddCoin(_kRewardCoinAmount);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    video().TweenCoins(PlayerDefs::CoinCount());
    video().SetState(eVideoRewardUIState::DISPLAY_REWARD, Format(TextDefs::VIDEO_REWARD_MESSAGE(), _kRewardCoinAmount));
    LogResponse(false);
}

void VideoRewardState::VideoClosedEarlyHandler() { video().SetState(eVideoRewardUIState::DISPLAY_REWARD); }

void VideoRewardState::WatchBtnHandler() {
    video().SetState(eVideoRewardUIState::WAITING_FOR_VIDEO);
    AttemptToWatchNewVideo();
}

// An advert that was watched is paid before the player can leave.
void VideoRewardState::QuitBtnHandler() {
    if (App::ironSource->isAdPlaying || App::ironSource->rewardPendingRetrieval) return;
    _videoSearchTimeRemaining = 0;  // an advert that came now would pay nobody
    LogResponse(true);
    App::states->GoBack();
}

void VideoRewardState::LogResponse(bool isAccepted) const {
    Telemetry::Log("video_ad.video_offer_response", {{"game_mode", App::GetGameModeAsString()},
                                                     {"placement_source", insentiveID},
                                                     {"accept", isAccepted}});
}
