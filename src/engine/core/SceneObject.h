#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Ref.h"
#include "engine/core/Transform.h"

// A thing in the scene: a name, a place, components and children. A destroyed object is no longer found, but keeps
// working until the end of the frame.
class SceneObject : public Object {
public:
    // A new object below `parent`; without one it is a root of the scene and goes with it.
    static SceneObject& New(std::string name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    const std::string& name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    std::string path() const;

    Transform& transform() { return _transform; }
    const Transform& transform() const { return _transform; }

    SceneObject* parent() const { return _parent; }
    void SetParent(SceneObject* parent, bool keepPlaceInWorld = false);
    const std::vector<std::unique_ptr<SceneObject>>& children() const { return _children; }
    int siblingIndex() const;
    void SetSiblingIndex(int index);  // 0 is drawn first; -1 means last
    // Keeps a root alive when the scene is replaced.
    void SurviveSceneLoads() { _survivesSceneLoads = true; }

    bool isActiveSelf() const { return _activeSelf; }
    bool isActive() const { return _active; }  // with all that it hangs on
    void SetActive(bool active);
    // Creates the components of this object and of all below that isn't switched off, though it hangs on something
    // hidden: whoever makes it can set it up at once.
    void Wake() { CreateComponents(true); }

    void Destroy();
    bool isDestroyed() const { return _destroyed; }

    // A descendant by "name/name/name", or null.
    SceneObject* Find(std::string_view path) const;
    // The first descendant of that name in any depth, ignoring case, or null.
    SceneObject* FindDeep(std::string_view name) const;

    template <class T, class... Args>
    T& Add(Args&&... args) {
        auto component = std::make_unique<T>(std::forward<Args>(args)...);
        T& added = *component;
        Attach(std::move(component));
        return added;
    }
    void Attach(std::unique_ptr<Component> component);
    void Remove(Component& component);  // torn down at the end of the frame

    const std::vector<std::unique_ptr<Component>>& components() const { return _components; }
    template <class T>
    T* Get() const {
        for (const auto& component : _components) {
            if (auto* found = dynamic_cast<T*>(component.get()); found && !component->_tornDown) return found;
        }
        return nullptr;
    }
    template <class T>
    T* GetInParents() const {
        for (const SceneObject* object = this; object; object = object->_parent) {
            if (T* found = object->Get<T>()) return found;
        }
        return nullptr;
    }
    // The first in this object and below, active ones only unless told otherwise.
    template <class T>
    T* GetInChildren(bool inactiveToo = false) const {
        if (!inactiveToo && !_active) return nullptr;
        if (T* found = Get<T>()) return found;
        for (const auto& child : _children) {
            if (T* found = child->GetInChildren<T>(inactiveToo)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllInChildren(bool inactiveToo = false) const {
        std::vector<T*> found;
        Visit([&](const SceneObject& object) {
            if (!inactiveToo && !object._active) return false;
            for (const auto& component : object._components) {
                if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
            }
            return true;
        });
        return found;
    }
    // Calls `see` for this object and everything below it, parents first; false spares what is below.
    template <class See>
    void Visit(See&& see) const {
        if (!see(*this)) return;
        for (const auto& child : _children) child->Visit(see);
    }

private:
    friend class Engine;
    friend class Component;
    friend class Transform;

    explicit SceneObject(std::string name) : _name(std::move(name)), _transform(*this) {}
    std::unique_ptr<SceneObject> Detach();
    void RefreshActive();
    void MarkActive(bool active);
    void CreateComponents(bool hiddenToo = false);
    void RefreshComponents();
    void TearDown();

    std::string _name;
    Transform _transform;
    SceneObject* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;
    std::vector<std::unique_ptr<Component>> _components;
    bool _isRoot = false;
    bool _survivesSceneLoads = false;
    bool _activeSelf = true;
    bool _active = false;
    bool _destroyed = false;
};
