#pragma once

#include "app/StateBase.h"
#include "content/GachaData.h"

class GachaUI;
class Sprite;
enum class eLoadImageError;

// The capsule machines of the online worlds. The server says what they hold, and which Kibbos it features.
class MPGachaState : public StateBase {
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
    GachaUI& gacha() const;
    void LoadCatalogue();
    void CatalogueLoadedHandler(std::optional<GachaData> data);
    void BannerLoadedHandler(std::shared_ptr<const Sprite> picture, eLoadImageError error);
    void ShowLoadError();
    void LoadErrorHandler(int button);
    // Another promotion may have begun. Each end is asked about once.
    void ReloadExpired();

    void CouponsChangedHandler(int count);
    void UIBuyHandler(int division, const GachaProductData& product);
    void UIHeroMoreInfoHandler();
    void UIHeroCountdownExpiredHandler();
    void UIDropRateHandler();
    void UIBackHandler();

    std::optional<GachaData> _data;
    bool _reloadData = false, _hasLoadFailed = false;
    double _expiryAskedAbout = 0;
};
