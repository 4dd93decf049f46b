#include <gtest/gtest.h>

#include "app/SharedStatInfo.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "content/QuestDefs.h"
#include "engine/core/Engine.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "tests/support/TestGame.h"

// Who presses nothing but Space pays nothing, wherever something is sold. Who wants to buy by keys does so with a few more.
class TappingOn : public testing::Test {
protected:
    struct Seller {
        const char* screen;
        const char* keysToBuy;
    };

    // Long enough to get out of each of these screens, and to see everything that was bought.
    void TapOn() {
        for (int press = 0; press < 40; ++press) {
            game.Do("key Space");
            game.Step(.3);
        }
    }
    void Press(const std::string& keys) {
        std::istringstream list(keys);
        for (std::string key; list >> key; game.Step(1.2)) game.Do("key " + key);
    }
    // A server where newcomers are rich.
    static std::filesystem::path Prepare(const std::filesystem::path& profile) {
        SetEvents(profile / "server", {{"sale", 190}, {"roaming", 1}});
        std::ifstream file("server/config/accounts.json");
        Json::Value accounts = Json::Value::parse(file);
        accounts["gifts"]["coupons"] = accounts["gifts"]["coins"] = 5000;
        std::ofstream(profile / "server/config/accounts.json") << accounts;
        return profile;
    }
    // Coins, coupons, items and Kibbos.
    static std::array<int, 4> Belongings() {
        const MPPlayerData* online = App::net->player->data.get();
        const auto sum = [](const auto& items) {
            int count = 0;
            for (const auto& [id, held] : items) count += held;
            return count;
        };
        if (online)
            return {online->coins, online->coupons, sum(online->items), static_cast<int>(online->kibboies.size())};
        return {PlayerDefs::CoinCount(), PlayerDefs::CouponCount(), sum(PlayerDefs::playerItems()),
                PlayerDefs::PlayerTotalKibboCount()};
    }
    static bool HasLess(const std::array<int, 4>& before) {
        return !std::ranges::equal(Belongings(), before, std::ranges::greater_equal{});
    }
    void Visit(const std::string& world, const std::string& screen) {
        ASSERT_TRUE(game.Reach(world)) << "one taps on within " << game.Current();
        game.Do("over " + screen);
        ASSERT_TRUE(game.Reach(screen)) << game.Current();
        game.Step(.5);
    }
    void VisitAll(const std::string& world, const std::vector<Seller>& sellers) {
        for (const Seller& seller : sellers) {
            SCOPED_TRACE(seller.screen);
            Visit(world, seller.screen);
            const auto before = Belongings();
            TapOn();
            EXPECT_FALSE(HasLess(before));

            Visit(world, seller.screen);
            Press(seller.keysToBuy);
            for (int wait = 0; wait < 50 && Belongings() == before; ++wait) game.Step(.1);
            game.Step(1);
            const auto after = Belongings();
            EXPECT_NE(after, before) << "nothing was bought";
            TapOn();
            EXPECT_FALSE(HasLess(after)) << "once is enough";
        }
    }

    const TemporaryFolder folder;
    TestGame game{Prepare(folder)};
};

TEST_F(TappingOn, PaysNothingInTheCampaign) {
    game.Do("sample");
    game.Do("campaign");
    VisitAll("WorldState", {{"SalesmanZorvItemsState", "Space Right Space"},
                            {"GachaState", "Left Space Down Space"},
                            {"TournamentDirtyZorvState", "Up Space"},
                            {"InvestmentState", "Space Right Space"}});
}

TEST_F(TappingOn, PaysNothingOnline) {
    game.Do("online Ulf");
    game.Do("experienced");
    game.Do("open MPWorldState");
    ASSERT_TRUE(game.Reach("MPZoraSalePopupState"));
    game.Do("key Escape");
    VisitAll("MPWorldState", {{"MPSalesmanZorvItemsState", "Space Right Space"},
                              {"MPGachaState", "Left Left Left Space Down Space"},
                              {"MPMovingKibbosPopupState", "Down Left Space Space Left Space"},
                              {"MPZoraSaleActiveState", "Space Left Space Left Space"}});
}

TEST_F(TappingOn, GivesNothingAwayForAQuest) {
    game.Do("sample");
    game.Do("campaign Zenhold:ZenholdPortal");
    ASSERT_TRUE(game.Reach("WorldState"));
    QuestGiverNode* giver = Engine::Get().FindAll<QuestGiverNode>().front();
    const std::string wanted = QuestDefs::SolutionIDs(giver->data()->id).front();
    ItemCounts& items = PlayerDefs::playerItems();
    items = {{wanted, 1}};
    PlayerDefs::RemoveCoupon(PlayerDefs::CouponCount());  // which would be the first thing in the bag
    for (const char* keys : {"", "Space Right Space"}) {
        SCOPED_TRACE(keys);
        ASSERT_EQ(items[wanted], 1);
        SharedStatInfo::bagInfo =
            std::make_shared<BagInfo>(BagInfo{PlayerDefs::CurrentParty(), &items, eBagFromState::QUEST, giver, {}});
        App::states->OpenAbove("BagState");
        ASSERT_TRUE(game.Reach("BagState"));
        game.Step(1);
        Press(keys);
        TapOn();
        ASSERT_TRUE(game.Reach("WorldState"));
    }
    EXPECT_FALSE(items.contains(wanted)) << "who wants to can give it";
}
