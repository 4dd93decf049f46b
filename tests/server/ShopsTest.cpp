/*
 * Plays whole conversations between test players and a running server and checks that coins,
 * coupons and items change by what was answered. Tests talk through Ask, or CodeOf when a refusal
 * is expected, inside a coroutine given to Tell. They then compare the reply with the server's own
 * record, which the fixture reads directly. Time is moved by hand through the server's schedule,
 * and several tests restart the server on the same database to see what outlasts it. A player has
 * to register or sign in before their record can be read.
 */
#include <cmath>
#include <fstream>

#include "content/GachaData.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "engine/core/Choice.h"
#include "net/wire/Shops.h"
#include "server/accounts/Deeds.h"
#include "server/accounts/Rewards.h"
#include "tests/server/ServerTest.h"

// Helpers shared by the tests below: two read the stored state behind the protocol's back, one
// puts rewards straight into it, and one builds a receipt. Because the reading goes past the
// replies, a test notices a reply that says one thing while the record says another.
class Shops : public ServerTest {
protected:
    // Hands out a reward without any request, so a test can set up a balance without depending on
    // the shop it is about to check. It goes through Rewards and so follows its rules, including
    // what happens to items that no longer fit.
    void Give(const CrowdPlayer& player, eRewardType type, int amount, std::optional<std::string> id = {}) {
        // Run wraps the change as a piece of the server's own work, instead of changing the tables
        // from outside.
        server->Run([&] { server->Get<Rewards>().Give(player.playerId, {eRewardSource::NONE, type, amount, id}); });
    }
    // Looks the player up by playerId and dereferences the result unchecked, so the player must
    // have an account by then. What comes back is a reference into the server's table: copy what
    // has to be compared later, and don't hold it over a Restart.
    const PlayerRecord& RecordOf(const CrowdPlayer& player) {
        return *server->Get<Players>().records.Find(player.playerId);
    }
    // Counts one kind of item in the stored bag, not in what the client was told.
    int Held(const CrowdPlayer& player, const std::string& item) {
        return MPItemDefs::ItemsIndividualCount(RecordOf(player).items, item);
    }
    // Builds a trial receipt. The order number stands both in the receipt and as the transaction
    // id, so two calls with the same order are the same purchase even if the product differs.
    static ValidatePurchase Purchase(const CrowdPlayer& player, const std::string& order, const std::string& product) {
        return {.secret = player.secret,
                .platform = "google",
                .sessionID = player.sessionId,
                .receipt = {"trial", {{"orderId", order}, {"productId", product}}},
                .transaction_id = order};
    }
};

// Each refusal is provoked by one cause and must name it, since the client can only explain what
// the code tells it.
TEST_F(Shops, WhatTheTablesSayIsTakenAndARefusalSaysWhy) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        // Coins and the count of serums are read before buying, because a new player may start
        // with some of either. After the second round the reply must say coins - 2 * cost and held
        // + 2.
        const int coins = RecordOf(*anna).coins, cost = MPItemDefs::Cost("ItemSerum");
        const int held = Held(*anna, "ItemSerum");
        for (int bought = 1; bought <= 2; ++bought) {
            const BuyItemResponse reply = co_await anna->Ask(BuyItem{"ItemSerum"});
            EXPECT_EQ(reply.coins, coins - bought * cost);
            EXPECT_EQ(reply.result.quantity, held + bought);
        }
        // Ten more on top of the two just bought fill the bag to its limit, so the next purchase
        // fails for want of room and not of coins.
        Give(*anna, eRewardType::ITEM, 10, "ItemSerum");
        EXPECT_EQ(co_await CodeOf(*anna, BuyItem{"ItemSerum"}), "ITEM_LIMIT");
        EXPECT_EQ(co_await CodeOf(*anna, BuyItem{"ItemLastChip"}), "PLAYER_LEVEL");
        EXPECT_EQ(co_await CodeOf(*anna, BuyItem{"ItemTinCan"}), "ITEM_INVALID");
        EXPECT_EQ(co_await CodeOf(*anna, BuyItem{"ItemCrown"}), "ITEM_ID_INVALID");
        EXPECT_EQ(co_await CodeOf(*anna, BuyAvatar{"AvatarScaldrin"}), "INSUFFICIENT_COINS");
        EXPECT_EQ(co_await CodeOf(*anna, BuyAvatar{"AvatarNobody"}), "PLAYER_AVATAR_ID_INVALID");

        // The gift is the full price, so it suffices whatever she had left. The balance is read
        // after it, and both rounds must answer with the same number: the first one pays, the
        // second changes nothing.
        Give(*anna, eRewardType::COIN, MPPlayerAvatarDefs::Cost("AvatarScaldrin"));
        const int before = RecordOf(*anna).coins;
        for (int i = 0; i < 2; ++i) {  // whoever has it doesn't pay again
            const BuyAvatarResponse reply = co_await anna->Ask(BuyAvatar{"AvatarScaldrin"});
            EXPECT_EQ(reply.coins, before - MPPlayerAvatarDefs::Cost("AvatarScaldrin"));
        }
        // Buying also puts the avatar on, which the reply's coins alone would not show.
        EXPECT_EQ(RecordOf(*anna).avatarId, "AvatarScaldrin");
    });
}

TEST_F(Shops, WhatMakesAKibboStrongerInTheCampaignDoesSoOnline) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        const std::string kibbo = RecordOf(*anna).ActiveDeck().front();
        // A copy, not a reference, so that the items used below can't change the values they are
        // compared with.
        const KibboData before = server->Get<Players>().kibbos.Find(kibbo)->data;
        // What effect_value means depends on the item: for the first three it is the amount added,
        // for the homework it is the level reached. A kibbo of level 4 would therefore be told 5,
        // not 1.
        const std::map<std::string, int> effects{{"ItemProteinBar", 2},
                                                 {"ItemWoollyVest", 2},
                                                 {"ItemFastLaces", 2},
                                                 {"ItemGoldenHomework", before.level + 1}};
        for (const auto& [item, told] : effects) {
            // Each item is given just before it is used, so a count of zero afterwards shows that
            // using it took exactly that one.
            Give(*anna, eRewardType::ITEM, 1, item);
            EXPECT_TRUE(MPItemDefs::UseOnSelf(item)) << item << " asks for whom it is";
            const auto reply = co_await anna->Ask(UseItem{kibbo, item});
            EXPECT_TRUE(reply.is_success) << item;
            EXPECT_EQ(reply.effect_value, told) << item;
            EXPECT_EQ(Held(*anna, item), 0);
        }
        // Looked up afresh after all four items. The attack bonus must have grown by 2 in total,
        // so an item meant for another stat that also raised attack would be noticed here.
        const KibboData& after = server->Get<Players>().kibbos.Find(kibbo)->data;
        EXPECT_EQ(after.attackStatBonus, before.attackStatBonus + 2);
        EXPECT_EQ(after.level, before.level + 1);
    });
}

TEST_F(Shops, WhatIsAskedForAgainByItsIdHappensOnce) {
    auto anna = NewPlayer();
    // The ids are made by the test and kept outside the coroutine, because the same two have to be
    // sent again after the restart.
    const std::string registration = NewRequestId(), purchase = NewRequestId();
    BuyItemResponse bought;
    Tell([&]() -> Task<void> {
        // Registering is done by hand instead of with Enter, so that it can carry a known request
        // id. Secret and player id then have to be copied over before SignIn can use them.
        const auto account = co_await anna->Ask(Register{"Anna", {"AvatarZorvDefault"}}, registration);
        anna->secret = account.secret;
        anna->playerId = account.player_id;
        co_await anna->SignIn();
        bought = co_await anna->Ask(BuyItem{"ItemSerum"}, purchase);
        // With 1000 coins more in the record, an answer worked out anew would show a different
        // balance. Getting bought.coins again shows that the first answer was kept and sent once
        // more.
        Give(*anna, eRewardType::COIN, 1000);  // whatever happens meanwhile
        server->schedule.Advance(300);
        EXPECT_EQ((co_await anna->Ask(BuyItem{"ItemSerum"}, purchase)).coins, bought.coins);
        EXPECT_EQ(Held(*anna, "ItemSerum"), bought.result.quantity);
    });
    // The server was killed before it could answer.
    const std::string secret = anna->secret, playerId = anna->playerId;
    // The answers have to come from the disk now. Secret and player id were copied just above
    // because anna is replaced by a fresh client that knows neither.
    Restart();
    anna = NewPlayer();
    const auto ben = NewPlayer();
    Tell([&]() -> Task<void> {
        // The same id must lead to the account made before the restart. A different secret here
        // would mean a second account, and the first would be lost to a player whose answer didn't
        // arrive.
        const auto account = co_await anna->Ask(Register{"Anna", {"AvatarZorvDefault"}}, registration);
        EXPECT_EQ(account.secret, secret);
        anna->secret = secret;
        anna->playerId = playerId;
        co_await anna->SignIn();
        EXPECT_EQ((co_await anna->Ask(BuyItem{"ItemSerum"}, purchase)).coins, bought.coins);
        EXPECT_EQ(Held(*anna, "ItemSerum"), bought.result.quantity);

        co_await ben->Enter("Ben");
        const int coins = RecordOf(*ben).coins;
        // Ben sends the very id that Anna used. He must pay from his own balance and get his own
        // answer, so kept answers have to be told apart by player as well as by id.
        EXPECT_EQ((co_await ben->Ask(BuyItem{"ItemSerum"}, purchase)).coins, coins - MPItemDefs::Cost("ItemSerum"))
            << "what one player has asked is nothing to another";
        EXPECT_EQ(co_await CodeOf(*anna, BuyItem{"ItemTinCan"}), "ITEM_INVALID");

        // After 300 seconds the answer was still there, after another hour it is gone. The same id
        // then counts as a new request, which is why one more serum is held: whoever repeats a
        // request has to do so soon.
        server->schedule.Advance(3600);
        co_await anna->Ask(BuyItem{"ItemSerum"}, purchase);
        EXPECT_EQ(Held(*anna, "ItemSerum"), bought.result.quantity + 1) << "it isn't kept for ever";
    });
}

TEST_F(Shops, CraftingTakesThePartsAndGivesTheThing) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        // Tried first with none of the parts, then with one battery and one board, then with two
        // batteries and the board. Only the last is enough, so the recipe's amounts are checked
        // and not merely the kinds of items.
        EXPECT_EQ(co_await CodeOf(*anna, CraftRecipe{"RecipeBatteryPack"}), "RECIPE_ITEM_NOT_OWNED");
        Give(*anna, eRewardType::ITEM, 1, "ItemBattery");
        Give(*anna, eRewardType::ITEM, 1, "ItemCircuitBoard");
        EXPECT_EQ(co_await CodeOf(*anna, CraftRecipe{"RecipeBatteryPack"}), "RECIPE_ITEM_NOT_OWNED")
            << "it takes two batteries";
        Give(*anna, eRewardType::ITEM, 1, "ItemBattery");
        const auto reply = co_await anna->Ask(CraftRecipe{"RecipeBatteryPack"});
        EXPECT_EQ(reply.result["item_id"], "ItemSuperchargedBattery");
        EXPECT_EQ(reply.owned_items.size(), 3u);
        // Counts can't be negative, so a sum of zero means that both batteries and the board are
        // gone.
        EXPECT_EQ(Held(*anna, "ItemBattery") + Held(*anna, "ItemCircuitBoard"), 0);
        EXPECT_EQ(Held(*anna, "ItemSuperchargedBattery"), 1);
    });
}

TEST_F(Shops, ACapsuleHoldsWhatItsMachinePromises) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        GachaData catalogue;
        // The catalogue is read from the server's reply with the same class the client uses, so
        // the promises checked below are those a player gets to see.
        catalogue.Cast(co_await anna->Ask(GetGachaInfo{}));
        EXPECT_TRUE(catalogue.CanDraw());
        EXPECT_TRUE(catalogue.promotionData && !catalogue.promotionData->kibboies.empty());
        // Asked before any coupons are given, so this also relies on a new player having too few
        // for this machine.
        EXPECT_EQ(co_await CodeOf(*anna, PullGacha{"GachaMPProduct3"}), "INSUFFICIENT_COUPONS");
        // Enough for one pull at every machine in the catalogue. Should machines be added or
        // become dearer, this amount has to grow with them.
        Give(*anna, eRewardType::COUPON, 100);
        for (const GachaProductData& machine : catalogue.productDatas) {
            const int coupons = RecordOf(*anna).coupons;
            const auto reply = co_await anna->Ask(PullGacha{*machine.id});
            EXPECT_EQ(reply.coupons, coupons - machine.cost);
            int kibboies = 0, best = 0;
            for (const Wire::Value& reward : reply.result) {
                // A capsule may hold other things besides kibboies. Those have no kibbo_id, level
                // or owned_kibbo and don't count towards the guaranteed number.
                if (reward["type"] != "KIBBO") continue;
                ++kibboies;
                best = std::max(best, KibboDefs::Division(reward["kibbo_id"].get<std::string>()));
                EXPECT_TRUE(machine.kibboLevel->ContainsValue(reward["level"])) << reward;
                EXPECT_TRUE(reward.contains("owned_kibbo"));
            }
            EXPECT_EQ(kibboies, machine.GetGuaranteedKibboCount());
            // Ends up as the highest division with a guarantee, as later rounds overwrite earlier
            // ones. With guarantees for 2 and 3 it is 3, and the best kibbo drawn must be of
            // division 3 or above. Without any it stays 0 and asks for nothing.
            int promised = 0;
            for (int division = 1; division <= 4; ++division)
                if (machine.GetGuaranteedKibboCountForDivision(division) > 0) promised = division;
            EXPECT_GE(best, promised);
        }
    });
}

TEST_F(Shops, AChallengeIsPaidOnceAndTomorrowThereAreOthers) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        // A coroutine lambda that captures by reference: it has to stay alive while its task runs,
        // which it does here because it is a named local and every call is awaited at once.
        const auto all = [&]() -> Task<std::vector<MPChallengeData>> {
            std::vector<MPChallengeData> challenges;
            for (const Wire::Value& told : co_await anna->Ask(GetChallenges{}))
                challenges.push_back(Wire::As<MPChallengeData>(told));
            co_return challenges;
        };
        const auto today = co_await all();
        EXPECT_EQ(std::ranges::count(today, true, &MPChallengeData::isDaily), 3);
        EXPECT_EQ(std::ranges::count(today, false, &MPChallengeData::isDaily), 3);
        // Points into today, which therefore has to stay as it is until the end of the test.
        const MPChallengeData& task = *std::ranges::find(today, true, &MPChallengeData::isDaily);
        EXPECT_EQ(co_await CodeOf(*anna, ClaimChallenge{task.id}), "FAILED") << "nothing done yet";

        // Reports the whole target in one go, with the tag the challenge asks for, instead of
        // playing matches until it is reached.
        server->Run([&] { server->Get<Deeds>().Did(anna->playerId, task.challengeType, task.target, task.tagID); });
        // Waits until the server has announced the completion, so that the claim below doesn't
        // come before it.
        co_await anna->Hear(ES_CHALLENGE_COMPLETE);
        EXPECT_EQ((co_await anna->Ask(GetPlayerDetails{{"challenge_reward"}}))["challenge_reward"], true);
        const auto paid = co_await anna->Ask(ClaimChallenge{task.id});
        // Taken after the first claim. The second one must repeat the same reward in its answer,
        // as for a client that missed the first, while coins, coupons and items stay as they are.
        const int coins = RecordOf(*anna).coins, coupons = RecordOf(*anna).coupons;
        const MPItemCounts items = RecordOf(*anna).items;
        const auto again = co_await anna->Ask(ClaimChallenge{task.id});
        EXPECT_EQ(again.reward, paid.reward);
        EXPECT_EQ(std::tuple(RecordOf(*anna).coins, RecordOf(*anna).coupons, RecordOf(*anna).items),
                  std::tuple(coins, coupons, items));
        EXPECT_TRUE(Wire::As<MPChallengeData>(again.challenge).IsCoolingDown(server->schedule.Now()));

        // Each of the three new daily challenges is compared with each of the three old ones, so a
        // type may not come back the next day even in another place. The longer ones are left out,
        // as they may still be running.
        server->schedule.Advance(24 * 3600);
        for (const MPChallengeData& next : co_await all())
            for (const MPChallengeData& old : today)
                if (next.isDaily && old.isDaily) EXPECT_NE(next.challengeType, old.challengeType);
    });
}

TEST_F(Shops, AClockThatWasAheadLeavesChallengesAndAdverts) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        // Static, so that the lambda's coroutine can use it without a capture.
        static constexpr double kYear = 365 * 24 * 3600;
        server->schedule.Advance(kYear);
        co_await anna->Enter("Anna");
        const auto ahead = co_await anna->Ask(GetChallenges{});
        // Both an advert that was paid and an offer that was turned down leave a time in the
        // record, and after the clock is put back those times lie a year ahead.
        co_await anna->Ask(AdvertWatched{"StoreAd", {}, {}});
        co_await anna->Hear(ES_VIDEO_REWARD);
        co_await anna->Ask(RejectIncentive{"NPCAd"});
        // A negative step puts the clock back, as when a server's wrong time is corrected. Waiting
        // for the stored times to pass would now take a year.
        server->schedule.Advance(-kYear);
        // Challenges handed out while the clock was ahead would end about a year from now. An end
        // within seven days shows that they were replaced.
        for (const Wire::Value& told : co_await anna->Ask(GetChallenges{}))
            EXPECT_LE(Wire::As<MPChallengeData>(told).endTime.seconds, server->schedule.Now() + 7 * 24 * 3600);
        co_await anna->Ask(AdvertWatched{"StoreAd", {}, {}});
        // An amount above zero is what matters: the advert is answered in any case, but with
        // nothing if the one from the future still counted as recent.
        EXPECT_GT((co_await anna->Hear(ES_VIDEO_REWARD))["amount_received"], 0);
        co_await anna->Join("1");
        EXPECT_TRUE(anna->room.incentive.has_value());
    });
}

TEST_F(Shops, APurchaseIsGivenOnceAndOnlyWhereTrialsAreAllowed) {
    const auto anna = NewPlayer(), eve = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await eve->Enter("Eve");
        const int coupons = RecordOf(*anna).coupons;
        const auto bought = co_await anna->Ask(Purchase(*anna, "order-1", "glimora.mp.coupons.5"));
        // The quantity in the answer is the new balance, not the amount bought, hence coupons + 5.
        EXPECT_EQ(bought.result.at(0)["quantity"], coupons + 5);
        // The order was used up by the first purchase. Neither its buyer nor somebody else can use
        // it again, not even for a larger product, so it is the order that counts and not the pair
        // of order and product.
        for (const auto& player : {anna.get(), eve.get()})
            EXPECT_EQ(co_await CodeOf(*player, Purchase(*player, "order-1", "glimora.mp.coupons.300")),
                      "IAP_TRANSACTION_ALREADY_APPLIED");
        EXPECT_EQ(co_await CodeOf(*anna, Purchase(*anna, "order-2", "glimora.sp.coupons.5")), "IAP_PRODUCT_NOT_FOUND");
        // The order is new and the product exists, so the changed signature is the one thing left
        // to refuse.
        auto forged = Purchase(*anna, "order-3", "glimora.mp.coupons.5");
        forged.receipt.signature = "sincerely";
        EXPECT_EQ(co_await CodeOf(*anna, forged), "IAP_RECEIPT_INVALID");
        // None of the refusals in between has added anything to the five coupons that were paid
        // for.
        EXPECT_EQ(RecordOf(*anna).coupons, coupons + 5);
    });

    TemporaryFolder strict;
    // The configuration is copied so that the one shared by all tests stays untouched. Without the
    // recursive option this takes the files directly in the folder, not those in folders below it.
    std::filesystem::copy(settings.config, strict.path() / "config");
    settings.config = strict.path() / "config";
    // The temporary stream is closed at the end of the statement, so the file is complete before
    // Restart has the server read it.
    std::ofstream(settings.config / "store.json") << R"({"trial_purchases": false, "receipt_months": 6, "promotions": [], "link_gifts": []})";
    Restart();
    const auto again = NewPlayer();
    // The secret is enough here: Purchase sends it along with the receipt, and the account is
    // still in the database after the restart.
    again->secret = anna->secret;
    Tell([&]() -> Task<void> {
        EXPECT_EQ(co_await CodeOf(*again, Purchase(*again, "order-4", "glimora.mp.coupons.5")), "IAP_RECEIPT_INVALID");
        // What can't be bought without trials must not be on display either.
        for (const auto& product : (co_await again->Ask(GetDisplayedProducts{})).products)
            EXPECT_FALSE(product.iap_id.starts_with("IAPMP")) << product.iap_id;
    });
}

TEST_F(Shops, APromotionIsPaidOutAfterItsEndAndReceiptsOutliveAnAccountForAWhile) {
    TemporaryFolder calendar;
    std::filesystem::copy(settings.config, calendar.path() / "config");
    settings.config = calendar.path() / "config";
    // A promotion that ended in 2020 but is still marked active. GetPromotions must not show it,
    // yet a purchase of its android_id must still pay the seven coupons, since somebody may have
    // paid just before the end.
    std::ofstream(settings.config / "store.json") << R"({"trial_purchases": true, "receipt_months": 2, "link_gifts": [],
        "promotions": [{"iap_id": "Spring", "game_mode": "MP", "android_id": "glimora.ltp.spring", "active": true,
            "start_time": "2020-01-01T00:00:00Z", "end_time": "2020-02-01T00:00:00Z",
            "contents": [{"reward": "COUPON", "quantity": 7}]}]})";
    Restart();
    const auto anna = NewPlayer();
    // Reads the database file through a connection of its own, because after the deletion there is
    // no account left to ask for. A count gives one row even when nothing matches, so the result
    // of executeStep needs no check.
    const auto ordersOf = [&](const std::string& player) {
        SQLite::Database database((folder.path() / "server.db").string());
        SQLite::Statement count(database, "select count(*) from purchase where holder = ?");
        count.bind(1, player);
        count.executeStep();
        return count.getColumn(0).getInt();
    };
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        EXPECT_EQ(co_await anna->Ask(GetPromotions{}), Wire::Value::object());
        const int coupons = RecordOf(*anna).coupons;
        co_await anna->Ask(Purchase(*anna, "order-1", "glimora.ltp.spring"));
        EXPECT_EQ(RecordOf(*anna).coupons, coupons + 7);
        EXPECT_EQ((co_await anna->Ask(GetDataStorageTime{})).time_anyUnits, 2);
        // The player id alone doesn't delete anything. The purchase made before shows that the
        // account was in order, so it is the secret that is refused.
        EXPECT_EQ(co_await CodeOf(*anna, DeleteAccount{anna->playerId, "guessed"}), "SECRET_INVALID");
        co_await anna->Ask(DeleteAccount{anna->playerId, anna->secret});
        // Receipts are kept for two months here, and the test looks on both sides of that: after
        // 59 days the order must still be there, after 61 it must be gone. The account itself is
        // deleted already, so the order outlives its holder.
        server->schedule.Advance(59 * 86400);
        co_await NewPlayer()->Register("Ben");  // is on the disk after all that came before
        EXPECT_EQ(ordersOf(anna->playerId), 1);
        for (int day = 0; day < 2; ++day) server->schedule.Advance(86400);
        co_await NewPlayer()->Register("Cleo");
        EXPECT_EQ(ordersOf(anna->playerId), 0);
    });
}

TEST_F(Shops, ALinksPresentIsThereOnceForEverybodyAndOnceForEveryCampaign) {
    const auto anna = NewPlayer(), eve = NewPlayer();
    // The same gift is claimed throughout, so that any difference in the answers comes from who
    // asks, from which client, and when.
    const ClaimLinkGift gift{"client-a", "HelloDesk"};
    Tell([&]() -> Task<void> {
        EXPECT_NE(co_await CodeOf(*anna, gift), "") << "nobody is there to take it";
        co_await anna->Enter("Anna");
        co_await eve->Enter("Eve");
        const int coupons = RecordOf(*anna).coupons;
        EXPECT_EQ((co_await anna->Ask(gift)).result.at(0)["quantity"], coupons + 2);
        // The repeated claim gets the first answer again, with the same balance. The record
        // checked next shows that the two coupons were added once.
        EXPECT_EQ((co_await anna->Ask(gift)).result.at(0)["quantity"], coupons + 2) << "the answer may have been lost";
        EXPECT_EQ(RecordOf(*anna).coupons, coupons + 2);
        EXPECT_EQ(co_await CodeOf(*anna, ClaimLinkGift{"client-a", "Guess"}), "FAILED");
        // An empty code means that nothing was refused. Eve uses the same client as Anna and still
        // gets her present, so online it is counted by player.
        EXPECT_EQ(co_await CodeOf(*eve, gift), "");
        EXPECT_EQ((co_await anna->Ask(ClaimCampaignLinkGift{"client-a", "HelloDesk"})).result.at(0)["reward"], "COUPON");
        EXPECT_EQ(co_await CodeOf(*anna, ClaimCampaignLinkGift{"client-a", "HelloDesk"}), "");
        // Ten minutes later the claim no longer passes for a repetition, and the same request is
        // refused.
        server->schedule.Advance(10 * 60);
        EXPECT_EQ(co_await CodeOf(*anna, gift), "ALREADY_CLAIMED");
        // In the campaign it is the client that counts: Eve has taken nothing there herself, but
        // client-a has. From client-b she gets it.
        EXPECT_EQ(co_await CodeOf(*eve, ClaimCampaignLinkGift{"client-a", "HelloDesk"}), "ALREADY_CLAIMED");
        EXPECT_EQ(co_await CodeOf(*eve, ClaimCampaignLinkGift{"client-b", "HelloDesk"}), "");
        // The campaign's coupon is told to the client to add there. It must not show up in the
        // online balance.
        EXPECT_EQ(RecordOf(*anna).coupons, coupons + 2);
    });
}

TEST_F(Shops, WhoDeletesTheirAccountLeavesNothingBehind) {
    const auto anna = NewPlayer();
    // Asks the database itself which tables have a holder, so a table added later is covered
    // without a change here. It gives the names of those in which her player id still occurs.
    const auto tablesThatKnowHer = [&] {
        SQLite::Database database((folder.path() / "server.db").string());
        SQLite::Statement tables(database,
                                 "select name from sqlite_master where sql like '%holder%' and type = 'table'");
        std::set<std::string> names;
        while (tables.executeStep()) {
            const std::string name = tables.getColumn(0);
            // A table's name can't be bound as a parameter, so it is put into the text; it comes
            // from the schema. The search within id also finds keys that are made up of the player
            // id and something else.
            SQLite::Statement rows(database, "select 1 from " + name + " where instr(id, ?1) or holder = ?1");
            rows.bind(1, anna->playerId);
            if (rows.executeStep()) names.insert(name);
        }
        return names;
    };
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await anna->Ask(AdvertWatched{"StoreAd", {}, {}});
        co_await anna->Ask(ClaimLinkGift{"client-a", "HelloDesk"});
        const auto known = tablesThatKnowHer();
        // Makes sure that there was something to delete. Without it the test would also pass if
        // the search found nothing at all.
        for (const char* name : {"player", "viewer", "link_gift"}) EXPECT_TRUE(known.contains(name)) << name;
        co_await anna->Ask(DeleteAccount{anna->playerId, anna->secret});
        co_await NewPlayer()->Register("Ben");  // is on the disk after all that came before
        auto left = tablesThatKnowHer();
        left.erase("answer");  // goes minutes later
        EXPECT_EQ(left, std::set<std::string>());
    });
}

TEST_F(Shops, AdvertsPayAFewTimesADayAndWhatIsOfferedIsGiven) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        const int coins = RecordOf(*anna).coins;
        int paid = 0;
        EXPECT_TRUE((co_await anna->Ask(CheckPaidAdverts{})).are_left);
        for (int i = 0; i < 30; ++i) {
            // A minute passes before every other advert, so 15 of the 30 come at once after the
            // one before. The pay may be zero then, but the balance told must still be the start
            // plus all that was paid.
            server->schedule.Advance(i % 2 == 0 ? 60 : 0);
            co_await anna->Ask(AdvertWatched{"StoreAd", {}, {}});
            const auto reward = Wire::As<VideoRewardReceivedResponse>(co_await anna->Hear(ES_VIDEO_REWARD));
            paid += reward.amount_received;
            EXPECT_EQ(reward.quantity, coins + paid);
        }
        EXPECT_GT(paid, 0);
        EXPECT_LE(paid, 1000);
        // The allowance has to be used up within these 30, as CheckPaidAdverts said at the start
        // that some were left.
        EXPECT_FALSE((co_await anna->Ask(CheckPaidAdverts{})).are_left);

        EXPECT_TRUE(anna->room.incentive.has_value());
        // Read from the room while the offer stands, because its token and id are both needed to
        // collect it.
        const MPVideoRewardData offer(*anna->room.incentive);
        EXPECT_EQ(co_await CodeOf(*anna, AdvertWatched{"NPCAd", "guessed", offer.insentiveId}), "FAILED");
        server->schedule.Advance(60);
        co_await anna->Ask(AdvertWatched{"NPCAd", offer.token, offer.insentiveId});
        EXPECT_EQ((co_await anna->Hear(ES_VIDEO_REWARD_GLIMMET))["rewards"].size(), 1u);
        // The same token that was just good is refused, so an offer pays once. The guess before it
        // has not used it up.
        EXPECT_EQ(co_await CodeOf(*anna, AdvertWatched{"NPCAd", offer.token, offer.insentiveId}), "FAILED");

        // Seconds left until the clock is at a multiple of a day. If 3600 seconds of the day have
        // passed, 86400 - 3600 = 82800 remain.
        const double toMidnight = 24 * 3600 - std::fmod(server->schedule.Now(), 24 * 3600);
        // Stops one second short of the new day, where there must still be no new offer. The next
        // step of an hour crosses over, and both the offer and the paid adverts are back.
        server->schedule.Advance(toMidnight - 1);
        co_await anna->Join("1");
        EXPECT_FALSE(anna->room.incentive.has_value());
        server->schedule.Advance(3600);
        co_await anna->Join("1");
        EXPECT_TRUE(anna->room.incentive.has_value());
        EXPECT_TRUE((co_await anna->Ask(CheckPaidAdverts{})).are_left);
    });
}

TEST_F(Shops, APotionWorksForAWhileAlsoOverARestart) {
    const auto anna = NewPlayer(), again = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        EXPECT_EQ(co_await CodeOf(*anna, UseShinyPotion{}), "NOT_ENOUGH_SHINY_POTIONS");
        Give(*anna, eRewardType::ITEM, 2, "ItemShinyPotion");
        EXPECT_EQ((co_await anna->Ask(UseShinyPotion{})).quantity, 1);
        // One potion is left, so the refusal is about the one still working and not about the
        // number.
        EXPECT_EQ(co_await CodeOf(*anna, UseShinyPotion{}), "ALREADY_ACTIVE_SHINY_POTION");
        const int coins = RecordOf(*anna).coins;
        // With one in the bag ten more don't all fit. The rest is turned into coins, which is why
        // the balance grows although only items were given.
        Give(*anna, eRewardType::ITEM, 10, "ItemShinyPotion");
        EXPECT_GT(RecordOf(*anna).coins, coins) << "what doesn't fit into the bag is worth something";
    });
    Restart();
    const auto later = NewPlayer();
    later->secret = anna->secret;
    Tell([&]() -> Task<void> {
        // The potion must still be listed after the restart, and the server must still notice its
        // end: 31 minutes later the message has to come by itself.
        co_await later->SignIn();
        EXPECT_EQ((co_await later->Ask(GetPlayerDetails{{"shiny_potion"}}))["play_shiny_potion"].size(), 1u);
        server->schedule.Advance(31 * 60);
        co_await later->Hear(ES_SHINY_POTION_EXPIRED);
    });
}

// A game that plays foul: any request in any order, with ids and amounts of its own. After each answer the player has
// exactly what the last answers said, and a restart changes nothing.
TEST_F(Shops, NoOrderOfRequestsMakesMoneyOrLosesWhatWasAnswered) {
    const auto eve = NewPlayer();
    // The test's own books. They are kept from the answers alone and compared with the record
    // after each step, so they start from the record once the gifts are in.
    int coins = 0, coupons = 0;
    Tell([&]() -> Task<void> {
        co_await eve->Enter("Eve");
        Give(*eve, eRewardType::COIN, 5000);
        Give(*eve, eRewardType::COUPON, 60);
        coins = RecordOf(*eve).coins;
        coupons = RecordOf(*eve).coupons;
        // One pool for all requests, so most ids are of the wrong kind for what is asked: empty,
        // unknown, a piece of SQL, an avatar, a machine. The real items, recipes and kibboies are
        // added so that some requests succeed.
        std::vector<std::string> ids{
            "", "-1", "ItemSerum", "'; drop table player; --", "AvatarRocketRita", "GachaMPProduct1"};
        for (const auto& [order, id] : MPItemDefs::GetPurchaseableItems(100)) ids.push_back(id);
        for (const auto& [order, id] : MPRecipeDefs::GetOrderedIds()) ids.push_back(id);
        const auto kibboies = server->Get<Players>().kibbos.Of(eve->playerId);
        std::ranges::copy(kibboies, std::back_inserter(ids));
        // Adds up what a reward really brought. One that couldn't be given carries a substitute,
        // which may have one itself, so the chain is followed to its end.
        const auto take = [&](const Wire::Value& reward) {
            for (const Wire::Value* each = &reward; each;
                 each = each->contains("substitute") ? &(*each)["substitute"] : nullptr) {
                if ((*each)["type"] == "COIN") coins += (*each)["amount_received"].get<int>();
                if ((*each)["type"] == "COUPON") coupons += (*each)["amount_received"].get<int>();
            }
        };
        for (int i = 0; i < 1500; ++i) {
            // Thirty steps of five hours make a bit more than six days, so daily limits and
            // challenges start anew several times during the run.
            if (i % 50 == 0) server->schedule.Advance(5 * 3600);
            if (i % 150 == 149) {  // or it would be taken for a flood
                eve->HangUp();
                co_await eve->SignIn();
            }
            const std::string id = PickRandom(ids);
            try {
                switch (Random::Int(0, 8)) {
                    case 0: {
                        const auto reply = co_await eve->Ask(BuyItem{id});
                        // Comes after the answer on purpose: a refusal is thrown out of Ask, skips
                        // these lines and leaves the books as they were. That holds for the other
                        // cases too.
                        coins -= MPItemDefs::Cost(id);
                        coupons -= MPItemDefs::MPPremiumCost(id);
                        EXPECT_LE(reply.result.quantity, 10);
                        break;
                    }
                    case 1: take((co_await eve->Ask(CraftRecipe{id})).result); break;
                    case 2: {
                        const auto reply = co_await eve->Ask(PullGacha{id});
                        // GachaMPProduct1 is the one machine put into the pool by name, so a pull
                        // that succeeds is taken to cost one coupon.
                        coupons -= 1;
                        for (const Wire::Value& reward : reply.result) take(reward);
                        break;
                    }
                    case 3: {
                        const auto challenges = co_await eve->Ask(GetChallenges{});
                        const auto task = Wire::As<MPChallengeData>(PickRandom(challenges));
                        // Has to be asked before claiming. A challenge that was claimed already
                        // answers with its old reward again, and adding that to the books would
                        // count it twice.
                        const bool isNew = !task.IsCoolingDown(server->schedule.Now());
                        const auto reply = co_await eve->Ask(ClaimChallenge{task.id});
                        if (isNew) take(reply.reward);
                        break;
                    }
                    case 4: co_await eve->Ask(UseItem{PickRandom(ids), id}); break;
                    case 5: co_await eve->Ask(DispenseFTUEItem{id}); break;
                    case 6: co_await eve->Ask(UseShinyPotion{}); break;
                    default: {
                        const bool isOwned =
                            std::ranges::find(RecordOf(*eve).avatars, id) != RecordOf(*eve).avatars.end();
                        co_await eve->Ask(BuyAvatar{id});
                        if (!isOwned) coupons -= MPPlayerAvatarDefs::Cost(id);
                    }
                }
            } catch (const Refused&) {
            }
            EXPECT_EQ(RecordOf(*eve).coins, coins) << i;
            EXPECT_EQ(RecordOf(*eve).coupons, coupons) << i;
            // Once the books are off, every later step would fail as well, so the first difference
            // ends the run with its number.
            if (HasFailure()) co_return;
        }
    });
    // Written out as text before the restart, because the record that RecordOf refers to goes away
    // with the old server.
    const auto before = Wire::Write(RecordOf(*eve));
    Restart();
    EXPECT_EQ(Wire::Write(*server->Get<Players>().records.Find(eve->playerId)), before);
}
