/*
 * Reads bot paths from JSON resources and draws the random times for bots to walk, stand and turn
 * back. GetPathDatasForWorld goes through a world's folder and hands each file to Read, which
 * fills both parts with ReadCells.
 */
#include "multiplayer/world/nodes/MPBotPathDefs.h"

#include "content/Json.h"
#include "engine/core/Random.h"
#include "engine/resources/Resources.h"

static std::vector<MPBotPathCoordData> ReadCells(const Json::Value& file, const char* part) {
    std::vector<MPBotPathCoordData> cells;
    // A missing part counts as an empty list and gives no cells.
    for (const Json::Value& told : file.value(part, Json::Value::array())) {
        MPBotPathCoordData& cell = cells.emplace_back();
        Json::Read(told["coord"], "x", cell.coord.x);
        Json::Read(told["coord"], "z", cell.coord.z);
        Json::Read(told, "stopDelay", cell.stopDelay);
    }
    return cells;
}

MPBotPath MPBotPathDefs::Read(const nlohmann::ordered_json& file) {
    return {ReadCells(file, "start"), ReadCells(file, "loop")};
}

std::vector<MPBotPath> MPBotPathDefs::GetPathDatasForWorld(std::string_view worldId) {
    std::vector<MPBotPath> paths;
    for (const std::string& file : Resources::List("Paths/Dimension" + std::string(worldId) + "/")) {
        // A file without text is parsed as an empty one; whatever does not come out as an object
        // is left out, so the result may be empty.
        const Json::Value path = Json::Parse(Resources::GetText(file).value_or(""));
        if (path.is_object()) paths.push_back(Read(path));
    }
    return paths;
}

int MPBotPathDefs::GetNewReverseCountdown() { return Random::Int(30, 80); }
int MPBotPathDefs::GetNewRandomStopCountdown() { return Random::Int(3, 5); }
int MPBotPathDefs::GetNewRandomStopTime() { return Random::Int(8, 12); }
