#pragma once

#include <string>
#include <vector>

#include "content/text/LocalizationDefs.h"

// A text of the game by its name. Calling it gives the words in the current language, if there are any.
struct LocalizedText {
    std::string_view id;
    eGooglePage page = eGooglePage::TextDefs;
    std::string_view column = "label";

    std::optional<std::string> operator()() const { return LocalizationDefs::GetLocalizedString(page, id, column); }
    // For what the player reads again and again: the text and its variants ("label", "label2" ...) by turns. If it has
    // jokes ("joke", "joke2" ...), one of them takes every fourth turn.
    std::optional<std::string> Varied() const;
    // The same for texts with ids of their own: gives the one that had its turn longest ago.
    static std::string NextOf(const std::vector<std::string>& ids);
    // Whose turn it is lasts from one start of the game to the next.
    static std::string Turns();
    static void SetTurns(const std::string& kept);
};

// A text that shows its id rather than nothing.
struct LocalizedTextOrId {
    std::string_view id;
    eGooglePage page;
    std::string_view column = "label";

    std::string operator()() const {
        auto text = LocalizationDefs::GetLocalizedString(page, id, column);
        return text && !text->empty() ? *std::move(text) : std::string(id);
    }
};
