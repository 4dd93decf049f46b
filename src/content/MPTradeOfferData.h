#pragma once

#include <string>

#include "content/Wire.h"

// An offer for a creature that another player trades.
struct MPTradeOfferData {
    std::string trade_offer_id;
    std::string player_id;
    std::string kibbo_offer_id;
    std::string trade_id;
    std::string request_user_name;
    std::string offering_kibbo_id;
    std::string request_kibbo_id;
    WIRE_FIELDS(trade_offer_id, player_id, kibbo_offer_id, trade_id, request_user_name, offering_kibbo_id,
                request_kibbo_id)
};
