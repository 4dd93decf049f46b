/*
 * Turns events that arrive at any moment into a state that holds still for a frame. Touches, keys
 * and text queue up in order; BeginFrame clears what lasted one frame and then feeds the queue to
 * Take until one event has to wait. That one and all behind it stay for the next frame, so their
 * order is kept and short presses are not lost. Wheel turns bypass the queue and are summed up.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <utility>

#include "engine/core/Engine.h"

std::deque<Input::Happening> Input::_arrived;
std::vector<Touch> Input::_touches;
// Held keys stay until their release; the other two sets last one frame.
std::set<std::string> Input::_held, Input::_down, Input::_up;
std::string Input::_typed;
float Input::_wheel = 0, Input::_wheelNext = 0;
glm::vec2 Input::_wheelPosition{0};

void Input::TouchBegan(int id, glm::vec2 position) { _arrived.push_back({Happening::TouchDown, id, position}); }
void Input::TouchMoved(int id, glm::vec2 position) { _arrived.push_back({Happening::TouchMove, id, position}); }
void Input::TouchEnded(int id, glm::vec2 position) { _arrived.push_back({Happening::TouchUp, id, position}); }
void Input::KeyDown(const std::string& key) { _arrived.push_back({.kind = Happening::KeyPress, .key = key}); }
void Input::KeyUp(const std::string& key) { _arrived.push_back({.kind = Happening::KeyRelease, .key = key}); }
void Input::Type(const std::string& text) { _arrived.push_back({.kind = Happening::Text, .key = text}); }
void Input::Turn(float notches, glm::vec2 position) {
    _wheelNext += notches;
    _wheelPosition = position;
}

void Input::Clear() {
    _arrived.clear();
    _touches.clear();
    _held.clear();
    _down.clear();
    _up.clear();
    _typed.clear();
    _wheel = _wheelNext = 0;
}

// The pointer is good only until touches are added or erased.
Touch* Input::Find(int id) {
    const auto found = std::ranges::find(_touches, id, &Touch::id);
    return found == _touches.end() ? nullptr : &*found;
}

void Input::BeginFrame() {
    // An ended touch was visible for one frame and goes before new events are taken, so its number
    // is free again.
    std::erase_if(_touches, [](const Touch& touch) { return touch.phase == Touch::Ended; });
    for (Touch& touch : _touches) touch.phase = Touch::Held;
    _down.clear();
    _up.clear();
    _typed.clear();
    _wheel = std::exchange(_wheelNext, 0.0f);
    while (!_arrived.empty() && Take(_arrived.front())) _arrived.pop_front();
}

// False for what has to wait for the next frame: the end of a press that began in this one, and text behind a Backspace.
bool Input::Take(const Happening& happening) {
    Touch* touch = Find(happening.touch);
    switch (happening.kind) {
        case Happening::TouchDown:
            // A second press of a touch that is still down is swallowed; one that has just ended
            // must first be erased.
            if (touch) return touch->phase != Touch::Ended;
            _touches.push_back({happening.touch, happening.position, happening.position, Engine::Get().clock.realTime});
            return true;
        case Happening::TouchMove:
            if (touch && touch->phase == Touch::Began) return false;
            if (touch) touch->position = happening.position;
            return true;
        case Happening::TouchUp:
            if (touch && touch->phase == Touch::Began) return false;
            if (touch) touch->position = happening.position;
            if (touch) touch->phase = Touch::Ended;
            return true;
        case Happening::KeyPress:
            // Press, release and press of one key before a single frame show as down, up and down
            // in three successive frames.
            if (_up.contains(happening.key)) return false;
            // Repeated presses of a held key do not count as down again, and a release without a
            // press is ignored.
            if (_held.insert(happening.key).second) _down.insert(happening.key);
            return true;
        case Happening::KeyRelease:
            if (_down.contains(happening.key)) return false;
            if (_held.erase(happening.key)) _up.insert(happening.key);
            return true;
        case Happening::Text:
            if (_down.contains("Backspace")) return false;
            _typed += happening.key;
            return true;
    }
    return true;
}
