#pragma once

#include <optional>
#include <string>

#include "content/multiplayer/MPOpponentData.h"
#include "net/NetworkEventSource.h"
#include "net/wire/Account.h"

class NetworkHTTP;

// Why a multiplayer session ended.
enum class eNetSessionDisconnectType : std::int32_t {
    NONE,
    USER_QUIT,
    PRE_CONNECT,
    ES_START_TIMEOUT,
    KEEPALIVE_TIMEOUT,
    SERVER_ENDED,
    ES_ERROR,
    ES_CLOSED,
    FAILED_TO_LEAVE_ROOM,
    FAILED_TO_UNPAUSE_ROOM,
    BATTLE_READY_FAILED,
    BATTLE_TIMED_OUT,
    SAVE_DATA_DELETED,
    LOAD_BALANCER_FAILED,
    PLAYER_GET_DETAILS_FAILED,
    REFRESH_FRIEND_LIST_FAILED,
    USER_SWITCH_MODE,
    ARENA_BATTLE,
    TAKEN_OVER,  // by the same player on another device
};

enum class eNetSessionConnectError {
    UNKNOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    SECRET_INVALID,
    INVALID_ES_START_RESPONSE,
    SESSION_START_TIMEOUT,
    GET_PLAYER_DATA_ERROR,
    GET_OWNED_DIMENSIONS_ERROR,
    MIGRATE_SP_AVATARS_ERROR,
    GET_FRIEND_DATA_ERROR,
    FAILED,
    NONE,
};

// The player's session at the game server: signing in, staying there, and the end with its reason.
class NetworkSessionAPI : public Component {
public:
    static constexpr const char* kKeepAliveTypeDefaultId = "DEFAULT";
    static constexpr const char* kKeepAliveTypePreAdId = "PRE_AD";    // an advert follows, and silence
    static constexpr const char* kKeepAliveTypePreIAPId = "PRE_IAP";  // a purchase follows

    explicit NetworkSessionAPI(NetworkHTTP& http) : _http(http) {}

    Event<> ConnectedEvent;  // the stream is open; the session has no id yet
    Event<eNetSessionDisconnectType> DisconnectedEvent;
    Event<std::string, std::string> EmoteEvent;  // the emote, and the id of the player who shows it

    std::optional<std::string> sessionID;  // of the last session

    // Signs in, after the end of an older session. The callback is told once: NONE when everything is there that online
    // screens need, else what failed first.
    void Connect(const std::string& secretId, const std::string& consentId, Callback<eNetSessionConnectError> callback);
    // Without a session nothing happens. The reason given last counts; DisconnectedEvent follows with the next frame.
    void Disconnect(eNetSessionDisconnectType disconnectType);
    // Whether the server knows what it has done already when it is asked again.
    bool answersRepeats() const { return _answersRepeats; }
    bool isConnected() const { return _eventSource && !_eventSource->IsClosed(); }

    // Hears what the server pushes: see NetworkEventSource.
    void On(std::string_view eventName, auto* listener, auto method, Callback<> ask = {}) {
        _eventSource->On(eventName, listener, method, std::move(ask));
    }
    void Off(std::string_view eventName, const Object* listener) { _eventSource->Off(eventName, listener); }
    void Off(const Object* listener) { _eventSource->Off(listener); }

    // See NetworkEventSource.
    void Hold(std::vector<std::string_view> eventNames) { _eventSource->Hold(std::move(eventNames)); }
    void Release() { _eventSource->Release(); }

    void SendPingNow(const std::string& type);
    void EmoteToUser(const std::string& emote, const std::string& otherUserId);
    void EmoteToRoom(const std::string& emote);
    // Tells the server of an offensive name. Only players have one.
    void ReportProfanity(const std::string& playerId, eMPOpponentType opponentType);

    void OnCreate() override;

private:
    static constexpr float _kESStartHandlerTimeout = 15;  // seconds

    Steps LogIn();
    void LoginHandler(eNetSessionConnectError error, const LoginResponse* login);
    void SourceOpenedHandler() { ConnectedEvent(); }
    void SourceClosedHandler();
    void SourceErrorHandler(std::string error);
    void KeepaliveTimeoutHandler() { Disconnect(eNetSessionDisconnectType::KEEPALIVE_TIMEOUT); }
    void SessionStartHandler(const Json::Value& data);
    void SessionEndHandler() { _clientDisconnectType = eNetSessionDisconnectType::SERVER_ENDED; }
    void SessionTakenOverHandler() { _clientDisconnectType = eNetSessionDisconnectType::TAKEN_OVER; }
    void EmoteHandler(const EmoteResponse& emote) { EmoteEvent(emote.emote, emote.player_id); }
    void PausedHandler(bool isPaused);

    Steps WaitForSessionStart();
    Steps LoadPlayer();
    Steps SendRepeatingPingCo(bool skipInterval);
    void SendPing(const std::string& type, std::function<void(bool)> completion = {});
    void Answer(eNetSessionConnectError error);
    static bool IsOnGameServer(const std::string& url);

    NetworkHTTP& _http;
    NetworkEventSource* _eventSource = nullptr;
    std::optional<Login> _login;  // waits for the end of the last session
    int _logins = 0;
    std::string _pingUrl;
    float _pingInterval = 0;  // seconds
    bool _answersRepeats = false;
    Running _pings;
    Running _sessionStartWait;  // going on as long as "session:start" may come
    Callback<eNetSessionConnectError> _connectCallback;
    eNetSessionDisconnectType _clientDisconnectType = eNetSessionDisconnectType::NONE;
};
