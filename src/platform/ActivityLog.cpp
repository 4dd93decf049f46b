#include "platform/ActivityLog.h"

#include <ctime>
#include <fstream>

void ActivityLog::LogPurchase(const std::string& productId, const std::string& currency, double price) {
    Add("purchase", productId, {{"currency", currency}, {"price", price}});
}

void ActivityLog::Add(const char* kind, const std::string& name, const nlohmann::ordered_json& value) {
    char time[32];
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    std::strftime(time, sizeof time, "%Y-%m-%d %H:%M:%S", localtime_r(&now, &parts));
    waiting_ += std::string(time) + "  " + kind + " " + name;
    if (!value.is_null())
        waiting_ += " " + value.dump(-1, ' ', false, nlohmann::ordered_json::error_handler_t::replace);
    waiting_ += '\n';
    if (waiting_.size() > kWaiting) Flush();
}

void ActivityLog::Flush() {
    if (waiting_.empty()) return;
    std::error_code missing;
    const bool isFull = std::filesystem::file_size(file_, missing) > kLargest && !missing;
    std::ofstream(file_, isFull ? std::ios::trunc : std::ios::app) << waiting_;
    waiting_.clear();
}
