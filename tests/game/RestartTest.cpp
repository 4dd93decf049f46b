#include <random>

#include "tests/profile/TemporaryFolder.h"
#include "tests/support/GameProcess.h"

class Restart : public testing::Test {
protected:
    Restart() {
        Launch();
        EXPECT_TRUE(See("ConsentBanner/Box/Reject"));
        game_->Do("step 1");
        game_->Do("tap ConsentBanner/Box/Reject");
        EXPECT_TRUE(See("Box/AcceptGDPRButton"));
        game_->Do("step 1");
        game_->Do("tap Box/AcceptGDPRButton");
        game_->Do("step 2");
        game_->Do("sample");
        game_->Do("campaign Meadow:SegmentedWorldPortal");
        game_->Do("step 2");
    }

    void Launch() {
        if (game_) game_->SwitchOff();
        game_.reset();
        game_.emplace(folder_);
    }
    // Lets the game run until something is to be seen.
    bool See(const std::string& path) {
        for (int tries = 0; tries < 60; ++tries) {
            if (game_->Do("tree " + path).find(path) != std::string::npos) return true;
            game_->Do("step .25");
        }
        return false;
    }
    // Off and on again, and back into the world as a player goes. Answers what they own there.
    std::string Return() {
        Launch();
        EXPECT_TRUE(See("CampaignBtn"));
        game_->Do("step 1");
        game_->Do("tap CampaignBtn");
        EXPECT_TRUE(See("World/Input/DPad"));
        game_->Do("step 2");
        return game_->Do("profile");
    }
    static int Count(const std::string& profile, const std::string& what) {
        const auto place = ("\n" + profile).find("\n" + what + " ");
        return place == std::string::npos ? 0 : std::atoi(profile.c_str() + place + what.size() + 1);
    }

    const TemporaryFolder folder_;
    std::optional<GameProcess> game_;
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
    std::string owned = game_->Do("profile");
    for (const auto& c : cases) {
        for (const std::string& command : c.commands) game_->Do(command);
        if (c.isPaid) {
            const std::string paid = game_->Do("profile");
            EXPECT_NE(paid, owned) << c.where;
            owned = paid;
        }
        ASSERT_EQ(Return(), owned) << c.where;
    }
}

// One reward after the other, each of coins, items and a Kibbo, and the end comes anywhere among them.
TEST_F(Restart, SwitchedOffWhileSavingEveryRewardIsThereWhole) {
    const std::string before = game_->Do("profile");
    game_->Do("over RewardState");
    game_->Do("step 8");
    game_->Do("tap MainMenu/Continue");
    game_->Do("step 2");
    constexpr int kRewards = 30;  // no more than the bag has room for
    for (int i = 0; i < kRewards; ++i) {
        for (const char* command : {"over RewardState", "step 8", "tap MainMenu/Continue", "step 2"})
            game_->Tell(command);
    }
    usleep(300'000 + std::random_device()() % 700'000);
    const std::string after = Return();
    const int coins = Count(after, "coins") - Count(before, "coins");
    EXPECT_GE(coins, 340);
    EXPECT_EQ(coins % 340, 0);
    EXPECT_EQ(Count(after, "ItemSerum") - Count(before, "ItemSerum"), coins / 340 * 3);
}
