#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

class CanvasGroup;

// Something that writes its texts anew when the player changes the language.
class BaseLocalizationUI : public Component {
public:
    void OnCreate() override;

    virtual void LanguageChangeHandle() { SetLabels(); }
    // Writes all texts of the element.
    virtual void SetLabels() {}
};

// One half of a screen: its logic (StateBase) or its widgets (UIBase). What it hears by Listen ends when it closes.
class ScreenHalf : public BaseLocalizationUI {
public:
    virtual void AddEvents() {}
    virtual void RemoveEvents() { _listening.End(); }

protected:
    template <class Half, class... Args>
    void Listen(Event<Args...>& event, void (Half::*method)(Args...)) {
        _listening.To(event, static_cast<Half*>(this), method);
    }

private:
    Listening _listening;
};

// The widgets of one screen. Its state makes it when the screen opens and destroys it when the screen closes.
// A screen finds its parts in LateAwake and listens to them in AddEvents; both run at creation.
class UIBase : public ScreenHalf {
public:
    void OnCreate() override;

    virtual void LateAwake() {}
    virtual void Destroy() { RemoveEvents(); }
    virtual void ManualUpdate(float deltaTime) {}
    // Whether the player can touch the screen.
    virtual void ActivateInput(bool isActive);
    virtual bool isInputActive() const;

    void SetEvents(bool isAdd) { isAdd ? AddEvents() : RemoveEvents(); }
    void SetParent(SceneObject& parent) { object().SetParent(&parent); }

protected:
    // A part of the template by its path. One that is missing is a fault of the template, and throws.
    SceneObject& Part(std::string_view path) const;
    template <class T>
    T& Part(std::string_view path) const {
        T* found = Part(path).template Get<T>();
        if (!found) throw std::logic_error(object().name() + "'s " + std::string(path) + " lacks a component");
        return *found;
    }

private:
    Ref<CanvasGroup> _canvasGroup;
};

enum class eUISibling : std::int32_t { NONE, FIRST, LAST, INDEX };

class UI {
public:
    // A new copy of a template below a parent, or null when there is no such template.
    static SceneObject* Instantiate(const std::string& resource, SceneObject* parent,
                                    eUISibling sibling = eUISibling::NONE, int siblingIndex = 0);
};
