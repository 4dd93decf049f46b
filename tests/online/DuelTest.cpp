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
        const auto isChoosing = [](GameProcess& game) { return game.Do("tree").find("\"Run\"") != std::string::npos; };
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
    EXPECT_EQ(HealthOf("Enemy", *players.b), ulf);
    EXPECT_EQ(HealthOf("Enemy", *players.a), wolf);
    EXPECT_NE(ulf, "none");
}

TEST_F(Duel, APulledPlugEndsItForTheOther) {
    players.b.reset();
    players.b.emplace(players.folder / "b");
    const auto hears = [this] { return players.a->Do("tree").find("Wolf had to leave") != std::string::npos; };
    for (int seconds = 0; seconds < 15 && !hears(); ++seconds) players.Step(1);
    EXPECT_TRUE(hears());
}
