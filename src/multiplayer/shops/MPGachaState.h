#pragma once

#include "services/shops/GachaStateBase.h"

// The capsule machines of the online worlds. The server says what they hold, and which Kibbos it features.
class MPGachaState : public GachaStateBase {
public:
    void OnCreate() override;
    void Uncache(Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    void LoadCatalogue() override;
    bool HasComeIn() override {
        PromotionHasExpired();
        return false;
    }
    // Another one may have begun. Each end is asked about once.
    void PromotionHasExpired() override;
    void Buy(int division, const GachaProductData& product) override;
    void ShowPromotion(const GachaPromotionData& promotion) override;
    std::string DropRatesPage() const override { return "/web/gacha-droprates-mp"; }

    void CatalogueLoadedHandler(std::optional<GachaData> data);

    double _expiryAskedAbout = 0;
};
