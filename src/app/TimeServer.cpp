/*
 * Asks a server for the time over HTTP and replies through a callback in Unix seconds, or with -1
 * on failure. The public requests build a URL and a reader and pass them to AskOnce, which waits,
 * checks the answer and may keep its difference to the local clock. GetLocalUnixTime applies that
 * difference later. SetUp has to provide the client before a request is sent.
 */
#include "app/TimeServer.h"

#include "content/Json.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/core/Parse.h"
#include "engine/core/Random.h"

void TimeServer::SetUp(HttpClient* newClient, std::string newAddress) {
    client = newClient;
    address = std::move(newAddress);
    lastServerTime = _serverToLocalDifference = 0;
}

double TimeServer::GetLocalUnixTime(bool includeServerDifference) {
    return Engine::Get().clock.UtcSeconds() + (includeServerDifference ? _serverToLocalDifference : 0);
}

static constexpr double kEndOfTime = 253402300800;  // the year 10000

TimeServer::Reader TimeServer::InJson(std::string key, bool isMilliseconds) {
    return [key, isMilliseconds](const std::string& body) -> std::optional<double> {
        const Json::Value answer = Json::Parse(body);
        if (!answer.is_object() || !answer.contains(key)) return {};
        const Json::Value& value = answer[key];
        // A string is taken without its quotes, which dump would keep; a number goes through its
        // text form. With isMilliseconds, 1700000000000 becomes 1700000000.
        auto time = ParseNumber<double>(value.is_string() ? value.get<std::string>() : value.dump());
        if (time && isMilliseconds) *time /= 1000;
        return time;
    };
}

Steps TimeServer::AskOnce(std::string url, Reader read, bool isKept, bool fallbackToLocalUnix, Reply<double> time) {
    const auto request = client->Send({.url = std::move(url), .timeout = _kServerTimeout});
    for (float budget = _kServerTimeout; !request->isFinished;) {
        // Counts down by frame time, so the wait ends even if the request never reports that it
        // has finished.
        budget -= Engine::Get().clock.delta;
        if (budget <= 0) {
            time(-1);
            co_return;
        }
        co_await NextFrame();
    }
    const auto answer = request->HasAnswer() ? read(request->body) : std::nullopt;
    // The upper bound also catches milliseconds taken for seconds: 1700000000000 lies beyond it.
    const bool isGood = answer && *answer >= 0 && *answer <= kEndOfTime;
    if (isGood && isKept) {
        lastServerTime = *answer;
        // Measured against the bare local clock. At server time 1000 and local time 990 the
        // difference is 10; including the old difference would give 0 the next time.
        _serverToLocalDifference = lastServerTime - GetLocalUnixTime(false);
    }
    time(isGood ? *answer : fallbackToLocalUnix ? GetLocalUnixTime(true) : -1);
}

Steps TimeServer::GetServerTimeJSONURL(std::string url, std::string jsonKey, bool isMilliseconds,
                                       bool fallbackToLocalUnix, Reply<double> time) {
    return AskOnce(std::move(url), InJson(std::move(jsonKey), isMilliseconds), true, fallbackToLocalUnix, time);
}

Steps TimeServer::GetServerTimeURL(std::string url, bool fallbackToLocalUnix, Reply<double> time) {
    return AskOnce(std::move(url), ParseNumber<double>, true, fallbackToLocalUnix, time);
}

static constexpr const char* kTimeKey = "utc_timestamp";

static std::string QuestionAt(const std::string& server) {
    const std::string url = server + (server.ends_with('/') ? "" : "/") + "time?a=qx_{0}";
    return Format(url, Random::Int(0, 999'999'999));
}

Steps TimeServer::Ask(Reply<double> time) {
    // Without a client or address the local clock answers at once.
    if (client && !address.empty()) co_await GetServerTimeJSONURL(QuestionAt(address), kTimeKey, true, false, time);
    else time(GetLocalUnixTime(true));
}

Steps TimeServer::AskAt(std::string server, Reply<double> time) {
    // Not kept, so asking another server leaves lastServerTime and the difference alone.
    return AskOnce(QuestionAt(server), InJson(kTimeKey, true), false, false, time);
}
