/*
 * Goes through the game's content as a whole and checks that nothing it refers to is lacking:
 * templates, pictures of worlds and tables, letters of the fonts. The fixture loads all asset
 * bundles first, and the tests then walk over lists that the game itself provides, so new content
 * is mostly covered without a change here. As a loop over an empty list would pass unseen, several
 * tests also check that there was something to look at.
 */
#include <set>

#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "app/UIBase.h"
#include "campaign/world/WorldController.h"
#include "content/DefinitionTable.h"
#include "content/WorldDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Engine.h"
#include "engine/render/Font.h"
#include "engine/render/FontFace.h"
#include "engine/render/Markup.h"
#include "engine/resources/Resources.h"
#include "engine/templates/Templates.h"
#include "engine/ui/Button.h"
#include "engine/world/SpriteRenderer.h"
#include "multiplayer/world/MPWorldController.h"
#include "tests/support/TestGame.h"
#include "ui/KeyChoices.h"
#include "world/land/WorldTerrain.h"

class Content : public testing::Test {
protected:
    Content() {
        App::assetBundle->StartLoad(eAssetBundleTag::EVERYTHING);
        game.Step(1);
    }
    TestGame game;
};

// A button counts only if one further up has exactly its size, as both then cover the same place
// and keys would stop there twice. A smaller button within a larger one is fine, and so is one
// without a parent.
static bool LiesUnderAnotherButton(const Button& button) {
    const SceneObject* parent = button.object().parent();
    const auto* above = parent ? parent->GetInParents<Button>() : nullptr;
    return above && above->object().transform().size() == button.object().transform().size();
}

// What a template can't resolve is an error with its file and line. On every screen keys can choose, and they stop at
// each place once.
TEST_F(Content, EveryTemplateCanBeMade) {
    SceneObject& shelf = SceneObject::New("Shelf");
    shelf.SetActive(false);
    int count = 0;
    for (const std::string& name : Resources::List("")) {
        // Clips end in ".xml" too, so they have to be left out by their longer ending.
        if (!name.ends_with(".xml") || name.ends_with(".clip.xml")) continue;
        ++count;
        // Cuts off the four characters of ".xml", as templates are named without them: "A/B.xml"
        // is made as "A/B".
        SceneObject* made = Templates::Instantiate(name.substr(0, name.size() - 4), &shelf);
        if (!made) {
            ADD_FAILURE() << name << " can't be made";
            continue;
        }
        // A screen here is what has a UIBase at its root and at least one button; other templates
        // pass the next check whatever they hold.
        const bool isScreen = made->Get<UIBase>() && made->GetInChildren<Button>(true);
        EXPECT_TRUE(!isScreen || made->GetInChildren<KeyChoices>(true)) << name << " lets no keys choose";
        for (const Button* button : made->GetAllInChildren<Button>(true))
            EXPECT_FALSE(LiesUnderAnotherButton(*button)) << name << ": " << button->object().name();
        made->Destroy();
    }
    // If the listing came back empty, nothing above would have failed.
    EXPECT_GT(count, 50);
}

// Nobody bumps into something unseen.
TEST_F(Content, EverythingThatStandsInAWorldHasAPicture) {
    // Looks at one world that is set up and then destroys it, so that the next is built without
    // it. The id serves only to tell which world failed.
    const auto look = [](const Component& world, const std::string& id) {
        const auto* terrain = world.object().GetInChildren<WorldTerrain>();
        const auto things = terrain->object().GetAllInChildren<SpriteRenderer>();
        EXPECT_FALSE(things.empty()) << id;
        for (const auto* thing : things) EXPECT_TRUE(thing->sprite) << id << ": " << thing->object().name();
        world.object().Destroy();
    };
    GameDefs::SetUpDefs();
    MPWorldDefs::SetUp();
    for (int id = 1; id <= 7; ++id) {
        auto& world = SceneObject::New("Online").Add<MPWorldController>();
        world.SetUp(std::to_string(id));
        look(world, std::to_string(id));
    }
    // The town isn't among the segmented worlds, so it is added by hand and gets a portal of its
    // own below.
    std::vector<std::string> ids{"Zenhold"};
    for (int index = 0; index < WorldDefs::SegmentedWorldIDCount(); ++index)
        ids.push_back(*WorldDefs::GetSegmentedWorldID(index));
    for (const std::string& id : ids) {
        auto& world = SceneObject::New("Campaign").Add<WorldController>();
        world.SetUp(id, id, id == "Zenhold" ? "ZenholdPortal" : "SegmentedWorldPortal");
        look(world, id);
    }
}

TEST_F(Content, EveryCharacterOfEveryLanguageHasALetter) {
    const auto languages = LocalizationDefs::GetLanguages();
    const std::filesystem::directory_iterator texts("assets/text");
    // A language without its folder, or a folder that no language uses, upsets the count.
    EXPECT_EQ(std::ssize(languages),
              std::count_if(begin(texts), end(texts), [](const auto& entry) { return entry.is_directory(); }));
    for (const eLanguage language : languages) {
        // The code on the next line is that of the current language, so the language has to be set
        // first.
        LocalizationDefs::SetLanguage(language, false);
        const std::string code = LocalizationDefs::GetCurrentLanguageCode();
        const auto texts = Resources::GetText("Text/" + code);
        // Stops the test here, as the text is dereferenced below.
        ASSERT_TRUE(texts) << code;
        // A set, so that each character is looked up once however often the text repeats it.
        std::set<char32_t> characters;
        for (const TextCharacter& character : ReadMarkup(*texts, false, 1)) characters.insert(character.code);
        // The space and the control characters below it, such as a line break, need no letter. For
        // others, the font that Font::For picks must have it: "A" is U+0041 and is looked up.
        for (const char32_t character : characters)
            EXPECT_TRUE(character <= ' ' || Font::For(character).Has(character))
                << code << " lacks U+" << std::hex << static_cast<std::uint32_t>(character);
    }
}

// Every asset that a table names has the pictures in which the game shows it.
TEST_F(Content, EveryAssetOfTheTablesHasItsPictures) {
    using enum eSpriteAssetType;
    // Each of the kinds is a single sprite, each of the walks a series that mustn't be empty.
    // Without an onlineId the table is the one of the campaign.
    const struct {
        const char* table;
        std::vector<eSpriteAssetType> kinds;
        std::vector<eSpriteAssetType> walks;
        const char* onlineId = nullptr;  // of the table of the online worlds
    } cases[] = {
        {"KibboInfo", {ICON, FRONT, BACK}, {DOWN, UP, SIDE}},
        {"ItemInfo", {ICON, FRONT}, {}},
        {"PlayerAvatarInfo", {ICON, FRONT, BACK}, {DOWN, UP, SIDE}},
        {"TrainerInfo", {ICON, FRONT}, {DOWN, UP, SIDE}},
        {"NPCInfo", {ICON, FRONT}, {DOWN}},
        {"KibboInfo", {ICON, FRONT, BACK}, {DOWN, UP, SIDE}, "kibbo_id"},
        {"ItemInfo", {ICON, FRONT}, {}, "item_id"},
        {"PlayerAvatarInfo", {ICON, FRONT, BACK}, {DOWN, UP, SIDE}, "player_avatar_id"},
    };
    for (const auto& [name, kinds, walks, onlineId] : cases) {
        // The online tables have an id column of their own and name the asset in "asset_id"
        // instead of "assetid", which is why the column is chosen again where the asset is read.
        DefinitionTable table =
            onlineId ? DefinitionTable(name, DefinitionTable::kMultiplayer, onlineId, {{"asset_id", "assetid"}})
                     : DefinitionTable(name);
        table.SetUp();
        // The loop over the ids would pass on a table that wasn't found or has no rows.
        EXPECT_GT(table.Count(), 0) << name;
        for (const std::string& id : table.Ids()) {
            const std::string asset = table.Text(id, onlineId ? "asset_id" : "assetid");
            for (const auto kind : kinds)
                EXPECT_TRUE(App::assetBundle->LoadSprite(asset, kind))
                    << name << "/" << id << ": " << asset << " " << NameOf(kind);
            for (const auto kind : walks)
                EXPECT_FALSE(App::assetBundle->LoadSprites(asset, kind).empty())
                    << name << "/" << id << ": " << asset << " " << NameOf(kind);
        }
    }
}

// The player's own are seen from behind, and only from one side.
TEST_F(Content, WhoeverIsHitLooksHurtOnBothSidesOfABattle) {
    // Two sides and two moods give four comparisons. Each is with the picture of the same side
    // without a mood, so a fall back to the plain picture fails here.
    for (const auto side : {eSpriteAssetType::FRONT, eSpriteAssetType::BACK_FLIPPED})
        for (const eMood mood : {eMood::HURT, eMood::FAINTED})
            EXPECT_NE(App::assetBundle->LoadSprite("KibboDefault", side, mood),
                      App::assetBundle->LoadSprite("KibboDefault", side))
                << NameOf(side) << " " << NameOf(mood);
}
