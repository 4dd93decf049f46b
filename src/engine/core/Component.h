#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/core/Steps.h"

class SceneObject;

// A piece of behaviour on a scene object. The object owns it and calls it in this order: OnCreate once, when the object
// is first active; OnEnable; OnStart before the first frame; OnUpdate and OnLateUpdate every frame; OnDisable;
// OnDestroy.
class Component : public Object {
public:
    Component() = default;
    SceneObject& object() const { return *_object; }

    bool isEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    // True while the component is enabled and its object active in the tree.
    bool isRunning() const { return _running; }

    // Runs a sequence that ends with this component's object. It starts at once, up to its first wait.
    Running Start(Steps steps);
    void StopAllSteps();
    // Stops every sequence of this component except the one that is calling and those that wait for it.
    void StopOtherSteps();
    // Calls a function after some scaled seconds, and again every `period` seconds if one is given.
    Running Delay(float seconds, std::function<void()> call, float period = 0);

    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnUpdate() { _hasNothingToDo = true; }  // and isn't called again
    virtual void OnLateUpdate() { _hasNothingToDo = true; }
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

    // What the drawing, layout and contacts of many objects ask of each component, without a search by type.
    enum Role : unsigned char { None = 0, Drawn = 1, Clip = 2, Group = 4, Layout = 8, Collides = 16, Screen = 32 };
    Role role() const { return _role; }

protected:
    explicit Component(Role role) : _role(role) {}

private:
    friend class SceneObject;
    friend class Engine;
    friend class StepRunner;

    void Create();
    void RefreshRunning();
    void TearDown();

    SceneObject* _object = nullptr;
    std::vector<std::weak_ptr<Sequence>> _sequences;
    Role _role = None;
    bool _enabled = true;
    bool _running = false;
    bool _created = false;
    bool _started = false;
    bool _tornDown = false;
    bool _hasNothingToDo = false;
};
