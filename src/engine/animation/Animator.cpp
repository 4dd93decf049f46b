/*
 * Reads clips and the changes between them from a file, then plays one clip at a time. Each update
 * first follows at most one change, which may switch clips through Play, and then moves the time
 * on, poses the objects and makes the calls that came due. The clips are read once, in OnCreate,
 * and _clip points into their vector, so adding clips later could leave it dangling.
 */
#include "engine/animation/Animator.h"

#include <cmath>
#include <pugixml.hpp>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Animator);

void Animator::Describe(ComponentType& type) {
    type.Field("clips", &Animator::clips);
    type.Field("speed", &Animator::speed);
    type.Field("playsByItself", &Animator::playsByItself);
    type.Handler("Play", &Animator::Play);
    type.Handler("SetTrigger", &Animator::SetTrigger);
}

void Animator::OnCreate() {
    if (!clips.empty()) ReadClips();
}

void Animator::ReadClips() {
    const std::string file = clips + ".clip.xml";
    const auto text = Resources::GetText(file);
    if (!text) return Log::Error(object().path() + ": there are no clips " + file);
    pugi::xml_document document;
    if (const auto result = document.load_string(text->c_str()); !result) {
        return Log::Error(file + ": " + result.description());
    }
    // Each clip has its own try, so that one with a mistake is reported and left out while the
    // others still load.
    for (const pugi::xml_node& node : document.document_element().children("Clip")) {
        try {
            _clips.emplace_back(node, object());
        } catch (const std::exception& error) {
            Log::Error(file + ", clip " + node.attribute("name").value() + ": " + error.what());
        }
    }
    // Read after the clips, so that Has knows all that loaded.
    for (const pugi::xml_node& node : document.document_element().children("Change")) {
        std::string_view when = node.attribute("when").value();
        const bool whenOff = when.starts_with('!');
        // The bool counts as 1 or 0 characters: "!walking" becomes "walking" with whenOff set.
        when.remove_prefix(whenOff);
        _changes.push_back({node.attribute("from").value(), node.attribute("to").value(), std::string(when), whenOff});
        if (!Has(_changes.back().to))
            Log::Error(file + ": there is no clip \"" + _changes.back().to + "\" to change to");
    }
}

void Animator::OnEnable() {
    if (std::exchange(_beginsAnew, false) && playsByItself && !_clips.empty()) Play(_clips.front().name);
}

// If only this component is switched off while its object stays active, the clip goes on from
// where it was instead of starting over.
void Animator::OnDisable() { _beginsAnew = !object().isActive(); }

bool Animator::Has(const std::string& name) const {
    return std::ranges::find(_clips, name, &AnimationClip::name) != _clips.end();
}

void Animator::Play(std::string name) {
    const auto clip = std::ranges::find(_clips, name, &AnimationClip::name);
    if (clip == _clips.end()) return Log::Error(object().path() + ": there is no clip \"" + name + "\"");
    // A clip that restarts needs no Leave, as its Show(0) replaces its own offsets.
    if (_clip && _clip != &*clip) _clip->Leave();
    _clip = &*clip;
    _time = 0;
    // Lets Advance notice that a call has started a clip, even the same one again.
    ++_plays;
    _clip->Show(0);
}

const std::string& Animator::playing() const {
    static const std::string none;
    return _clip ? _clip->name : none;
}

float Animator::length() const { return _clip && speed > 0 ? _clip->length / speed : 0; }
bool Animator::isFinished() const { return _clip && !_clip->loops && _time >= _clip->length; }

void Animator::OnUpdate() {
    if (!_clip) return;
    FollowChanges();
    Advance(Engine::Get().clock.delta * speed);
}

void Animator::FollowChanges() {
    for (const Change& change : _changes) {
        // A change from any clip is skipped while its target plays, or a switch left on would
        // restart it at every update. Happens comes last because it uses up triggers, which must
        // wait for a change that fits the playing clip.
        if ((change.from.empty() ? change.to == _clip->name : change.from != _clip->name) || !Happens(change)) continue;
        return Play(change.to);
    }
}

bool Animator::Happens(const Change& change) {
    if (change.when.empty()) return isFinished();
    // A switch that was never set is created here as off, so a change with "!" can happen before
    // anyone sets it.
    Switch& known = _switches[change.when];
    if (known.on == change.whenOff) return false;
    if (known.isTrigger) known.on = false;
    return true;
}

void Animator::Advance(float seconds) {
    const float before = _time;
    // A negative speed runs the clip backwards, at most to its start.
    _time = std::max(0.0f, before + seconds);
    std::vector<Callback<>> due;
    // With a length of 1.2, going .3 on from 1.1 gives 1.4: first come the calls after 1.1 up to
    // 1.2, then the time wraps to .2 and those from 0 to .2 follow.
    if (_clip->loops && _clip->length > 0 && _time > _clip->length) {
        due = _clip->CallsBetween(before, _clip->length);
        _time = std::fmod(_time, _clip->length);
        std::ranges::copy(_clip->CallsBetween(0, _time), std::back_inserter(due));
    } else {
        _time = std::min(_time, _clip->length);
        if (_time > before || before == 0) due = _clip->CallsBetween(before, _time);
    }
    _clip->Show(_time);
    // A call may itself play a clip. The remaining calls belong to the play that was cut off, so
    // they are dropped.
    const int play = _plays;
    for (const Callback<>& call : due) {
        if (play == _plays) Guard(this, call);
    }
}
