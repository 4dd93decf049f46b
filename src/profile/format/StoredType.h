/*
 * Turns a C++ type into the name, the primitive code and the type code that a binary record stream
 * uses for it. Of() asks Maker for the name and keeps it; for lists and dictionaries Maker goes
 * through Generic, which calls Of() again for the elements, so names nest as deeply as the types
 * do. PrimitiveOf and TypeOf are settled at compile time, and TypeOf builds on PrimitiveOf and
 * kIsOurs.
 */
#pragma once

#include <string>

#include "profile/format/BinaryFormat.h"
#include "profile/format/Layout.h"

// How the format calls and classes our types. The names of lists and dictionaries carry those of their elements.
namespace stored_type {

inline constexpr std::string_view kSystemLibrary =
    "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";
inline constexpr std::string_view kGameLibrary = "Glimora, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null";

template <class T>
const std::string& Of();

// Decides which library Generic names behind an element, and whether TypeOf answers Class or
// SystemClass.
template <class T>
constexpr bool kIsOurs = (HasMembers<T> && !SystemRecord<T>) || Enumeration<T>;
template <class T>
constexpr bool kIsOurs<std::shared_ptr<T>> = true;
template <class T>
constexpr bool kIsOurs<std::optional<T>> = kIsOurs<T>;
// A vector stored as a list belongs to the system library, even if its elements are ours.
template <class T>
constexpr bool kIsOurs<std::vector<T>> = StoredArray<std::vector<T>>;

template <class... T>
std::string Generic(std::string_view name) {
    std::string text(name);
    // The first element opens the outer bracket and later ones put a comma there, so at least one
    // is needed. Generic<std::string, int>("X") gives X[[System.String,
    // mscorlib...],[System.Int32, mscorlib...]].
    char separator = '[';
    ((text.append(1, separator)
          .append("[")
          .append(Of<T>())
          .append(", ")
          .append(kIsOurs<T> ? kGameLibrary : kSystemLibrary)
          .append("]"),
      separator = ','),
     ...);
    return text + "]";
}

template <class T>
struct Maker {
    static std::string Make() {
        if constexpr (std::is_same_v<T, bool>) return "System.Boolean";
        else if constexpr (std::is_same_v<T, int>) return "System.Int32";
        else if constexpr (std::is_same_v<T, std::int64_t> || std::is_same_v<T, UtcDate>) return "System.Int64";
        else if constexpr (std::is_same_v<T, double>) return "System.Double";
        else if constexpr (std::is_same_v<T, float>) return "System.Single";
        else if constexpr (std::is_same_v<T, std::string>) return "System.String";
        else if constexpr (std::is_same_v<T, Bytes>) return "System.Byte[]";
        else if constexpr (std::is_same_v<T, AnyValue>) return "System.Object";
        else return std::string(Layout<T>::name);
    }
};
template <class T>
struct Maker<std::optional<T>> : Maker<T> {};
template <class T>
struct Maker<std::shared_ptr<T>> : Maker<T> {};
// Bytes is kept out, so that it reaches its own branch in the general Maker.
template <class T>
requires(!std::is_same_v<std::vector<T>, Bytes>) struct Maker<std::vector<T>> {
    static std::string Make() {
        return StoredArray<std::vector<T>> ? Of<T>() + "[]" : Generic<T>(binary_format::kList);
    }
};
template <class K, class V, class C>
struct Maker<std::map<K, V, C>> {
    static std::string Make() { return Generic<K, V>(binary_format::kDictionary); }
};

template <class T>
const std::string& Of() {
    // Built at the first call for T; the reference stays good until the program ends.
    static const std::string name = Maker<T>::Make();
    return name;
}

template <class T>
constexpr binary_format::Primitive PrimitiveOf() {
    using enum binary_format::Primitive;
    if constexpr (std::is_same_v<T, bool>) return Boolean;
    else if constexpr (std::is_same_v<T, int>) return Int32;
    else if constexpr (std::is_same_v<T, std::int64_t> || std::is_same_v<T, UtcDate>) return Int64;
    else if constexpr (std::is_same_v<T, double>) return Double;
    else if constexpr (std::is_same_v<T, float>) return Single;
    else return None;
}
template <class T>
constexpr binary_format::Type TypeOf() {
    using enum binary_format::Type;
    // The order matters: primitives go first. An optional int is none, as PrimitiveOf knows just
    // the bare types, and so ends as SystemClass, though its name is still System.Int32.
    if constexpr (PrimitiveOf<T>() != binary_format::Primitive::None) return Primitive;
    else if constexpr (Text<T>) return String;
    else if constexpr (std::is_same_v<T, AnyValue>) return Object;
    else if constexpr (std::is_same_v<T, Bytes> || std::is_same_v<T, std::optional<Bytes>>) return PrimitiveArray;
    else return kIsOurs<T> ? Class : SystemClass;
}
}  // namespace stored_type
