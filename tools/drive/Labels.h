#pragma once

#include <string>

// Every visible label, a line each: its path, the size of its letters, what is wrong with it and its text, with tabs
// between them. Wrong is a text that leaves its box or the screen, tears a word or runs into another text.
std::string MeasureLabels();
