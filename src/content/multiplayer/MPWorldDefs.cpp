/*
 * Keeps what is known of the shared worlds, from three sources. The session's list fills `ids` and
 * `levelLocks` through SetWorlds, the spawn table gives sizes and arrival cells and has to be set
 * up before those are asked for, and the map's measures are fixed in the code. Choosing a spawn
 * place goes through Cells, which gathers the candidates, and CountWithin, which tells how crowded
 * each one is.
 */
#include "content/multiplayer/MPWorldDefs.h"

#include <nlohmann/json.hpp>

#include "content/DefinitionTable.h"
#include "content/Surroundings.h"
#include "engine/core/Format.h"

static DefinitionTable worlds("PlayerSpawnInfo", DefinitionTable::kMultiplayer, "world_id");

namespace {

struct Levels {
    // Optional, so that a bound that wasn't sent can be told from a bound of 0.
    std::optional<int> min, max;
    WIRE_FIELDS(min, max)
};
struct World {
    std::string world_id;
    Levels player_level;
    WIRE_FIELDS(world_id, player_level)
};

}  // namespace

void MPWorldDefs::SetUp() { worlds.SetUp(); }
void MPWorldDefs::Remove() { worlds.Remove(); }

// The parameter hides the table of the same name in here. Everything is built aside and moved over
// at the end, so a throw halfway leaves the old list whole.
void MPWorldDefs::SetWorlds(const std::vector<Wire::Value>& worlds) {
    std::vector<std::string> newIds;
    decltype(levelLocks) newLocks;
    for (const Wire::Value& told : worlds) {
        const World world = Wire::As<World>(told);
        const auto& [min, max] = world.player_level;
        // A world needs an id and both bounds, which are tested before they are dereferenced. The
        // emplace fails for an id that was already in the list.
        if (world.world_id.empty() || !min || !max || !newLocks.emplace(world.world_id, Range<int>{*min, *max}).second)
            throw Wire::Mismatch("not a list of worlds");
        newIds.push_back(world.world_id);
    }
    ids = std::move(newIds);
    levelLocks = std::move(newLocks);
}

std::string MPWorldDefs::GetResourceId(std::string_view worldId) { return Format("MPDimension{0}", worldId); }

int MPWorldDefs::MinimumLevel(std::string_view worldId) {
    const auto lock = levelLocks.find(worldId);
    // A world that the session didn't name is open from level 1.
    return lock == levelLocks.end() ? 1 : lock->second.Minimum;
}

Coord MPWorldDefs::GetSize(std::string_view worldId) {
    Coord size;
    Wire::Take(worlds.Json(worldId, "size"), size);
    return size;
}

// Tries the cells for an untold story first, then the usual ones, then the origin. The result is
// never empty, which GetPlayerSpawnCoord relies on when it dereferences the minimum.
static std::vector<Coord> Cells(std::string_view worldId, const char* place) {
    std::vector<Coord> cells;
    const auto take = [&](const std::string& key) {
        if (const auto listed = worlds.Json(worldId, key); listed.is_array()) Wire::Take(listed, cells);
    };
    if (Surroundings::Get().IsStoryUntold(worldId)) take(std::string(place) + "_before_story");
    if (cells.empty()) take(place);
    if (cells.empty()) cells.push_back(Coord::zero);
    return cells;
}

// How many of the others are less than that many cells away to the side. Names float above the heads of those behind.
static auto CountWithin(int cells, Coord cell, const std::vector<Coord>& others) {
    return std::ranges::count_if(others, [=](Coord other) {
        const Coord away = cell - other;
        // The limit is exclusive: 2 cells cover a distance of 0 or 1 to the side, and the depth
        // covers up to 2 either way.
        return std::abs(away.x) < cells && std::abs(away.z) < 3;
    });
}

Coord MPWorldDefs::GetPlayerSpawnCoord(std::string_view worldId, bool isRevive, bool isArenaMode,
                                       const std::vector<Coord>& others) {
    static constexpr int kPerson = 2, kTeam = 3;  // Kibbos stand at both sides of theirs
    // The arena goes before a revival if both are set.
    const std::vector<Coord> cells = Cells(worldId, isArenaMode ? "arena" : isRevive ? "revive" : "portal");
    const Coord walkedIn = Coord::GetCoordFromDirection(isArenaMode || isRevive ? eDirection::NONE : eDirection::DOWN);
    // Crowds are counted where the player will stand, one step below the portal, but the cell
    // itself is returned. Pairs compare their first number first, so (0, 2) beats (1, 1): room for
    // the person matters more than room for the team. Among equals the first listed cell wins.
    return *std::ranges::min_element(cells, {}, [&](Coord cell) {
        const Coord stands = cell + walkedIn;
        return std::pair(CountWithin(kPerson, stands, others), CountWithin(kTeam, stands, others));
    });
}

MPWorldMapData MPWorldDefs::GetMapWorldDataForId(std::string_view id) {
    // The values follow the order of the struct's fields. In world 1 the far edge runs from -320
    // to 370, which is 690 wide, and the near one from -400 to 450, which is 850. A world that
    // isn't listed gets the struct's defaults.
    static const std::map<std::string_view, MPWorldMapData> maps{
        {"1", {{0, 1}, {72, 88}, 330, -260, -320, 370, -400, 450}},
        {"2", {{3, 12}, {59, 73}, 290, -190, -350, 310, -420, 370}},
        {"3", {{22, 6}, {97, 68}, 240, -170, -360, 360, -430, 430}},
        {"4", {{4, 2}, {58, 75}, 300, -250, -300, 300, -340, 340}},
        {"5", {{5, 7}, {80, 67}, 330, -215, -460, 360, -600, 440}},
        {"6", {{13, 9}, {103, 76}, 380, -250, -500, 460, -650, 650}},
        {"7", {{5, 4}, {98, 85}, 350, -260, -290, 310, -370, 450}},
    };
    const auto found = maps.find(id);
    return found == maps.end() ? MPWorldMapData{} : found->second;
}
