/*
 * Gives names to the achievement ids, so that other code never spells out the strings. The numbers
 * in the names are only for the reader: the targets come from a separate table in
 * GetAchievementTarget, and a new achievement with a count needs an entry there as well.
 */
#pragma once

#include <string_view>

// The achievements of the games service and what each asks for.
class SocialDefs {
public:
    static constexpr std::string_view ACH_DEFEAT_TRAINERS_50 = "glimora_reached_01";
    static constexpr std::string_view ACH_DEFEAT_TRAINERS_100 = "glimora_reached_02";
    static constexpr std::string_view ACH_DEFEAT_TRAINERS_200 = "glimora_reached_03";
    static constexpr std::string_view ACH_EARN_BADGES_10 = "glimora_reached_04";
    static constexpr std::string_view ACH_EARN_BADGES_20 = "glimora_reached_05";
    static constexpr std::string_view ACH_EARN_BADGES_30 = "glimora_reached_06";
    static constexpr std::string_view ACH_DEFEAT_COUNCIL_1 = "glimora_reached_07";
    static constexpr std::string_view ACH_DEFEAT_COUNCIL_2 = "glimora_reached_08";
    static constexpr std::string_view ACH_DEFEAT_COUNCIL_3 = "glimora_reached_09";
    static constexpr std::string_view ACH_DEFEAT_COUNCIL_4 = "glimora_reached_10";
    static constexpr std::string_view ACH_DEFEAT_COUNCIL_5 = "glimora_reached_11";
    static constexpr std::string_view ACH_DEFEAT_COUNCIL_6 = "glimora_reached_12";
    static constexpr std::string_view ACH_LVL_KIBBO_TO_10 = "glimora_reached_13";
    static constexpr std::string_view ACH_LVL_KIBBO_TO_20 = "glimora_reached_14";
    static constexpr std::string_view ACH_LVL_KIBBO_TO_30 = "glimora_reached_15";
    // This one and the next are reached by doing a thing once. They have no entry in the target
    // table, so GetAchievementTarget returns 0 for them.
    static constexpr std::string_view ACH_CAPTURE_FIRST_KIBBO = "glimora_reached_16";
    static constexpr std::string_view ACH_COMBINE_KIBBO = "glimora_reached_17";

    // How many trainers, badges, council members or levels it takes; 0 for any other achievement.
    static float GetAchievementTarget(std::string_view id);
};
