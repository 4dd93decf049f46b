#include "services/IronSourceController.h"

#include "engine/core/Engine.h"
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
        handlers.opened();
    }
    void LoadConsentView(const std::string&) override {}
};

struct NoConsentService : ConsentService {
    void Start(const Json&) override {}
    bool ShouldShowBanner() const override { return false; }
    Json BannerData() const override { return {}; }
    Json PreferenceCenterData() const override { return Json::object(); }
    int GetConsentStatus(const std::string&) const override { return 0; }
    void AnswerBanner(Answer) override {}
    void AnswerPreferences(Answer) override {}
    void UpdateConsent(const std::string&, bool, bool) override {}
    void UpdateLegitimateInterest(const std::string&, bool) override {}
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
    ~Adverts() override {
        App::oneTrustController = nullptr;
        App::analytics = nullptr;
    }

    Engine engine;
    NoConsentService consent;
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
    service.handlers.closed();
    adverts->TryPlayVideoAd(eGameMode::MULTIPLAYER, "");
    EXPECT_FALSE(service.parameters.contains("pub2"));
}
