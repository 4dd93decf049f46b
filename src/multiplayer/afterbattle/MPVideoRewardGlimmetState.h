#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPRewardData.h"

class VideoRewardGlimmetUI;

// The Glimmet offers something for watching an advert together, after a battle or in the world. The server hands it out
// once it knows that the advert was watched.
class MPVideoRewardGlimmetState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void ManualUpdate(float deltaTime) override;

private:
    enum class eOffer { Open, Accepted, Playing, AwaitingReward, Settled };

    static constexpr float kLongestWaitForReward = 15;  // seconds after the advert has closed

    VideoRewardGlimmetUI* glimmet() const;
    void LogResponse(bool isAccepted) const;

    void UIWatchHandler();
    void UIDeclineHandler();
    void UIFinishedHandler(bool isSuccess, bool isDismissed);
    void VideoStartedHandler();
    void VideoFinishedHandler();
    void VideoFailedHandler();
    void RewardReceivedHandler(std::string id, RewardList rewards);
    void GoToNextState();

    std::shared_ptr<MPVideoRewardData> _data;
    eOffer _offer = eOffer::Open;
    bool _rewardReceived = false;
    float _timeOutTimer = 0;
    int _videoAdIndex = 0;  // the world's newest offer as this screen came
};
