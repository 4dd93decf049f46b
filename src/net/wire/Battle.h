#pragma once

#include "content/multiplayer/MPBattleActData.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "net/wire/BattleTypes.h"
#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Battles: asking for one, inviting players, and what goes to and fro in each turn. The server decides everything.

// ---- Inviting a player

struct SendInviteResponse {
    std::string battle_invite_id, battle_type;
    float battle_invite_ttl = 0;  // seconds
    std::string token;            // to take it back
    WIRE_FIELDS(battle_invite_id, battle_type, battle_invite_ttl, token)
};
struct CreateBattleInvite {
    static constexpr Request kRequest{"/session/battle-invite/create", eSessionKey::FIRST, true};
    using Reply = SendInviteResponse;
    std::string opponent_player_id, battle_type;  // PVP in the same room, PVF for friends
    WIRE_FIELDS(opponent_player_id, battle_type)
};
struct AnswerBattleInvite {
    static constexpr Request kRequest{"/session/battle-invite/response", eSessionKey::FIRST, true};
    using Reply = Nothing;
    std::string token;
    bool accept = false;
    WIRE_FIELDS(token, accept)
};
struct RevokeBattleInvite {
    static constexpr Request kRequest{"/session/battle-invite/revoke"};
    using Reply = Nothing;
    std::string token;
    WIRE_FIELDS(token)
};

struct BattleInviteReceivedResponse {
    static constexpr std::string_view kEvent = ES_BATTLE_INVITE_RECEIVED;
    std::string battle_invite_id, battle_type;
    float battle_invite_ttl = 0;  // seconds
    Wire::Value from_player;      // a user
    std::string token;            // to answer
    WIRE_FIELDS(battle_invite_id, battle_type, battle_invite_ttl, from_player, token)
};
struct InviteDeclinedResponse {
    static constexpr std::string_view kEvent = ES_BATTLE_INVITE_DECLINED;
    std::string battle_invite_id;
    bool is_busy = false;  // nobody has seen it
    WIRE_FIELDS(battle_invite_id, is_busy)
};
struct InviteAcceptedResponse {
    static constexpr std::string_view kEvent = ES_BATTLE_INVITE_ACCEPTED;
    std::string battle_invite_id, battle_type;
    Wire::Value opponent;  // a user
    WIRE_FIELDS(battle_invite_id, battle_type, opponent)
};
struct InviteRevokedResponse {
    static constexpr std::string_view kEvent = ES_BATTLE_INVITE_REVOKED;
    std::string battle_invite_id;
    WIRE_FIELDS(battle_invite_id)
};

// ---- Challenging somebody who isn't real

struct FightBot {
    static constexpr Request kRequest{"/session/battle-bot"};
    using Reply = Nothing;
    std::string bot_id;
    WIRE_FIELDS(bot_id)
};
struct FightWildKibbo {
    static constexpr Request kRequest{"/session/battle-wild-kibbo", eSessionKey::LAST};
    using Reply = Nothing;
    std::string wild_kibbo_id;
    WIRE_FIELDS(wild_kibbo_id)
};
struct FightCustomBattle {
    static constexpr Request kRequest{"/session/battle-custom-battle", eSessionKey::LAST};
    using Reply = Nothing;
    std::string battle_config_id;
    WIRE_FIELDS(battle_config_id)
};
struct FightRaidBoss {
    static constexpr Request kRequest{"/session/battle-boss", eSessionKey::LAST, true};
    using Reply = Nothing;
    std::string raid_boss_id, currency;  // "permits" or "coupons"
    WIRE_FIELDS(raid_boss_id, currency)
};
struct ArenaMatchmakingResponse {
    std::string event_id;
    int shard_id = 0, target_trophy_count = 0, attacker_score = 0, defender_score = 0;
    bool found_opponent = false, used_energy = false;
    int energy = 0, attacker_rank = 0;
    WIRE_FIELDS(event_id, shard_id, target_trophy_count, attacker_score, defender_score, found_opponent, used_energy,
                energy, attacker_rank)
};
struct FightArenaBot {
    static constexpr Request kRequest{.path = "/arena/battle/bot", .spends = true, .timeout = 15};
    static constexpr const char* kTutorialOpponentId = "B0700000-0000-0000-0000-000000000001";
    using Reply = ArenaMatchmakingResponse;
    std::string event_id;
    bool use_energy = false, is_tutorial = false;
    WIRE_FIELDS(event_id, use_energy, is_tutorial)
};

// ---- A battle

struct BattleStartResponse {
    static constexpr std::string_view kEvent = ES_BATTLE_START;
    std::string battle_id, battle_type;
    Wire::Value player;    // parts of a player's details, with "move_log"
    Wire::Value opponent;  // a participant of the kind that the type has
    Wire::Value meta = Wire::Value::object();  // MPArenaBattleMetaData, in the arena
    WIRE_FIELDS(battle_id, battle_type, player, opponent, meta)
};
// The player sees the last turn's end and can choose now.
struct ReadyForBattleMove {
    static constexpr Request kRequest{"/session/battle/ready"};
    using Reply = Nothing;
    std::string battle_id;
    WIRE_FIELDS(battle_id)
};
struct BattleMoveTimeResponse {
    static constexpr std::string_view kEvent = ES_BATTLE_MOVE_TIMER_STARTED;
    int timeout = 0;  // seconds; 0: no limit
    double sent = 0;  // since 1970, by the server's clock; 0: an older server
    WIRE_FIELDS(timeout, sent)
};
struct SelectBattleMove {
    static constexpr Request kRequest{"/session/battle/move"};
    using Reply = Nothing;
    std::string battle_id, type;         // a name of eMPBattleMoveType
    std::string owned_kibbo_id;          // who acts; of an ITEM, whom it is for
    std::optional<std::string> move_id;  // the attack, the item, or the Kibbo that comes out
    WIRE_FIELDS(battle_id, type, owned_kibbo_id, move_id)
};
struct BattleTurnResultResponse {
    static constexpr std::string_view kEvent = ES_BATTLE_TURN_RESULT;
    struct Sides {
        Wire::Value player, opponent;  // MPBattleTurnOpponentData
        WIRE_FIELDS(player, opponent)
    };
    eMPBattleTurnResult outcome = eMPBattleTurnResult::NONE;  // for whom it is told
    bool battle_abandoned = false;                            // a WIN because the opponent left
    MPBattleActList turn_datas;
    Sides player_datas;
    WIRE_FIELDS(outcome, battle_abandoned, turn_datas, player_datas)
};
