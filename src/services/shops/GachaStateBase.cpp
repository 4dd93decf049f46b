/*
 * Runs the capsule machine screen: it loads a catalogue, fills the UI with it and passes button
 * presses on. Activate clears what an earlier visit left and starts LoadCatalogue, which reports
 * back through Show or HasFailedToLoad. A failed load and a wish to retry are only noted in flags;
 * TellNext acts on them when the state is active and no transition runs.
 */
#include "services/shops/GachaStateBase.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "services/screens/GachaDropRatesPage.h"
#include "services/screens/WebViewState.h"
#include "ui/screens/GachaUI.h"

GachaUI& GachaStateBase::gacha() const { return static_cast<GachaUI&>(*ui()); }

void GachaStateBase::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    _data.reset();
    _reloadData = _hasLoadFailed = false;
    App::sound->PlaySoundtrack(AudioDefs::ST_GACHA_MACHINE, AudioDefs::ST_GACHA_MACHINE_V);
    Start(ActivateComplete());
    LoadCatalogue();
}

void GachaStateBase::Deactivate(Transition transOutInfo) {
    // Read before transOutInfo is moved into the base call. Without a transition the music fades
    // for half a second.
    const float fade = transOutInfo ? transOutInfo->duration : .5f;
    StateBase::Deactivate(std::move(transOutInfo));
    App::sound->StopSoundtrack(fade);
}

void GachaStateBase::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    gacha().SetLoading();
    Listen(gacha().HeroMoreInfoEvent, &GachaStateBase::UIHeroMoreInfoHandler);
    Listen(gacha().HeroCountdownExpiredEvent, &GachaStateBase::UIHeroCountdownExpiredHandler);
    Listen(gacha().BuyEvent, &GachaStateBase::UIBuyHandler);
    Listen(gacha().DropRateEvent, &GachaStateBase::UIDropRateHandler);
    Listen(gacha().BackEvent, &GachaStateBase::UIBackHandler);
}

eDeepLinkError GachaStateBase::IsDeepLinkingSafe() {
    return IsActiveAndNotTransitioning() ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
}

void GachaStateBase::TransitionInComplete() {
    StateBase::TransitionInComplete();
    TellNext();
}

void GachaStateBase::TellNext() {
    if (!IsActiveAndNotTransitioning()) return;
    // The flag is cleared before the retry starts, so a retry that fails at once comes back here
    // and gets as far as the error instead of starting yet another try.
    if (std::exchange(_reloadData, false)) return TryAgain();
    // What waits in the mode goes first. If HasComeIn opens something, the failure flag is not
    // touched and the error is told at a later call.
    if (!HasComeIn() && std::exchange(_hasLoadFailed, false)) ShowLoadError();
}

void GachaStateBase::CouponCountChangedHandler(int count) { gacha().SetCoupons(count); }

// ---- What is in the machines

void GachaStateBase::Show(GachaData data, std::string_view cacheKey) {
    _data = std::move(data);
    gacha().SetProducts(_data->productDatas);
    if (!_data->promotionData || _data->promotionData->kibboies.empty()) return gacha().SetPromotionBar({}, nullptr);
    const ImageCallback show(
        &gacha(), [this](auto banner, eLoadImageError error) { BannerLoadedHandler(std::move(banner), error); });
    const std::string address = _data->promotionData->directory.value_or("");
    // A folder has a picture for each language.
    if (address.ends_with('/')) App::net->general->LoadGachaPromoHeroImage(address, show);
    else App::net->general->LoadGenericImageAndCache(address, std::string(cacheKey), show);
}

void GachaStateBase::BannerLoadedHandler(std::shared_ptr<const Sprite> picture, eLoadImageError error) {
    // A banner may arrive after Activate has reset the data, and is then dropped. If only the
    // picture failed, the promotion's bar is still set, without a picture.
    if (_data)
        gacha().SetPromotionBar(_data->promotionData, error == eLoadImageError::NONE ? std::move(picture) : nullptr);
}

void GachaStateBase::HasFailedToLoad() {
    _hasLoadFailed = true;
    TellNext();
}

void GachaStateBase::ShowLoadError() {
    App::states->Get<GenericPopupState>()->Ask(ToText(TextDefs::GACHA_LOAD_DATA_FAILED()),
                                               {ToText(TextDefs::GACHA_LOAD_DATA_FAILED_BUTTON())}, true,
                                               {this, &GachaStateBase::LoadErrorHandler});
}

void GachaStateBase::LoadErrorHandler(int button) {
    if (button != 1) return;
    gacha().SetLoading();
    // The load doesn't start here: TellNext picks the wish up the next time it runs outside a
    // transition.
    _reloadData = true;
}

// ---- Where the buttons lead

void GachaStateBase::UIHeroCountdownExpiredHandler() {
    if (IsActiveAndNotTransitioning()) PromotionHasExpired();
}

void GachaStateBase::UIDropRateHandler() {
    if (!_data) return;
    // The weights and the address have to be in place before the web view is set, as neither is
    // passed along with that call.
    GachaDropRatesPage::weights = _data->DivisionWeights();
    App::states->Get<WebViewState>()->url = DropRatesPage();
    App::states->Set<WebViewState>(nullptr, nullptr, true, eStateAction::ADD_CURRENT_TO_CACHE);
}

void GachaStateBase::UIBackHandler() { App::states->GoBack(); }
