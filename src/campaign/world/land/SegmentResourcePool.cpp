/*
 * Lists the template files of a world once, grouped by segment type and joint type, and then deals
 * them out by kind. LoadResourcesForSet fills the dictionary and finds the shared material; Get
 * and GetSegmentTypeCount work on what the last load left. Each kind keeps its own place in its
 * shuffled list, so taking one kind doesn't advance another.
 */
#include "campaign/world/land/SegmentResourcePool.h"

#include "content/WorldDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/templates/Templates.h"

static constexpr std::pair<eSegmentType, const char*> kTypes[] = {
    {eSegmentType::DEFAULT, "Default/"}, {eSegmentType::SPAWN, "Spawn/"}, {eSegmentType::GYM, "Gym/"}};
static constexpr std::pair<eSegmentJointType, const char*> kJointTypes[] = {
    {eSegmentJointType::BASE, "Base/"},          {eSegmentJointType::CORNER, "Corner/"},
    {eSegmentJointType::ONE_WAY, "OneWay/"},     {eSegmentJointType::TWO_WAY, "TwoWay/"},
    {eSegmentJointType::THREE_WAY, "ThreeWay/"}, {eSegmentJointType::FOUR_WAY, "FourWay/"},
    {eSegmentJointType::EDGE, "Edge/"},          {eSegmentJointType::EDGE_CORNER, "EdgeCorner/"}};

void SegmentResourcePool::LoadResourcesForSet(const std::string& worldID) {
    _segmentDict.clear();
    const std::string folder = std::string("World/Campaign/Segments/") +
                               (WorldDefs::IsSegmented(worldID) ? "Segmented/" : "") + WorldDefs::SegmentID(worldID) +
                               "/";
    for (const auto& [type, typeFolder] : kTypes) {
        for (const auto& [jointType, jointFolder] : kJointTypes) {
            auto paths = Resources::List(folder + typeFolder + jointFolder);
            // Kinds without files get no entry, so a list in the dictionary is never empty and the
            // modulo in Get never divides by zero.
            if (paths.empty()) continue;
            // Cuts off the file extension: "A.txt" becomes "A".
            for (auto& path : paths) path.resize(path.rfind('.'));
            _segmentDict[{type, jointType}] = {Shuffle(paths), 0};
        }
    }
    _material = "World/Campaign/SegmentedMaterials/" + WorldDefs::MaterialID(worldID);
    if (!Templates::Exists(_material)) _material.clear();
}

std::string SegmentResourcePool::Get(eSegmentType type, eSegmentJointType jointType, const std::string& resourceName) {
    const auto found = _segmentDict.find({type, jointType});
    if (found == _segmentDict.end()) {
        Log::Error("there is no segment of type " + std::to_string(static_cast<int>(type)) + ", joint type " +
                   std::to_string(static_cast<int>(jointType)));
        return {};
    }
    Choice& templates = found->second;
    if (!resourceName.empty()) {
        // The slash makes the whole file name count: "A" finds "x/A" but not "x/BA". A name that
        // isn't found falls through to the next in turn.
        for (const auto& path : templates.paths) {
            if (path.ends_with("/" + resourceName)) return path;
        }
    }
    // Steps before it reads: of three paths the order is 1, 2, 0, then 1 again.
    templates.index = (templates.index + 1) % templates.paths.size();
    return templates.paths[templates.index];
}

int SegmentResourcePool::GetSegmentTypeCount(eSegmentType type, eSegmentJointType jointType) const {
    const auto found = _segmentDict.find({type, jointType});
    return found == _segmentDict.end() ? 0 : static_cast<int>(found->second.paths.size());
}
