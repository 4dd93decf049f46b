#pragma once

#include <functional>
#include <glm/glm.hpp>
#include <memory>
#include <vector>

#include "engine/core/Ease.h"
#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/core/Steps.h"

class SceneObject;

// One running animation, as the runner sees it.
class TweenState {
public:
    virtual ~TweenState() = default;

    Ref<Object> target;
    float duration = 0, delay = 0;
    int loops = 1;  // -1 without end
    bool yoyo = false, relative = false, realTime = false;
    Ease ease = Ease::OutQuad;
    float amplitude = 1, period = .3f;
    std::vector<Callback<>> onComplete;

    float elapsed = 0;
    bool paused = false, ended = false;

    // Shows the animation as it is `time` seconds after its start. True at its end.
    bool Seek(float time);
    void Finish(bool complete);
    float length() const { return delay + duration * static_cast<float>(loops < 0 ? 1 : loops); }

protected:
    virtual void Begin() {}
    virtual void Apply(float part) = 0;

private:
    friend class TweenSequence;
    bool _begun = false, _passed = false;
};

// An animation of any value. Reads as a sentence: `MoveTo(ball, {0, 3, 0}, .5f).SetEase(Ease::OutBounce).SetDelay(1)`.
// It goes on without this handle and ends silently with its target. Default ease: out-quad.
class Tween {
public:
    Tween() = default;
    explicit Tween(std::shared_ptr<TweenState> state) : _state(std::move(state)) {}

    Tween& SetEase(Ease ease, float amplitude = 1, float period = .3f);
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int times, bool backAndForth = false);  // -1: without end
    Tween& SetRelative();  // the end is counted from where it starts
    Tween& SetRealTime();  // goes on while the game is paused
    Tween& OnComplete(Callback<> call);

    void Pause();
    void Resume();
    // Ends it where it stands, or at its end and with its completion calls.
    void Kill(bool complete = false);
    bool hasState() const { return _state != nullptr; }  // stands for a tween, also an ended one
    bool IsPlaying() const { return _state && !_state->ended && _state->target; }
    explicit operator bool() const { return IsPlaying(); }

    // Until it has ended or was killed.
    Wait Done() const;
    // Until so many seconds of it, delay included, have passed.
    Wait Reached(float seconds) const;

protected:
    friend class TweenSequence;
    std::shared_ptr<TweenState> _state;
};

// Several animations one after another or side by side, played as one. Linear by default.
class TweenSequence : public Tween {
public:
    explicit TweenSequence(Object* target);
    TweenSequence& Append(Tween tween);    // after what is there
    TweenSequence& Join(Tween tween);      // together with the last appended one
    TweenSequence& Insert(float at, Tween tween);
    TweenSequence& Interval(float seconds);
    TweenSequence& Call(std::function<void()> call);

private:
    struct Parts;
    Parts& parts();
};

// Hands an animation to the frame loop.
Tween Play(std::shared_ptr<TweenState> state);

template <class T>
class ValueTween : public TweenState {
public:
    std::function<T()> get;
    std::function<void(T)> set;
    T end{};

protected:
    void Begin() override {
        _from = get();
        _to = relative ? static_cast<T>(_from + end) : end;
    }
    void Apply(float part) override {
        if constexpr (std::is_integral_v<T>) {
            set(static_cast<T>(static_cast<float>(_from) + static_cast<float>(_to - _from) * part));
        } else {
            set(_from + (_to - _from) * part);
        }
    }

private:
    T _from{}, _to{};
};

// Animates what `get` reads and `set` writes to `end`.
template <class T>
Tween To(Object* target, std::function<T()> get, std::function<void(T)> set, T end, float seconds) {
    auto state = std::make_shared<ValueTween<T>>();
    state->target = target;
    state->duration = seconds;
    state->get = std::move(get);
    state->set = std::move(set);
    state->end = end;
    return Play(std::move(state));
}

Tween MoveTo(SceneObject& object, glm::vec3 position, float seconds);         // in the world
Tween MoveLocalTo(SceneObject& object, glm::vec3 position, float seconds);
Tween MoveAnchoredTo(SceneObject& object, glm::vec2 position, float seconds);
enum class Axis { X, Y, Z };
Tween MoveLocalTo(SceneObject& object, Axis axis, float place, float seconds);
Tween MoveAnchoredTo(SceneObject& object, Axis axis, float place, float seconds);
Tween ScaleTo(SceneObject& object, glm::vec3 scale, float seconds);
Tween ScaleTo(SceneObject& object, float scale, float seconds);
Tween RotateTo(SceneObject& object, glm::vec3 degrees, float seconds);  // local; full turns count
// Swings out and back, weaker each time.
Tween PunchPosition(SceneObject& object, glm::vec3 reach, float seconds, int swings = 10, float elasticity = 1);
Tween PunchScale(SceneObject& object, glm::vec3 reach, float seconds, int swings = 10, float elasticity = 1);
Tween PunchRotation(SceneObject& object, glm::vec3 degrees, float seconds, int swings = 10, float elasticity = 1);
// Trembles at random, weaker towards the end.
Tween ShakePosition(SceneObject& object, glm::vec3 strength, float seconds, int trembles = 10);
Tween ShakeScale(SceneObject& object, glm::vec3 strength, float seconds, int trembles = 10);

// All tweens of an object or component.
void KillTweens(const Object* target, bool complete = false);
bool HasTweens(const Object* target);
