/*
 * Takes players from login to departure: Invite hands out a token, Open trades it for a session
 * with an event stream, Get finds that session for later requests, and pings push back the moment
 * at which Tend ends it. _sessions owns the sessions and _byPlayer points into it, so both must
 * change together. Leaving and forgetting are two steps: Leave tells the listeners that the player
 * has gone, Forget also removes the session. A session whose stream breaks during an announced
 * silence stays between the two.
 */
#include "server/core/Sessions.h"

#include "server/core/GameServer.h"
#include "server/core/Secret.h"

static constexpr double kInvitationTime = 30;

// Often, so that not all players are told at the same moment.
Sessions::Sessions(GameServer& server)
    : _server(server), _tending(server.schedule.Every(server.settings.keepAlive / 10, [this] { Tend(); })) {}

// Invitations to the same player stand side by side, each under its own token, until they are used
// or run out.
std::string Sessions::Invite(const std::string& playerId, const HttpRequest& login) {
    const std::string token = Secret::NewSecret();
    _invitations[token] = {playerId, PlayTime::Now() + kInvitationTime};
    return login.base + std::string(kStreamPath) + token;
}

std::shared_ptr<EventStream> Sessions::Open(const HttpRequest& request) {
    // Taking the invitation out makes it good for one try, even if it turns out to be too late.
    // The path must begin with kStreamPath.
    const auto invitation = _invitations.extract(request.path.substr(kStreamPath.size()));
    if (!invitation || invitation.mapped().end < PlayTime::Now()) throw Refusal{"SESSION_ID_INVALID", 401};
    const std::string& playerId = invitation.mapped().playerId;
    // Without ES_SESSION_END, or two devices would throw each other out for ever.
    if (const Session* older = Find(playerId)) {
        _server.Push(older->stream, PushedEvent(ES_SESSION_TAKEN_OVER, Wire::Value::object()));
        _server.Close(older->stream);
        // Forget destroys the session that owns this id, hence the copy.
        Forget(std::string(older->id));
    }
    for (const auto& listener : _beginListeners) listener(playerId);

    auto session = std::make_unique<Session>();
    session->id = Secret::NewId();
    session->playerId = playerId;
    session->host = request.host;
    session->address = request.address;
    session->heard = PlayTime::Now();
    session->nextKeepAlive = PlayTime::Now() + _server.settings.keepAlive;
    session->silentUntil = PlayTime::Now() + _server.settings.pingInterval * 4;
    // Holds the id instead of the session, which may be gone when the posted work runs. After a
    // takeover the old stream's id is no longer found, so its closing leaves the new session
    // alone.
    session->stream = std::make_shared<EventStream>([this, id = session->id] {
        _server.Post([this, id] { _server.Run([&] { OnStreamClosed(id); }); });
    }, playerId);
    const auto stream = session->stream;
    _server.Push(stream, ESStartResponse{session->id, request.base + std::string(Ping::kRequest.path),
                                         _server.settings.pingInterval, _server.settings.keepAlive, worlds, true});
    // The pointer is taken before the next line moves the session into the map that owns it.
    _byPlayer[playerId] = session.get();
    _sessions[session->id] = std::move(session);
    return stream;
}

Session& Sessions::Get(const Wire::Value& sessionId) {
    if (!sessionId.is_string() || !ReadGuid(sessionId.get_ref<const std::string&>())) throw Refusal{"SESSION_ID_INVALID", 401};
    const auto found = _sessions.find(sessionId.get_ref<const std::string&>());
    if (found == _sessions.end()) throw Refusal{"SESSION_NOT_FOUND", 401};
    Session& session = *found->second;
    // A session without allowance left is refused as if it didn't exist. Its stream is closed
    // here, but the session isn't removed yet.
    if (!session.allowance.Take()) {
        session.stream->Close();
        throw Refusal{"SESSION_NOT_FOUND", 401};
    }
    return session;
}

// Searches the raw text for the first key written just so, without spaces, and takes the 36
// characters of a GUID after it. This is a first sieve; Get checks the id properly.
bool Sessions::IsNamedIn(std::string_view request) const {
    static constexpr std::string_view kKey = "\"session_id\":\"";
    static constexpr std::size_t kIdLength = 36;
    const std::size_t key = request.find(kKey);
    return key != std::string_view::npos &&
           _sessions.contains(std::string(request.substr(key + kKey.size(), kIdLength)));
}

Session* Sessions::Find(const std::string& playerId) {
    const auto found = _byPlayer.find(playerId);
    return found == _byPlayer.end() ? nullptr : found->second;
}

Session* Sessions::Of(const std::string& playerId) {
    Session* session = Find(playerId);
    return session && session->isConnected ? session : nullptr;
}

bool Sessions::IsHeard(const std::string& playerId) {
    const Session* session = Of(playerId);
    // A ping that fails comes a quarter of the interval later.
    return session && PlayTime::Now() - session->heard < _server.settings.pingInterval * 1.5;
}

void Sessions::ForEach(const std::function<void(const Session&)>& visit) const {
    for (const auto& [id, session] : _sessions) visit(*session);
}

void Sessions::End(const std::string& playerId) {
    const Session* session = Find(playerId);
    if (!session) return;
    _server.Push(session->stream, PushedEvent(ES_SESSION_END, Wire::Value::object()));
    _server.Close(session->stream);
    Forget(std::string(session->id));
}

void Sessions::EndAll() {
    _server.Run([this] {
        // Sets back what IsHeard measures from before the first session ends, since listeners run
        // while others are still waiting for their turn.
        for (const auto& [id, session] : _sessions) session->heard = 0;  // nobody stays
        while (!_byPlayer.empty()) End(std::string(_byPlayer.begin()->first));
    });
}

void Sessions::EndForGood(const std::string& playerId) {
    End(playerId);
    // Several invitations may be open for one player, so the whole map is searched.
    std::erase_if(_invitations, [&](const auto& entry) { return entry.second.playerId == playerId; });
}

Nothing Sessions::OnPing(Session& session, const Ping& ping) {
    const float announced = ping.type == "PRE_AD" ? 180 : ping.type == "PRE_IAP" ? 600 : 0;
    session.isSilenceAnnounced = announced > 0;
    session.heard = PlayTime::Now();
    // Not quite three pings: whoever fights the player hears of a pulled plug within that time.
    session.silentUntil = PlayTime::Now() + std::max(announced, _server.settings.pingInterval * 2.8f);
    return {};
}

void Sessions::OnStreamClosed(const std::string& sessionId) {
    const auto found = _sessions.find(sessionId);
    if (found == _sessions.end()) return;
    // After an announced silence the session stays to be found by Get until a ping prolongs it or
    // Tend ends it at silentUntil.
    if (found->second->isSilenceAnnounced) Leave(*found->second);
    else Forget(sessionId);
}

void Sessions::Leave(Session& session) {
    // The listeners hear of a departure once, though Leave comes twice when a stream breaks during
    // an advert and the session is forgotten later.
    if (!std::exchange(session.isConnected, false)) return;
    for (const auto& listener : _endListeners) listener(session);
}

void Sessions::Forget(const std::string& sessionId) {
    // The extracted node keeps the session alive while the listeners use it. _byPlayer still
    // points to it during that time, so its entry goes afterwards.
    const auto session = _sessions.extract(sessionId);
    if (!session) return;
    Leave(*session.mapped());
    _byPlayer.erase(session.mapped()->playerId);
}

void Sessions::Tend() {
    const double now = PlayTime::Now();
    std::erase_if(_invitations, [&](const auto& entry) { return entry.second.end < now; });
    const PushedEvent alive(ES_SESSION_KEEP_ALIVE, Wire::Value::object());
    // Collected first, because End removes from the map that the loop goes over.
    std::vector<std::string> lost;
    for (const auto& [id, session] : _sessions) {
        if (session->silentUntil < now) {
            lost.push_back(session->playerId);
        } else if (session->isConnected && session->nextKeepAlive <= now) {
            // Tend comes ten times per keepAlive, so with 30 seconds a sign of life goes out after
            // about 30 to 33.
            session->nextKeepAlive = now + _server.settings.keepAlive;
            _server.Push(session->stream, alive);
        }
    }
    for (const std::string& playerId : lost) End(playerId);
}
