/*
 * Offers coins for adverts, starts them, pays for the finished ones and lets the player go back.
 * Open stores who is asking before it changes the state, and that name goes along with the advert
 * request and the telemetry. The balance lives in PlayerDefs; this state keeps no copy.
 */
#include "campaign/shops/VideoRewardState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/IronSourceController.h"
#include "services/Telemetry.h"
#include "ui/screens/VideoRewardUI.h"

REGISTER_COMPONENT(VideoRewardState);

void VideoRewardState::Open(const std::string& insentiveID) {
    // Has to come before GoTo, so that the state knows its incentive as soon as it opens.
    App::states->Get<VideoRewardState>()->insentiveID = insentiveID;
    App::states->GoTo("VideoRewardState");
}

void VideoRewardState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/VideoReward/VideoRewardMenu";
}

int VideoRewardState::Coins() const { return PlayerDefs::CoinCount(); }
bool VideoRewardState::TryPlayVideo() { return App::ironSource->TryPlayVideoAd(eGameMode::CAMPAIGN, insentiveID); }

void VideoRewardState::VideoFinishedHandler() {
    PlayCoinSound();
    // Added and saved before the display is told, so the animation runs towards the final balance:
    // 100 coins become 130, and the message names 30.
    PlayerDefs::AddCoin(_kRewardCoinAmount);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    video().TweenCoins(PlayerDefs::CoinCount());
    video().SetState(eVideoRewardUIState::DISPLAY_REWARD, Format(TextDefs::VIDEO_REWARD_MESSAGE(), _kRewardCoinAmount));
    LogResponse(false);
}

// An advert that was watched is paid before the player can leave.
void VideoRewardState::QuitBtnHandler() {
    if (App::ironSource->isAdPlaying || App::ironSource->rewardPendingRetrieval) return;
    StopSearching();
    LogResponse(true);
    App::states->GoBack();
}

void VideoRewardState::LogResponse(bool isAccepted) const {
    Telemetry::Log("video_ad.video_offer_response", {{"placement_source", insentiveID}, {"accept", isAccepted}});
}
