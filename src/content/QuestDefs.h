#pragma once

#include "content/ProductContentData.h"
#include "content/QuestGiverData.h"

// The quests that people of the campaign's worlds give: bring one of some items for a reward.
class QuestDefs {
public:
    static constexpr std::string_view kFTUEQUest = "QuestPresident1";
    static constexpr std::string_view kQuestPlushSuitKibboID = "QuestMascotKibbo";
    static constexpr std::string_view kQuestEggKibboID = "QuestMasyQuarmond";

    static void SetUp();
    static void Remove();

    static int Count();
    static std::optional<std::string> GetID(int index);
    static bool IsIDActive(std::string_view id);
    static int BadgeRequirement(std::string_view id);
    // The quest that must be complete before; empty if none.
    static std::string CompleteRequirement(std::string_view id);
    static std::string GiverAssetID(std::string_view id);
    static bool IsWanderer(std::string_view id);
    static std::vector<std::string> SolutionIDs(std::string_view id);
    static std::vector<ProductContentData> RewardProducts(std::string_view id);

    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> GiverName(std::string_view id);
    static std::optional<std::string> Description(std::string_view id);
    static std::optional<std::string> ActiveDialogue(std::string_view id);
    static std::optional<std::string> RejectDialogue(std::string_view id);
    static std::optional<std::string> AcceptDialogue(std::string_view id);
    static std::optional<std::string> CompleteDialogue(std::string_view id);

    // Nothing for a quest that doesn't exist.
    static std::shared_ptr<QuestGiverData> GetNewQuestGiverData(std::string_view id);
    static std::vector<std::string> ConvertGuestIDListToAssetIds(const std::vector<std::string>& questIDs);
};
