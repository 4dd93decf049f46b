/*
 * Lets two games fight each other over lines that can be slowed down or cut. The fixture brings
 * both into the world, lets Ulf ask and Wolf agree, and waits until both may choose. From then on
 * the tests press buttons in both, step them together and read the screens as text from "tree".
 */
#include <regex>

#include "tests/support/TwoPlayers.h"

// Two players who have accepted to fight each other.
class Duel : public testing::Test {
protected:
    Duel() {
        players.EnterWorld();
        players.Step(1);
        players.a->Do("fight Wolf");
        players.Step(.5);
        players.b->Do("fight Ulf");
        WaitForChoice();
    }
    void WaitForChoice() {
        // The button "Run" is the sign that a player may choose.
        const auto isChoosing = [](GameProcess& game) { return game.Do("tree").find("\"Run\"") != std::string::npos; };
        // Looks up to 80 times, half a second apart, which makes 40 seconds. Running out of time
        // is no failure here; the checks of the test have to notice it.
        for (int i = 0; i < 80 && !(isChoosing(*players.a) && isChoosing(*players.b)); ++i) players.Step(.5);
        players.Step(1);
    }
    static void Attack(GameProcess& game) {
        game.Do("key Right");  // to the first button
        game.Do("key Space");
        game.Do("step 1");
        game.Do("key Right");
        game.Do("key Space");
    }
    // What the bar of a side tells of hit points.
    static std::string HealthOf(const std::string& side, GameProcess& game) {
        const std::string tree = game.Do("tree");
        std::smatch found;
        // Stays within the line of this label, as a match across lines could pick up the hit
        // points of the other side.
        const std::regex health(side + "KibboInfoBar/HPBar/Label[^\n]*\"(\\d+/\\d+)\"");
        return std::regex_search(tree, found, health) ? found[1].str() : "none";
    }

    TwoPlayers players;
};

TEST_F(Duel, BothSeeTheSameFight) {
    for (auto* game : {&*players.a, &*players.b}) Attack(*game);
    players.Step(2);
    WaitForChoice();
    const std::string ulf = HealthOf("Player", *players.a), wolf = HealthOf("Player", *players.b);
    // Compared crosswise: each player is "Player" on the own screen and "Enemy" on the other.
    EXPECT_EQ(HealthOf("Enemy", *players.b), ulf);
    EXPECT_EQ(HealthOf("Enemy", *players.a), wolf);
    // Two bars that weren't found would be equal as well, both "none".
    EXPECT_NE(ulf, "none");
}

TEST_F(Duel, OnATrainTheyWaitForNothingButEachOther) {
    const auto tap = [this](const char* button, double seconds) {
        for (auto* game : {&*players.a, &*players.b}) game->Do(std::string("tap ") + button);
        players.Step(seconds);
    };
    const auto isWaiting = [](GameProcess& game) { return game.Do("tree").find("is thinking") != std::string::npos; };
    players.Become({.delay = .3, .jitter = .3, .silence = 3, .every = 20});
    for (int turn = 0; turn < 2; ++turn) {
        WaitForChoice();
        tap("MainMenu/Fight", .5);
        tap("AttackMenu/Attack1", 1);
        ASSERT_TRUE(isWaiting(*players.a) && isWaiting(*players.b)) << "turn " << turn;
        // The next choice is made before the server knows that there is anybody to choose.
        players.lines.front().HoldUp("/session/battle/ready", 5);
        constexpr double kLong = 15;  // the line alone may take nine
        // The last tap has already stepped one second.
        double seconds = 1;
        for (; seconds < kLong && (isWaiting(*players.a) || isWaiting(*players.b)); seconds += .5) players.Step(.5);
        EXPECT_LT(seconds, kLong) << "turn " << turn;
    }
}

TEST_F(Duel, APulledPlugEndsItForBoth) {
    // The last line is Wolf's, so Ulf is told of the loss while Wolf lands at the sign-in.
    players.lines.back().Abandon();
    const auto hears = [this](GameProcess& game, const char* words) {
        // Looks once a second for at most 30 seconds, and stops stepping as soon as the words are
        // there.
        for (int seconds = 0; seconds < 30; ++seconds, players.Step(1))
            if (game.Do("tree").find(words) != std::string::npos) return true;
        return false;
    };
    EXPECT_TRUE(hears(*players.a, "Wolf had to leave"));
    ASSERT_TRUE(hears(*players.b, "MainMenu/Enter"));
    players.b->Do("tap MainMenu/Enter");
    EXPECT_TRUE(hears(*players.b, "counts as lost"));
}
