#pragma once

#include <cmath>
#include <memory>
#include <span>
#include <stdexcept>

#include "content/Coord.h"
#include "content/Json.h"

// Records that travel between game and server. A record names its members once, and is read and written by that:
//
//   struct LoginResponse {
//       std::string session_url;
//       WIRE_FIELDS(session_url)
//   };
//
// One whose members have other names than the keys writes the function itself:
//
//   template <class Self, class Visit> static void Fields(Self& self, Visit&& visit) {
//       MPUserData::Fields(self, visit);
//       visit("wins", self.winCount);
//   }
namespace Wire {

using Value = Json::Value;

// A value that its member can't take. Members read before it keep their new values.
struct Mismatch : std::runtime_error {
    using runtime_error::runtime_error;
};

template <class R>
concept Record = requires(R& record) { R::Fields(record, [](std::string_view, auto&&) {}); };

// A member that knows itself how it travels, such as a list that merges.
template <class T>
concept SelfMade = requires(const T& member) { { member.Give() } -> std::convertible_to<Value>; };

template <Record R>
void Read(const Value& object, R& record);
template <class T>
void Take(const Value& value, std::optional<T>& into);
template <class T>
void Take(const Value& value, std::vector<T>& into);

// ---- What each kind of member takes. Null is an empty text, 0 or false.

inline void Take(const Value& value, Value& into) { into = value; }
void Take(const Value& value, std::string& into);
void Take(const Value& value, bool& into);
void Take(const Value& value, Coord& into);
double NumberIn(const Value& value);
template <class Number>
    requires std::is_arithmetic_v<Number>
void Take(const Value& value, Number& into) {
    double number = NumberIn(value);
    bool isInRange = std::abs(number) <= Json::kLargestReal;
    if constexpr (std::is_integral_v<Number>) {
        number = std::nearbyint(number);  // halves to the even neighbour
        const double end = std::ldexp(1.0, std::numeric_limits<Number>::digits);
        isInRange = number < end && number >= (std::is_signed_v<Number> ? -end : 0);
    }
    if (!isInRange) throw Mismatch("a number out of range");
    into = static_cast<Number>(number);
}
[[noreturn]] void RefuseName(const Value& value);
template <class E>
    requires std::is_enum_v<E>
void Take(const Value& value, E& into) {
    const auto known = FromName<E>(Json::TextIn(value));
    if (!known) RefuseName(value);
    into = *known;
}
template <Record R>
void Take(const Value& value, R& into) {
    Read(value, into);
}
template <SelfMade T>
void Take(const Value& value, T& into) {
    into.Take(value);
}
template <class T>
void Take(const Value& value, std::optional<T>& into) {
    if (value.is_null()) into.reset();
    else Take(value, into.emplace());
}
template <class T>
void Take(const Value& value, std::vector<T>& into) {
    if (!value.is_array() && !value.is_null()) throw Mismatch("not a list");
    into.clear();
    for (const Value& element : value) Take(element, into.emplace_back());
}

// ---- What each kind of member becomes

enum class eAbsent {
    LEFT_OUT,  // an optional member that is empty has no key
    NULLED,    // it is written as null
};

template <Record R>
Value Write(const R& record, eAbsent absent = eAbsent::LEFT_OUT);

template <class T>
Value Give(const T& member, eAbsent absent) {
    if constexpr (Record<T>) return Write(member, absent);
    else if constexpr (SelfMade<T>) return member.Give();
    else if constexpr (std::is_enum_v<T>) return NameOf(member);
    else return member;
}
inline Value Give(const Coord& cell, eAbsent) { return {cell.x, cell.z}; }
template <class T>
Value Give(const std::optional<T>& member, eAbsent absent) {
    return member ? Give(*member, absent) : Value();
}
template <class T>
Value Give(const std::vector<T>& members, eAbsent absent) {
    Value list = Value::array();
    for (const auto& member : members) list.push_back(Give(member, absent));
    return list;
}
template <class T>
Value Give(const std::shared_ptr<T>& member, eAbsent absent) {
    return member ? Give(*member, absent) : Value();
}

// ---- Whole records

// None in null, which stands for an object without any.
const Value::object_t& MembersOf(const Value& object);
[[noreturn]] void RefuseMember(const std::string& key, const Mismatch& mismatch);

// Takes what the object holds and the record knows, in the object's order; the rest of the record stays as it was.
template <Record R>
void Read(const Value& object, R& record) {
    for (const auto& [key, value] : MembersOf(object)) {
        try {
            R::Fields(record, [&](std::string_view known, auto&& member) {
                if (known == key) Take(value, member);
            });
        } catch (const Mismatch& mismatch) {
            RefuseMember(key, mismatch);
        }
    }
}
template <class R>
R As(const Value& object) {
    R record;
    Take(object, record);
    return record;
}

template <Record R>
Value Write(const R& record, eAbsent absent) {
    Value object = Value::object();
    std::size_t count = 0;  // an object that grows copies its members, each with all that it holds
    R::Fields(record, [&](std::string_view, const auto&) { ++count; });
    object.get_ref<Value::object_t&>().reserve(count);
    R::Fields(record, [&](std::string_view key, const auto& member) {
        Value value = Give(member, absent);
        if constexpr (requires { member.has_value(); })
            if (!member && absent == eAbsent::LEFT_OUT) return;
        object[std::string(key)] = std::move(value);
    });
    return object;
}
// Only these members: what changed, or what this kind of participant has.
template <Record R>
Value Write(const R& record, std::span<const std::string_view> keys) {
    Value object = Value::object();
    object.get_ref<Value::object_t&>().reserve(keys.size());
    R::Fields(record, [&](std::string_view key, const auto& member) {
        if (std::ranges::find(keys, key) != keys.end()) object[std::string(key)] = Give(member, eAbsent::LEFT_OUT);
    });
    return object;
}

template <Record R>
Value Write(const R& record, std::initializer_list<std::string_view> keys) {
    return Write(record, std::span(keys.begin(), keys.size()));
}

// ---- Members that travel in a way of their own

// "2026-01-31T12:00:00" in seconds since 1970, with "Z", "+02:00" or nothing behind it, which also means UTC.
std::optional<double> ReadTime(const std::string& text);

// A moment in seconds since 1970 that travels as such a text.
struct Moment {
    double seconds = 0;

    Moment() = default;
    explicit Moment(double seconds) : seconds(seconds) {}
    void Take(const Value& value);
    Value Give() const;
};

// An enumeration whose names come in any letter case. With a fallback, a name it lacks gives that.
template <class E>
struct AnyCase {
    E& value;
    std::optional<std::remove_const_t<E>> fallback = {};

    void Take(const Value& from) const {
        auto known = FromName<std::remove_const_t<E>>(Json::TextIn(from), true);
        if (!known) known = fallback;
        if (!known) throw Mismatch("no such name");
        if constexpr (!std::is_const_v<E>) value = *known;
    }
    Value Give() const { return NameOf(value); }
};
template <class E>
AnyCase(E&) -> AnyCase<E>;
template <class E>
AnyCase(E&, std::remove_const_t<E>) -> AnyCase<E>;

}  // namespace Wire

// Up to sixteen members whose keys are their names. None: WIRE_FIELDS()
#define WIRE_FIELDS(...)                                                                    \
    template <class Self, class Visit>                                                      \
    static void Fields([[maybe_unused]] Self& self, [[maybe_unused]] Visit&& visit) {       \
        __VA_OPT__(WIRE_EACH(WIRE_COUNT(__VA_ARGS__), __VA_ARGS__))                         \
    }
#define WIRE_ONE(member) visit(#member, self.member);
#define WIRE_COUNT(...) WIRE_NTH(__VA_ARGS__, 16, 15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1)
#define WIRE_NTH(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, count, ...) count
#define WIRE_EACH(count, ...) WIRE_PASTE(count, __VA_ARGS__)
#define WIRE_PASTE(count, ...) WIRE_##count(__VA_ARGS__)
#define WIRE_1(m) WIRE_ONE(m)
#define WIRE_2(m, ...) WIRE_ONE(m) WIRE_1(__VA_ARGS__)
#define WIRE_3(m, ...) WIRE_ONE(m) WIRE_2(__VA_ARGS__)
#define WIRE_4(m, ...) WIRE_ONE(m) WIRE_3(__VA_ARGS__)
#define WIRE_5(m, ...) WIRE_ONE(m) WIRE_4(__VA_ARGS__)
#define WIRE_6(m, ...) WIRE_ONE(m) WIRE_5(__VA_ARGS__)
#define WIRE_7(m, ...) WIRE_ONE(m) WIRE_6(__VA_ARGS__)
#define WIRE_8(m, ...) WIRE_ONE(m) WIRE_7(__VA_ARGS__)
#define WIRE_9(m, ...) WIRE_ONE(m) WIRE_8(__VA_ARGS__)
#define WIRE_10(m, ...) WIRE_ONE(m) WIRE_9(__VA_ARGS__)
#define WIRE_11(m, ...) WIRE_ONE(m) WIRE_10(__VA_ARGS__)
#define WIRE_12(m, ...) WIRE_ONE(m) WIRE_11(__VA_ARGS__)
#define WIRE_13(m, ...) WIRE_ONE(m) WIRE_12(__VA_ARGS__)
#define WIRE_14(m, ...) WIRE_ONE(m) WIRE_13(__VA_ARGS__)
#define WIRE_15(m, ...) WIRE_ONE(m) WIRE_14(__VA_ARGS__)
#define WIRE_16(m, ...) WIRE_ONE(m) WIRE_15(__VA_ARGS__)
