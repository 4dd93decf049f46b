#pragma once

#include <optional>

#include "content/LimitedTimePromoData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"

class NetworkHTTP;

enum class eSocialRewardsError { UNKOWN, FAILED, ALREADY_CLAIMED, NO_REWARDS_PENDING, NOT_ENOUGH_SPACE, NONE };

// The limited-time promotions that run now: at most one for each game mode.
class NetworkPromotionAPI : public Component {
public:
    explicit NetworkPromotionAPI(NetworkHTTP& http) : _http(http) {}

    std::optional<LimitedTimePromoData> SPlimitedTimePromoData, MPlimitedTimePromoData;
    const std::optional<LimitedTimePromoData>& limitedTimePromoData() const;  // of the current mode
    Event<> OnPromotionDataUpdated;  // after every answer, also after none

    void RequestLimtedTimePromotionsData();

private:
    NetworkHTTP& _http;
};
