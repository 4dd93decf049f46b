#pragma once

#include <string>

// The device's language as a locale: "pt_BR".
std::string SystemLocale();
