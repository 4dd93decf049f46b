#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/core/StepRunner.h"
#include "engine/core/TweenRunner.h"

// The running game: the tree of objects and the order in which a frame does its work. One exists at a time.
class Engine {
public:
    Engine();
    ~Engine();
    static Engine& Get();

    Clock clock;
    StepRunner steps;
    TweenRunner tweens;

    // The player turned to something else (true) or came back.
    Event<bool> PausedEvent;

    // What other rooms of the engine and the game do at fixed places of a frame, in the order of adding.
    struct Phase {
        std::vector<std::function<void()>> calls;
        void Add(std::function<void()> call) { calls.push_back(std::move(call)); }
    };
    Phase input;     // first of all
    Phase contacts;  // trigger contacts, before the first-frame callbacks
    Phase layout;    // after destruction: widgets find their places
    Phase draw;

    // One frame: input, contacts, starts, updates, sequences, tweens, late updates, destruction, layout, drawing,
    // end-of-frame waits, destruction.
    void Frame(float seconds);

    const std::vector<std::unique_ptr<SceneObject>>& roots() const { return _roots; }
    SceneObject* Find(const std::string& name) const;  // anywhere in the scene, active objects only
    // Destroys every root that does not survive scene loads.
    void ClearScene();

    template <class T>
    std::vector<T*> FindAll() const {
        std::vector<T*> found;
        for (const auto& root : _roots) {
            for (T* component : root->template GetAllInChildren<T>()) found.push_back(component);
        }
        return found;
    }

    // The tracked objects (Transform::Track) that were moved since the last call. What hangs on them moved too.
    std::vector<Ref<SceneObject>> TakeMoved();

private:
    friend class SceneObject;
    friend class Transform;
    friend class Component;

    void Register(Component& component);
    void Doom(Component& component);
    void RunPhase(Phase& phase);
    static void Update(std::vector<Component*>& components, void (Component::*update)());
    void Destroy();

    std::vector<std::unique_ptr<SceneObject>> _roots;
    std::vector<std::unique_ptr<SceneObject>> _doomedObjects;
    std::vector<Ref<Component>> _doomedComponents;
    // Created and not torn down, in the order of creation, without those that have nothing to do in this step.
    std::vector<Component*> _toUpdate, _toUpdateLate;
    std::vector<Component*> _toStart;
    std::vector<Ref<SceneObject>> _moved;
};
