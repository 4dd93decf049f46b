#pragma once

#include "app/App.h"
#include "engine/core/Event.h"
#include "platform/AdvertService.h"

// Rewarded adverts. A reward is handed over once the film has left the screen, and never while the game is paused.
class IronSourceController : public Component {
public:
    static inline std::string otIdentifier;  // among the partners of the consent service

    explicit IronSourceController(AdvertService& service) : _service(service) {}

    Event<> OnVideoAdAvailable, OnVideoAdNotAvailable;
    Event<> OnVideoAdStartedPlaying;
    Event<> OnVideoAdFinishedPlayingSuccessfully;    // the reward is due
    Event<> OnVideoAdFinishedPlayingUnsuccessfully;  // it closed without one
    Event<> OnVideoShowFailed;

    bool isInitalised() const { return _isInitalised; }
    bool isAdAvailable() const { return _isAdAvailable; }
    bool rewardPendingRetrieval = false;
    bool isAdPlaying = false;

    void SetUp();
    // Whether an advert has started. The token and the incentive tell the server what the reward is.
    bool TryPlayVideoAd(eGameMode mode, const std::string& placement, const std::optional<std::string>& videoToken = {},
                        const std::optional<std::string>& insentiveId = {});
    void SetVideoParams(const std::optional<std::string>& videoToken, const std::optional<std::string>& insentiveId,
                        eGameMode mode);
    void SetDynamicUserID(const std::string& userID);
    void SetPauseState(bool isPaused) { _service.SetPaused(isPaused); }
    void PreLoadConceptPopup() { _service.LoadConsentView("pre"); }

private:
    void ConsentHandler(const std::string& sdkId, bool consent);
    void RewardedHandler(const std::string& placement);
    void ClosedHandler();
    void AvailabilityHandler(bool isAvailable);
    void HandOver();
    void PausedHandler(bool isPaused);

    AdvertService& _service;
    std::vector<std::function<void()>> _OnAppFocused;  // held back while the game is paused
    std::string _currentUserID;
    bool _isInitalised = false, _isAdAvailable = false, _isPaused = false;
};
