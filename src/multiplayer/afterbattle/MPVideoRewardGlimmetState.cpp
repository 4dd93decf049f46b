/*
 * Leads one advert offer from the question to its outcome, with _offer as the state that decides
 * which events still count. Accepting moves it from Open to Accepted, the advert's start to
 * Playing, and its end to AwaitingReward or straight to Settled if the reward is there already.
 * The advert's events and the server's reward arrive independently, so _rewardReceived remembers
 * the reward apart from _offer. When the UI has finished, UIFinishedHandler reports a dismissal,
 * uses up a world offer where due and picks the next screen.
 */
#include "multiplayer/afterbattle/MPVideoRewardGlimmetState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AdvertOffers.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "services/IronSourceController.h"
#include "services/Telemetry.h"
#include "ui/screens/VideoRewardGlimmetUI.h"

REGISTER_COMPONENT(MPVideoRewardGlimmetState);

void MPVideoRewardGlimmetState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPVideoRewardGlimmet/MPVideoRewardGlimmet";
}

VideoRewardGlimmetUI* MPVideoRewardGlimmetState::glimmet() const { return static_cast<VideoRewardGlimmetUI*>(ui()); }

void MPVideoRewardGlimmetState::Activate(SceneObject& container, Transition transInInfo) {
    // This and the resets come before the base's Activate, because CreateUI and the handlers rely
    // on them. The member shares ownership, so the data outlives the clearing of the shared record
    // in Deactivate.
    _data = MPSharedStateInfo::videoRewardGlimmetInfo->data;
    _offer = eOffer::Open;
    _rewardReceived = false;
    _timeOutTimer = 0;
    _videoAdIndex = App::net->room->videoRewardNPCIndex;
    PlainState::Activate(container, std::move(transInInfo));
}

void MPVideoRewardGlimmetState::Deactivate(Transition transOutInfo) {
    // Late advert events and the timer find nothing left to do from here on.
    _offer = eOffer::Settled;
    MPSharedStateInfo::videoRewardGlimmetInfo = nullptr;
    PlainState::Deactivate(std::move(transOutInfo));
}

static std::string OfferLine(const std::string& incentiveId) {
    if (incentiveId == AdvertOffers::kBattleWon) return ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_WIN());
    if (incentiveId == AdvertOffers::kBattleLost) return ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_LOSE());
    // Any other incentive gets the line of the offer in the world.
    return ToText(MPTextDefs::MP_VIDEO_REWARD_GLIMMET_DIALOGUE_NPC());
}

void MPVideoRewardGlimmetState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    glimmet()->SetUp(OfferLine(_data->insentiveId));
    Listen(glimmet()->WatchEvent, &MPVideoRewardGlimmetState::UIWatchHandler);
    Listen(glimmet()->DeclineEvent, &MPVideoRewardGlimmetState::UIDeclineHandler);
    Listen(glimmet()->FinishedEvent, &MPVideoRewardGlimmetState::UIFinishedHandler);
}

void MPVideoRewardGlimmetState::AddEvents() {
    IronSourceController& adverts = *App::ironSource;
    Listen(adverts.OnVideoAdStartedPlaying, &MPVideoRewardGlimmetState::VideoStartedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingSuccessfully, &MPVideoRewardGlimmetState::VideoFinishedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingUnsuccessfully, &MPVideoRewardGlimmetState::VideoFinishedHandler);
    Listen(adverts.OnVideoShowFailed, &MPVideoRewardGlimmetState::VideoFailedHandler);
    Listen(App::net->player->VideoRewardGlimmetReceivedEvent, &MPVideoRewardGlimmetState::RewardReceivedHandler);
}

void MPVideoRewardGlimmetState::LogResponse(bool isAccepted) const {
    Telemetry::Log("video_ad.video_offer_response", {{"placement_source", _data->insentiveId}, {"accept", isAccepted}});
}

// ---- From the offer to the reward

void MPVideoRewardGlimmetState::UIWatchHandler() {
    if (_offer != eOffer::Open) return;
    // Set before the advert is asked for: the started, finished and failed handlers all ignore an
    // offer that is still Open.
    _offer = eOffer::Accepted;
    glimmet()->SetWaitingVideoState();
    LogResponse(true);
    const std::string placement = AdvertOffers::GlimmetPlacement(_data->insentiveId);
    const bool isAsked =
        App::ironSource->TryPlayVideoAd(eGameMode::MULTIPLAYER, placement, _data->token, _data->insentiveId);
    if (isAsked) App::net->session->SendPingNow(NetworkSessionAPI::kKeepAliveTypePreAdId);
    else VideoFailedHandler();
}

void MPVideoRewardGlimmetState::UIDeclineHandler() {
    if (_offer != eOffer::Open) return;
    _offer = eOffer::Settled;
    LogResponse(false);
    glimmet()->SetDeclinedState();
}

void MPVideoRewardGlimmetState::VideoStartedHandler() {
    if (_offer == eOffer::Accepted) _offer = eOffer::Playing;
}

void MPVideoRewardGlimmetState::VideoFailedHandler() {
    // An advert can fail before or after its start, hence both states. A second report for the
    // same advert finds Settled and is dropped.
    if (_offer != eOffer::Accepted && _offer != eOffer::Playing) return;
    _offer = eOffer::Settled;
    glimmet()->SetNoVideoState();
}

// Only the server knows whether there is a reward.
void MPVideoRewardGlimmetState::VideoFinishedHandler() {
    // Both endings, successful or not, come here, and the UI shows a reward only if one has been
    // received.
    if (_offer != eOffer::Accepted && _offer != eOffer::Playing) return;
    _offer = _rewardReceived ? eOffer::Settled : eOffer::AwaitingReward;
    _timeOutTimer = kLongestWaitForReward;
    if (_rewardReceived) glimmet()->SetRewardReceivedState();
}

void MPVideoRewardGlimmetState::RewardReceivedHandler(std::string id, RewardList rewards) {
    if (id != _data->insentiveId) return;
    // Noted in any state. While the advert still plays, the picture waits for
    // VideoFinishedHandler; after the time limit the picture no longer changes, but GoToNextState
    // still counts the reward.
    _rewardReceived = true;
    _data->rewards = std::move(rewards);
    if (_offer != eOffer::AwaitingReward) return;
    _offer = eOffer::Settled;
    glimmet()->SetRewardReceivedState();
}

void MPVideoRewardGlimmetState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    // The timer runs down in AwaitingReward alone, as the first test keeps the subtraction from
    // happening otherwise. From 15 seconds with steps of .5, the thirtieth update reaches 0 and
    // gives up.
    if (_offer != eOffer::AwaitingReward || (_timeOutTimer -= deltaTime) > 0) return;
    _offer = eOffer::Settled;
    glimmet()->SetFailedRewardState();
}

// ---- What comes of it

void MPVideoRewardGlimmetState::UIFinishedHandler(bool isSuccess, bool isDismissed) {
    if (isDismissed) App::net->player->PassVideoReward(_data->insentiveId);
    // The world's offer is used up, unless there is a newer one. The server forgets one that is declined.
    NetworkRoomAPI& room = *App::net->room;
    const bool isOver = isSuccess || isDismissed;
    // If the index was 3 when this screen came and is still 3, the offer is used up. If it is 4 by
    // now, a newer offer has arrived and must stay.
    if (isOver && _data->insentiveId == AdvertOffers::kInWorld && _videoAdIndex == room.videoRewardNPCIndex)
        room.UseUpIncentive();
    GoToNextState();
}

void MPVideoRewardGlimmetState::GoToNextState() {
    // A reference into the shared record, which Deactivate clears, so the origin is read before
    // the state changes.
    const MPVideoRewardGlimmetInfo& info = *MPSharedStateInfo::videoRewardGlimmetInfo;
    if (_rewardReceived && _data->CanRewardsBeDisplayed()) {
        MPSharedStateInfo::rewardInfo = std::make_shared<MPRewardInfo>(
            info.origin | eStateOrigin::VIDEO_REWARDS, _data->rewards, "", eMPRewardConfirmation::SUCCESS);
        return App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), false,
                                eStateAction::DEACTIVATE_CURRENT);
    }
    // Reached when there are no rewards to display; a received reward that concerns the win streak
    // takes effect through this flag instead.
    if (_rewardReceived && _data->DoRewardsResetWinStreak()) MPSharedStateInfo::worldInfo->multiplierReset = false;
    if (info.IfOrigin(eStateOrigin::BATTLE)) App::states->ChangeTo("MPWorldState");
    else App::states->GoBack();
}
