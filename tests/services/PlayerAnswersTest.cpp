/*
 * Checks two decisions that rest on the player's saved settings: whether their data may be used,
 * and whether they may be asked for a rating. The tests write straight into the settings and then
 * ask for the verdict.
 */
#include "app/GameDefs.h"
#include "engine/core/Engine.h"
#include "profile/SaveDataController.h"
#include "services/InAppRatingController.h"

class PlayerAnswers : public testing::Test {
protected:
    Engine engine;
    SceneObject& root = SceneObject::New("App");
    SettingsSaveData& settings = root.Add<SaveDataController>().settings;
};

// Without accepted terms the answer is no. After that the do-not-sell answer decides where there
// is one, as in the last case, where it overrules a refused launch consent; failing that the
// launch answer counts, and with neither it is yes.
TEST_F(PlayerAnswers, TheRefusalToSellOutweighsTheFirstConsent) {
    const struct {
        bool isAccepted;
        std::map<std::string, bool, std::less<>> answers;
        bool isGiven;
    } cases[] = {
        {false, {{GameDefs::kConsentLaunchId, true}}, false},
        {true, {}, true},
        {true, {{GameDefs::kConsentLaunchId, false}}, false},
        {true, {{GameDefs::kConsentLaunchId, true}, {GameDefs::kDoNotSellId, true}}, false},
        {true, {{GameDefs::kConsentLaunchId, false}, {GameDefs::kDoNotSellId, false}}, true},
    };
    for (const auto& c : cases) {
        settings.isTermsOfServiceAccepted = c.isAccepted;
        settings.consentAnswers = c.answers;
        EXPECT_EQ(App::GetDataUseConsent(), c.isGiven) << &c - cases;
    }
}

TEST_F(PlayerAnswers, NobodyIsAskedToRateTheGameTwiceInFiveDays) {
    auto& rating = root.Add<InAppRatingController>();
    constexpr std::int64_t kDay = 86400 * Clock::kTicksPerSecond;
    EXPECT_TRUE(rating.TryShowInAppRatingPopup(eGameMode::CAMPAIGN, false)) << "never asked";
    EXPECT_FALSE(rating.TryShowInAppRatingPopup(eGameMode::NONE, true));
    // One tick more than five days is enough, four days are not.
    settings.inAppRatingPopupLastShowDate = engine.clock.UtcTicks() - 5 * kDay - 1;
    EXPECT_TRUE(rating.TryShowInAppRatingPopup(eGameMode::CAMPAIGN, false));
    settings.inAppRatingPopupLastShowDate = engine.clock.UtcTicks() - 4 * kDay;
    EXPECT_FALSE(rating.TryShowInAppRatingPopup(eGameMode::CAMPAIGN, false));
    // Within the same four days, MULTIPLAYER with true still gets the popup.
    EXPECT_TRUE(rating.TryShowInAppRatingPopup(eGameMode::MULTIPLAYER, true));
    rating.ResetInAppRatingPopupCooldown();
    EXPECT_TRUE(rating.GetIfPopupShouldAppear());
}
