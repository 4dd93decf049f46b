#include "net/NetworkHTTP.h"

#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkPlayerAPI.h"
#include "platform/Build.h"

static constexpr int kRefused = 400;  // an answer like any other: nothing is wrong with the network
static constexpr int kNoSession = 401;
static constexpr float kPatience = 30;  // seconds for what pays or gives

void NetworkHTTP::Request(NetworkHTTPRequest netRequest, NetworkHTTPResponseDelegate responseHandler) {
    // A newer request takes the place of one that waits to be sent again.
    std::erase_if(_pendingRequests, [&](const Pending& old) {
        return old.request.path == netRequest.path && old.request.retryPending && !old.request.wasUnheard;
    });
    netRequest.requestTime = Engine::Get().clock.time;
    Dispatch(_pendingRequests.emplace_back(std::move(netRequest), std::move(responseHandler)).request);
}

void NetworkHTTP::Dispatch(NetworkHTTPRequest& netRequest) {
    netRequest.retryPending = false;
    if (netRequest.endPoint.empty()) {  // there is no such server
        auto noAnswer = std::make_shared<HttpExchange>();
        noAnswer->isFinished = true;
        netRequest.request = noAnswer;
        return;
    }
    HttpMessage message{
        .url = netRequest.GetURI(),
        .body = netRequest.GetPostDataJson(),
        .timeout = MayAskAgain(netRequest) ? std::min(netRequest.timeoutTime, kPatience / 3) : netRequest.timeoutTime,
        .onFreshConnection = netRequest.spends};
    message.headers = {
        std::string(NetworkDefs::HEADER_KEY) + ": " + NetworkDefs::HEADER_VALUE(),
        "X-Requested-With: XMLHttpRequest",
        Format("User-Agent: VantorApp/{0} ({1})", Build::kVersion, NetworkDefs::PlatformName()),
        "Cache-Control: no-cache, no-store, must-revalidate",
        "Pragma: no-cache",
    };
    if (message.body) message.headers.push_back("content-type: application/json");
    netRequest.request = _client.Send(std::move(message));
}

void NetworkHTTP::OnUpdate() {
    _client.Update();
    // Handlers may add requests, or end the session, which removes some.
    std::vector<const NetworkHTTPRequest*> finished;
    for (const Pending& pending : _pendingRequests) {
        if (!pending.request.retryPending && pending.request.request->isFinished) finished.push_back(&pending.request);
    }
    for (const NetworkHTTPRequest* request : finished) {
        const auto pending = std::ranges::find(_pendingRequests, request, [](const Pending& p) { return &p.request; });
        if (pending != _pendingRequests.end()) RequestHandler(pending);
    }
    for (auto pending = _pendingRequests.rbegin(); pending != _pendingRequests.rend(); ++pending) {
        NetworkHTTPRequest& request = pending->request;
        if (request.retryPending && (request.retryCountdown -= Engine::Get().clock.delta) <= 0) Dispatch(request);
    }
    RefreshDelayed();
}

void NetworkHTTP::RequestHandler(std::list<Pending>::iterator pending) {
    NetworkHTTPRequest& request = pending->request;
    const HttpExchange& exchange = *request.request;
    if (!exchange.HasAnswer()) {
        if (request.endPoint.empty()) return Finish(pending, nullptr);
        RequestErrorEvent();
        const bool isUnheard = request.spends && (exchange.wasSent || request.wasUnheard);
        return isUnheard ? AskAgain(pending) : Finish(pending, nullptr);
    }
    const NetworkHTTPResponse response{exchange.body, exchange.status,
                                       (exchange.status >= 200 && exchange.status < 300) || exchange.status == 304};
    if (response.isSuccess) return Finish(pending, &response);
    // The session in which it was asked is over, so that nobody can tell any more what became of it.
    if (request.wasUnheard && response.responseCode == kNoSession) return LeaveOpen(pending);

    ++request.failedCount;
    if (response.responseCode != NetworkDefs::LOAD_BALANCER_FAIL_STATUS_CODE) {
        if (response.responseCode != kRefused) RequestErrorEvent();
        // What stands between here and the server can't tell whether it was done.
        if (request.spends && !NetworkDefs::IsFromServer(response)) return AskAgain(pending);
        return Finish(pending, &response);
    }
    if (request.failedCount < NetworkDefs::LOAD_BALANCER_FAIL_RETRY_COUNT) {
        request.retryPending = true;
        request.retryCountdown = NetworkDefs::LOAD_BALANCER_FAIL_RETRY_TIME;
        return;
    }
    GiveUp(pending, &response, eNetSessionDisconnectType::LOAD_BALANCER_FAILED);
}

// A server knows such a request by its id. An older one doesn't: it gets again only what it knows by other things.
bool NetworkHTTP::MayAskAgain(const NetworkHTTPRequest& request) const {
    return request.spends && (request.onSessionEnd == eSessionEnd::GOES_ON ||
                              object().Get<NetworkController>()->session->answersRepeats());
}

// Nobody may say yet that it failed.
void NetworkHTTP::AskAgain(std::list<Pending>::iterator pending) {
    NetworkHTTPRequest& request = pending->request;
    if (MayAskAgain(request) && Engine::Get().clock.time - request.requestTime < kPatience) {
        request.wasUnheard = request.retryPending = true;
        request.retryCountdown = 1;
    } else {
        LeaveOpen(pending);
    }
}

// No screen hears of it: the next session begins with what the player has then.
void NetworkHTTP::LeaveOpen(std::list<Pending>::iterator pending) {
    const bool isAwaited = pending->handler && pending->request.onSessionEnd != eSessionEnd::GOES_ON;
    if (isAwaited) GiveUp(pending, nullptr, eNetSessionDisconnectType::KEEPALIVE_TIMEOUT);
    else Finish(pending, nullptr);
}

// The caller hears of it, unless the session ends by it and with it the request.
void NetworkHTTP::GiveUp(std::list<Pending>::iterator pending, const NetworkHTTPResponse* response,
                         eNetSessionDisconnectType reason) {
    NetworkSessionAPI& session = *object().Get<NetworkController>()->session;
    const bool endsWithSession = session.isConnected() && pending->request.onSessionEnd == eSessionEnd::DROPPED;
    session.Disconnect(reason);
    if (endsWithSession) _pendingRequests.erase(pending);
    else Finish(pending, response);
}

bool NetworkHTTP::CanTake(const std::function<void()>& take) const {
    try {
        take();
        return true;
    } catch (const Wire::Mismatch&) {  // a server may be newer than the game
    } catch (const Json::Value::exception&) {
    } catch (...) {
        ReportError(this, std::current_exception());
    }
    return false;
}

void NetworkHTTP::LookAnew(std::function<void()> then) {
    const NetworkController& net = *object().Get<NetworkController>();
    if (!net.session->isConnected()) return then();
    net.player->GetDetails(ePlayerDataParams::ALL, {this, [then = std::move(then)](eGetPlayerDataError) { then(); }});
}

Json::Object NetworkHTTP::WithSession(Json::Value body, eSessionKey place) const {
    if (place == eSessionKey::NONE) return Json::Object(std::move(body));
    const auto& id = object().Get<NetworkController>()->session->sessionID;
    const Json::Value session = {{"session_id", id ? Json::Value(*id) : Json::Value()}};
    Json::Value whole = place == eSessionKey::FIRST ? session : body;
    whole.update(place == eSessionKey::FIRST ? body : session);
    return Json::Object(std::move(whole));
}

void NetworkHTTP::Finish(std::list<Pending>::iterator pending, const NetworkHTTPResponse* response) {
    const Pending done = std::move(*pending);
    _pendingRequests.erase(pending);
    if (done.handler) Guard(this, [&] { done.handler(done.request, response); });
}

void NetworkHTTP::Disconnected() {
    std::list<Pending> ended;
    for (auto pending = _pendingRequests.begin(); pending != _pendingRequests.end();) {
        const auto next = std::next(pending);
        if (pending->request.onSessionEnd != eSessionEnd::GOES_ON) ended.splice(ended.end(), _pendingRequests, pending);
        pending = next;
    }
    for (const Pending& pending : ended) {
        if (pending.request.onSessionEnd != eSessionEnd::ANSWERED || !pending.handler) continue;
        Guard(this, [&] { pending.handler(pending.request, nullptr); });
    }
}

void NetworkHTTP::RefreshDelayed() {
    const double now = Engine::Get().clock.time;
    const bool isDelayed = std::ranges::any_of(_pendingRequests, [now](const Pending& pending) {
        const NetworkHTTPRequest& request = pending.request;
        const bool isUnderWay = request.retryPending ? request.wasUnheard : !request.request->isFinished;
        return isUnderWay && now - request.requestTime >= NetworkDefs::HTTP_REQUEST_DELAYED_TIME;
    });
    if (isDelayed != _requestsDelayed) RequestDelayedStateChangedEvent(_requestsDelayed = isDelayed);
}
