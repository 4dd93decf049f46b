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
    if (!TimeServer::address.empty()) Start(Fetch());
}

Steps ServerTimeController::Fetch() {
    for (float wait = kFirstRetry; !_valid; wait = std::min(wait * 2, kLongestRetry)) {
        Reply<double> time;
        co_await TimeServer::Ask(time);
        if (*time > -1) Set(*time);
        else co_await RealSeconds(wait);
    }
}

void ServerTimeController::Follow(const std::string& gameServer) {
    if (TimeServer::address.empty()) Start(FetchFrom(gameServer));
}

Steps ServerTimeController::FetchFrom(std::string gameServer) {
    Reply<double> time;
    co_await TimeServer::AskAt(gameServer, time);
    if (*time > -1) Set(*time);
}

void ServerTimeController::Set(double time) {
    _latestServerTime = time;
    _systemClockAtLastRequest = Engine::Get().clock.realTime;
    _valid = true;
}
