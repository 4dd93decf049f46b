/*
 * Picks a pattern for the current language and puts the number into it; only English and French
 * look at the number itself.
 */
#include "content/text/Ordinal.h"

#include "content/text/LocalizationDefs.h"
#include "engine/core/Format.h"

static std::string EnglishEnding(int number) {
    const int last = number % 10;
    // The tens digit decides before the last one: 112 has tens digit 1 and gets "th", while 122
    // gets "nd".
    const bool isTeen = number / 10 % 10 == 1;
    return isTeen ? "th" : last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th";
}

static std::string Pattern(int number) {
    switch (LocalizationDefs::GetCurrentLanguage()) {
        case eLanguage::EN: return "{0}" + EnglishEnding(number);
        case eLanguage::FR: return number == 1 ? "{0}er" : "{0}e";
        case eLanguage::IT:
        case eLanguage::PT_BR: return "{0}º";
        case eLanguage::DE: return "{0}.";
        case eLanguage::ES: return "{0}.º";
        case eLanguage::ZH_TW:
        case eLanguage::ZH_CN: return "第{0}";
        case eLanguage::RU: return "{0}-й";
        // Falls through to the bare number below.
        case eLanguage::JP:
        case eLanguage::KO: break;  // their texts say what is counted behind it
    }
    return "{0}";
}

std::string Ordinal(int number) { return Format(Pattern(number), number); }
