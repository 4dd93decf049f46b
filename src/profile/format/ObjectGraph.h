#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "profile/format/BinaryFormat.h"

struct BadStream : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The objects of a binary record stream, as they stand in it. It points into the stream's bytes, which must outlive it.
// Streams come from disks and servers: whatever they claim, reading takes time and memory in proportion to their size.
class ObjectGraph {
public:
    enum class Kind : std::uint8_t { Null, Primitive, String, Object, Reference };
    struct Value {
        Kind kind = Kind::Null;
        binary_format::Primitive primitive = binary_format::Primitive::None;
        std::uint32_t size = 0;  // of a string
        union {
            const char* text = nullptr;  // of a string or primitive
            std::uint32_t object;        // index for GetObject()
            std::int32_t id;             // of a reference
        };
    };

    struct Class {
        std::string_view name;
        std::vector<std::string_view> members;
        struct MemberType {
            binary_format::Type type;
            binary_format::Primitive primitive;
        };
        std::vector<MemberType> types;
    };

    // A class instance has a class and one value a member; an array has values; a primitive array has raw bytes.
    struct Object {
        const Class* type = nullptr;
        std::uint32_t first = 0;
        std::uint32_t count = 0;
        binary_format::Primitive primitive = binary_format::Primitive::None;
        const char* bytes = nullptr;
    };

    // Reads a whole stream; throws BadStream if it is none.
    explicit ObjectGraph(std::string_view stream);

    Value root() const { return Resolve({.kind = Kind::Reference, .id = _rootId}); }
    // The value itself, or what it refers to.
    Value Resolve(Value value) const;
    const Object& GetObject(std::uint32_t index) const { return _objects[index]; }
    const Value& GetValue(const Object& object, std::uint32_t index) const { return _values[object.first + index]; }

    static constexpr std::size_t kMaxStreamSize = 16 << 20;

private:
    static constexpr int kMaxDepth = 32;

    template <class T>
    T Take();
    std::string_view TakeBytes(std::size_t count);
    std::string_view TakeText();
    std::uint32_t TakeCount();
    void Spend(std::size_t units);

    Value ReadRecord(binary_format::Record record, int depth);
    Value ReadPrimitive(binary_format::Primitive type);
    Class::MemberType ReadType(binary_format::Type type);
    Class& ReadClass(std::int32_t id, bool isSystem);
    Value ReadInstance(std::int32_t id, const Class& type, int depth);
    Value ReadArray(std::int32_t id, std::uint32_t length, Class::MemberType type, int depth);
    std::uint32_t ReserveValues(std::uint32_t count);
    // Reads values into reserved places; one record may stand for a run of nulls.
    template <class TypeOf>
    void ReadValues(std::uint32_t first, std::uint32_t count, TypeOf typeOf, int depth);
    Value Add(std::int32_t id, Object object);

    std::string_view _rest;
    std::size_t _budget;  // in values; objects and texts count for several
    std::int32_t _rootId = 0;
    std::vector<Value> _values;
    std::vector<Object> _objects;
    std::unordered_map<std::int32_t, Value> _ids;
    std::unordered_map<std::int32_t, Class> _classes;
};
