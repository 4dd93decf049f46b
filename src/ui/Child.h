#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/SceneObject.h"
#include "engine/ui/Label.h"

// Parts of a widget by their path, or by their name in any depth. Templates may lack some: what needs them is left out.
inline SceneObject* FindChild(const Component& widget, std::string_view path) {
    SceneObject* child = widget.object().Find(path);
    return child ? child : widget.object().FindDeep(path);
}

template <class T>
T* FindChild(const Component& widget, std::string_view path) {
    const SceneObject* child = FindChild(widget, path);
    return child ? child->Get<T>() : nullptr;
}

inline void ShowChild(const Component& widget, std::string_view path, bool isShown) {
    if (SceneObject* child = FindChild(widget, path)) child->SetActive(isShown);
}

inline void SetChildText(const Component& widget, std::string_view path, const std::optional<std::string>& text) {
    if (auto* label = FindChild<Label>(widget, path)) label->SetText(text);
}
