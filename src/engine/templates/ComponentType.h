/*
 * Turns member pointers of component classes into tables of small functions, keyed by the names
 * used in templates. During static initialisation a Registration hands Add a creating function and
 * the class's Describe, which fills the tables through Field and Handler. Later a type found by
 * name creates a component and passes values into it through Set, while callbacks go through
 * HasHandler and then BindHandler. Values arrive as text, and the Read overload for the member's
 * type parses them.
 */
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/core/Component.h"
#include "engine/templates/Field.h"

// What templates may say about one kind of component: its fields and the handlers that clicks and clips can call.
// A component class tells it in `static void Describe(ComponentType& type)`, which its subclasses inherit or extend,
// and is made known by one line in its source file: REGISTER_COMPONENT(MenuButton);
class ComponentType {
public:
    template <class T, class Owner>
    void Field(const std::string& name, T Owner::*member) {
        // Inside this class Field means the member function, so the value's type has to be written
        // struct Field. The cast is unchecked: the component must be an Owner, as it is when this
        // type created it or was found for it by Of.
        _fields[name] = [member](Component& component, const struct Field& field) {
            Read(field, static_cast<Owner&>(component).*member);
        };
    }
    // For a value that a method has to take in.
    template <class T, class Owner>
    void Field(const std::string& name, void (Owner::*set)(T)) {
        _fields[name] = [set](Component& component, const struct Field& field) {
            // Read into a local first, so the method isn't called when the text can't be parsed.
            std::remove_cvref_t<T> value{};
            Read(field, value);
            (static_cast<Owner&>(component).*set)(std::move(value));
        };
    }

    template <class Owner>
    void Handler(const std::string& name, void (Owner::*method)()) {
        _handlers[name] = [method](Component& component, const struct Field&) {
            return Callback<>(&static_cast<Owner&>(component), method);
        };
    }
    template <class T, class Owner>
    void Handler(const std::string& name, void (Owner::*method)(T)) {
        // The argument is parsed once, when the handler is bound, so bad text fails then and not
        // at the click.
        _handlers[name] = [method](Component& component, const struct Field& field) {
            std::remove_cvref_t<T> argument{};
            Read(field, argument);
            Owner* owner = &static_cast<Owner&>(component);
            return Callback<>(owner, [owner, method, argument] { (owner->*method)(argument); });
        };
    }

    static const ComponentType* Find(std::string_view name);
    static const ComponentType* Of(const Component& component);

    const std::string& name() const { return _name; }
    std::unique_ptr<Component> Create() const { return _create(); }
    // Throws FieldError.
    void Set(Component& component, const std::string& name, const struct Field& field) const;
    bool HasHandler(const std::string& name) const { return _handlers.contains(name); }
    // Check HasHandler first, since at throws std::out_of_range and not FieldError for an unknown
    // name.
    Callback<> BindHandler(const std::string& name, Component& component, const struct Field& argument) const {
        return _handlers.at(name)(component, argument);
    }

    template <class T>
    struct Registration {
        explicit Registration(const char* name) {
            const auto create = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
            Add(name, typeid(T), create, [](ComponentType& type) {
                // A class without Describe, own or inherited, still registers, but has no fields
                // or handlers.
                if constexpr (requires { T::Describe(type); }) T::Describe(type);
            });
        }
    };

private:
    static void Add(const char* name, const std::type_info& identity, std::unique_ptr<Component> (*create)(),
                    void (*describe)(ComponentType&));

    std::string _name;
    std::unique_ptr<Component> (*_create)() = nullptr;
    std::unordered_map<std::string, std::function<void(Component&, const struct Field&)>> _fields;
    std::unordered_map<std::string, std::function<Callback<>(Component&, const struct Field&)>> _handlers;
};

#define REGISTER_COMPONENT(Class) static const ComponentType::Registration<Class> registered##Class{#Class}
