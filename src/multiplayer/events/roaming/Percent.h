#pragma once

#include <cmath>

#include "content/text/LocalNumbers.h"

// A chance from 0 to 1 as players read it: "5%", "2,5 %".
inline std::string Percent(float chance) { return Percentage(std::round(static_cast<double>(chance) * 1000) / 10); }
