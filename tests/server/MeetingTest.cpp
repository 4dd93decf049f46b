/*
 * Lets several CrowdPlayers meet on one server and checks what each is told of the others, and
 * what the server refuses them. A test tells its story as a coroutine given to Tell, where Ask
 * sends a request, Hear waits for an event and CodeOf gives the error code of a request, empty if
 * it succeeded. Positions arrive separately, through onSeen, which is what ComeIntoSight waits
 * for. Where a rule depends on time, the tests move server->schedule forward instead of waiting.
 */
#include <boost/asio/use_awaitable.hpp>

#include "content/WalkingPace.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "net/wire/Battle.h"
#include "net/wire/Shops.h"
#include "server/accounts/Players.h"
#include "tests/server/ServerTest.h"

using Meeting = ServerTest;

// Games tell again and again where their players are, as the first time may be too early for somebody who has just come.
static boost::asio::awaitable<void> ComeIntoSight(CrowdPlayer& player, CrowdPlayer& other) {
    bool isSeen = false;
    // The handler that was there is still called and is put back at the end, because the new one
    // refers to isSeen, which is gone once this coroutine is over.
    const auto onSeen = other.onSeen;
    other.onSeen = [&](const PositionRecord& record) {
        if (onSeen) onSeen(record);
        // Both the id and the cell must fit, so a late record of where the player stood earlier
        // doesn't count.
        isSeen |= GuidText(record.id) == player.playerId && record.cell == player.cell;
    };
    boost::asio::steady_timer pause(co_await boost::asio::this_coro::executor);
    // The position is told again after each pause of 60 ms, for 1000 rounds or about a minute at
    // most.
    for (int i = 0; i < 1000 && !isSeen; ++i, player.Stand()) {
        pause.expires_after(std::chrono::milliseconds(60));
        co_await pause.async_wait(boost::asio::use_awaitable);
    }
    EXPECT_TRUE(isSeen);
    other.onSeen = onSeen;
}

TEST_F(Meeting, TwoSeeEachOtherComeWalkWaveAndLeave) {
    const auto anna = NewPlayer(), ben = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        // Who is there already hears of the newcomer by an event, while the newcomer finds the
        // others in the room they are given.
        const Wire::Value added = co_await anna->Hear(ES_ROOM_USER_ADDED);
        EXPECT_EQ(added["player_id"], ben->playerId);
        EXPECT_EQ(added["username"], "Ben");
        EXPECT_EQ(added["owned_kibboies"].size(), 3u);
        EXPECT_EQ(ben->room.users.size(), 1u);
        EXPECT_EQ(ben->room.users.at(0)["player_id"], anna->playerId);

        anna->cell = {36, 30};
        anna->Walk(eDirection::UP);
        co_await ComeIntoSight(*anna, *ben);

        co_await ben->Ask(EmoteToRoom{"laughing"});
        EXPECT_EQ((co_await anna->Hear(ES_EMOTE_ROOM))["player_id"], ben->playerId);
        co_await anna->Ask(EmoteToUser{ben->playerId, "smug"});
        EXPECT_EQ((co_await ben->Hear(ES_EMOTE_P2P))["emote"], "smug");
        co_await anna->Ask(SetPlayerState{"OCCUPIED"});
        EXPECT_EQ((co_await ben->Hear(ES_ROOM_USER_STATE_CHANGED))["state"], "OCCUPIED");

        co_await ben->Ask(LeaveRoom{});
        EXPECT_EQ((co_await anna->Hear(ES_ROOM_USER_REMOVED))["player_id"], ben->playerId);
        EXPECT_FALSE(ben->HasHeard(ES_ROOM_USER_ADDED)) << "nobody is told of themselves";
    });
}

TEST_F(Meeting, EverybodySeesWhatBecomesOfSomebodysTeam) {
    const auto anna = NewPlayer(), ben = NewPlayer();
    int timesTold = 0;
    ben->onHeard = [&](const auto& event) { timesTold += event.name == ES_ROOM_USER_MODIFIED; };
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        auto& players = server->Get<Players>();
        const std::string first = players.records.Find(anna->playerId)->ActiveDeck().at(0);
        // The record is changed on the server itself, without a request from Anna, and Ben must
        // hear of it all the same.
        server->Run([&] { players.kibbos.Change(first).data.hp = 0; });
        EXPECT_EQ((co_await ben->Hear(ES_ROOM_USER_MODIFIED))["owned_kibboies"][0]["hp"], 0);
        co_await anna->Ask(HealActiveKibboDeck{});
        EXPECT_GT((co_await ben->Hear(ES_ROOM_USER_MODIFIED))["owned_kibboies"][0]["hp"], 0);

        co_await anna->Ask(HealActiveKibboDeck{});  // changes nothing that others see
        // The emote marks the end: once Ben has heard it, an event from the healing before it
        // would have reached him too, so the count can be trusted to be final. The two expected
        // are the loss of hp and the first healing.
        co_await anna->Ask(EmoteToRoom{"laughing"});
        co_await ben->Hear(ES_EMOTE_ROOM);
        EXPECT_EQ(timesTold, 2);
    });
}

TEST_F(Meeting, APickupGoesToWhoeverIsFirstAndSurvivesARestart) {
    const auto anna = NewPlayer(), ben = NewPlayer();
    int coins = 0;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        const auto all = ben->room.pickups;
        anna->cell = MPWorldDefs::GetPlayerSpawnCoord("1", false, false, {});
        for (const Wire::Value& pickup : {all.at(0), all.at(1)}) {
            const Coord from = anna->cell, to = Wire::As<Coord>(pickup["placement"]);
            const int cells = std::abs(from.x - to.x) + std::abs(from.z - to.z);
            // Cells are counted along x and z, without diagonals, and the clock moves by just the
            // time a runner needs for them. A pickup 3 cells away in x and 4 in z gives 7 /
            // (kWalking * kRunning).
            server->schedule.Advance(cells / (WalkingPace::kWalking * WalkingPace::kRunning));  // and not a moment more
            const auto collected = co_await anna->Collect(pickup);
            EXPECT_EQ(collected.contents.size(), pickup["contents"].size());
            const Wire::Value removed = co_await ben->Hear(ES_ROOM_PICKUP_REMOVED);
            EXPECT_EQ(removed["pickup_id"], pickup["pickup_id"]);
            EXPECT_EQ(removed["player_id"], anna->playerId);
            // Ben still knows the id, but the pickup is gone for everybody once Anna has it.
            EXPECT_EQ(co_await CodeOf(*ben, CollectPickup{pickup["pickup_id"]}), "PICKUP_ID_INVALID");
        }
        const auto details = co_await anna->Ask(GetPlayerDetails{{"currency"}});
        coins = details["coins"];
        EXPECT_EQ((co_await anna->Ask(GetRoomDetails{})).pickups.size(), all.size() - 2);
        server->schedule.Advance(120);
        EXPECT_TRUE((co_await ben->Hear(ES_ROOM_PICKUP_ADDED)).contains("placement"));
    });
    Restart();
    const auto again = NewPlayer();
    // The secret is all that the new player takes over from Anna, so the coins must come from what
    // the server stored.
    again->secret = anna->secret;
    Tell([&]() -> Task<void> {
        co_await again->SignIn();
        EXPECT_EQ((co_await again->Ask(GetPlayerDetails{{"currency"}}))["coins"], coins);
    });
}

// Programs would, all there are: from where they stand, by telling that they are everywhere, between two battles, and from
// each to the next.
TEST_F(Meeting, NobodyTakesPickupsFromAfar) {
    const auto anna = NewPlayer(), ben = NewPlayer(), carl = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        co_await carl->Enter("Carl");
        server->schedule.Step(0);  // on a busy machine there would be time to walk
        std::vector<Wire::Value> pickups = anna->room.pickups;
        const auto fight = [&] { return carl->Ask(FightWildKibbo{carl->room.wild_kibboies.at(0)["wild_kibbo_id"]}); };
        const auto distance = [](Coord a, Coord b) { return std::abs(a.x - b.x) + std::abs(a.z - b.z); };
        const auto cellOf = [](const Wire::Value& pickup) { return Wire::As<Coord>(pickup["placement"]); };
        int taken = 0;
        for (Coord last{36, 35}; !pickups.empty();) {
            // Goes to whichever pickup is nearest to the last one, beginning at {36, 35}, which
            // keeps the ways short and so gives the cheats their best chance.
            const auto next = std::ranges::min_element(
                pickups, {}, [&](const Wire::Value& pickup) { return distance(last, cellOf(pickup)); });
            // Copied before the erase, which makes the iterator invalid.
            const Wire::Value pickup = *next;
            pickups.erase(next);
            last = ben->cell = cellOf(pickup);
            // Each of these lines adds one if the pickup was really handed over. Anna asks from
            // where she came in, Ben after telling that he stands on the very cell, and Carl after
            // a fight and another look at the room.
            taken += co_await CodeOf(*anna, CollectPickup{pickup["pickup_id"]}) == "";
            ben->Stand();
            taken += co_await CodeOf(*ben, CollectPickup{pickup["pickup_id"]}) == "";
            co_await fight();
            co_await carl->Ask(GetRoomDetails{});
            taken += co_await CodeOf(*carl, CollectPickup{pickup["pickup_id"]}) == "";
        }
        EXPECT_LE(taken, 3) << "those beside the portal";

        co_await fight();
        // This time passes after the fight was asked for, so it must not be credited to Carl as
        // time to walk.
        server->schedule.Advance(20);
        co_await carl->Ask(GetRoomDetails{});
        taken = 0;
        for (const Wire::Value& pickup : carl->room.pickups)
            taken += co_await CodeOf(*carl, CollectPickup{pickup["pickup_id"]}) == "";
        EXPECT_LE(taken, 3) << "nobody walks while they fight";
    });
}

TEST_F(Meeting, OneAddressLeavesPlacesForOthers) {
    // Set before Restart, so that the new server is made with it.
    settings.perAddress.places_in_room = 2;
    Restart();
    std::vector<std::unique_ptr<CrowdPlayer>> players;
    std::vector<std::string> rooms;
    Tell([&]() -> Task<void> {
        for (const char* address : {"10.0.0.1", "10.0.0.1", "10.0.0.1", "10.0.0.2", "", ""}) {
            CrowdPlayer& player = *players.emplace_back(NewPlayer());
            co_await player.Register("Player" + std::to_string(players.size()));
            co_await player.SignIn();
            // The players all connect from this machine, so the address is written into the
            // session by hand. It has to be there before Join, where the room is chosen.
            server->sessions.Of(player.playerId)->address = address;
            co_await player.Join("1");
            rooms.push_back(player.room.room_id);
        }
    });
    // Stops here if the story broke off early, as the indices below would then reach past the end
    // of rooms.
    ASSERT_EQ(rooms.size(), 6u);
    EXPECT_NE(rooms[2], rooms[0]);
    for (const std::size_t other : {1, 3, 4, 5}) EXPECT_EQ(rooms[other], rooms[0]) << other;
}

TEST_F(Meeting, WhoIsNotConnectedIsNotThere) {
    const auto anna = NewPlayer(), ben = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        co_await ben->Ask(Ping{ben->sessionId, "PRE_IAP"});  // may be silent for long
        ben->HangUp();
        EXPECT_EQ((co_await anna->Hear(ES_ROOM_USER_REMOVED))["player_id"], ben->playerId);
        // The same ended session is refused for joining a room but still accepted for a purchase.
        // To join again, Ben has to sign in anew.
        EXPECT_EQ(co_await CodeOf(*ben, JoinRoom{"1"}), "SESSION_NOT_FOUND");
        EXPECT_EQ(co_await CodeOf(*ben, BuyItem{"ItemSerum"}), "") << "what was being paid is theirs";
        co_await ben->SignIn();
        co_await ben->Join("1");
    });
}

TEST_F(Meeting, EachWorldTakesPlayersFromItsLevelOn) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Register("Anna");
        co_await anna->SignIn();
        EXPECT_EQ(server->sessions.worlds.size(), 7u);
        for (const Wire::Value& world : server->sessions.worlds) {
            const std::string id = world["world_id"];
            const int level = world["player_level"]["min"];
            // Tries one point below the limit and then exactly the limit, which must be enough.
            // Where the world begins at level 1 there is no lower level to refuse.
            server->Get<Players>().records.Change(anna->playerId).xp = PlayerRecord::XpOfLevel(level) - 1;
            if (level > 1) EXPECT_EQ(co_await CodeOf(*anna, JoinRoom{id}), "ROOM_PLAYER_LEVEL") << id;
            server->Get<Players>().records.Change(anna->playerId).xp = PlayerRecord::XpOfLevel(level);
            co_await anna->Join(id);
            EXPECT_EQ(anna->room.world_id, id);
        }
    });
}

TEST_F(Meeting, NobodyWalksForAnother) {
    const auto anna = NewPlayer(), ben = NewPlayer();
    bool isFooled = false;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        static constexpr Coord kForged{1, 1};
        // Looks at the cell alone, so the forged place counts as seen under whatever id it
        // arrives.
        ben->onSeen = [&](const PositionRecord& record) { isFooled |= record.cell == kForged; };
        // A socket of its own, so the record carries Anna's id but doesn't come from where she
        // sends hers.
        boost::asio::ip::udp::socket stranger(context, boost::asio::ip::udp::v4());
        PositionRecord forged;
        forged.id = *ReadGuid(anna->playerId);  // which everybody knows
        forged.cell = kForged;
        stranger.send_to(boost::asio::buffer(forged.Write()),
                         {boost::asio::ip::address_v4::loopback(), server->positions.port()});
        // Anna's true walk comes after the forged record. By the time Ben sees it, the forged one
        // has had its chance to reach him.
        anna->cell = {36, 30};
        anna->Walk(eDirection::UP);
        co_await ComeIntoSight(*anna, *ben);
    });
    EXPECT_FALSE(isFooled);
}
