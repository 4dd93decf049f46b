/*
 * Turns a parsed stream back into a record of a given C++ type. The stream is first split into an
 * ObjectGraph, a flat table of objects and values, and the decoder then walks from the root
 * through Read, which picks the reading method by the type of the field at compile time. Layout
 * supplies each record's class name and members, and ReadRecord calls Read again for each of them.
 * The methods share the graph, a budget of bytes to be built and a table of shared objects. A
 * mismatch throws BadStream, which Decode turns into an empty result.
 */
#pragma once

#include "engine/core/EnumName.h"
#include "profile/format/Layout.h"
#include "profile/format/ObjectGraph.h"
#include "profile/format/StoredType.h"

// Reads a record back from a stream of any conforming writer. Members are found by name; those that the stream lacks
// keep their defaults, and those that the record doesn't know are passed over.
class Decoder {
public:
    // Nothing if the bytes are no readable stream of this record.
    template <class Root>
    static std::optional<Root> Decode(std::string_view stream) {
        try {
            Decoder decoder(stream);
            std::optional<Root> root(std::in_place);
            decoder.ReadRecord(decoder._graph.root(), *root);
            return root;
        } catch (const BadStream&) {
            return {};
        }
    }

private:
    using Kind = ObjectGraph::Kind;
    using Value = ObjectGraph::Value;
    using Object = ObjectGraph::Object;

    // The graph is parsed in full before any record is built. A stream of 1000 bytes may build
    // 65536 + 8000 = 73536 bytes of content.
    explicit Decoder(std::string_view stream) : _graph(stream), _budget(65536 + 8 * stream.size()) {}

    // One text can be referred to a million times: what is built must stay in proportion to the stream.
    void Spend(std::size_t bytes) {
        // Compared before subtracting, because the unsigned budget would otherwise wrap round to a
        // huge number.
        if (bytes > _budget) throw BadStream("more content than stream");
        _budget -= bytes;
    }

    static void Expect(bool fits) {
        if (!fits) throw BadStream("a value that doesn't fit its member");
    }
    const Object& Open(const Value& value) {
        Expect(value.kind == Kind::Object);
        return _graph.GetObject(value.object);
    }
    const Object& Open(const Value& value, std::string_view className) {
        const Object& object = Open(value);
        // Arrays have no type, so they are refused wherever an object of a class is wanted.
        Expect(object.type && SameClass(object.type->name, className));
        return object;
    }
    // Types of the elements are checked with the elements; libraries change their versions.
    static bool SameClass(std::string_view a, std::string_view b) {
        // Cuts both names at the first bracket, so "System.Collections.Generic.List`1[[...]]"
        // equals kList. A name without a bracket is compared whole, as find then answers npos.
        return a.substr(0, a.find('[')) == b.substr(0, b.find('['));
    }
    std::optional<Value> Find(const Object& object, std::string_view name, std::uint32_t likely) {
        // Starts at the place where our own layout has the member and goes round, so a stream in
        // the same order matches at the first step. With likely 2 and three members it looks at 2,
        // 0, 1. An object without members skips the loop, and with it the division by zero.
        for (std::uint32_t step = 0; step < object.count; ++step) {
            const std::uint32_t index = (likely + step) % object.count;
            if (object.type->members[index] == name) return _graph.Resolve(_graph.GetValue(object, index));
        }
        return {};
    }
    Value Get(const Object& object, std::string_view name, std::uint32_t likely) {
        const auto value = Find(object, name, likely);
        if (!value) throw BadStream("a member is missing");
        return *value;
    }

    template <class T>
    void Read(const Value& value, T& out) {
        if constexpr (std::is_same_v<T, UtcDate>) {
            ReadNumber(value, out.ticks);
            // Keeps the lower 62 bits, the ticks. The two above them hold the kind of date in the
            // .NET format, and the encoder sets one of them.
            out.ticks &= (std::int64_t{1} << 62) - 1;
        } else if constexpr (PlainNumber<T>) ReadNumber(value, out);
        else if constexpr (std::is_same_v<T, std::string>) {
            // A null text becomes an empty one. Its pointer is null too, hence the literal in the
            // assignment below.
            Expect(value.kind == Kind::String || value.kind == Kind::Null);
            Spend(value.size);
            out.assign(value.text ? value.text : "", value.size);
        } else if constexpr (std::is_same_v<T, AnyValue>) ReadAny(value, out);
        else if constexpr (std::is_same_v<T, Bytes>) ReadBytes(value, out);
        else if constexpr (Enumeration<T>) ReadEnumeration(value, out);
        else if constexpr (kIs<T, std::optional>) {
            // A null leaves the optional empty; otherwise the content is made first and then read
            // in place.
            out.reset();
            if (value.kind != Kind::Null) Read(value, out.emplace());
        } else if constexpr (kIs<T, std::vector>) ReadList(value, out);
        else if constexpr (kIs<T, std::map>) ReadMap(value, out);
        else if constexpr (kIs<T, std::shared_ptr>) ReadShared(value, out);
        else ReadRecord(value, out);
    }

    template <class T>
    void ReadNumber(const Value& value, T& out) {
        // The stored type must match exactly. An Int32 isn't widened for a 64-bit field, so the
        // copy below has as many bytes as it needs.
        Expect(value.kind == Kind::Primitive && value.primitive == stored_type::PrimitiveOf<T>());
        CopyNumber(value.text, out);
    }
    template <class T>
    static void CopyNumber(const char* bytes, T& out) {
        // Any byte but 0 counts as true; copying a 2 straight into a bool would give it an invalid
        // value. Other numbers are copied because they may stand unaligned in the stream.
        if constexpr (std::is_same_v<T, bool>) out = *bytes != 0;
        else std::memcpy(&out, bytes, sizeof out);
    }

    template <class T>
    void ReadEnumeration(const Value& value, T& out) {
        // An enumeration is stored as an object with a single Int32 member. A number without a
        // name leaves the field's former value.
        std::int32_t number = 0;
        ReadNumber(Get(Open(value, stored_type::Of<T>()), "value__", 0), number);
        // A newer build may know more of them than this one.
        if (!NameOf(static_cast<T>(number)).empty()) out = static_cast<T>(number);
    }

    // A null, an object or a primitive type not listed here leaves the value as it was. Int64 and
    // Single become double, so an Int64 beyond 2^53 may lose its last digits.
    void ReadAny(const Value& value, AnyValue& out) {
        using binary_format::Primitive;
        const auto number = [&]<class T>(T number) {
            CopyNumber(value.text, number);
            return number;
        };
        if (value.kind == Kind::String) Read(value, out.emplace<std::string>());
        if (value.kind != Kind::Primitive) return;
        if (value.primitive == Primitive::Boolean) out = number(bool());
        if (value.primitive == Primitive::Int32) out = number(std::int32_t());
        if (value.primitive == Primitive::Int64) out = static_cast<double>(number(std::int64_t()));
        if (value.primitive == Primitive::Single) out = static_cast<double>(number(float()));
        if (value.primitive == Primitive::Double) out = number(double());
    }

    void ReadBytes(const Value& value, Bytes& out) {
        out.clear();
        if (value.kind == Kind::Null) return;
        const Object& array = Open(value);
        Expect(array.primitive == binary_format::Primitive::Byte);
        Spend(array.count);
        out.assign(array.bytes, array.bytes + array.count);
    }

    // Texts, numbers and empty attack slots can stand for nothing in a list; a creature or record that is null is left
    // out.
    template <class T>
    static constexpr bool kMayBeNull = Text<T> || std::is_same_v<T, AnyValue>;

    template <class T>
    void ReadList(const Value& value, std::vector<T>& out) {
        out.clear();
        if (value.kind == Kind::Null) return;
        // Enumerations and inline records are stored as bare arrays. Other lists are objects that
        // hold an array in _items and the number of used places in _size.
        Value items = value;
        std::int32_t size = 0;
        if constexpr (!StoredArray<std::vector<T>>) {
            const Object& list = Open(value, binary_format::kList);
            items = Get(list, "_items", 0);
            ReadNumber(Get(list, "_size", 1), size);
        }
        const Object& array = Open(items);
        Expect(!array.type);
        if constexpr (StoredArray<std::vector<T>>) size = static_cast<std::int32_t>(array.count);
        // The array may have spare room at its end: with _size 3 and four items, the fourth is
        // ignored. A _size beyond the array is refused.
        Expect(size >= 0 && static_cast<std::uint32_t>(size) <= array.count);
        // Paid before memory is reserved, so a large count fails without an allocation.
        Spend(size * sizeof(T));
        out.reserve(size);
        if constexpr (PlainNumber<T>) {
            Expect(array.primitive == stored_type::PrimitiveOf<T>());
            for (std::int32_t index = 0; index < size; ++index)
                CopyNumber(array.bytes + index * sizeof(T), out.emplace_back());
        } else {
            // Arrays of primitives keep raw bytes and have no values in the graph to ask for.
            Expect(!array.bytes);
            for (std::int32_t index = 0; index < size; ++index) {
                const Value item = _graph.Resolve(_graph.GetValue(array, index));
                if (kMayBeNull<T> || item.kind != Kind::Null) Read(item, out.emplace_back());
            }
        }
    }

    template <class K, class V, class C>
    void ReadMap(const Value& value, std::map<K, V, C>& out) {
        out.clear();
        if (value.kind == Kind::Null) return;
        // KeyValuePairs is the fourth member that the encoder writes, hence the 3. The other
        // members aren't needed, since the map brings its own order.
        const auto pairs = Find(Open(value, binary_format::kDictionary), "KeyValuePairs", 3);
        if (!pairs || pairs->kind == Kind::Null) return;  // how an empty one may be written
        const Object& array = Open(*pairs);
        Expect(!array.type && !array.bytes);
        for (std::uint32_t index = 0; index < array.count; ++index) {
            const Object& pair = Open(_graph.Resolve(_graph.GetValue(array, index)), binary_format::kPair);
            const Value key = Get(pair, "key", 0);
            Expect(key.kind != Kind::Null);
            Spend(sizeof(K) + sizeof(V));
            K name{};
            Read(key, name);
            // If a key comes twice, the second value is read into the entry of the first.
            Read(Get(pair, "value", 1), out[std::move(name)]);
        }
    }

    template <class T>
    void ReadShared(const Value& value, std::shared_ptr<T>& out) {
        out.reset();
        if (value.kind == Kind::Null) return;
        const Object& object = Open(value);
        Expect(object.type);
        // Derived classes are tried first. If none matches, T itself is read, and that fails if
        // the stream names yet another class.
        if constexpr (requires { typename Layout<T>::Derived; }) ReadAs(value, out, typename Layout<T>::Derived());
        if (!out) ReadExactly<T>(value, out);
    }
    template <class T, class... Derived>
    void ReadAs(const Value& value, std::shared_ptr<T>& out, Kinds<Derived...>) {
        const std::string_view name = Open(value).type->name;
        // Compares whole names and stops at the first match.
        static_cast<void>(((name == stored_type::Of<Derived>() && (ReadExactly<Derived>(value, out), true)) || ...));
    }
    // An object that several places share is built once.
    template <class Exact, class T>
    void ReadExactly(const Value& value, std::shared_ptr<T>& out) {
        // Checked for known objects too, because the cast at the end is right only for an object
        // that was built as Exact.
        Open(value, stored_type::Of<Exact>());
        auto& known = _shared[value.object];
        if (!known) {
            Spend(sizeof(Exact));
            auto made = std::make_shared<Exact>();
            // Stored before the members are read, so that an object which leads back to itself
            // finds this pointer instead of being read without end.
            known = made;
            ReadRecord(value, *made);
        }
        out = std::static_pointer_cast<Exact>(known);
    }

    template <HasMembers T>
    void ReadRecord(const Value& value, T& out) {
        const Object& object = Open(value, stored_type::Of<T>());
        std::uint32_t likely = 0;
        // The members are read in the order of the layout, and `likely` counts along as the place
        // where Find begins.
        Layout<T>::members([&](const auto&... member) { (ReadMember(object, member, likely++, out), ...); });
        // Runs after the members, so it sees stored values and defaults together.
        if constexpr (requires { out.UpdateToLatestVersion(); }) out.UpdateToLatestVersion();
    }
    template <class M, class T>
    void ReadMember(const Object& object, const M& member, std::uint32_t likely, T& out) {
        // An absent member leaves the field untouched, which keeps its default.
        const auto value = Find(object, member.name, likely);
        if (value) Read(*value, out.*member.field);
        else if (member.rule == M::Required) throw BadStream("a required member is missing");
    }

    // Texts and arrays in the graph point into the stream, which must therefore outlive the
    // decoder.
    ObjectGraph _graph;
    std::size_t _budget;
    // By the object's index in the graph, not by its id in the stream.
    std::unordered_map<std::uint32_t, std::shared_ptr<void>> _shared;
};
