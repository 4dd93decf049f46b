#pragma once

#include <deque>
#include <string>

#include "content/Wire.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"

class NetworkHTTP;
struct HttpExchange;

// The stream on which the server tells what nobody asked for, open as long as a session is. It is never opened again by
// itself: whoever loses it begins a new session.
//
// The server answers before it tells of what follows from that, but over another connection. So events wait for the
// answers that were sent before them, though not for long.
class NetworkEventSource : public Component {
public:
    explicit NetworkEventSource(NetworkHTTP& http) : _http(http) {}

    Event<> OpenedEvent;
    Event<> ClosedEvent;  // once for each stream, whoever ended it
    Event<std::string> SourceError;  // the stream ends by it
    Event<> KeepaliveTimeoutEvent;

    // Takes the place of an older stream, of which nothing more is heard.
    void Open(const std::string& sourceURI);
    void Close();  // ClosedEvent follows with the next frame
    // Whether there is no stream, or none for long.
    bool IsClosed() const { return !_eventSource || _eventSource->state == eState::CLOSING; }
    // Whether even its end has been told.
    bool HasEnded() const { return !_eventSource; }

    // Calls a method for each event of that name. It takes a record (`const EmoteResponse&`), the data as it came
    // (`const Json::Value&`) or nothing. Who came last hears it first, who comes twice hears it once. That lasts beyond
    // the end of a stream. Data that isn't such a record, as a newer server may send, is passed over: then `ask` shall
    // find out how things stand. Each listener asks once for all that comes within half a minute.
    template <class T, class Base, class... Data>
        requires std::derived_from<T, Base> && (sizeof...(Data) <= 1)
    void On(std::string_view eventName, T* listener, void (Base::*method)(Data...), Callback<> ask = {}) {
        const auto call = [listener, method](const Json::Value& data) {
            if constexpr (sizeof...(Data) == 0) (listener->*method)();
            else (listener->*method)(Wire::As<std::remove_cvref_t<Data>...>(data));
        };
        Register(eventName, {listener, {listener, method}, call, std::move(ask)});
    }
    // Ends what the listener hears of these events, or of all.
    void Off(std::string_view eventName, const Object* listener);
    void Off(const Object* listener);

    // Events of these names wait until Release(), which hands them out in their order: an answer is on its way without
    // which nobody knows what they are about.
    void Hold(std::vector<std::string_view> eventNames) { _heldNames = std::move(eventNames); }
    void Release();

    // How long the stream may be silent.
    void SetDisconnectAfterTimeout(float value) { _keepaliveTimeout = _keepaliveTimeoutCounter = value; }

    void OnUpdate() override;

private:
    enum class eState { CONNECTING, OPEN, CLOSING };
    struct Told {
        std::string name, data;
        int lastAnswered = 0;  // the number of the last request that the server had answered
        double time = 0;       // of its arrival
    };
    struct Stream {
        std::shared_ptr<const HttpExchange> exchange;
        eState state = eState::CONNECTING;
        std::string unread;  // an event's beginning
        std::deque<Told> events;
    };
    static constexpr float kLongestWait = 5;  // seconds
    static constexpr float kPause = 30;       // between two questions about what couldn't be read
    struct Handler {
        Ref<Object> listener;
        MethodId id;
        std::function<void(const Json::Value&)> call;
        Callback<> ask;
    };

    void Register(std::string_view eventName, Handler handler);

    void Follow(Stream& stream);
    // Answers whether it can go on so.
    bool Receive(Stream& stream, std::string_view bytes);
    static Told ReadEvent(std::string_view text);
    bool HasToWait(const Told& event) const;
    void Dispatch(const std::string& eventName, const std::string& data);
    void Tell(const Handler& handler, const Json::Value& data);
    void AskAboutUnread();
    void CountSilence();

    NetworkHTTP& _http;
    std::shared_ptr<Stream> _eventSource;
    std::map<std::string, std::vector<Handler>, std::less<>> _registeredHandlers;
    std::vector<std::string_view> _heldNames;
    std::vector<std::pair<std::string, std::string>> _held;  // names and data
    std::size_t _heldSize = 0;
    std::map<const void*, Callback<>> _unread;  // what they will ask who couldn't read an event
    double _lastAsked = -kPause;
    float _keepaliveTimeout = -1, _keepaliveTimeoutCounter = -1;  // seconds; -1: no limit
};
