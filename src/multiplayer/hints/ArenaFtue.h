#pragma once

enum class eArenaModeFTUE {
    NAVIGATION_COMPASS,  // where the arena is
    KIBBO_PAD,           // another way to it
    FIRST_ENTER,
    EDIT_TEAM,
    NOT_FULL_TEAM,
    START_BATTLE,
    FIRST_BATTLE,  // in the battle
    POST_BATTLE,
};

// What newcomers to the arena are told, step by step. Each is remembered in the multiplayer record.
class ArenaFtue {
public:
    static bool CanDisplay(eArenaModeFTUE step);
    // The player has been told something in this season.
    static bool HasBegun();
    // The first two steps, and that in the battle, are hints over other screens; the arena's own screen tells the rest.
    static void Display(eArenaModeFTUE step);
    // Whoever didn't finish the introduction hears it again from the start.
    static void ResetIfFailedToComplete();
};
