#pragma once

#include <functional>
#include <list>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/NetworkHTTPRequest.h"

// Called once with the reply, or with null if none came.
using NetworkHTTPResponseDelegate = std::function<void(const NetworkHTTPRequest&, const NetworkHTTPResponse*)>;

// The way of every request to the servers. It adds the client's headers, sends again what the load balancer refused,
// and tells when something takes long.
class NetworkHTTP : public Component, public INetworkDisconnected {
public:
    explicit NetworkHTTP(HttpClient& client) : _client(client) {}

    Event<> RequestErrorEvent;
    Event<bool> RequestDelayedStateChangedEvent;

    void Request(NetworkHTTPRequest netRequest, NetworkHTTPResponseDelegate responseHandler = {});
    void Disconnected() override;
    HttpClient& client() const { return _client; }

    void OnUpdate() override;

private:
    struct Pending {
        NetworkHTTPRequest request;
        NetworkHTTPResponseDelegate handler;
    };

    void Send(NetworkHTTPRequest& netRequest);
    void RequestHandler(std::list<Pending>::iterator pending);
    void Finish(std::list<Pending>::iterator pending, const NetworkHTTPResponse* response);
    void RefreshDelayed();

    HttpClient& _client;
    std::list<Pending> _pendingRequests;
    bool _requestsDelayed = false;
};
