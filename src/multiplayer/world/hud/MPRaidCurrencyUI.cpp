/*
 * Slides the permit counter in while a raid displays as active, and out again afterwards. Until
 * the first permits have been explained it is kept hidden at zero with _pendingUpdate set, and the
 * first SlideIn after that counts up to the real number. _isTweenedIn flips as a slide begins, so
 * that TweenIn and TweenOut start nothing twice.
 */
#include "multiplayer/world/hud/MPRaidCurrencyUI.h"

#include "app/App.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "multiplayer/world/MPWorldUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPRaidCurrencyUI);

void MPRaidCurrencyUI::Describe(ComponentType& type) { type.Field("currencyAmount", &MPRaidCurrencyUI::_currencyAmount); }

void MPRaidCurrencyUI::OnCreate() {
    _inPosition = object().transform().anchoredPosition();
    _outPosition = {_inPosition.x, kOutPositionY};
}

void MPRaidCurrencyUI::SetUp() {
    _worldUI = object().GetInParents<MPWorldUI>();
    const auto& bosses = App::net->room->raidBosses;
    SetCurrency(App::net->player->data->permits);
    bosses.empty() ? TweenOut() : OnRaidEventChanged(*bosses.front());
}

static bool AreFirstPermitsExplained() { return App::saveData->multiplayer.hasCompletedRaidBossInitialPermitFtue; }

void MPRaidCurrencyUI::OnRaidEventChanged(const MPRaidBossData& raidBossData) {
    if (!AreFirstPermitsExplained() && raidBossData.isDisplayingAsActive()) {
        MarkAsFtuePending();
        return SetPositionOut();
    }
    // SlideOut leaves the object active, so a later raid can bring the counter back from here.
    // After SetPositionOut it is inactive, and only a direct call to TweenIn wakes it.
    if (!object().isActive()) return;
    raidBossData.isDisplayingAsActive() ? TweenIn(raidBossData) : TweenOut();
}

void MPRaidCurrencyUI::TweenIn(const MPRaidBossData& raidBossData) {
    // Marked even if no raid displays as active, so that the count-up is still owed later.
    if (!AreFirstPermitsExplained()) MarkAsFtuePending();
    if (!AreFirstPermitsExplained() || !raidBossData.isDisplayingAsActive()) return SetPositionOut();
    if (_isTweenedIn || !_worldUI || _worldUI->IsDialogueActive()) return;
    object().SetActive(true);
    Start(SlideIn());
}

void MPRaidCurrencyUI::TweenOut() {
    if (_isTweenedIn) Start(SlideOut());
}

Steps MPRaidCurrencyUI::SlideIn() {
    StopOtherSteps();
    KillTweens(&object());
    object().transform().SetAnchoredPosition(_outPosition);
    _isTweenedIn = true;
    if (_pendingUpdate) SetCurrency(0);
    co_await MoveAnchoredTo(object(), _inPosition, kInOutDuration).SetEase(Ease::Linear).Done();
    if (!_pendingUpdate) co_return;
    // Three permits show 0, 1, 2, 3 with at least .1 seconds before each. The goal is read anew
    // each round, so permits gained or spent meanwhile move it.
    for (int i = 0; i <= App::net->player->data->permits; ++i) {
        co_await Seconds(kCountUpSpeed);
        SetCurrency(i);
        co_await NextFrame();
    }
    // Cleared only at the end, so a count cut short by SlideOut begins again from 0 next time.
    _pendingUpdate = false;
}

Steps MPRaidCurrencyUI::SlideOut() {
    StopOtherSteps();
    _isTweenedIn = false;
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), _outPosition, kInOutDuration).SetEase(Ease::Linear).Done();
}

void MPRaidCurrencyUI::SetPositionOut() {
    KillTweens(&object());
    _isTweenedIn = false;
    object().transform().SetAnchoredPosition(_outPosition);
    object().SetActive(false);
}

void MPRaidCurrencyUI::SetCurrency(int currencyAmount) { _currencyAmount->SetText(std::to_string(currencyAmount)); }

void MPRaidCurrencyUI::MarkAsFtuePending() {
    _pendingUpdate = true;
    SetCurrency(0);
}
