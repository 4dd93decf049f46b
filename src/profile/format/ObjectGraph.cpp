/*
 * Splits a stream of the .NET binary format into flat tables of classes, objects and values,
 * without knowing any record. The constructor does all the reading: it checks the header and then
 * takes record after record until the end mark, while ReadRecord, ReadInstance, ReadArray and
 * ReadValues call each other for nested content. Texts and primitive values aren't copied but
 * point into the stream, which must outlive the graph. References stay plain ids until Resolve
 * looks them up. Anything unexpected throws BadStream.
 */
#include "profile/format/ObjectGraph.h"

#include <cstring>

using namespace binary_format;

namespace {

std::size_t SizeOf(Primitive type) {
    switch (type) {
        case Primitive::Boolean:
        case Primitive::Byte:
        case Primitive::SByte: return 1;
        case Primitive::Int16:
        case Primitive::UInt16: return 2;
        case Primitive::Int32:
        case Primitive::UInt32:
        case Primitive::Single: return 4;
        case Primitive::Double:
        case Primitive::Int64:
        case Primitive::UInt64:
        case Primitive::TimeSpan:
        case Primitive::DateTime: return 8;
        // Char and Decimal end up here too, as they have no fixed length in the stream.
        default: throw BadStream("a primitive type that no record has");
    }
}

}  // namespace

ObjectGraph::ObjectGraph(std::string_view stream)
    : _rest(stream), _budget(std::min<std::size_t>(4096 + 4 * stream.size(), 1 << 19)) {
    if (stream.size() > kMaxStreamSize) throw BadStream("too large");
    if (Take<Record>() != Record::Header) throw BadStream("no header");
    _rootId = Take<std::int32_t>();
    Take<std::int32_t>();  // header id
    if (Take<std::int32_t>() != 1 || Take<std::int32_t>() != 0) throw BadStream("unknown format version");
    // A stream without an end mark runs out of bytes and fails in TakeBytes.
    for (Record record = Take<Record>(); record != Record::End; record = Take<Record>()) ReadRecord(record, 0);
}

// Meant for the time after reading, since an object may be referred to before it appears. One step
// is enough, because the table holds texts and objects but no references.
ObjectGraph::Value ObjectGraph::Resolve(Value value) const {
    if (value.kind != Kind::Reference) return value;
    const auto target = _ids.find(value.id);
    if (target == _ids.end()) throw BadStream("a reference to an object that is not there");
    return target->second;
}

template <class T>
T ObjectGraph::Take() {
    T value;
    // Copied because values stand unaligned in the stream. An enumeration can receive a number it
    // has no name for, which the default cases catch.
    std::memcpy(&value, TakeBytes(sizeof value).data(), sizeof value);
    return value;
}

std::string_view ObjectGraph::TakeBytes(std::size_t count) {
    // Needed before the cut: substr would quietly answer fewer bytes, and remove_prefix must not
    // go past the end.
    if (count > _rest.size()) throw BadStream("cut off");
    const std::string_view taken = _rest.substr(0, count);
    _rest.remove_prefix(count);
    return taken;
}

std::string_view ObjectGraph::TakeText() {
    std::uint32_t length = 0;
    for (int shift = 0;; shift += 7) {
        // Five groups of seven bits are the most that a 32-bit length needs. The bytes AC 02 give
        // 44 + (2 << 7) = 300.
        if (shift > 28) throw BadStream("an endless length");
        const auto byte = Take<std::uint8_t>();
        length |= static_cast<std::uint32_t>(byte & 0x7f) << shift;
        if (byte < 0x80) return TakeBytes(length);
    }
}

std::uint32_t ObjectGraph::TakeCount() {
    const auto count = Take<std::int32_t>();
    if (count < 0) throw BadStream("a negative count");
    return static_cast<std::uint32_t>(count);
}

void ObjectGraph::Spend(std::size_t units) {
    if (units > _budget) throw BadStream("too many objects");
    _budget -= units;
}

ObjectGraph::Value ObjectGraph::ReadRecord(Record record, int depth) {
    if (depth > kMaxDepth) throw BadStream("nested too deeply");
    switch (record) {
        case Record::Library:
            Take<std::int32_t>();
            TakeText();
            // A library may stand just before a nested value, which is still owed to the caller,
            // so the next record is read. At the top level the constructor's loop goes on by
            // itself. The added depth ends a long chain of libraries.
            return depth ? ReadRecord(Take<Record>(), depth + 1) : Value{};
        case Record::ClassWithId: {
            const auto id = Take<std::int32_t>();
            // The second id is that of the object which first described the class.
            const auto type = _classes.find(Take<std::int32_t>());
            if (type == _classes.end()) throw BadStream("an object of an unknown class");
            return ReadInstance(id, type->second, depth);
        }
        case Record::SystemClassWithMembersAndTypes:
        case Record::ClassWithMembersAndTypes: {
            const auto id = Take<std::int32_t>();
            return ReadInstance(id, ReadClass(id, record == Record::SystemClassWithMembersAndTypes), depth);
        }
        case Record::ObjectString: {
            const auto id = Take<std::int32_t>();
            const std::string_view text = TakeText();
            Spend(2);
            const Value value{
                .kind = Kind::String, .size = static_cast<std::uint32_t>(text.size()), .text = text.data()};
            // Lets later references find the text. If an id comes twice, the later entry replaces
            // the earlier.
            _ids[id] = value;
            return value;
        }
        case Record::PrimitiveTyped: return ReadPrimitive(Take<Primitive>());
        // Not looked up here, as its target may still be to come.
        case Record::Reference: return {.kind = Kind::Reference, .id = Take<std::int32_t>()};
        case Record::Null: return {};
        case Record::Array: {
            const auto id = Take<std::int32_t>();
            const auto shape = Take<std::uint8_t>();
            // Shapes 0 and 1 are plain arrays and arrays of arrays. Those with several dimensions
            // or their own lower bounds are refused.
            if (shape > 1 || Take<std::int32_t>() != 1) throw BadStream("an array of a shape that no record has");
            const auto length = TakeCount();
            return ReadArray(id, length, ReadType(Take<Type>()), depth);
        }
        case Record::PrimitiveArray: {
            const auto id = Take<std::int32_t>();
            const auto length = TakeCount();
            return ReadArray(id, length, {Type::Primitive, Take<Primitive>()}, depth);
        }
        case Record::ObjectArray:
        case Record::StringArray: {
            const auto id = Take<std::int32_t>();
            // The elements' type isn't stored for these, and Object makes ReadValues expect a
            // record byte before each one.
            return ReadArray(id, TakeCount(), {Type::Object, {}}, depth);
        }
        default: throw BadStream("an unknown kind of record");
    }
}

ObjectGraph::Value ObjectGraph::ReadPrimitive(Primitive type) {
    return {.kind = Kind::Primitive, .primitive = type, .text = TakeBytes(SizeOf(type)).data()};
}

// Takes the names and library ids just to move past them. The class of an element is seen when the
// element itself is read.
ObjectGraph::Class::MemberType ObjectGraph::ReadType(Type type) {
    switch (type) {
        case Type::Primitive:
        case Type::PrimitiveArray: return {type, Take<Primitive>()};
        case Type::SystemClass: TakeText(); break;
        case Type::Class:
            TakeText();
            Take<std::int32_t>();
            break;
        case Type::String:
        case Type::Object:
        case Type::ObjectArray:
        case Type::StringArray: break;
        default: throw BadStream("an unknown type");
    }
    return {type, {}};
}

ObjectGraph::Class& ObjectGraph::ReadClass(std::int32_t id, bool isSystem) {
    Class type{.name = TakeText()};
    const auto count = TakeCount();
    // Paid before the tables grow. A class with 10 members costs 24 units.
    Spend(4 + 2 * std::size_t{count});
    type.members.resize(count);
    type.types.resize(count);
    // Three passes, as the format stores all names, then all type bytes, then all details. The
    // third replaces each bare type with the complete one.
    for (auto& member : type.members) member = TakeText();
    for (auto& member : type.types) member.type = Take<Type>();
    for (auto& member : type.types) member = ReadType(member.type);
    if (!isSystem) Take<std::int32_t>();  // library
    const auto [place, isNew] = _classes.emplace(id, std::move(type));
    if (!isNew) throw BadStream("two classes with one id");
    // Objects keep a pointer to this entry, so it must stay where it is while more classes are
    // added.
    return place->second;
}

ObjectGraph::Value ObjectGraph::ReadInstance(std::int32_t id, const Class& type, int depth) {
    const auto count = static_cast<std::uint32_t>(type.members.size());
    // The members get one unbroken block before any is read, so that nested objects put theirs
    // behind it and `first + index` stays right.
    const auto first = ReserveValues(count);
    const Value value = Add(id, {.type = &type, .first = first, .count = count});
    ReadValues(
        first, count, [&](std::uint32_t index) { return type.types[index]; }, depth);
    return value;
}

ObjectGraph::Value ObjectGraph::ReadArray(std::int32_t id, std::uint32_t length, Class::MemberType type, int depth) {
    // Primitive arrays keep a pointer to their bytes and use no values: three Int32 are 12 bytes
    // of stream and no entry in the table.
    if (type.type == Type::Primitive) {
        const auto bytes = TakeBytes(length * SizeOf(type.primitive));
        return Add(id, {.count = length, .primitive = type.primitive, .bytes = bytes.data()});
    }
    const auto first = ReserveValues(length);
    const Value value = Add(id, {.first = first, .count = length});
    ReadValues(
        first, length, [&](std::uint32_t) { return type; }, depth);
    return value;
}

std::uint32_t ObjectGraph::ReserveValues(std::uint32_t count) {
    Spend(count);
    const auto first = static_cast<std::uint32_t>(_values.size());
    // New places begin as nulls, which ReadValues relies on when it skips a run.
    _values.resize(_values.size() + count);
    return first;
}

template <class TypeOf>
void ObjectGraph::ReadValues(std::uint32_t first, std::uint32_t count, TypeOf typeOf, int depth) {
    for (std::uint32_t index = 0; index < count; ++index) {
        const Class::MemberType type = typeOf(index);
        // Primitive members have no record byte, so the type must come from the class or array.
        if (type.type == Type::Primitive) {
            _values[first + index] = ReadPrimitive(type.primitive);
            continue;
        }
        const auto record = Take<Record>();
        if (record == Record::NullMultiple || record == Record::NullMultiple256) {
            const std::uint32_t run = record == Record::NullMultiple ? TakeCount() : Take<std::uint8_t>();
            // A run of 0 would turn the step below into -1 and read the same place again.
            if (run == 0 || run > count - index) throw BadStream("more nulls than places");
            // The places are null already. With index 1 and a run of 3, places 1 to 3 are passed
            // over: index becomes 3 and the loop moves it to 4.
            index += run - 1;
            continue;
        }
        // Read before the place is looked up, because nested objects can make the table grow and
        // move.
        const Value value = ReadRecord(record, depth + 1);
        _values[first + index] = value;
    }
}

ObjectGraph::Value ObjectGraph::Add(std::int32_t id, Object object) {
    Spend(4);
    // An index and not a pointer, since the table of objects grows while reading.
    const Value value{.kind = Kind::Object, .object = static_cast<std::uint32_t>(_objects.size())};
    _objects.push_back(object);
    _ids[id] = value;
    return value;
}
