#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "content/Coord.h"
#include "content/Direction.h"

using Guid = std::array<std::uint8_t, 16>;

// The 16 bytes of "00112233-4455-6677-8899-aabbccddeeff", in the text's order; nothing for another text.
std::optional<Guid> ReadGuid(std::string_view text);
std::string GuidText(std::span<const std::uint8_t, 16> guid);  // in lower case

// Where a player is, as it travels by datagram: 24 bytes, big-endian.
struct PositionRecord {
    static constexpr std::size_t kSize = 24;
    using Bytes = std::span<const std::uint8_t, kSize>;

    Guid id{};  // to the server the stay's `room_udp_id`, from it the player's id
    std::uint8_t sequence = 0;
    Coord cell;
    // The last steps: bits 2k and 2k+1 tell the sign and axis of step k, bits 12 to 15 their number. Not big-endian.
    std::array<std::uint8_t, 2> steps{};
    eDirection facing = eDirection::NONE;

    // No position but what the server sends, and gets back, to know that a player is at an address. It has more steps than
    // any walker remembers.
    bool IsProof() const { return steps[1] >> 4 == 15; }

    static PositionRecord Read(Bytes bytes);
    std::array<std::uint8_t, kSize> Write() const;
};
