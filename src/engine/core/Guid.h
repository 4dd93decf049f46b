#pragma once

#include <string>

// A new random identifier: 36 characters, lower-case hexadecimal groups of 8, 4, 4, 4 and 12 digits joined by hyphens.
std::string NewGuid();
