/*
 * Splits the XP of a win between the Kibbo on the field and the others who fought, dropping
 * fractions.
 */
#include "battle/rules/Experience.h"

#include <utility>

std::vector<Experience::Share> Experience::SharesOf(int xp, KibboList fighters,
                                                    const std::shared_ptr<KibboData>& onField) {
    std::erase(fighters, onField);
    const auto total = static_cast<float>(xp);
    const auto others = static_cast<float>(fighters.size());
    // With two others, 100 XP become 50, 25 and 25; alone, the cap leaves it 100.
    const float ownShare = std::min(1.5f / (others + 1), 1.0f);
    const float otherShare = (1 - ownShare) / std::max(others, 1.0f);
    std::vector<Share> shares{{onField, static_cast<int>(total * ownShare)}};
    for (const auto& kibboData : fighters) shares.push_back({kibboData, static_cast<int>(total * otherShare)});
    return shares;
}
