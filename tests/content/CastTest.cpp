/*
 * Runs the tables for trainers, worlds, recipes, avatars, signs and storage through their lookups
 * and compares the results with worked values. Each test writes JSON text into tables and then
 * calls the matching SetUp, since the lookups answer from what was loaded. Where a result depends
 * on chance or progress, the test pins draws or changes the player's fields before the call.
 * Trainer tests also set up creatures and items first, because a new trainer can be handed both.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/NPCDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/RecipeDefs.h"
#include "content/SignPostDefs.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "tests/support/Rules.h"

TEST_F(Rules, TrainersBringTheirCreatures) {
    TestPlayer player;
    tables["TrainerInfo"] = R"({
        "Own": {"type": "DEFAULT", "kibboies": "KibboBaby:12, KibboBaby:, Nobody:3, KibboBaby", "items": "ItemSerum:2"},
        "New": {"type": "GYM_LEADER"}, "TrainerGymLeader24": {"type": "GYM_LEADER"}})";
    KibboDefs::SetUp();
    AttackDefs::SetUp();
    ItemDefs::SetUp();
    TrainerDefs::SetUp();

    ExpectErrors();
    const auto own = TrainerDefs::GetNewTrainerData("Own");
    // Four entries give two creatures and two errors, so a bad entry is dropped without losing the
    // rest of the list.
    ASSERT_EQ(own->kibboies.size(), 2u);
    EXPECT_EQ(own->kibboies[0]->level, 12);
    EXPECT_EQ(own->kibboies[1]->level, 4);  // what suits a newcomer, at the lowest draw
    EXPECT_EQ(own->items, (ItemCounts{{"ItemSerum", 2}}));
    EXPECT_EQ(errors.size(), 2u);

    player.badges = 20;
    const auto made = TrainerDefs::GetNewTrainerData("New");
    EXPECT_EQ(made->kibboies.size(), 5u);
    EXPECT_EQ(made->items, (ItemCounts{{"ItemGreatSerum", 1}}));
    player.isStoryComplete = true;
    draws = {1};
    EXPECT_EQ(TrainerDefs::GetNewRandomGymLeaderData({})->id, "New");
    EXPECT_EQ(TrainerDefs::GetNewRandomGymLeaderData({"New"})->id, "TrainerGymLeader24");
    EXPECT_EQ(TrainerDefs::GetNewTrainerData("Nobody"), nullptr);
    const int badges[] = {0, 2, 6, 11, 20, 30, 42, 0};
    for (int member = 0; member < 8; ++member) {
        EXPECT_EQ(TrainerDefs::GetCouncilMemberBadgeRequirement(member), badges[member]);
    }
}

TEST_F(Rules, WhoWasBeatenLeastOftenIsMetFirst) {
    TestPlayer player;
    player.trainersBeaten = {{"Ann", 1}, {"Bob", 2}, {"Cat", 1}};
    tables["TrainerInfo"] = R"({"Ann": {"type": "DEFAULT"}, "Bob": {"type": "DEFAULT"}, "Cat": {"type": "DEFAULT"}})";
    KibboDefs::SetUp();
    ItemDefs::SetUp();
    TrainerDefs::SetUp();
    // Draws of 0 and 1 pick the two ends of the candidate list, so a set of one name means that
    // the list held one trainer.
    const auto met = [this](const std::vector<std::string>& excluding) {
        std::set<std::string> ids;
        for (const float draw : {0.f, 1.f}) {
            draws = {draw};
            ids.insert(TrainerDefs::GetNewRandomTrainerData(excluding)->id);
        }
        return ids;
    };
    EXPECT_EQ(met({}), (std::set<std::string>{"Ann", "Cat"}));
    EXPECT_EQ(met({"Ann"}), std::set<std::string>{"Cat"});
    EXPECT_EQ(met({"Ann", "Cat"}), std::set<std::string>{"Bob"});
    // With all three excluded the exclusion is dropped, but the count still rules: Ann and Cat,
    // beaten once, stay ahead of Bob, beaten twice.
    EXPECT_EQ(met({"Ann", "Bob", "Cat"}), (std::set<std::string>{"Ann", "Cat"})) << "nobody else is left";
}

TEST_F(Rules, TrainersAreFilledToSuitThePlayersProgress) {
    TestPlayer player;
    tables["KibboInfo"] = R"({
        "First": {}, "Seed": {"evolution": "Tree", "evolutiontier": 1, "stattotal": 210},
        "Tree": {"badgereq": 5, "stattotal": 270}, "Late": {"badgereq": 40, "stattotal": 300}})";
    tables["TrainerInfo"] = R"({"Anybody": {"type": "DEFAULT"},
                                "Fan": {"type": "DEFAULT", "favourites": "Seed, Tree, Tree, Late"},
                                "Leader": {"type": "GYM_LEADER", "favourites": "Seed, Late"}})";
    KibboDefs::SetUp();
    ItemDefs::SetUp();
    TrainerDefs::SetUp();
    // Badge needs filter the species: at 1 badge Fan can use only Seed of its favourites, yet
    // still gets two creatures. At 12 badges Tree (5) is open and Late (40) is not, so Seed, Tree,
    // Tree make three, and Seed is fielded as Tree.
    const struct {
        int badges;
        float draw;
        const char* trainer;
        std::size_t count;
        int level, individual, effort;
        const char* species;
    } cases[] = {{1, 0, "Leader", 1, 6, 0, 0, "Seed"},     // even a leader may stand alone
                 {1, 0, "Fan", 2, 4, 0, 0, "Seed"},        // two at least
                 {12, 1, "Fan", 3, 18, 10, 0, "Tree"},     // each favourite that the player can know
                 {12, 0, "Anybody", 4, 12, 0, 0, "Seed"},  // one more, so that each is lower
                 {12, 1, "Anybody", 3, 18, 10, 0, "Tree"},
                 {12, 0, "Leader", 4, 14, 0, 0, "Tree"},   // the furthest form
                 {20, 1, "Leader", 5, 28, 10, 4600, "Tree"}};
    for (const auto& c : cases) {
        player.badges = c.badges;
        draws = {c.draw};
        const auto trainer = TrainerDefs::GetNewTrainerData(c.trainer);
        EXPECT_EQ(trainer->kibboies.size(), c.count) << c.badges;
        for (const auto& kibbo : trainer->kibboies) {
            EXPECT_EQ(kibbo->id, c.species) << c.badges;
            EXPECT_EQ(kibbo->level, c.level) << c.badges;
            EXPECT_EQ(kibbo->attackIV, c.individual) << c.badges;
            EXPECT_EQ(kibbo->attackEV, c.effort) << c.badges;
        }
    }
    // A pinned draw gives the whole team one level, which says nothing about order. Without the
    // override levels can differ, and twenty teams must still come out lowest first.
    Random::Override = nullptr;
    for (int i = 0; i < 20; ++i) {
        EXPECT_TRUE(std::ranges::is_sorted(TrainerDefs::GetNewTrainerData("Anybody")->kibboies, {}, &KibboData::level));
    }
}

TEST_F(Rules, WorldLimits) {
    tables["WorldInfo"] = R"({
        "W": {"issegmented": true, "isdimensionportal": true,
              "nodelimits": "{KIBBO:1.5},{TRAINER:0.5},PORTAL:-1,{SIGN_POST:0.34}",
              "camerabounds": "{\"min\": {\"x\": 1.5}, \"max\": {\"z\": 4}}"},
        "X": {"issegmented": true}, "Bad": {"nodelimits": "KIBBO,DRAGON:1"}})";
    WorldDefs::SetUp();
    // A limit is the factor times the 6 passed in, as a whole number: 6 * 1.5 = 9, and 6 * 0.34 =
    // 2.04 becomes 2. A kind that is not listed gets 0, while -1 takes PORTAL out of the map
    // altogether, so callers must check for its presence.
    const auto limits = WorldDefs::GetLimits("W", 6);
    EXPECT_EQ(limits.at(ePlaceholderType::KIBBO), 9);
    EXPECT_EQ(limits.at(ePlaceholderType::TRAINER), 3);
    EXPECT_EQ(limits.at(ePlaceholderType::SIGN_POST), 2);
    EXPECT_EQ(limits.at(ePlaceholderType::GYM), 0);
    EXPECT_FALSE(limits.contains(ePlaceholderType::PORTAL));
    EXPECT_EQ(WorldDefs::SegmentedWorldIDCount(), 1);
    EXPECT_EQ(WorldDefs::GetRandomSegmentedWorldID({"W"}), std::nullopt);
    EXPECT_EQ(WorldDefs::BoundsMin("W"), glm::vec3(1.5f, 0, 0));
    EXPECT_FALSE(WorldDefs::IsWorldLockedToBounds("X"));
    ExpectErrors();
    // KIBBO has no number and DRAGON is no known kind; each costs one error, and the limits stay
    // at 0.
    EXPECT_EQ(WorldDefs::GetLimits("Bad", 6), WorldDefs::GetEmptyLimitDict(0));
    EXPECT_EQ(errors.size(), 2u);
}

TEST_F(Rules, RecipesAreMadeAsOftenAsTheItemsLast) {
    tables["RecipeInfo"] =
        R"({"Two": {"slot1": "A", "slot2": "B", "slot3": ""}, "Three": {"slot1": "A", "slot2": "B", "slot3": "C"},
            "Double": {"slot1": "A", "slot2": "A", "slot3": "B"}})";
    RecipeDefs::SetUp();
    EXPECT_EQ(RecipeDefs::GetCraftableQuantity("Two", 5, 2, 0), 2);
    EXPECT_EQ(RecipeDefs::GetCraftableQuantity("Three", 4, 9, 0), 0);
    // Double uses A twice, so its first two slots report the same stock and share it: 1 / 2 leaves
    // 0, and 5 / 2 gives 2.
    EXPECT_EQ(RecipeDefs::GetCraftableQuantity("Double", 1, 1, 9), 0);
    EXPECT_EQ(RecipeDefs::GetCraftableQuantity("Double", 5, 5, 9), 2);
}

TEST_F(Rules, AvatarsAndSigns) {
    TestPlayer player;
    tables["PlayerAvatarInfo"] = R"({"A": {"displayorder": 5}, "B": {"displayorder": 0, "currency": "coupon"},
                                     "C": {"displayorder": 1, "councilmemberreq": 3}})";
    PlayerAvatarDefs::SetUp();
    player.avatars = {"A", "C"};
    // Owned avatars come first, and display order counts within each group: C (1), A (5), then B
    // although its order is 0. The repeated A appears once.
    EXPECT_EQ(PlayerAvatarDefs::OrderAvatarsByOwnership({"A", "B", "C", "A"}),
              (std::vector<std::string>{"C", "A", "B"}));
    EXPECT_EQ(PlayerAvatarDefs::CurrencyType("B"), eCurrencyType::COUPON);
    EXPECT_TRUE(PlayerAvatarDefs::IsAvatarLockedForCouncilLevel("C", 2));
    EXPECT_FALSE(PlayerAvatarDefs::IsAvatarLockedForCouncilLevel("C", 3));

    tables["SignPostInfo"] = R"({"S": {"israndompool": true, "badgereq": 5}, "T": {}})";
    SignPostDefs::SetUp();
    EXPECT_EQ(SignPostDefs::GetListOfRandomPooledIDs(false), std::vector<std::string>{"S"});
    EXPECT_TRUE(SignPostDefs::GetListOfRandomPooledIDs(true).empty());
}

TEST_F(Rules, StorageBundles) {
    tables["KibboSlotsDataInfo"] =
        R"({"SP": {"starting_kibbo_slots": 750, "max_kibbo_slots": 1000, "increment_slot_count": 50}})";
    KibboSlotsDefs::SetUp();
    // Results are one below the quotient: (1000 - 750) / 50 = 5 gives 4, (900 - 750) / 50 = 3
    // gives 2, and no bundle at all gives -1.
    EXPECT_EQ(KibboSlotsDefs::slots.MaxPurchasableSlotBundles(), 4);
    EXPECT_EQ(KibboSlotsDefs::slots.GetAmountOfPurchasedSlotBundles(900, true), 2);
    EXPECT_EQ(KibboSlotsDefs::slots.GetAmountOfPurchasedSlotBundles(750, true), -1);
}
