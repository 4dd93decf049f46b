/*
 * Turns each call into a line of text that waits in _waiting, and moves the lines to the file when
 * more than kWaiting bytes have gathered or Flush is called. Until Allow(true), Add drops what it
 * is given; Allow(false) throws away the waiting lines and the file.
 */
#include "platform/ActivityLog.h"

#include <ctime>
#include <fstream>

void ActivityLog::Allow(bool isAllowed) {
    _isAllowed = isAllowed;
    if (isAllowed) return;
    _waiting.clear();
    std::error_code ignored;
    std::filesystem::remove(_file, ignored);
}

void ActivityLog::LogPurchase(const std::string& productId, const std::string& currency, double price) {
    Add("purchase", productId, {{"currency", currency}, {"price", price}});
}

void ActivityLog::Add(const char* kind, const std::string& name, const nlohmann::ordered_json& value) {
    if (!_isAllowed) return;
    char time[32];
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    std::strftime(time, sizeof time, "%Y-%m-%d %H:%M:%S", localtime_r(&now, &parts));
    _waiting += std::string(time) + "  " + kind + " " + name;
    // A null value adds nothing after the name. Broken UTF-8 is replaced, as dump would otherwise
    // throw.
    if (!value.is_null())
        _waiting += " " + value.dump(-1, ' ', false, nlohmann::ordered_json::error_handler_t::replace);
    _waiting += '\n';
    if (_waiting.size() > kWaiting) Flush();
}

void ActivityLog::Flush() {
    if (_waiting.empty()) return;
    using std::filesystem::perms;
    std::error_code missing, ignored;
    // On failure file_size gives the largest number there is, so a missing file would count as
    // full without the second test.
    const bool isFull = std::filesystem::file_size(_file, missing) > kLargest && !missing;
    std::ofstream file(_file, isFull ? std::ios::trunc : std::ios::app);
    std::filesystem::permissions(_file, perms::owner_read | perms::owner_write, ignored);  // nobody else's business
    file << _waiting;
    _waiting.clear();
}
