#pragma once

#include <string>

#include "engine/core/Steps.h"
#include "platform/HttpClient.h"

// The true time, whatever the device's clock says. Times are seconds since 1970, UTC.
class TimeServer {
public:
    // Begins anew. Without an address the device's clock has to do.
    static void SetUp(HttpClient* newClient, std::string newAddress);

    static inline HttpClient* client = nullptr;
    static inline std::string address;

    static inline double lastServerTime = 0;

    // The device's clock, corrected by the difference that the last answer showed if asked for.
    static double GetLocalUnixTime(bool includeServerDifference);

    // Asks once, for at most 10 seconds, and goes by the answer from then on. Gives -1 if there is none, unless the
    // device's clock may stand in.
    static Steps GetServerTimeJSONURL(std::string url, std::string jsonKey, bool isMilliseconds,
                                      bool fallbackToLocalUnix, Reply<double> time);
    // The same for a server whose whole answer is the number of seconds.
    static Steps GetServerTimeURL(std::string url, bool fallbackToLocalUnix, Reply<double> time);
    // The same as every caller in the game asks it. A game without a time server goes by the device's clock.
    static Steps Ask(Reply<double> time);
    // Asks any server for the time by which it goes. The game goes on by its own.
    static Steps AskAt(std::string server, Reply<double> time);

private:
    using Reader = std::function<std::optional<double>(const std::string& body)>;
    static Reader InJson(std::string key, bool isMilliseconds);
    static Steps AskOnce(std::string url, Reader read, bool isKept, bool fallbackToLocalUnix, Reply<double> time);

    static constexpr float _kServerTimeout = 10;
    static inline double _serverToLocalDifference = 0;
};
