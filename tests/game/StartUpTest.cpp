/*
 * Follows a launch from the consent banner over the terms of service to the story or the menu,
 * with what can come in between: a server out of reach, a link, several saved games. Tests that
 * make a second TestGame on _folder play a returning player, because the folder outlives each
 * game. On a new profile Answer has to come first, since the terms follow only after the banner.
 * The last test speaks to the banner by messages and listens to what the partners are told.
 */
#include <fstream>

#include "app/App.h"
#include "app/StateController.h"
#include "platform/Device.h"
#include "platform/LocalGamesService.h"
#include "profile/CloudContainer.h"
#include "profile/SaveDataController.h"
#include "services/AppEvents.h"
#include "services/DeepLinkingController.h"
#include "services/OneTrustController.h"
#include "services/Services.h"
#include "services/screens/WebViewState.h"
#include "tests/support/TestGame.h"

class StartUp : public testing::Test {
protected:
    // A failed ASSERT leaves only this function, so most callers check for the next screen
    // themselves.
    static void Answer(TestGame& game) {
        ASSERT_TRUE(game.Reach("WebViewState"));
        game.Do("tap ConsentBanner/Box/Reject");
    }
    const TemporaryFolder _folder;
};

TEST_F(StartUp, ANewPlayerAnswersTwiceAndPlaysAndIsNeverAskedAgain) {
    {
        // The scope ends this game before the next one opens the same folder.
        TestGame game(_folder);
        Answer(game);
        ASSERT_TRUE(game.Reach("TermsOfServiceState"));
        game.Do("tap Box/AcceptGDPRButton");
        ASSERT_TRUE(game.Reach("StoryState"));
    }
    TestGame game(_folder);
    EXPECT_TRUE(game.Reach("StoryState", 4.2)) << "a returning player waits for the logos only";
}

TEST_F(StartUp, WhoDeclinesTheTermsHasAcceptedNothing) {
    TestGame game(_folder);
    Answer(game);
    ASSERT_TRUE(game.Reach("TermsOfServiceState"));
    App::saveData->settings.useCCPALanguage = true;  // only by that law can one decline
    // The terms are on the screen already when the law is changed, so the screen is told of a new
    // language to make it take up the setting.
    App::states->currentState()->LanguageChangeHandle();
    game.Do("tap Box/DeclineButton");
    EXPECT_TRUE(game.Reach("GenericPopupState"));
    EXPECT_FALSE(App::saveData->settings.isTermsOfServiceAccepted);
}

TEST_F(StartUp, FiveTapsOnOneLogoReachTheSupport) {
    {
        TestGame game(_folder);
        Answer(game);
    }
    // Six taps without a pause give one link, so the sixth must not open a second. With .15
    // seconds after each tap, the last falls at least .75 seconds after the first; the logo has
    // changed by then, and the taps on the two must not be added up.
    for (const double pause : {0., .15}) {  // the latter reaches into the next logo
        TestGame game(_folder);
        std::string links;
        Device::OnOpenUrl = [&](const std::string& url) { links += url.substr(0, 7); };
        // Steps of .02 seconds, for 2.4 at most, so that the first logo is met near its beginning
        // and not skipped.
        for (int frame = 0; frame < 120 && TestGame::Current() != "SplashState"; ++frame) game.Step(.02);
        game.Step(.1);
        for (int tap = 0; tap < 6; ++tap, game.Step(pause)) game.Do("tap 960 540");
        // The callback holds a reference to links, which is destroyed before game, so it has to be
        // taken away first.
        Device::OnOpenUrl = nullptr;
        EXPECT_EQ(links, pause > 0 ? "" : "mailto:");
    }
}

// Far from any network the campaign plays with the packs that came with the game, whatever was loaded once.
TEST_F(StartUp, AContentServerOutOfReachHoldsNobodyUp) {
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before a game starts.
    std::ofstream(_folder / "servers.json") << R"({"content": "http://127.0.0.1:1/"})";
    {
        TestGame game(_folder);
        Answer(game);
        ASSERT_TRUE(game.Reach("TermsOfServiceState")) << "a new profile";
        game.Do("tap Box/AcceptGDPRButton");
        ASSERT_TRUE(game.Reach("StoryState"));
        // Makes the profile claim that version 99 of the packs was loaded and is required, though
        // no such packs are in the folder. The next launch has to notice this and go on without
        // the server.
        App::saveData->assetBundle.loadedManifestStr =
            R"({"version": 99, "assetBundleTags": {"preload": ["text"], "post_tutorial": [], "everything": ["text"]},
                "text": {"id": "text", "version": 99}})";
        App::saveData->settings.assetBundleRequiredManifestVersion = 99;
        App::saveData->Save(eSaveDataType::ALL);
    }
    TestGame game(_folder);
    EXPECT_TRUE(game.Reach("StoryState")) << "the cached packs are gone";
}

TEST_F(StartUp, ALinkIsFollowedAsSoonAsAScreenCanTakeIt) {
    TestGame game;
    game.Do("link glimora://mail/?GoTo=IAPFlowState&ProductId=IAPSPCouponPack01");
    Answer(game);
    ASSERT_TRUE(game.Reach("TermsOfServiceState"));
    game.Do("sample");
    // The profile would do for the link by now, but the terms are still open, so it has to wait
    // for the menu.
    game.Step(1);
    EXPECT_EQ(game.Current(), "TermsOfServiceState");
    App::states->ChangeTo("MainMenuState");
    EXPECT_TRUE(game.Reach("IAPFlowState"));
    // Emptied once it is followed, so the same link doesn't lead there again.
    EXPECT_EQ(AppEvents::launchLink, "");
}

TEST_F(StartUp, ALinkLeadsNobodyOnlineWhoTurnsBack) {
    TestGame game;
    Answer(game);
    ASSERT_TRUE(game.Reach("TermsOfServiceState"));
    game.Do("sample");
    App::states->ChangeTo("MainMenuState");
    ASSERT_TRUE(game.Reach("MainMenuState"));
    std::ofstream(game.profile() / "servers.json") << R"({"game": "http://127.0.0.1:1"})";  // nobody is there
    game.Do("link glimora://mail/?GoTo=MPGachaState");
    ASSERT_TRUE(game.Reach("MPTutorialPopupState"));  // what shall the others call you?
    game.Step(2);
    // How many screens lie on the way back isn't fixed here, so up to five Escapes are allowed.
    for (int press = 0; press < 5 && game.Current() != "MainMenuState"; ++press) {
        game.Do("key Escape");
        game.Step(1);
    }
    // Five more seconds, in which a late answer about the connection must not pull the player out
    // of the menu.
    game.Step(5);
    EXPECT_EQ(game.Current(), "MainMenuState");
}

TEST_F(StartUp, LinksOpenOnlyWhatIsListed) {
    TestGame game;
    Answer(game);
    ASSERT_TRUE(game.Reach("TermsOfServiceState"));
    App::saveData->player.badges = {1};
    App::states->ChangeTo("MainMenuState");
    ASSERT_TRUE(game.Reach("MainMenuState"));
    // A state that exists but isn't listed gets the same error as one that doesn't exist.
    const struct { const char* goTo; eDeepLinkError error; } cases[] = {
        {"SettingsState", eDeepLinkError::GO_TO_STATE_NO_STATE_SET},
        {"GenericPopupState", eDeepLinkError::GO_TO_STATE_NO_STATE_SET},
        {"NoSuchState", eDeepLinkError::GO_TO_STATE_NO_STATE_SET},
        {"KibbodexState", eDeepLinkError::NONE},
    };
    for (const auto& c : cases)
        EXPECT_EQ(App::deepLinking->TryDeepLinkGoToState(c.goTo, "", "", ""), c.error) << c.goTo;
}

// They would only blink.
TEST_F(StartUp, WhereNothingTakesLongNoScreenTellsOfWaiting) {
    TestGame game;
    Answer(game);
    int waited = 0;
    // Goes on by single frames, because a waiting screen that showed up for just one of them would
    // be missed by longer steps.
    for (int frame = 0; frame < 600 && game.Current() != "TermsOfServiceState"; ++frame) {
        for (const char* name : {"SaveConflictState", "AssetBundleState"}) {
            const StateBase* screen = App::states->Get(name);
            const UILayer* layer = App::states->GetUILayerForState(screen);
            if (!layer || !screen->IsActive()) continue;
            EXPECT_EQ(layer->transitionAlpha(), 1) << name;
            ++waited;
        }
        game.driver().Step(Driver::kFrame);
    }
    // Makes sure that the waiting screens were really active for a while. Otherwise the check in
    // the loop would pass without having looked at anything.
    EXPECT_GT(waited, 4);
    EXPECT_TRUE(game.Reach("TermsOfServiceState"));
}

TEST_F(StartUp, ThePlayerChoosesAmongSavedGames) {
    TestGame game;
    Answer(game);
    // The local service holds its answer back, so the game stays in SaveConflictState until the
    // test delivers the saved games itself.
    static_cast<LocalGamesService&>(*Services::Get().games).answersLate = true;
    ASSERT_TRUE(game.Reach("SaveConflictState"));
    game.Step(.1);
    ContainerList saves;
    for (const int coins : {120, 5400}) {
        // The list shares ownership of the container, so the reference stays good while further
        // entries are added.
        CloudContainer& save = *saves.emplace_back(std::make_shared<CloudContainer>());
        save.lastOpenedTimestamp = coins;
        save.player.emplace().coins = coins;
    }
    App::saveData->SaveContainerConflictEvent(saves);
    game.Step(.2);
    EXPECT_NE(game.Do("tree").find("Coins: 5400"), std::string::npos);
    game.Do("tap SaveDataCell");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
}

// As the pages of the consent service's preferences say it.
TEST_F(StartUp, VendorsAreAskedOneByOneAndTheirAnswersLast) {
    // Declared before the games, because each Partner keeps a pointer to it. The partners are
    // added anew for each game, since they hang on its controller.
    std::map<std::string, bool> told;
    struct Partner : Component {
        std::map<std::string, bool>* told;
        void Hear(const std::string& id, bool consent) { (*told)[id] = consent; }
    };
    const auto listen = [&] {
        Partner& partner = App::oneTrustController->object().Add<Partner>();
        partner.told = &told;
        App::oneTrustController->OnSDKConsentChange.Add(&partner, &Partner::Hear);
    };
    {
        TestGame game(_folder);
        ASSERT_TRUE(game.Reach("WebViewState"));
        listen();
        const auto say = [](const std::string& message) {
            App::states->Get<WebViewState>()->OnWebViewMessageReceived("glimora://" + message);
        };
        // The messages build on one another. MEASURING is granted with 1, and the later message
        // without a value leaves it so. MESSAGES gets 1 on another page, where that means no.
        // ADVERTS is granted, refused together with events and granted again by itself, so the
        // last word is yes. Ids are told in small letters, and a separator written as %7C counts
        // like a plain one.
        say("preferencecenter|updateconsentvalueforcategory|MEASURING|1|false");
        say("PurposeDetails%7CupdateConsentValueForCategory|MESSAGES|1|false");  // only "true" counts there
        say("purposedetails|updateconsentvalueforcategory|ADVERTS|true|false");
        say("vendorlist|updateconsentvalueforvendors|false|events,adverts");
        say("vendordetails|updateconsentvalueforvendor|adverts|true");
        say("vendorlist|updateconsentvalueforvendor|measuring");  // lacks its value
        say("agegate|close");
        say("preferencecenter|confirmchoices");
        const std::map<std::string, bool> expected{
            {"measuring", true}, {"events", false}, {"messages", false}, {"adverts", true}};
        EXPECT_EQ(told, expected);
        game.Step(1);
    }
    // Empties the map, so what is in it after the second launch was told by that launch, from the
    // saved answers.
    const auto answered = std::exchange(told, {});
    TestGame game(_folder);
    listen();
    game.Step(.5);
    EXPECT_EQ(told, answered);
    const auto say = [](const std::string& message) {
        App::states->Get<WebViewState>()->OnWebViewMessageReceived("glimora://preferencecenter|" + message);
    };
    // The first round refuses MEASURING and closes without confirming; the second confirms without
    // changing anything. If the refusal were still remembered, it would be saved now and told
    // would differ.
    for (const char* message : {"updateconsentvalueforcategory|MEASURING|false|false", "confirmchoices"}) {
        ASSERT_TRUE(game.Reach("TermsOfServiceState"));
        App::oneTrustController->ShowBanner(true);
        ASSERT_TRUE(game.Reach("WebViewState"));
        say(message);
        say("close");
    }
    EXPECT_EQ(told, answered) << "what wasn't saved doesn't count later";
}
