/*
 * Makes ids and secrets from random bytes, hashes text, and turns text into encrypted Base64 and
 * back. Seal encrypts and then encodes; Unseal decodes and then runs the same cipher again, which
 * gives the text back under the same key.
 */
#include "server/core/Secret.h"

#include <openssl/evp.h>
#include <openssl/rand.h>
#include <openssl/sha.h>

#include <algorithm>
#include <array>
#include <memory>
#include <span>
#include <stdexcept>

#include "net/wire/PositionRecord.h"

template <std::size_t size>
static std::array<std::uint8_t, size> RandomBytes() {
    std::array<std::uint8_t, size> bytes;
    if (RAND_bytes(bytes.data(), static_cast<int>(size)) != 1) throw std::runtime_error("no random numbers");
    return bytes;
}

// The high half of a byte comes first, so 0xA7 gives "a7", and 32 bytes give 64 digits.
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
    // Six bits are fixed, as in a version 4 GUID: byte 6 gets a 4 as its high half, so 0xAB
    // becomes 0x4B, and byte 8 begins with the bits 10, so 0xFF becomes 0xBF.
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

// The same there and back.
static std::string Crypt(std::string text, std::string_view key) {
    static constexpr std::array<std::uint8_t, 16> kStart{};
    std::array<std::uint8_t, SHA256_DIGEST_LENGTH> hash;
    // The hash makes the 32 bytes that AES-256 needs from a key of any length. The counter starts
    // alike for each text, so two texts under one key would share a key stream.
    SHA256(reinterpret_cast<const unsigned char*>(key.data()), key.size(), hash.data());
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 EVP_CIPHER_CTX_free);
    auto* bytes = reinterpret_cast<unsigned char*>(text.data());
    int size = 0;
    // Counter mode has no padding, so the text can be changed in place and keeps its length. A
    // wrong key raises no error but gives other bytes.
    if (EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_ctr(), nullptr, hash.data(), kStart.data()) != 1 ||
        EVP_EncryptUpdate(cipher.get(), bytes, &size, bytes, static_cast<int>(text.size())) != 1)
        throw std::runtime_error("a text can't be sealed");
    return text;
}

std::string Secret::Seal(std::string text, std::string_view key) {
    text = Crypt(std::move(text), key);
    // Three bytes become four characters, and EVP_EncodeBlock adds a zero byte that it doesn't
    // count: 5 bytes need 8 + 1 here and are cut to 8 below.
    std::string sealed((text.size() + 2) / 3 * 4 + 1, '\0');
    const int size =
        EVP_EncodeBlock(reinterpret_cast<unsigned char*>(sealed.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    sealed.resize(static_cast<std::size_t>(size));
    return sealed;
}

std::string Secret::Unseal(std::string_view sealed, std::string_view key) {
    std::string text(sealed.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                        reinterpret_cast<const unsigned char*>(sealed.data()), static_cast<int>(sealed.size())) < 0)
        throw std::runtime_error("a sealed text is broken");
    // EVP_DecodeBlock gives a zero byte for each '=' of padding, to be cut off before the cipher
    // runs: 8 characters with one '=' give 6 bytes, of which 5 are text.
    text.resize(text.size() - static_cast<std::size_t>(std::ranges::count(sealed, '=')));
    return Crypt(std::move(text), key);
}
