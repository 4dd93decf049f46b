/*
 * Checks how rewards are made up from battles, crates, products, server messages and gacha pulls,
 * and how the gacha catalogue is read. A fixture loads tiny creature, item and trainer tables, and
 * tests set the random draws in advance so that results are exact. Reward lists are turned into
 * one line of text, which makes type, order and number of entries comparable at once. The
 * definitions are static, so the fixture loads them for each test and removes them afterwards.
 */
#include <gtest/gtest.h>

#include "content/ItemDefs.h"
#include "content/Json.h"
#include "content/KibboDefs.h"
#include "content/RewardsDefs.h"
#include "content/TrainerDefs.h"
#include "engine/core/Engine.h"
#include "tests/support/Rules.h"

using enum eRewardType;

// Four species, one of each division, and a common and a rare item.
class Reward : public Rules {
protected:
    Reward() {
        tables["KibboInfo"] =
            R"({"K1": {"division": 1, "includeingacha": true}, "K2": {"division": 2, "includeingacha": true},
                                  "K3": {"division": 3, "includeingacha": true},
                                  "K4": {"division": 4, "includeingacha": true}})";
        tables["ItemInfo"] = R"({"Common": {"type": "PART", "rarity": 100}, "Rare": {"type": "ITEM", "rarity": 10}})";
        tables["TrainerInfo"] =
            R"({"T": {"content": [{"quantity": 0, "reward": "COIN"}, {"quantity": 200, "reward": "COIN"},
                                                      {"quantity": 2, "reward": "BADGE"}]}})";
        // The tables must be filled before this point, because set-up reads them.
        KibboDefs::SetUp();
        ItemDefs::SetUp();
        TrainerDefs::SetUp();
    }
    ~Reward() override {
        KibboDefs::Remove();
        ItemDefs::Remove();
        TrainerDefs::Remove();
    }
    // "COIN 105, ITEM Common"
    static std::string Describe(const RewardList& rewards) {
        std::string text;
        for (const auto& reward : rewards) {
            // The id wins if there is one, then a nonzero intId, then the amount. An amount is
            // therefore invisible in the text of a reward that has an id.
            text += (text.empty() ? "" : ", ") + std::string(NameOf(reward->type)) + " " +
                    reward->id.value_or(std::to_string(reward->intId ? reward->intId : reward->amountOffered));
        }
        return text;
    }
    static std::vector<ProductContentData> Kibboies(int quantity, int guarantee) {
        return {{quantity, KIBBO, ProductContentParametersData{.divisionGuarantee = guarantee}}};
    }
    TestPlayer player;
    TestSurroundings game;
};

TEST_F(Reward, OfBattlesAndCrates) {
    KibboData defeated;
    defeated.level = 7;
    // 105 coins at level 7 and 150 for the trainer at level 10 below are both 15 per level.
    EXPECT_EQ(Describe(RewardsDefs::GetWildKibboReward(defeated)), "COIN 105, ITEM Common");
    // The row with quantity 0 leaves no "COIN 0" behind, the fixed 200 stays as it is, and a
    // quantity of 2 badges becomes two rewards of one.
    EXPECT_EQ(Describe(RewardsDefs::GetTrainerReward("T", 10)), "COIN 150, COIN 200, BADGE 1, BADGE 1");
    player.badges = 3;
    EXPECT_EQ(Describe(RewardsDefs::GetItemCrateReward()), "COIN 130, ITEM Common, COUPON 1");
    // With these draws the last place in the crate holds an item instead of the coupon; coins and
    // first item stay the same.
    draws = {0, 0, 0.06f, 0};
    EXPECT_EQ(Describe(RewardsDefs::GetItemCrateReward()), "COIN 130, ITEM Common, ITEM Rare");
    // In the tutorial world the crate is fixed: one chip and no coins, although the item table
    // above does not even list that chip.
    game.worldID = "Tutorial";
    EXPECT_EQ(Describe(RewardsDefs::GetItemCrateReward()), "ITEM ItemKibboChip");
}

TEST_F(Reward, OfProducts) {
    const auto get = [](const std::vector<ProductContentData>& contents) {
        return Describe(RewardsDefs::GetProductRewardDatas(eRewardSource::PURCHASE, contents, nullptr));
    };
    // The guarantee picks the division, and K2 is the only creature in division 2, so three pulls
    // give it three times.
    EXPECT_EQ(get(Kibboies(3, 2)), "KIBBO K2, KIBBO K2, KIBBO K2");
    // Council badges are split into single rewards, a trophy carries its id, and HEAL adds nothing
    // to the list.
    EXPECT_EQ(get({{2, COUNCIL_BADGE, {}}, {1, TROPHY, ProductContentParametersData{.ids = {{"Cup"}}}}, {5, HEAL, {}}}),
              "COUNCIL_BADGE 1, COUNCIL_BADGE 1, TROPHY Cup");
    // The id and the guarantee must both hold. K1 is of division 1, not 4, so nothing is left to
    // give.
    EXPECT_EQ(get({{1, KIBBO, ProductContentParametersData{.ids = {{"K1"}}, .divisionGuarantee = 4}}}), "");
}

TEST_F(Reward, OfServersAreSensible) {
    const auto get = [](const char* text) {
        // Same order as for real server content: read the list, cut it down to sensible entries,
        // then make rewards.
        const auto contents = ProductContentData::Sensible(ProductContentData::ReadList(Json::Parse(text)));
        return RewardsDefs::GetProductRewardDatas(eRewardSource::BRAZE_REWARD, contents, nullptr);
    };
    // Only two entries survive. Dropped are the negative amount, the council badge with an id, the
    // bare 5, the entry without a reward and the unknown item. In the last entry the unknown id is
    // passed over and K1 is used.
    EXPECT_EQ(Describe(get(R"([{"quantity": -5000, "reward": "COIN"}, {"quantity": 20, "reward": "COUPON"},
        {"quantity": 1, "reward": "COUNCIL_BADGE", "parameters": {"ids": ["7"]}}, 5, {"quantity": 1},
        {"quantity": 1, "reward": "ITEM", "parameters": {"ids": ["NoSuchItem"]}},
        {"quantity": 1, "reward": "KIBBO", "parameters": {"ids": ["NoSuchKibbo", "K1"], "level": 2000000000}}])")),
              "COUPON 20, KIBBO K1");
    // The limit of 100 holds for the whole list, not per entry: 200000 rewards are asked for here.
    EXPECT_EQ(get(R"([{"quantity": 100000, "reward": "ITEM"}, {"quantity": 100000, "reward": "KIBBO"}])").size(), 100u);
    // Levels are capped at 100 when the creature is made, whatever number comes in.
    EXPECT_EQ(KibboDefs::GetNewKibboData("K1", 2'000'000'000, eIVSetUp::NONE, eEVSetUp::NONE)->level, 100);
}

TEST_F(Reward, OfGachaPulls) {
    GachaParams params{.dropRates = {80, 12, 6, 2}};
    // The rates add up to 100 and the draw acts like a roll from 0 to 100: 80.5 / 101 still falls
    // into the first rate of 80, while 81.5 / 101 is past it and gives division 2. A draw of
    // exactly 1 must still land in the last division. A guarantee of 3 overrides a draw that would
    // otherwise give K1.
    const struct { float draw; int guarantee; const char* kibbo;
    } cases[] = {
        {0, 0, "KIBBO K1"}, {80.5f / 101, 0, "KIBBO K1"}, {81.5f / 101, 0, "KIBBO K2"},
        {1, 0, "KIBBO K4"}, {0, 3, "KIBBO K3"},
    };
    for (const auto& c : cases) {
        draws = {c.draw, 0};
        EXPECT_EQ(Describe(RewardsDefs::GetProductRewardDatas(eRewardSource::GACHA, Kibboies(1, c.guarantee), &params)),
                  c.kibbo);
    }
    // Rates that are all zero leave nothing to roll for; the pull still has to yield a creature,
    // from the first division.
    params.dropRates = {0, 0, 0, 0};
    EXPECT_EQ(Describe(RewardsDefs::GetProductRewardDatas(eRewardSource::GACHA, Kibboies(1, 0), &params)), "KIBBO K1");
}

TEST_F(Reward, FeaturedCreaturesReplaceLesserOnes) {
    // Builds a new list per call, so a replacement made by the first check cannot show up in the
    // second.
    const auto rewards = [] {
        RewardList list;
        for (const char* id : {"K1", "K4", "K2"})
            list.push_back(std::make_shared<RewardData>(eRewardSource::GACHA, KIBBO, 1, id));
        return list;
    };
    GachaPromotionData promotion;
    promotion.kibboies = {{.id = "K3"}};
    // One featured creature replaces one reward: K1 gives way to K3, while K2 stays although its
    // division is lower too. K4 is of a higher division and must never be lost.
    EXPECT_EQ(Describe(RewardsDefs::ApplyGachaPromotionToRewards(rewards(), &promotion, 1)),
              "KIBBO K3, KIBBO K4, KIBBO K2");
    // With 0 as the last argument a draw of 0.5 replaces nothing.
    draws = {0.5f};
    EXPECT_EQ(Describe(RewardsDefs::ApplyGachaPromotionToRewards(rewards(), &promotion, 0)),
              "KIBBO K1, KIBBO K4, KIBBO K2");
}

TEST_F(Reward, SortsByWorth) {
    RewardList rewards;
    const auto add = [&](eRewardType type, const char* id) {
        rewards.push_back(std::make_shared<RewardData>(eRewardSource::NONE, type, 1, id));
    };
    add(KIBBO, "K1"), add(ITEM, "Rare"), add(KIBBO, "K3"), add(COIN, "x"), add(ITEM, "Common");
    // Type counts first: coins, then items, then creatures. Within items the higher rarity number
    // is the lesser one, so Common with 100 comes before Rare with 10; creatures go by division.
    EXPECT_EQ(Describe(RewardsDefs::SortRewardDatasWorstFirst(rewards)),
              "COIN x, ITEM Common, ITEM Rare, KIBBO K1, KIBBO K3");
    EXPECT_EQ(Describe(RewardsDefs::SortRewardDatasBestFirst(rewards)),
              "KIBBO K3, KIBBO K1, ITEM Rare, ITEM Common, COIN x");
}

TEST(Gacha, ReadsTheCatalogue) {
    Engine engine;
    TestSurroundings game;
    game.now = 1000;
    // Anything but a JSON object is refused, and that includes valid JSON such as a list or null.
    // An empty object is accepted and gets the default rates.
    for (const char* nothing : {"", "{", "[]", "null"}) EXPECT_FALSE(GachaData::LoadFromJsonStr(nothing)) << nothing;
    const auto plain = GachaData::LoadFromJsonStr("{}");
    ASSERT_TRUE(plain);
    EXPECT_EQ(plain->dropRates, (std::vector{80, 12, 6, 2}));
    // Without a promotion there is nothing to expire.
    EXPECT_FALSE(plain->HasPromotionExpired());

    // Mixes both spellings of an entry, amount with type and quantity with reward, and ranges that
    // have too few or too many numbers.
    const auto data = GachaData::LoadFromJsonStr(R"({"drop_rates": [1, 2], "unknown": 1,
        "gacha_promo": {"period": [0, 999], "gacha_promo_content": [
            {"kibbo_id": "K1", "level": [5]}, {"item_id": "I", "hp": [1, 2, 3]}]},
        "gacha": [{"gacha_id": "G", "cost": 3, "gacha_content": [{"amount": 3, "type": "KIBBO"},
            {"quantity": 1, "reward": "KIBBO", "parameters": {"division": 3}}, {"quantity": 2, "reward": "ITEM"}]}]})");
    ASSERT_TRUE(data && data->promotionData && data->productDatas.size() == 1);
    EXPECT_EQ(data->dropRates.size(), 2u);
    // The period ends at 999 and the clock stands at 1000.
    EXPECT_TRUE(data->HasPromotionExpired());
    // One number is no range, so the level stays unset. Of three numbers the first two count, and
    // the third is ignored.
    EXPECT_FALSE(data->promotionData->kibboies[0].kibboLevel);
    EXPECT_EQ(data->promotionData->kibboies[1].kibboHp, Range(1, 2));
    const GachaProductData& product = data->productDatas[0];
    // 3 from the entry without a division plus 1 from the one with division 3. Counting by
    // division leaves the first entry out, so division 3 has 1.
    EXPECT_EQ(product.GetGuaranteedKibboCount(), 4);
    EXPECT_EQ(product.GetGuaranteedKibboCountForDivision(3), 1);
    EXPECT_EQ(product.GetGuaranteedKibboCountForDivision(2), 0);
    EXPECT_EQ(product.GetGuaranteedItemCount(), 2);
    // Unlike a catalogue without a promotion, a promotion without a period counts as over.
    EXPECT_TRUE(GachaPromotionData().HasExpired());
}
