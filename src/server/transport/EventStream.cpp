/*
 * Collects event text under a lock until the connection fetches it in one piece. Send and Close
 * wake the connection, Take empties the buffer, and Detach ends it all from the connection's side.
 */
#include "server/transport/EventStream.h"

std::string EventText(std::string_view name, std::string_view json) {
    std::string text;
    text.reserve(name.size() + json.size() + 16);
    return text.append("event: ").append(name).append("\ndata: ").append(json).append("\n\n");
}

void EventStream::Send(std::string_view text) {
    std::scoped_lock lock(_mutex);
    if (_isClosed) return;
    if (_lastAnswered > 0) _text.append("id: ").append(std::to_string(_lastAnswered)).append("\n");
    _text.append(text);
    // A reader too slow loses what waited, and the next Take ends the stream.
    if (_text.size() > kLongest) {
        _text.clear();
        _isClosed = true;
    }
    Wake();
}

void EventStream::Close() {
    std::scoped_lock lock(_mutex);
    _isClosed = true;
    Wake();
}

void EventStream::Attach(std::function<void()> wake) {
    std::scoped_lock lock(_mutex);
    _wake = std::move(wake);
    if (!_text.empty() || _isClosed) Wake();
}

void EventStream::Wake() {
    // One wake is enough until the next Take, but a close always gets through.
    if (!_wake || (_isAwake && !_isClosed)) return;
    _isAwake = true;
    _wake();
}

std::optional<std::string> EventStream::Take() {
    std::scoped_lock lock(_mutex);
    _isAwake = false;
    if (_text.empty() && _isClosed) return {};
    return std::exchange(_text, {});
}

void EventStream::Detach() {
    {
        std::scoped_lock lock(_mutex);
        _isClosed = true;
        _text.clear();
        _wake = nullptr;
    }
    // Called without the lock, so that the callback may use this stream again.
    _closed();
}
