/*
 * Ties a screen to one phase of the sale. CreateUI takes hold of the first limited time event and
 * gives the stage its clock, and from then on TryLeave compares the phase of that event with the
 * screen's own. It is asked when the event changes and whenever the screen has come in, and calls
 * LeaveFor if they differ.
 */
#include "multiplayer/events/sale/SaleScreen.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "multiplayer/events/sale/SaleStageUI.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"

SaleStageUI& SaleScreen::stage() const { return static_cast<SaleStageUI&>(*ui()); }

void SaleScreen::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_SALE, AudioDefs::ST_SALE_V);
}

void SaleScreen::CreateUI(SceneObject& container) {
    const auto& events = App::net->room->limitedTimeEvents;
    // The cast gives null if the first event is of another kind. TryLeave then sees the phase
    // NONE.
    _sale = events.empty() ? nullptr : std::dynamic_pointer_cast<MPZoraSaleData>(events.front());
    _isLeaving = false;
    PlainState::CreateUI(container);
    // The stage exists only after the base class has created the UI.
    if (_sale) stage().toNextPhase = _sale->nextStateTimestamp.seconds;
}

void SaleScreen::AddEvents() {
    Listen(App::net->room->LTEChangedEvent, &SaleScreen::LTEChangedHandler);
    Listen(stage().BackEvent, &SaleScreen::GoBack);
}

void SaleScreen::GoBack() { App::states->GoBack(); }

void SaleScreen::LeaveFor(eLTEPhase) { GoBack(); }

bool SaleScreen::TryLeave() {
    const eLTEPhase phase = _sale ? _sale->phase : eLTEPhase::NONE;
    if (phase == _phase) return false;
    // The flag is set only when leaving can really begin. During a transition the condition stops
    // before the exchange, so a later call can still leave, while repeated changes don't start
    // LeaveFor twice.
    if (IsActiveAndNotTransitioning() && !std::exchange(_isLeaving, true)) LeaveFor(phase);
    return true;
}

void SaleScreen::LTEChangedHandler(const std::shared_ptr<MPLTEEventData>& event) {
    if (event == _sale) TryLeave();
}

// The phase may have changed below another screen.
void SaleScreen::TransitionInComplete() {
    PlainState::TransitionInComplete();
    TryLeave();
}
