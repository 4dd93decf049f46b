/*
 * Builds text keys from types, numbers and names, looks them up, and writes time spans in short
 * form. Spans given in seconds are turned into milliseconds and take the same path as the others.
 */
#include "content/text/TextDefs.h"

#include <cmath>

#include "content/text/LocalNumbers.h"
#include "engine/core/Format.h"

std::optional<std::string> TextDefs::GetLocalizedString(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::TextDefs, id, "label");
}

std::optional<std::string> TextDefs::GetLocalizedIAPString(std::string_view id) {
    // Texts on this page are looked up under "title" rather than "label".
    return LocalizationDefs::GetLocalizedString(eGooglePage::IAP, id, "title");
}

std::optional<std::string> TextDefs::GetKibboStatTextForType(std::string_view type) {
    static constexpr std::pair<std::string_view, std::string_view> kKeys[] = {
        {"Attack", "KIBBO_STAT_ATTACK"},     {"Defence", "KIBBO_STAT_DEFENCE"}, {"Speed", "KIBBO_STAT_SPEED"},
        {"Accuracy", "KIBBO_STAT_ACCURACY"}, {"Evade", "KIBBO_STAT_EVADE"},     {"Crit", "KIBBO_STAT_CRIT"},
    };
    for (const auto& [name, key] : kKeys) {
        if (name == type) return GetLocalizedString(key);
    }
    return {};
}

std::optional<std::string> TextDefs::GetKibboDivisionText(int division) {
    // Divisions 2 to 4 have their own key; any other number, such as 0 or 7, takes that of 1.
    return GetLocalizedString(Format("KIBBO_DIVISON_{0}", division >= 2 && division <= 4 ? division : 1));
}

std::optional<std::string> TextDefs::EXIT_DIMENSION_DIALOGUE(int keyNumber) {
    return GetLocalizedString(Format("EXIT_DIMENSION_{0}", keyNumber));
}

std::optional<std::string> TextDefs::GetCreditTitle(std::string_view company, int index) {
    return GetLocalizedString(Format("CREDITS_{0}_PERSON_{1}", company, index));
}

std::string TextDefs::AbbreviateTimeSeconds(double seconds) {
    // Rounded to the nearest millisecond, so 1.5 seconds are 1500.
    return AbbreviateTimeSpan(std::chrono::milliseconds(std::llround(seconds * 1000)));
}

std::optional<std::string> TextDefs::GetKibboWord(int count) {
    // Zero takes the same word as many.
    return count == 1 ? GACHA_KIBBO_TITLE_ONE() : GACHA_KIBBO_TITLE();
}

std::string TextDefs::AbbreviateTimeSpan(std::chrono::milliseconds span) {
    // Rounded up, so that 5 seconds left show as 1 minute instead of 0, and 61 seconds as 2.
    const int minutes = std::chrono::ceil<std::chrono::minutes>(span).count();
    const int hours = minutes / 60;
    const int days = hours / 24;
    // Only the two largest units are shown. 1530 minutes are 25 hours, so they give 1 day and 1
    // hour, and the 30 minutes are dropped. The second unit stays even at zero: 60 minutes give 1
    // hour and 0 minutes.
    if (days > 0) return Joined(AbbreviateTimeSpanDays(days), AbbreviateTimeSpanHours(hours % 24));
    if (hours > 0) return Joined(AbbreviateTimeSpanHours(hours), AbbreviateTimeSpanMins(minutes % 60));
    return AbbreviateTimeSpanMins(minutes);
}

std::string TextDefs::AbbreviateTimeSpanDays(int days) { return Format(DAYS_ABR(), days); }
std::string TextDefs::AbbreviateTimeSpanHours(int hours) { return Format(HOURS_ABR(), hours); }
std::string TextDefs::AbbreviateTimeSpanMins(int minutes) { return Format(MINUTES_ABR(), minutes); }
