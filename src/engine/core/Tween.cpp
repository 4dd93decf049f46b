/*
 * Shows animations as functions of time: Seek turns the seconds since the start into a part of the
 * present round, bends it by the ease and hands it to Apply, which writes the value. Play shares a
 * state between the runner, which advances it frame by frame, and the Tween handle, through which
 * callers set, pause or kill it. A sequence is itself such a state and seeks its parts, which it
 * takes away from the runner. The functions for scene objects build their states from pairs of
 * Transform getters and setters. Settings change a state that already plays, so they belong before
 * its first frame.
 */
#include "engine/core/Tween.h"

#include <cmath>
#include <numbers>

#include "engine/core/Engine.h"
#include "engine/core/Random.h"

// Begin waits until the delay is over, so the starting value is read then and not when the tween
// is made. With duration 2, delay 1 and 3 loops, time 4.5 gives played 3.5, round 1 and part .75,
// or .25 with yoyo; from time 7 on it is at its end.
bool TweenState::Seek(float time) {
    const float played = time - delay;
    if (played < 0) {
        if (_begun) Apply(0);
        return false;
    }
    if (!_begun) {
        _begun = true;
        Begin();
    }
    // Without a duration all rounds are over at once, but an endless tween still never reports its
    // end.
    const float round = duration > 0 ? std::floor(played / duration) : static_cast<float>(std::max(loops, 1));
    const bool atEnd = loops >= 0 && round >= static_cast<float>(loops);
    // The last lap decides the direction at the end: two yoyo loops end in lap 1, so part becomes
    // 0 and the value is back at its start.
    const int lap = atEnd ? loops - 1 : static_cast<int>(round);
    float part = atEnd ? 1 : duration > 0 ? played / duration - round : 1;
    if (yoyo && lap % 2 == 1) part = 1 - part;
    Apply(Eased(ease, part, amplitude, period));
    return atEnd;
}

// The flag is set before the calls, so a Kill from within one does nothing. The list is copied
// because a call may add to it through a handle.
void TweenState::Finish(bool complete) {
    if (std::exchange(ended, true) || !complete) return;
    for (const auto& call : std::vector(onComplete)) call();
}

// Like the other setters, this needs a handle with a state; Pause, Resume and Kill also take an
// empty one.
Tween& Tween::SetEase(Ease ease, float amplitude, float period) {
    _state->ease = ease;
    _state->amplitude = amplitude;
    _state->period = period;
    return *this;
}
Tween& Tween::SetDelay(float seconds) {
    _state->delay = seconds;
    return *this;
}
Tween& Tween::SetLoops(int times, bool backAndForth) {
    _state->loops = times;
    _state->yoyo = backAndForth;
    return *this;
}
// A ValueTween reads this in Begin, so it comes too late once the delay is over.
Tween& Tween::SetRelative() {
    _state->relative = true;
    return *this;
}
Tween& Tween::SetRealTime() {
    _state->realTime = true;
    return *this;
}
Tween& Tween::OnComplete(Callback<> call) {
    _state->onComplete.push_back(std::move(call));
    return *this;
}

void Tween::Pause() {
    if (_state) _state->paused = true;
}
void Tween::Resume() {
    if (_state) _state->paused = false;
}

// Completing a tween that is still in its delay runs Begin first and then jumps to the end. An
// endless one has no end to seek and stays where it is, yet its completion calls are made. The
// target is tested again after Seek, since a setter may have destroyed it.
static void Kill(TweenState& state, bool complete) {
    if (state.ended) return;
    if (complete && state.target && state.loops >= 0) state.Seek(state.length());
    state.Finish(complete && state.target);
}

void Tween::Kill(bool complete) {
    if (_state) ::Kill(*_state, complete);
}

Wait Tween::Done() const {
    return Until([tween = *this] { return !tween.IsPlaying(); });
}
// An earlier end also counts, or a wait for a killed tween would not finish.
Wait Tween::Reached(float seconds) const {
    return Until([tween = *this, seconds] { return !tween.IsPlaying() || tween._state->elapsed >= seconds; });
}

Tween Play(std::shared_ptr<TweenState> state) {
    Engine::Get().tweens.Add(state);
    return Tween(std::move(state));
}

// --- sequences -------------------------------------------------------------------------------------------------------

struct TweenSequence::Parts : TweenState {
    struct Part {
        float start;
        std::shared_ptr<TweenState> state;
    };
    std::vector<Part> parts;
    // Where Join puts its tween, and the time shown last, by which Apply notices a new round.
    float lastStart = 0, last = 0;

    void Apply(float part) override {
        const float time = part * duration;
        // With the linear ease and no yoyo, time falls only when a round begins, as from 1.9 to .1
        // in a round of 2 seconds.
        if (time < last && !yoyo) StartAgain();
        last = time;
        for (auto& one : parts) {
            // On the way back a begun part is also shown at a negative time, which puts it at its
            // beginning. Otherwise a frame that jumps past its start would leave it partly moved.
            if (time < one.start && !(yoyo && one.state->_begun)) continue;
            Show(*one.state, time - one.start);
        }
    }

private:
    void Show(TweenState& state, float time) {
        if (!state.target) return;  // gone before the rest of the sequence
        // A finished part is left alone, or it would overwrite what later parts do to the same
        // value. With yoyo it has to run back, except one without duration: seeking that to before
        // its start would make its call again.
        if (state._passed && (!yoyo || state.duration == 0)) return;
        state._passed = state.Seek(time);
        if (!state._passed) return;
        for (const auto& call : std::vector(state.onComplete)) call();
    }
    // A round ends with every part at its end, and the next begins with every part at its beginning.
    void StartAgain() {
        // Parts that the last frame did not carry to their end get there now, completion calls
        // included.
        for (auto& one : parts) Show(*one.state, one.state->length());
        // Backwards, so that the earliest part has the last word on a shared value: after 0 to 5
        // and then 5 to 9, rewinding gives 5, then 0.
        for (auto one = parts.rbegin(); one != parts.rend(); ++one) {
            one->state->_passed = false;
            if (!one->state->target) continue;
            // Apply(0) keeps the starting value read in the first round. For a part without
            // duration Apply would be the deed itself, so it is only made ready to begin anew.
            if (one->state->duration > 0) one->state->Apply(0);
            else one->state->_begun = false;
        }
    }
};

namespace {
struct CallTween : TweenState {
    std::function<void()> call;
    void Apply(float) override { call(); }
};
}  // namespace

// The part of a sequence is read as a time, hence the linear ease. It plays from here on with
// duration 0, so it must be filled before the runner's next pass or it ends at once.
TweenSequence::TweenSequence(Object* target) {
    auto parts = std::make_shared<Parts>();
    parts->target = target;
    parts->ease = Ease::Linear;
    Tween::operator=(Play(std::move(parts)));
}

TweenSequence::Parts& TweenSequence::parts() { return static_cast<Parts&>(*_state); }

// Released first, or the runner and the sequence would both move the tween. Its length is taken
// now, so delay and loops must be settled: at 1, with delay .5 and two loops of 2 seconds, the
// sequence lasts at least 5.5.
TweenSequence& TweenSequence::Insert(float at, Tween tween) {
    auto& all = parts();
    Engine::Get().tweens.Release(tween._state);
    all.duration = std::max(all.duration, at + tween._state->length());
    all.parts.push_back({at, std::move(tween._state)});
    return *this;
}
// After a tween of 1 second and an Interval of .5, the next one starts at 1.5; a Join before it
// would still start at 0.
TweenSequence& TweenSequence::Append(Tween tween) {
    parts().lastStart = parts().duration;
    return Insert(parts().lastStart, std::move(tween));
}
TweenSequence& TweenSequence::Join(Tween tween) { return Insert(parts().lastStart, std::move(tween)); }
TweenSequence& TweenSequence::Interval(float seconds) {
    parts().duration += seconds;
    return *this;
}
// Shares the sequence's target, so the call is left out once that is gone.
TweenSequence& TweenSequence::Call(std::function<void()> call) {
    auto state = std::make_shared<CallTween>();
    state->target = _state->target;
    state->call = std::move(call);
    parts().parts.push_back({parts().duration, std::move(state)});
    return *this;
}

// --- scene objects ---------------------------------------------------------------------------------------------------

namespace {

using Get = glm::vec3 (Transform::*)() const;
using Set = void (Transform::*)(glm::vec3);

// The lambdas hold a bare reference to the object; the target is what tells whether it still lives
// before a seek.
Tween Animate(SceneObject& object, Get get, Set set, glm::vec3 end, float seconds) {
    return To<glm::vec3>(
        &object, [&object, get] { return (object.transform().*get)(); },
        [&object, set](glm::vec3 value) { (object.transform().*set)(value); }, end, seconds);
}

// Leaves its place by an offset that code computes for each moment, and returns to it.
struct OffsetTween : TweenState {
    SceneObject* object;
    Get get;
    Set set;
    std::function<glm::vec3(float)> offset;
    glm::vec3 home{0};
    void Begin() override { home = (object->transform().*get)(); }
    // The end sets home itself, so no rounding remains of the offset.
    void Apply(float part) override { (object->transform().*set)(part >= 1 ? home : home + offset(part)); }
};

Tween Offset(SceneObject& object, Get get, Set set, float seconds, std::function<glm::vec3(float)> offset) {
    auto state = std::make_shared<OffsetTween>();
    state->target = &object;
    state->duration = seconds;
    state->ease = Ease::Linear;
    state->object = &object;
    state->get = get;
    state->set = set;
    state->offset = std::move(offset);
    return Play(std::move(state));
}

// Each swing is half a sine wave, and elasticity scales those to the far side. With reach 10, 2
// swings and elasticity .5, part .25 gives 7.5 and part .75 gives -1.25.
Tween Punch(SceneObject& object, Get get, Set set, glm::vec3 reach, float seconds, int swings, float elasticity) {
    return Offset(object, get, set, seconds, [=](float part) {
        const float swing = std::sin(part * static_cast<float>(swings) * std::numbers::pi_v<float>);
        return reach * (swing < 0 ? swing * elasticity : swing) * (1 - part);
    });
}

// The path is drawn once, here, so loops repeat it. First and last places are zero; with 4
// trembles there are 5 places, and part .375 lies midway between places 1 and 2, scaled by .625.
Tween Shake(SceneObject& object, Get get, Set set, glm::vec3 strength, float seconds, int trembles) {
    std::vector<glm::vec3> places(static_cast<std::size_t>(std::max(2, trembles)) + 1, glm::vec3(0));
    for (std::size_t i = 1; i + 1 < places.size(); ++i) {
        for (int axis = 0; axis < 3; ++axis)
            places[i][axis] = (Random::Float(-1, 1) < 0 ? -1.0f : 1.0f) * Random::Float(.5f, 1);
    }
    return Offset(object, get, set, seconds, [=](float part) {
        const float place = part * static_cast<float>(places.size() - 1);
        // Keeps index + 1 inside the list even at part 1.
        const auto index = std::min(static_cast<std::size_t>(place), places.size() - 2);
        return strength * glm::mix(places[index], places[index + 1], place - static_cast<float>(index)) * (1 - part);
    });
}

}  // namespace

Tween MoveTo(SceneObject& object, glm::vec3 position, float seconds) {
    return Animate(object, &Transform::position, &Transform::SetPosition, position, seconds);
}
Tween MoveLocalTo(SceneObject& object, glm::vec3 position, float seconds) {
    return Animate(object, &Transform::localPosition, &Transform::SetLocalPosition, position, seconds);
}
Tween MoveAnchoredTo(SceneObject& object, glm::vec2 position, float seconds) {
    return To<glm::vec2>(
        &object, [&object] { return object.transform().anchoredPosition(); },
        [&object](glm::vec2 value) { object.transform().SetAnchoredPosition(value); }, position, seconds);
}
// Reads the whole position anew for each step and changes one component, so tweens of different
// axes can run together.
Tween MoveLocalTo(SceneObject& object, Axis axis, float place, float seconds) {
    const int i = static_cast<int>(axis);
    return To<float>(
        &object, [&object, i] { return object.transform().localPosition()[i]; },
        [&object, i](float value) {
            glm::vec3 position = object.transform().localPosition();
            position[i] = value;
            object.transform().SetLocalPosition(position);
        },
        place, seconds);
}
// Takes X or Y only, as an anchored position has two components.
Tween MoveAnchoredTo(SceneObject& object, Axis axis, float place, float seconds) {
    const int i = static_cast<int>(axis);
    return To<float>(
        &object, [&object, i] { return object.transform().anchoredPosition()[i]; },
        [&object, i](float value) {
            glm::vec2 position = object.transform().anchoredPosition();
            position[i] = value;
            object.transform().SetAnchoredPosition(position);
        },
        place, seconds);
}
Tween ScaleTo(SceneObject& object, glm::vec3 scale, float seconds) {
    return Animate(object, &Transform::localScale, &Transform::SetLocalScale, scale, seconds);
}
Tween ScaleTo(SceneObject& object, float scale, float seconds) { return ScaleTo(object, glm::vec3(scale), seconds); }
// Angles are blended as plain numbers: 0 to 360 is a full turn, and 350 to 10 goes back by 340
// degrees.
Tween RotateTo(SceneObject& object, glm::vec3 degrees, float seconds) {
    return Animate(object, &Transform::localEuler, &Transform::SetLocalEuler, degrees, seconds);
}

Tween PunchPosition(SceneObject& object, glm::vec3 reach, float seconds, int swings, float elasticity) {
    return Punch(object, &Transform::localPosition, &Transform::SetLocalPosition, reach, seconds, swings, elasticity);
}
Tween PunchScale(SceneObject& object, glm::vec3 reach, float seconds, int swings, float elasticity) {
    return Punch(object, &Transform::localScale, &Transform::SetLocalScale, reach, seconds, swings, elasticity);
}
Tween PunchRotation(SceneObject& object, glm::vec3 degrees, float seconds, int swings, float elasticity) {
    return Punch(object, &Transform::localEuler, &Transform::SetLocalEuler, degrees, seconds, swings, elasticity);
}
Tween ShakePosition(SceneObject& object, glm::vec3 strength, float seconds, int trembles) {
    return Shake(object, &Transform::localPosition, &Transform::SetLocalPosition, strength, seconds, trembles);
}
Tween ShakeScale(SceneObject& object, glm::vec3 strength, float seconds, int trembles) {
    return Shake(object, &Transform::localScale, &Transform::SetLocalScale, strength, seconds, trembles);
}

// Works on a copied list, so completion calls may start new tweens, which are spared. Parts of a
// sequence are not found here, only the sequence by its own target.
void KillTweens(const Object* target, bool complete) {
    for (const auto& state : Engine::Get().tweens.Of(target)) Kill(*state, complete);
}
bool HasTweens(const Object* target) { return !Engine::Get().tweens.Of(target).empty(); }
