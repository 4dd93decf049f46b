/*
 * Plays visits to the arena against a server whose clock and settings the tests change: they move
 * on by days, rewrite its events.json or alter the season that the client holds. Enter opens the
 * arena above the world, and Fight, which needs that screen, runs from a battle at once and comes
 * back to it. Results are read from the tree of objects, the player's data and App::net->arena.
 * The last test needs no game and checks the arithmetic behind reward brackets and the progress to
 * the next tier.
 */
#include <gtest/gtest.h>

#include "engine/ui/CanvasGroup.h"
#include "multiplayer/events/arena/MPArenaModeInfoUI.h"
#include "net/NetworkArenaAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"

// In the arena of the player's own server, whose season began some minutes ago.
class ArenaScreen : public testing::Test {
protected:
    // In seconds, as the command "later" takes them: kUntilCooldown is 6 * 86400 = 518400.
    static constexpr double kMinute = 60, kDay = 24 * 60 * kMinute, kUntilCooldown = 6 * kDay;

    ArenaScreen() {
        game.Do("sample");
        MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
        saved.hasCompletedArenaBuildingNavigationFtue = saved.hasCompletedKibboPadFtue =
            saved.hasCompletedAFirstEnterArenaFtue = saved.hasCompletedArenaEditTeamFtue =
                saved.hasCompletedArenaStartBattleFtue = saved.hasCompletedNotFullTeamBattleFtue =
                    saved.hasCompletedTutorialBattleFtue = saved.hasCompletedAfterBattleFtue = true;
        game.Do("online Ulf");
        game.Do("open MPWorldState");
        game.Step(2);
    }
    // Finds names of objects as well as texts; quotation marks in the search ask for a whole
    // label, such as "Run".
    bool Shows(const std::string& text) { return game.Do("tree").find(text) != std::string::npos; }
    // Looks once more after the last quarter of a second, so what comes at the very end still
    // counts.
    bool WaitFor(const std::string& text, double seconds = 30) {
        for (double time = 0; time < seconds && !Shows(text); time += .25) game.Step(.25);
        return Shows(text);
    }
    void Enter() {
        game.Do("over MPArenaModeInfoState");
        // A failed ASSERT in here leaves just this helper; the test that called it goes on.
        ASSERT_TRUE(game.Reach("MPArenaModeInfoState"));
        game.Step(2);
    }
    // A battle that ends with the first move.
    void Fight() {
        game.Do("tap MainMenu/Battle");
        ASSERT_TRUE(game.Reach("MPBattleState", 30));
        ASSERT_TRUE(WaitFor("\"Run\""));
        game.Step(.5);
        game.Do("tap MainMenu/Run");
        EXPECT_TRUE(WaitFor("It counts as lost.")) << "there are no trophies to lose";
        game.Step(1);
        game.Do("tap GenericPopup/Box/Buttons/Button");
        ASSERT_TRUE(game.Reach("MPArenaModeInfoState", 60));
    }
    static const NetworkArenaAPI& arena() { return *App::net->arena; }
    static MPPlayerData& player() { return *App::net->player->data; }

    TestGame game{{}, {{"arena", 90}}};
};

TEST_F(ArenaScreen, WhoFoughtWatchesTheSeasonEndAndCollects) {
    Enter();
    EXPECT_TRUE(Shows("aren't on the list yet"));
    Fight();
    EXPECT_TRUE(WaitFor("MPArenaModeLeaderboardCell")) << "one battle is enough for a place";
    game.Step(5);  // it is celebrated
    const std::string season = arena().activeArenas.front()->id;
    EXPECT_EQ(SaveDataController::Get().multiplayer.arenaId, season);

    game.Do("later " + std::to_string(kUntilCooldown));
    ASSERT_TRUE(WaitFor("The season is over!"));
    game.Step(4);
    for (int i = 0; i < 2; ++i) game.Do("key Space");  // the first only shows where it would press
    ASSERT_TRUE(WaitFor("\"Collect\""));
    const int coins = player().coins;
    game.Step(1);
    // The button that starts battles is the one that now reads Collect.
    game.Do("tap MainMenu/Battle");
    ASSERT_TRUE(game.Reach("MPRewardState"));
    EXPECT_GT(player().coins, coins);
    EXPECT_TRUE(arena().pendingRewards.empty());
    game.Step(4);
    game.TapText("Continue");
    EXPECT_TRUE(game.Reach("MPWorldState"));

    Enter();
    EXPECT_TRUE(Shows("The arena is closed.")) << "until the next season";
    game.Do("later " + std::to_string(kDay));
    EXPECT_TRUE(WaitFor("Ends in")) << "the next season opens for those who wait";
}

TEST_F(ArenaScreen, WhoWaitsThereSeesItCloseForMaintenanceAndOpenAgain) {
    Enter();
    const std::filesystem::path settings = game.profile() / "server/config/events.json";
    Json::Value events = Json::Value::parse(std::ifstream(settings));
    for (const bool isClosed : {true, false}) {
        events["arena"]["season"]["maintenance"] = isClosed;
        // The temporary stream closes at the end of this statement, so the whole file is written
        // before the clock moves on.
        std::ofstream(settings) << events;
        game.Do("later 20");
        EXPECT_TRUE(WaitFor(isClosed ? "We are about to tidy up." : "aren't on the list yet"));
    }
}

TEST_F(ArenaScreen, NobodyFightsByPressingTooOften) {
    // Does without Enter, whose two seconds of waiting could let the curtain open before the first
    // key.
    App::states->OpenAbove("MPArenaModeInfoState");
    ASSERT_TRUE(game.Reach("MPArenaModeInfoState"));
    const auto& curtain = *Engine::Get().Find("MainCanvas")->FindDeep("Curtain")->Get<CanvasGroup>();
    while (curtain.alpha == 1) game.Do("key Space");
    game.Step(3);
    EXPECT_TRUE(Shows("5/5")) << "no energy was spent";
}

TEST_F(ArenaScreen, TappingOnAfterABattleLeadsOutAndNotIntoTheNextOne) {
    Enter();
    Fight();
    game.Step(5);
    for (int i = 0; i < 2; ++i) game.Do("key Space");  // the first only shows where it would press
    EXPECT_TRUE(game.Reach("MPWorldState")) << "but " << TestGame::Current();
}

TEST_F(ArenaScreen, OneArrowLeadsNewcomersWhereTheHostPoints) {
    // Taken back before the screen opens, so that the host still explains how a battle starts.
    SaveDataController::Get().multiplayer.hasCompletedArenaStartBattleFtue = false;
    Enter();
    const auto press = [this](const char* key) {
        game.Do(std::string("key ") + key);
        game.Step(.5);
    };
    for (int i = 0; i < 9; ++i) press("Space");
    EXPECT_EQ(TestGame::Current(), "MPArenaModeInfoState") << "who taps on doesn't get lost";
    press("Down");
    press("Space");
    EXPECT_TRUE(game.Reach("MPBattleState", 30));
}

TEST_F(ArenaScreen, ABattleThatEnergyDoesNotCoverCostsCoupons) {
    Enter();
    MPArenaEventData& season = *arena().activeArenas.front();
    // One more than the energy can hold, 6 if it holds 5, so even a full store doesn't pay for the
    // battle. The season can be changed although arena() is const, because it is held by pointer.
    season.battleEnergyCost = season.maxEnergy + 1;
    const int coupons = player().coupons;
    ASSERT_GE(coupons, season.battlePremiumEnergyCost);
    game.Do("tap MainMenu/Battle");
    ASSERT_TRUE(game.Reach("MPBattleState", 30));
    EXPECT_EQ(player().coupons, coupons - season.battlePremiumEnergyCost);
}

TEST_F(ArenaScreen, WhatDoesNotLoadLeadsBackUnlessThePlayerHasGone) {
    // All answers speak of another season than the one that shows.
    const auto openInVain = [this] {
        App::states->OpenAbove("MPArenaModeInfoState");
        // The id changes as soon as the screen is up, after 2 seconds at most, so that answers
        // still on their way no longer fit it.
        for (int frame = 0; frame < 200 && !Shows("MPArenaModeInfo"); ++frame) game.Step(.01);
        arena().activeArenas.front()->id += "?";
    };
    openInVain();
    game.Step(5);
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MPWorldState"));
    // The 5 seconds before and these 16 make 21, more than the 20 in which the same failure has to
    // bring its popup below.
    game.Step(16);
    EXPECT_EQ(TestGame::Current(), "MPWorldState") << "nothing to complain about any more";

    openInVain();
    ASSERT_TRUE(game.Reach("GenericPopupState", 20));
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("MPWorldState", 5));

    Enter();
    // The same wait must not disturb a season that did load.
    game.Step(20);
    EXPECT_EQ(TestGame::Current(), "MPArenaModeInfoState");
}

TEST(ArenaStanding, TheWayToTheNextReward) {
    const std::vector<ArenaRewardTier> tiers{{1, 10, {}}, {11, 50, {}}};
    // Both ends of a tier belong to it, so rank 10 is in the first and 11 in the second. A rank
    // beyond the last tier has no bracket, and neither has -1.
    const struct { int rank, bracket; } places[] = {{1, 0}, {10, 0}, {11, 1}, {50, 1}, {51, -1}, {-1, -1}};
    for (const auto& [rank, bracket] : places)
        EXPECT_EQ(MPArenaModeInfoUI::GetPlayerRewardBracketIndex(rank, tiers), bracket) << rank;

    constexpr int kMost = std::numeric_limits<int>::max();
    // The part is (score - relegation) / (promotion - relegation + 1), so 650 between 400 and 900
    // gives 250 / 501. A relegation below 0 counts as 0, which makes the second row 20 / 100. In
    // the third, adding 1 to the promotion would overflow an int. The fourth and fifth have a
    // divisor of 0: a score below the relegation gives 0, one that has reached it gives 1. The
    // last would be 6 / 2 and is capped at 1.
    const struct { int score, relegation, promotion; float part; } ways[] = {
        {650, 400, 900, 250 / 501.f}, {20, -50, 99, .2f}, {0, 0, kMost, 0}, {5, 8, 7, 0}, {8, 8, 7, 1}, {9, 3, 4, 1}};
    for (const auto& [score, relegation, promotion, part] : ways)
        EXPECT_FLOAT_EQ(MPArenaModeInfoUI::ProgressToNextTier(score, relegation, promotion), part) << score;
}
