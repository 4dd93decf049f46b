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
    for (const pugi::xml_node& node : document.document_element().children("Clip")) {
        try {
            clips_.emplace_back(node, object());
        } catch (const std::exception& error) {
            Log::Error(file + ", clip " + node.attribute("name").value() + ": " + error.what());
        }
    }
    for (const pugi::xml_node& node : document.document_element().children("Change")) {
        std::string_view when = node.attribute("when").value();
        const bool whenOff = when.starts_with('!');
        when.remove_prefix(whenOff);
        changes_.push_back({node.attribute("from").value(), node.attribute("to").value(), std::string(when), whenOff});
        if (!Has(changes_.back().to))
            Log::Error(file + ": there is no clip \"" + changes_.back().to + "\" to change to");
    }
}

void Animator::OnEnable() {
    if (std::exchange(beginsAnew_, false) && playsByItself && !clips_.empty()) Play(clips_.front().name);
}

void Animator::OnDisable() { beginsAnew_ = !object().isActive(); }

bool Animator::Has(const std::string& name) const {
    return std::ranges::find(clips_, name, &AnimationClip::name) != clips_.end();
}

void Animator::Play(std::string name) {
    const auto clip = std::ranges::find(clips_, name, &AnimationClip::name);
    if (clip == clips_.end()) return Log::Error(object().path() + ": there is no clip \"" + name + "\"");
    if (clip_ && clip_ != &*clip) clip_->Leave();
    clip_ = &*clip;
    time_ = 0;
    ++plays_;
    clip_->Show(0);
}

const std::string& Animator::playing() const {
    static const std::string none;
    return clip_ ? clip_->name : none;
}

float Animator::length() const { return clip_ && speed > 0 ? clip_->length / speed : 0; }
bool Animator::isFinished() const { return clip_ && !clip_->loops && time_ >= clip_->length; }

void Animator::OnUpdate() {
    if (!clip_) return;
    FollowChanges();
    Advance(Engine::Get().clock.delta * speed);
}

void Animator::FollowChanges() {
    for (const Change& change : changes_) {
        if ((change.from.empty() ? change.to == clip_->name : change.from != clip_->name) || !Happens(change)) continue;
        return Play(change.to);
    }
}

bool Animator::Happens(const Change& change) {
    if (change.when.empty()) return isFinished();
    Switch& known = switches_[change.when];
    if (known.on == change.whenOff) return false;
    if (known.isTrigger) known.on = false;
    return true;
}

void Animator::Advance(float seconds) {
    const float before = time_;
    time_ = std::max(0.0f, before + seconds);
    std::vector<Callback<>> due;
    if (clip_->loops && clip_->length > 0 && time_ > clip_->length) {
        due = clip_->CallsBetween(before, clip_->length);
        time_ = std::fmod(time_, clip_->length);
        std::ranges::copy(clip_->CallsBetween(0, time_), std::back_inserter(due));
    } else {
        time_ = std::min(time_, clip_->length);
        if (time_ > before || before == 0) due = clip_->CallsBetween(before, time_);
    }
    clip_->Show(time_);
    const int play = plays_;
    for (const Callback<>& call : due) {
        if (play == plays_) Guard(this, call);
    }
}
