#pragma once

#include <map>
#include <optional>
#include <string>

#include "content/IAPDefs.h"
#include "profile/format/AnyValue.h"

enum class ePromoPackType { NONE = -1, STARTER_PACK = 0, LIMITED_TIME_PROMO = 1 };

// An offer of the store that is made to the player for a time. Times are server seconds since 1970.
struct PromoPackOfferData {
    ePromoPackType packType = ePromoPackType::NONE;
    std::optional<std::string> productId;
    double initialOfferTime = 0;
    double expirationTime = 0;
    double cooldownTime = 0;
    double upsellStartTime = 0;
    double lastSeenTime = 0;
    int viewCount = 0;
    bool isPurchased = false;
    bool isDeactivated = false;
    double startTime = 0;
    std::optional<std::string> HUDButtonUpUrl;
    std::optional<std::string> HUDButtonDownUrl;
    std::optional<std::string> popupBackgroundUrl;
    std::optional<std::string> storeCardUrl;
    std::map<std::string, AnyValue, std::less<>> titleLoc;
    std::map<std::string, AnyValue, std::less<>> bodyLoc;

    IAPProduct product() const { return IAPDefs::GetProduct(productId.value_or("")); }
    bool active() const;
    // In the player's language, else in English, else in any.
    std::string title() const { return TextIn(titleLoc); }
    std::string body() const { return TextIn(bodyLoc); }

private:
    static std::string TextIn(const std::map<std::string, AnyValue, std::less<>>& texts);
};
