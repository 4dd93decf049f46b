/*
 * Follows one battle at a time, from the server's start message to its last turn, and holds its
 * state for the screens. Begin stops listening for starts and listens for move timers and turn
 * results instead. In a turn the timer starts, SelectMove sends the choice, and Take stores the
 * result, queues it and raises TurnResultEvent. The turn number grows with each result, so that
 * late answers to earlier requests can be told apart. Leave and Disconnected raise it as well, for
 * the same reason.
 */
#include "net/NetworkBattleAPI.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/ServerTimeController.h"
#include "app/TimeServer.h"
#include "content/multiplayer/MPBotData.h"
#include "content/multiplayer/MPPlayerData.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "content/multiplayer/MPZoraSaleData.h"
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkSessionAPI.h"
#include "net/wire/Room.h"

void NetworkBattleAPI::OnCreate() {
    _session = object().Get<NetworkSessionAPI>();
    _player = object().Get<NetworkPlayerAPI>();
}

void NetworkBattleAPI::SetActiveAvailableHandlers(bool isAvailable) {
    if (isAvailable) _session->On(ES_BATTLE_START, this, &NetworkBattleAPI::BattleStartHandler);
    else _session->Off(ES_BATTLE_START, this);
}

void NetworkBattleAPI::SetActiveInBattleHandlers(bool isAvailable) {
    if (isAvailable) {
        _session->On(ES_BATTLE_MOVE_TIMER_STARTED, this, &NetworkBattleAPI::MoveTimerHandler);
        _session->On(ES_BATTLE_TURN_RESULT, this, &NetworkBattleAPI::TurnResultHandler);
    } else {
        _session->Off(ES_BATTLE_MOVE_TIMER_STARTED, this);
        _session->Off(ES_BATTLE_TURN_RESULT, this);
    }
}

// ---- The beginning

static std::shared_ptr<MPOpponentData> MakeEnemy(std::string_view battleType, const Wire::Value& told) {
    const auto make = [&]<class Enemy>(eMPOpponentType type, std::shared_ptr<Enemy> enemy) {
        enemy->SetFromDict(told, true, true);
        // Set after SetFromDict, so the kind of battle has the last word on the type.
        enemy->type = type;
        return enemy;
    };
    using Types = BattleTypes;
    using enum eMPOpponentType;
    if (battleType == Types::kBattleTypePVWM) return make(WILD_KIBBO, std::make_shared<MPOpponentData>());
    if (battleType == Types::kBattleTypePvMK) return make(MOVING_KIBBO, std::make_shared<MPOpponentData>());
    if (battleType == Types::kBattleTypePVCB) return make(CUSTOM_BATTLE, std::make_shared<MPOpponentData>());
    if (battleType == Types::kBattleTypePVRB) return make(RAID_BOSS, std::make_shared<MPRaidBossData>());
    if (battleType == Types::kBattleTypePVS) return make(ZORA_SALE_QUENNA, std::make_shared<MPZoraSaleQuennaData>());
    if (battleType == Types::kBattleTypePVB) return make(BOT, std::make_shared<MPBotData>());
    if (battleType == Types::kBattleTypePVP || battleType == Types::kBattleTypePVF || battleType == Types::kBattleTypePVA)
        return make(USER, std::make_shared<MPUserData>());
    // Begin calls this before it changes a member, so an unknown kind leaves the state as it was.
    throw Wire::Mismatch("no such kind of battle: " + std::string(battleType));
}

void NetworkBattleAPI::BattleStartHandler(const Json::Value& told) {
    if (!_player->data || _http.CanTake([&] { Begin(Wire::As<BattleStartResponse>(told)); })) return;
    _http.Send(GetRoomDetails{});  // the player isn't in it
}

void NetworkBattleAPI::Begin(const BattleStartResponse& start) {
    // Cooldowns, meta and opponent are read into locals first: a message that throws leaves id,
    // enemy and handlers untouched. The player's own data is the exception, as the last check
    // needs it filled.
    MoveCooldowns cooldowns;
    if (start.player.contains("move_log")) Wire::Read(start.player["move_log"], cooldowns);
    auto newMeta = std::make_shared<MPBattleMetaData>();
    if (start.battle_type == kBattleTypePVA)
        newMeta = std::make_shared<MPArenaBattleMetaData>(Wire::As<MPArenaBattleMetaData>(start.meta));
    const auto opponent = MakeEnemy(start.battle_type, start.opponent);
    if (!opponent->GetFirstToFight()) throw Wire::Mismatch("nobody to fight against");
    _player->data->SetFromDict(start.player, false, false, false, _player->deckSlotData.maxDeckSlots);
    if (!_player->data->GetFirstToFight()) throw Wire::Mismatch("nobody to fight with");
    enemy = opponent;

    SetActiveAvailableHandlers(false);
    SetActiveInBattleHandlers(true);
    id = start.battle_id;
    type = start.battle_type;
    meta = newMeta;
    moveCooldowns = cooldowns;
    turnResult = eMPBattleTurnResult::NONE;
    turnActDatas.clear();
    turns.clear();
    turnPlayerData = turnEnemyData = nullptr;
    ClearTimer();
    // Raised when the whole state is in place, because listeners may read it at once.
    StartEvent(type, enemy);
    _player->GetDetails(ePlayerDataParams::CURRENCY);
}

// ---- A turn

void NetworkBattleAPI::SelectingMove() {
    // The turn's result can overtake this answer. Starting the countdown then would leave 180
    // seconds running with no result due, and end in a disconnect; the remembered turn number
    // prevents that. An error disconnects whichever turn it is.
    _http.Send<eBattleReadyError>(ReadyForBattleMove{id}, [this, turn = _turn](auto error, const Nothing*) {
        if (error != eBattleReadyError::NONE) _session->Disconnect(eNetSessionDisconnectType::BATTLE_READY_FAILED);
        else if (turn == _turn) timeOutCount = kTimeOut;
    });
}

// The time for a choice runs at the server, also while the news of it is under way. What seems to take longer than a
// session lives is a clock that was put right.
static float SecondsSince(double sent) {
    static constexpr double kLongestWay = 15;
    const bool isItsClock = TimeServer::address.empty() && App::serverTime && App::serverTime->valid();
    if (sent <= 0 || !isItsClock) return 0;
    // Sent at 1000 and read at 1002.5 gives 2.5 seconds. Read at 1020 it would be 20, beyond the
    // limit of 15, and read at 998 it would be negative; both give 0.
    const double seconds = App::serverTime->now() - sent;
    return seconds > 0 && seconds < kLongestWay ? static_cast<float>(seconds) : 0;
}

void NetworkBattleAPI::MoveTimerHandler(const BattleMoveTimeResponse& timer) {
    timerData.emplace(static_cast<float>(timer.timeout));
    // Taking off at most time - 1 keeps a late message from using up the whole timer: with a time
    // of 5 and 9 seconds under way, 4 are taken off.
    timerData->ManualUpdate(std::min(SecondsSince(timer.sent), timerData->time - 1));
    MoveTimerStartedEvent(*timerData);
}

void NetworkBattleAPI::SelectMove(eMPBattleMoveType moveType, const std::string& kibboNetId,
                                  std::optional<std::string> moveId) {
    // The exchange runs before the type is looked at, so the first move uses up the allowance in
    // whatever kind of battle.
    const bool mayBeLate = std::exchange(isArenaBattleTutorialFirstMove, false) && type == kBattleTypePVA;
    if (isTimerExpiredOrSkipped() && !mayBeLate) return;
    MoveSelectedEvent();
    // The timer is set aside, not stopped: OnUpdate goes on counting it. With 12 seconds left at
    // sending and a refusal 2 seconds later, the player gets 10 back. If it runs out meanwhile,
    // isTimerExpired is set and a refusal brings no timer back.
    _timerOfSentMove = std::exchange(timerData, std::nullopt);
    isTimerSkipped = true;
    const SelectBattleMove move{id, std::string(NameOf(moveType)), kibboNetId, std::move(moveId)};
    _http.Send<eBattleMoveSelectError>(move, [this, turn = _turn](eBattleMoveSelectError error, const Nothing*) {
        // An answer from an earlier turn must not touch the flags and the timer of the present
        // one.
        if (turn != _turn) return;
        if (error != eBattleMoveSelectError::NONE) {  // the player chooses again, in what is left of the time
            isTimerSkipped = false;
            timerData = std::exchange(_timerOfSentMove, std::nullopt);
        }
        MoveSelectFinishedEvent(error);
    });
}

void NetworkBattleAPI::OnUpdate() {
    const float seconds = Engine::Get().clock.realDelta;
    if (timeOutCount > 0) {
        // Stopping at exactly 0 makes the test below hit, and the outer one fail from the next
        // frame on, so each countdown disconnects once. With 0.01 left and a frame of 0.016 the
        // result is 0, not -0.006.
        timeOutCount = std::max(timeOutCount - seconds, 0.f);
        if (timeOutCount == 0) _session->Disconnect(eNetSessionDisconnectType::BATTLE_TIMED_OUT);
    }
    for (auto* timer : {&timerData, &_timerOfSentMove}) {
        if (!*timer || (*timer)->ManualUpdate(seconds)) continue;
        timer->reset();
        isTimerExpired = true;
    }
}

void NetworkBattleAPI::TurnResultHandler(const Json::Value& told) {
    if (!_http.CanTake([&] { Take(Wire::As<BattleTurnResultResponse>(told)); })) Leave();
}

void NetworkBattleAPI::Leave() {
    _http.Send(GetRoomDetails{});  // who asks about the room isn't in a battle
    // Answers to moves still under way now belong to an old turn and are dropped.
    ++_turn;
    timeOutCount = 0;
    EndBattle();
    turnResult = eMPBattleTurnResult::RUN;
    turnActDatas.clear();
    // Both sides share one empty object, so whoever reads the queued turn finds no null there.
    turnPlayerData = turnEnemyData = std::make_shared<MPBattleTurnOpponentData>();
    turns.push_back({turnResult, turnActDatas, turnPlayerData, turnEnemyData});
    TurnResultEvent();
}

void NetworkBattleAPI::Take(const BattleTurnResultResponse& result) {
    using enum eMPBattleTurnResult;
    // Only a WIN turns into ABANDONED; CAUGHT stays CAUGHT even if the flag is set.
    const eMPBattleTurnResult told = result.outcome == WIN && result.battle_abandoned ? ABANDONED : result.outcome;
    const eRewardSource source = told == CAUGHT ? eRewardSource::BATTLE_CAPTURE : eRewardSource::BATTLE;
    // Held back until the opponent's data is built as well. If either throws, both members still
    // belong to the turn before.
    auto newPlayerData = std::make_shared<MPBattleTurnOpponentData>(result.player_datas.player, source);
    turnEnemyData = std::make_shared<MPBattleTurnOpponentData>(result.player_datas.opponent, source);
    turnPlayerData = std::move(newPlayerData);

    ++_turn;
    ClearTimer();
    timeOutCount = 0;
    // Persist needs the previous outcome to tell a forced switch from a free one, so it is taken
    // out before the new one replaces it.
    const eMPBattleTurnResult last = std::exchange(turnResult, told);
    turnActDatas = result.turn_datas;
    for (const auto& act : turnActDatas) Persist(*act, last);
    moveCooldowns = turnPlayerData->moveCooldowns;
    // After these three outcomes the battle goes on. Any other ends it before TurnResultEvent, so
    // listeners then find id and type empty and have to go by turnResult or the queue.
    if (turnResult != CONTINUE && turnResult != ASK_SWITCH && turnResult != FORCE_SWITCH) EndBattle();
    if (turnPlayerData->IsAttacksToLearnStateRequired())
        NetworkPlayerAPI::RememberLessons(turnPlayerData->attacksToLearnData->Give().dump());
    if (turnPlayerData->IsRewardStateRequired() && _player->data)
        _player->data->ApplyRewardDatas(turnPlayerData->rewardDatas);
    turns.push_back({turnResult, turnActDatas, turnPlayerData, turnEnemyData});
    TurnResultEvent();
    if (turnResult == ABANDONED) AbandonedEvent();
}

// Counts for the battle's record what both sides have dealt out, and whom they have sent in of their own will.
void NetworkBattleAPI::Persist(const MPBattleActData& act, eMPBattleTurnResult lastResult) const {
    MPBattleInfo* battle = MPSharedStateInfo::battleInfo.get();
    if (!battle || !_player->data) return;
    const bool isPlayer = act.attackerNetId == _player->data->netId;
    if (const auto* attack = dynamic_cast<const MPBattleActAttackData*>(&act)) {
        int& damage = isPlayer ? battle->cumulativeDamageToOpponent : battle->cumulativeDamageToPlayer;
        // What an attacker does to itself is left out: effects of 30 on the other side and 5 on
        // itself add 30.
        for (const MPBattleActAttackEffectData& effect : attack->effectDatas)
            if (!effect.toSelf) damage += effect.damage;
    } else if (act.type == eMPBattleActType::SWITCH) {
        // FORCE_SWITCH obliges the player, ASK_SWITCH the opponent. If the last turn ended with
        // ASK_SWITCH, a switch by the opponent isn't counted, while one by the player adds 1 to
        // playerKibboSwaps.
        const bool hadTo =
            lastResult == (isPlayer ? eMPBattleTurnResult::FORCE_SWITCH : eMPBattleTurnResult::ASK_SWITCH);
        if (!hadTo) ++(isPlayer ? battle->playerKibboSwaps : battle->opponentKibboSwaps);
    }
}

// ---- The end

void NetworkBattleAPI::ClearTimer() {
    timerData.reset();
    _timerOfSentMove.reset();
    // With both flags down SelectMove accepts a choice again, which is why each new turn comes
    // through here.
    isTimerExpired = isTimerSkipped = false;
}

void NetworkBattleAPI::EndBattle() {
    ClearTimer();
    id.clear();
    type.clear();
    // This doesn't bring back the handler for starts: a screen has to call
    // SetActiveAvailableHandlers before the next battle can be heard.
    SetActiveInBattleHandlers(false);
}

// Unlike Leave, this queues no last turn and raises no event. Turns that haven't been told yet are
// dropped, and the enemy with them.
void NetworkBattleAPI::Disconnected() {
    ++_turn;
    timeOutCount = 0;
    SetActiveAvailableHandlers(false);
    EndBattle();
    turns.clear();
    enemy = nullptr;
}
