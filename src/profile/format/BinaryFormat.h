#pragma once

#include <cstdint>
#include <string_view>

// The numbers of the .NET remoting binary format (MS-NRBF), in which all records are stored.
namespace binary_format {

enum class Record : std::uint8_t {
    Header = 0,
    ClassWithId = 1,  // of a class described earlier in the stream
    SystemClassWithMembersAndTypes = 4,
    ClassWithMembersAndTypes = 5,
    ObjectString = 6,
    Array = 7,
    PrimitiveTyped = 8,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    NullMultiple256 = 13,
    NullMultiple = 14,
    PrimitiveArray = 15,
    ObjectArray = 16,
    StringArray = 17,
};

enum class Type : std::uint8_t {
    Primitive = 0,
    String = 1,
    Object = 2,
    SystemClass = 3,
    Class = 4,
    ObjectArray = 5,
    StringArray = 6,
    PrimitiveArray = 7,
};

enum class Primitive : std::uint8_t {
    None = 0,
    Boolean = 1,
    Byte = 2,
    Char = 3,
    Decimal = 5,
    Double = 6,
    Int16 = 7,
    Int32 = 8,
    Int64 = 9,
    SByte = 10,
    Single = 11,
    TimeSpan = 12,
    DateTime = 13,
    UInt16 = 14,
    UInt32 = 15,
    UInt64 = 16,
};

inline constexpr std::string_view kList = "System.Collections.Generic.List`1";
inline constexpr std::string_view kDictionary = "System.Collections.Generic.Dictionary`2";
inline constexpr std::string_view kPair = "System.Collections.Generic.KeyValuePair`2";

}  // namespace binary_format
