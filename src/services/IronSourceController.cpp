/*
 * Runs rewarded adverts through an AdvertService and turns its callbacks into events for the game.
 * SetUp must come first, since TryPlayVideoAd refuses until then. A reward normally arrives while
 * the film still plays, so it is only marked as pending, and closing the film hands it over.
 * Whatever falls due during a pause waits in _OnAppFocused until the game resumes.
 */
#include "services/IronSourceController.h"

#include "engine/core/Engine.h"
#include "net/NetworkDefs.h"
#include "profile/SaveDataController.h"
#include "services/OneTrustController.h"
#include "services/Telemetry.h"

static constexpr const char* kApplicationKey = "51ab7c0e";

void IronSourceController::SetUp() {
    if (_isInitalised) return;
    _isInitalised = true;
    // The handlers must be in place before Initialise, as a service may report availability from
    // inside that call; HouseAdverts does.
    _service.handlers = {
        .opened = [this] { isAdPlaying = true; OnVideoAdStartedPlaying(); },
        .closed = [this] { ClosedHandler(); },
        .rewarded = [this](const std::string& placement) { RewardedHandler(placement); },
        .availabilityChanged = [this](bool isAvailable) { AvailabilityHandler(isAvailable); },
        .showFailed = [this](const std::string&) { OnVideoShowFailed(); },
    };
    App::oneTrustController->OnSDKConsentChange.Add(this, &IronSourceController::ConsentHandler);
    Engine::Get().PausedEvent.Add(this, &IronSourceController::PausedHandler);
    // Consent counts as refused until ConsentHandler hears otherwise.
    _service.SetConsent(false);
    SetVideoParams({}, {}, eGameMode::MULTIPLAYER);
    if (const auto& userID = SaveDataController::Get().multiplayer.userID) SetDynamicUserID(*userID);
    _service.Initialise(kApplicationKey);
    _isAdAvailable = _service.IsAvailable();
}

void IronSourceController::ConsentHandler(const std::string& sdkId, bool consent) {
    if (sdkId != otIdentifier) return;
    // The key states the opposite of consent, so the value is inverted.
    _service.SetMetaData("do_not_sell", consent ? "false" : "true");
    _service.SetConsent(consent);
}

void IronSourceController::SetVideoParams(const std::optional<std::string>& videoToken,
                                          const std::optional<std::string>& insentiveId, eGameMode mode) {
    std::map<std::string, std::string> parameters{{"api", NetworkDefs::GameEndpoint()},
                                                  {"mode", std::string(NameOf(mode))}};
    // The two go together: with only one of them, neither is sent.
    if (videoToken && insentiveId) {
        parameters["pub2"] = *videoToken;
        parameters["pub3"] = *insentiveId;
    }
    _service.SetServerParameters(parameters);
}

void IronSourceController::SetDynamicUserID(const std::string& userID) {
    // The current ID starts empty, so an empty one is not passed on at first either.
    if (userID == _currentUserID) return;
    _currentUserID = userID;
    _service.SetUserId(userID);
}

bool IronSourceController::TryPlayVideoAd(eGameMode mode, const std::string& placement,
                                          const std::optional<std::string>& videoToken,
                                          const std::optional<std::string>& insentiveId) {
    if (!_isInitalised || !_isAdAvailable || isAdPlaying) return false;
    // An advert without a reward of its own must not earn the last one's again.
    SetVideoParams(videoToken, insentiveId, mode);
    const char* prefix = mode == eGameMode::MULTIPLAYER ? "multiplayer_" : "campaign_";
    // Modes other than MULTIPLAYER share the campaign prefix: "chest" becomes "campaign_chest". An
    // empty placement stays empty, without a prefix.
    return Guard(this, [&] { _service.Show(placement.empty() ? "" : prefix + placement); });
}

void IronSourceController::RewardedHandler(const std::string& placement) {
    if (!rewardPendingRetrieval) Telemetry::Log("video_ad.video_rewarded", {{"placement_source", placement}});
    // During the film this only sets the mark, and ClosedHandler does the rest. Once the film has
    // closed, the reward goes straight to HandOver.
    if (isAdPlaying) rewardPendingRetrieval = true;
    else HandOver();
}

void IronSourceController::HandOver() {
    if (_isPaused) {
        // The mark stays set through the pause, so others can see that a reward is still due.
        rewardPendingRetrieval = true;
        return _OnAppFocused.push_back([this] { HandOver(); });
    }
    // Cleared before the event, so a listener finds no reward outstanding.
    rewardPendingRetrieval = false;
    OnVideoAdFinishedPlayingSuccessfully();
}

void IronSourceController::ClosedHandler() {
    // Must precede the events below: a listener may start the next advert, which TryPlayVideoAd
    // refuses while this is true.
    isAdPlaying = false;
    if (rewardPendingRetrieval) HandOver();
    else if (_isPaused) _OnAppFocused.push_back([this] { OnVideoAdFinishedPlayingUnsuccessfully(); });
    else OnVideoAdFinishedPlayingUnsuccessfully();
}

void IronSourceController::AvailabilityHandler(bool isAvailable) {
    _isAdAvailable = isAvailable;
    isAvailable ? OnVideoAdAvailable() : OnVideoAdNotAvailable();
}

void IronSourceController::PausedHandler(bool isPaused) {
    _isPaused = isPaused;
    if (isPaused) return;
    // The list is emptied before its entries run, so one that queues something new does not alter
    // the list being walked. _isPaused is already false here, or HandOver would only queue itself
    // again.
    for (const auto& held : std::exchange(_OnAppFocused, {})) held();
}
