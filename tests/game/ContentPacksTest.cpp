/*
 * Runs the asset bundle controller against a content host inside the test, which copies the built
 * packs from disk and can damage or delay them. The fixture loads everything before a host is set,
 * then hands the host over and listens for the event that ends a load. A test changes the manifest
 * or the host, starts a load by its tag and steps the game so that it can end. What came of it is
 * read from the outcome, the save data and the cache of packs in the profile folder.
 */
#include <fstream>
#include <nlohmann/json.hpp>

#include "app/AssetBundleController.h"
#include "net/NetworkDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"

// A content host that serves the game's own packs under a manifest that the test writes.
struct TestHost : ContentHost {
    // Empty means that the host gives no answer: FetchManifest then replies with nullopt.
    std::string manifest;
    std::string damage;  // put behind every pack on its way
    // While this is set, Fetch returns downloads that aren't done, and the test has to set isDone
    // on each by itself.
    bool isSlow = false;
    std::vector<std::shared_ptr<Download>> arriving;

    // The reply is filled before it is returned, so an answer, or the lack of one, is there at
    // once.
    Reply<std::optional<std::string>> FetchManifest() override {
        Reply<std::optional<std::string>> reply;
        reply(manifest.empty() ? std::nullopt : std::optional(manifest));
        return reply;
    }
    std::string UrlFor(const std::string& packFile) const override { return "https://content.example/" + packFile; }
    // Only what follows the last slash picks the pack: a URL that ends in "/mpdata.assetbundle"
    // copies that file, whichever pack was asked for. copy_file throws if the target exists, so
    // each download needs a path of its own.
    std::shared_ptr<Download> Fetch(const std::string& url, const std::filesystem::path& file,
                                    std::uintmax_t) override {
        std::filesystem::copy_file("build/content/packs/" + url.substr(url.rfind('/') + 1), file);
        // Append mode keeps the copied bytes; with damage empty the file stays as it was copied.
        std::ofstream(file, std::ios::app) << damage;
        auto download = std::make_shared<Download>();
        // Even a slow download has its bytes in place by now; only the flag holds it back.
        download->isDone = !isSlow;
        // Shared with the caller, so that a test can finish it later and count how many were asked
        // for.
        arriving.push_back(download);
        return download;
    }
};

// Keeps what the last load reported, each event overwriting the one before, while count goes on
// growing.
struct Outcome : Component {
    void Finished(bool local, bool server, bool stored, const std::string& pack) {
        ++count;
        didLocalFail = local;
        didServerFail = server;
        didServerStoredFail = stored;
        atFault = pack;
    }
    int count = 0;
    bool didLocalFail = false, didServerFail = false, didServerStoredFail = false;
    std::string atFault;
};

class ContentPacks : public testing::Test {
protected:
    // The order matters: the game needs content in use before the host comes, or there would be no
    // old content for a refused load to keep. The raw pointer is taken before the move, as the
    // controller owns the host from then on. The listener comes last, so that count starts with
    // the loads of the test.
    ContentPacks() {
        std::ifstream file("build/content/packs/manifest.json");
        good = nlohmann::json::parse(file);
        // With a single pack in the group, a fault in a pack can only be that of spdata, and the
        // cache should hold one file.
        good["assetBundleTags"]["preload"] = {"spdata"};
        auto owned = std::make_unique<TestHost>();
        host = owned.get();
        App::assetBundle->StartLoad(eAssetBundleTag::EVERYTHING);
        game.Step(1);
        App::assetBundle->SetHost(std::move(owned));
        App::assetBundle->LoadingFinishedEvent.Add(&outcome, &Outcome::Finished);
    }
    // Lets one load run for a second of the game. Whether it was refused or not, a table must
    // still be readable afterwards, so every call also checks that content stayed in use.
    void Load(const std::string& manifest) {
        host->manifest = manifest;
        App::assetBundle->StartLoad(eAssetBundleTag::PRELOAD);
        game.Step(1);
        EXPECT_TRUE(App::assetBundle->LoadJsonData("KibboInfo", eGameMode::CAMPAIGN)) << "the content in use was lost";
    }
    TestGame game;
    nlohmann::json good;
    TestHost* host;
    Outcome& outcome = SceneObject::New("Outcome").Add<Outcome>();
};

TEST_F(ContentPacks, RefuseWhatDoesNotHoldAndKeepTheOld) {
    // Each case changes its own copy of the good manifest, so that faults don't add up from one
    // case to the next.
    const auto changed = [&](auto change) {
        nlohmann::json manifest = good;
        change(manifest);
        return manifest.dump();
    };
    // What atFault expects is the name that the event reports: manifest.json where the manifest
    // itself is refused, the pack's id where the pack doesn't hold what it should.
    const struct { const char* what; std::string manifest; const char* atFault;
    } cases[] = {
        {"no answer", "", "manifest.json"},
        {"no JSON", "<html>Welcome!</html>", "manifest.json"},
        {"no such group", changed([](auto& m) { m["assetBundleTags"].erase("preload"); }), "manifest.json"},
        {"a path for a name", changed([](auto& m) { m["spdata"]["id"] = "../../spdata"; }), "manifest.json"},
        {"an open line", changed([](auto& m) { m["spdata"]["url"] = "http://content.example/spdata.assetbundle"; }),
         "manifest.json"},
        {"more than any pack holds", changed([](auto& m) { m["spdata"]["size"] = 3e9; }), "manifest.json"},
        {"a number that is none", changed([](auto& m) { m["version"] = 1e300; }), "manifest.json"},
        {"a pack without the game's tables", changed([](auto& m) {
             // The whole entry is taken over, so that what it says of size and hash still fits the
             // file behind the URL. Only the content is wrong for a pack of this id.
             m["spdata"] = m["mpdata"];
             m["spdata"]["id"] = "spdata";
             m["spdata"]["url"] = "https://content.example/mpdata.assetbundle";
         }), "spdata"},
        {"another content than promised", changed([](auto& m) { m["spdata"]["sha256"] = std::string(64, '0'); }),
         "spdata"},
    };
    for (const auto& [what, manifest, atFault] : cases) {
        Load(manifest);
        EXPECT_TRUE(outcome.didServerFail) << what;
        EXPECT_EQ(outcome.atFault, atFault) << what;
    }
    // Now the manifest is good and the bytes aren't: four more than were promised.
    host->damage = "tail";
    Load(good.dump());
    EXPECT_EQ(outcome.atFault, "spdata");
    // After all these refusals no manifest may have been stored as the one in use.
    EXPECT_FALSE(App::saveData->assetBundle.loadedManifestStr);
}

TEST_F(ContentPacks, OfAHostAreUsedAndServeWithoutItLater) {
    Load(good.dump());
    EXPECT_FALSE(outcome.didServerFail);
    EXPECT_EQ(App::saveData->assetBundle.loadedManifestStr, good.dump());
    Load("");  // the host is gone: the cache serves
    EXPECT_TRUE(outcome.didServerFail);

    // Opening without append empties the file first, so each kept pack shrinks to the seven bytes
    // of "damaged".
    for (const auto& file : std::filesystem::directory_iterator(game.profile() / "packs"))
        std::ofstream(file.path()) << "damaged";
    Load(good.dump());  // and is filled again where it was damaged
    EXPECT_FALSE(outcome.didServerFail);

    // Only the version differs, the file behind it is the same. The pack kept under the former
    // version must be gone afterwards, which leaves one file for the one pack.
    good["spdata"]["version"] = 1000;
    Load(good.dump());
    EXPECT_FALSE(outcome.didServerFail);
    const std::filesystem::directory_iterator cache(game.profile() / "packs");
    EXPECT_EQ(std::distance(begin(cache), end(cache)), 1) << "old versions would fill the disk";
}

TEST_F(ContentPacks, ThatAreRemovedLeaveWhatWasTakenFromThem) {
    AssetBundleController& packs = *App::assetBundle;
    EXPECT_TRUE(packs.IsAssetPresent("KibboBaby"));
    EXPECT_FALSE(packs.IsAssetPresent("KibboOfNobody"));
    EXPECT_FALSE(packs.LoadSpritePrefab("KibboBaby", eSpriteAssetType::FRONT)) << "the game draws them by itself";
    packs.CacheSprites({"KibboBaby"}, eSpriteAssetType::ICON);
    const auto icon = packs.LoadSprite("KibboBaby", eSpriteAssetType::ICON);
    ASSERT_TRUE(icon);
    // The icon was taken before this. Asking for it again must find nothing, while the one in hand
    // keeps its size.
    packs.RemoveAllAssetBundles();
    EXPECT_FALSE(packs.LoadSprite("KibboBaby", eSpriteAssetType::ICON));
    EXPECT_GT(icon->size().x, 0);
    packs.ClearCache();
}

// As one that an older version of the game has let in.
TEST_F(ContentPacks, ThatWereKeptButCannotBeUsedGiveWayToTheGamesOwn) {
    Load(good.dump());
    // The group has one pack, so the first entry of the folder is the one to replace.
    const std::filesystem::path kept = *std::filesystem::directory_iterator(game.profile() / "packs");
    std::filesystem::copy_file("build/content/packs/mpdata.assetbundle", kept,
                               std::filesystem::copy_options::overwrite_existing);
    // Without an answer from the host only the kept pack is left to try, and it holds the wrong
    // tables. The stored content must then be reported as failed, and the game's own as not
    // failed.
    Load("");
    EXPECT_TRUE(outcome.didServerStoredFail);
    EXPECT_FALSE(outcome.didLocalFail);
}

// The rest of the content still arrives when the player goes on to a screen that loads again.
TEST_F(ContentPacks, AreLoadedOneGroupAfterTheOther) {
    // Two packs here and one in preload make the three downloads expected at the end.
    good["assetBundleTags"]["post_tutorial"] = {"mpdata", "text"};
    host->manifest = good.dump();
    host->isSlow = true;
    App::assetBundle->StartLoad(eAssetBundleTag::PRELOAD);
    // Started while the first group still waits for its pack, so this one has to queue instead of
    // replacing it.
    App::assetBundle->StartLoad(eAssetBundleTag::POST_TUTORIAL);
    game.Step(.5);
    EXPECT_EQ(host->arriving.size(), 1u);
    // The size is read anew on each pass, since finishing one download lets the controller ask for
    // the next: 1, then 2, then 3. An index stays valid when the vector grows, an iterator might
    // not.
    for (std::size_t arrived = 0; arrived < host->arriving.size(); ++arrived) {
        host->arriving[arrived]->isDone = true;
        game.Step(.5);
    }
    EXPECT_EQ(host->arriving.size(), 3u);
    // One event for each group, not for each pack.
    EXPECT_EQ(outcome.count, 2);
    EXPECT_FALSE(outcome.didServerFail) << outcome.atFault;
}

TEST_F(ContentPacks, ThatCannotBeFetchedLeaveTheCapsulesTheirStoredCatalogueAtOnce) {
    game.Do("sample");
    game.Do("campaign");
    ASSERT_TRUE(game.Reach("WorldState"));
    NetworkDefs::servers.game = "https://127.0.0.1:9";
    // The quantity of 7 is what the screen has to show below as "7 Kibbos".
    SaveDataController::Get().promotions.campaignGachaInfoJsonStr =
        R"({"drop_rates": [80, 12, 6, 2], "gacha": [{"gacha_id": "GachaSPProduct1",
            "gacha_content": [{"quantity": 7, "reward": "KIBBO"}]}]})";
    Load("");
    ASSERT_TRUE(App::assetBundle->didServerFail());
    // The steps that follow are of a hundredth of a second, so that the screen is looked at as
    // soon as it is current, before a server could have been waited for.
    App::states->OpenAbove("GachaState");
    while (game.Current() != "GachaState") game.Step(.01);
    EXPECT_NE(game.Do("tree").find("7 Kibbos"), std::string::npos) << "who asks the server first?";
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    // From here on the host answers, so the button of the popup can lead to a load that succeeds.
    host->manifest = good.dump();
    game.Do("tap Buttons/Button");
    game.Step(3);
    EXPECT_FALSE(App::assetBundle->didServerFail()) << "another try begins with the content";
    // The addresses are static and would otherwise stay changed for the tests that run after this
    // one.
    NetworkDefs::servers = {};
}
