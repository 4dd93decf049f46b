/*
 * Joins language and country of the first locale that SDL lists, and answers "en" if it lists
 * none.
 */
#include "game/SystemLocale.h"

#include <SDL2/SDL_locale.h>
#include <SDL2/SDL_stdinc.h>

std::string SystemLocale() {
    std::string name = "en";
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        if (locales->language) name = locales->language;
        if (locales->language && locales->country) name += std::string("_") + locales->country;
        SDL_free(locales);
    }
    return name;
}
