#pragma once

#include "content/Wire.h"
#include "net/wire/Account.h"
#include "server/core/Schedule.h"
#include "server/core/Session.h"
#include "server/transport/HttpServer.h"

class GameServer;

// Who is signed in: from the invitation that a login hands out to the stream's end.
class Sessions {
public:
    explicit Sessions(GameServer& server);

    // The address of an event stream that the player can open once, soon.
    std::string Invite(const std::string& playerId, const HttpRequest& login);
    // Throws Refusal without an invitation. An older session of the player ends.
    std::shared_ptr<EventStream> Open(const HttpRequest& request);

    // Throws Refusal if there is no such session, and ends one that floods.
    Session& Get(const Wire::Value& sessionId);
    // Whether a request is somebody's who is signed in, before it is read as a whole: strangers don't get much time.
    bool IsNamedIn(std::string_view request) const;
    Session* Of(const std::string& playerId);  // null for a player who isn't there
    // Whether the player would still be there if somebody else is lost now, and not both by the same broken line.
    bool IsHeard(const std::string& playerId);
    void ForEach(const std::function<void(const Session&)>& visit) const;
    // Tells the player's game, which signs in again by itself.
    void End(const std::string& playerId);
    void EndAll();
    // The same for somebody who has no account any more: no invitation from before lets them in again.
    void EndForGood(const std::string& playerId);

    Nothing OnPing(Session& session, const Ping& ping);

    // Called as somebody signs in, before their session begins.
    void OnBegin(std::function<void(const std::string& playerId)> listener) {
        _beginListeners.push_back(std::move(listener));
    }
    // Called when the player has gone, before the session is forgotten.
    void OnEnd(std::function<void(Session&)> listener) { _endListeners.push_back(std::move(listener)); }

    static constexpr std::string_view kStreamPath = "/session/events/";
    std::vector<Wire::Value> worlds;  // told at each start

private:
    struct Invitation {
        std::string playerId;
        double end;  // by PlayTime
    };

    Session* Find(const std::string& playerId);  // also of somebody who isn't there any more
    void Leave(Session& session);
    void OnStreamClosed(const std::string& sessionId);
    void Forget(const std::string& sessionId);
    void Tend();

    GameServer& _server;
    Schedule::Plan _tending;
    std::unordered_map<std::string, Invitation> _invitations;                // by token
    std::unordered_map<std::string, std::unique_ptr<Session>> _sessions;     // by id
    std::unordered_map<std::string, Session*> _byPlayer;
    std::vector<std::function<void(const std::string&)>> _beginListeners;
    std::vector<std::function<void(Session&)>> _endListeners;
};
