#include "engine/core/Engine.h"

#include <stdexcept>
#include <typeinfo>

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"

static Engine* current = nullptr;

Engine::Engine() {
    if (current) throw std::logic_error("the engine runs already");
    current = this;
}

Engine::~Engine() {
    while (!roots_.empty()) roots_.back()->Destroy();
    Destroy();
    current = nullptr;
}

Engine& Engine::Get() {
    if (!current) throw std::logic_error("no engine runs");
    return *current;
}

void Engine::Frame(float seconds) {
    clock.Advance(seconds);
    RunPhase(input);
    RunPhase(contacts);
    for (const auto& component : std::exchange(toStart_, {})) {
        if (!component) continue;
        if (!component->isRunning()) toStart_.push_back(component);
        else if (!std::exchange(component->started_, true)) Guard(component, [&] { component->OnStart(); });
    }
    Update(toUpdate_, &Component::OnUpdate);
    steps.RunFrame();
    tweens.Run();
    Update(toUpdateLate_, &Component::OnLateUpdate);
    Destroy();
    RunPhase(layout);
    RunPhase(draw);
    ++clock.endOfFrames;
    steps.RunEndOfFrame();
    Destroy();
}

void Engine::RunPhase(Phase& phase) {
    for (std::size_t i = 0; i < phase.calls.size(); ++i) Guard(nullptr, phase.calls[i]);
}

// Those created on the way have their turn at the end.
void Engine::Update(std::vector<Component*>& components, void (Component::*update)()) {
    std::size_t kept = 0;
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component* component = components[i];
        if (component->running_ && component->started_) Guard(component, [&] { (component->*update)(); });
        if (!std::exchange(component->hasNothingToDo_, false)) components[kept++] = component;
    }
    components.resize(kept);
}

void Engine::Register(Component& component) {
    toUpdate_.push_back(&component);
    toUpdateLate_.push_back(&component);
    toStart_.push_back(&component);
}

void Engine::Doom(Component& component) { doomedComponents_.push_back(&component); }

// Tearing down may doom more; memory goes last, so that what is torn down can still look at each other.
void Engine::Destroy() {
    if (doomedObjects_.empty() && doomedComponents_.empty()) return;
    std::vector<std::unique_ptr<SceneObject>> gone;
    std::vector<std::unique_ptr<Component>> goneComponents;
    while (!doomedObjects_.empty() || !doomedComponents_.empty()) {
        for (auto& component : std::exchange(doomedComponents_, {})) {
            if (!component) continue;
            Component* target = component.get();
            target->TearDown();
            auto& siblings = target->object_->components_;
            const auto place = std::ranges::find(siblings, target, &std::unique_ptr<Component>::get);
            goneComponents.push_back(std::move(*place));
            siblings.erase(place);
        }
        for (auto& object : std::exchange(doomedObjects_, {})) {
            object->TearDown();
            gone.push_back(std::move(object));
        }
    }
    for (auto* components : {&toUpdate_, &toUpdateLate_, &toStart_})
        std::erase_if(*components, [](const Component* component) { return component->tornDown_; });
}

std::vector<Ref<SceneObject>> Engine::TakeMoved() {
    for (const auto& object : moved_) {
        if (object) object->transform().listed_ = false;
    }
    return std::exchange(moved_, {});
}

SceneObject* Engine::Find(const std::string& name) const {
    SceneObject* found = nullptr;
    for (const auto& root : roots_) {
        root->Visit([&](const SceneObject& object) {
            if (found || !object.isActive()) return false;
            if (object.name() == name) found = const_cast<SceneObject*>(&object);
            return !found;
        });
    }
    return found;
}

void Engine::ClearScene() {
    for (std::size_t i = roots_.size(); i-- > 0;) {
        if (!roots_[i]->survivesSceneLoads_) roots_[i]->Destroy();
    }
}

void ReportError(const Object* where, const std::exception_ptr& error) {
    std::string message = "something went wrong";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& thrown) {
        message = thrown.what();
    } catch (...) {
    }
    if (const auto* component = dynamic_cast<const Component*>(where)) {
        message = component->object().path() + ": " + message;
    }
    Log::Error(message);
}
