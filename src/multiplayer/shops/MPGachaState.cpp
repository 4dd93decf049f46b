#include "multiplayer/shops/MPGachaState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/shops/MPGachaProductPopupState.h"
#include "multiplayer/shops/MPGachaPromotionPopupState.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "services/screens/GachaDropRatesPage.h"
#include "services/screens/WebViewState.h"
#include "ui/screens/GachaUI.h"

REGISTER_COMPONENT(MPGachaState);

static constexpr const char* kBannerKey = "GACHA_BACKGROUND_MP";  // the campaign keeps its own

void MPGachaState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPGacha/MPGacha";
}

GachaUI& MPGachaState::gacha() const { return static_cast<GachaUI&>(*ui()); }

void MPGachaState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    _data.reset();
    _reloadData = _hasLoadFailed = false;
    App::sound->PlaySoundtrack(AudioDefs::ST_GACHA_MACHINE, AudioDefs::ST_GACHA_MACHINE_V, 0, false);
    Start(ActivateComplete());
    LoadCatalogue();
}

void MPGachaState::Deactivate(Transition transOutInfo) {
    const float fade = transOutInfo ? transOutInfo->duration : .5f;
    StateBase::Deactivate(std::move(transOutInfo));
    App::sound->StopSoundtrack(fade);
}

void MPGachaState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    gacha().SetLoading();
    gacha().SetCoupons(App::net->player->data->coupons, false);
    Listen(gacha().HeroMoreInfoEvent, &MPGachaState::UIHeroMoreInfoHandler);
    Listen(gacha().HeroCountdownExpiredEvent, &MPGachaState::UIHeroCountdownExpiredHandler);
    Listen(gacha().BuyEvent, &MPGachaState::UIBuyHandler);
    Listen(gacha().DropRateEvent, &MPGachaState::UIDropRateHandler);
    Listen(gacha().BackEvent, &MPGachaState::UIBackHandler);
}

void MPGachaState::AddEvents() {
    Listen(App::net->player->data->CouponsChangedEvent, &MPGachaState::CouponsChangedHandler);
}

void MPGachaState::CouponsChangedHandler(int count) { gacha().SetCoupons(count); }

eDeepLinkError MPGachaState::IsDeepLinkingSafe() {
    return IsActiveAndNotTransitioning() ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
}

void MPGachaState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    if (const auto& player = App::net->player->data) gacha().SetCoupons(player->coupons);
}

void MPGachaState::TransitionInComplete() {
    StateBase::TransitionInComplete();
    if (std::exchange(_reloadData, false)) LoadCatalogue();
    else if (std::exchange(_hasLoadFailed, false)) ShowLoadError();
    else ReloadExpired();
}

// ---- What is in the machines

void MPGachaState::LoadCatalogue() {
    App::net->general->LoadMultiplayerGachaInfo({&gacha(), [this](std::optional<GachaData> data) {
                                                     CatalogueLoadedHandler(std::move(data));
                                                 }});
}

void MPGachaState::CatalogueLoadedHandler(std::optional<GachaData> data) {
    if (!data) {
        if (IsActiveAndNotTransitioning()) ShowLoadError();
        else _hasLoadFailed = true;
        return;
    }
    _data = std::move(data);
    gacha().SetProducts(_data->productDatas);
    if (!_data->promotionData || _data->promotionData->kibboies.empty()) return gacha().SetPromotionBar({}, nullptr);
    App::net->general->LoadGenericImageAndCache(
        _data->promotionData->directory.value_or(""), kBannerKey,
        {&gacha(), [this](auto picture, eLoadImageError error) { BannerLoadedHandler(std::move(picture), error); }});
}

void MPGachaState::BannerLoadedHandler(std::shared_ptr<const Sprite> picture, eLoadImageError error) {
    if (_data)
        gacha().SetPromotionBar(_data->promotionData, error == eLoadImageError::NONE ? std::move(picture) : nullptr);
}

void MPGachaState::ShowLoadError() {
    App::states->Get<GenericPopupState>()->Ask(ToText(TextDefs::GACHA_LOAD_DATA_FAILED()),
                                               {ToText(TextDefs::GACHA_LOAD_DATA_FAILED_BUTTON())}, true,
                                               {this, &MPGachaState::LoadErrorHandler});
}

void MPGachaState::LoadErrorHandler(int button) {
    if (button != 1) return;
    gacha().SetLoading();
    _reloadData = true;
}

void MPGachaState::ReloadExpired() {
    if (!_data || !_data->HasPromotionExpired()) return;
    if (std::exchange(_expiryAskedAbout, _data->promotionData->endDate) == _data->promotionData->endDate) return;
    gacha().SetLoading();
    LoadCatalogue();
}

// ---- Where the buttons lead

void MPGachaState::UIBuyHandler(int division, const GachaProductData& product) {
    App::states->Get<MPGachaProductPopupState>()->Open(division, product);
}

void MPGachaState::UIHeroMoreInfoHandler() {
    App::states->Get<MPGachaPromotionPopupState>()->Open(*_data->promotionData);
}

void MPGachaState::UIHeroCountdownExpiredHandler() {
    if (IsActiveAndNotTransitioning()) ReloadExpired();
}

void MPGachaState::UIDropRateHandler() {
    if (!_data) return;
    GachaDropRatesPage::weights = _data->dropRates;
    App::states->Get<WebViewState>()->url = "/web/gacha-droprates-mp";
    App::states->Set<WebViewState>(nullptr, nullptr, true, eStateAction::ADD_CURRENT_TO_CACHE);
}

void MPGachaState::UIBackHandler() { App::states->GoBack(); }
