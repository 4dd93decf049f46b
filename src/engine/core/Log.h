#pragma once

#include <functional>
#include <string>

// Where the engine tells what went wrong. The same error is written once an hour.
class Log {
public:
    static void Error(const std::string& message);
    static void Info(const std::string& message);

    // Each line begins with date and time: for programs that run for months.
    static bool isDated;
    // Hears every error instead of the log; tests fail here.
    static std::function<void(const std::string&)> OnError;
};
