/*
 * Keeps the registry of component types, filled while static objects are initialised and then
 * searched by name for building and by class for finding handlers.
 */
#include "engine/templates/ComponentType.h"

#include <typeindex>
#include <typeinfo>

namespace {
struct Registry {
    std::unordered_map<std::string, std::unique_ptr<ComponentType>> byName;
    std::unordered_map<std::type_index, const ComponentType*> byIdentity;
};
// A local static is built on first use, so registrations in other source files find it ready
// whatever order they are initialised in.
Registry& Known() {
    static Registry registry;
    return registry;
}
}  // namespace

void ComponentType::Add(const char* name, const std::type_info& identity, std::unique_ptr<Component> (*create)(),
                        void (*describe)(ComponentType&)) {
    auto type = std::make_unique<ComponentType>();
    type->_name = name;
    type->_create = create;
    describe(*type);
    // Taken before the move below, which empties type; byName owns the object and byIdentity only
    // points to it.
    Known().byIdentity[identity] = type.get();
    Known().byName[name] = std::move(type);
}

const ComponentType* ComponentType::Find(std::string_view name) {
    const auto found = Known().byName.find(std::string(name));
    return found == Known().byName.end() ? nullptr : found->second.get();
}

const ComponentType* ComponentType::Of(const Component& component) {
    // typeid gives the exact class of the object, so a subclass that isn't registered itself
    // yields null even when its base is.
    const auto found = Known().byIdentity.find(typeid(component));
    return found == Known().byIdentity.end() ? nullptr : found->second;
}

void ComponentType::Set(Component& component, const std::string& name, const struct Field& field) const {
    const auto found = _fields.find(name);
    if (found == _fields.end()) throw FieldError(_name + " has no field \"" + name + "\"");
    found->second(component, field);
}
