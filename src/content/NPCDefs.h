#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/NPCData.h"

// The people of the campaign's worlds who only talk.
class NPCDefs {
public:
    static constexpr std::string_view kChambersGuard = "NPCZorvChambersGuard";

    static void SetUp();
    static void Remove();

    static int Count();
    static bool IsIDActive(std::string_view id);
    static std::optional<std::string> GetID(int index);
    static std::string AssetID(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Dialogue(std::string_view id);
    // The generated world that may place this person.
    static std::string RandomWorldID(std::string_view id);
    static bool IsWanderer(std::string_view id);

    // Those for a generated world who don't look like its quest givers.
    static std::vector<std::string> GetListOfRandomNPCsForWorld(
        std::string_view worldID, const std::vector<std::string>& excludeQuestGiverAssetIDs);
    // Nothing for a person that doesn't exist.
    static std::shared_ptr<NPCData> GetNewNPCData(std::string_view id);
};
