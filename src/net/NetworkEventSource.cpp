/*
 * Reads the server's event stream and hands its events to registered handlers. Receive cuts the
 * incoming bytes into events and queues them; OnUpdate takes them from the queue, so handlers run
 * there and not while bytes arrive. An event can wait for the reply to a request that the server
 * answered before it. Closing is done in two steps: Close marks the stream, and OnUpdate lets it
 * go and raises ClosedEvent.
 */
#include "net/NetworkEventSource.h"

#include <charconv>

#include "engine/core/Engine.h"
#include "net/NetworkDefs.h"
#include "net/NetworkHTTP.h"
#include "net/wire/Events.h"

void NetworkEventSource::Open(const std::string& sourceURI) {
    // The old stream is replaced before OnUpdate can let it go, so no ClosedEvent comes for it.
    if (!IsClosed()) Close();
    _eventSource = std::make_shared<Stream>();
    _heldNames.clear();
    _held.clear();
    _heldSize = 0;
    _unread.clear();
    HttpMessage message{.url = sourceURI, .timeout = 0};
    message.headers = {std::string(NetworkDefs::HEADER_KEY) + ": " + NetworkDefs::HEADER_VALUE()};
    // The stream is held weakly, so bytes that arrive after it was let go are refused instead of
    // landing in the new one.
    message.receive = [this, stream = std::weak_ptr(_eventSource)](std::string_view bytes) {
        const auto receiver = stream.lock();
        return receiver && Receive(*receiver, bytes);
    };
    _eventSource->exchange = _http.client().Send(std::move(message));
}

void NetworkEventSource::Close() {
    if (IsClosed()) return;
    _eventSource->state = eState::CLOSING;
    _http.client().Stop(*_eventSource->exchange);
}

void NetworkEventSource::OnUpdate() {
    if (!_eventSource) return;
    // This copy keeps the stream alive while handlers close it or open another.
    const auto stream = _eventSource;
    if (stream->state != eState::CLOSING) Follow(*stream);
    if (stream != _eventSource) return;  // somebody has opened another
    AskAboutUnread();
    CountSilence();
    if (stream->state != eState::CLOSING) return;
    // Cleared before the event, so that a listener can open a new stream right away.
    _eventSource = nullptr;
    ClosedEvent();
}

void NetworkEventSource::Follow(Stream& stream) {
    const bool hasEnded = stream.exchange->isFinished;
    const int status = stream.exchange->status;
    // A status other than 0 means the server has answered; an end without one means it wasn't
    // reached.
    if (stream.state == eState::CONNECTING && (status != 0 || hasEnded)) {
        if (status == 200) {
            stream.state = eState::OPEN;
            OpenedEvent();
        } else {
            SourceError(status == 0 ? "no connection" : "the server answered " + std::to_string(status));
            return Close();
        }
    }
    // Order is kept: an event that has to wait holds back those behind it. Once the connection has
    // ended, the rest is delivered without waiting. The state is tested each time because a
    // handler may close the stream.
    while (stream.state == eState::OPEN && !stream.events.empty() && (hasEnded || !HasToWait(stream.events.front()))) {
        const Told event = std::move(stream.events.front());
        stream.events.pop_front();
        Dispatch(event.name, event.data);
    }
    if (stream.state == eState::CLOSING || !hasEnded) return;
    if (status != 200) SourceError("the connection broke");
    Close();
}

bool NetworkEventSource::HasToWait(const Told& event) const {
    // No answer belongs to a session that begins only now.
    return event.name != ES_SESSION_START && Engine::Get().clock.realTime - event.time < kLongestWait &&
           !_http.HasAnswered(event.lastAnswered);
}

bool NetworkEventSource::Receive(Stream& stream, std::string_view bytes) {
    // Lines may end in either way; an empty one ends an event.
    std::ranges::copy_if(bytes, std::back_inserter(stream.unread), [](char letter) { return letter != '\r'; });
    // A piece may end in the middle of an event; the remainder stays in unread until the next
    // piece completes it.
    for (std::size_t end; (end = stream.unread.find("\n\n")) != std::string::npos; stream.unread.erase(0, end + 2)) {
        // The last line's break is included, because ReadEvent expects one at the end of each
        // line.
        Told event = ReadEvent(std::string_view(stream.unread).substr(0, end + 1));
        // Skipped before the counter is reset, so blocks with neither name nor data don't count as
        // a sign of life.
        if (event.name.empty() && event.data.empty()) continue;
        if (event.lastAnswered == 0) event.lastAnswered = _http.lastSent();  // an older server doesn't tell
        event.time = Engine::Get().clock.realTime;
        stream.events.push_back(std::move(event));
        _keepaliveTimeoutCounter = _keepaliveTimeout;
    }
    // Refuses further bytes when an unfinished event grows too long.
    return stream.unread.size() <= Json::kLongestText;
}

NetworkEventSource::Told NetworkEventSource::ReadEvent(std::string_view text) {
    Told event;
    for (std::size_t at = 0; at < text.size();) {
        // A line without a colon is all field and has an empty value. "id: 12" splits into "id"
        // and " 12", and one leading space is dropped below.
        const std::size_t lineEnd = text.find('\n', at), colon = std::min(text.find(':', at), lineEnd);
        const std::string_view line = text.substr(at, lineEnd - at), field = line.substr(0, colon - at);
        std::string_view value = line.substr(std::min(line.size(), field.size() + 1));
        if (value.starts_with(' ')) value.remove_prefix(1);
        if (field == "event") event.name = value;
        else if (field == "id") std::from_chars(value.data(), value.data() + value.size(), event.lastAnswered);
        else if (field == "data") event.data.append(event.data.empty() ? "" : "\n").append(value);
        at = lineEnd + 1;
    }
    return event;
}

void NetworkEventSource::Dispatch(const std::string& eventName, const std::string& data) {
    if (std::ranges::find(_heldNames, eventName) != _heldNames.end()) {
        _held.emplace_back(eventName, data);
        _heldSize += data.size();
        if (_heldSize > Json::kLongestText) Release();  // no honest server says so much
        return;
    }
    const auto registered = _registeredHandlers.find(eventName);
    if (registered == _registeredHandlers.end()) return;
    // Copied because a handler may register or remove others while this runs. The newest is told
    // first.
    const auto handlers = registered->second;
    const Json::Value read = Json::Parse(data);
    for (auto handler = handlers.rbegin(); handler != handlers.rend(); ++handler)
        if (handler->listener) Guard(handler->listener.get(), [&] { Tell(*handler, read); });
}

void NetworkEventSource::Release() {
    // Emptied first, or Dispatch would hold the same events again.
    _heldNames.clear();
    _heldSize = 0;
    for (const auto& [name, data] : std::exchange(_held, {})) Dispatch(name, data);
}

void NetworkEventSource::Tell(const Handler& handler, const Json::Value& data) {
    try {
        handler.call(data);
    } catch (const Wire::Mismatch&) {
        // Kept by listener, so several unreadable events lead to one question from each, the
        // latest noted.
        if (handler.ask) _unread.insert_or_assign(handler.id.listener, handler.ask);
    }
}

void NetworkEventSource::AskAboutUnread() {
    const double now = Engine::Get().clock.realTime;
    if (_unread.empty() || now - _lastAsked < kPause) return;
    _lastAsked = now;
    // Taken out before asking, so what is noted meanwhile waits for the next round, at least
    // kPause later.
    for (const auto& [listener, ask] : std::exchange(_unread, {})) ask();
}

void NetworkEventSource::Register(std::string_view eventName, Handler handler) {
    auto& handlers = _registeredHandlers[std::string(eventName)];
    // Registering the same id twice has no effect, so a handler isn't called twice for one event.
    if (std::ranges::find(handlers, handler.id, &Handler::id) == handlers.end()) handlers.push_back(std::move(handler));
}

void NetworkEventSource::Off(std::string_view eventName, const Object* listener) {
    const auto registered = _registeredHandlers.find(eventName);
    if (registered == _registeredHandlers.end()) return;
    // The name stays in the map even without handlers, which lets the other Off call this while it
    // walks the map.
    std::erase_if(registered->second, [=](const Handler& handler) { return handler.id.listener == listener; });
}

void NetworkEventSource::Off(const Object* listener) {
    for (const auto& [name, handlers] : _registeredHandlers) Off(name, listener);
}

void NetworkEventSource::CountSilence() {
    if (_eventSource->state != eState::OPEN || _keepaliveTimeoutCounter <= 0) return;
    // Stops at exactly 0, so the event fires once for a silence; with .01 left, a frame of .016
    // gives 0. The next event received starts the count again.
    _keepaliveTimeoutCounter = std::max(0.f, _keepaliveTimeoutCounter - Engine::Get().clock.realDelta);
    if (_keepaliveTimeoutCounter == 0) KeepaliveTimeoutEvent();
}
