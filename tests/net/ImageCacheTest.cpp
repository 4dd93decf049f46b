/*
 * Checks how long downloaded pictures are kept, by the size of the saved record and by how often
 * the server is asked again. Each test gives Load a function that asks the general API for a
 * picture; Load plays the server and waits for the decoded sprite. The tests then read the record
 * or count the requests sent.
 */
#include <thread>

#include "app/App.h"
#include "net/NetworkGeneralAPI.h"
#include "tests/support/Session.h"

// One red point.
static const std::string kPicture(
    "\211\120\116\107\015\012\032\012\000\000\000\015\111\110\104\122\000\000\000\001\000\000\000\001\010\002"
    "\000\000\000\220\167\123\336\000\000\000\014\111\104\101\124\170\234\143\370\317\300\000\000\003\001\001"
    "\000\311\376\222\357\000\000\000\000\111\105\116\104\256\102\140\202",
    69);

class Images : public SessionTest {
protected:
    // What comes of it if the server has this file.
    std::shared_ptr<const Sprite> Load(const std::function<void(ImageCallback)>& ask,
                                       const std::string& file = kPicture) {
        std::shared_ptr<const Sprite> picture;
        const std::size_t before = client.sent.size();
        ask({net, [&](std::shared_ptr<const Sprite> sprite, eLoadImageError) { picture = std::move(sprite); }});
        Wait();
        // A picture that was kept causes no request, so there is nothing to answer. Otherwise the
        // first new request stands at index before.
        if (client.sent.size() > before) client.Answer(before, 200, file);
        for (int tries = 0; tries < 5000 && !picture; ++tries) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));  // another thread decodes it
            Wait(.02f);
        }
        return picture;
    }
};

// The record of what was downloaded can't be read again beyond 16 MB, and years of promotions come together.
TEST_F(Images, NeverOutgrowTheirRecord) {
    const auto load = [this](const std::string& key, std::size_t size) {
        const auto ask = [&](ImageCallback callback) {
            net->general->LoadGenericImageAndCache("https://game.example/" + key, key, std::move(callback));
        };
        // The zeros come after the end of the PNG data, so the file grows while the picture stays
        // readable.
        EXPECT_TRUE(Load(ask, kPicture + std::string(size, '\0'))) << key;
    };
    const ImageCache& cache = SaveDataController::Get().promotions.LTPDataCache;
    load("small", 0);
    EXPECT_TRUE(cache.contains("small"));
    for (int number = 0; number < 10; ++number) {
        // Two files of 3 MiB make 6 MiB, more than the 4 MiB allowed below, so older ones must
        // give way.
        load("promotion" + std::to_string(number), 3 << 20);
        std::size_t size = 0;
        for (const auto& [key, entry] : cache) size += entry.image.bytes.size();
        EXPECT_LE(size, 4u << 20);
    }
    EXPECT_TRUE(cache.contains("promotion9"));
    // Bigger than the whole limit: the picture is still delivered, but not recorded.
    load("huge", 20 << 20);
    EXPECT_FALSE(cache.contains("huge"));
}

TEST_F(Images, AboveTheCapsulesComeOnceForEachGameModeAndFolder) {
    const auto load = [this](const std::string& folder) {
        EXPECT_TRUE(Load([&](ImageCallback callback) {
            net->general->LoadGachaPromoHeroImage("https://game.example/" + folder + "/", std::move(callback));
        }));
        return CountSent("/" + folder + "/GachaHero_EN.png");
    };
    for (const eGameMode mode : {eGameMode::CAMPAIGN, eGameMode::MULTIPLAYER}) {
        App::currentMode = mode;
        const int before = CountSent("/june/GachaHero_EN.png");
        EXPECT_EQ(load("june"), before + 1);
        EXPECT_EQ(load("june"), before + 1);
    }
    EXPECT_EQ(load("july"), 1);
    // One request for June in each of the two modes, and a third because July was loaded in
    // between.
    EXPECT_EQ(load("june"), 3) << "July has taken its place";
    // The mode is static and would otherwise carry over into later tests.
    App::currentMode = eGameMode::NONE;
}
