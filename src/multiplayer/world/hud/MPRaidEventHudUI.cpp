/*
 * Feeds the room's raid news to the alert and the permit counter, and passes presses on the alert
 * to its own listeners. News of a boss and the call to TweenIn go through RaidFtue::IsWithinReach
 * first, while a change in permits goes straight to the counter. SetUp has to come after OnCreate,
 * which finds both parts.
 */
#include "multiplayer/world/hud/MPRaidEventHudUI.h"

#include "app/App.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/RaidFtue.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"

REGISTER_COMPONENT(MPRaidEventHudUI);

void MPRaidEventHudUI::OnCreate() {
    _raidAlertUI = object().FindDeep("RaidAlert")->Get<MPRaidAlertUI>();
    _raidCurrencyUI = object().FindDeep("RaidCurrencyHUDElement")->Get<MPRaidCurrencyUI>();
}

void MPRaidEventHudUI::SetUp() {
    _raidAlertUI->SetUp();
    _raidCurrencyUI->SetUp();
    // The counter's SetUp may already have begun to slide in, so the jump out comes after it and
    // both parts start hidden.
    _raidAlertUI->SetPositionOut();
    _raidCurrencyUI->SetPositionOut();
    _raidAlertUI->alertButton->PressedEvent.Add(this, &MPRaidEventHudUI::AlertPressed);
    App::net->room->RaidBossAddedEvent.Add(this, &MPRaidEventHudUI::RaidStateChanged);
    App::net->room->RaidBossStateChangedEvent.Add(this, &MPRaidEventHudUI::RaidStateChanged);
    App::net->player->data->PermitsChangedEvent.Add(this, &MPRaidEventHudUI::RaidCurrencyChangedHandler);
}

void MPRaidEventHudUI::RaidStateChanged(const std::shared_ptr<MPRaidBossData>& raidBossData) {
    // A boss out of reach changes nothing, and both parts stay as they were.
    if (!RaidFtue::IsWithinReach(*raidBossData)) return;
    _raidCurrencyUI->OnRaidEventChanged(*raidBossData);
    _raidAlertUI->OnRaidStateChanged(*raidBossData);
}

void MPRaidEventHudUI::TweenIn() {
    const auto& bosses = App::net->room->raidBosses;
    if (bosses.empty() || !RaidFtue::IsWithinReach(*bosses.front())) return;
    _raidAlertUI->TweenIn(*bosses.front());
    _raidCurrencyUI->TweenIn(*bosses.front());
}

void MPRaidEventHudUI::TweenOut() {
    // Needs no look at the boss, since each part ignores the call unless it is in.
    _raidAlertUI->TweenOut();
    _raidCurrencyUI->TweenOut();
}
