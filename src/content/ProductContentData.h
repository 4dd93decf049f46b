#pragma once

#include <nlohmann/json_fwd.hpp>

#include "content/RewardData.h"

enum class eItemType { NONE = 0, ALL = 1, ITEM = 2, PART = 3, TOURNAMENT_TICKET = 4 };

// What narrows down the rewards of a product.
struct ProductContentParametersData {
    std::optional<std::vector<std::string>> ids;  // what to choose from; any if none
    int divisionGuarantee = 0;
    int level = 0;
    eItemType itemType = eItemType::ALL;
};

// One line of what a product, trainer, quest, tournament event or gacha pull contains.
struct ProductContentData {
    int quantity = 0;
    eRewardType rewardType = eRewardType::NONE;
    std::optional<ProductContentParametersData> parameters;

    // The item, species or avatar, where the contents name one.
    std::optional<std::string> FirstId() const {
        return parameters && parameters->ids && !parameters->ids->empty() ? std::optional(parameters->ids->front())
                                                                          : std::nullopt;
    }

    // From {"quantity": 1, "reward": "ITEM", "parameters": {...}}, as the tables and the server write it.
    static ProductContentData Read(const nlohmann::ordered_json& content);
    static std::vector<ProductContentData> ReadList(const nlohmann::ordered_json& contents);

    // What remains of a list that came from a server: money, items, creatures and avatars can be had so, in amounts
    // that a player can look through.
    static constexpr int kMostPieces = 100;
    static std::vector<ProductContentData> Sensible(std::vector<ProductContentData> contents);
};
