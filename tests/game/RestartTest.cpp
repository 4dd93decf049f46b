/*
 * Runs the game as a process of its own, switches it off at awkward moments and checks that the
 * profile is the same after the next start. The fixture goes through the first start's consent
 * questions and enters a campaign world. Launch replaces the process but keeps the folder, which
 * is how progress gets from one run to the next, and Return leads back into the world and reads
 * the profile as text.
 */
#include <random>

#include "tests/profile/TemporaryFolder.h"
#include "tests/support/GameProcess.h"

class Restart : public testing::Test {
protected:
    Restart() {
        Launch();
        EXPECT_TRUE(See("ConsentBanner/Box/Reject"));
        _game->Do("step 1");
        _game->Do("tap ConsentBanner/Box/Reject");
        EXPECT_TRUE(See("Box/AcceptGDPRButton"));
        _game->Do("step 1");
        _game->Do("tap Box/AcceptGDPRButton");
        _game->Do("step 2");
        _game->Do("sample");
        _game->Do("campaign Meadow:SegmentedWorldPortal");
        _game->Do("step 2");
    }

    // The old process is switched off and gone before the next one gets the same folder. On the
    // first call there is none yet.
    void Launch() {
        if (_game) _game->SwitchOff();
        _game.reset();
        _game.emplace(_folder);
    }
    // Lets the game run until something is to be seen.
    bool See(const std::string& path) {
        // Up to 60 looks with a quarter of a second between them, so about 15 seconds of game
        // time.
        for (int tries = 0; tries < 60; ++tries) {
            if (_game->Do("tree " + path).find(path) != std::string::npos) return true;
            _game->Do("step .25");
        }
        return false;
    }
    // Off and on again, and back into the world as a player goes. Answers what they own there.
    std::string Return() {
        Launch();
        EXPECT_TRUE(See("CampaignBtn"));
        _game->Do("step 1");
        _game->Do("tap CampaignBtn");
        EXPECT_TRUE(See("World/Input/DPad"));
        _game->Do("step 2");
        return _game->Do("profile");
    }
    static int Count(const std::string& profile, const std::string& what) {
        // The line break in front lets the first line match too and keeps a name from matching
        // inside another. It also shifts everything by one, so the place found is where the line
        // starts in the profile itself. In "coins 340\nItemSerum 3", ItemSerum is found at 10, and
        // 10 + 9 + 1 leads to the 3.
        const auto place = ("\n" + profile).find("\n" + what + " ");
        return place == std::string::npos ? 0 : std::atoi(profile.c_str() + place + what.size() + 1);
    }

    // Declared before the game, so it is destroyed after it.
    const TemporaryFolder _folder;
    std::optional<GameProcess> _game;
};

TEST_F(Restart, SwitchedOffAnywhereNothingIsLostOrDoubled) {
    const struct { const char* where; std::vector<std::string> commands; bool isPaid;
    } cases[] = {
        {"in a world", {"key Right .5"}, false},
        {"in a battle",
         {"over BattleState", "step 12", "tap MainMenu/Fight", "step 1", "tap AttackMenu/Attack1", "step 3"},
         false},
        {"on the reward screen", {"over RewardState"}, true},
    };
    std::string owned = _game->Do("profile");
    for (const auto& c : cases) {
        for (const std::string& command : c.commands) _game->Do(command);
        // A reward must change the profile at once, and the new state becomes the measure for the
        // restart. The other cases must bring back exactly what was owned before.
        if (c.isPaid) {
            const std::string paid = _game->Do("profile");
            EXPECT_NE(paid, owned) << c.where;
            owned = paid;
        }
        ASSERT_EQ(Return(), owned) << c.where;
    }
}

// One reward after the other, each of coins, items and a Kibbo, and the end comes anywhere among them.
TEST_F(Restart, SwitchedOffWhileSavingEveryRewardIsThereWhole) {
    const std::string before = _game->Do("profile");
    // One reward is played to its end first, so at least 340 coins are certain whenever the
    // switch-off comes.
    _game->Do("over RewardState");
    _game->Do("step 8");
    _game->Do("tap MainMenu/Continue");
    _game->Do("step 2");
    constexpr int kRewards = 30;  // no more than the bag has room for
    for (int i = 0; i < kRewards; ++i) {
        for (const char* command : {"over RewardState", "step 8", "tap MainMenu/Continue", "step 2"})
            _game->Tell(command);
    }
    // Real time, between .3 and just under 1 second, different on each run, so that the switch-off
    // in Return hits the queued rewards at changing points.
    usleep(300'000 + std::random_device()() % 700'000);
    const std::string after = Return();
    const int coins = Count(after, "coins") - Count(before, "coins");
    // Each reward gives 340 coins and three serums. After four of them there must be 1360 coins
    // and 1360 / 340 * 3 = 12 serums; a reward saved by halves would leave a remainder or break
    // the ratio.
    EXPECT_GE(coins, 340);
    EXPECT_EQ(coins % 340, 0);
    EXPECT_EQ(Count(after, "ItemSerum") - Count(before, "ItemSerum"), coins / 340 * 3);
}
