/*
 * Translates between a currency and its lower-case plural.
 */
#include "content/multiplayer/MPMovingKibbosData.h"

void MPMovingKibbosModeData::Plural::Take(const Wire::Value& value) {
    std::string name;
    Wire::Take(value, name);
    // "coins" becomes "coin", which matches COIN in any case; an empty name has no letter to drop.
    if (!name.empty()) name.pop_back();
    Wire::AnyCase<eCurrencyType>{currency, {}}.Take(name);
}

Wire::Value MPMovingKibbosModeData::Plural::Give() const {
    std::string name = std::string(NameOf(currency)) + "s";
    std::ranges::transform(name, name.begin(), [](char letter) { return static_cast<char>(std::tolower(letter)); });
    return name;
}
