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

static std::optional<double> TimeIn(const std::string& body, const std::string& jsonKey) {
    const Json::Value answer = Json::Parse(body);
    if (!answer.is_object() || !answer.contains(jsonKey)) return {};
    const Json::Value& value = answer[jsonKey];
    return ParseNumber<double>(value.is_string() ? value.get<std::string>() : value.dump());
}

Steps TimeServer::AskOnce(std::string url, Reader read, bool fallbackToLocalUnix, Reply<double> time) {
    const auto request = client->Send({.url = std::move(url), .timeout = _kServerTimeout});
    for (float budget = _kServerTimeout; !request->isFinished;) {
        budget -= Engine::Get().clock.delta;
        if (budget <= 0) {
            time(-1);
            co_return;
        }
        co_await NextFrame();
    }
    const auto answer = request->HasAnswer() ? read(request->body) : std::nullopt;
    if (answer && *answer >= 0 && *answer <= kEndOfTime) time(*answer);
    else time(fallbackToLocalUnix ? GetLocalUnixTime(true) : -1);
}

Steps TimeServer::GetServerTimeJSONURL(std::string url, std::string jsonKey, bool isMilliseconds,
                                       bool fallbackToLocalUnix, Reply<double> time) {
    const auto read = [jsonKey, isMilliseconds](const std::string& body) {
        auto seconds = TimeIn(body, jsonKey);
        if (seconds && isMilliseconds) *seconds /= 1000;
        return seconds;
    };
    return AskOnce(std::move(url), read, fallbackToLocalUnix, time);
}

Steps TimeServer::GetServerTimeURL(std::string url, bool fallbackToLocalUnix, Reply<double> time) {
    return AskOnce(std::move(url), ParseNumber<double>, fallbackToLocalUnix, time);
}

Steps TimeServer::Ask(Reply<double> time) {
    if (!client || address.empty()) {
        time(GetLocalUnixTime(true));
        co_return;
    }
    co_await AskAt(address, time);
    if (*time < 0) co_return;
    lastServerTime = *time;
    _serverToLocalDifference = lastServerTime - GetLocalUnixTime(false);
}

Steps TimeServer::AskAt(std::string server, Reply<double> time) {
    const std::string url = server + (server.ends_with('/') ? "" : "/") + "time?a=qx_{0}";
    co_await GetServerTimeJSONURL(Format(url, Random::Int(0, 999'999'999)), "utc_timestamp", true, false, time);
}
