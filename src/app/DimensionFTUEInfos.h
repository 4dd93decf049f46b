#pragma once

#include <optional>

#include "app/StateInfo.h"

// How far the player is in the dimensions' stories, beyond what the profile keeps. Both last as long as the game runs.

// GutterGlade's story. Of its parts, only three are remembered when the game ends: 3, 6 and 9.
struct MPGutterGladeFTUEInfo : StateInfo {
    explicit MPGutterGladeFTUEInfo(eStateOrigin origin);

    bool hasCompletedGutterGladeFTUEPart1 = false, hasCompletedGutterGladeFTUEPart2 = false,
         hasCompletedGutterGladeFTUEPart3 = false, hasCompletedGutterGladeFTUEPart4 = false,
         hasCompletedGutterGladeFTUEPart5 = false, hasCompletedGutterGladeFTUEPart6 = false,
         hasCompletedGutterGladeFTUEPart6b = false, hasCompletedGutterGladeFTUEPart7 = false,
         hasCompletedGutterGladeFTUEPart8Battle = false, hasCompletedGutterGladeFTUEPart9 = false,
         hasCompletedGutterGladeFTUEPart10 = false;
    // The part's battle has begun: what follows depends on how it ends.
    bool ftuePart3Lockout = false, ftuePart6Lockout = false, ftuePart8Lockout = false;
    std::optional<bool> hasCompletedEntireFTUE;  // as the server says, once it was asked

    static bool IsPlayerInGutterGladeAndHasNotCompletedFTUE();

    // For whoever develops the story: the player begins anew, or before its eighth part.
    void ResetFTUE();
    void SetUpToFTUEPart8();
};

struct MPBramblevoxFTUEInfo : StateInfo {
    using StateInfo::StateInfo;

    std::optional<bool> hasCompletedEntireFTUE;  // as the server says, once it was asked

    // Of the points that the profile remembers.
    static bool AreAllPoiInteractedWith();
    static int GetCountOfPoisInteractedWith();
    static bool IsPlayerInBramblevoxAndHasNotCompletedFTUE();

    // For whoever develops the story: the player begins anew, or has been everywhere or nowhere.
    void ResetFTUE();
    void SetAllPOIsInteractedWith(bool isInteractedWith);
};
