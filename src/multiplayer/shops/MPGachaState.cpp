/*
 * Fills the shared capsule machine screen with the catalogue of the server and leads from it to
 * the product and promotion popups. The base class asks for the catalogue through LoadCatalogue,
 * and the reply is either shown with the online banner or reported as a failure. Once a promotion
 * has run out, the catalogue is loaded again.
 */
#include "multiplayer/shops/MPGachaState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/shops/MPGachaProductPopupState.h"
#include "multiplayer/shops/MPGachaPromotionPopupState.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/screens/GachaUI.h"

REGISTER_COMPONENT(MPGachaState);

static constexpr std::string_view kBannerKey = "GACHA_BACKGROUND_MP";  // the campaign keeps its own

void MPGachaState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPGacha/MPGacha";
}

void MPGachaState::CreateUI(SceneObject& container) {
    GachaStateBase::CreateUI(container);
    gacha().SetCoupons(App::net->player->data->coupons, false);
}

void MPGachaState::AddEvents() {
    Listen(App::net->player->data->CouponsChangedEvent, &MPGachaState::CouponCountChangedHandler);
}

void MPGachaState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    // Coupons may have been spent or bought while another state was in front, so the count is set
    // anew.
    if (const auto& player = App::net->player->data) gacha().SetCoupons(player->coupons);
}

// ---- What is in the machines

void MPGachaState::LoadCatalogue() {
    App::net->general->LoadMultiplayerGachaInfo({&gacha(), [this](std::optional<GachaData> data) {
                                                     CatalogueLoadedHandler(std::move(data));
                                                 }});
}

void MPGachaState::CatalogueLoadedHandler(std::optional<GachaData> data) {
    if (!data) return HasFailedToLoad();
    Show(std::move(*data), kBannerKey);
}

void MPGachaState::PromotionHasExpired() {
    if (!_data || !_data->HasPromotionExpired()) return;
    // The end date is stored and the previous one compared in a single step. If a promotion ends
    // at 500, the first call finds 0 and loads; the next finds 500 and returns, even if the
    // loading failed or brought the same promotion again. A new one that ends at 900 is asked
    // about in its turn.
    if (std::exchange(_expiryAskedAbout, _data->promotionData->endDate) == _data->promotionData->endDate) return;
    gacha().SetLoading();
    LoadCatalogue();
}

// ---- Where the buttons lead

void MPGachaState::Buy(int division, const GachaProductData& product) {
    App::states->Get<MPGachaProductPopupState>()->Open(division, product);
}

void MPGachaState::ShowPromotion(const GachaPromotionData& promotion) {
    App::states->Get<MPGachaPromotionPopupState>()->Open(promotion);
}
