/*
 * Fixed ids of the story scenes, so that code can refer to them without loose strings.
 */
#pragma once

#include <string_view>

// The scenes of the campaign's story.
class StoryDefs {
public:
    static constexpr std::string_view kIDGarageIntro = "GarageIntro";
    static constexpr std::string_view kIDCouncilChambersIntro = "CouncilChambersIntro";
    static constexpr std::string_view kIDCouncilChambers = "CouncilChambers";
    static constexpr std::string_view kIDCouncilChambersFinalBattle = "CouncilChambersFinalBattle";
    // The value leaves out the "Story" of the constant's name.
    static constexpr std::string_view kIDCouncilChambersStoryComplete = "CouncilChambersComplete";
};
