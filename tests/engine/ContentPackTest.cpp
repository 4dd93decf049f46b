/*
 * Opens packs from folders written on the spot: one whose sprites build on each other, and a row
 * of lists of which some must be refused. Opening yields either a pack or a reason in words.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/render/TextureLoader.h"
#include "engine/resources/ContentPack.h"
#include "tests/profile/TemporaryFolder.h"

// A face that only differs from another in its middle is kept as that middle.
TEST(ContentPack, PutsAPartOverTheWholePicture) {
    const TemporaryFolder folder;
    std::filesystem::create_directories(folder / "sprites");
    // PNG data under another ending, so decoding has to go by the contents.
    ASSERT_TRUE(Picture::Filled({4, 4}, 255, 0, 0).SavePng(folder / "sprites/Calm.webp"));
    ASSERT_TRUE(Picture::Filled({2, 1}, 0, 0, 0, 0).SavePng(folder / "sprites/CalmHurt.webp"));
    // The unnamed stream closes at the end of the statement, so the list is on disk before the
    // pack is opened.
    std::ofstream(folder / "sprites.json") << R"({
        "Calm": {"size": [4, 4], "border": [0, 0, 0, 0], "pivot": [0.5, 0.5], "ppu": 100},
        "CalmHurt": {"size": [4, 4], "border": [0, 0, 0, 0], "pivot": [0.5, 0.5], "ppu": 100,
                     "over": "Calm", "at": [1, 0]},
        "Twin": {"size": [4, 4], "border": [0, 0, 0, 0], "pivot": [0.5, 0.5], "ppu": 100, "file": "CalmHurt"}})";
    TextureLoader textures;
    std::string why;
    const auto pack = ContentPack::Open(folder, textures, why);
    ASSERT_TRUE(pack) << why;
    for (const char* name : {"CalmHurt", "Twin"}) {
        const auto sprite = pack->GetSprite(name);
        // Takes the middle of a pixel as a fraction of the sprite, with y counted from below: (1,
        // 3) becomes (.375, .875).
        const auto opacity = [&](float x, float y) { return sprite->AlphaAt({(x + .5f) / 4, (y + .5f) / 4}); };
        EXPECT_EQ(sprite->size(), glm::vec2(4)) << name;
        EXPECT_EQ(opacity(0, 3), 1) << name;
        // "at" counts from the top, so [1, 0] with a size of 2 x 1 covers x 1 and 2 of the upper
        // row, y = 3 here. The part replaces what lies under it; blending its clear pixels would
        // leave the red opaque.
        EXPECT_EQ(opacity(1, 3), 0) << name;
        EXPECT_EQ(opacity(2, 3), 0) << name;
        EXPECT_EQ(opacity(3, 3), 1) << name;
        EXPECT_EQ(opacity(1, 2), 1) << name;
    }
}

// Such a list would hold up the game for good, or ask for more memory than there is.
TEST(ContentPack, IsRefusedWithAListThatLeadsNowhere) {
    const struct {
        const char* what;
        const char* list;
        bool isGood;
    } cases[] = {
        {"a picture of its own", R"({"A": {"size": [4, 4]}})", true},
        {"another one's", R"({"A": {"size": [4, 4]}, "B": {"size": [4, 4], "file": "A"}})", true},
        {"itself", R"({"A": {"size": [4, 4], "file": "A"}})", false},
        {"in a circle", R"({"A": {"size": [4, 4], "file": "B"}, "B": {"size": [4, 4], "over": "A"}})", false},
        {"one that isn't there", R"({"A": {"size": [4, 4], "over": "B"}})", false},
        {"without a size", R"({"A": {"ppu": 100}})", false},
        {"too large", R"({"A": {"size": [2000000000, 4]}})", false},
        {"a number out of range", R"({"A": {"size": [4, 4], "ppu": 1e99}})", false},
        {"cut off", R"({"A": {"size": [4, 4])", false},
    };
    for (const auto& [what, list, isGood] : cases) {
        const TemporaryFolder folder;
        std::ofstream(folder / "sprites.json") << list;
        TextureLoader textures;
        std::string why;
        EXPECT_EQ(ContentPack::Open(folder, textures, why) != nullptr, isGood) << what;
        // A reason is given exactly when there is no pack.
        EXPECT_EQ(why.empty(), isGood) << what;
    }
}
