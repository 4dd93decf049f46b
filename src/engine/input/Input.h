#pragma once

#include <deque>
#include <glm/vec2.hpp>
#include <set>
#include <string>
#include <vector>

// A finger on the screen, or the mouse with its button down.
struct Touch {
    enum Phase { Began, Held, Ended };
    int id = 0;
    glm::vec2 position{0};  // pixels from the lower left corner
    glm::vec2 start{0};
    double startTime = 0;  // real time
    Phase phase = Began;
};

// What the player does, as this frame sees it. The window and the tests feed it; what arrives between two frames
// is spread so that no press is missed, however short.
class Input {
public:
    static constexpr int kMouse = 0;

    static const std::vector<Touch>& touches() { return _touches; }
    static bool IsKeyHeld(const std::string& key) { return _held.contains(key); }
    static bool WentDown(const std::string& key) { return _down.contains(key); }
    static bool WentUp(const std::string& key) { return _up.contains(key); }
    static const std::string& typed() { return _typed; }  // text of this frame
    static float wheel() { return _wheel; }               // notches of this frame, up is positive
    static glm::vec2 wheelPosition() { return _wheelPosition; }  // of the mouse then, as touches have theirs

    static void TouchBegan(int id, glm::vec2 position);
    static void TouchMoved(int id, glm::vec2 position);
    static void TouchEnded(int id, glm::vec2 position);
    // Keys are named as printed on them: "Escape", "Space", "Left", "W", "Left Shift".
    static void KeyDown(const std::string& key);
    static void KeyUp(const std::string& key);
    static void Type(const std::string& text);
    static void Turn(float notches, glm::vec2 position);

    // Takes what has arrived; the first thing of a frame.
    static void BeginFrame();
    static void Clear();

private:
    struct Happening {
        enum Kind { TouchDown, TouchMove, TouchUp, KeyPress, KeyRelease, Text } kind;
        int touch = 0;
        glm::vec2 position{0};
        std::string key{};  // or text
    };
    static bool Take(const Happening& happening);
    static Touch* Find(int id);

    static std::deque<Happening> _arrived;
    static std::vector<Touch> _touches;
    static std::set<std::string> _held, _down, _up;
    static std::string _typed;
    static float _wheel, _wheelNext;
    static glm::vec2 _wheelPosition;
};
