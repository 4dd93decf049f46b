#include "app/ServerTimeController.h"

#include <algorithm>

#include "app/TimeServer.h"
#include "engine/core/Engine.h"

double ServerTimeController::timeSinceLastCheck() const {
    return Engine::Get().clock.realTime - _systemClockAtLastRequest;
}

double ServerTimeController::now() const {
    return _valid ? _latestServerTime + timeSinceLastCheck() : TimeServer::GetLocalUnixTime(true);
}

void ServerTimeController::OnCreate() {
    if (!TimeServer::address.empty()) _fetch = Start(Fetch());
}

// The game's clock stands still while the device sleeps. The device's own goes on, but the player can turn it: it only
// tells that the time has to be asked for again.
bool ServerTimeController::HasSlept() const {
    return Engine::Get().clock.UtcSeconds() - _deviceClockAtLastRequest > timeSinceLastCheck() + kSleep;
}

void ServerTimeController::OnUpdate() {
    if (_valid && !_fetch && HasSlept()) _fetch = Start(Fetch());
}

Steps ServerTimeController::Fetch() {
    for (float wait = kFirstRetry; !_valid || HasSlept(); wait = std::min(wait * 2, kLongestRetry)) {
        co_await AskOnce();
        if (!_valid || HasSlept()) co_await RealSeconds(wait);
    }
}

void ServerTimeController::Follow(const std::string& gameServer) {
    if (!TimeServer::address.empty()) return;
    _gameServer = gameServer;
    Start(AskOnce());
}

Steps ServerTimeController::AskOnce() {
    const double asked = Engine::Get().clock.realTime;
    Reply<double> time;
    co_await (_gameServer.empty() ? TimeServer::Ask(time) : TimeServer::AskAt(_gameServer, time));
    if (*time < 0) co_return;
    _systemClockAtLastRequest = Engine::Get().clock.realTime;
    _latestServerTime = *time + (_systemClockAtLastRequest - asked) / 2;  // about so long ago it was written
    _deviceClockAtLastRequest = Engine::Get().clock.UtcSeconds();
    _valid = true;
}
