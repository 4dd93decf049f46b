/*
 * Writes lines to stderr, dated on request. Errors go to OnError if it is set; otherwise a table
 * of messages and times holds back repeats.
 */
#include "engine/core/Log.h"

#include <cstdio>
#include <ctime>
#include <mutex>
#include <unordered_map>

bool Log::isDated = false;
std::function<void(const std::string&)> Log::OnError;

static void Write(const std::string& line) {
    char date[32] = "";
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    if (Log::isDated) std::strftime(date, sizeof date, "%Y-%m-%d %H:%M:%S  ", localtime_r(&now, &local));
    std::fprintf(stderr, "%s%s\n", date, line.c_str());
}

void Log::Error(const std::string& message) {
    if (OnError) return OnError(message);
    static constexpr std::time_t kHour = 3600;
    static constexpr std::size_t kRemembered = 1000;
    static std::mutex mutex;
    static std::unordered_map<std::string, std::time_t> told;
    {
        std::scoped_lock lock(mutex);
        // Bounds the memory; a message forgotten here may be written again within the hour.
        if (told.size() > kRemembered) told.clear();
        const std::time_t now = std::time(nullptr);
        const auto [last, isNew] = told.try_emplace(message, now);
        // The time moves on only when a line is written: an error at 0, 1800 and 3600 seconds
        // appears at 0 and 3600.
        if (!isNew && now < last->second + kHour) return;
        last->second = now;
    }
    Write("error: " + message);
}

void Log::Info(const std::string& message) { Write(message); }
