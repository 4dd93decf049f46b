#pragma once

#include <functional>
#include <string>

// Where the engine tells what went wrong. The same message is written once.
class Log {
public:
    static void Error(const std::string& message);
    static void Info(const std::string& message);

    // Hears every error instead of the log; tests fail here.
    static std::function<void(const std::string&)> OnError;
};
