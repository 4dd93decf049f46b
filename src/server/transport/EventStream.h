#pragma once

#include <algorithm>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <utility>

// What is pushed to one player, on its way from the game's thread to the network's. Whoever sends never waits.
class EventStream {
public:
    // More than this waits for nobody who reads.
    static constexpr std::size_t kLongest = 2 << 20;

    explicit EventStream(std::function<void()> closed, std::string player = {})
        : player(std::move(player)), _closed(std::move(closed)) {}

    const std::string player;  // whose it is

    // An event as it is written: see EventText.
    void Send(std::string_view text);
    // What is sent from now on comes after the answer to the player's request of that number, and says so.
    void Answered(int number) { _lastAnswered = std::max(_lastAnswered, number); }
    // Ends the connection once everything has been sent.
    void Close();

    // ---- The connection's side

    // `wake` is called, on any thread, when there is something to send or the stream is closed.
    void Attach(std::function<void()> wake);
    // All that waits. Nothing any more once the stream is closed.
    std::optional<std::string> Take();
    // Whether what waits is the last. The connection may take a moment for it, not longer.
    bool IsClosed() {
        std::scoped_lock lock(_mutex);
        return _isClosed;
    }
    // The connection is gone.
    void Detach();

private:
    void Wake();

    std::function<void()> _closed;
    std::mutex _mutex;
    std::function<void()> _wake;
    std::string _text;
    int _lastAnswered = 0;  // by the player's own count; 0: none, or the game doesn't count
    bool _isClosed = false, _isAwake = false;
};

std::string EventText(std::string_view name, std::string_view json);
