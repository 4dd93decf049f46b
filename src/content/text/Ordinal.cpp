#include "content/text/Ordinal.h"

#include "content/text/LocalizationDefs.h"

std::string Ordinal(int number) {
    if (LocalizationDefs::GetCurrentLanguage() != eLanguage::EN) return std::to_string(number) + ".º";
    const int last = number % 10;
    const bool isTeen = number / 10 % 10 == 1;
    const char* ending = isTeen ? "th" : last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th";
    return std::to_string(number) + ending;
}
