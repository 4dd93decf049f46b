#pragma once

#include <functional>
#include <list>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/NetworkDefs.h"
#include "net/wire/Request.h"

enum class eNetSessionDisconnectType : std::int32_t;

// Called once with the reply, or with null if none came.
using NetworkHTTPResponseDelegate = std::function<void(const NetworkHTTPRequest&, const NetworkHTTPResponse*)>;

// The way of every request to the servers. It adds the client's headers, sends again what the load balancer refused,
// and tells when something takes long. What pays or gives something is asked for until the server has told what became
// of it; if it never does, the session ends, and the next one begins with all that the player has.
//
// Each request has a connection of its own, and what is sent first may arrive last. So those of a session take turns:
// see Request::asks.
class NetworkHTTP : public Component, public INetworkDisconnected {
public:
    explicit NetworkHTTP(HttpClient& client) : _client(client) {}

    Event<> RequestErrorEvent;
    Event<bool> RequestDelayedStateChangedEvent;

    // Asks the game server. The answer comes as a member of the operation's error enum, with the record that a success
    // carries: it is null for everything but NONE. What `answered` throws while it reads that record makes it be called
    // once more, with INVALID_RESPONSE; so it tells others of the answer last. With the id of an earlier request that
    // pays or gives, it is that one again.
    template <class E, ServerRequest R>
    void Send(const R& request, std::function<void(E, const typename R::Reply*)> answered, std::string requestId = {});
    // The same, when nobody waits for the answer.
    template <ServerRequest R>
    void Send(const R& request) {
        Request(Make(request));
    }

    // The same, not sent yet: for one that goes elsewhere.
    template <ServerRequest R>
    NetworkHTTPRequest Make(const R& request, std::string requestId = {}) const {
        return Make(R::kRequest, Wire::Write(request, Wire::eAbsent::NULLED), std::move(requestId));
    }

    // Whether what the server says can be read; what `take` throws tells that it can't.
    bool CanTake(const std::function<void()>& take) const;

    // Any other request.
    void Request(NetworkHTTPRequest netRequest, NetworkHTTPResponseDelegate responseHandler = {});
    bool IsWaiting() const { return !_pendingRequests.empty(); }
    // The session's requests are numbered.
    int lastSent() const { return _lastSent; }
    bool HasAnswered(int upTo) const;
    // What the last request to the game server met with.
    eHttpTrouble trouble() const { return _trouble; }
    void Disconnected() override;
    HttpClient& client() const { return _client; }

    void OnUpdate() override;

private:
    struct Pending {
        NetworkHTTPRequest request;
        std::vector<NetworkHTTPResponseDelegate> handlers;  // of all who asked the same at that time
    };

    NetworkHTTPRequest Make(const ::Request& kind, Json::Value body, std::string requestId) const;
    // Tells an answer to whoever asked. Where it throws, the answer can't be read, and it has to tell that.
    using Tell = std::function<void(const NetworkHTTPResponse* response, bool isReadable)>;
    void Ask(NetworkHTTPRequest netRequest, Tell tell);

    Json::Object WithSession(Json::Value body, eSessionKey place) const;
    static bool IsSameQuestion(const NetworkHTTPRequest& a, const NetworkHTTPRequest& b);
    void SendNext();
    bool HasToWait(std::list<Pending>::const_iterator pending) const;
    bool WasJustAsked(const NetworkHTTPRequest& request) const;
    void Dispatch(NetworkHTTPRequest& netRequest);
    void RequestHandler(std::list<Pending>::iterator pending);
    bool MayAskAgain(const NetworkHTTPRequest& request) const;
    void AskAgain(std::list<Pending>::iterator pending);
    void LeaveOpen(std::list<Pending>::iterator pending);
    void GiveUp(std::list<Pending>::iterator pending, const NetworkHTTPResponse* response,
                eNetSessionDisconnectType reason);
    void Finish(std::list<Pending>::iterator pending, const NetworkHTTPResponse* response);
    // Learns what the player has now.
    void LookAnew(std::function<void()> then);
    void RefreshDelayed();

    HttpClient& _client;
    std::list<Pending> _pendingRequests;
    std::vector<NetworkHTTPRequest> _justAsked;
    int _lastSent = 0;
    eHttpTrouble _trouble = eHttpTrouble::NONE;
    bool _requestsDelayed = false;
};

template <class E, ServerRequest R>
void NetworkHTTP::Send(const R& request, std::function<void(E, const typename R::Reply*)> answered,
                       std::string requestId) {
    Ask(Make(request, std::move(requestId)),
        [answered = std::move(answered)](const NetworkHTTPResponse* response, bool isReadable) {
            if (!isReadable) return answered(NetworkDefs::Unreadable<E>(), nullptr);
            if (!response || !response->isSuccess) return answered(NetworkDefs::ParseHTTPError<E>(response), nullptr);
            const auto reply = NetworkDefs::ReadReply<typename R::Reply>(response);
            if (!reply) throw Wire::Mismatch("no such reply");
            answered(E::NONE, &*reply);
        });
}
