/*
 * Decides whether an offer stands now and picks its text for the player's language.
 */
#include "profile/PromoPackOfferData.h"

#include "content/Surroundings.h"
#include "content/text/LocalizationDefs.h"

// The end is exclusive: with an expirationTime of 1000, 999 is still in time and 1000 isn't.
bool PromoPackOfferData::active() const {
    const IAPProduct offered = product();
    return Surroundings::Get().ServerTime() < expirationTime && offered && offered->promoActive && !isDeactivated;
}

std::string PromoPackOfferData::TextIn(const std::map<std::string, AnyValue, std::less<>>& texts) {
    std::string language = LocalizationDefs::GetCurrentLanguageCode();
    // find compares exactly, so a code like "EN" has to become "en" first.
    std::ranges::transform(language, language.begin(),
                           [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    auto text = texts.find(language);
    if (text == texts.end()) text = texts.find("en");
    if (text == texts.end()) text = texts.begin();
    // An empty map or a value that isn't a string gives an empty text.
    const auto* found = text == texts.end() ? nullptr : std::get_if<std::string>(&text->second);
    return found ? *found : "";
}
