/*
 * Pins down the byte layout of a PositionRecord and which texts pass as a GUID.
 */
#include "net/wire/PositionRecord.h"

TEST(PositionRecord, HasItsPlaceForEachByte) {
    const std::string id = "00112233-4455-6677-8899-aabbccddeeff";
    const PositionRecord record{*ReadGuid(id), 5, {3, 263}, {0x03, 0x10}, eDirection::LEFT};
    const auto bytes = record.Write();
    // After the 16 bytes of the id come the sequence, x and y with the high byte first (263 is 1 *
    // 256 + 7), two bytes of steps and the direction.
    const std::array<std::uint8_t, 24> expected{0x00, 0x11, 0x22, 0x33, 0x44, 0x55, 0x66, 0x77, 0x88, 0x99, 0xaa, 0xbb,
                                                0xcc, 0xdd, 0xee, 0xff, 5,    0,    3,    1,    7,    0x03, 0x10, 2};
    EXPECT_EQ(bytes, expected);
    const PositionRecord read = PositionRecord::Read(bytes);
    EXPECT_EQ(GuidText(read.id), id);
    EXPECT_EQ(read.cell, record.cell);
    EXPECT_EQ(read.Write(), expected);
}

TEST(PositionRecord, KnowsWhatIsNoGuid) {
    // The last two have the right length and digits, but a hyphen in the wrong place.
    for (const char* text : {"", "00112233445566778899aabbccddeeff", "00112233-4455-6677-8899-aabbccddeefg",
                             "00112233-4455-6677-8899-aabbccddee-f", "0011223344-55-6677-8899-aabbccddeeff"})
        EXPECT_FALSE(ReadGuid(text)) << text;
}
