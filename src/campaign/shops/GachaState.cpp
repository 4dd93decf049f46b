#include "campaign/shops/GachaState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/GachaCatalogue.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/shops/GachaProductPopupState.h"
#include "campaign/shops/GachaPromotionPopupState.h"
#include "ui/screens/GachaUI.h"
#include "content/AudioDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/screens/GachaDropRatesPage.h"
#include "services/screens/WebViewState.h"
#include "services/store/IAPPurchasePopupState.h"

REGISTER_COMPONENT(GachaState);

void GachaState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/Gacha/Gacha";
}

GachaUI& GachaState::gacha() const { return static_cast<GachaUI&>(*ui()); }

void GachaState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    _data.reset();
    _reloadData = false;
    _waitingPopup = eWaitingPopup::NONE;
    App::sound->PlaySoundtrack(AudioDefs::ST_GACHA_MACHINE, AudioDefs::ST_GACHA_MACHINE_V, 0, false);
    Start(ActivateComplete());
    LoadCatalogue();
}

void GachaState::Deactivate(Transition transOutInfo) {
    const float fade = transOutInfo ? transOutInfo->duration : .5f;
    StateBase::Deactivate(std::move(transOutInfo));
    App::sound->StopSoundtrack(fade);
}

void GachaState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    gacha().SetLoading();
    Listen(gacha().HeroMoreInfoEvent, &GachaState::UIHeroMoreInfoHandler);
    Listen(gacha().HeroCountdownExpiredEvent, &GachaState::UIHeroCountdownExpiredHandler);
    Listen(gacha().BuyEvent, &GachaState::UIBuyHandler);
    Listen(gacha().DropRateEvent, &GachaState::UIDropRateHandler);
    Listen(gacha().GetCouponsEvent, &GachaState::UIGetCouponsHandler);
    Listen(gacha().BackEvent, &GachaState::UIBackHandler);
}

void GachaState::AddEvents() {
    Listen(PlayerDefs::CouponCountChangedEvent, &GachaState::CouponCountChangedHandler);
}
void GachaState::CouponCountChangedHandler(int count) { gacha().SetCoupons(count); }

eDeepLinkError GachaState::IsDeepLinkingSafe() {
    return IsActiveAndNotTransitioning() ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
}

void GachaState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    if (PlayerDefs::DefeatedCouncilMembers() >= 1) RefreshHint();
}

void GachaState::TransitionInComplete() {
    StateBase::TransitionInComplete();
    if (std::exchange(_reloadData, false)) LoadCatalogue();
    else if (_data && _data->HasPromotionExpired()) ReloadAssetBundleState();
    else ShowWaitingPopup();
}

// ---- What is in the machines

void GachaState::LoadCatalogue() {
    if (NetworkDefs::GameEndpoint().empty()) LoadCachedData();
    else App::net->general->LoadCampaignGachaInfo({this, &GachaState::CatalogueLoadedHandler});
}

void GachaState::CatalogueLoadedHandler(std::optional<GachaData> data) {
    if (data) return Show(std::move(*data));
    if (LoadCachedData()) return;
    if (_waitingPopup == eWaitingPopup::NONE) _waitingPopup = eWaitingPopup::LOAD_ERROR;
    if (IsActiveAndNotTransitioning()) ShowWaitingPopup();
}

bool GachaState::LoadCachedData() {
    Show(GachaCatalogue::Known());
    return _data->promotionData.has_value();
}

void GachaState::Show(GachaData data) {
    if (data.HasPromotionExpired()) data.promotionData.reset();
    if (data.promotionData) {
        std::erase_if(data.promotionData->kibboies, [](const auto& kibbo) { return !KibboDefs::IsIDActive(kibbo.id); });
    }
    _data = std::move(data);
    gacha().SetProducts(_data->productDatas);
    OfferFirstPull();
    if (!_data->promotionData) return gacha().SetPromotionBar({}, nullptr);
    // There is one for each language.
    const std::string directory = _data->promotionData->directory.value_or("");
    const std::string picture = Format("GachaHero_{0}.png", LocalizationDefs::GetCurrentLanguageCode());
    App::net->general->LoadGenericImageAndCache(directory.empty() ? "" : NetworkDefs::CombineUri({directory, picture}),
                                                std::string(GachaData::BACKGROUND_CACHE_KEY),
                                                {this, &GachaState::BannerLoadedHandler});
}

void GachaState::BannerLoadedHandler(std::shared_ptr<const Sprite> picture, eLoadImageError error) {
    if (!_data) return;
    gacha().SetPromotionBar(_data->promotionData, error == eLoadImageError::NONE ? std::move(picture) : nullptr);
}

void GachaState::ReloadAssetBundleState() {
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"GachaState", "GachaState"});
    App::states->Replace("AssetBundleState");
}

// ---- Hints for the first pull, and other popups

bool GachaState::IsFirstPullDue() const {
    return PlayerDefs::DefeatedCouncilMembers() >= 1 && _data && GachaCatalogue::CanPayOne(*_data) &&
           !SaveDataController::Get().player.hasPlayerPurchasedGatchaMenuFTUE;
}

void GachaState::OfferFirstPull() {
    if (!IsFirstPullDue()) return;
    if (!std::exchange(SaveDataController::Get().player.hasPlayerOpenedGatchaMenuFTUE, true))
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    _waitingPopup = eWaitingPopup::FIRST_HINT;
    if (IsActiveAndNotTransitioning()) ShowWaitingPopup();
}

// Until then only the machines can be pressed.
void GachaState::RefreshHint() {
    const PlayerSaveData& player = SaveDataController::Get().player;
    gacha().ShowHint(IsFirstPullDue());
    if (player.hasPlayerPurchasedGatchaMenuFTUE && !player.hasPlayerSeenFinalGatchaMenuFTUE)
        _waitingPopup = eWaitingPopup::LAST_HINT;
}

void GachaState::ShowWaitingPopup() {
    auto* popup = App::states->Get<GenericPopupState>();
    switch (std::exchange(_waitingPopup, eWaitingPopup::NONE)) {
        case eWaitingPopup::NONE: return;
        case eWaitingPopup::FIRST_HINT:
            return popup->Ask(ToText(TextDefs::GATCHA_FTUE_FIRST_TIME_OPEN()), {}, true, {});
        case eWaitingPopup::LAST_HINT:
            return popup->Ask(ToText(TextDefs::GATCHA_FTUE_FINAL_POPUP()), {}, true,
                              {this, &GachaState::LastHintHandler});
        case eWaitingPopup::LOAD_ERROR:
            return popup->Ask(ToText(TextDefs::GACHA_LOAD_DATA_FAILED()),
                              {ToText(TextDefs::GACHA_LOAD_DATA_FAILED_BUTTON())}, true,
                              {this, &GachaState::LoadErrorHandler});
    }
}

void GachaState::LastHintHandler(int) {
    SaveDataController::Get().player.hasPlayerSeenFinalGatchaMenuFTUE = true;
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void GachaState::LoadErrorHandler(int button) {
    if (button != 1) return;
    gacha().SetLoading();
    _reloadData = true;
}

// ---- Where the buttons lead

void GachaState::UIBuyHandler(int division, const GachaProductData& product) {
    App::states->Get<GachaProductPopupState>()->Open(division, product, *_data);
}

void GachaState::UIHeroMoreInfoHandler() {
    App::states->Get<GachaPromotionPopupState>()->Open(*_data->promotionData);
}

void GachaState::UIHeroCountdownExpiredHandler() {
    if (IsActiveAndNotTransitioning()) ReloadAssetBundleState();
}

void GachaState::UIGetCouponsHandler() { IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::GACHA); }

void GachaState::UIDropRateHandler() {
    if (!_data) return;
    GachaDropRatesPage::weights = _data->dropRates;
    App::states->Get<WebViewState>()->url =
        NetworkDefs::CombineUri({NetworkDefs::GameEndpoint(), "/web/gacha-droprates-sp"});
    App::states->Set<WebViewState>(nullptr, nullptr, true, eStateAction::ADD_CURRENT_TO_CACHE);
}

void GachaState::UIBackHandler() { App::states->GoBack(); }
