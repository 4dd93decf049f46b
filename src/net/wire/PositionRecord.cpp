/*
 * Turns ids from their 36-character text into 16 bytes and back, and position records into the 24
 * bytes of a datagram and back. Read and Write share one layout, so a change to an offset in one
 * needs the same change in the other.
 */
#include "net/wire/PositionRecord.h"

#include <charconv>

std::optional<Guid> ReadGuid(std::string_view text) {
    if (text.size() != 36) return {};
    Guid guid;
    std::size_t at = 0;
    for (std::uint8_t& byte : guid) {
        if (at == 8 || at == 13 || at == 18 || at == 23) {
            if (text[at++] != '-') return {};
        }
        const char* from = text.data() + at;
        // Parsing stops at the first character that is no hex digit: "4g" ends one short of the
        // pair, and the whole text is refused. Upper case is accepted.
        if (std::from_chars(from, from + 2, byte, 16).ptr != from + 2) return {};
        at += 2;
    }
    return guid;
}

std::string GuidText(std::span<const std::uint8_t, 16> guid) {
    static constexpr char kDigits[] = "0123456789abcdef";
    std::string text;
    for (const std::uint8_t byte : guid) {
        if (text.size() == 8 || text.size() == 13 || text.size() == 18 || text.size() == 23) text += '-';
        text += kDigits[byte >> 4];
        text += kDigits[byte & 15];
    }
    return text;
}

PositionRecord PositionRecord::Read(Bytes bytes) {
    PositionRecord record;
    std::ranges::copy(bytes.first<16>(), record.id.begin());
    record.sequence = bytes[16];
    // Each coordinate comes back within 0 to 65535: bytes 1 and 44 give 300.
    record.cell = {bytes[17] << 8 | bytes[18], bytes[19] << 8 | bytes[20]};
    record.steps = {bytes[21], bytes[22]};
    // A byte beyond the last direction becomes NONE, so no undefined eDirection gets in.
    record.facing = bytes[23] <= static_cast<int>(eDirection::DOWN) ? static_cast<eDirection>(bytes[23]) : eDirection::NONE;
    return record;
}

std::array<std::uint8_t, PositionRecord::kSize> PositionRecord::Write() const {
    std::array<std::uint8_t, kSize> bytes{};
    std::ranges::copy(id, bytes.begin());
    bytes[16] = sequence;
    bytes[17] = static_cast<std::uint8_t>(cell.x >> 8);
    bytes[18] = static_cast<std::uint8_t>(cell.x);
    bytes[19] = static_cast<std::uint8_t>(cell.z >> 8);
    bytes[20] = static_cast<std::uint8_t>(cell.z);
    bytes[21] = steps[0];
    bytes[22] = steps[1];
    bytes[23] = static_cast<std::uint8_t>(facing);
    return bytes;
}
