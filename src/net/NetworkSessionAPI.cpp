/*
 * Signs the player in at the game server, keeps the session alive with pings and reports why it
 * ended. Connect stores the login, LogIn sends it, LoginHandler opens the event stream, and the
 * pushed session start sets off the pings and LoadPlayer, which answers the caller. If an older
 * stream still has to end, SourceClosedHandler starts the waiting login instead of Connect.
 * _clientDisconnectType carries the reason for the end from whoever knows it to
 * SourceClosedHandler, and _connectCallback is emptied as it is told, so later answers for the
 * same attempt reach nobody.
 */
#include "net/NetworkSessionAPI.h"

#include "app/App.h"
#include "app/ServerTimeController.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "engine/core/Engine.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"

void NetworkSessionAPI::OnCreate() {
    // Has to come first, as On hands its listeners to the event source.
    _eventSource = &object().Add<NetworkEventSource>(_http);
    _eventSource->OpenedEvent.Add(this, &NetworkSessionAPI::SourceOpenedHandler);
    _eventSource->ClosedEvent.Add(this, &NetworkSessionAPI::SourceClosedHandler);
    _eventSource->SourceError.Add(this, &NetworkSessionAPI::SourceErrorHandler);
    _eventSource->KeepaliveTimeoutEvent.Add(this, &NetworkSessionAPI::KeepaliveTimeoutHandler);
    On(ES_SESSION_START, this, &NetworkSessionAPI::SessionStartHandler);
    // This handler and the next only note the reason; SourceClosedHandler tells it once the stream
    // closes.
    On(ES_SESSION_END, this, &NetworkSessionAPI::SessionEndHandler);
    On(ES_SESSION_TAKEN_OVER, this, &NetworkSessionAPI::SessionTakenOverHandler);
    On(ES_EMOTE_P2P, this, &NetworkSessionAPI::EmoteHandler);
    On(ES_EMOTE_ROOM, this, &NetworkSessionAPI::EmoteHandler);
    Engine::Get().PausedEvent.Add(this, &NetworkSessionAPI::PausedHandler);
}

void NetworkSessionAPI::Connect(const std::string& secretId, const std::string& consentId,
                                Callback<eNetSessionConnectError> callback) {
    // Must precede the two assignments: on a closed stream it clears both _login and
    // _connectCallback.
    Disconnect(eNetSessionDisconnectType::PRE_CONNECT);
    _connectCallback = std::move(callback);
    _login = Login{secretId, consentId};
    if (_eventSource->HasEnded()) Start(LogIn());
}

void NetworkSessionAPI::Disconnect(eNetSessionDisconnectType disconnectType) {
    _clientDisconnectType = disconnectType;
    // Who leaves while signing in hears no more of it. After an overload the login itself tells that it failed.
    if (_eventSource->IsClosed() && disconnectType != eNetSessionDisconnectType::LOAD_BALANCER_FAILED) {
        // Makes the number held by a login under way stale, so that its answer is dropped. If
        // login 1 is out, this makes _logins 2 and the next LogIn takes 3.
        ++_logins;
        _login.reset();
        _connectCallback = {};
    }
    _eventSource->Close();
}

Steps NetworkSessionAPI::LogIn() {
    // Taken out of _login, so that a value found there later means a newer Connect is waiting.
    const Login login = *std::exchange(_login, std::nullopt);
    // Numbered before the wait below, so that a Disconnect during the search counts too.
    const int number = ++_logins;
    co_await object().Get<NetworkController>()->FindGameServer();
    _http.Send<eNetSessionConnectError>(login, [this, number](auto error, const LoginResponse* answer) {
        if (number == _logins && !_login) LoginHandler(error, answer);
    });
}

void NetworkSessionAPI::LoginHandler(eNetSessionConnectError error, const LoginResponse* login) {
    if (!login) return Answer(error);
    if (!IsOnGameServer(login->session_url)) return Answer(eNetSessionConnectError::INVALID_RESPONSE);
    // Connect has left PRE_CONNECT here. Unless it is cleared, SourceErrorHandler would ignore
    // errors of the new stream, and its end would be told with the old reason.
    _clientDisconnectType = eNetSessionDisconnectType::NONE;
    _eventSource->Open(login->session_url);
    _sessionStartWait = Start(WaitForSessionStart());
}

// Whoever answers in the server's name can't send the player's session elsewhere.
bool NetworkSessionAPI::IsOnGameServer(const std::string& url) {
    const std::string host = HostOf(url);
    // An address without a host fails, even if the endpoint has none either.
    return !host.empty() && host == HostOf(NetworkDefs::GameEndpoint());
}

Steps NetworkSessionAPI::WaitForSessionStart() {
    co_await RealSeconds(_kESStartHandlerTimeout);
    // The close is told only with the next frame, so the timeout below reaches the caller before
    // the UNKNOWN of SourceClosedHandler.
    Disconnect(eNetSessionDisconnectType::ES_START_TIMEOUT);
    Answer(eNetSessionConnectError::SESSION_START_TIMEOUT);
}

void NetworkSessionAPI::SessionStartHandler(const Json::Value& data) {
    // A repeated or late start is ignored, as the wait is over by then.
    if (!_sessionStartWait) return;
    _sessionStartWait.Stop();
    try {
        const auto start = Wire::As<ESStartResponse>(data);
        // Checked before anything is stored. An interval of 0 would leave no pause between pings.
        if (start.session_id.empty() || !IsOnGameServer(start.ping_url) || start.ping_interval <= 0)
            throw Wire::Mismatch("not the start of a session");
        MPWorldDefs::SetWorlds(start.worlds);
        sessionID = start.session_id;
        _pingUrl = start.ping_url;
        _pingInterval = start.ping_interval;
        _answersRepeats = start.answers_repeats;
        _eventSource->SetDisconnectAfterTimeout(start.keep_alive * NetworkDefs::SESSION_KEEPALIVE_TIMEOUT_MULT);
    } catch (const Wire::Mismatch&) {
        Disconnect(eNetSessionDisconnectType::ES_ERROR);
        return Answer(eNetSessionConnectError::INVALID_ES_START_RESPONSE);
    }
    if (App::serverTime) App::serverTime->Follow(NetworkDefs::GameEndpoint());
    _pings = Start(SendRepeatingPingCo(false));
    Start(LoadPlayer());
}

Steps NetworkSessionAPI::LoadPlayer() {
    const NetworkController& net = *object().Get<NetworkController>();
    // The callback holds its own copy of the Reply, so an answer can still come in when these
    // steps have been stopped.
    const auto reply = [this]<class E>(Reply<E> come) { return Callback<E>(this, [come](E error) { come(error); }); };

    // Side by side: on a train each takes a second or two.
    Reply<eGetPlayerDataError> details;
    net.player->GetDetails(ePlayerDataParams::ALL, reply(details));
    Reply<eFriendRefreshDataError> friends;
    net.friends->RefreshData(reply(friends));
    Reply<ePurchaseDimensionError> dimensions;
    net.player->GetOwnedDimensions(reply(dimensions));
    // The replies are looked at in a fixed order, whichever comes first. If friends and details
    // both fail, the caller hears of the details. A failure only answers the caller and doesn't
    // close the session.
    co_await details.Come();
    if (*details != eGetPlayerDataError::NONE) co_return Answer(eNetSessionConnectError::GET_PLAYER_DATA_ERROR);

    // Sent only once the details are there, unlike the three requests above.
    Reply<eMigrateSPAvatarsError> avatars;
    net.player->MigrateSPAvatars(reply(avatars));
    co_await avatars.Come();
    if (*avatars != eMigrateSPAvatarsError::NONE) co_return Answer(eNetSessionConnectError::MIGRATE_SP_AVATARS_ERROR);

    co_await friends.Come();
    if (*friends != eFriendRefreshDataError::NONE) co_return Answer(eNetSessionConnectError::GET_FRIEND_DATA_ERROR);

    co_await dimensions.Come();
    if (*dimensions != ePurchaseDimensionError::NONE)
        co_return Answer(eNetSessionConnectError::GET_OWNED_DIMENSIONS_ERROR);
    Answer(eNetSessionConnectError::NONE);
    // Comes after the answer, so that signing in doesn't wait for it or fail with it.
    net.friends->GetTradeData();  // offers may have been answered while the player was away
}

// Emptied before the call, so that a callback may call Connect again without losing the new one.
void NetworkSessionAPI::Answer(eNetSessionConnectError error) { std::exchange(_connectCallback, {})(error); }

void NetworkSessionAPI::SourceErrorHandler(std::string) {
    // The stream may report an error after a deliberate end; the reason already given stays.
    if (_clientDisconnectType == eNetSessionDisconnectType::NONE) Disconnect(eNetSessionDisconnectType::ES_ERROR);
}

void NetworkSessionAPI::SourceClosedHandler() {
    // Ends the pings, the wait for the start and LoadPlayer. It must come before LogIn is started
    // below, or it would stop that as well.
    StopAllSteps();
    if (_clientDisconnectType == eNetSessionDisconnectType::NONE)
        _clientDisconnectType = eNetSessionDisconnectType::ES_CLOSED;
    DisconnectedEvent(_clientDisconnectType);
    if (_login) Start(LogIn());
    else Answer(eNetSessionConnectError::UNKNOWN);
}

// ---- Pings

Steps NetworkSessionAPI::SendRepeatingPingCo(bool skipInterval) {
    if (!skipInterval) co_await RealSeconds(_pingInterval);
    while (true) {
        // The loop doesn't wait for the answer. With an interval of 40 seconds, a ping that failed
        // is repeated 10 seconds after the failure is known, and that repeat isn't repeated again.
        SendPing(kKeepAliveTypeDefaultId, [this](bool isHeard) {
            if (!isHeard) Delay(_pingInterval / 4, [this] { SendPingNow(kKeepAliveTypeDefaultId); });
        });
        co_await RealSeconds(_pingInterval);
    }
}

void NetworkSessionAPI::SendPing(const std::string& type, std::function<void(bool)> completion) {
    NetworkHTTPRequest request = _http.Make(Ping{sessionID, type});
    // The server names the full address for pings at the session start, so it replaces the usual
    // endpoint and the path is dropped.
    request.endPoint = _pingUrl;
    request.path.reset();
    _http.Request(std::move(request), [completion](const auto&, const NetworkHTTPResponse* response) {
        if (completion) completion(response && response->isSuccess);
    });
}

void NetworkSessionAPI::SendPingNow(const std::string& type) {
    // The delayed repeat may come due after the session has closed.
    if (isConnected()) SendPing(type);
}

void NetworkSessionAPI::PausedHandler(bool isPaused) {
    if (isPaused || !isConnected() || !_pings) return;
    // The old loop must end first, or two would ping side by side. The new one pings at once
    // instead of waiting out an interval.
    _pings.Stop();
    _pings = Start(SendRepeatingPingCo(true));
}

// ---- To the others

void NetworkSessionAPI::EmoteToUser(const std::string& emote, const std::string& otherUserId) {
    // The leading colons pick the message type rather than this method of the same name.
    _http.Send(::EmoteToUser{otherUserId, emote});
}

void NetworkSessionAPI::EmoteToRoom(const std::string& emote) { _http.Send(::EmoteToRoom{emote}); }

void NetworkSessionAPI::ReportProfanity(const std::string& playerId, eMPOpponentType opponentType) {
    switch (opponentType) {
        case eMPOpponentType::WILD_KIBBO:
        case eMPOpponentType::BOT:
        case eMPOpponentType::RAID_BOSS:
        case eMPOpponentType::MOVING_KIBBO: return;
        // A type not listed above counts as a player.
        default: _http.Send(FlagPlayer{playerId});
    }
}
