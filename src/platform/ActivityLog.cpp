#include "platform/ActivityLog.h"

#include <ctime>
#include <fstream>

void ActivityLog::Allow(bool isAllowed) {
    isAllowed_ = isAllowed;
    if (isAllowed) return;
    waiting_.clear();
    std::error_code ignored;
    std::filesystem::remove(file_, ignored);
}

void ActivityLog::LogPurchase(const std::string& productId, const std::string& currency, double price) {
    Add("purchase", productId, {{"currency", currency}, {"price", price}});
}

void ActivityLog::Add(const char* kind, const std::string& name, const nlohmann::ordered_json& value) {
    if (!isAllowed_) return;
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
    using std::filesystem::perms;
    std::error_code missing, ignored;
    const bool isFull = std::filesystem::file_size(file_, missing) > kLargest && !missing;
    std::ofstream file(file_, isFull ? std::ios::trunc : std::ios::app);
    std::filesystem::permissions(file_, perms::owner_read | perms::owner_write, ignored);  // nobody else's business
    file << waiting_;
    waiting_.clear();
}
