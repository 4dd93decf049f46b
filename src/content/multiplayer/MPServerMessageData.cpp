/*
 * Reads the server's announcement from JSON and fills the closing time into its text. Read picks
 * the text's language and remembers in `isTranslated` whether it was the player's. GetText looks
 * for the placeholders and has WriteTime replace each, which takes month and weekday names from
 * the localized texts only if the message itself is translated, so that one sentence doesn't mix
 * two languages.
 */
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
    // Without a body the times are still returned, just with an empty text.
    if (body == dict.end() || !body->is_object()) return data;
    const std::string language = LocalizationDefs::GetCurrentLanguageCode();
    data.isTranslated = body->contains(language);
    Json::Read(*body, data.isTranslated ? language.c_str() : "EN", data.text);
    return data;
}

// What a month or weekday is called in the player's language, by the text that lists them.
static std::string NameIn(std::string_view list, int number) {
    // Counts from 0 as `std::tm` does, while the columns are "label", "label2" and so on: March is
    // 2 and stands in "label3".
    const std::string column = number == 0 ? "label" : "label" + std::to_string(number + 1);
    return LocalizationDefs::GetLocalizedString(eGooglePage::TextDefs, list, column).value_or("");
}

// Writes a time by a pattern of the usual letters. Whatever means nothing stands for itself.
static std::string WriteTime(std::string_view pattern, std::time_t time, bool isTranslated) {
    static constexpr std::string_view kMonth = "DATE_MONTH", kDay = "dd";
    // The first entry that fits is taken, so longer patterns must stand before their own
    // beginnings: with "yy" first, "yyyy" would write the short year twice. Only entries with a
    // `number` have names to translate.
    static constexpr struct {
        std::string_view letters;
        const char* english;
        std::string_view names = {};
        int std::tm::*number = nullptr;
    } kParts[] = {
        {"yyyy", "%Y"},
        {"yy", "%y"},
        {"MMMM", "%B", kMonth, &std::tm::tm_mon},
        {"MMM", "%b", "DATE_MONTH_SHORT", &std::tm::tm_mon},
        {"MM", "%m"},
        {"dddd", "%A", "DATE_WEEKDAY", &std::tm::tm_wday},
        {"ddd", "%a", "DATE_WEEKDAY_SHORT", &std::tm::tm_wday},
        {kDay, "%d"},
        {"HH", "%H"},
        {"hh", "%I"},
        {"mm", "%M"},
        {"ss", "%S"},
        {"tt", "%p"},
    };
    std::tm local{};
    localtime_r(&time, &local);
    std::string written;
    bool isBehindDay = false;  // where some languages bend the month
    while (!pattern.empty()) {
        const auto part =
            std::ranges::find_if(kParts, [&](const auto& entry) { return pattern.starts_with(entry.letters); });
        if (part == std::end(kParts)) {
            written += pattern.front();
            pattern.remove_prefix(1);
            continue;
        }
        std::string value;
        // In "dd MMMM" the month follows the day and comes from the list for that form; in "MMMM
        // dd" it doesn't.
        if (isTranslated && part->number)
            value = NameIn(isBehindDay && part->names == kMonth ? "DATE_MONTH_OF_DAY" : part->names, local.*part->number);
        // Numbers get here, and so do names that the localized texts lack.
        if (value.empty()) {
            char english[64];
            // strftime returns how many characters it wrote, which becomes the length; 0 gives an
            // empty string.
            value.assign(english, std::strftime(english, sizeof english, part->english, &local));
        }
        written += value;
        isBehindDay |= part->letters == kDay;
        pattern.remove_prefix(part->letters.size());
    }
    return written;
}

std::string MPServerMessageData::GetText() const {
    // With no closing time the text goes out as it is, placeholders included.
    if (downFrom <= 0) return text;
    std::string filled;
    for (std::size_t from = 0;;) {
        const std::size_t open = text.find("{0", from), close = text.find('}', open);
        if (open == std::string::npos || close == std::string::npos) return filled + text.substr(from);
        // What stands between "{0" and "}": nothing for "{0}", ":HH:mm" for "{0:HH:mm}". Anything
        // else, like the "1" of "{01}", isn't a place for the time and is copied unchanged.
        const std::string_view inside = std::string_view(text).substr(open + 2, close - open - 2);
        const bool isPlace = inside.empty() || inside.front() == ':';
        filled += text.substr(from, open - from);
        filled += isPlace ? WriteTime(inside.empty() ? "yyyy-MM-dd HH:mm" : inside.substr(1), downFrom, isTranslated)
                          : text.substr(open, close + 1 - open);
        from = close + 1;
    }
}
