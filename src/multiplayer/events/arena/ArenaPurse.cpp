/*
 * Shows the player's coupons and arena energy on each update and plays the price leaving them. Pay
 * lays an expected amount over the real one, and the display prefers it until TakeBack clears it,
 * which SetEnergy does whenever new energy is told. The energy part shows only while the season
 * given to SetUp is active.
 */
#include "multiplayer/events/arena/ArenaPurse.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/ServerTimeController.h"
#include "engine/animation/Animator.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/Child.h"

REGISTER_COMPONENT(ArenaPurse);

static constexpr float kPeakTime = .15f, kTotalTime = .37f;  // of a price that leaves

static int Coupons() { return App::net->player->data ? App::net->player->data->coupons : 0; }

void ArenaPurse::SetUp(std::shared_ptr<const MPArenaEventData> season) { _season = std::move(season); }

void ArenaPurse::SetEnergy(int energy, double energyTime) {
    _energy = energy;
    _energyTime = energyTime;
    TakeBack();
}

void ArenaPurse::OnUpdate() {
    SetChildText(*this, "Coupons/Amount",
                 std::to_string(_couponsVisualOverride >= 0 ? _couponsVisualOverride : Coupons()));
    const bool isFighting = _season && _season->phase == eArenaPhase::ACTIVE;
    ShowChild(*this, "Energy", isFighting);
    if (isFighting) ShowEnergy();
}

void ArenaPurse::ShowEnergy() {
    SetChildText(*this, "Energy/Amount",
                 Format("{0}/{1}", _energyVisualOverride >= 0 ? _energyVisualOverride : _energy, _season->maxEnergy));
    const double refill = _season->energyRefilTimeMinutes * 60.0, passed = App::serverTime->now() - _energyTime;
    // With 10 minutes to a refill and 150 s passed, part is .25: the label counts down from 450 s,
    // and the fill stands at .75 unless the energy covers a battle. Without a refill time part is
    // 1, which avoids dividing by zero.
    const double part = refill > 0 ? std::clamp(passed / refill, 0.0, 1.0) : 1;
    FindChild<Image>(*this, "Energy/Icon/Fill")->fillAmount = CoversBattle() ? 0 : static_cast<float>(1 - part);
    ShowChild(*this, "Energy/Time", _energy < _season->maxEnergy && refill > 0);
    SetChildText(*this, "Energy/Time/Label",
                 FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(std::max(0.0, refill - passed)));
}

Steps ArenaPurse::Pay() {
    // Settled before the wait, so that the icon that pops and the amount that drops belong to the
    // same currency.
    const bool paysWithEnergy = CoversBattle();
    auto* icon = FindChild<Animator>(*this, paysWithEnergy ? "Energy/Icon" : "Coupons/Icon");
    icon->Play(paysWithEnergy ? "ArenaMode_EnergyPop" : "ArenaMode_CurrencyPop");
    co_await Seconds(kPeakTime);
    // With 5 energy and a cost of 2 it shows 3. The coupons stop at 0, since a negative override
    // would mean none.
    if (paysWithEnergy) _energyVisualOverride = _energy - _season->battleEnergyCost;
    else _couponsVisualOverride = std::max(0, Coupons() - _season->battlePremiumEnergyCost);
    co_await Seconds(kTotalTime - kPeakTime);
}
