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
    ASSERT_TRUE(Picture::Filled({4, 4}, 255, 0, 0).SavePng(folder / "sprites/Calm.webp"));
    ASSERT_TRUE(Picture::Filled({2, 1}, 0, 0, 0, 0).SavePng(folder / "sprites/CalmHurt.webp"));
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
        const auto opacity = [&](float x, float y) { return sprite->AlphaAt({(x + .5f) / 4, (y + .5f) / 4}); };
        EXPECT_EQ(sprite->size(), glm::vec2(4)) << name;
        EXPECT_EQ(opacity(0, 3), 1) << name;
        EXPECT_EQ(opacity(1, 3), 0) << name;
        EXPECT_EQ(opacity(2, 3), 0) << name;
        EXPECT_EQ(opacity(3, 3), 1) << name;
        EXPECT_EQ(opacity(1, 2), 1) << name;
    }
}
