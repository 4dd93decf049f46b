/*
 * Feeds answers, good and bad, to the request for the capsule machines' catalogue and checks what
 * is saved. Each case builds a small engine with save data, a network controller on a fake HTTP
 * client and an object that waits for the result. The answer is handed in by the test, one frame
 * runs, and then both the callback and the stored text are compared.
 */
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/FakeHttp.h"

// A component, because the callback is bound to an object in the scene and one of its methods.
// Answers are counted so that a callback that comes twice is noticed as well as none.
struct Asker : Component {
    std::optional<GachaData> answer;
    int answers = 0;
    void Answered(std::optional<GachaData> data) {
        answer = std::move(data);
        ++answers;
    }
};

// Only a catalogue that the machines can draw from takes the place of the last one.
TEST(CapsuleCatalogue, IsKeptWhenItIsGood) {
    const std::string good = R"({"drop_rates": [80, 12, 6, 2], "gacha": [{"gacha_id": "GachaSPProduct1"}]})";
    // Status, form and content can each spoil an answer. The 40 characters of the half one end
    // just before the list of machines. Two weights are accepted, but a row of four zeros and a 1
    // is not, as only the fifth weight could be drawn.
    const struct {
        const char* what;
        int status;
        std::string body;
        bool isGood;
    } cases[] = {
        {"good", 200, good, true},
        {"no answer", 0, "", false},
        {"an error of the server", 500, good, false},
        {"half of it", 200, good.substr(0, 40), false},
        {"another kind of thing", 200, "[]", false},
        {"fewer weights than divisions", 200, R"({"drop_rates": [1, 2], "gacha": [{"gacha_id": "A"}]})", true},
        {"a weight for nobody alone", 200, R"({"drop_rates": [0, 0, 0, 0, 1], "gacha": [{"gacha_id": "A"}]})", false},
        {"a negative weight", 200, R"({"drop_rates": [1, 2, 3, -1]})", false},
    };
    NetworkDefs::servers.game = "https://game.example/";
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // New for each case, so no saved catalogue or callback is carried over.
        Engine engine;
        FakeHttp client;
        SceneObject& root = SceneObject::New("App");
        SaveDataController& saveData = root.Add<SaveDataController>();
        saveData.promotions.campaignGachaInfoJsonStr = "the last one";
        auto& asker = root.Add<Asker>();
        root.Add<NetworkController>(client).general->LoadCampaignGachaInfo({&asker, &Asker::Answered});
        // The client is new, so the only request has index 0.
        client.Answer(0, c.status, c.body);
        engine.Frame(1 / 60.0f);
        EXPECT_EQ(asker.answers, 1);
        EXPECT_EQ(asker.answer.has_value(), c.isGood);
        EXPECT_EQ(saveData.promotions.campaignGachaInfoJsonStr, c.isGood ? c.body : "the last one");
    }
    // The servers are shared by the whole program and would otherwise stay set for later tests.
    NetworkDefs::servers = {};
}
