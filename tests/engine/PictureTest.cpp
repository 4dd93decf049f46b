/*
 * Reads sizes from the first bytes of pictures, then decodes them. The inputs are real PNGs, made
 * by saving and reading back, and JPEG headers put together by hand, which suffice for a size but
 * hold no picture.
 */
#include "engine/render/Picture.h"

#include <gtest/gtest.h>

#include <fstream>

#include "tests/profile/TemporaryFolder.h"

// A view of the text's own memory, valid while the text lives.
static std::span<const std::byte> Bytes(const std::string& text) { return std::as_bytes(std::span(text)); }

static std::string Png(glm::ivec2 size) {
    TemporaryFolder folder;
    Picture::Filled(size, 1, 2, 3).SavePng(folder / "a.png");
    // Declared after the folder, so it is closed before the folder goes.
    std::ifstream file(folder / "a.png", std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

// The highest byte comes first: Number(300, 2) gives 1 and 44, as 300 = 1 * 256 + 44.
static std::string Number(int value, int bytes) {
    std::string text;
    while (bytes-- > 0) text += static_cast<char>(value >> 8 * bytes);
    return text;
}

// The beginning of a JPEG: a segment of another kind, then the one that starts the picture.
static std::string Jpeg(int width, int height) {
    // Segment lengths include their own two bytes: 4 = 2 + "ab", and 11 = 2 + 1 + 2 + 2 + 4. The
    // height precedes the width.
    return "\xff\xd8\xff\xe0" + Number(4, 2) + "ab\xff\xc0" + Number(11, 2) + "\x08" + Number(height, 2) +
           Number(width, 2) + std::string(4, '\1');
}

TEST(Picture, TellsItsSizeBeforeAnythingIsDecoded) {
    std::string huge = Png({3, 2});
    // Width and height follow the 8 bytes of signature, 4 of length and 4 of type. 12000 * 12000
    // pixels of 4 bytes are 576 million bytes.
    huge.replace(16, 8, Number(12000, 4) + Number(12000, 4));
    std::string scans = Jpeg(300, 200);
    for (int scan = 0; scan < 1000; ++scan) scans += "\xff\xda";
    const struct {
        const char* what;
        std::string data;
        std::optional<glm::ivec2> size;
    } cases[] = {
        {"a PNG", Png({3, 2}), glm::ivec2(3, 2)},
        {"a JPEG", Jpeg(300, 200), glm::ivec2(300, 200)},
        {"a PNG that would take half a gigabyte", huge, {}},
        {"a JPEG that would, too", Jpeg(60000, 60000), {}},
        {"a JPEG that goes over the picture a thousand times", scans, {}},
        {"half of a JPEG's header", Jpeg(300, 200).substr(0, 14), {}},
        {"half of a PNG's header", Png({3, 2}).substr(0, 20), {}},
        {"a bitmap", "BM" + std::string(100, '\1'), {}},
        {"a GIF", "GIF89a" + std::string(100, '\1'), {}},
        {"nothing", "", {}},
    };
    for (const auto& c : cases) EXPECT_EQ(Picture::SizeOf(Bytes(c.data)), c.size) << c.what;
}

TEST(Picture, DecodesOrGivesUp) {
    const std::string good = Png({3, 2});
    const auto picture = Picture::Decode(Bytes(good));
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->size, glm::ivec2(3, 2));
    EXPECT_EQ(picture->At(2, 1)[2], 3);
    // 40 bytes hold the whole header of 33, so the size is known but the pixels are cut off.
    EXPECT_FALSE(Picture::Decode(Bytes(good.substr(0, 40))));
    EXPECT_FALSE(Picture::Decode(Bytes(Jpeg(300, 200))));
}
