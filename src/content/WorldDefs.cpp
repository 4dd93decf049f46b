/*
 * Answers questions about worlds from one shared table of definitions, looked up by id on each
 * call. Most methods pass a single column on; the choice of generated worlds filters the ids by
 * two flags, and the limits are worked out from a short text and the size of the world.
 */
#include "content/WorldDefs.h"

#include <cmath>

#include "content/DefinitionTable.h"
#include "content/Json.h"
#include "engine/core/Choice.h"
#include "engine/core/Parse.h"

namespace {

DefinitionTable worlds("WorldInfo");

// Gives zeros when the world has no bounds or lacks this corner, which looks the same as a corner
// at the origin. IsWorldLockedToBounds() tells whether there are bounds at all.
glm::vec3 Corner(std::string_view id, const char* name) {
    const auto bounds = worlds.Json(id, "camerabounds");
    glm::vec3 corner{};
    if (!bounds.is_object() || !bounds.contains(name)) return corner;
    Json::Read(bounds[name], "x", corner.x);
    Json::Read(bounds[name], "y", corner.y);
    Json::Read(bounds[name], "z", corner.z);
    return corner;
}

}  // namespace

void WorldDefs::SetUp() { worlds.SetUp(); }
void WorldDefs::Remove() { worlds.Remove(); }

bool WorldDefs::IsIDActive(std::string_view id) { return worlds.Contains(id); }
bool WorldDefs::IsSegmented(std::string_view id) { return worlds.Bool(id, "issegmented"); }
bool WorldDefs::IsDimensionPortal(std::string_view id) { return worlds.Bool(id, "isdimensionportal"); }
std::string WorldDefs::SegmentID(std::string_view id) { return worlds.Text(id, "segmentid"); }
std::string WorldDefs::MaterialID(std::string_view id) { return worlds.Text(id, "materialid"); }
float WorldDefs::SegmentWidth(std::string_view id) { return static_cast<float>(worlds.Int(id, "segmentwidth")); }
float WorldDefs::SegmentDepth(std::string_view id) { return static_cast<float>(worlds.Int(id, "segmentdepth")); }
std::vector<std::string> WorldDefs::NodeSetIDs(std::string_view id) { return worlds.List(id, "nodesetids", ","); }
std::vector<std::string> WorldDefs::Natives(std::string_view id) { return worlds.List(id, "natives", ", "); }
std::vector<std::string> WorldDefs::Finds(std::string_view id) { return worlds.List(id, "finds", ", "); }
std::string WorldDefs::Tune(std::string_view id) { return worlds.Text(id, "tune"); }
bool WorldDefs::IsWorldLockedToBounds(std::string_view id) { return worlds.Json(id, "camerabounds").is_object(); }
glm::vec3 WorldDefs::BoundsMin(std::string_view id) { return Corner(id, "min"); }
glm::vec3 WorldDefs::BoundsMax(std::string_view id) { return Corner(id, "max"); }

// A world needs both flags to be listed. The count, the lookup by index and the random choice all
// build on this list, so they agree on which worlds there are.
std::vector<std::string> WorldDefs::SegmentedWorldIDs() {
    auto ids = worlds.Ids();
    std::erase_if(ids, [](const std::string& id) { return !IsSegmented(id) || !IsDimensionPortal(id); });
    return ids;
}

int WorldDefs::SegmentedWorldIDCount() { return static_cast<int>(SegmentedWorldIDs().size()); }

std::optional<std::string> WorldDefs::GetSegmentedWorldID(int index) {
    const auto ids = SegmentedWorldIDs();
    // Valid from 0 to the count less one. The sign is checked before the cast, which would turn -1
    // into a huge index.
    if (index < 0 || index >= static_cast<int>(ids.size())) return {};
    return ids[static_cast<std::size_t>(index)];
}

std::optional<std::string> WorldDefs::GetRandomSegmentedWorldID(const std::vector<std::string>& excludingIDs) {
    auto ids = SegmentedWorldIDs();
    for (const std::string& excluded : excludingIDs) std::erase(ids, excluded);
    // Everything may have been excluded, so there is nothing to pick from.
    if (ids.empty()) return {};
    return PickRandom(ids);
}

WorldDefs::Limits WorldDefs::GetEmptyLimitDict(int number) {
    using enum ePlaceholderType;
    Limits limits;
    // Kinds that aren't named here, such as CRAFT_TABLE or ITEM, stay out of the map and so have
    // no limit.
    for (const auto type :
         {ITEM_PART_OR_CRATE, KIBBO, NPC, TRAINER, PORTAL, SIGN_POST, GYM, GACHA_OR_CRAFT, QUEST_GIVER, STORAGE_ZORV}) {
        limits[type] = number;
    }
    return limits;
}

WorldDefs::Limits WorldDefs::GetLimits(std::string_view worldID, int worldSize) {
    // Starting from 0 means that a listed kind which the definition doesn't mention gets no
    // places.
    Limits limits = GetEmptyLimitDict(0);
    for (std::string piece : worlds.List(worldID, "nodelimits", ",")) {
        std::erase_if(piece, [](char c) { return c == '{' || c == '}'; });
        // Without a colon the whole piece is the name and the factor is empty. Unclamped, npos + 1
        // would wrap round to 0 and read the name as the factor.
        const auto colon = std::min(piece.find(':'), piece.size());
        const auto type = FromName<ePlaceholderType>(piece.substr(0, colon));
        const auto factor = ParseNumber<float>(std::string_view(piece).substr(std::min(colon + 1, piece.size())));
        if (!type || !factor) {
            // Only this piece is dropped; its kind keeps the limit it had and the others are still
            // read.
            worlds.ReportUnreadable(worldID, "nodelimits");
        } else if (*factor == -1) {
            // -1 stands for no limit, which the map shows by lacking the kind.
            limits.erase(*type);
        } else if (*type != ePlaceholderType::NONE) {
            // Places per segment, rounded down: 0.25 in a world of 10 segments gives 2.
            limits[*type] = static_cast<int>(std::floor(*factor * static_cast<float>(worldSize)));
        }
    }
    return limits;
}
