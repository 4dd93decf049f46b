#pragma once

#include <glm/vec3.hpp>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What the empty places of a generated world may be filled with.
enum class ePlaceholderType {
    NONE = 0,
    ITEM_PART_OR_CRATE = 1,
    KIBBO = 2,
    NPC = 3,
    TRAINER = 4,
    PORTAL = 5,
    SIGN_POST = 6,
    GYM = 7,
    GACHA_OR_CRAFT = 8,
    DIALOGUE_TRIGGER = 9,
    QUEST_GIVER = 10,
    CRAFT_TABLE = 11,
    GACHA_MACHINE = 12,
    ITEM = 13,
    ITEM_CRATE = 14,
    STORAGE_ZORV = 15,
};

// The worlds of the campaign: the hub, the tutorial, the tournament lobby, and those generated from segments.
class WorldDefs {
public:
    static constexpr std::string_view kTutorialID = "Tutorial";
    static constexpr std::string_view kTutorialEntranceID = "SegmentedWorldPortal";
    static constexpr std::string_view kTutorialExitID = "TutorialWorld";
    static constexpr std::string_view kZenholdID = "Zenhold";
    static constexpr std::string_view kZenholdChambersEntranceID = "ZenholdCouncilChambers";
    static constexpr std::string_view kZenholdPortalEntranceID = "ZenholdPortal";
    static constexpr std::string_view kZenholdHealingCenterEntranceID = "ZenholdHealingCenter";
    static constexpr std::string_view kPostwickEntrance = "ZenholdPostwickPortal";
    static constexpr std::string_view kTournamentLobbyID = "TournamentLobby";
    static constexpr std::string_view kTournamentLobbyOrganiserPortalEntranceID = "TournamentLobbyOrganiserPortal";
    static constexpr std::string_view kTournamentLobbySidePortalEntranceID = "TournamentLobbySidePortal";
    static constexpr std::string_view kSegmentedWorldEnteranceID = "SegmentedWorldPortal";
    static constexpr std::string_view kCouponBackgroundID = "Quenna";
    static constexpr float kChanceOfRareKibboPerWorld = 0.3f;

    static void SetUp();
    static void Remove();

    static bool IsIDActive(std::string_view id);
    // Whether the world is generated from segments.
    static bool IsSegmented(std::string_view id);
    static bool IsDimensionPortal(std::string_view id);
    static std::string SegmentID(std::string_view id);
    static std::string MaterialID(std::string_view id);
    static float SegmentWidth(std::string_view id);
    static float SegmentDepth(std::string_view id);
    static std::vector<std::string> NodeSetIDs(std::string_view id);
    // Wild species, in their first forms, and parts that are at home in a generated world.
    static std::vector<std::string> Natives(std::string_view id);
    static std::vector<std::string> Finds(std::string_view id);
    // The music that a player hears first there; none in the tutorial.
    static std::string Tune(std::string_view id);
    // Whether the camera stays between two corners.
    static bool IsWorldLockedToBounds(std::string_view id);
    static glm::vec3 BoundsMin(std::string_view id);
    static glm::vec3 BoundsMax(std::string_view id);

    // The generated worlds that the dimension portal leads to.
    static int SegmentedWorldIDCount();
    static std::optional<std::string> GetSegmentedWorldID(int index);
    static std::optional<std::string> GetRandomSegmentedWorldID(const std::vector<std::string>& excludingIDs);

    // How many places of each kind to fill in a world of so many segments. A kind without a limit isn't in the map.
    using Limits = std::map<ePlaceholderType, int>;
    static Limits GetEmptyLimitDict(int number);
    static Limits GetLimits(std::string_view worldID, int worldSize);

private:
    static std::vector<std::string> SegmentedWorldIDs();
};
