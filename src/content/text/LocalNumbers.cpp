/*
 * Writes headings, counts, ordinals, measures, percentages and dates as the player's language
 * does. Each public function asks for the current language at every call and keeps nothing, so a
 * text made before a change of language has to be made again. The small predicates hold the rules
 * that several languages share.
 */
#include "content/text/LocalNumbers.h"

#include "content/text/LocalizationDefs.h"
#include "engine/core/Format.h"

std::string Heading(const std::string& name) {
    switch (LocalizationDefs::GetCurrentLanguage()) {
        // French puts a space before the colon; it is a non-breaking one, so the colon can't slip
        // to the next line.
        case eLanguage::FR: return name + "\u00A0:";
        case eLanguage::ZH_TW:
        case eLanguage::ZH_CN:
        case eLanguage::JP: return name + "：";
        default: return name + ":";
    }
}

// Korean isn't among the exceptions: it does put spaces between words.
static bool HasSpaces(eLanguage language) {
    return language != eLanguage::ZH_TW && language != eLanguage::ZH_CN && language != eLanguage::JP;
}

std::string Joined(std::string first, const std::string& second) {
    return std::move(first) + (HasSpaces(LocalizationDefs::GetCurrentLanguage()) ? " " : "") + second;
}

// Three potions are "Potionx3" in Chinese, "Potion x3" in Japanese and Korean, and "3x Potion"
// elsewhere.
std::string Times(int count, const std::string& thing) {
    switch (LocalizationDefs::GetCurrentLanguage()) {
        case eLanguage::ZH_TW:
        case eLanguage::ZH_CN: return Format("{0}x{1}", thing, count);
        case eLanguage::JP:
        case eLanguage::KO: return Format("{0} x{1}", thing, count);
        default: return Format("{0}x {1}", count, thing);
    }
}

static std::string EnglishEnding(int number) {
    const int last = number % 10;
    // The tens digit decides before the last one: 11 and 112 get "th", but 21 gets "st" and 102
    // "nd".
    const bool isTeen = number / 10 % 10 == 1;
    return isTeen ? "th" : last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th";
}

std::string Ordinal(int number) {
    const std::string digits = std::to_string(number);
    switch (LocalizationDefs::GetCurrentLanguage()) {
        case eLanguage::EN: return digits + EnglishEnding(number);
        case eLanguage::FR: return digits + (number == 1 ? "er" : "e");
        case eLanguage::IT:
        case eLanguage::PT_BR: return digits + "º";
        case eLanguage::DE: return digits + ".";
        case eLanguage::ES: return digits + ".º";
        case eLanguage::ZH_TW:
        case eLanguage::ZH_CN: return "第" + digits;
        case eLanguage::RU: return digits + "-й";
        case eLanguage::JP:
        case eLanguage::KO: break;  // their texts say behind it what is counted
    }
    return digits;
}

// Relies on the order of eLanguage: whatever stands from ZH_TW to KO counts as writing a point,
// including a language inserted between them.
static bool HasDecimalPoint(eLanguage language) {
    return language == eLanguage::EN || (language >= eLanguage::ZH_TW && language <= eLanguage::KO);
}

static std::string WithDecimalMark(std::string number) {
    const auto point = number.find('.');
    // Only the first point is changed, so the number mustn't contain points that group thousands.
    if (point != std::string::npos && !HasDecimalPoint(LocalizationDefs::GetCurrentLanguage())) number[point] = ',';
    return number;
}

std::string Measure(std::string value) {
    if (LocalizationDefs::GetCurrentLanguage() == eLanguage::RU) {
        // The space belongs to each unit, so " g" doesn't match the end of "5 kg". For Russian
        // "1.5 kg" becomes "1,5 кг", with the comma coming from the last step.
        for (const auto& [latin, cyrillic] : {std::pair(" kg", " кг"), {" cm", " см"}, {" g", " г"}, {" m", " м"}})
            if (value.ends_with(latin)) value.replace(value.rfind(' '), std::string::npos, cyrillic);
    }
    return WithDecimalMark(std::move(value));
}

std::string Percentage(double percent) {
    const eLanguage language = LocalizationDefs::GetCurrentLanguage();
    // Of the languages with a decimal comma, Italian and Brazilian Portuguese write no gap: 12.5
    // is "12,5 %" in French, "12,5%" in Italian and "12.5%" in English.
    const bool hasGap = !HasDecimalPoint(language) && language != eLanguage::IT && language != eLanguage::PT_BR;
    return WithDecimalMark(ToText(percent)) + (hasGap ? "\u00A0%" : "%");
}

// The "-" in "%-d" drops the leading zero; it is an extension of the C library, not standard C.
// Only the English pattern has a month's name, which strftime takes from the C locale.
static const char* DatePattern() {
    switch (LocalizationDefs::GetCurrentLanguage()) {
        case eLanguage::EN: return "%b %-d, %Y, %H:%M";
        case eLanguage::DE:
        case eLanguage::RU: return "%d.%m.%Y, %H:%M";
        case eLanguage::KO: return "%Y. %-m. %-d. %H:%M";
        case eLanguage::ZH_TW:
        case eLanguage::ZH_CN:
        case eLanguage::JP: return "%Y/%m/%d %H:%M";
        default: return "%d/%m/%Y, %H:%M";
    }
}

std::string DateAndTime(std::time_t time) {
    std::tm parts{};
    char text[64];
    // Shows the time in the device's time zone. strftime's count gives the string its length, and
    // 64 characters are ample for each of the patterns.
    return {text, std::strftime(text, sizeof text, DatePattern(), localtime_r(&time, &parts))};
}
