#include "server/core/Secret.h"

#include <openssl/rand.h>
#include <openssl/sha.h>

#include <array>
#include <span>
#include <stdexcept>

#include "net/wire/PositionRecord.h"

template <std::size_t size>
static std::array<std::uint8_t, size> RandomBytes() {
    std::array<std::uint8_t, size> bytes;
    if (RAND_bytes(bytes.data(), static_cast<int>(size)) != 1) throw std::runtime_error("no random numbers");
    return bytes;
}

static std::string Hex(std::span<const std::uint8_t> bytes) {
    std::string text;
    for (const std::uint8_t byte : bytes) {
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

std::string Secret::NewId() {
    Guid guid = RandomBytes<16>();
    guid[6] = static_cast<std::uint8_t>((guid[6] & 0x0F) | 0x40);
    guid[8] = static_cast<std::uint8_t>((guid[8] & 0x3F) | 0x80);
    return GuidText(guid);
}

std::string Secret::NewSecret() { return Hex(RandomBytes<32>()); }

std::string Secret::Hash(std::string_view text) {
    std::array<std::uint8_t, SHA256_DIGEST_LENGTH> hash;
    SHA256(reinterpret_cast<const unsigned char*>(text.data()), text.size(), hash.data());
    return Hex(hash);
}
