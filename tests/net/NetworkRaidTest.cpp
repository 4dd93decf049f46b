/*
 * Takes a raid reward from the list of pending results to the player's coins. Asking fills the
 * list, and a claim reports its rewards and error to a listener. A refused claim keeps the entry
 * so that it can be claimed again, and a successful one removes it.
 */
#include "net/NetworkRaidAPI.h"

#include "tests/support/Session.h"

class NetworkRaidTest : public SessionTest {
protected:
    struct Ears : Component {
        int rewards = 0;
        // Starts as a value that neither claim expects, so a callback that didn't run would be
        // noticed.
        eSocialRewardsError error = eSocialRewardsError::UNKOWN;
        void Claimed(RewardList given, eSocialRewardsError how) {
            rewards += static_cast<int>(given.size());
            error = how;
        }
    };
    // Two lines share the place that starts at 4, one of them without an end, and the last line
    // belongs to raid-3.
    const std::string kOwed = R"({"result": [{"event_id": "raid-4", "did_win": {"did_win": true},
        "event_data": {"raid_event_id": "raid-4", "boss_id": "RaidBossErasaurus", "world_id": 1, "spawn_location": "4,5"},
        "scores": {"results": [{"rank_id": 1, "username": "Ulf", "score": 90, "is_player": true}]},
        "rewards": [{"raid_event_id": "raid-4", "reward_bracket_start": 4, "reward_bracket_end": 10,
                     "base_type": "COIN", "base_quantity": 500},
                    {"raid_event_id": "raid-4", "reward_bracket_start": 1, "reward_bracket_end": 1, "bonus_type": "KIBBO",
                     "bonus_parameters": {"ids": ["KibboRubbit"]}},
                    {"raid_event_id": "raid-4", "reward_bracket_start": 4, "base_type": "COIN", "base_quantity": 250},
                    {"raid_event_id": "raid-3", "reward_bracket_start": 2, "base_type": "COIN", "base_quantity": 9}]}]})";
};

TEST_F(NetworkRaidTest, WhatIsOwedWaitsUntilItIsTaken) {
    SignIn();
    Ears* ears = &root.Add<Ears>();
    net->raid->RequestPendingResults();
    Answer("/event/pendingRewards", 200, kOwed);
    ASSERT_EQ(net->raid->pendingResults.size(), 1u);
    // This refers into the list, so it must not be used once a claim has removed the entry.
    const MPRaidBossPendingResult& result = net->raid->pendingResults.front();
    // The answer names no state: the boss of a pending result counts as dead.
    EXPECT_EQ(result.boss.bossState, eRaidBossState::BOSS_DEAD);
    EXPECT_EQ(result.boss.placementData.coord, (Coord{4, 5}));
    // The score line has no event id of its own; it comes from the result around it.
    EXPECT_EQ(result.highscores.at(0).eventId, "raid-4");
    ASSERT_EQ(result.rewardBrackets.size(), 2u) << "another raid's lines don't count";
    // Brackets are ordered by place, so the one for place 1 comes first although the answer lists
    // it second.
    EXPECT_EQ(result.rewardBrackets[0].bonusRewards.kibboId, "KibboRubbit");
    // 500 and 250 make 750; the 9 coins of raid-3 are left out.
    EXPECT_EQ(result.rewardBrackets[1].baseRewards.numCoins, 750) << "lines of a place add up";

    net->raid->ClaimRewards("raid-4", {ears, &Ears::Claimed});
    Answer("/event/claimRewards", 400, R"({"error": {"code": "NOT_ENOUGH_SPACE"}})");
    EXPECT_EQ(ears->error, eSocialRewardsError::NOT_ENOUGH_SPACE);
    EXPECT_EQ(net->raid->pendingResults.size(), 1u);

    net->raid->ClaimRewards("raid-4", {ears, &Ears::Claimed});
    Answer("/event/claimRewards", 200,
           R"({"result": [{"type": "COIN", "amount": 500, "amount_received": 500, "quantity": 503}]})");
    EXPECT_EQ(ears->error, eSocialRewardsError::NONE);
    EXPECT_EQ(ears->rewards, 1);
    // Signing in gives 3 coins, and 500 more make the 503 that the answer states as quantity.
    EXPECT_EQ(net->player->data->coins, 503);
    EXPECT_TRUE(net->raid->pendingResults.empty());
}
