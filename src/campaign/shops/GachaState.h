#pragma once

#include "services/shops/GachaStateBase.h"

// The campaign's capsule machines. What is in them comes from the server, from what it sent last, or else from the
// game's own tables.
class GachaState : public GachaStateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    enum class eHint { NONE, FIRST, LAST };

    void LoadCatalogue() override;
    void TryAgain() override;
    bool HasComeIn() override;
    void PromotionHasExpired() override { ReloadContent(); }
    void Buy(int division, const GachaProductData& product) override;
    void ShowPromotion(const GachaPromotionData& promotion) override;
    std::string DropRatesPage() const override { return "/web/gacha-droprates-sp"; }

    void ReloadContent();
    void CatalogueLoadedHandler(std::optional<GachaData> data);
    // False unless it has a promotion of the server's.
    bool LoadCachedData();
    void Show(GachaData data);

    // The first pull is shown to those who can pay it.
    bool IsFirstPullDue() const;
    void OfferFirstPull();
    void RefreshHint();
    bool ShowWaitingHint();
    void LastHintHandler(int button);
    void UIGetCouponsHandler();

    eHint _waitingHint = eHint::NONE;  // opens as soon as nothing else is on the way
};
