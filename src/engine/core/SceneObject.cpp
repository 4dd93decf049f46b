#include "engine/core/SceneObject.h"

#include <strings.h>

#include <algorithm>

#include "engine/core/Engine.h"

SceneObject& SceneObject::New(std::string name, SceneObject* parent) {
    std::unique_ptr<SceneObject> object(new SceneObject(std::move(name)));
    SceneObject& added = *object;
    if (parent) {
        added.parent_ = parent;
        parent->children_.push_back(std::move(object));
    } else {
        added.isRoot_ = true;
        Engine::Get().roots_.push_back(std::move(object));
    }
    added.RefreshActive();
    return added;
}

SceneObject::~SceneObject() = default;

std::string SceneObject::path() const { return parent_ ? parent_->path() + "/" + name_ : name_; }

std::unique_ptr<SceneObject> SceneObject::Detach() {
    auto& siblings = parent_ ? parent_->children_ : Engine::Get().roots_;
    const auto place = std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get);
    auto self = std::move(*place);
    siblings.erase(place);
    return self;
}

void SceneObject::SetParent(SceneObject* parent, bool keepPlaceInWorld) {
    if (destroyed_ || (parent == parent_ && (parent || isRoot_))) return;
    for (SceneObject* above = parent; above; above = above->parent_) {
        if (above == this) throw std::logic_error("an object can't hang on itself: " + path());
    }
    const glm::vec3 position = keepPlaceInWorld ? transform_.position() : glm::vec3(0);
    const glm::quat rotation = keepPlaceInWorld ? transform_.rotation() : glm::quat(1, 0, 0, 0);
    auto self = Detach();
    isRoot_ = !parent;
    parent_ = parent;
    (parent ? parent->children_ : Engine::Get().roots_).push_back(std::move(self));
    if (keepPlaceInWorld) {
        transform_.SetPosition(position);
        transform_.SetRotation(rotation);
    }
    if (transform_.isTracked()) transform_.Track();
    RefreshActive();
}

int SceneObject::siblingIndex() const {
    const auto& siblings = parent_ ? parent_->children_ : Engine::Get().roots_;
    return static_cast<int>(std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (destroyed_) return;
    auto self = Detach();
    auto& siblings = parent_ ? parent_->children_ : Engine::Get().roots_;
    const int count = static_cast<int>(siblings.size());
    siblings.insert(siblings.begin() + (index < 0 ? count : std::min(index, count)), std::move(self));
}

void SceneObject::SetActive(bool active) {
    activeSelf_ = active;
    RefreshActive();
}

// Callbacks may change the tree while it is switched: every pass works on what is there when it comes by.
void SceneObject::RefreshActive() {
    const bool active = activeSelf_ && (parent_ ? parent_->active_ : isRoot_);
    if (active == active_) return;
    MarkActive(active);
    if (active) CreateComponents();
    RefreshComponents();
}

void SceneObject::MarkActive(bool active) {
    active_ = active && activeSelf_;
    for (const auto& child : children_) child->MarkActive(active_);
}

void SceneObject::CreateComponents(bool hiddenToo) {
    if (!active_ && !(hiddenToo && activeSelf_)) return;
    for (std::size_t i = 0; i < components_.size(); ++i) components_[i]->Create();
    for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->CreateComponents(hiddenToo);
}

void SceneObject::RefreshComponents() {
    for (std::size_t i = 0; i < components_.size(); ++i) components_[i]->RefreshRunning();
    for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->RefreshComponents();
}

void SceneObject::Attach(std::unique_ptr<Component> component) {
    Component& added = *component;
    added.object_ = this;
    components_.push_back(std::move(component));
    if (!active_) return;
    added.Create();
    added.RefreshRunning();
}

void SceneObject::Remove(Component& component) { Engine::Get().Doom(component); }

void SceneObject::Destroy() {
    if (destroyed_) return;
    Visit([](const SceneObject& object) {
        const_cast<SceneObject&>(object).destroyed_ = true;
        return true;
    });
    Engine::Get().doomedObjects_.push_back(Detach());
}

void SceneObject::TearDown() {
    active_ = false;
    for (std::size_t i = 0; i < components_.size(); ++i) components_[i]->TearDown();
    for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->TearDown();
    Forget();
}

SceneObject* SceneObject::Find(std::string_view path) const {
    const auto slash = path.find('/');
    const auto name = path.substr(0, slash);
    for (const auto& child : children_) {
        if (child->name_ != name) continue;
        if (slash == std::string_view::npos) return child.get();
        if (auto* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

SceneObject* SceneObject::FindDeep(std::string_view name) const {
    for (const auto& child : children_) {
        if (child->name_.size() == name.size() && strncasecmp(child->name_.data(), name.data(), name.size()) == 0) {
            return child.get();
        }
        if (auto* found = child->FindDeep(name)) return found;
    }
    return nullptr;
}
