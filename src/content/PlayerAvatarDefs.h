#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/Currency.h"

// Which avatars to choose from.
struct AvatarIDListParams {
    std::optional<std::vector<std::string>> overrideStartingIds;  // instead of the whole table
    bool isGacha = false;
};

// How the player can look in the campaign.
class PlayerAvatarDefs {
public:
    static constexpr int kWorthIfOwned = 5000;  // coins, for who gets an avatar again

    static void SetUp();
    static void Remove();

    static int idCount();
    static std::optional<std::string> GetId(int index);
    static bool ContainsAvatarID(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::string AssetID(std::string_view id);
    static int DisplayOrder(std::string_view id);
    static std::string Category(std::string_view id);
    static eCurrencyType CurrencyType(std::string_view id);
    // Negative for an avatar that isn't sold.
    static int Cost(std::string_view id);
    static bool IncludeInGacha(std::string_view id);
    // The council members to beat for it; negative for an avatar that is bought or won otherwise.
    static int CouncilRequirement(std::string_view id);

    static std::vector<std::string> GetIDs(const AvatarIDListParams& params);
    // The player's own avatars first.
    static std::vector<std::string> OrderAvatarsByOwnership(const std::vector<std::string>& ids);

    static bool IsAvatarLockedForCouncilLevel(std::string_view id, int councilMembersDefeated);
    // Whether it is a reward of the council at all.
    static bool IsAvatarLockedByCouncilLevel(std::string_view id);
};
