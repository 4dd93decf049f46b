#pragma once

#include <string>
#include <string_view>

// Ids, tokens and secrets come from the system's random source, never from the game's chance.
namespace Secret {

std::string NewId();                     // a GUID of 122 random bits
std::string NewSecret();                 // 256 random bits
std::string Hash(std::string_view text);  // what is kept of a secret

// A text that only who knows the key can read. Each text needs a key of its own, as random as NewId().
std::string Seal(std::string text, std::string_view key);
std::string Unseal(std::string_view sealed, std::string_view key);

}  // namespace Secret
