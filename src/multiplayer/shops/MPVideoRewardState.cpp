/*
 * Pays coins for watching an advert, where the payment is announced by the server and the end of
 * the video by the advert service. Either may come first: the amount waits in _rewardCount, or the
 * screen waits with a timeout. Whichever comes second starts the ceremony.
 */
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
#include "services/IronSourceController.h"
#include "ui/screens/VideoRewardUI.h"

REGISTER_COMPONENT(MPVideoRewardState);

using enum eVideoRewardUIState;

void MPVideoRewardState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPVideoReward/MPVideoRewardMenu";
}

void MPVideoRewardState::CreateUI(SceneObject& container) {
    VideoRewardStateBase::CreateUI(container);
    _rewardCount.reset();
}

void MPVideoRewardState::AddEvents() {
    VideoRewardStateBase::AddEvents();
    Listen(App::ironSource->OnVideoAdStartedPlaying, &MPVideoRewardState::VideoStartedHandler);
}

void MPVideoRewardState::RemoveEvents() {
    VideoRewardStateBase::RemoveEvents();
    // The reward handler is added when a video starts and has to be gone before this state stops
    // listening.
    App::net->player->ClearVideoRewardEvent();
}

int MPVideoRewardState::Coins() const { return App::net->player->data->coins; }

// Nobody watches an advert that pays nothing.
void MPVideoRewardState::AttemptToWatchNewVideo() {
    App::net->player->CheckPaidAdverts({this, [this](bool areLeft) {
                                            if (areLeft) VideoRewardStateBase::AttemptToWatchNewVideo();
                                            else SetVideoUnavailableState();
                                        }});
}

bool MPVideoRewardState::TryPlayVideo() {
    if (!App::ironSource->TryPlayVideoAd(eGameMode::MULTIPLAYER, std::string(AdvertOffers::kStore))) return false;
    // Sent once the advert has really been started, as a refusal returns above.
    App::net->session->SendPingNow(NetworkSessionAPI::kKeepAliveTypePreAdId);
    return true;
}

void MPVideoRewardState::VideoNotAvailableHandler() {
    // A reward on display isn't replaced by the message that there are no videos.
    if (!video().IsInState(DISPLAY_REWARD)) SetVideoUnavailableState();
}

// ---- The advert and what it brings, in any order

void MPVideoRewardState::VideoStartedHandler() {
    // Leftovers of the previous advert go first: its amount, its timeout and its handler.
    // Otherwise an old amount could be shown for the new video.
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
    // A reward that comes after the wait no longer starts a ceremony. The screen moves on without
    // an amount.
    App::net->player->ClearVideoRewardEvent();
    video().SetState(DISPLAY_REWARD);
}

void MPVideoRewardState::VideoRewardReceivedHandler(int coinsReceived) {
    App::net->player->ClearVideoRewardEvent();  // one advert pays once
    _rewardCount = coinsReceived;
    // Without a running wait the video hasn't finished yet. The amount is kept, and
    // VideoFinishedHandler picks it up.
    if (!_rewardTimeoutCo) return;
    _rewardTimeoutCo.Stop();
    PlayCoinRewardCeremony();
}

void MPVideoRewardState::PlayCoinRewardCeremony() {
    // Taking the amount also empties it, so it is celebrated once. With 0 coins the sound and the
    // message are left out.
    const int coins = std::exchange(_rewardCount, {}).value_or(0);
    if (coins < 1) return video().SetState(DISPLAY_REWARD);
    PlayCoinSound();
    // The bar runs to the player's total, and the message names what was gained. A total of 150
    // after a reward of 50 shows 150 and 50.
    if (const auto& player = App::net->player->data) video().TweenCoins(player->coins);
    video().SetState(DISPLAY_REWARD, Format(MPTextDefs::MP_VIDEO_REWARD_MESSAGE(), coins));
}

void MPVideoRewardState::VideoClosedEarlyHandler() {
    App::net->player->ClearVideoRewardEvent();
    VideoRewardStateBase::VideoClosedEarlyHandler();
}

void MPVideoRewardState::QuitBtnHandler() {
    if (App::ironSource->isAdPlaying) return;
    // The wait is stopped before leaving, or it would later set the state of a screen that the
    // player has left.
    _rewardTimeoutCo.Stop();
    StopSearching();
    App::states->GoBack();
}
