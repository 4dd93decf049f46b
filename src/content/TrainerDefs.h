#pragma once

#include "content/ProductContentData.h"
#include "content/TrainerData.h"

// The trainers, gym leaders and council members of the campaign.
class TrainerDefs {
public:
    static constexpr std::string_view kTutorialTrainerID = "TrainerTutorial";
    static constexpr std::string_view kTutorialGymLeaderID = "TrainerTutorialGymLeader";
    static constexpr std::string_view kGarageIntroTrainerID = "TrainerGarageIntro";
    static constexpr std::string_view kCouncilMemberID = "TrainerCouncil{0}";
    static constexpr std::string_view kMysteriousZorvCouncilMemberID = "TrainerCouncilMysteriousZorv";
    static constexpr std::string_view kMysteriousZorvGymLeaderID = "TrainerGymLeader24";

    static void SetUp();
    static void Remove();

    static bool IsIDActive(std::string_view id);
    static std::string AssetID(std::string_view id);
    // The picture of a leader's gym.
    static std::string GymAssetID(std::string_view id);
    static eTrainerType Type(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> DialoguePreBattle1(std::string_view id);
    static std::optional<std::string> DialoguePreBattle2(std::string_view id);
    static std::optional<std::string> DialoguePreBattle3(std::string_view id);
    static std::optional<std::string> DialoguePostBattle(std::string_view id);
    // One of the lines before the battle.
    static std::optional<std::string> GetRandomPreBattleDialogue(std::string_view id);
    // What the trainer says to somebody who has won so many times already.
    static std::optional<std::string> GetPreBattleDialogue(std::string_view id, int timesBeaten);

    // Those that a generated world may place.
    static std::vector<std::string> TrainerIDs();
    static std::vector<std::string> GymLeaderIDs();

    // The creatures and items that the trainer always has, if any.
    static KibboList Kibboies(std::string_view id);
    // The species that the trainer raises. The team is made of those that the player can know by now, as they are then.
    static std::vector<std::string> Favourites(std::string_view id);
    static ItemCounts Items(std::string_view id);
    static std::vector<ProductContentData> RewardProducts(std::string_view id);

    // Nothing for a trainer that doesn't exist.
    static std::shared_ptr<TrainerData> GetNewTrainerData(std::string_view id);
    // One of those whom the player has beaten least often, who have something new to say. Exclude all, and it is any of
    // them.
    static std::shared_ptr<TrainerData> GetNewRandomTrainerData(const std::vector<std::string>& excluding);
    static std::shared_ptr<TrainerData> GetNewRandomGymLeaderData(const std::vector<std::string>& excluding);

    // The badges that it takes to face a council member, numbered from 1.
    static int GetCouncilMemberBadgeRequirement(int councilMember);
    static int GetRandomGymLeaderBadgeID();
};
