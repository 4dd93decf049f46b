#pragma once

#include <string_view>

// What the server tells without being asked. The data is one JSON object; where it is a record of its own, that stands
// with the requests of its area, else it is what the name says: a user, a bot, a pickup ...

inline constexpr std::string_view ES_SESSION_START = "session:start", ES_SESSION_END = "session:end",
                                  ES_SESSION_TAKEN_OVER = "session:taken-over",  // another device has signed in
                                  ES_SESSION_KEEP_ALIVE = "session:keep-alive",  // silence ends a session
                                  ES_EMOTE_P2P = "emote:p2p", ES_EMOTE_ROOM = "emote:room";

// The room that one is in
inline constexpr std::string_view ES_ROOM_USER_ADDED = "room:user-added", ES_ROOM_USER_REMOVED = "room:user-removed",
                                  ES_ROOM_USER_STATE_CHANGED = "room:user-state-changed",
                                  ES_ROOM_USER_MODIFIED = "room:user-modified", ES_ROOM_BOT_ADDED = "room:bot-added",
                                  ES_ROOM_BOT_REMOVED = "room:bot-removed",
                                  ES_ROOM_BOT_STATE_CHANGED = "room:bot-state-changed",
                                  ES_ROOM_WILD_KIBBO_ADDED = "room:wild-kibbo-added",
                                  ES_ROOM_WILD_KIBBO_REMOVED = "room:wild-kibbo-removed",
                                  ES_ROOM_WILD_KIBBO_STATE_CHANGED = "room:wild-kibbo-state-changed",
                                  ES_ROOM_PICKUP_ADDED = "room:pickup-added",
                                  ES_ROOM_PICKUP_REMOVED = "room:pickup-removed",
                                  ES_RAID_BOSS_ADDED = "shard:raid-boss-added",
                                  ES_RAID_BOSS_REMOVED = "shard:raid-boss-removed",
                                  ES_RAID_BOSS_STATE_CHANGED = "shard:raid-boss-state-changed",
                                  ES_INCENTIVE_NPC_CREATE = "incentive:npc_create";

// The player's own things
inline constexpr std::string_view ES_VIDEO_REWARD_GLIMMET = "incentive:reward", ES_VIDEO_REWARD = "ironsource:reward",
                                  ES_CHALLENGE_COMPLETE = "challenge:complete",
                                  ES_SHINY_POTION_EXPIRED = "shiny-potion:shiny-potion-expired";

// Friends and trades
inline constexpr std::string_view ES_FRIEND_CHANGED = "friend:changed",
                                  ES_FRIEND_DONATION = "friend:donation",
                                  ES_TRADE_REQUEST_SUBMIT = "trade:request-submit",
                                  ES_TRADE_OFFER_SUBMIT = "trade:offer-submit",
                                  ES_TRADE_OFFER_ACCEPTED = "trade:offer-accepted",
                                  ES_TRADE_OFFER_REJECTED = "trade:offer-rejected";

// Battles
inline constexpr std::string_view ES_BATTLE_INVITE_RECEIVED = "battle-invite:received",
                                  ES_BATTLE_INVITE_DECLINED = "battle-invite:declined",
                                  ES_BATTLE_INVITE_ACCEPTED = "battle-invite:accepted",
                                  ES_BATTLE_INVITE_REVOKED = "battle-invite:revoked", ES_BATTLE_START = "battle:start",
                                  ES_BATTLE_MOVE_TIMER_STARTED = "battle:move-timer-started",
                                  ES_BATTLE_TURN_RESULT = "battle:turn-result";

// What goes on by the calendar
inline constexpr std::string_view ES_ARENA_EVENT_STARTED = "arena:event-started",
                                  ES_ARENA_EVENT_PHASE_CHANGE = "arena:event-phase-change",
                                  ES_ZORA_EVENT_BUILD_UP = "zora:event-build-up",
                                  ES_ZORA_EVENT_STARTED = "zora:event-started",
                                  ES_ZORA_EVENT_PHASE_CHANGE = "zora:event-phase-change",
                                  ES_MOVING_KIBBOS_ACTIVE = "moving-kibbos:active",
                                  ES_MOVING_KIBBOS_GRACE = "moving-kibbos:grace",
                                  ES_MOVING_KIBBOS_END = "moving-kibbos:end",
                                  ES_MOVING_KIBBOS_MAINTENANCE = "moving-kibbos:maintenance",
                                  ES_MOVING_KIBBOS_CLAIMED_REWARD = "moving-kibbos:claimed-reward",
                                  ES_MOVING_KIBBOS_PRE_TELEPORT = "moving-kibbos:pre-teleport",
                                  ES_MOVING_KIBBOS_TELEPORT = "moving-kibbos:teleport",
                                  ES_MOVING_KIBBOS_POST_TELEPORT = "moving-kibbos:post-teleport";
