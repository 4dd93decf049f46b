#pragma once

#include "services/shops/VideoRewardStateBase.h"

// Coins for watching adverts, as many as the player can bear.
class VideoRewardState : public VideoRewardStateBase {
public:
    // Instead of the current screen, which is built anew afterwards. The incentive says who is asking.
    static void Open(const std::string& insentiveID);

    std::string insentiveID;

    void OnCreate() override;

private:
    int Coins() const override;
    bool TryPlayVideo() override;
    void VideoFinishedHandler() override;
    void QuitBtnHandler() override;
    void LogResponse(bool isAccepted) const;

    static constexpr int _kRewardCoinAmount = 30;
};
