#pragma once

#include <optional>

#include "app/StateBase.h"
#include "content/GachaData.h"

class GachaUI;
class Sprite;
enum class eLoadImageError;

// The capsule machines: one for each division, and above them the promotion of the week. What is in them comes from the
// server, from what it sent last, or else from the game's own tables.
class GachaState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;
    eDeepLinkError IsDeepLinkingSafe() override;

private:
    enum class eWaitingPopup { NONE, FIRST_HINT, LAST_HINT, LOAD_ERROR };

    GachaUI& gacha() const;
    void CouponCountChangedHandler(int count);

    void LoadCatalogue();
    void CatalogueLoadedHandler(std::optional<GachaData> data);
    // False unless it has a promotion of the server's.
    bool LoadCachedData();
    void Show(GachaData data);
    void BannerLoadedHandler(std::shared_ptr<const Sprite> picture, eLoadImageError error);
    void ReloadAssetBundleState();

    // The first pull is shown to those who can pay it.
    bool IsFirstPullDue() const;
    void OfferFirstPull();
    void RefreshHint();
    void ShowWaitingPopup();
    void LoadErrorHandler(int button);
    void LastHintHandler(int button);

    void UIHeroMoreInfoHandler();
    void UIHeroCountdownExpiredHandler();
    void UIBuyHandler(int division, const GachaProductData& product);
    void UIGetCouponsHandler();
    void UIDropRateHandler();
    void UIBackHandler();

    std::optional<GachaData> _data;
    bool _reloadData = false;  // the player asked for another try
    eWaitingPopup _waitingPopup = eWaitingPopup::NONE;  // opens as soon as nothing else is on the way
};
