/*
 * Asks for limited-time promotions through a fake client and checks that the stored ones mirror
 * the latest answer, including a failed one.
 */
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkPromotionAPI.h"
#include "tests/support/FakeHttp.h"

TEST(NetworkPromotion, HoldsWhatTheLastAnswerSaid) {
    NetworkDefs::servers.game = "https://game.example/";
    Engine engine;
    FakeHttp client;
    auto& promotions = *SceneObject::New("App").Add<NetworkController>(client).promotion;
    const auto ask = [&](int status, const char* answer) {
        promotions.RequestLimtedTimePromotionsData();
        client.Answer(client.sent.size() - 1, status, answer);
        engine.Frame(1 / 60.0f);
    };
    // An empty object for one mode counts as no promotion, so only the other is set.
    ask(200, R"({"SP": {"result": {"iap_id": "Summer"}}, "MP": {}})");
    ASSERT_TRUE(promotions.SPlimitedTimePromoData);
    EXPECT_EQ(promotions.SPlimitedTimePromoData->id, "Summer");
    EXPECT_FALSE(promotions.MPlimitedTimePromoData);
    // A failure clears the promotion held from the answer before, so an old offer doesn't stay on
    // show.
    ask(500, "");
    EXPECT_FALSE(promotions.SPlimitedTimePromoData);
    NetworkDefs::servers = {};
}
