#include "app/DimensionFTUEInfos.h"

#include "app/MPSharedStateInfo.h"
#include "profile/SaveDataController.h"

MPGutterGladeFTUEInfo::MPGutterGladeFTUEInfo(eStateOrigin origin) : StateInfo(origin) {
    hasCompletedGutterGladeFTUEPart1 = hasCompletedGutterGladeFTUEPart2 = hasCompletedGutterGladeFTUEPart3 =
        hasCompletedGutterGladeFTUEPart4 = SavedOnline().hasCompletedGutterGladeFTUEPart3;
    hasCompletedGutterGladeFTUEPart5 = hasCompletedGutterGladeFTUEPart6 = hasCompletedGutterGladeFTUEPart6b =
        SavedOnline().hasCompletedGutterGladeFTUEPart6;
    hasCompletedGutterGladeFTUEPart7 = hasCompletedGutterGladeFTUEPart8Battle = hasCompletedGutterGladeFTUEPart9 =
        SavedOnline().hasCompletedGutterGladeFTUEPart9;
}

bool MPBramblevoxFTUEInfo::AreAllPoiInteractedWith() {
    return std::ranges::all_of(SavedOnline().areBramblevoxPOIsInteractedWith,
                               [](const auto& poi) { return poi.second; });
}

int MPBramblevoxFTUEInfo::GetCountOfPoisInteractedWith() {
    return static_cast<int>(std::ranges::count_if(SavedOnline().areBramblevoxPOIsInteractedWith,
                                                  [](const auto& poi) { return poi.second; }));
}

bool MPBramblevoxFTUEInfo::IsPlayerInBramblevoxAndHasNotCompletedFTUE() {
    const auto& world = MPSharedStateInfo::worldInfo;
    const auto& story = MPSharedStateInfo::MPBramblevoxFtueInfo;
    return world && world->worldId == "7" && !(story && story->hasCompletedEntireFTUE.value_or(false));
}
