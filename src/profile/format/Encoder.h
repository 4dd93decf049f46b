/*
 * Writes a record as a stream of the .NET binary format, guided by the record's Layout. Encode
 * puts the header and the library, then works through a queue: each object is written in turn, and
 * the larger objects it refers to join the end of the queue with an id that is already fixed.
 * Numbers, texts, enumerations and inline records are written where they stand. The first object
 * of a class carries its description and later ones name that first object. Order matters
 * throughout, because the reader learns the meaning of each byte from those before it.
 */
#pragma once

#include <deque>
#include <typeinfo>
#include <unordered_map>

#include "profile/format/BinaryFormat.h"
#include "profile/format/Layout.h"
#include "profile/format/StoredType.h"

// Writes a record, and all that it refers to, as one stream. Objects stand one after another and refer to each other by
// id, so the stream never nests deeper than a small value inside an object.
class Encoder {
public:
    template <class Root>
    static std::string Encode(const Root& root) {
        Encoder encoder;
        encoder.Put(Record::Header);
        encoder.Put(std::int32_t{1});  // the root's id
        encoder.Put(std::int32_t{-1});
        encoder.Put(std::int32_t{1});
        encoder.Put(std::int32_t{0});
        encoder.Put(Record::Library);
        encoder.Put(kLibraryId);
        encoder.PutText(stored_type::kGameLibrary);
        // Must be the first object to ask for an id, because the header has already promised that
        // the root is number 1.
        encoder.Later(root);
        while (!encoder._waiting.empty()) {
            // Copied and removed before writing, since writing adds to the queue.
            const Waiting next = encoder._waiting.front();
            encoder._waiting.pop_front();
            next.write(encoder, next.object, next.id);
        }
        encoder.Put(Record::End);
        return std::move(encoder._out);
    }

private:
    using Record = binary_format::Record;
    using Type = binary_format::Type;
    using Primitive = binary_format::Primitive;

    // Far above the ids that are counted up from 1, so that the two don't meet.
    static constexpr std::int32_t kLibraryId = 0x40000000;

    // Holds a plain pointer, so the object must stay in place until its turn comes. The function
    // remembers the type that the pointer has lost.
    struct Waiting {
        const void* object;
        std::int32_t id;
        void (*write)(Encoder&, const void*, std::int32_t);
    };

    template <class T>
    requires(std::is_arithmetic_v<T> || std::is_enum_v<T>) void Put(T value) {
        // The argument's type decides how many bytes are written, so constants are spelled
        // std::int32_t{1}. The bytes go out in the machine's order, while the format wants the
        // lowest first.
        _out.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    void PutText(std::string_view text) {
        auto length = static_cast<std::uint32_t>(text.size());
        // The length goes out in groups of seven bits, lowest first, with the top bit set while
        // more follow. A length of 300 becomes AC 02: 300 & 127 is 44, plus 128 is AC, and 300 >>
        // 7 is 2.
        for (; length >= 0x80; length >>= 7) Put(static_cast<std::uint8_t>(length | 0x80));
        Put(static_cast<std::uint8_t>(length));
        _out += text;
    }

    // Leaves an object for later and answers the id that it will have.
    template <class T>
    std::int32_t Later(const T& object) {
        const auto write = [](Encoder& encoder, const void* object, std::int32_t id) {
            encoder.WriteObject(id, *static_cast<const T*>(object));
        };
        _waiting.push_back({&object, ++_lastId, write});
        return _lastId;
    }
    template <class T>
    void Refer(const T& object) {
        // Each call queues a new object, so a list that occurs twice is written twice. Sharing is
        // kept for shared_ptr.
        const auto id = Later(object);
        Put(Record::Reference);
        Put(id);
    }
    // The elements of a list or dictionary are an object of their own.
    template <class T>
    void ReferToItems(const T& owner) {
        // Queues the same owner a second time, but with WriteItems, which writes the elements
        // instead of the object around them.
        const auto write = [](Encoder& encoder, const void* owner, std::int32_t id) {
            encoder.WriteItems(id, *static_cast<const T*>(owner));
        };
        _waiting.push_back({&owner, ++_lastId, write});
        Put(Record::Reference);
        Put(_lastId);
    }

    template <class T>
    void PutTypeDetails(std::string_view suffix = "") {
        // Adds what the type byte alone leaves open: which primitive, which class, which library.
        // Texts and plain objects add nothing.
        constexpr Type type = stored_type::TypeOf<T>();
        if constexpr (type == Type::Primitive) Put(stored_type::PrimitiveOf<T>());
        if constexpr (type == Type::PrimitiveArray) Put(Primitive::Byte);
        if constexpr (type == Type::SystemClass || type == Type::Class)
            PutText(stored_type::Of<T>() + std::string(suffix));
        if constexpr (type == Type::Class) Put(kLibraryId);
    }

    // Begins an object. The first of a class describes it: `describe` writes the members' names and types.
    template <class Tag, class Describe>
    void BeginObject(std::int32_t id, bool isOurs, std::string_view className, Describe describe) {
        // Each instantiation has its own tag, whose address serves as a key for the class.
        static char tag;
        // The class is noted at the moment its description is written, so a later object can only
        // refer back in the stream, never ahead.
        const auto [known, isFirst] = _classes.emplace(&tag, id);
        if (!isFirst) {
            Put(Record::ClassWithId);
            Put(id);
            Put(known->second);
            return;
        }
        Put(isOurs ? Record::ClassWithMembersAndTypes : Record::SystemClassWithMembersAndTypes);
        Put(id);
        PutText(className);
        describe();
        if (isOurs) Put(kLibraryId);
    }
    void PutNames(std::initializer_list<std::string_view> names) {
        Put(static_cast<std::int32_t>(names.size()));
        for (const std::string_view name : names) PutText(name);
    }

    template <class T>
    void WriteValue(const T& value) {
        // Bit 62 marks a date as UTC, and the decoder masks it out again. Zero ticks stay a plain
        // 0, without the mark.
        if constexpr (std::is_same_v<T, UtcDate>) Put(value.ticks ? value.ticks | std::int64_t{1} << 62 : 0);
        else if constexpr (PlainNumber<T>) Put(value);
        else if constexpr (std::is_same_v<T, std::string>) {
            Put(Record::ObjectString);
            // Each text takes an id of its own, even if an equal one was written before.
            Put(++_lastId);
            PutText(value);
        } else if constexpr (Enumeration<T> || InlineRecord<T>) WriteObject(++_lastId, value);
        else if constexpr (std::is_same_v<T, AnyValue>) std::visit([this](const auto& v) { this->WriteAny(v); }, value);
        else if constexpr (kIs<T, std::optional>) value ? WriteValue(*value) : Put(Record::Null);
        else if constexpr (kIs<T, std::shared_ptr>) WriteShared(value);
        else Refer(value);
    }
    template <class T>
    void WriteAny(const T& value) {
        if constexpr (std::is_same_v<T, std::monostate>) Put(Record::Null);
        else {
            // The member is declared without a fixed type, so a number must bring its own. A text
            // does so through its record byte.
            if constexpr (PlainNumber<T>) {
                Put(Record::PrimitiveTyped);
                Put(stored_type::PrimitiveOf<T>());
            }
            WriteValue(value);
        }
    }
    template <class T>
    void WriteShared(const std::shared_ptr<T>& value) {
        if (!value) return Put(Record::Null);
        // Keyed by address. Ids start at 1, so 0 means that the object hasn't been queued yet.
        auto& id = _shared[value.get()];
        if (!id) {
            if constexpr (requires { typename Layout<T>::Derived; })
                id = LaterAs(*value, typename Layout<T>::Derived());
            else id = Later(*value);
        }
        Put(Record::Reference);
        Put(id);
    }
    template <class T, class... Derived>
    std::int32_t LaterAs(const T& value, Kinds<Derived...>) {
        // Looks for the derived type that is exactly the object's own, so that its extra members
        // are written too. The search stops at the first id given, which is never 0. Without a
        // match the object is written as a plain T.
        std::int32_t id = 0;
        ((typeid(value) == typeid(Derived) && (id = Later(static_cast<const Derived&>(value)))) || ...);
        return id ? id : Later(value);
    }

    template <class T>
    requires HasMembers<T>
    void WriteObject(std::int32_t id, const T& record) {
        // A description has three passes over the members: all names, then all types, then all
        // type details. ObjectGraph::ReadClass takes them in the same order.
        BeginObject<T>(id, stored_type::kIsOurs<T>, stored_type::Of<T>(), [this] {
            Layout<T>::members([this](const auto&... member) {
                PutNames({member.name...});
                (Put(stored_type::TypeOf<FieldType<decltype(member)>>()), ...);
                (PutTypeDetails<FieldType<decltype(member)>>(), ...);
            });
        });
        // Values follow in the order of the names. A member that is no longer stored must not be a
        // plain number, because a reader expects raw bytes there and not a null record.
        Layout<T>::members([&](const auto&... member) {
            ((member.rule == member.AlwaysNull ? Put(Record::Null) : WriteValue(record.*member.field)), ...);
        });
    }
    template <class M>
    using FieldType = typename std::remove_cvref_t<M>::Field;

    template <Enumeration T>
    void WriteObject(std::int32_t id, T value) {
        BeginObject<T>(id, true, stored_type::Of<T>(), [this] {
            PutNames({"value__"});
            Put(Type::Primitive);
            Put(Primitive::Int32);
        });
        // Widened to the four bytes that the description announces, whatever the size of the
        // enumeration.
        Put(static_cast<std::int32_t>(value));
    }

    // Chosen over the template for vectors, so bytes become one bare array, copied in a single
    // step.
    void WriteObject(std::int32_t id, const Bytes& bytes) {
        Put(Record::PrimitiveArray);
        Put(id);
        Put(static_cast<std::int32_t>(bytes.size()));
        Put(Primitive::Byte);
        _out.append(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    }

    template <class T>
    void WriteObject(std::int32_t id, const std::vector<T>& list) {
        // Such a vector has no list object around it: the array itself takes the id.
        if constexpr (StoredArray<std::vector<T>>) return WriteItems(id, list);
        BeginObject<std::vector<T>>(id, false, stored_type::Of<std::vector<T>>(), [this] {
            PutNames({"_items", "_size", "_version"});
            if constexpr (PlainNumber<T>) Put(Type::PrimitiveArray);
            else Put(Text<T> ? Type::StringArray : stored_type::TypeOf<T>());
            Put(Type::Primitive);
            Put(Type::Primitive);
            // The element's details with "[]" added name the array's class. For numbers the
            // element's primitive type is all that is needed.
            if constexpr (!Text<T>) PutTypeDetails<T>("[]");
            Put(Primitive::Int32);
            Put(Primitive::Int32);
        });
        ReferToItems(list);
        // Equals the length of the array, so there are no spare places at its end.
        Put(static_cast<std::int32_t>(list.size()));
        Put(std::int32_t{0});
    }
    template <class T>
    void WriteItems(std::int32_t id, const std::vector<T>& list) {
        constexpr bool isPrimitive = PlainNumber<T>;
        // The three records differ in their heads. After the id, a primitive array has length and
        // type, a text array just the length, and a general one its shape, length, type and
        // details.
        Put(isPrimitive ? Record::PrimitiveArray : Text<T> ? Record::StringArray : Record::Array);
        Put(id);
        if constexpr (!isPrimitive && !Text<T>) PutArrayShape();
        Put(static_cast<std::int32_t>(list.size()));
        if constexpr (!isPrimitive && !Text<T>) Put(stored_type::TypeOf<T>());
        if constexpr (!Text<T>) PutTypeDetails<T>();
        for (const auto& item : list) WriteValue(item);
    }
    void PutArrayShape() {
        Put(std::uint8_t{0});  // a plain array
        Put(std::int32_t{1});  // of one dimension
    }

    template <class K, class V, class C>
    void WriteObject(std::int32_t id, const std::map<K, V, C>& map) {
        using Map = std::map<K, V, C>;
        BeginObject<Map>(id, false, stored_type::Of<Map>(), [this] {
            PutNames({"Version", "Comparer", "HashSize", "KeyValuePairs"});
            Put(Type::Primitive);
            // The types come first for all four members, and the details below follow in the same
            // order.
            Put(Type::SystemClass);
            Put(Type::Primitive);
            Put(Type::SystemClass);
            Put(Primitive::Int32);
            PutText(ComparerName<K>());
            Put(Primitive::Int32);
            PutText(PairName<Map>() + "[]");
        });
        Put(std::int32_t{0});
        // The comparer has no members, but its place must be filled, so an empty object is written
        // here at once.
        WriteObject(++_lastId, Comparer<K>());
        Put(static_cast<std::int32_t>(map.size()));
        ReferToItems(map);
    }
    // Stands for the comparer of one key type, so that each gets its own class in BeginObject.
    template <class K>
    struct Comparer {};
    template <class K>
    void WriteObject(std::int32_t id, Comparer<K>) {
        BeginObject<Comparer<K>>(id, false, ComparerName<K>(), [this] { PutNames({}); });
    }
    template <class K>
    static const std::string& ComparerName() {
        // Built once for each key type. Enumerations get the comparer for objects, other keys the
        // generic one.
        static const std::string name =
            stored_type::Generic<K>(std::string("System.Collections.Generic.") +
                                    (Enumeration<K> ? "Object" : "Generic") + "EqualityComparer`1");
        return name;
    }
    template <class Map>
    static const std::string& PairName() {
        static const std::string name =
            stored_type::Generic<typename Map::key_type, typename Map::mapped_type>(binary_format::kPair);
        return name;
    }
    template <class K, class V, class C>
    void WriteItems(std::int32_t id, const std::map<K, V, C>& map) {
        using Map = std::map<K, V, C>;
        Put(Record::Array);
        Put(id);
        PutArrayShape();
        Put(static_cast<std::int32_t>(map.size()));
        Put(Type::SystemClass);
        PutText(PairName<Map>());
        for (const auto& [key, value] : map) {
            // Pairs stand inside the array and aren't queued. With three pairs, the first of its
            // class describes it and the other two refer to that one by id.
            BeginObject<typename Map::value_type>(++_lastId, false, PairName<Map>(), [this] {
                PutNames({"key", "value"});
                Put(stored_type::TypeOf<K>());
                Put(stored_type::TypeOf<V>());
                PutTypeDetails<K>();
                PutTypeDetails<V>();
            });
            WriteValue(key);
            WriteValue(value);
        }
    }

    std::string _out;
    // One counter for objects, texts, pairs and comparers, so that no two share an id.
    std::int32_t _lastId = 0;
    std::deque<Waiting> _waiting;
    std::unordered_map<const void*, std::int32_t> _classes;  // by a tag of the type: the first object of the class
    // By the object's address: the id it was queued with.
    std::unordered_map<const void*, std::int32_t> _shared;
};
