#pragma once

#include <string>

// The game's pages for its players: terms, privacy, questions.
class SupportSite {
public:
    // "terms", "privacy", "center" or "faq". Opens in the player's browser; without a site, the game shows its own
    // page.
    static void Open(const std::string& link);
};
