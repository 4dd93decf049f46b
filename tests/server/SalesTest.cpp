/*
 * Takes a player through sales that run in phases: she buys with coupons, and a purchase earns a
 * battle against Quenna. Enter signs Anna in, sets her coupons and waits for the active phase; the
 * other helpers need her signed in. Await moves the server's clock from one phase to the next, and
 * Fight plays a battle whose winner is settled beforehand by the strength of Anna's team. The
 * tests compare the sale as her game sees it with the records on the server, also after a restart.
 * The last one needs no player and checks the configured sales themselves.
 */
#include "content/multiplayer/MPItemDefs.h"
#include "content/KibboDefs.h"
#include "content/ProductContentData.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPZoraSaleData.h"
#include "net/wire/ZoraSale.h"
#include "server/accounts/Players.h"
#include "server/events/Sales.h"
#include "tests/server/ServerTest.h"
#include "tools/crowd/CrowdFighter.h"

using enum eMPBattleTurnResult;

// A sale in the first world, and somebody with coupons.
class SalesTest : public ServerTest {
protected:
    static constexpr double kHour = 3600;

    SalesTest() : anna(NewPlayer()), annas(*anna) {}

    // Asks anew each time, because phase, price of the pack and battles left change during a sale.
    Task<MPZoraSaleData> Listed() {
        MPZoraSaleData sale;
        sale.SetFromDict(*(co_await anna->Ask(GetZoraSales{})).event_data);
        co_return sale;
    }
    // Until a sale is in that phase.
    Task<MPZoraSaleData> Await(eLTEPhase phase) {
        // Returns at once if the phase is already there. Otherwise it goes one second past the
        // next change and looks again, phase by phase, if need be into the next sale.
        for (;;) {
            MPZoraSaleData sale = co_await Listed();
            if (sale.phase == phase) co_return sale;
            server->schedule.Advance(sale.nextStateTimestamp.seconds - server->schedule.Now() + 1);
        }
    }
    Task<MPZoraSaleData> Enter(int coupons = 100) {
        co_await anna->Enter("Anna");
        RecordOf().coupons = coupons;
        co_return co_await Await(eLTEPhase::ACTIVE);
    }
    // A reference into the server's records, so tests can read a value through it or set one
    // directly.
    PlayerRecord& RecordOf() { return server->Get<Players>().records.Change(anna->playerId); }
    // Needs a battle that was earned by a purchase. The first deck is made far too strong or far
    // too weak, so that chance doesn't decide the outcome.
    Task<void> Fight(const std::string& event, bool hasToWin) {
        Players& players = server->Get<Players>();
        for (const std::string& id : players.records.Find(anna->playerId)->decks[0]) {
            KibboData& kibbo = players.kibbos.Change(id).data;
            // The losing value outweighs the winning ones of two earlier fights together, 20000
            // against 5000 + 5000, as the first test fights twice to win and then once to lose.
            for (const char* stat : {"Attack", "Speed", "Defense"}) kibbo.AddStateBonus(stat, hasToWin ? 5000 : -20000);
            // An earlier battle may have left the team hurt or beaten.
            kibbo.ReviveFull();
        }
        co_await anna->Ask(FightQuenna{event});
        co_await annas.Begin();
        do {
            if (annas.outcome == CONTINUE) co_await annas.Move(annas.Attack());
            else co_await annas.MoveAtRandom();
            co_await annas.HearResult();
        } while (!annas.isOver());
    }
    int KibboiesOf(const std::string& species) {
        Players& players = server->Get<Players>();
        return static_cast<int>(std::ranges::count_if(players.kibbos.Of(anna->playerId), [&](const std::string& id) {
            return players.kibbos.Find(id)->data.id == species;
        }));
    }

    // Declared before the fighter, which is built from it in the constructor.
    const std::unique_ptr<CrowdPlayer> anna;
    CrowdFighter annas;
};

// Three purchases and three battles: the first wins the Kibbo, the second coins, and the third is
// lost on purpose.
TEST_F(SalesTest, WhoBuysMayFightOnceForTheKibboAndThenForCoins) {
    Tell([&]() -> Task<void> {
        const MPZoraSaleData sale = co_await Enter();
        const std::string prize = server->Get<Sales>().running().prize;
        EXPECT_EQ(co_await CodeOf(*anna, FightQuenna{sale.id}), "FAILED") << "nothing bought yet";
        // Two refusals with the other half of the request in order: first an item that this sale
        // doesn't offer, then a sale that isn't running.
        EXPECT_EQ(co_await CodeOf(*anna, BuyZoraSaleItem{sale.id, "ItemTinCan"}), "ITEM_ID_INVALID");
        EXPECT_EQ(co_await CodeOf(*anna, BuyZoraSaleItem{"sale-0", sale.items[0].id}), "EVENT_INACTIVE");

        const auto bought = co_await anna->Ask(BuyZoraSaleItem{sale.id, sale.items[0].id});
        EXPECT_EQ(bought.coupons, 100 - sale.items[0].cost);
        EXPECT_EQ(bought.result.item_id, sale.items[0].item_id);
        // She might already have one of that species, so the test looks for one more and not for
        // exactly one.
        const int before = KibboiesOf(prize);
        co_await Fight(sale.id, true);
        EXPECT_EQ(annas.outcome, WIN);
        EXPECT_EQ(annas.enemy.kibboies.size(), annas.self.kibboies.size());
        EXPECT_EQ(KibboiesOf(prize), before + 1);
        // The battle used up what the purchase had earned; the sale still runs, but another fight
        // needs another purchase.
        EXPECT_EQ(co_await CodeOf(*anna, FightQuenna{sale.id}), "FAILED") << "one battle for each purchase";

        co_await anna->Ask(BuyZoraSaleItem{sale.id, sale.items[0].id});
        // Read after the purchase and before the battle, so the gain can only come from what
        // follows.
        const int coins = RecordOf().coins;
        co_await Fight(sale.id, true);
        EXPECT_EQ(KibboiesOf(prize), before + 1) << "once";
        EXPECT_GT(RecordOf().coins, coins);

        // Refilled because two purchases have already been paid for.
        RecordOf().coupons = 100;
        RecordOf().streak = 4;
        co_await anna->Ask(BuyZoraSaleItem{sale.id, sale.items[0].id});
        co_await Fight(sale.id, false);
        EXPECT_EQ(annas.outcome, LOSE);
        EXPECT_EQ(RecordOf().streak, 4) << "she is no opponent whom one has to beat in a row";
    });
}

// Starts without coupons to see the refusal, then with exactly the price, which must leave
// nothing.
TEST_F(SalesTest, ThePackIsSoldOnceAndWhatIsPaidSurvivesARestart) {
    std::string event;
    Tell([&]() -> Task<void> {
        const MPZoraSaleData sale = co_await Enter(0);
        event = sale.id;
        EXPECT_EQ(co_await CodeOf(*anna, BuyZoraSalePack{event}), "NOT_ENOUGH_COUPONS");
        RecordOf().coupons = sale.pack_cost;
        const auto bought = co_await anna->Ask(BuyZoraSalePack{event});
        EXPECT_EQ(bought.coupons, 0);
        EXPECT_GE(bought.result.size(), sale.pack_content.size());
        co_await anna->Ask(FightQuenna{event});  // the server ends before this battle does
        co_await annas.Begin();
    });
    const std::string secret = anna->secret;
    Restart();
    const auto again = NewPlayer();
    // The secret signs this connection in as Anna. It asks for the sales itself, since Listed
    // speaks through the old one.
    again->secret = secret;
    Tell([&]() -> Task<void> {
        co_await again->SignIn();
        co_await again->Join("1");
        MPZoraSaleData sale;
        sale.SetFromDict(*(co_await again->Ask(GetZoraSales{})).event_data);
        EXPECT_EQ(sale.id, event);
        EXPECT_EQ(sale.pack_cost, 0) << "sold";
        // The battle had begun but not ended when the server stopped, so it isn't used up, and the
        // request at the end is granted again.
        EXPECT_EQ(sale.battles, 1) << "still to be fought";
        EXPECT_EQ(co_await CodeOf(*again, BuyZoraSalePack{event}), "ALREADY_CLAIMED");
        co_await again->Ask(FightQuenna{event});
    });
}

// Puts Anna into a battle before the sale closes. The first grace phase refuses purchases but lets
// the battle go on; at the kickout it is over.
TEST_F(SalesTest, TheEndOfTheSaleLeavesTheVictoryToWhoeverStillFights) {
    Tell([&]() -> Task<void> {
        const MPZoraSaleData sale = co_await Enter();
        co_await anna->Ask(BuyZoraSaleItem{sale.id, sale.items[0].id});
        co_await anna->Ask(FightQuenna{sale.id});
        co_await annas.Begin();
        co_await anna->Ask(ReadyForBattleMove{annas.battleId});
        co_await Await(eLTEPhase::GRACE_NO_NEW_BATTLES);
        EXPECT_EQ(co_await CodeOf(*anna, BuyZoraSaleItem{sale.id, sale.items[0].id}), "EVENT_INACTIVE");
        EXPECT_TRUE(server->Get<Battles>().IsFighting(anna->playerId));
        co_await Await(eLTEPhase::GRACE_KICKOUT);
        EXPECT_FALSE(server->Get<Battles>().IsFighting(anna->playerId));
        const MPZoraSaleData next = co_await Await(eLTEPhase::BUILD_UP);
        // The clock has run on into another sale, where nothing carries over: no battles are left,
        // and the pack has a price again.
        EXPECT_NE(next.id, sale.id);
        EXPECT_EQ(next.battles, 0);
        EXPECT_GT(next.pack_cost, 0);
    });
}

// Looks up each id that the rules name, so a misspelt one fails here with its name and not when
// somebody buys it.
TEST_F(SalesTest, EverySaleHasGoodsThatExist) {
    for (const SaleRules::Sale& sale : server->Get<Sales>().rules.sales) {
        for (const auto& offer : sale.items) EXPECT_TRUE(MPItemDefs::Contains(offer.item_id)) << offer.item_id;
        for (const std::string& species : sale.team) EXPECT_TRUE(KibboDefs::GetNewKibboData(species, 5, eIVSetUp::RANDOM, eEVSetUp::NONE)) << species;
        EXPECT_TRUE(KibboDefs::GetNewKibboData(sale.prize, 5, eIVSetUp::RANDOM, eEVSetUp::NONE)) << sale.prize;
        EXPECT_EQ(sale.team.size(), 5u);
        // The pack's contents are checked by kind. Parts that are neither item, Kibbo nor avatar
        // are passed over.
        for (const ProductContentData& part : ProductContentData::ReadList(sale.pack.contents)) {
            const std::string id = part.FirstId().value_or("");
            if (part.rewardType == eRewardType::ITEM) EXPECT_TRUE(MPItemDefs::Contains(id)) << id;
            if (part.rewardType == eRewardType::KIBBO) EXPECT_TRUE(KibboDefs::GetNewKibboData(id, 5, eIVSetUp::RANDOM, eEVSetUp::NONE)) << id;
            if (part.rewardType == eRewardType::AVATAR) EXPECT_TRUE(MPPlayerAvatarDefs::Contains(id)) << id;
        }
    }
}
