#pragma once

#include <string>

#include "engine/core/Engine.h"

// An active object of the scene by its name, or by a path that begins with one: "NonBasicNodes/Portal".
inline SceneObject* FindInScene(const std::string& path) {
    const auto slash = path.find('/');
    if (slash == std::string::npos) return Engine::Get().Find(path);
    const std::string first = path.substr(0, slash), rest = path.substr(slash + 1);
    SceneObject* found = nullptr;
    for (const auto& root : Engine::Get().roots()) {
        root->Visit([&](const SceneObject& object) {
            if (found || !object.isActive()) return false;
            if (object.name() == first) found = object.Find(rest);
            return !found;
        });
    }
    return found;
}
