/*
 * Tells by id whether a feature is active. The methods are static and share one table, so SetUp()
 * comes before the questions.
 */
#pragma once

#include <optional>
#include <string>
#include <string_view>

// Features that the content packs can switch off.
class KillSwitchDefs {
public:
    // These ids are looked up as rows of the table, so both have to be changed together.
    static constexpr std::string_view kFeatureNotificationPromptFTUE = "notification_prompt_ftue";
    static constexpr std::string_view kFeatureNotificationPromptCatch = "notification_prompt_catch";
    static constexpr std::string_view kFeatureNotificationPromptTournament = "notification_prompt_tournament";

    static void SetUp();
    static void Remove();
    static bool IsFeatureActive(std::string_view id);
    static int idCount();
    static std::optional<std::string> GetID(int index);
};
