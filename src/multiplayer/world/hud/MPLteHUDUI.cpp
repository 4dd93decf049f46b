/*
 * Passes the room's limited-time events on to the alert, and the alert's presses on to its own
 * listeners.
 */
#include "multiplayer/world/hud/MPLteHUDUI.h"

#include "app/App.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"

REGISTER_COMPONENT(MPLteHUDUI);

void MPLteHUDUI::OnCreate() { _alertUI = object().FindDeep("LTEAlert")->Get<MPLTEAlertUI>(); }

void MPLteHUDUI::SetUp() {
    _alertUI->SetUp();
    _alertUI->SetPositionOut();
    _alertUI->alertButton->PressedEvent.Add(this, &MPLteHUDUI::AlertPressed);
    App::net->room->LTEAddedEvent.Add(this, &MPLteHUDUI::LTEStateChanged);
    App::net->room->LTEChangedEvent.Add(this, &MPLteHUDUI::LTEStateChanged);
}

void MPLteHUDUI::TweenIn() {
    const auto& events = App::net->room->limitedTimeEvents;
    // Only the first event in the list counts, and one in another world leaves the alert as it is.
    if (!events.empty() && MPLTEAlertUI::IsHere(*events.front())) _alertUI->TweenIn(*events.front());
}
