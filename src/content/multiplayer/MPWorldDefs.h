#pragma once

#include <map>
#include <string>
#include <vector>

#include "content/Coord.h"
#include "content/Wire.h"
#include "engine/core/Range.h"

// Where the map's picture shows the cells of a dimension: a trapezoid, narrower at the far edge.
struct MPWorldMapData {
    Coord sizeMin, sizeMax;
    float top = 0, bottom = 0;
    float topLeft = 0, topRight = 0, bottomLeft = 0, bottomRight = 0;
};

// The worlds that players share. Which there are, and for which levels, is told at the start of each session.
class MPWorldDefs {
public:
    static constexpr const char* kWorld1Id = "1";

    static inline std::vector<std::string> ids;  // in the server's order
    static inline std::map<std::string, Range<int>, std::less<>> levelLocks;

    static void SetUp();  // the table of where players arrive
    static void Remove();
    // Takes over the session's list, or throws Wire::Mismatch and keeps the last one.
    static void SetWorlds(const std::vector<Wire::Value>& worlds);

    // From which level on players may enter.
    static int MinimumLevel(std::string_view worldId);

    static std::string GetResourceId(std::string_view worldId);
    // How many cells it has, from (0, 0) on.
    static Coord GetSize(std::string_view worldId);
    // Where a player arrives: at the arena, healed after a defeat, or through the portal, from which the first step leads
    // down. It is the first place with room beside the others, who stand on these cells. In a world whose story the player
    // hasn't seen the portal may be elsewhere.
    static Coord GetPlayerSpawnCoord(std::string_view worldId, bool isRevive, bool isArenaMode,
                                     const std::vector<Coord>& others);
    static MPWorldMapData GetMapWorldDataForId(std::string_view id);
};
