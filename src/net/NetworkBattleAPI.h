#pragma once

#include <deque>

#include "content/multiplayer/MPBattleData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/wire/Battle.h"

class NetworkHTTP;
class NetworkPlayerAPI;
class NetworkSessionAPI;

enum class eBattleReadyError { UNKOWN, NO_RESPONSE, INVALID_RESPONSE, BATTLE_ID_INVALID, NONE };
enum class eBattleMoveSelectError {
    UNKOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    BATTLE_ID_INVALID,
    TYPE,
    OWNED_KIBBO_ID_INVALID,
    MOVE_ID_ITEM_INVALID,
    MOVE_ID_ATTACK_INVALID,
    MOVE_ID_OWNED_KIBBO_INVALID,
    FAILED,
    SELECT_ATTACK_DOESNT_EXIST,
    NO_MOVE_PP,
    NO_ITEM,
    ZERO_QUANTITY,
    ITEM_UNUSABLE,
    ONLY_AGAINST_WILD_KIBBO,
    NO_KIBBO,
    NOT_SAME_KIBBO,
    COOLDOWN_NOT_EXPIRED,
    NOT_OWNED_KIBBO,
    INVALID_MOVE,
    FAILED_TO_LOAD_BATTLE,
    NONE,
};

// The battle that runs at the server: how it stands, the player's moves, and what each turn has brought.
class NetworkBattleAPI : public Component, public INetworkDisconnected, public BattleTypes {
public:
    static constexpr float kTimeOut = 180;  // seconds that a turn's result may take

    explicit NetworkBattleAPI(NetworkHTTP& http) : _http(http) {}

    // Empty when no battle runs.
    std::string id, type;
    // These, and the last turn, stay until the next battle.
    std::shared_ptr<MPOpponentData> enemy;
    std::shared_ptr<MPBattleMetaData> meta;
    std::optional<MPBattleTimerData> timerData;  // while the player may choose
    bool isTimerExpired = false;                 // too late for this turn
    bool isTimerSkipped = false;                 // the player has chosen
    bool isTimerExpiredOrSkipped() const { return isTimerExpired || isTimerSkipped; }
    // In the arena's tutorial, the first move may come late.
    bool isArenaBattleTutorialFirstMove = false;

    eMPBattleTurnResult turnResult = eMPBattleTurnResult::NONE;
    MPBattleActList turnActDatas;
    std::shared_ptr<MPBattleTurnOpponentData> turnPlayerData, turnEnemyData;
    struct Turn {
        eMPBattleTurnResult result = eMPBattleTurnResult::CONTINUE;
        MPBattleActList acts;
        std::shared_ptr<MPBattleTurnOpponentData> playerData, enemyData;
    };
    std::deque<Turn> turns;  // that no screen has told yet: one may come before there is any
    MoveCooldowns moveCooldowns;  // the player's
    float timeOutCount = 0;       // seconds left for the turn's result; 0: none is due

    Event<std::string, std::shared_ptr<MPOpponentData>> StartEvent;  // the type and the enemy: time to open the screen
    Event<const MPBattleTimerData&> MoveTimerStartedEvent;
    Event<> MoveSelectedEvent;                              // about to be sent
    Event<eBattleMoveSelectError> MoveSelectFinishedEvent;  // after an error the player can choose again
    Event<> TurnResultEvent;
    Event<> AbandonedEvent;  // the opponent left; TurnResultEvent came before

    // The player can choose now.
    void SelectingMove();
    void SelectMove(eMPBattleMoveType moveType, const std::string& kibboNetId, std::optional<std::string> moveId = {});
    // Without waiting for the turn. The server hears that the player is back in the world.
    void Leave();
    // Whether the next battle that the server starts is heard. Screens that can open one say so.
    void SetActiveAvailableHandlers(bool isAvailable);

    void Disconnected() override;
    void OnCreate() override;
    void OnUpdate() override;

private:
    // A newer server may use words that this game doesn't know. Then the battle is left, as nobody could go on with it.
    void BattleStartHandler(const Json::Value& told);
    void Begin(const BattleStartResponse& start);
    void MoveTimerHandler(const BattleMoveTimeResponse& timer);
    void TurnResultHandler(const Json::Value& told);
    void Take(const BattleTurnResultResponse& result);
    void SetActiveInBattleHandlers(bool isAvailable);
    void Persist(const MPBattleActData& act, eMPBattleTurnResult lastResult) const;
    void EndBattle();
    void ClearTimer();

    NetworkHTTP& _http;
    NetworkSessionAPI* _session = nullptr;
    NetworkPlayerAPI* _player = nullptr;
    int _turn = 0;  // grows with each result: answers that come later are of no interest
    std::optional<MPBattleTimerData> _timerOfSentMove;  // goes on in case the move is refused
};
