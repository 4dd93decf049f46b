#pragma once

#include "engine/core/Component.h"

// The clock for everything that must not follow the device's own. Until the time service has answered it is the
// device's clock all the same, so that timers run for players without a connection.
class ServerTimeController : public Component {
public:
    // Seconds since 1970, UTC.
    double now() const;
    // Whether `now` rests on an answer of the time service.
    bool valid() const { return _valid; }
    double timeSinceLastCheck() const;

    // Where there is no time service, online worlds go by the clock of their game server.
    void Follow(const std::string& gameServer);

    void OnCreate() override;
    void OnUpdate() override;

private:
    // Until the time is known.
    Steps Fetch();
    Steps AskOnce();
    bool HasSlept() const;

    static constexpr float kFirstRetry = 5, kLongestRetry = 600;  // seconds
    static constexpr double kSleep = 120;                         // seconds

    std::string _gameServer;  // "": the time service
    Running _fetch;
    double _latestServerTime = 0;
    double _systemClockAtLastRequest = 0, _deviceClockAtLastRequest = 0;
    bool _valid = false;
};
