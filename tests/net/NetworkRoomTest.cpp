/*
 * Follows a room from joining to leaving. The answer to a join fills the lists of users, bots,
 * Kibbos and pickups, and pushed events then change them and reach the listeners. Events that
 * overtake the answer are held until the lists are filled. Pausing empties the room and unpausing
 * asks for its details again, which also happens when an event can't be read. The tests compare
 * the order of what a listening component heard.
 */
#include "net/NetworkRoomAPI.h"

#include <gmock/gmock.h>

#include "app/MPSharedStateInfo.h"
#include "net/NetworkFriendAPI.h"
#include "tests/support/Session.h"

class NetworkRoomTest : public SessionTest {
protected:
    struct Ears : Component {
        // Holds one short word for each callback, in order: + for a user who came, - for one who
        // went, ~ for one who changed, and otherwise the name of the error or boss.
        std::vector<std::string> heard;
        void Joined(eJoinError error, std::string world) { heard.push_back(std::string(NameOf(error)) + " " + world); }
        void Added(const NetworkRoomAPI::User& user) { heard.push_back("+" + user->username); }
        void Removed(const NetworkRoomAPI::User& user) { heard.push_back("-" + user->username); }
        void Modified(const NetworkRoomAPI::User& user) { heard.push_back("~" + user->username); }
        void Collected(const NetworkRoomAPI::Pickup& pickup, eRequestPickupCollectError error) {
            heard.push_back(pickup->netId + " " + std::string(NameOf(error)));
        }
        void BossAdded(const NetworkRoomAPI::RaidBoss& boss) { heard.push_back("boss " + boss->boss_id); }
        void BossChanged(const NetworkRoomAPI::RaidBoss&) { heard.emplace_back("boss changed"); }
        void Unpaused(eUnpauseRoomError error) { heard.emplace_back(NameOf(error)); }
    };
    NetworkRoomTest() : room(net->room), ears(&root.Add<Ears>()) {
        // The listeners are in place before signing in, so anything told too early would show up
        // in the list. Only the boss events are left to the test that needs them.
        room->UserAddedEvent.Add(ears, &Ears::Added);
        room->UserRemovedEvent.Add(ears, &Ears::Removed);
        room->UserModifiedEvent.Add(ears, &Ears::Modified);
        room->PickupCollectEvent.Add(ears, &Ears::Collected);
        SignIn();
    }
    void Join(const std::string& world = "1") { room->Join(world, {ears, &Ears::Joined}); }

    // The first user is the signed-in player, with a far-off place that must be ignored. The
    // second is somebody else, whose place must be taken over.
    const std::string kRoom = R"({"world_id": "1", "room_udp_host": "127.0.0.1", "room_udp_port": 9, "room_udp_id": "",
        "users": [{"player_id": "00112233-4455-6677-8899-aabbccddeeff", "placement": [900, 900], "streak": 4},
                  {"player_id": "p", "username": "Pip", "placement": [2, 5]}],
        "bots": [{"bot_id": "b"}], "wild_kibboies": [{"wild_kibbo_id": "w", "placement": [7, 8]}],
        "pickups": [{"pickup_id": "c", "contents": [], "placement": [1, 1]}]})";
    NetworkRoomAPI* room;
    Ears* ears;
};

TEST_F(NetworkRoomTest, FillsTheRoomAndFollowsIt) {
    // There is no room yet, so this user is neither heard of nor found in the room later.
    Push("room:user-added", R"({"player_id": "early", "username": "Early"})");
    Join();
    Answer("/session/join-room", 200, kRoom);
    // Users who are there at joining are not announced one by one, unlike after a pause; the join
    // callback stands for all.
    EXPECT_EQ(ears->heard, std::vector<std::string>{"NONE 1"});
    ASSERT_EQ(room->users.size(), 2u);
    // The room holds the player's own data object and not a second one, so the streak of 4 shows
    // up there as the multiplier.
    EXPECT_EQ(room->users[0], net->player->data);
    EXPECT_EQ(net->player->data->xpMultiplier, 4);
    EXPECT_NE(net->player->data->placementData.coord, Coord(900, 900)) << "the player's place is decided here";
    EXPECT_EQ(room->users[1]->placementData.coord, Coord(2, 5));
    EXPECT_EQ(room->wildKibboies[0]->placementData.coord, Coord(7, 8));

    ears->heard.clear();
    Push("room:user-added", R"({"player_id": "q", "username": "Quill"})");
    // A change to the player's own entry is not announced. Neither are the removal of an unknown
    // user and the event that holds a list instead of an object below.
    Push("room:user-modified", R"({"player_id": "00112233-4455-6677-8899-aabbccddeeff", "username": "Somebody"})");
    Push("room:user-modified", R"({"player_id": "p", "username": "Pippa"})");
    Push("room:user-removed", R"({"player_id": "q"})");
    Push("room:user-removed", R"({"player_id": "nobody"})");
    Push("room:user-added", "[]");
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"+Quill", "~Pippa", "-Quill"}));
    Push("room:pickup-added", R"({"pickup_id": "c", "contents": [], "placement": [1, 1]})");
    EXPECT_EQ(room->pickups.size(), 1u) << "the room's details had told of it already";

    // The new answer replaces the lists instead of adding to them, or there would be four users
    // and two bots.
    Join();  // without leaving
    Answer("/session/join-room", 200, kRoom);
    EXPECT_EQ(room->users.size(), 2u);
    EXPECT_EQ(room->bots.size(), 1u);
}

// The answer and what is pushed come over two lines, of which either may be slower.
TEST_F(NetworkRoomTest, WhatIsPushedBeforeTheAnswerHappensAfterIt) {
    const auto leaveAndCome = [this] {
        PushEarly("room:user-removed", R"({"player_id": "p"})");
        PushEarly("room:user-added", R"({"player_id": "q", "username": "Quill"})");
        // Even seven seconds without an answer don't let the held events through.
        Wait(7);
        EXPECT_TRUE(ears->heard.empty());
    };
    Join();
    leaveAndCome();
    Answer("/session/join-room", 200, kRoom);
    // Pip can only be removed once the answer has put him in the room. So the room is filled, the
    // held events follow, and the join callback comes last, when the room is up to date.
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"-Pip", "+Quill", "NONE 1"}));
    room->Pause();
    ears->heard.clear();
    room->Unpause({ears, &Ears::Unpaused});
    leaveAndCome();
    Answer("/session/room-details", 200, kRoom);
    // The pause emptied the room, so its users are announced anew before the held events. Ulf and
    // Quill remain.
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"+Ulf", "+Pip", "-Pip", "+Quill", "NONE"}));
    EXPECT_EQ(room->users.size(), 2u);
}

TEST_F(NetworkRoomTest, WhoMayNotEnterAWorldGoesToTheFirst) {
    const char* refusal = R"({"error": {"code": "ROOM_PLAYER_LEVEL"}})";
    Join("3");
    Answer("/session/join-room", 400, refusal);
    // The refusal isn't told, because a second join request for the first world is already on its
    // way.
    EXPECT_TRUE(ears->heard.empty());
    Answer("/session/join-room", 200, kRoom);
    Join("1");
    Answer("/session/join-room", 400, refusal);
    // The caller who asked for world 3 hears of world 1. A refusal by world 1 itself has nothing
    // to fall back on and is passed on.
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"NONE 1", "ROOM_PLAYER_LEVEL 1"}));
}

TEST_F(NetworkRoomTest, IsEmptyAndSilentDuringABattle) {
    Join();
    Answer("/session/join-room", 200, kRoom);
    ears->heard.clear();
    room->Pause();
    EXPECT_TRUE(room->users.empty());
    // Events during a pause are dropped and not held: Quill is missing from what is heard after
    // it.
    Push("room:user-added", R"({"player_id": "q", "username": "Quill"})");
    room->Unpause({ears, &Ears::Unpaused});
    Answer("/session/room-details", 200, kRoom);
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"+Ulf", "+Pip", "NONE"}));
    EXPECT_FALSE(room->isPaused);
}

// A newer server may use words that this game doesn't know.
TEST_F(NetworkRoomTest, AsksHowThingsStandWhereItCantReadWhatIsTold) {
    Join();
    Answer("/session/join-room", 200, kRoom);
    const auto count = [this] { return CountSent("/session/room-details"); };
    ears->heard.clear();
    // Two unknown states in a row cause one question and no event. Guessing would leave the room
    // different from the server's.
    for (const char* state : {"FLYING", "DIVING"})
        Push("room:user-state-changed", R"({"player_id": "p", "state": ")" + std::string(state) + "\"}");
    ASSERT_EQ(count(), 1) << "however much it is";
    EXPECT_THAT(*client.sent[client.Last("/session/room-details")].message.body,
                testing::HasSubstr(R"("keeps_battle":true)"));
    Push("room:bot-added", "[]");
    // The bot that can't be read was pushed after the first question, so it needs another. That
    // one is held back: 20 seconds later there is still only one.
    Wait(20);
    EXPECT_EQ(count(), 1);
    Wait(11);
    Answer("/session/room-details", 200, R"({"users": [{"player_id": "q", "username": "Quill"}], "wild_kibboies": [],
        "bots": [{"bot_id": "b"}, {"bot_id": "c"}], "pickups": [{"pickup_id": "c", "contents": [], "placement": [1, 1]}]})");
    // The answer is compared with the room, and only differences are told: Pip is missing from it
    // and Quill is new. The player isn't in it either but stays first in the list.
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"-Pip", "+Quill"}));
    EXPECT_EQ(room->users.front(), net->player->data);
    EXPECT_EQ(room->bots.size(), 2u);
    EXPECT_TRUE(room->wildKibboies.empty());
    EXPECT_EQ(room->pickups.size(), 1u);
    // A further minute shows that the questions stop once no unreadable event is left.
    Wait(60);
    EXPECT_EQ(count(), 2) << "nothing new has come";
}

// A boss is one of the shard: a battle doesn't make anybody forget it.
TEST_F(NetworkRoomTest, FollowsRaidBosses) {
    Join();
    Answer("/session/join-room", 200, kRoom);
    room->RaidBossAddedEvent.Add(ears, &Ears::BossAdded);
    room->RaidBossStateChangedEvent.Add(ears, &Ears::BossChanged);
    ears->heard.clear();
    const int asked = CountSent("/session/player-details");
    // The first push adds the boss and the same push again counts as a change of state. Each of
    // them also asks for the player's details.
    for (int i = 0; i < 2; ++i) {
        Push("shard:raid-boss-state-changed", R"({"raid_event_id": "r", "boss_id": "B", "spawn_location": "12,-3",
            "initial_health": 1000, "current_health": 0, "total_damage": 250, "current_state": "active"})");
    }
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"boss B", "boss changed"}));
    // The same question is asked only about twice a second, so the second one needs this time to
    // go out.
    Wait(.5f);
    EXPECT_EQ(CountSent("/session/player-details"), asked + 2) << "what it costs may have changed";
    // Health is the initial 1000 less the total damage of 250. The current health of 0 in the
    // event is not used.
    EXPECT_EQ(room->raidBosses[0]->currentHealth, 750);
    EXPECT_EQ(room->raidBosses[0]->placementData.coord, Coord(12, -3));
    EXPECT_TRUE(room->raidBosses[0]->isDisplayingAsActive());
    room->Pause();
    // The pause that empties the list of users keeps the bosses; only leaving clears them.
    EXPECT_EQ(room->raidBosses.size(), 1u);
    room->Leave();
    EXPECT_TRUE(room->raidBosses.empty());
}

TEST_F(NetworkRoomTest, BooksWhatIsCollected) {
    Join();
    Answer("/session/join-room", 200, kRoom);
    // The reward on show is global state: collecting writes its outcome here, and the last line of
    // the test clears it for the tests that follow.
    MPSharedStateInfo::rewardInfo =
        std::make_shared<MPRewardInfo>(eStateOrigin::WORLD, RewardList{}, "", eMPRewardConfirmation::WAITING);
    RefuseTheRest();
    room->RequestPickupCollect(room->pickups[0]);
    EXPECT_TRUE(client.sent[client.Last("/session/collect-pickup")].message.onFreshConnection);
    Answer("/session/collect-pickup", 200,
           R"({"pickup_id": "c", "contents": [{"type": "COIN", "amount": 5, "amount_received": 5, "quantity": 8}]})");
    // The player has 3 coins from signing in, and 5 more make the 8 that the answer gives as
    // quantity.
    EXPECT_EQ(net->player->data->coins, 8);
    EXPECT_EQ(MPSharedStateInfo::rewardInfo->confirmation, eMPRewardConfirmation::SUCCESS);
    // The pickup is still in the list, since a successful collection alone doesn't take it out;
    // the pushed removal further down does.
    room->RequestPickupCollect(room->pickups[0]);
    Answer("/session/collect-pickup", 400, R"({"error": {"code": "PICKUP_ID_INVALID"}})");
    EXPECT_EQ(MPSharedStateInfo::rewardInfo->confirmation, eMPRewardConfirmation::FAIL);
    EXPECT_EQ(ears->heard, (std::vector<std::string>{"NONE 1", "c NONE", "c PICKUP_ID_INVALID"}));
    EXPECT_EQ(MPSharedStateInfo::rewardInfo->takenBy, "") << "nobody has said who";

    Push("room:pickup-removed", R"({"pickup_id": "c", "player_id": "p"})");
    Push("room:pickup-added", R"({"pickup_id": "d", "contents": [], "placement": [1, 1]})");
    const NetworkRoomAPI::Pickup pickup = room->pickups[0];
    room->RequestPickupCollect(pickup);
    // The removal arrives while the request is open, so when the refusal comes it is known who was
    // faster. Id p is turned into the name Pip by way of the room's users.
    PushEarly("room:pickup-removed", R"({"pickup_id": "d", "player_id": "p"})", 1);
    Answer("/session/collect-pickup", 400, R"({"error": {"code": "PICKUP_ID_INVALID"}})");
    EXPECT_EQ(MPSharedStateInfo::rewardInfo->takenBy, "Pip");
    MPSharedStateInfo::rewardInfo = nullptr;
}

TEST_F(NetworkRoomTest, ASessionEndsIfItsPlayerCantLeave) {
    Join();
    Answer("/session/join-room", 200, kRoom);
    room->Leave();
    // The world is forgotten at once, before the server has answered.
    EXPECT_TRUE(room->currentWorldId.empty());
    // A failed leave ends the whole session, as the server may still count the player as being in
    // the room.
    Answer("/session/leave-room", 500);
    EXPECT_FALSE(session->isConnected());
    const int asked = CountSent("/session/leave-room");
    room->Leave();
    EXPECT_EQ(CountSent("/session/leave-room"), asked) << "there is no session any more";
}
