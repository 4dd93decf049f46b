#include "engine/core/Log.h"

#include <cstdio>
#include <unordered_set>

std::function<void(const std::string&)> Log::OnError;

void Log::Error(const std::string& message) {
    if (OnError) return OnError(message);
    static std::unordered_set<std::string> told;
    if (told.insert(message).second) std::fprintf(stderr, "error: %s\n", message.c_str());
}

void Log::Info(const std::string& message) { std::fprintf(stderr, "%s\n", message.c_str()); }
