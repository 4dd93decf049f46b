#pragma once

#include <cstdint>
#include <string>

#include "content/Json.h"

// What the people behind the server have to say to everybody who comes, maybe that it will be closed for a while.
struct MPServerMessageData {
    std::string text;  // in the player's language, else in English; empty without either
    bool isTranslated = false;
    std::int64_t downFrom = 0;  // all in seconds since 1970; 0 or less: the server stays open
    std::int64_t validFrom = 0, validUntil = 0;
    std::string showOnce;  // a message with a name is shown once

    static MPServerMessageData Read(const Json::Value& dict);
    // Strictly between its two instants.
    bool IsCurrent(double utcSeconds) const {
        return utcSeconds > static_cast<double>(validFrom) && utcSeconds < static_cast<double>(validUntil);
    }
    // The text with the hour at which the server closes, as the player's clock shows it: "{0}", or "{0:HH:mm}".
    std::string GetText() const;
};
