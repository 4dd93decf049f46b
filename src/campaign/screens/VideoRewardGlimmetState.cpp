/*
 * Runs one offer of a rewarded advert, from the question to the screen that follows. The player's
 * answer comes from the UI and the fate of the video from the advert service, and _offer says
 * which of them still matters. Accepting moves it from Open to Accepted; a finished or failed
 * video or a refusal settles it. The UI then shows the outcome and raises FinishedEvent, on which
 * the party is healed if that was the reward, the cooldown is saved and the next state chosen. The
 * offer itself lies in SharedStatInfo, which must be filled before activation and is cleared on
 * deactivation.
 */
#include "campaign/screens/VideoRewardGlimmetState.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AdvertOffers.h"
#include "content/Surroundings.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/VideoRewardDefs.h"
#include "services/IronSourceController.h"
#include "services/Telemetry.h"
#include "ui/screens/VideoRewardGlimmetUI.h"

REGISTER_COMPONENT(VideoRewardGlimmetState);

void VideoRewardGlimmetState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/VideoRewardGlimmet/VideoRewardGlimmet";
}

VideoRewardGlimmetUI* VideoRewardGlimmetState::glimmet() const { return static_cast<VideoRewardGlimmetUI*>(ui()); }

// Valid only while the shared info is set, so nothing may call this after Deactivate has begun.
// The reference points into that info; don't keep it.
const std::string& VideoRewardGlimmetState::insentiveId() const {
    return SharedStatInfo::videoRewardGlimmetInfo->data->insentiveId;
}

void VideoRewardGlimmetState::Activate(SceneObject& container, Transition transInInfo) {
    // The same state can be activated again, so the answer to an earlier offer has to be forgotten
    // before the new UI appears.
    _offer = eOffer::Open;
    StateBase::Activate(container, std::move(transInInfo));
    Start(ActivateComplete());
}

void VideoRewardGlimmetState::Deactivate(Transition transOutInfo) {
    SharedStatInfo::videoRewardGlimmetInfo = nullptr;
    StateBase::Deactivate(std::move(transOutInfo));
}

void VideoRewardGlimmetState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    // Any offer other than the one for a lost battle gets the victory text.
    const bool isLost = insentiveId() == AdvertOffers::kBattleLost;
    glimmet()->SetUp(ToText(isLost ? TextDefs::VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_LOSE()
                                   : TextDefs::VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_WIN()));
    Listen(glimmet()->WatchEvent, &VideoRewardGlimmetState::UIWatchHandler);
    Listen(glimmet()->DeclineEvent, &VideoRewardGlimmetState::UIDeclineHandler);
    Listen(glimmet()->FinishedEvent, &VideoRewardGlimmetState::UIFinishedHandler);
}

void VideoRewardGlimmetState::AddEvents() {
    IronSourceController& adverts = *App::ironSource;
    Listen(adverts.OnVideoAdAvailable, &VideoRewardGlimmetState::VideoAvailableHandler);
    Listen(adverts.OnVideoAdNotAvailable, &VideoRewardGlimmetState::VideoNotAvailableHandler);
    Listen(adverts.OnVideoAdStartedPlaying, &VideoRewardGlimmetState::VideoStartedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingSuccessfully, &VideoRewardGlimmetState::VideoFinishedHandler);
    Listen(adverts.OnVideoAdFinishedPlayingUnsuccessfully, &VideoRewardGlimmetState::VideoFailedHandler);
    Listen(adverts.OnVideoShowFailed, &VideoRewardGlimmetState::VideoFailedHandler);
}

// --- from the offer to its end ---------------------------------------------------------------------------------------
// What the service reports counts only once the player has accepted, and only until the offer is settled.

void VideoRewardGlimmetState::UIWatchHandler() {
    // A second press, or one after declining, is ignored, so an offer is answered and logged once.
    if (_offer != eOffer::Open) return;
    // This must come before the service is asked: VideoFailedHandler ignores an offer that is
    // still Open, and the UI would then wait for ever.
    _offer = eOffer::Accepted;
    glimmet()->SetWaitingVideoState();
    LogResponse(true);
    if (App::ironSource->isAdAvailable()) TryPlay();
    else VideoFailedHandler();
}

void VideoRewardGlimmetState::TryPlay() {
    const std::string placement = AdvertOffers::GlimmetPlacement(insentiveId());
    // A refusal to play counts as a failed video, since no later report may come to end the
    // waiting.
    if (!App::ironSource->TryPlayVideoAd(eGameMode::CAMPAIGN, placement, {}, insentiveId()))
        VideoFailedHandler();
}

void VideoRewardGlimmetState::UIDeclineHandler() {
    if (_offer != eOffer::Open) return;
    _offer = eOffer::Settled;
    LogResponse(false);
    glimmet()->SetDeclinedState();
}

void VideoRewardGlimmetState::VideoAvailableHandler() {
    // Helps when an advert arrives while the accepted one hasn't started. Once it is Playing,
    // another becoming available must not start a second.
    if (_offer == eOffer::Accepted) TryPlay();
}

void VideoRewardGlimmetState::VideoNotAvailableHandler() {
    if (_offer == eOffer::Accepted) VideoFailedHandler();
}

void VideoRewardGlimmetState::VideoFinishedHandler() {
    // Accepted is enough, so the reward doesn't depend on the report of the start having come
    // first.
    if (_offer != eOffer::Accepted && _offer != eOffer::Playing) return;
    _offer = eOffer::Settled;
    glimmet()->SetRewardReceivedState();
}

void VideoRewardGlimmetState::VideoFailedHandler() {
    // Several reports can tell of the same failure; the first settles the offer and the rest find
    // it Settled. A failure after a success can't take the reward back either.
    if (_offer != eOffer::Accepted && _offer != eOffer::Playing) return;
    _offer = eOffer::Settled;
    glimmet()->SetNoVideoState();
}

void VideoRewardGlimmetState::LogResponse(bool isAccepted) const {
    Telemetry::Log("video_ad.video_offer_response", {{"placement_source", insentiveId()}, {"accept", isAccepted}});
}

// --- what comes of it ------------------------------------------------------------------------------------------------

void VideoRewardGlimmetState::UIFinishedHandler(bool isSuccess, bool isDismissed) {
    const RewardList& rewards = SharedStatInfo::videoRewardGlimmetInfo->data->rewards;
    // Only the first reward decides whether this is a healing offer, and an empty list isn't one.
    const bool isHeal = !rewards.empty() && rewards.front()->type == eRewardType::HEAL;
    if (isSuccess && isHeal) PlayerDefs::CurrentPartyReviveAllToFull();
    // A refusal and a watched video have cooldowns of their own. A video that failed sets none, as
    // the player isn't to blame.
    if (isDismissed) SetCooldown(VideoRewardDefs::RejectCooldown(insentiveId()));
    else if (isSuccess) SetCooldown(VideoRewardDefs::AcceptCooldown(insentiveId()));
    // Last, because leaving this state clears the shared info that the cooldown's id is read from.
    GoToNextState(isSuccess);
}

void VideoRewardGlimmetState::SetCooldown(double seconds) const {
    // What is stored is the moment the cooldown ends, not its length: at server time 1000 a
    // cooldown of 300 is saved as 1300.
    SaveDataController::Get().player.adInsentiveCooldown[insentiveId()] = Surroundings::Get().ServerTime() + seconds;
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void VideoRewardGlimmetState::GoToNextState(bool isSuccess) {
    // Fetched once up front, because changing state below can run Deactivate, which sets the
    // shared info to null.
    const auto offer = SharedStatInfo::videoRewardGlimmetInfo->data;
    if (isSuccess && offer->CanRewardsBeDisplayed()) {
        GameDefs::ShowRewards(std::make_shared<RewardInfo>(offer->rewards, false, eStateOrigin::VIDEO_REWARDS),
                              eStateAction::DEACTIVATE_CURRENT);
    } else if (!isSuccess && !offer->rewards.empty() && offer->rewards.front()->type == eRewardType::HEAL) {
        // Without the healing the defeat stands: the battle and the saved world segment are
        // dropped before the blackout takes over. A victory offer that was declined or failed
        // simply goes back instead.
        SharedStatInfo::battleInfo = nullptr;
        SaveDataController::Get().Delete(eSaveDataType::SEGMENTED_WORLD);
        App::states->ChangeTo("BlackedOutState");
    } else {
        App::states->GoBack();
    }
}
