#pragma once

#include <optional>
#include <string>
#include <string_view>

// Records as bytes, in files and at the games service: each of the seven records and the container.
template <class Record>
std::string EncodeRecord(const Record& record);
// Nothing if the bytes are damaged or something else.
template <class Record>
std::optional<Record> DecodeRecord(std::string_view bytes);
