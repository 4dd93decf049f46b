/*
 * Keeps the tree of scene objects and passes changes of the active state on to their components.
 * Each object in the tree is owned by one list, its parent's children or the engine's roots;
 * Detach takes it out and the caller decides where it goes next. Moving or switching an object
 * ends in RefreshActive, which settles the flags of the branch before components hear of it.
 * Destroy only flags the branch and hands it to the engine, while TearDown ends its components and
 * references.
 */
#include "engine/core/SceneObject.h"

#include <strings.h>

#include <algorithm>

#include "engine/core/Engine.h"

SceneObject& SceneObject::New(std::string name, SceneObject* parent) {
    std::unique_ptr<SceneObject> object(new SceneObject(std::move(name)));
    SceneObject& added = *object;
    if (parent) {
        added._parent = parent;
        parent->_children.push_back(std::move(object));
    } else {
        added._isRoot = true;
        Engine::Get()._roots.push_back(std::move(object));
    }
    added.RefreshActive();
    return added;
}

SceneObject::~SceneObject() = default;

std::string SceneObject::path() const { return _parent ? _parent->path() + "/" + _name : _name; }

// The object must be in its list. The caller has to hold the result, since dropping it deletes the
// object; _parent stays as it was.
std::unique_ptr<SceneObject> SceneObject::Detach() {
    auto& siblings = _parent ? _parent->_children : Engine::Get()._roots;
    const auto place = std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get);
    auto self = std::move(*place);
    siblings.erase(place);
    return self;
}

void SceneObject::SetParent(SceneObject* parent, bool keepPlaceInWorld) {
    // Naming the present parent again changes nothing, so the place among the siblings is kept.
    if (_destroyed || (parent == _parent && (parent || _isRoot))) return;
    // Hanging an object below itself would cut the branch off from the roots and make walks up the
    // parents endless.
    for (SceneObject* above = parent; above; above = above->_parent) {
        if (above == this) throw std::logic_error("an object can't hang on itself: " + path());
    }
    // Read while the old parents still count; the setters below then convert to the new parent.
    // Scale isn't adjusted.
    const glm::vec3 position = keepPlaceInWorld ? _transform.position() : glm::vec3(0);
    const glm::quat rotation = keepPlaceInWorld ? _transform.rotation() : glm::quat(1, 0, 0, 0);
    auto self = Detach();
    _isRoot = !parent;
    _parent = parent;
    (parent ? parent->_children : Engine::Get()._roots).push_back(std::move(self));
    if (keepPlaceInWorld) {
        _transform.SetPosition(position);
        _transform.SetRotation(rotation);
    }
    // Tracking marks the parents too, and the new ones may not be marked yet.
    if (_transform.isTracked()) _transform.Track();
    RefreshActive();
}

int SceneObject::siblingIndex() const {
    const auto& siblings = _parent ? _parent->_children : Engine::Get()._roots;
    return static_cast<int>(std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (_destroyed) return;
    auto self = Detach();
    auto& siblings = _parent ? _parent->_children : Engine::Get()._roots;
    const int count = static_cast<int>(siblings.size());
    // The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C. Too
    // large an index means last.
    siblings.insert(siblings.begin() + (index < 0 ? count : std::min(index, count)), std::move(self));
}

void SceneObject::SetActive(bool active) {
    _activeSelf = active;
    RefreshActive();
}

// Callbacks may change the tree while it is switched: every pass works on what is there when it comes by.
void SceneObject::RefreshActive() {
    // A root has nothing above it that could hide it; an object with neither parent nor root flag
    // stays inactive.
    const bool active = _activeSelf && (_parent ? _parent->_active : _isRoot);
    if (active == _active) return;
    MarkActive(active);
    // Create goes through the whole branch before RefreshRunning does, so components meet
    // neighbours that had their turn at being created.
    if (active) CreateComponents();
    RefreshComponents();
}

void SceneObject::MarkActive(bool active) {
    // A child that is switched off itself stays inactive below an active parent, and so does what
    // hangs on it.
    _active = active && _activeSelf;
    for (const auto& child : _children) child->MarkActive(_active);
}

void SceneObject::CreateComponents(bool hiddenToo) {
    if (!_active && !(hiddenToo && _activeSelf)) return;
    // Indexes and a fresh size each time, because Create may add components and move the vector's
    // storage.
    for (std::size_t i = 0; i < _components.size(); ++i) _components[i]->Create();
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->CreateComponents(hiddenToo);
}

void SceneObject::RefreshComponents() {
    for (std::size_t i = 0; i < _components.size(); ++i) _components[i]->RefreshRunning();
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->RefreshComponents();
}

void SceneObject::Attach(std::unique_ptr<Component> component) {
    Component& added = *component;
    added._object = this;
    _components.push_back(std::move(component));
    // On an inactive object, Create waits for RefreshActive or Wake.
    if (!_active) return;
    added.Create();
    added.RefreshRunning();
}

void SceneObject::Remove(Component& component) { Engine::Get().Doom(component); }

void SceneObject::Destroy() {
    if (_destroyed) return;
    // Flagged before it is detached, children included, so that none of them can be destroyed
    // again or moved out of the branch.
    Visit([](const SceneObject& object) {
        const_cast<SceneObject&>(object)._destroyed = true;
        return true;
    });
    Engine::Get()._doomedObjects.push_back(Detach());
}

void SceneObject::TearDown() {
    // Cleared first so that a component attached during the teardown isn't created. Forget comes
    // last: references to this object still work while its components and children are torn down.
    _active = false;
    for (std::size_t i = 0; i < _components.size(); ++i) _components[i]->TearDown();
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->TearDown();
    Forget();
}

SceneObject* SceneObject::Find(std::string_view path) const {
    const auto slash = path.find('/');
    const auto name = path.substr(0, slash);
    for (const auto& child : _children) {
        // Names may repeat: for "A/B", if the first A has no B, the search goes on to the next A.
        if (child->_name != name) continue;
        if (slash == std::string_view::npos) return child.get();
        if (auto* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

SceneObject* SceneObject::FindDeep(std::string_view name) const {
    for (const auto& child : _children) {
        // Lengths are compared first because strncasecmp alone would accept a mere common
        // beginning.
        if (child->_name.size() == name.size() && strncasecmp(child->_name.data(), name.data(), name.size()) == 0) {
            return child.get();
        }
        // A child's whole branch comes before its next sibling, so a deep match can win over a
        // direct child further on.
        if (auto* found = child->FindDeep(name)) return found;
    }
    return nullptr;
}
