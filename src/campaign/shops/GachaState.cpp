/*
 * Fills the capsule machines and leads the player through the first pull. A catalogue from the
 * server, or else the known one, goes through Show, which trims the promotion, hands the data to
 * the base class and may leave a hint in _waitingHint. HasComeIn opens that hint, or reloads if
 * the promotion has expired. How far the player has come with the hints is kept in save flags, so
 * it outlasts this state.
 */
#include "campaign/shops/GachaState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/GachaCatalogue.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/shops/GachaProductPopupState.h"
#include "campaign/shops/GachaPromotionPopupState.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/store/IAPPurchasePopupState.h"
#include "ui/screens/GachaUI.h"

REGISTER_COMPONENT(GachaState);

void GachaState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/Gacha/Gacha";
}

void GachaState::Activate(SceneObject& container, Transition transInInfo) {
    // Cleared before the base class runs, so that a hint queued during its activation is kept.
    _waitingHint = eHint::NONE;
    GachaStateBase::Activate(container, std::move(transInInfo));
}

void GachaState::CreateUI(SceneObject& container) {
    GachaStateBase::CreateUI(container);
    Listen(gacha().GetCouponsEvent, &GachaState::UIGetCouponsHandler);
}

void GachaState::AddEvents() { Listen(PlayerDefs::CouponCountChangedEvent, &GachaState::CouponCountChangedHandler); }

void GachaState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    if (PlayerDefs::DefeatedCouncilMembers() >= 1) RefreshHint();
}

// True means that something has taken over, either the reload or a hint's popup. Expiry is checked
// first, so no hint opens over content that is about to be replaced.
bool GachaState::HasComeIn() {
    if (!_data || !_data->HasPromotionExpired()) return ShowWaitingHint();
    PromotionHasExpired();
    return true;
}

// ---- What is in the machines

void GachaState::LoadCatalogue() {
    // Without an endpoint the known catalogue is shown as it is, and having no promotion does not
    // count as a failure here.
    if (NetworkDefs::GameEndpoint().empty()) LoadCachedData();
    else if (App::assetBundle->didServerFail()) CatalogueLoadedHandler({});  // nobody waits for servers in vain twice
    else App::net->general->LoadCampaignGachaInfo({this, &GachaState::CatalogueLoadedHandler});
}

void GachaState::TryAgain() { App::assetBundle->didServerFail() ? ReloadContent() : LoadCatalogue(); }

void GachaState::CatalogueLoadedHandler(std::optional<GachaData> data) {
    // An empty result falls back on the known catalogue. That one is put on show even if it has no
    // promotion and the failure is then reported.
    if (data) Show(std::move(*data));
    else if (!LoadCachedData()) return HasFailedToLoad();
    TellNext();
}

bool GachaState::LoadCachedData() {
    Show(GachaCatalogue::Known());
    // Checked after Show, which drops an expired promotion, so an outdated one counts as none.
    return _data->promotionData.has_value();
}

void GachaState::Show(GachaData data) {
    std::optional<GachaPromotionData>& promotion = data.promotionData;
    // The promotion is trimmed before the data is moved away: it goes entirely if expired,
    // otherwise it loses the creatures whose IDs are not active.
    if (data.HasPromotionExpired()) promotion.reset();
    if (promotion)
        std::erase_if(promotion->kibboies, [](const auto& kibbo) { return !KibboDefs::IsIDActive(kibbo.id); });
    GachaStateBase::Show(std::move(data), GachaData::BACKGROUND_CACHE_KEY);
    // Has to follow the base class's Show, because IsFirstPullDue looks at _data.
    OfferFirstPull();
}

void GachaState::ReloadContent() {
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"GachaState", "GachaState"});
    App::states->Replace("AssetBundleState");
}

// ---- Hints for the first pull

bool GachaState::IsFirstPullDue() const {
    return PlayerDefs::DefeatedCouncilMembers() >= 1 && _data && GachaCatalogue::CanPayOne(*_data) &&
           !SaveDataController::Get().player.hasPlayerPurchasedGatchaMenuFTUE;
}

void GachaState::OfferFirstPull() {
    if (!IsFirstPullDue()) return;
    // The exchange returns the old flag, so the save is written the first time only, while the
    // hint is queued on every call for as long as the pull is due.
    if (!std::exchange(SaveDataController::Get().player.hasPlayerOpenedGatchaMenuFTUE, true))
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    _waitingHint = eHint::FIRST;
}

// Until then only the machines can be pressed.
void GachaState::RefreshHint() {
    const PlayerSaveData& player = SaveDataController::Get().player;
    gacha().ShowHint(IsFirstPullDue());
    if (player.hasPlayerPurchasedGatchaMenuFTUE && !player.hasPlayerSeenFinalGatchaMenuFTUE) _waitingHint = eHint::LAST;
}

bool GachaState::ShowWaitingHint() {
    // Emptied as it is read, so a queued hint opens one popup and not another on the next entry.
    const eHint hint = std::exchange(_waitingHint, eHint::NONE);
    if (hint == eHint::NONE) return false;
    const bool isFirst = hint == eHint::FIRST;
    // Only the last hint has a handler. Its flag is saved when the popup is answered, so until
    // then RefreshHint can queue it again.
    App::states->Get<GenericPopupState>()->Ask(
        ToText(isFirst ? TextDefs::GATCHA_FTUE_FIRST_TIME_OPEN() : TextDefs::GATCHA_FTUE_FINAL_POPUP()), {}, true,
        isFirst ? Callback<int>() : Callback<int>(this, &GachaState::LastHintHandler));
    return true;
}

void GachaState::LastHintHandler(int) {
    SaveDataController::Get().player.hasPlayerSeenFinalGatchaMenuFTUE = true;
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

// ---- Where the buttons lead

void GachaState::Buy(int division, const GachaProductData& product) {
    App::states->Get<GachaProductPopupState>()->Open(division, product, *_data);
}

void GachaState::ShowPromotion(const GachaPromotionData& promotion) {
    App::states->Get<GachaPromotionPopupState>()->Open(promotion);
}

void GachaState::UIGetCouponsHandler() { IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::GACHA); }
