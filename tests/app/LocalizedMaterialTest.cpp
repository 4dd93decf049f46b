/*
 * Switches the language and watches the textures of two registered materials: one has a German
 * picture in a resource folder written for the test, the other has none in any language.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "app/LocalizedMaterialList.h"
#include "content/text/LocalizationDefs.h"
#include "engine/resources/Resources.h"
#include "tests/profile/TemporaryFolder.h"

TEST(LocalizedMaterials, FollowTheLanguageAndFindBackToEnglish) {
    const TemporaryFolder folder;
    std::ofstream(folder / "sprites.json") << R"({"LocalizedAssets/DE/Textures/Sign": {"size": [4, 4]}})";
    ASSERT_EQ(Resources::Open(folder), "");
    LanguageSetting setting;
    LocalizationDefs::SetUp(
        {.setting = [&]() -> LanguageSetting& { return setting; }, .refreshAssets = LocalizedMaterialList::Localize});
    // Two separate textures, so that comparing pointers tells which one a material has.
    const auto english = std::make_shared<Texture>(glm::ivec2(4)), other = std::make_shared<Texture>(glm::ivec2(4));
    const auto sign = std::make_shared<Material>(), wall = std::make_shared<Material>();
    sign->texture = english;
    wall->texture = other;
    LocalizedMaterialList::Add("Sign", sign);
    LocalizedMaterialList::Add("Wall", wall);
    LocalizationDefs::SetLanguage(eLanguage::DE, false);
    EXPECT_EQ(sign->texture, Resources::GetSprite("LocalizedAssets/DE/Textures/Sign")->texture());
    // Without a German picture the material keeps its own texture.
    EXPECT_EQ(wall->texture, other);
    LocalizationDefs::SetLanguage(eLanguage::FR, false);
    EXPECT_EQ(sign->texture, english) << "the French have none of their own";
    // The callbacks hold a reference to the local setting, so they are taken out before it goes.
    LocalizationDefs::SetUp({});
    Resources::Close();
}
