/*
 * Converts the text of template values into typed ones and throws FieldError where the text
 * doesn't fit. Vectors are split by Parts, references are followed from the field's object by
 * FindObject, and pictures and templates are looked up by path. Callbacks search the object and
 * its ancestors for a component whose registered type has the handler.
 */
#include "engine/templates/Field.h"

#include "engine/core/Parse.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

std::vector<std::string_view> Field::Parts(char separator) const {
    std::vector<std::string_view> parts;
    std::string_view rest = Trim(text);
    // Trimming the rest after each cut makes a run of blanks count as one separator. An empty part
    // between two commas is kept, while one after a trailing comma is not.
    while (!rest.empty()) {
        const auto end = rest.find(separator);
        parts.push_back(Trim(rest.substr(0, end)));
        rest = end == std::string_view::npos ? "" : Trim(rest.substr(end + 1));
    }
    return parts;
}

SceneObject& Field::FindObject() const {
    SceneObject* from = &object;
    std::string_view path = text;
    if (path.starts_with('/')) {
        from = &root;
        path.remove_prefix(1);
    }
    // Each ^ climbs one level and takes a following slash with it: "^/^/Label" looks for Label
    // from the grandparent. Climbing past the top leaves from null, which ends in the error below.
    while (from && path.starts_with('^')) {
        from = from->parent();
        path.remove_prefix(std::min<std::size_t>(path.size(), path.starts_with("^/") ? 2 : 1));
    }
    SceneObject* found = path.empty() || path == "." || !from ? from : from->Find(path);
    if (!found) throw FieldError("there is no object \"" + std::string(text) + "\"");
    return *found;
}

template <class Number>
static Number ToNumber(std::string_view text) {
    const auto value = ParseNumber<Number>(text);
    if (!value) throw FieldError("\"" + std::string(text) + "\" is no number");
    return *value;
}

template <int Count>
static glm::vec<Count, float> ToVector(const Field& field) {
    const auto parts = field.Parts(' ');
    // One number fills every component, so "2" read as three is (2, 2, 2). Empty text has no parts
    // and fails the count check.
    if (parts.size() == 1) return glm::vec<Count, float>(ToNumber<float>(parts[0]));
    if (parts.size() != Count) {
        throw FieldError("\"" + std::string(field.text) + "\" should be " + std::to_string(Count) + " numbers");
    }
    glm::vec<Count, float> value;
    for (int i = 0; i < Count; ++i) value[i] = ToNumber<float>(parts[static_cast<std::size_t>(i)]);
    return value;
}

void Read(const Field& field, bool& value) {
    if (field.text != "true" && field.text != "false") {
        throw FieldError("\"" + std::string(field.text) + "\" is neither true nor false");
    }
    value = field.text == "true";
}
void Read(const Field& field, int& value) { value = ToNumber<int>(field.text); }
void Read(const Field& field, float& value) { value = ToNumber<float>(field.text); }
void Read(const Field& field, std::string& value) { value = field.text; }
void Read(const Field& field, glm::vec2& value) { value = ToVector<2>(field); }
void Read(const Field& field, glm::vec3& value) { value = ToVector<3>(field); }
void Read(const Field& field, glm::vec4& value) { value = ToVector<4>(field); }

void Read(const Field& field, Color& value) {
    const auto color = Color::FromHex(field.text);
    if (!color) throw FieldError("\"" + std::string(field.text) + "\" is no colour");
    value = *color;
}

void Read(const Field& field, std::shared_ptr<const Sprite>& value) {
    // Empty text is a valid way to have no picture; only a named one that can't be found is an
    // error.
    value = field.text.empty() ? nullptr : Resources::GetSprite(field.text);
    if (!value && !field.text.empty()) throw FieldError("there is no picture \"" + std::string(field.text) + "\"");
}

void Read(const Field& field, TemplatePath& value) {
    value.path = field.text;
    if (!Templates::Exists(value.path)) throw FieldError("there is no template \"" + value.path + "\"");
}

void Read(const Field& field, Ref<SceneObject>& value) { value = &field.FindObject(); }

void Read(const Field& field, Callback<>& value) {
    const auto open = field.text.find('(');
    const std::string name(field.text.substr(0, open));
    std::string_view argument;
    // In "Select(3)" the brackets are at 6 and 8, so the argument is 8 - 6 - 1 = 1 character, "3".
    // Searching from the end lets an argument hold brackets itself.
    if (open != std::string_view::npos) argument = field.text.substr(open + 1, field.text.rfind(')') - open - 1);
    // The nearest object wins, and on it the first component with the handler. The argument keeps
    // this field's object, so a reference in it is followed from here and not from the handler's
    // owner.
    for (const SceneObject* object = &field.object; object; object = object->parent()) {
        for (const auto& component : object->components()) {
            const ComponentType* type = ComponentType::Of(*component);
            if (!type || !type->HasHandler(name)) continue;
            value = type->BindHandler(name, *component, field.With(argument));
            return;
        }
    }
    throw FieldError("nothing here or above handles \"" + name + "\"");
}
