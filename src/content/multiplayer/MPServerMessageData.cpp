#include "content/multiplayer/MPServerMessageData.h"

#include <ctime>

#include "content/text/LocalizationDefs.h"

MPServerMessageData MPServerMessageData::Read(const Json::Value& dict) {
    MPServerMessageData data;
    if (!dict.is_object()) return data;
    Json::Read(dict, "down_from", data.downFrom);
    Json::Read(dict, "valid_from", data.validFrom);
    Json::Read(dict, "valid_until", data.validUntil);
    Json::Read(dict, "show_once", data.showOnce);
    const auto body = dict.find("body");
    if (body == dict.end() || !body->is_object()) return data;
    const std::string language = LocalizationDefs::GetCurrentLanguageCode();
    Json::Read(*body, body->contains(language) ? language.c_str() : "EN", data.text);
    return data;
}

// Writes a time by a pattern of the usual letters. Whatever means nothing stands for itself.
static std::string WriteTime(std::string_view pattern, std::time_t time) {
    static constexpr std::pair<std::string_view, const char*> kLetters[] = {
        {"yyyy", "%Y"}, {"yy", "%y"}, {"MMMM", "%B"}, {"MMM", "%b"}, {"MM", "%m"}, {"dddd", "%A"}, {"ddd", "%a"},
        {"dd", "%d"},   {"HH", "%H"}, {"hh", "%I"},   {"mm", "%M"},  {"ss", "%S"}, {"tt", "%p"},
    };
    std::tm local{};
    localtime_r(&time, &local);
    std::string written;
    while (!pattern.empty()) {
        const auto letters =
            std::ranges::find_if(kLetters, [&](const auto& entry) { return pattern.starts_with(entry.first); });
        if (letters == std::end(kLetters)) {
            written += pattern.front();
            pattern.remove_prefix(1);
            continue;
        }
        char value[64];
        written.append(value, std::strftime(value, sizeof value, letters->second, &local));
        pattern.remove_prefix(letters->first.size());
    }
    return written;
}

std::string MPServerMessageData::GetText() const {
    if (downFrom <= 0) return text;
    std::string filled;
    for (std::size_t from = 0;;) {
        const std::size_t open = text.find("{0", from), close = text.find('}', open);
        if (open == std::string::npos || close == std::string::npos) return filled + text.substr(from);
        const std::string_view inside = std::string_view(text).substr(open + 2, close - open - 2);
        const bool isPlace = inside.empty() || inside.front() == ':';
        filled += text.substr(from, open - from);
        filled += isPlace ? WriteTime(inside.empty() ? "yyyy-MM-dd HH:mm" : inside.substr(1), downFrom)
                          : text.substr(open, close + 1 - open);
        from = close + 1;
    }
}
