#pragma once

#include <string>

// A name as people look it up: in small letters, without accents, and Japanese in hiragana.
std::wstring PlainLetters(const std::string& utf8);
