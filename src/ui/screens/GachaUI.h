#pragma once

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "app/UIBase.h"
#include "content/GachaData.h"

class CurrencyBar;
class GachaHeroBar;
class GachaPullBtn;
class MenuBase;
class Sprite;
class TutorialTipArrowUI;

// The capsule machines of either game mode.
class GachaUI : public UIBase {
public:
    Event<> HeroMoreInfoEvent, HeroCountdownExpiredEvent, DropRateEvent, GetCouponsEvent, BackEvent;
    Event<int, const GachaProductData&> BuyEvent;  // with its division

    void SetCoupons(int count, bool isCounted = true);  // counted up or down to it
    void SetLoading();
    // A machine without a product goes on waiting for it.
    void SetProducts(const std::vector<GachaProductData>& products);
    void SetPromotionBar(const std::optional<GachaPromotionData>& promotion, std::shared_ptr<const Sprite> picture);
    // Points at the machines and leaves nothing else to press, as long as one of them works.
    void ShowHint(bool isWanted);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MoreInfoHandler();
    void CountdownExpiredHandler() { HeroCountdownExpiredEvent(); }
    void PullHandler(int division, const GachaProductData& product);
    void MainMenuBtnPressedHandler(int index);
    void GetCouponsHandler() { GetCouponsEvent(); }

    Ref<GachaHeroBar> _heroBar;
    std::array<Ref<GachaPullBtn>, 3> _pullBtns;  // the rarer, the later
    Ref<CurrencyBar> _couponBar;
    Ref<MenuBase> _mainMenu;
    Ref<TutorialTipArrowUI> _gachaFTUEArrow;
};
