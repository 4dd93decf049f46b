/*
 * Shows an amount and its title, either at once through SetCount or by counting towards it through
 * TweenCount. Both go through ShowCount, which keeps _count equal to the number on the label. The
 * subclasses supply the titles, and the coin bars also switch the way to more on or off.
 */
#include "ui/CurrencyBar.h"

#include "content/Surroundings.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "profile/PlayerDefs.h"
#include "ui/Child.h"

REGISTER_COMPONENT(CoinBar);
REGISTER_COMPONENT(MPCoinBar);
REGISTER_COMPONENT(CouponBar);
REGISTER_COMPONENT(MPCouponBar);

void CurrencyBar::Describe(ComponentType& type) { type.Handler("GetMorePressed", &CurrencyBar::GetMorePressed); }

void CurrencyBar::OnCreate() {
    BaseLocalizationUI::OnCreate();
    SetLabels();
}

void CurrencyBar::SetUp(int count) {
    SetCount(count);
    SetLabels();
}

void CurrencyBar::SetCount(int count) {
    // A tween still running would go on writing its own numbers over this one.
    _countTween.Kill();
    ShowCount(count);
}

void CurrencyBar::ShowCount(int count) {
    _count = count;
    SetChildText(*this, "Count/Label", std::to_string(count));
}

void CurrencyBar::TweenCount(int count) {
    _countTween.Kill();
    // Starts from what shows: cut off at 40 on the way to 100, the count goes on from 40 to the
    // new amount.
    _countTween = To<int>(this, [this] { return _count; }, [this](int shown) { ShowCount(shown); }, count, 1);
}

void CoinBar::SetUp(int count) {
    // Asked only at this moment: an advert that gets ready later shows after another SetUp.
    SetInteractability(Surroundings::Get().IsAdvertReady());
    SetCount(count);
}

void CoinBar::SetLabels() { SetChildText(*this, "Count/Title", TextDefs::COINS_TITLE()); }
void MPCoinBar::SetLabels() { SetChildText(*this, "Count/Title", MPTextDefs::MP_COINS_TITLE()); }

// Runs at each enabling, so it replaces an amount that was set before.
void CouponBar::OnEnable() { SetCount(PlayerDefs::CouponCount()); }

void CouponBar::SetLabels() {
    SetChildText(*this, "Count/Title", TextDefs::COUPONS_TITLE());
    SetChildText(*this, "GetMoreBtn/Label", TextDefs::COUPONS_BTN_GET_MORE());
}

void CurrencyBar::SetInteractability(bool isInteractable) {
    if (auto* button = object().Get<Button>()) button->SetInteractable(isInteractable);
    ShowChild(*this, "GetMoreBtn", isInteractable);
}

void MPCouponBar::SetLabels() {
    SetChildText(*this, "Count/Title", MPTextDefs::MP_COUPONS_TITLE());
    SetChildText(*this, "GetMoreBtn/Label", TextDefs::COUPONS_BTN_GET_MORE());
}
