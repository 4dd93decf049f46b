#include "engine/input/Input.h"

#include <algorithm>
#include <utility>

#include "engine/core/Engine.h"

std::deque<Input::Happening> Input::arrived_;
std::vector<Touch> Input::touches_;
std::set<std::string> Input::held_, Input::down_, Input::up_;
std::string Input::typed_;
float Input::wheel_ = 0, Input::wheelNext_ = 0;
glm::vec2 Input::wheelPosition_{0};

void Input::TouchBegan(int id, glm::vec2 position) { arrived_.push_back({Happening::TouchDown, id, position}); }
void Input::TouchMoved(int id, glm::vec2 position) { arrived_.push_back({Happening::TouchMove, id, position}); }
void Input::TouchEnded(int id, glm::vec2 position) { arrived_.push_back({Happening::TouchUp, id, position}); }
void Input::KeyDown(const std::string& key) { arrived_.push_back({.kind = Happening::KeyPress, .key = key}); }
void Input::KeyUp(const std::string& key) { arrived_.push_back({.kind = Happening::KeyRelease, .key = key}); }
void Input::Type(const std::string& text) { arrived_.push_back({.kind = Happening::Text, .key = text}); }
void Input::Turn(float notches, glm::vec2 position) {
    wheelNext_ += notches;
    wheelPosition_ = position;
}

void Input::Clear() {
    arrived_.clear();
    touches_.clear();
    held_.clear();
    down_.clear();
    up_.clear();
    typed_.clear();
    wheel_ = wheelNext_ = 0;
}

Touch* Input::Find(int id) {
    const auto found = std::ranges::find(touches_, id, &Touch::id);
    return found == touches_.end() ? nullptr : &*found;
}

void Input::BeginFrame() {
    std::erase_if(touches_, [](const Touch& touch) { return touch.phase == Touch::Ended; });
    for (Touch& touch : touches_) touch.phase = Touch::Held;
    down_.clear();
    up_.clear();
    typed_.clear();
    wheel_ = std::exchange(wheelNext_, 0.0f);
    while (!arrived_.empty() && Take(arrived_.front())) arrived_.pop_front();
}

// False for what has to wait for the next frame: the end of a press that began in this one, and text behind a Backspace.
bool Input::Take(const Happening& happening) {
    Touch* touch = Find(happening.touch);
    switch (happening.kind) {
        case Happening::TouchDown:
            if (touch) return touch->phase != Touch::Ended;
            touches_.push_back({happening.touch, happening.position, happening.position, Engine::Get().clock.realTime});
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
            if (up_.contains(happening.key)) return false;
            if (held_.insert(happening.key).second) down_.insert(happening.key);
            return true;
        case Happening::KeyRelease:
            if (down_.contains(happening.key)) return false;
            if (held_.erase(happening.key)) up_.insert(happening.key);
            return true;
        case Happening::Text:
            if (down_.contains("Backspace")) return false;
            typed_ += happening.key;
            return true;
    }
    return true;
}
