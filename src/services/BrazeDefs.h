/*
 * Texts that go to the messaging service as attribute keys, event names and property keys.
 * BrazeController also files the last sent values under the attribute keys in the player's saved
 * data, so a changed text counts as a new attribute there and is sent afresh. The text is what
 * goes out, and it may differ from the constant's name.
 */
#pragma once

#include <string_view>

// Names that the messaging service knows.
class BrazeDefs {
public:
    static constexpr const char* USER_PROPERTY_CONSENT = "consent";
    // The spelling is the key itself: another one would start a second attribute beside it.
    static constexpr const char* USER_PROPERTY_ENVIROMENT = "enviroment";
    static constexpr const char* USER_PROPERTY_ASSET_BUNDLE_VERSION = "asset_bundle_version";
    static constexpr const char* USER_PROPERTY_CLIENT_USER_ID = "client_user_id";
    static constexpr const char* USER_PROPERTY_MULTIPLAYER_USERNAME = "multiplayer_username";
    static constexpr const char* USER_PROPERTY_MULTIPLAYER_PLAYER_LEVEL = "multiplayer_player_level";
    static constexpr const char* USER_PROPERTY_MULTIPLAYER_PLAYER_AVATAR = "multiplayer_player_avatar";
    static constexpr const char* USER_PROPERTY_MULTIPLAYER_DIMENSION = "multiplayer_dimension";
    static constexpr const char* USER_PROPERTY_CAMPAIGN_WIN_LAST_KIBBO_GAMES = "campaign_win_last_kibbo_games";
    static constexpr const char* USER_PROPERTY_LAST_ACTIVE_MODE = "mode_last_selected";
    // Counts level 10 and above, and is refreshed only in campaign mode.
    static constexpr const char* USER_PROPERTY_CAMPAIGN_STORAGE_KIBBOS_LEVEL_10 = "campaign_storage_kibbos_level10";
    static constexpr const char* USER_PROPERTY_MULTIPLAYER_PERMITS_HELD = "multiplayer_permits_held";
    static constexpr const char* kGameModeKey = "game_mode";
    static constexpr const char* kSetStateEvent = "SetState";
    static constexpr const char* kSetStateNameKey = "Name";
    static constexpr const char* kKibboGamesStartEvent = "kibbo_games_start";
    static constexpr const char* kKibboGamesEndEvent = "kibbo_games_end";
    static constexpr const char* kKibboGamesResultKey = "kibbo_games_result";
    static constexpr const char* kRaidBattleStartedKey = "multiplayer_raid_battle";
    static constexpr const char* kRaidRewardsCollectedKey = "multiplayer_raid_collect_rewards";
    static constexpr const char* kRaidUpdateEventKey = "multiplayer_raid_update";
    static constexpr const char* kArenaBattleStartedKey = "multiplayer_arena_battle";
    static constexpr const char* kArenaRewardsCollectedKey = "multiplayer_arena_collect_rewards";
    static constexpr const char* kExittingGameEvent = "exit_game";
    // Sent on pausing and on resuming alike; is_paused tells them apart.
    static constexpr const char* kPauseGameEvent = "pause_game";
    static constexpr const char* kPauseGameIsPausedKey = "is_paused";
    // These three serve as event names. A present with rewards logs this one in the campaign or
    // the next in multiplayer, and then the third.
    static constexpr const char* kBrazeRewardSPKey = "braze_reward_sp";
    static constexpr const char* kBrazeRewardMPKey = "braze_reward_mp";
    static constexpr const char* kBrazeRewardEarnKey = "braze_reward_earn";
};
