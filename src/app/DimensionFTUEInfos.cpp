/*
 * Joins the story flags kept in the profile with those that last only for the run. The GutterGlade
 * record is built from three saved flags, so its reset and its jump to a later part change the
 * profile first and then rebuild the whole record from it. The Bramblevox functions work on the
 * saved points directly.
 */
#include "app/DimensionFTUEInfos.h"

#include "app/MPSharedStateInfo.h"
#include "profile/SaveDataController.h"

// False when no world is loaded. A missing story record, or one whose completion was never asked
// for, counts as not completed.
static bool IsInUntoldStory(std::string_view worldId, const auto& story) {
    const auto& world = MPSharedStateInfo::worldInfo;
    return world && world->worldId == worldId && !(story && story->hasCompletedEntireFTUE.value_or(false));
}

MPGutterGladeFTUEInfo::MPGutterGladeFTUEInfo(eStateOrigin origin) : StateInfo(origin) {
    // Each saved flag stands for the parts up to it. With 3 saved but not 6, parts 1 to 4 start as
    // done and 5 to 9 as open; part 10 and the lockouts start false either way.
    hasCompletedGutterGladeFTUEPart1 = hasCompletedGutterGladeFTUEPart2 = hasCompletedGutterGladeFTUEPart3 =
        hasCompletedGutterGladeFTUEPart4 = SavedOnline().hasCompletedGutterGladeFTUEPart3;
    hasCompletedGutterGladeFTUEPart5 = hasCompletedGutterGladeFTUEPart6 = hasCompletedGutterGladeFTUEPart6b =
        SavedOnline().hasCompletedGutterGladeFTUEPart6;
    hasCompletedGutterGladeFTUEPart7 = hasCompletedGutterGladeFTUEPart8Battle = hasCompletedGutterGladeFTUEPart9 =
        SavedOnline().hasCompletedGutterGladeFTUEPart9;
}

bool MPBramblevoxFTUEInfo::AreAllPoiInteractedWith() {
    // An empty collection of points also answers true.
    return std::ranges::all_of(SavedOnline().areBramblevoxPOIsInteractedWith,
                               [](const auto& poi) { return poi.second; });
}

int MPBramblevoxFTUEInfo::GetCountOfPoisInteractedWith() {
    return static_cast<int>(std::ranges::count_if(SavedOnline().areBramblevoxPOIsInteractedWith,
                                                  [](const auto& poi) { return poi.second; }));
}

bool MPBramblevoxFTUEInfo::IsPlayerInBramblevoxAndHasNotCompletedFTUE() {
    return IsInUntoldStory("7", MPSharedStateInfo::MPBramblevoxFtueInfo);
}

bool MPGutterGladeFTUEInfo::IsPlayerInGutterGladeAndHasNotCompletedFTUE() {
    return IsInUntoldStory("6", MPSharedStateInfo::MPGutterGladeFtueInfo);
}

void MPGutterGladeFTUEInfo::ResetFTUE() {
    // Must come before the rebuild, whose constructor reads these saved flags.
    SavedOnline().ResetGutterGladeFTUE();
    *this = MPGutterGladeFTUEInfo(origin);
}

void MPGutterGladeFTUEInfo::SetUpToFTUEPart8() {
    SavedOnline().hasCompletedGutterGladeFTUEPart3 = SavedOnline().hasCompletedGutterGladeFTUEPart6 = true;
    SavedOnline().hasCompletedGutterGladeFTUEPart9 = false;
    *this = MPGutterGladeFTUEInfo(origin);
    // Set after the rebuild, which would overwrite it. The saved flags give parts 1 to 6b as done
    // and 7 to 9 as open, so part 7 has to be added by hand.
    hasCompletedGutterGladeFTUEPart7 = ftuePart3Lockout = ftuePart6Lockout = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
}

void MPBramblevoxFTUEInfo::ResetFTUE() {
    hasCompletedEntireFTUE.reset();
    SavedOnline().ResetBramblevoxFTUE();
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
}

void MPBramblevoxFTUEInfo::SetAllPOIsInteractedWith(bool isInteractedWith) {
    // Bound by reference, so the saved entries themselves change; points without an entry are not
    // added.
    for (auto& [poi, isKnown] : SavedOnline().areBramblevoxPOIsInteractedWith) isKnown = isInteractedWith;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
}
