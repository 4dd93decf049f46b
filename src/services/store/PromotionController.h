#pragma once

#include "content/LimitedTimePromoData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "services/store/PromotionHudData.h"

// The store's offers that end: one limited-time promotion for each game mode, as the server says, and the campaign's
// starter pack. What the player did about each is kept in the profile.
class PromotionController : public Component {
public:
    static constexpr const char* kStarterPackOffer = "STARTER_PACK";

    Event<> onPromotionUpdate;

    // Opens the promotion's popup over the current screen if it is due; otherwise asks the server for news.
    bool AttemptToShowLTP();
    bool IsTimeLimitedPromoActive() const;
    bool IsStarterPackActive() const;

    std::string ActivePromotionID() const;  // "" before there was any
    PromoPackOfferData* GetPromotion(const std::string& id) const;
    // For the button on the world's screen; none when nothing is on offer.
    std::optional<PromotionHudData> GetActivePromotion();
    // Each can be bought only once. Whoever gives the product saves both together.
    void SetPromotionPurchased(const std::string& productId);

    void OnStart() override;

private:
    // What the last answers held for one mode.
    struct Promotion {
        std::string id;
        bool isActive = false;
    };
    const Promotion& current() const;

    void PromotionUpdateHandler();
    void Update(Promotion& promotion, const std::optional<LimitedTimePromoData>& data);
    void UpdateOffer(PromoPackOfferData& offer, const LimitedTimePromoData& data);
    void LoadIcon(const PromoPackOfferData& offer, const std::string& suffix, const std::optional<std::string>& url);
    std::shared_ptr<const Sprite> Icon(const PromoPackOfferData& offer, const std::string& suffix) const;
    void OpenPopup(PromoPackOfferData& offer);

    Promotion _campaign, _multiplayer;
    std::map<std::string, std::shared_ptr<const Sprite>> _iconCache;
};
