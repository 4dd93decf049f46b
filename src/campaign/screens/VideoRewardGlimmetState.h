#pragma once

#include "app/StateBase.h"

class VideoRewardGlimmetUI;

// After some battles the Glimmet offers to watch an advert together: for coins after a victory, for a healed party
// after a defeat.
class VideoRewardGlimmetState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    enum class eOffer { Open, Accepted, Playing, Settled };

    VideoRewardGlimmetUI* glimmet() const;
    // What is on offer. The screen keeps it for as long as it is open.
    const std::string& insentiveId() const;

    void UIWatchHandler();
    void UIDeclineHandler();
    void VideoAvailableHandler();
    void VideoNotAvailableHandler();
    void VideoStartedHandler() { _offer = eOffer::Playing; }
    void VideoFinishedHandler();
    void VideoFailedHandler();

    void TryPlay();
    void LogResponse(bool isAccepted) const;
    void UIFinishedHandler(bool isSuccess, bool isDismissed);
    void SetCooldown(double seconds) const;
    void GoToNextState(bool isSuccess);

    eOffer _offer = eOffer::Open;
};
