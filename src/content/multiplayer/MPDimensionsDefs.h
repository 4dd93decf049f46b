#pragma once

#include <optional>
#include <string>
#include <string_view>

// The words about the seven dimensions, "1" to "7".
class MPDimensionsDefs {
public:
    static constexpr int kMultiplayerLevelToUnlockNewDimensions = 5;
    static constexpr std::string_view world1ID = "1";

    // A text about them; the key itself where it is missing.
    static std::string GetDimensionLocalisation(std::string_view key);
    static std::string GetTitleForWorld(std::string_view worldId);
    static std::string GetDimensionNumberForWorld(std::string_view worldId);
    static std::string MP_DIMENSION_IAP_REWARD_DIALOGUE(std::string_view worldId);
};
