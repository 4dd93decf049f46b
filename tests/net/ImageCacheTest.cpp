#include <thread>

#include "net/NetworkGeneralAPI.h"
#include "tests/support/Session.h"

using Images = SessionTest;

// One red point.
static const std::string kPicture(
    "\211\120\116\107\015\012\032\012\000\000\000\015\111\110\104\122\000\000\000\001\000\000\000\001\010\002"
    "\000\000\000\220\167\123\336\000\000\000\014\111\104\101\124\170\234\143\370\317\300\000\000\003\001\001"
    "\000\311\376\222\357\000\000\000\000\111\105\116\104\256\102\140\202",
    69);

// The record of what was downloaded can't be read again beyond 16 MB, and years of promotions come together.
TEST_F(Images, NeverOutgrowsItsRecord) {
    const auto load = [this](const std::string& key, std::size_t size) {
        std::shared_ptr<const Sprite> picture;
        const auto keep = [&](std::shared_ptr<const Sprite> sprite, eLoadImageError) { picture = std::move(sprite); };
        net->general->LoadGenericImageAndCache("https://game.example/" + key, key, {net, keep});
        Wait();
        client.Answer("/" + key, 200, kPicture + std::string(size, '\0'));
        for (int tries = 0; tries < 5000 && !picture; ++tries) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));  // another thread decodes it
            Wait(.02f);
        }
        EXPECT_TRUE(picture) << key;
    };
    const ImageCache& cache = SaveDataController::Get().promotions.LTPDataCache;
    load("small", 0);
    EXPECT_TRUE(cache.contains("small"));
    for (int number = 0; number < 10; ++number) {
        load("promotion" + std::to_string(number), 3 << 20);
        std::size_t size = 0;
        for (const auto& [key, entry] : cache) size += entry.image.bytes.size();
        EXPECT_LE(size, 4u << 20);
    }
    EXPECT_TRUE(cache.contains("promotion9"));
    load("huge", 20 << 20);
    EXPECT_FALSE(cache.contains("huge"));
}
