#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string_view>

#include "content/multiplayer/MPBotData.h"

// Where bots walk: the files in "Paths/Dimension1" and so on, each
// {"start": [{"coord": {"x", "z"}, "stopDelay"}], "loop": [the same]}. From each cell to the next it must be free, first
// along the longer side.
class MPBotPathDefs {
public:
    static MPBotPath Read(const nlohmann::ordered_json& file);
    static std::vector<MPBotPath> GetPathDatasForWorld(std::string_view worldId);

    // Whole seconds.
    static int GetNewReverseCountdown();     // until a bot walks its round the other way
    static int GetNewRandomStopCountdown();  // of walking, until it stops somewhere
    static int GetNewRandomStopTime();       // that it stands there
};
