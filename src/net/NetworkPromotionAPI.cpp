/*
 * Fetches the limited-time promotions and keeps at most one for each of the two modes. Each answer
 * replaces both, and listeners are told afterwards. Readers get the one that fits the current
 * mode.
 */
#include "net/NetworkPromotionAPI.h"

#include "app/App.h"
#include "net/NetworkDefs.h"
#include "net/NetworkHTTP.h"
#include "net/wire/Shops.h"

namespace {

struct LimitedTimePromoResponse {
    std::optional<LimitedTimePromoData> SP, MP;
    bool Read(const Json::Value& value) {
        for (const auto& [key, promotion] : {std::pair("SP", &SP), std::pair("MP", &MP)}) {
            if (!value.contains(key) || !value[key].is_object()) continue;
            const auto result = value[key].find("result");
            // A mode whose entry lacks a result object keeps an empty promotion.
            if (result != value[key].end() && result->is_object()) *promotion = LimitedTimePromoData::Parse(*result);
        }
        // An answer without promotions is still a valid one, and its empty fields clear what was
        // stored.
        return true;
    }
};

}  // namespace

const std::optional<LimitedTimePromoData>& NetworkPromotionAPI::limitedTimePromoData() const {
    return App::currentMode == eGameMode::MULTIPLAYER ? MPlimitedTimePromoData : SPlimitedTimePromoData;
}

void NetworkPromotionAPI::RequestLimtedTimePromotionsData() {
    // Without a game server there is no request, and so no event either.
    if (NetworkDefs::servers.game.empty()) return;
    _http.Request(_http.Make(GetPromotions{}), [this](const auto&, const NetworkHTTPResponse* response) {
        std::optional<LimitedTimePromoResponse> record;
        NetworkDefs::ParseHTTPResponse<eSocialRewardsError>(response, record);
        SPlimitedTimePromoData = record ? std::move(record->SP) : std::nullopt;
        MPlimitedTimePromoData = record ? std::move(record->MP) : std::nullopt;
        OnPromotionDataUpdated();
    });
}
