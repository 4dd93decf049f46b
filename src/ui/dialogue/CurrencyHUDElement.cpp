/*
 * Shows how much the player has of a currency, on a panel that slides in and out.
 * SetupForCurrencyType picks the icon and the amount, which comes from the network player's data
 * in multiplayer and from PlayerDefs in the campaign. TweenIn and TweenOut move the panel between
 * its two heights, and it is inactive once it has left.
 */
#include "ui/dialogue/CurrencyHUDElement.h"

#include "app/App.h"
#include "engine/core/Tween.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "ui/Child.h"

REGISTER_COMPONENT(CurrencyHUDElement);

void CurrencyHUDElement::OnCreate() {
    // Begins at the out position, so that the first TweenIn has a way to go.
    object().transform().SetAnchoredPosition({_kPositionX, _kOutPositionY});
}

void CurrencyHUDElement::SetupForCurrencyType(eCurrencyType currencyType) {
    const bool isPermit = currencyType == eCurrencyType::PERMIT;
    ShowChild(*this, "Label/RaidIcon", isPermit);
    ShowChild(*this, "Label/CouponIcon", !isPermit);

    std::optional<int> amount;
    if (App::currentMode == eGameMode::MULTIPLAYER && App::net->player->data) {
        const MPPlayerData& player = *App::net->player->data;
        amount = isPermit ? player.permits : currencyType == eCurrencyType::COUPON ? player.coupons : player.coins;
    }
    if (App::currentMode == eGameMode::CAMPAIGN && !isPermit) {
        amount = currencyType == eCurrencyType::COUPON ? PlayerDefs::CouponCount() : PlayerDefs::CoinCount();
    }
    // There is no amount for permits in the campaign, nor in multiplayer before the player's data
    // is there. Label and sprite then keep what they had.
    if (!amount) return;
    SetCurrencyAmount(*amount);
    SetCurrencySprite(IconFor(currencyType));
}

std::shared_ptr<const Sprite> CurrencyHUDElement::IconFor(eCurrencyType currencyType) {
    static constexpr const char* icons[] = {"UI/Icons/Coin", "UI/Icons/Coupon", "UI/Icons/Permit"};
    // The enum's value is the index, so the order of the icons must match eCurrencyType, and a new
    // currency needs an entry here.
    return Resources::GetSprite(icons[static_cast<int>(currencyType)]);
}

void CurrencyHUDElement::SetCurrencyAmount(int amount) { SetChildText(*this, "Label", std::to_string(amount)); }

void CurrencyHUDElement::SetCurrencySprite(std::shared_ptr<const Sprite> sprite) {
    if (auto* icon = FindChild<Image>(*this, "Label/CouponIcon"); icon) icon->SetSprite(std::move(sprite));
}

void CurrencyHUDElement::TweenIn() {
    object().SetActive(true);
    // A TweenOut still under way would go on pulling the panel out and switch it off at its end.
    KillTweens(&object());
    MoveAnchoredTo(object(), {_kPositionX, _kInPositionY}, _kInOutDuration);
}

void CurrencyHUDElement::TweenOut() {
    if (!object().isActiveSelf()) return;
    KillTweens(&object());
    MoveAnchoredTo(object(), {_kPositionX, _kOutPositionY}, _kInOutDuration)
        .OnComplete({this, [this] { object().SetActive(false); }});
}
