// The tables that the game comes with fit together: whatever they name exists, and every cell can be read.
#include <gtest/gtest.h>

#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/QuestDefs.h"
#include "content/RecipeDefs.h"
#include "content/SignPostDefs.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "tests/support/Rules.h"

// gtest builds a new fixture object for each test, so the tables are loaded again before each one
// and no test depends on what another left behind.
class GameTables : public Rules {
protected:
    GameTables() {
        KibboDefs::SetUp();
        AttackDefs::SetUp();
        ItemDefs::SetUp();
        RecipeDefs::SetUp();
        QuestDefs::SetUp();
        TrainerDefs::SetUp();
        PlayerAvatarDefs::SetUp();
        SignPostDefs::SetUp();
        WorldDefs::SetUp();
    }
    // The owner only labels a failure. Ids are looked up for ITEM and KIBBO rewards; for other
    // types the check ends at the list not being empty and the type not being NONE.
    void CheckRewards(const std::vector<ProductContentData>& contents, const std::string& owner) {
        EXPECT_FALSE(contents.empty()) << owner;
        for (const auto& content : contents) {
            EXPECT_NE(content.rewardType, eRewardType::NONE) << owner;
            // Both the parameters and their ids may be absent, and a reward without them has
            // nothing to look up. Without this guard the loop below would dereference null.
            if (!content.parameters || !content.parameters->ids) continue;
            for (const std::string& id : *content.parameters->ids) {
                if (content.rewardType == eRewardType::ITEM)
                    EXPECT_TRUE(ItemDefs::IsIDActive(id)) << owner << " " << id;
                if (content.rewardType == eRewardType::KIBBO)
                    EXPECT_TRUE(KibboDefs::IsIDActive(id)) << owner << " " << id;
            }
        }
    }
    // Two tests share this ceiling: the shop test counts the gap up to it, and the badge test asks
    // for news at each number from 1 to 44.
    static constexpr int kLastBadge = 44;
    TestPlayer player;
};

TEST_F(GameTables, SpeciesAreComplete) {
    // With an empty table the loop would pass without checking anything, so the test stops here
    // instead.
    ASSERT_GT(KibboDefs::idCount(), 40);
    for (int index = 0; index < KibboDefs::idCount(); ++index) {
        const std::string id = *KibboDefs::GetId(index);
        const std::string evolution = KibboDefs::Evolution(id);
        // An empty evolution means that the species has no further form; any other text has to be
        // an active id.
        EXPECT_TRUE(evolution.empty() || KibboDefs::IsIDActive(evolution)) << id;
        EXPECT_TRUE(KibboDefs::GetStrongerElementType(KibboDefs::ElementType(id))) << id;
        EXPECT_EQ(KibboDefs::StatTotal(id), KibboDefs::HPBase(id) + KibboDefs::AttackBase(id) +
                                                KibboDefs::DefenceBase(id) + KibboDefs::SpeedBase(id))
            << id;
        // For a species without an evolution this looks up the empty id. The result then goes
        // unread, because the loop below continues before it searches the list.
        const auto lessonsLater = KibboDefs::Attacks(evolution);
        for (const auto& [level, attack] : KibboDefs::Attacks(id)) {
            EXPECT_TRUE(AttackDefs::GetData(attack)) << id << attack;
            // The egg is exempt from both rules that follow: what hatches needn't know the egg's
            // attacks.
            if (evolution.empty() || id == KibboDefs::kKibboEggID) continue;
            // The first entry for the attack counts. An attack learned at level 12 passes if the
            // evolution learns it at 9, and fails if it learns it at 15 or not at all.
            const auto later = std::ranges::find(lessonsLater, attack, &std::pair<int, std::string>::second);
            EXPECT_TRUE(later != lessonsLater.end() && later->first <= level)
                << "who has grown up can't learn again what it knew as " << id << ": " << attack;
            // An evolved Kibbo of level 4 stands for one that a beginner might meet. It may know
            // attacks that the earlier form learns by level 10, but none that this form learns
            // from level 11 on.
            const KibboData small(evolution, 4, eIVSetUp::RANDOM, eEVSetUp::NONE, false);
            EXPECT_TRUE(level <= 10 || !small.HasAttack(attack)) << evolution << " is too strong for newcomers: " << attack;
        }
        // A species whose first lesson comes at level 2 would fail here, since it would have no
        // attack with PP left at level 1.
        const KibboData newborn(id, 1, eIVSetUp::RANDOM, eEVSetUp::NONE, false);
        EXPECT_GT(newborn.GetTotalRemainingPP(), 0) << id << " knows nothing at level 1";
    }
    // Checked by name, because the loop above reaches only attacks that some species learns.
    EXPECT_TRUE(AttackDefs::GetData(AttackDefs::kAttackIDStruggle));
    for (const auto id : {KibboDefs::kKibboDefaultID, KibboDefs::kKibboEggID, KibboDefs::kTutorialWildID}) {
        EXPECT_TRUE(KibboDefs::IsIDActive(id)) << id;
    }
    // A newcomer meets three groups of wild creatures.
    const auto lists = KibboDefs::GetIDListsForWorld();
    // This has to stop the test on failure, because the next line indexes the third list without a
    // check of its own.
    ASSERT_EQ(lists.size(), 3u);
    EXPECT_GE(lists[2].size(), 3u);
}

TEST_F(GameTables, ItemsRecipesAndRewardsExist) {
    for (int index = 0; index < ItemDefs::idCount(); ++index) {
        const std::string id = *ItemDefs::GetID(index);
        // The results are dropped; the two calls are here so that these cells are read for each
        // item.
        ItemDefs::Type(id);
        ItemDefs::EffectValue(id);
        // Only Postwick takes the player along; the bag gives everything else to a Kibbo of theirs.
        EXPECT_TRUE(!ItemDefs::UsableInWorld(id) || ItemDefs::UseOnSelf(id) || id == ItemDefs::kPostwickID) << id;
    }
    for (const auto id :
         {ItemDefs::kKibboChipID, ItemDefs::kSeriumID, ItemDefs::kGreatSeriumID, ItemDefs::kPostwickID}) {
        EXPECT_TRUE(ItemDefs::IsIDActive(id)) << id;
    }
    for (int index = 0; index < RecipeDefs::Count(); ++index) {
        const std::string id = *RecipeDefs::GetID(index);
        EXPECT_TRUE(ItemDefs::IsIDActive(RecipeDefs::ResultID(id))) << id;
        for (const auto& item : RecipeDefs::GetCombinationForRecipeID(id))
            EXPECT_TRUE(ItemDefs::IsIDActive(item)) << item;
    }
    // A set, since several worlds may hold the same part and the quests below only ask whether it
    // can be found at all.
    std::set<std::string> finds;  // the parts that lie about in some world
    for (int index = 0; index < WorldDefs::SegmentedWorldIDCount(); ++index) {
        for (const std::string& item : WorldDefs::Finds(*WorldDefs::GetSegmentedWorldID(index))) finds.insert(item);
    }
    for (int index = 0; index < QuestDefs::Count(); ++index) {
        const std::string id = *QuestDefs::GetID(index);
        const std::string before = QuestDefs::CompleteRequirement(id);
        // An empty requirement marks a quest that needs no other quest before it.
        EXPECT_TRUE(before.empty() || QuestDefs::IsIDActive(before)) << id;
        for (const auto& item : QuestDefs::SolutionIDs(id)) {
            // An id of type ITEM passes at once. Anything else has to be among the finds of some
            // world, or the quest would ask for a part that lies nowhere.
            EXPECT_TRUE(ItemDefs::Type(item) == eItemType::ITEM || finds.contains(item)) << id << item;
        }
        CheckRewards(QuestDefs::RewardProducts(id), id);
    }
}

// Rewards are shown by their rarity, the worst first, and crates draw by it.
TEST_F(GameTables, DearItemsAreRareAndCratesKeepUpWithTheBadges) {
    std::map<int, int> rarities;  // by cost
    for (const std::string& id : ItemDefs::GetIDs({.definedType = eItemType::ITEM})) {
        // try_emplace leaves an existing entry alone and returns it, so the next line can lower
        // it. Two items of cost 50 with rarities 100 and 30 end as 50 -> 30.
        const auto known = rarities.try_emplace(ItemDefs::Cost(id), ItemDefs::Rarity(id)).first;
        known->second = std::min(known->second, ItemDefs::Rarity(id));
    }
    // The map runs from cheap to dear, so the rarities must not rise along it. 100, 60, 60 passes,
    // while 100, 60, 70 fails because the dearest item would be more common than a cheaper one.
    EXPECT_TRUE(std::ranges::is_sorted(rarities, std::greater(), [](const auto& rarity) { return rarity.second; }));

    // The spread over thousands of crates means something only if the draws differ, so no override
    // may supply them.
    Random::Override = nullptr;
    // rewardBadgeLock compares the items with the player's badges, and 40 is close to the last
    // badge, so this tests the late game.
    player.badges = 40;
    constexpr int kCrates = 4000;
    std::map<std::string, int> found;
    for (int crate = 0; crate < kCrates; ++crate) {
        // Built anew for each crate because GetRandomID may change what it is given: it can clear
        // the excludeList.
        ItemIDListParams params{.definedType = eItemType::ITEM, .rewardBadgeLock = true, .rarityCheck = true};
        ++found[ItemDefs::GetRandomID(params).value_or("nothing")];
    }
    // No single outcome may reach 800 of the 4000 crates. Empty crates are counted as "nothing"
    // and fall under the same limit.
    for (const auto& [id, times] : found) EXPECT_LT(times, kCrates / 5) << id;
}

TEST_F(GameTables, TheShopHasSomethingNewEveryFewBadges) {
    // Starting with the last badge makes the stretch after the newest item count too: if nothing
    // new came after badge 40, the gap of 4 to 44 would fail. It also keeps the set from being
    // empty, which std::next below relies on.
    std::set<int> news{kLastBadge};
    for (int index = 0; index < ItemDefs::idCount(); ++index) {
        news.insert(ItemDefs::PurchaseBadgeReq(*ItemDefs::GetID(index)));
    }
    for (auto next = std::next(news.begin()); next != news.end(); ++next)
        EXPECT_LE(*next - *std::prev(next), 3) << *next;
}

TEST_F(GameTables, EachBadgeBringsSomethingNeverMetBefore) {
    std::set<int> news;
    for (int member = 1; member <= 6; ++member) news.insert(TrainerDefs::GetCouncilMemberBadgeRequirement(member));
    for (int index = 0; index < KibboDefs::idCount(); ++index)
        news.insert(KibboDefs::BadgeReq(*KibboDefs::GetId(index)));
    for (int index = 0; index < QuestDefs::Count(); ++index)
        news.insert(QuestDefs::BadgeRequirement(*QuestDefs::GetID(index)));
    for (const std::string& id : SignPostDefs::GetListOfRandomPooledIDs(false)) news.insert(SignPostDefs::BadgeReq(id));
    for (int index = 0; index < ItemDefs::idCount(); ++index) {
        // What could be found long ago isn't new in the shop.
        const std::string id = *ItemDefs::GetID(index);
        const int found = ItemDefs::RewardBadgeReq(id), sold = ItemDefs::PurchaseBadgeReq(id);
        // A negative requirement means that the item isn't to be had that way, so the other one
        // counts. Found at 5 and sold at 12 gives 5; found at -1 and sold at 12 gives 12. If both
        // are negative, the -1 that goes in is never asked for below.
        news.insert(found < 0 ? sold : sold < 0 ? found : std::min(found, sold));
    }
    for (int badges = 1; badges <= kLastBadge; ++badges) EXPECT_TRUE(news.contains(badges)) << badges;
}

TEST_F(GameTables, TrainersAndWorldsAreReady) {
    ASSERT_FALSE(TrainerDefs::TrainerIDs().empty());
    auto ids = TrainerDefs::TrainerIDs();
    for (const auto& id : TrainerDefs::GymLeaderIDs()) ids.push_back(id);
    // These are named one by one so that they are checked whether or not the two lists hold them.
    // An id that appears twice is merely checked twice.
    for (const char* id :
         {"TrainerTutorial", "TrainerTutorialGymLeader", "TrainerGarageIntro", "TrainerCouncil1", "TrainerCouncil2",
          "TrainerCouncil3", "TrainerCouncil4", "TrainerCouncil5", "TrainerCouncilMysteriousZorv"}) {
        ids.push_back(id);
    }
    for (const std::string& id : ids) {
        const auto trainer = TrainerDefs::GetNewTrainerData(id);
        // The next line dereferences the trainer, so a missing one has to end the test.
        ASSERT_TRUE(trainer) << id;
        EXPECT_FALSE(trainer->kibboies.empty()) << id;
    }
    for (int index = 0; index < WorldDefs::SegmentedWorldIDCount(); ++index) {
        const std::string id = *WorldDefs::GetSegmentedWorldID(index);
        EXPECT_FALSE(WorldDefs::NodeSetIDs(id).empty()) << id;
        EXPECT_GT(WorldDefs::SegmentWidth(id), 0) << id;
        EXPECT_FALSE(WorldDefs::GetLimits(id, 4).empty()) << id;
    }
    for (int index = 0; index < PlayerAvatarDefs::idCount(); ++index) {
        // As with the items above, the call is made for the reading itself and its result is
        // dropped.
        PlayerAvatarDefs::CurrencyType(*PlayerAvatarDefs::GetId(index));
    }
}
