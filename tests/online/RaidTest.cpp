#include "tests/support/TwoPlayers.h"

// A raid whose boss two newcomers can beat.
class EasyRaid : public testing::Test {
protected:
    EasyRaid() {
        players.EnterWorld();
        players.Step(1);
        for (auto* game : {&*players.a, &*players.b}) game->Do("key Escape");  // a hint
        players.Step(1);
    }
    static bool Sees(GameProcess& game, const std::string& text) { return game.Do("tree").find(text) != std::string::npos; }
    // Who goes on with Space always takes the first choice. They watch the boss fall, though, where that is to leave.
    static void Press(GameProcess& game) {
        if (Sees(game, "MPTutorialPopup")) game.Do("key Escape");
        else if (Sees(game, "Forget ")) game.Do("tap GenericPopup/Box/Buttons");
        else if (!Sees(game, "MPRaidBossInfo")) game.Do("key Space");
    }

    // It has just come, to the world where everybody begins.
    TwoPlayers players{{{"raid", 61}}, [](Json::Value& events) { events["raid"]["health"]["per_level"] = 4; }};
};

TEST_F(EasyRaid, BothSeeTheBossFallAndCollectTheirRewards) {
    for (auto* game : {&*players.a, &*players.b}) game->Do("fight boss");
    players.Step(3);
    const std::string fallen = "MPRaidBossInfo";
    const auto everybodySees = [&](const std::string& text) { return Sees(*players.a, text) && Sees(*players.b, text); };
    for (int i = 0; i < 90 && !everybodySees(fallen); ++i) {
        for (auto* game : {&*players.a, &*players.b}) Press(*game);
        players.Step(.8);
    }
    ASSERT_TRUE(everybodySees(fallen));
    players.Step(5);
    ASSERT_TRUE(everybodySees("\"Rewards in "));
    players.server.Advance(3600);
    players.Step(1);
    for (int i = 0; i < 60 && !everybodySees("MainMenu/Collect"); ++i) players.Step(.5);
    players.Step(1);
    for (auto* game : {&*players.a, &*players.b}) {
        game->Do("tap MPRaidBossInfo/MenuBar/MainMenu/Collect");
        players.Step(2);
        EXPECT_TRUE(Sees(*game, "MPReward")) << game->Do("tree");
    }
}
