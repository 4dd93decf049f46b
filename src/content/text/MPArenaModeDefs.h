#pragma once

#include "content/text/LocalizedText.h"

// What the arena says.
struct MPArenaModeDefs {
    // The player comes from the campaign for the arena alone: the world opens it at once.
    static inline bool isSPtoArenaMode = false;

    static constexpr LocalizedText ARENA_ATTACK_OUTCOME_HEADING{"ARENA_ATTACK_OUTCOME_HEADING", eGooglePage::Arena};
    static constexpr LocalizedText ARENA_OUTCOME_WIN_HEADING{"ARENA_OUTCOME_WIN_HEADING", eGooglePage::Arena};
    static constexpr LocalizedText ARENA_OUTCOME_LOSE_HEADING{"ARENA_OUTCOME_LOSE_HEADING", eGooglePage::Arena};
    static constexpr LocalizedText ARENA_DEFENSE_TEAM_SUBHEADING{"ARENA_DEFENSE_TEAM_SUBHEADING", eGooglePage::Arena};
    static constexpr LocalizedText ARENA_DEFENSE_TEAM_OUTCOME_WIN_HEADING_2{"ARENA_DEFENSE_TEAM_OUTCOME_WIN_HEADING_2",
                                                                            eGooglePage::Arena};
    static constexpr LocalizedText ARENA_DEFENSE_TEAM_OUTCOME_LOSE_HEADING_2{
        "ARENA_DEFENSE_TEAM_OUTCOME_LOSE_HEADING_2", eGooglePage::Arena};
    static constexpr LocalizedText ARENA_RUN_WARNING{"ARENA_RUN_WARNING", eGooglePage::Arena};
    static constexpr LocalizedText ARENA_TROPHIES{"ARENA_TROPHIES", eGooglePage::Arena};
    static constexpr const char* ARENA_REWARD_TIER = "{0}-{1}";  // places

    // Any other by its key.
    static std::string Text(std::string_view id) { return LocalizedText{id, eGooglePage::Arena}().value_or(""); }
};
