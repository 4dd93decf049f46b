#pragma once

#include <cstdint>
#include <string>
#include <variant>

// A value of a kind that only its owner knows.
using AnyValue = std::variant<std::monostate, bool, std::int32_t, double, std::string>;
