/*
 * Looks up the target of an achievement in a fixed table.
 */
#include "content/SocialDefs.h"

#include <utility>

float SocialDefs::GetAchievementTarget(std::string_view id) {
    static constexpr std::pair<std::string_view, float> kTargets[] = {
        {ACH_DEFEAT_TRAINERS_50, 50}, {ACH_DEFEAT_TRAINERS_100, 100}, {ACH_DEFEAT_TRAINERS_200, 200},
        {ACH_EARN_BADGES_10, 10},     {ACH_EARN_BADGES_20, 20},       {ACH_EARN_BADGES_30, 30},
        {ACH_DEFEAT_COUNCIL_1, 1},    {ACH_DEFEAT_COUNCIL_2, 2},      {ACH_DEFEAT_COUNCIL_3, 3},
        {ACH_DEFEAT_COUNCIL_4, 4},    {ACH_DEFEAT_COUNCIL_5, 5},      {ACH_DEFEAT_COUNCIL_6, 6},
        {ACH_LVL_KIBBO_TO_10, 10},    {ACH_LVL_KIBBO_TO_20, 20},      {ACH_LVL_KIBBO_TO_30, 30},
    };
    // The ids are compared whole. An achievement without an entry ends up at 0, so a caller that
    // works out a percentage must check for that before dividing.
    for (const auto& [achievement, target] : kTargets) {
        if (achievement == id) return target;
    }
    return 0;
}
