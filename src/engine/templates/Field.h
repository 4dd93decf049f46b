#pragma once

#include <glm/glm.hpp>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Color.h"
#include "engine/core/EnumName.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"
#include "engine/render/Sprite.h"

// A value as it stands in a template, with the object that it is for. A value that can't be read throws.
struct Field {
    std::string_view text;
    SceneObject& object;
    SceneObject& root;  // of the template

    // "Name/Name" from this object, "/Name" from the template's root, "." this object, "^" its parent.
    SceneObject& FindObject() const;
    std::vector<std::string_view> Parts(char separator) const;
    Field With(std::string_view part) const { return {part, object, root}; }
};

struct FieldError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The path of another template, which must exist.
struct TemplatePath {
    std::string path;
    explicit operator bool() const { return !path.empty(); }
};

void Read(const Field& field, bool& value);
void Read(const Field& field, int& value);
void Read(const Field& field, float& value);
void Read(const Field& field, std::string& value);
void Read(const Field& field, glm::vec2& value);
void Read(const Field& field, glm::vec3& value);
void Read(const Field& field, glm::vec4& value);
void Read(const Field& field, Color& value);  // "#RRGGBB" or "#RRGGBBAA"
void Read(const Field& field, std::shared_ptr<const Sprite>& value);
void Read(const Field& field, TemplatePath& value);
// The name of a handler that a component on this object or above offers, with a constant if it takes one: "Select(3)".
void Read(const Field& field, Callback<>& value);
void Read(const Field& field, Ref<SceneObject>& value);

template <class T>
    requires std::derived_from<T, Component>
void Read(const Field& field, Ref<T>& value) {
    T* found = field.FindObject().Get<T>();
    if (!found) throw FieldError("\"" + std::string(field.text) + "\" has no such component");
    value = found;
}

template <class T>
    requires std::is_enum_v<T>
void Read(const Field& field, T& value) {
    const auto known = FromName<T>(field.text, true);
    if (!known) throw FieldError("\"" + std::string(field.text) + "\" is none of the known words");
    value = *known;
}

template <class T>
void Read(const Field& field, std::optional<T>& value) {
    T read{};
    Read(field, read);
    value = std::move(read);
}

// Separated by commas.
template <class T>
void Read(const Field& field, std::vector<T>& values) {
    values.clear();
    for (const auto part : field.Parts(',')) Read(field.With(part), values.emplace_back());
}
