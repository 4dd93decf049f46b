#pragma once

#include <string>

// A name as people look it up: in small letters, without accents, and Japanese in hiragana.
std::wstring PlainLetters(const std::string& utf8);

// What a list of names is sorted by, so that readers of the present language find them.
std::wstring PlaceInList(const std::string& name);
