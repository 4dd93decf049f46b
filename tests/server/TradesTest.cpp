/*
 * Plays friend requests, emotes and Kibbo trades through a game server, with simulated players as
 * its clients. A test hands its steps to Tell as one coroutine, in which Ask yields the reply to a
 * request, Hear waits for a named event and CodeOf yields the error code, empty if the request
 * went through. A trade needs its order: both players have entered, they are friends, each has a
 * Kibbo outside the team, and the ids from the replies go into the later requests. An offered
 * Kibbo stays locked until its trade or offer ends, which several tests probe by trying to release
 * it.
 */
#include <fstream>

#include "net/wire/Collection.h"
#include "net/wire/Friends.h"
#include "net/wire/Shops.h"
#include "net/wire/Trades.h"
#include "server/accounts/Players.h"
#include "tests/server/ServerTest.h"

// Two who know each other, each with a Kibbo to spare.
class TradesTest : public ServerTest {
protected:
    // The request has to be there before it can be answered, so the order of the two matters. The
    // events that follow are left unheard: a test that waits for a later ES_FRIEND_CHANGED takes
    // the one of the new friendship first.
    Task<void> MakeFriends(CrowdPlayer& one, CrowdPlayer& other) {
        co_await one.Ask(SendFriendRequest{other.playerId});
        co_await other.Ask(RespondToFriendRequest{one.playerId, true});
    }
    // The ids of a player's Kibbos, and the last of them taken out of the team.
    Task<std::string> Spare(CrowdPlayer& player) {
        const Wire::Value told = co_await player.Ask(GetPlayerDetails{{"kibboies"}});
        std::vector<std::string> ids;
        for (const Wire::Value& kibbo : told["owned_kibboies"]) ids.push_back(kibbo["owned_kibbo_id"]);
        // Team 0 is cut down to the first Kibbo, which leaves the last one free to trade. This
        // takes a player with at least two: with a single one, front and back are the same Kibbo
        // and it would still be in the team.
        co_await player.Ask(EditDeck{0, {ids.front()}});
        co_return ids.back();
    }
    // Keeps the order of the server's list, on which the swap test relies when it looks for the
    // new Kibbo at the end.
    static Task<std::vector<std::string>> KibbosOf(CrowdPlayer& player) {
        const Wire::Value told = co_await player.Ask(GetPlayerDetails{{"kibboies"}});
        std::vector<std::string> species;
        for (const Wire::Value& kibbo : told["owned_kibboies"]) species.push_back(kibbo["kibbo_id"]);
        co_return species;
    }
    // Any Kibbo will do in return, so the tests need not care which species the other player has.
    // The id is taken by value, so the caller can go on using its own copy in later requests.
    static RequestKibboTrade Offer(std::string kibbo, bool isFree) {
        return {"", std::move(kibbo), MPTradeData::kAnyKibbo, KibboVariant::Normal, isFree};
    }
    // Tests that restart the server declare players of their own under the same names, which hide
    // these.
    const std::unique_ptr<CrowdPlayer> anna = NewPlayer(), bert = NewPlayer(), carl = NewPlayer();
};

TEST_F(TradesTest, FriendsFindAskAnswerAndPart) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await bert->Enter("Bert");
        // Case does not count in the search: "bERT" finds Bert. A name that nobody has gives an
        // empty reply and not an error.
        const auto found = co_await anna->Ask(SearchForUser{"bERT"});
        EXPECT_TRUE(found && found->player_id == bert->playerId);
        EXPECT_FALSE(co_await anna->Ask(SearchForUser{"Nobody"}));
        EXPECT_EQ(co_await CodeOf(*anna, SendFriendRequest{anna->playerId}), "PLAYER_ID_INVALID");
        // Bert has asked for nothing yet, so there is no request that she could accept.
        EXPECT_EQ(co_await CodeOf(*anna, RespondToFriendRequest{bert->playerId, true}), "PLAYER_ID_INVALID");

        co_await anna->Ask(SendFriendRequest{bert->playerId});
        co_await bert->Hear(ES_FRIEND_CHANGED);
        EXPECT_EQ(co_await CodeOf(*anna, SendFriendRequest{bert->playerId}), "FRIEND_DUPLICATE");
        EXPECT_EQ((co_await bert->Ask(GetFriends{})).requests_received.size(), 1u);
        // A request that meets one coming the other way counts as a yes: both are friends at once,
        // without a RespondToFriendRequest, and Anna's sent request is gone.
        co_await bert->Ask(SendFriendRequest{anna->playerId});  // both want it
        const auto list = co_await anna->Ask(GetFriends{});
        EXPECT_TRUE(list.requests_sent.empty());
        EXPECT_EQ(list.friends.at(0)["username"], "Bert");
        EXPECT_EQ(list.friends.at(0)["online"], true);

        // Takes the event of the new friendship, so that the next Hear of this name stands for the
        // removal.
        co_await anna->Hear(ES_FRIEND_CHANGED);
        co_await bert->Ask(RemoveFriend{anna->playerId});
        EXPECT_TRUE((co_await anna->Ask(GetFriends{})).friends.empty());
        co_await anna->Hear(ES_FRIEND_CHANGED);
        anna->onHeard = [](const auto& event) { EXPECT_NE(event.name, ES_FRIEND_CHANGED) << "he is a stranger now"; };
        co_await bert->Ask(RemoveFriend{anna->playerId});
        // That an event stays away cannot be waited for, so the emote marks the end: an event from
        // the second removal would have come before it and failed in onHeard. It also shows that
        // strangers may still send each other emotes.
        co_await bert->Ask(EmoteToUser{anna->playerId, "sad"});
        co_await anna->Hear(ES_EMOTE_P2P);
    });
}

// Their games ask each time, and would be taken for a flood.
TEST_F(TradesTest, WhoChangesTheirMindAllTheTimeIsHeardOfNowAndThen) {
    int timesHeard = 0;
    bert->onHeard = [&](const auto& event) { timesHeard += event.name == ES_FRIEND_CHANGED; };
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await bert->Enter("Bert");
        // With the clock at a standstill, all 80 requests of the loop fall into the same moment,
        // and only Advance moves time on.
        server->schedule.Step(0);  // no time passes by itself
        for (int i = 0; i < 40; ++i) {
            co_await anna->Ask(SendFriendRequest{bert->playerId});
            co_await anna->Ask(RemoveFriend{bert->playerId});
        }
        // Bert has heard of the first change at once, and the other 79 are held back. When the two
        // seconds have passed they reach him as a single event, which makes two in all.
        server->schedule.Advance(2);
        co_await anna->Ask(EmoteToUser{bert->playerId, "sad"});
        co_await bert->Hear(ES_EMOTE_P2P);
        EXPECT_EQ(timesHeard, 2) << "of the first time, and of how it ended";
    });
}

TEST_F(TradesTest, StrangersLeaveRoomForAFriendsRequest) {
    std::filesystem::create_directory(folder.path() / "config");
    // The stream is a temporary and closes at the end of the statement, so the file is complete
    // before Restart brings up the server that is to read it.
    std::ofstream(folder.path() / "config/friends.json") << R"({"limit": 2, "poll_period": 15})";
    Restart();
    const auto anna = NewPlayer();
    std::vector<std::unique_ptr<CrowdPlayer>> others;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        for (const char* name : {"Stranger1", "Stranger2", "Friend"}) {
            co_await others.emplace_back(NewPlayer())->Enter(name);
            co_await others.back()->Ask(SendFriendRequest{anna->playerId});
        }
        const auto received = (co_await anna->Ask(GetFriends{})).requests_received;
        // With a limit of 2 the third request pushes out the oldest: Stranger1 goes, Stranger2 and
        // Friend stay. The dropped request also vanishes from its sender's list, so that both
        // sides agree.
        EXPECT_EQ(received.size(), 2u);
        EXPECT_EQ(received.back()["username"], "Friend");
        EXPECT_TRUE((co_await others.front()->Ask(GetFriends{})).requests_sent.empty());
    });
}

TEST_F(TradesTest, FriendsHearWhoComesAndGoes) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await bert->Enter("Bert");
        co_await MakeFriends(*anna, *bert);
        co_await anna->Hear(ES_FRIEND_CHANGED);
        // Losing the connection changes only the online flag; the friendship stays in the list,
        // and the friend is told both of the going and of the coming back.
        bert->HangUp();
        co_await anna->Hear(ES_FRIEND_CHANGED);
        EXPECT_EQ((co_await anna->Ask(GetFriends{})).friends.at(0)["online"], false);
        co_await bert->SignIn();
        co_await anna->Hear(ES_FRIEND_CHANGED);
        EXPECT_EQ((co_await anna->Ask(GetFriends{})).friends.at(0)["online"], true);
    });
}

TEST_F(TradesTest, FriendsMeetInOneRoom) {
    // Copies the files of the directory, creating the target as well, so that the server finds its
    // whole configuration and only worlds.json is replaced.
    std::filesystem::copy(settings.config, folder.path() / "config");
    Json::Value worlds = GameServer::Config(settings, "worlds").value();
    for (Json::Value& world : worlds["worlds"]) world["room_size"] = 2;
    std::ofstream(folder.path() / "config/worlds.json") << worlds;
    Restart();
    const auto anna = NewPlayer(), bert = NewPlayer(), carl = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        // Carl has to come before Bert: he and Anna fill the room of two, which sends Bert to
        // another one.
        co_await carl->Enter("Carl");
        co_await bert->Enter("Bert");
        EXPECT_NE(bert->room.room_id, anna->room.room_id) << "it is full";
        co_await MakeFriends(*anna, *bert);
        // On joining again she is placed with her friend, although her old room has a free place
        // too, with only Carl left in it.
        co_await anna->Join("1");
        EXPECT_EQ(bert->room.room_id, anna->room.room_id);
    });
}

TEST_F(TradesTest, ATradeSwapsTwoKibbosAndTellsEverybody) {
    Tell([&]() -> Task<void> {
        for (auto* player : {anna.get(), bert.get(),
                             carl.get()}) co_await player->Enter(player == anna.get() ? "Anna"
                                                                 : player == bert.get() ? "Bert" : "Carl");
        co_await MakeFriends(*anna, *bert);
        co_await MakeFriends(*anna, *carl);
        const std::string given = co_await Spare(*anna), wanted = co_await Spare(*bert), late = co_await Spare(*carl);
        // Read after Spare and before the trade, so its last entry is the species of the Kibbo
        // that Anna gives away. A swapped Kibbo goes to the end of its new owner's list, where
        // Bert's last entry is compared with this one.
        const auto before = co_await KibbosOf(*anna);

        const auto trade = (co_await anna->Ask(Offer(given, true))).trade;
        co_await bert->Hear(ES_TRADE_REQUEST_SUBMIT);
        EXPECT_EQ(co_await CodeOf(*anna, ReleaseKibbos{{given}}), "OWNED_KIBBO_ID_INVALID") << "it is promised";
        const auto offer = (co_await bert->Ask(OfferKibboTrade{"", wanted, trade.trade_id})).offer;
        // Two offers compete for one trade, so that accepting the first has another one to turn
        // down.
        const auto other = (co_await carl->Ask(OfferKibboTrade{"", late, trade.trade_id})).offer;
        co_await anna->Hear(ES_TRADE_OFFER_SUBMIT);
        EXPECT_EQ(co_await CodeOf(*bert, AnswerTradeOffer{trade.trade_id, offer.trade_offer_id, true}),
                  "TRADE_NO_TRADE_EXISTS") << "nobody accepts for another";

        // One acceptance settles the whole trade: the Kibbos change hands, Carl's offer is
        // rejected and his Kibbo unlocked, and the trade is closed, so his offer can't be accepted
        // afterwards.
        co_await anna->Ask(AnswerTradeOffer{trade.trade_id, offer.trade_offer_id, true});
        co_await bert->Hear(ES_TRADE_OFFER_ACCEPTED);
        co_await carl->Hear(ES_TRADE_OFFER_REJECTED);
        EXPECT_EQ(co_await CodeOf(*anna, AnswerTradeOffer{trade.trade_id, other.trade_offer_id, true}),
                  "TRADE_NO_TRADE_EXISTS");
        EXPECT_EQ((co_await KibbosOf(*anna)).size(), before.size());
        EXPECT_EQ((co_await KibbosOf(*bert)).back(), before.back());
        EXPECT_EQ(co_await CodeOf(*bert, ReleaseKibbos{{wanted}}), "OWNED_KIBBO_ID_INVALID") << "it is Anna's now";
        EXPECT_EQ(co_await CodeOf(*carl, ReleaseKibbos{{late}}), "") << "it is free again";

        const auto told = co_await bert->Ask(GetTrades{});
        EXPECT_TRUE(told.trade_offers.empty());
        EXPECT_EQ(told.competed_trades.at(0).trade_offer_id, offer.trade_offer_id);
        // Counts the trades that are left, not those made: 0 right after one, and 1 when none
        // weighs on the player.
        EXPECT_EQ((co_await anna->Ask(GetTrades{})).player_cooldown_data.trades, 0);
    });
}

TEST_F(TradesTest, RefusesWhatWouldCheatSomebody) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await bert->Enter("Bert");
        const std::string given = co_await Spare(*anna), theirs = co_await Spare(*bert);
        EXPECT_EQ(co_await CodeOf(*anna, Offer(theirs, true)), "TRADE_REQUEST_KIBBO_DOES_NOT_BELONG_TO_PLAYER");
        const auto trade = (co_await anna->Ask(Offer(given, true))).trade;
        // A Kibbo can stand in one trade at a time, whether or not the second is marked as free.
        EXPECT_EQ(co_await CodeOf(*anna, Offer(given, false)), "TRADE_KIBBO_LOCKED");
        const auto attack = server->Get<Players>().kibbos.Find(given)->data.attackIDs[0];
        // Keeps the first attack and empties the other three places. The same request is sent
        // twice: refused while the Kibbo is on offer, accepted once the trade is cancelled.
        const EditKibboAttacks forgetting{{{given, {attack, {}, {}, {}}}}, true};
        EXPECT_EQ(co_await CodeOf(*anna, forgetting), "OWNED_KIBBOIES_INVALID") << "others have seen what it can do";
        server->Get<Players>().kibbos.Change(given).data.hp = 1;
        EXPECT_EQ(co_await CodeOf(*anna, UseItem{given, "ItemSerum"}), "FAILED");
        EXPECT_EQ(co_await CodeOf(*bert, OfferKibboTrade{"", theirs, trade.trade_id}), "TRADE_NO_TRADE_EXISTS")
            << "only friends trade";
        co_await MakeFriends(*anna, *bert);
        EXPECT_EQ(co_await CodeOf(*bert, OfferKibboTrade{"", given, trade.trade_id}),
                  "TRADE_OFFER_KIBBO_DOES_NOT_BELONG_TO_OFFERING_PLAYER");
        const auto offer = (co_await bert->Ask(OfferKibboTrade{"", theirs, trade.trade_id})).offer;
        // An offer can be withdrawn only by the player who made it, and a trade only by the one
        // who opened it, so each of them fails here with the other's.
        EXPECT_EQ(co_await CodeOf(*anna, CancelTradeOffer{offer.trade_offer_id}), "TRADE_NO_SUCH_OFFER");
        EXPECT_EQ(co_await CodeOf(*bert, CancelTradeRequest{trade.trade_id}), "FAILED");
        co_await bert->Ask(CancelTradeOffer{offer.trade_offer_id});
        // The trade is still open and only the offer is gone, hence another code than for a trade
        // that does not exist.
        EXPECT_EQ(co_await CodeOf(*anna, AnswerTradeOffer{trade.trade_id, offer.trade_offer_id, true}),
                  "TRADE_NO_OFFER_EXISTS");
        // Cancelling lifts the lock for both the attacks and the release. The release comes last,
        // as the Kibbo is gone after it.
        co_await anna->Ask(CancelTradeRequest{trade.trade_id});
        EXPECT_EQ(co_await CodeOf(*anna, forgetting), "");
        EXPECT_EQ(co_await CodeOf(*anna, ReleaseKibbos{{given}}), "");
    });
}

TEST_F(TradesTest, AClockThatWasAheadHoldsNobodyUp) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await bert->Enter("Bert");
        co_await MakeFriends(*anna, *bert);
        const std::string given = co_await Spare(*anna), wanted = co_await Spare(*bert);
        static constexpr double kYear = 365 * 24 * 3600;
        // The trade is made while the clock is a year ahead, so after the step back it lies in the
        // future. Such a trade must not count, or Anna would have to wait out the whole year; the
        // count of trades left is therefore 1 again.
        server->schedule.Advance(kYear);
        const auto trade = (co_await anna->Ask(Offer(given, true))).trade;
        const auto offer = (co_await bert->Ask(OfferKibboTrade{"", wanted, trade.trade_id})).offer;
        co_await anna->Ask(AnswerTradeOffer{trade.trade_id, offer.trade_offer_id, true});
        EXPECT_EQ((co_await anna->Ask(GetTrades{})).player_cooldown_data.trades, 0);
        server->schedule.Advance(-kYear);
        EXPECT_EQ((co_await anna->Ask(GetTrades{})).player_cooldown_data.trades, 1);
    });
}

TEST_F(TradesTest, WhoPartsGetsTheirOfferBack) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await bert->Enter("Bert");
        co_await MakeFriends(*anna, *bert);
        const std::string given = co_await Spare(*anna), wanted = co_await Spare(*bert);
        const auto trade = (co_await anna->Ask(Offer(given, true))).trade;
        const auto offer = (co_await bert->Ask(OfferKibboTrade{"", wanted, trade.trade_id})).offer;
        // Parting takes back Bert's offer and unlocks his Kibbo, but Anna's trade stays open to
        // other friends.
        co_await anna->Ask(RemoveFriend{bert->playerId});
        EXPECT_EQ(co_await CodeOf(*anna, AnswerTradeOffer{trade.trade_id, offer.trade_offer_id, true}),
                  "TRADE_NO_OFFER_EXISTS");
        EXPECT_EQ(co_await CodeOf(*bert, ReleaseKibbos{{wanted}}), "") << "it is free again";
        EXPECT_EQ((co_await anna->Ask(GetTrades{})).trade_requests.size(), 1u) << "her own trade stands";
    });
}

TEST_F(TradesTest, WhoLeavesForGoodLeavesNoPromiseBehind) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await bert->Enter("Bert");
        co_await carl->Enter("Carl");
        co_await MakeFriends(*anna, *bert);
        co_await MakeFriends(*bert, *carl);
        const std::string given = co_await Spare(*anna), wanted = co_await Spare(*bert), other = co_await Spare(*carl);
        const auto annas = (co_await anna->Ask(Offer(given, true))).trade;
        const auto carls = (co_await carl->Ask(Offer(other, true))).trade;
        co_await bert->Ask(OfferKibboTrade{"", wanted, annas.trade_id});
        // With the owner of the trade goes the offer that Bert made on it, and his Kibbo is free
        // for Carl's trade below. There the other side leaves: the account that made the offer is
        // deleted, and the offer must vanish from Carl's list.
        co_await anna->Ask(DeleteAccount{anna->playerId, anna->secret});
        EXPECT_TRUE((co_await bert->Ask(GetTrades{})).trade_offers.empty());
        EXPECT_EQ((co_await bert->Ask(GetFriends{})).friends.size(), 1u);
        co_await bert->Ask(OfferKibboTrade{"", wanted, carls.trade_id});
        co_await bert->Ask(DeleteAccount{bert->playerId, bert->secret});
        EXPECT_TRUE((co_await carl->Ask(GetTrades{})).trade_offers.empty());
    });
}
