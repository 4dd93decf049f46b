/*
 * Tries the item rules on a small invented table instead of the game's own. The constructor fills
 * the table before ItemDefs::SetUp reads it, and makes two healthy Kibbo, one for each side. The
 * tests then change hp, coins, badly needed draws or the bag, and compare both the reported
 * outcome and what is left afterwards. Chance is taken out by putting the random numbers into
 * draws beforehand.
 */
#include <gtest/gtest.h>

#include "content/ItemDefs.h"
#include "tests/support/Rules.h"

class Item : public Rules {
protected:
    Item() {
        tables["ItemInfo"] = R"({
            "Chip": {"type": "ITEM", "effecttype": "Capture", "effectvalue": 40, "cost": 50, "spbaglimit": 3,
                     "rarity": 100},
            "Serum": {"type": "ITEM", "effecttype": "RestoreHP", "effectvalue": 20, "rewardbadgereq": 3, "rarity": 0},
            "Full": {"type": "ITEM", "effecttype": "RestoreHP", "effectvalue": 0, "rewardbadgereq": -1, "rarity": 30},
            "Soap": {"type": "ITEM", "effecttype": "Cure", "effectstattype": "Poison"},
            "Recover": {"type": "ITEM", "effecttype": "Cure", "effectstattype": "All"},
            "Bell": {"type": "ITEM", "effecttype": "Revive", "effectvalue": 50},
            "Sweet": {"type": "ITEM", "effecttype": "StatIncrease", "effectstattype": "Level"},
            "Brick": {"type": "PART", "effecttype": "DamageHP"},
            "Stone": {"type": "PART"},
            "ItemCoupon": {"type": "ITEM", "spbaglimit": 99}})";
        ItemDefs::SetUp();
        mine.hpStat = theirs.hpStat = 100;
        mine.hp = theirs.hp = 100;
        // This is the highest level, which is why Sweet is refused in the first test; the test of
        // the outcomes lowers it to 50.
        mine.level = 100;
    }
    ~Item() override { ItemDefs::Remove(); }
    bool Use(const char* item) {
        // Sets the count instead of adding to it, so each use starts with exactly one and the bag
        // shows afterwards whether it was used up.
        bag[item] = 1;
        return ItemDefs::ApplyItemToKibbo(item, bag, mine, &theirs).isSuccess;
    }
    TestPlayer player;
    KibboData mine, theirs;
    ItemCounts bag;
    std::optional<std::string> text;
};

TEST_F(Item, WorksOnCreatures) {
    // Serum restores 20 but stops at hpStat, so 95 becomes 100. Full has the value 0, which
    // restores everything. Bell brings back 50 percent of 100. A refused item stays in the bag.
    const struct { const char* item; int hp, hpAfter; bool isPoisoned, isSuccess, isUsedUp;
    } cases[] = {
        {"Serum", 95, 100, false, true, true},  {"Serum", 10, 30, false, true, true},
        {"Full", 10, 100, false, true, true},   {"Bell", 0, 50, false, true, true},
        {"Soap", 50, 50, true, true, true},     {"Soap", 50, 50, false, false, false},
        {"Sweet", 50, 50, false, false, false},  // at the highest level already
        {"Stone", 50, 50, false, false, false},
    };
    for (const auto& c : cases) {
        mine.hp = c.hp;
        mine.isPoisoned = c.isPoisoned;
        EXPECT_EQ(Use(c.item), c.isSuccess) << c.item;
        EXPECT_EQ(mine.hp, c.hpAfter) << c.item;
        EXPECT_FALSE(mine.isPoisoned) << c.item;
        EXPECT_EQ(bag.contains(c.item), !c.isUsedUp) << c.item;
    }
    // Brick hurts the other side: theirs faints from full hp while mine is only the user.
    EXPECT_TRUE(Use("Brick"));
    EXPECT_TRUE(theirs.isFainted());
}

TEST_F(Item, TellWhatTheyHaveDone) {
    // The value is what really changed: Serum at 95 tells 5 and not its 20, and Sweet tells the
    // new level, 51. Soap does nothing here because mine isn't poisoned, so it has no text.
    const struct {
        const char* item;
        int hp, value;
        bool isTold, heals;
    } cases[] = {
        {"Serum", 95, 5, true, true},    {"Bell", 0, 50, true, true},   {"Recover", 50, 0, true, true},
        {"Sweet", 50, 51, true, false}, {"Soap", 50, 0, false, false}, {"Brick", 50, 0, false, false},
    };
    for (const auto& c : cases) {
        mine.hp = c.hp;
        mine.level = 50;
        bag[c.item] = 1;
        const ItemOutcome outcome = ItemDefs::ApplyItemToKibbo(c.item, bag, mine, &theirs);
        EXPECT_EQ(outcome.value, c.value) << c.item;
        EXPECT_EQ(outcome.Text("Your", "Plain").has_value(), c.isTold) << c.item;
        EXPECT_EQ(outcome.isHealing(), c.heals) << c.item;
        EXPECT_EQ(outcome.isLevelUp(), std::string("Sweet") == c.item);
    }
}

TEST_F(Item, Captures) {
    // At full hp the limit for Chip lies between 25.5 and 26.5 of 255, about a tenth. At 10 hp
    // even the highest draw catches, but one that has fainted can't be caught even with a draw of
    // 0.
    const struct { int hp; float draw; bool isCaught; } cases[] = {
        {100, 25.5f / 255, true}, {100, 26.5f / 255, false}, {10, 1, true}, {0, 0, false},
    };
    for (const auto& c : cases) {
        theirs.hp = c.hp;
        draws = {c.draw};
        EXPECT_EQ(Use("Chip"), c.isCaught) << c.hp;
        EXPECT_FALSE(bag.contains("Chip"));  // used up in any case
    }
    TestSurroundings game;
    // In the tutorial the same full hp and the worst draw still end in a capture.
    game.isTutorial = true;
    theirs.hp = 100;
    draws = {1};
    EXPECT_TRUE(Use("Chip"));
}

TEST_F(Item, RefusesWhatWouldDoNothing) {
    // Healing is refused at 0 hp and at full hp, while Bell needs exactly the fainted state.
    const struct { const char* item; int hp; bool isUseful;
    } cases[] = {
        {"Serum", 0, false}, {"Serum", 100, false}, {"Serum", 99, true},
        {"Bell", 1, false},  {"Bell", 0, true},     {"Chip", 100, true},
    };
    for (const auto& c : cases) {
        mine.hp = c.hp;
        EXPECT_EQ(ItemDefs::CheckCanApplyItemToKibbo(c.item, mine, text), c.isUseful) << c.item << c.hp;
    }
}

TEST_F(Item, AreDrawnByLocksAndRarity) {
    using Ids = std::vector<std::string>;
    // A rarity has to be greater than the roll: Full, with 30, misses at 30 and is drawn at 29.
    // Serum, with rarity 0, can't be drawn by any roll.
    draws = {0.3f};  // a roll of 30
    EXPECT_EQ(ItemDefs::GetIDs({.rarityCheck = true}), Ids{"Chip"});
    draws = {0.29f};
    EXPECT_EQ(ItemDefs::GetIDs({.rarityCheck = true}), (Ids{"Chip", "Full"}));
    // Serum waits for 3 badges, and the -1 of Full keeps it out of rewards altogether. Chip names
    // no requirement and passes.
    EXPECT_EQ(ItemDefs::GetIDs({.overrideStartingIds = Ids{"Chip", "Serum", "Full"}, .rewardBadgeLock = true}),
              Ids{"Chip"});
    // Both parts are excluded, which leaves nothing to draw. GetRandomID then drops the exclusion
    // in the caller's params and draws from the whole list, so a caller who keeps the params finds
    // the list gone.
    ItemIDListParams params{.excludeList = Ids{"Brick", "Stone"}, .definedType = eItemType::PART};
    EXPECT_EQ(ItemDefs::GetRandomID(params), "Brick");
    EXPECT_EQ(params.excludeList, std::nullopt);
}

TEST_F(Item, TheBagHasItsLimits) {
    constexpr auto kHere = eCampaignLocationType::DEFAULT;
    EXPECT_EQ(ItemDefs::ObtainItem("Chip", 2, kHere), 2);
    player.coins = 50;
    // nullopt means that the purchase went through; anything else is a refusal, and a refusal must
    // not cost coins. This one is the third Chip and fills the bag.
    EXPECT_EQ(ItemDefs::PurchaseItem("Chip", kHere), std::nullopt);
    EXPECT_EQ(player.coins, 0);
    EXPECT_NE(ItemDefs::PurchaseItem("Chip", kHere), std::nullopt);  // poor
    player.coins = 50;
    EXPECT_NE(ItemDefs::PurchaseItem("Chip", kHere), std::nullopt);  // full
    EXPECT_EQ(player.coins, 50);
    // A count above the limit of 3 is left as it is: nothing is added, but nothing is cut off
    // either.
    player.items["Chip"] = 9;
    EXPECT_EQ(ItemDefs::ObtainItem("Chip", 1, kHere), 0);
    EXPECT_EQ(player.items["Chip"], 9);
    // The limit is 0 in spite of the 99 in the table, and the refusal mustn't leave an entry of
    // zero in the bag.
    EXPECT_EQ(ItemDefs::BagLimit("ItemCoupon"), 0);
    EXPECT_EQ(ItemDefs::ObtainItem("ItemCoupon", 1, kHere), 0);
    EXPECT_FALSE(player.items.contains("ItemCoupon"));
    ItemDefs::RemoveItem("Chip", 9, kHere);
    EXPECT_FALSE(player.items.contains("Chip"));
}
