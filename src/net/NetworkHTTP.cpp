#include "net/NetworkHTTP.h"

#include "content/Build.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkPlayerAPI.h"

static constexpr int kRefused = 400;  // an answer like any other: nothing is wrong with the network
static constexpr int kNoSession = 401;
static constexpr int kFault = 500;  // and above: what stands before the server doesn't reach it
static constexpr float kPatience = 30;    // seconds for what pays or gives
static constexpr float kLongestTry = 10;  // of these, and of all that can be asked again
static constexpr float kPause = .5f;      // between two questions that are the same

void NetworkHTTP::Request(NetworkHTTPRequest netRequest, NetworkHTTPResponseDelegate responseHandler) {
    // A newer request takes the place of one that waits to be sent again.
    std::erase_if(_pendingRequests, [&](const Pending& old) {
        return old.request.path == netRequest.path && old.request.retryPending && !old.request.wasUnheard;
    });
    // One answer does for all who ask the same before it is sent.
    const auto same = std::ranges::find_if(_pendingRequests, [&](const Pending& old) {
        return !old.request.request && IsSameQuestion(old.request, netRequest);
    });
    if (same == _pendingRequests.end()) _pendingRequests.emplace_back(std::move(netRequest));
    else _pendingRequests.splice(_pendingRequests.end(), _pendingRequests, same);
    if (responseHandler) _pendingRequests.back().handlers.push_back(std::move(responseHandler));
    SendNext();
}

// ---- Whose turn it is

// Pings, purchases and other hosts go beside what a session says.
static bool TakesTurns(const NetworkHTTPRequest& request) { return request.onSessionEnd != eSessionEnd::GOES_ON; }

bool NetworkHTTP::IsSameQuestion(const NetworkHTTPRequest& a, const NetworkHTTPRequest& b) {
    return a.asks && b.asks && a.path == b.path && a.GetPostDataJson() == b.GetPostDataJson();
}

void NetworkHTTP::SendNext() {
    const double now = Engine::Get().clock.realTime;
    std::erase_if(_justAsked, [now](const NetworkHTTPRequest& asked) { return now - asked.requestTime >= kPause; });
    for (auto pending = _pendingRequests.begin(); pending != _pendingRequests.end(); ++pending) {
        NetworkHTTPRequest& request = pending->request;
        if (request.request || HasToWait(pending)) continue;
        request.requestTime = now;
        request.number = ++_lastSent;
        Dispatch(request);
        if (request.asks) _justAsked.push_back(request);
    }
}

bool NetworkHTTP::HasToWait(std::list<Pending>::const_iterator pending) const {
    const NetworkHTTPRequest& request = pending->request;
    if (!TakesTurns(request)) return false;
    if (WasJustAsked(request)) return true;
    return std::any_of(_pendingRequests.begin(), pending, [&](const Pending& other) {
        const NetworkHTTPRequest& earlier = other.request;
        if (!TakesTurns(earlier) || (!earlier.request && WasJustAsked(earlier))) return false;
        return !request.asks || !earlier.asks || request.path == earlier.path;
    });
}

// However often others change what it is about.
bool NetworkHTTP::WasJustAsked(const NetworkHTTPRequest& request) const {
    return std::ranges::any_of(_justAsked, [&](const auto& asked) { return IsSameQuestion(asked, request); });
}

bool NetworkHTTP::HasAnswered(int upTo) const {
    return std::ranges::none_of(_pendingRequests, [upTo](const Pending& pending) {
        return TakesTurns(pending.request) && pending.request.request && pending.request.number <= upTo;
    });
}

// ---- Out and back

void NetworkHTTP::Dispatch(NetworkHTTPRequest& netRequest) {
    netRequest.retryPending = false;
    if (netRequest.endPoint.empty()) {  // there is no such server
        auto noAnswer = std::make_shared<HttpExchange>();
        noAnswer->isFinished = true;
        netRequest.request = noAnswer;
        return;
    }
    const bool isBrief = !netRequest.spends || MayAskAgain(netRequest);
    HttpMessage message{
        .url = netRequest.GetURI(),
        .body = netRequest.GetPostDataJson(),
        .timeout = isBrief ? std::min(netRequest.timeoutTime, kLongestTry) : netRequest.timeoutTime,
        .onFreshConnection = netRequest.spends};
    message.headers = {
        std::string(NetworkDefs::HEADER_KEY) + ": " + NetworkDefs::HEADER_VALUE(),
        "X-Requested-With: XMLHttpRequest",
        Format("User-Agent: VantorApp/{0} ({1})", Build::kVersion, NetworkDefs::PlatformName()),
        "Cache-Control: no-cache, no-store, must-revalidate",
        "Pragma: no-cache",
    };
    if (message.body) message.headers.push_back("content-type: application/json");
    if (TakesTurns(netRequest))
        message.headers.push_back(Format("{0}: {1}", NetworkDefs::NUMBER_KEY, netRequest.number));
    netRequest.request = _client.Send(std::move(message));
}

void NetworkHTTP::OnUpdate() {
    _client.Update();
    // Handlers may add requests, or end the session, which removes some.
    std::vector<const NetworkHTTPRequest*> finished;
    for (const Pending& pending : _pendingRequests) {
        const NetworkHTTPRequest& request = pending.request;
        if (!request.retryPending && request.request && request.request->isFinished) finished.push_back(&request);
    }
    for (const NetworkHTTPRequest* request : finished) {
        const auto pending = std::ranges::find(_pendingRequests, request, [](const Pending& p) { return &p.request; });
        if (pending != _pendingRequests.end()) RequestHandler(pending);
    }
    for (auto pending = _pendingRequests.rbegin(); pending != _pendingRequests.rend(); ++pending) {
        NetworkHTTPRequest& request = pending->request;
        if (request.retryPending && (request.retryCountdown -= Engine::Get().clock.realDelta) <= 0) Dispatch(request);
    }
    SendNext();
    RefreshDelayed();
}

void NetworkHTTP::RequestHandler(std::list<Pending>::iterator pending) {
    NetworkHTTPRequest& request = pending->request;
    const HttpExchange& exchange = *request.request;
    if (request.endPoint == NetworkDefs::GameEndpoint()) _trouble = exchange.trouble;
    if (!exchange.HasAnswer()) {
        if (request.endPoint.empty()) return Finish(pending, nullptr);
        RequestErrorEvent();
        const bool isUnheard = request.spends ? exchange.wasSent || request.wasUnheard
                                              : TakesTurns(request) && !request.wasUnheard;  // one more try
        return isUnheard ? AskAgain(pending) : Finish(pending, nullptr);
    }
    const NetworkHTTPResponse response{exchange.body, exchange.status,
                                       (exchange.status >= 200 && exchange.status < 300) || exchange.status == 304};
    if (response.isSuccess) return Finish(pending, &response);
    if (request.endPoint == NetworkDefs::GameEndpoint() && !NetworkDefs::IsFromServer(response))
        _trouble = response.responseCode < kFault ? eHttpTrouble::STRANGER : eHttpTrouble::CLOSED;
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

// What doesn't spend does no harm when it comes again. What does is known to the server by its id. An older one gets again
// only what it knows by other things.
bool NetworkHTTP::MayAskAgain(const NetworkHTTPRequest& request) const {
    if (!TakesTurns(request)) return request.spends;
    return !request.spends || object().Get<NetworkController>()->session->answersRepeats();
}

// Nobody may say yet that it failed.
void NetworkHTTP::AskAgain(std::list<Pending>::iterator pending) {
    NetworkHTTPRequest& request = pending->request;
    if (MayAskAgain(request) && Engine::Get().clock.realTime - request.requestTime < kPatience) {
        request.wasUnheard = request.retryPending = true;
        request.retryCountdown = 1;
    } else {
        LeaveOpen(pending);
    }
}

// No screen hears of it: the next session begins with what the player has then.
void NetworkHTTP::LeaveOpen(std::list<Pending>::iterator pending) {
    const bool isAwaited = !pending->handlers.empty() && pending->request.onSessionEnd != eSessionEnd::GOES_ON;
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

NetworkHTTPRequest NetworkHTTP::Make(const ::Request& kind, Json::Value body, std::string requestId) const {
    NetworkHTTPRequest made;
    made.path = kind.path;
    made.timeoutTime = kind.timeout;
    made.spends = kind.spends;
    made.asks = kind.asks;
    if (kind.session >= eSessionKey::NONE) made.onSessionEnd = eSessionEnd::GOES_ON;
    if (kind.session == eSessionKey::NO_BODY) return made;
    body = WithSession(std::move(body), kind.session);
    if (made.spends) body["request_id"] = requestId.empty() ? NewRequestId() : std::move(requestId);
    made.postData = Json::Object(std::move(body));
    return made;
}

void NetworkHTTP::Ask(NetworkHTTPRequest netRequest, Tell tell) {
    Request(std::move(netRequest),
            [this, tell = std::move(tell)](const NetworkHTTPRequest& request, const NetworkHTTPResponse* response) {
                if (!response || !response->isSuccess) return tell(response, true);
                if (CanTake([&] { tell(response, true); })) return;
                // It was done all the same, whatever the answer says.
                if (request.spends) LookAnew([tell] { tell(nullptr, false); });
                else tell(nullptr, false);
            });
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
    for (const auto& handler : done.handlers) Guard(this, [&] { handler(done.request, response); });
}

void NetworkHTTP::Disconnected() {
    std::list<Pending> ended;
    for (auto pending = _pendingRequests.begin(); pending != _pendingRequests.end();) {
        const auto next = std::next(pending);
        if (pending->request.onSessionEnd != eSessionEnd::GOES_ON) ended.splice(ended.end(), _pendingRequests, pending);
        pending = next;
    }
    for (const Pending& pending : ended) {
        if (pending.request.onSessionEnd != eSessionEnd::ANSWERED) continue;
        for (const auto& handler : pending.handlers) Guard(this, [&] { handler(pending.request, nullptr); });
    }
}

void NetworkHTTP::RefreshDelayed() {
    const double now = Engine::Get().clock.realTime;
    const bool isDelayed = std::ranges::any_of(_pendingRequests, [now](const Pending& pending) {
        const NetworkHTTPRequest& request = pending.request;
        const bool isUnderWay =
            request.retryPending ? request.wasUnheard : request.request && !request.request->isFinished;
        return isUnderWay && now - request.requestTime >= NetworkDefs::HTTP_REQUEST_DELAYED_TIME;
    });
    if (isDelayed != _requestsDelayed) RequestDelayedStateChangedEvent(_requestsDelayed = isDelayed);
}
