#pragma once

#include <string>

// Looks through the campaign's profile as the game holds it.
class ProfileCheck {
public:
    // What must never be: a creature in two places, one that nobody owns in a deck, money below zero ... or "".
    static std::string FindDamage();
    // All that belongs to the player, to be compared with what a later start of the game finds.
    static std::string Describe();
};
