/*
 * Runs the frame and owns the scene's roots, with a single current instance behind Get. Components
 * enter three lists through Register: one waits for OnStart, the other two feed the update passes.
 * Destruction is put off: doomed objects and components gather in lists until Destroy tears them
 * down at fixed points of the frame. Game code is called through Guard, whose failures end up in
 * ReportError.
 */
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
    while (!_roots.empty()) _roots.back()->Destroy();
    // Tearing components down calls Engine::Get, so current must stay set until this is done.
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
    // The list is swapped out first, so a component registered by an OnStart waits for the next
    // frame. Those not running go back on the list. _started is set before the call, so an OnStart
    // that throws isn't repeated.
    for (const auto& component : std::exchange(_toStart, {})) {
        if (!component) continue;
        if (!component->isRunning()) _toStart.push_back(component);
        else if (!std::exchange(component->_started, true)) Guard(component, [&] { component->OnStart(); });
    }
    Update(_toUpdate, &Component::OnUpdate);
    steps.RunFrame();
    tweens.Run();
    Update(_toUpdateLate, &Component::OnLateUpdate);
    // Comes before layout and drawing, so that they don't meet what the updates doomed; the second
    // call takes what was doomed since.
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
    // Closes gaps in place: if B of A, B, C has nothing to do, C moves to slot 1 and the list
    // shrinks to 2. Indices stay valid when an update registers components and the vector grows.
    std::size_t kept = 0;
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component* component = components[i];
        if (component->_running && component->_started) Guard(component, [&] { (component->*update)(); });
        // Resetting the flag matters because both update lists share it: an idle OnUpdate must not
        // cost the component its OnLateUpdate.
        if (!std::exchange(component->_hasNothingToDo, false)) components[kept++] = component;
    }
    components.resize(kept);
}

void Engine::Register(Component& component) {
    _toUpdate.push_back(&component);
    _toUpdateLate.push_back(&component);
    _toStart.push_back(&component);
}

void Engine::Doom(Component& component) { _doomedComponents.push_back(&component); }

// Tearing down may doom more; memory goes last, so that what is torn down can still look at each other.
void Engine::Destroy() {
    if (_doomedObjects.empty() && _doomedComponents.empty()) return;
    std::vector<std::unique_ptr<SceneObject>> gone;
    std::vector<std::unique_ptr<Component>> goneComponents;
    while (!_doomedObjects.empty() || !_doomedComponents.empty()) {
        for (auto& component : std::exchange(_doomedComponents, {})) {
            if (!component) continue;
            Component* target = component.get();
            target->TearDown();
            auto& siblings = target->_object->_components;
            const auto place = std::ranges::find(siblings, target, &std::unique_ptr<Component>::get);
            // Ownership moves out before the erase, so the component's memory lasts until this
            // function returns.
            goneComponents.push_back(std::move(*place));
            siblings.erase(place);
        }
        for (auto& object : std::exchange(_doomedObjects, {})) {
            object->TearDown();
            gone.push_back(std::move(object));
        }
    }
    // Reads _tornDown through plain pointers, so it has to run before the local vectors release
    // the components.
    for (auto* components : {&_toUpdate, &_toUpdateLate, &_toStart})
        std::erase_if(*components, [](const Component* component) { return component->_tornDown; });
}

std::vector<Ref<SceneObject>> Engine::TakeMoved() {
    for (const auto& object : _moved) {
        if (object) object->transform()._listed = false;
    }
    return std::exchange(_moved, {});
}

SceneObject* Engine::Find(const std::string& name) const {
    SceneObject* found = nullptr;
    for (const auto& root : _roots) {
        root->Visit([&](const SceneObject& object) {
            // Once there is a match the callback refuses everything, so the first one stays found
            // though the loop still goes through the remaining roots.
            if (found || !object.isActive()) return false;
            if (object.name() == name) found = const_cast<SceneObject*>(&object);
            return !found;
        });
    }
    return found;
}

void Engine::ClearScene() {
    // Counts down because destroying a root shortens _roots, as the destructor relies on too.
    for (std::size_t i = _roots.size(); i-- > 0;) {
        if (!_roots[i]->_survivesSceneLoads) _roots[i]->Destroy();
    }
}

void ReportError(const Object* where, const std::exception_ptr& error) {
    std::string message = "something went wrong";
    try {
        // Rethrowing is the way to reach the text inside an exception_ptr; what isn't a
        // std::exception keeps the general message.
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
