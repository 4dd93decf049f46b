/*
 * Drives the advert controller with a scripted service whose callbacks the tests fire by hand, in
 * whatever order they like. TryPlayVideoAd leads to Show, then the rewarded and closed callbacks
 * and the engine's pauses decide whether Ears notes a success or a failure.
 */
#include "services/IronSourceController.h"

#include "engine/core/Engine.h"
#include "platform/LocalConsentService.h"
#include "profile/SaveDataController.h"
#include "services/AnalyticsController.h"
#include "services/OneTrustController.h"

struct ScriptedAdverts : AdvertService {
    std::map<std::string, std::string> parameters, metaData;
    std::string shown;

    void Initialise(const std::string&) override {}
    bool IsAvailable() const override { return true; }
    void SetConsent(bool) override {}
    void SetMetaData(const std::string& key, const std::string& value) override { metaData[key] = value; }
    void SetServerParameters(const std::map<std::string, std::string>& given) override { parameters = given; }
    void SetUserId(const std::string&) override {}
    void SetPaused(bool) override {}
    void Show(const std::string& placement) override {
        shown = placement;
        // Reports the advert as open from within Show, so the controller hears of it before
        // TryPlayVideoAd has returned.
        handlers.opened();
    }
    void LoadConsentView(const std::string&) override {}
};

class Adverts : public testing::Test {
protected:
    struct Ears : Component {
        std::string heard;
        void Success() { heard += '+'; }
        void Failure() { heard += '-'; }
    };

    Adverts() {
        SceneObject& root = SceneObject::New("App");
        root.Add<SaveDataController>();
        App::oneTrustController = &root.Add<OneTrustController>(consent, testing::TempDir());
        App::analytics = &root.Add<AnalyticsController>();
        adverts = &root.Add<IronSourceController>(service);
        adverts->SetUp();
        ears = &root.Add<Ears>();
        adverts->OnVideoAdFinishedPlayingSuccessfully.Add(ears, &Ears::Success);
        adverts->OnVideoAdFinishedPlayingUnsuccessfully.Add(ears, &Ears::Failure);
    }
    // Runs before the members are destroyed, so App is left with no pointers to components of an
    // engine that is gone.
    ~Adverts() override {
        App::oneTrustController = nullptr;
        App::analytics = nullptr;
    }

    // The order counts: the engine has to exist before the constructor's body builds the scene,
    // and preferences before consent, which is built from it.
    Engine engine;
    Preferences preferences{testing::TempDir()};
    LocalConsentService consent{preferences, nlohmann::ordered_json::object()};
    ScriptedAdverts service;
    IronSourceController* adverts;
    Ears* ears;
};

// r: rewarded, c: closed, p: the game is paused, P: it goes on; what is heard after each.
TEST_F(Adverts, HandsTheRewardOverOnceAndNeverWhileAway) {
    const struct { const char *what, *happens, *heard; } cases[] = {
        {"watched", "rc", " +"},
        {"closed early", "c", "-"},
        {"rewarded late", "cr", "-+"},
        {"rewarded twice", "rrc", "  +"},
        {"away while it closes", "prcP", "   +"},
        {"away and without a reward", "pcP", "  -"},
    };
    for (const auto& c : cases) {
        ears->heard.clear();
        ASSERT_TRUE(adverts->TryPlayVideoAd(eGameMode::CAMPAIGN, "lost_battle"));
        // The first advert is still open, so a second is refused until it has closed.
        EXPECT_FALSE(adverts->TryPlayVideoAd(eGameMode::CAMPAIGN, "lost_battle")) << "one at a time";
        std::string heard;
        for (const char* step = c.happens; *step; ++step) {
            ears->heard.clear();
            if (*step == 'r') service.handlers.rewarded("lost_battle");
            if (*step == 'c') service.handlers.closed();
            if (*step == 'p') engine.PausedEvent(true);
            if (*step == 'P') engine.PausedEvent(false);
            heard += ears->heard.empty() ? " " : ears->heard;
        }
        EXPECT_EQ(heard, c.heard) << c.what;
    }
    EXPECT_EQ(service.shown, "campaign_lost_battle");
}

TEST_F(Adverts, EarnNoOtherAdvertsReward) {
    adverts->TryPlayVideoAd(eGameMode::MULTIPLAYER, "", "token", "incentive");
    EXPECT_EQ(service.parameters.at("pub2"), "token");
    // Closed without a reward, which makes room for the next advert.
    service.handlers.closed();
    adverts->TryPlayVideoAd(eGameMode::MULTIPLAYER, "");
    // The service replaces its whole map at each call, so a token found here could only have been
    // handed over again by the controller.
    EXPECT_FALSE(service.parameters.contains("pub2"));
}
