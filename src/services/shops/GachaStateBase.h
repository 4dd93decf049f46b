#pragma once

#include "app/StateBase.h"
#include "content/GachaData.h"

class GachaUI;
class Sprite;
enum class eLoadImageError;

// The capsule machines of either game mode: one for each division, and above them the promotion of the week. The mode
// says what is in them and where the buttons lead.
class GachaStateBase : public StateBase {
public:
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;
    eDeepLinkError IsDeepLinkingSafe() override;

protected:
    GachaUI& gacha() const;
    // Fills the machines. The promotion's picture is kept under that key.
    void Show(GachaData data, std::string_view cacheKey);
    // Tells the player, who may want another try.
    void HasFailedToLoad();
    // Opens what waits, one after the other, as long as nothing else is on the way.
    void TellNext();
    void CouponCountChangedHandler(int count);

    // It ends with one of the two above.
    virtual void LoadCatalogue() = 0;
    // After it has failed.
    virtual void TryAgain() { LoadCatalogue(); }
    // Time for what waits in this mode. True if something has opened.
    virtual bool HasComeIn() = 0;
    virtual void PromotionHasExpired() = 0;
    virtual void Buy(int division, const GachaProductData& product) = 0;
    virtual void ShowPromotion(const GachaPromotionData& promotion) = 0;
    virtual std::string DropRatesPage() const = 0;

    std::optional<GachaData> _data;

private:
    void BannerLoadedHandler(std::shared_ptr<const Sprite> picture, eLoadImageError error);
    void ShowLoadError();
    void LoadErrorHandler(int button);

    void UIBuyHandler(int division, const GachaProductData& product) { Buy(division, product); }
    void UIHeroMoreInfoHandler() { ShowPromotion(*_data->promotionData); }
    void UIHeroCountdownExpiredHandler();
    void UIDropRateHandler();
    void UIBackHandler();

    bool _reloadData = false;  // the player asked for another try
    bool _hasLoadFailed = false;
};
