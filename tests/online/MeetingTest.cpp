/*
 * Starts game processes that play on one server and checks what each learns of the others: who is
 * in the room, where they walk, and who wants to battle. The tests give text commands with Do, let
 * time pass with Step, and search what "room" or "tree" answers. The players have to be online
 * first, and a Step lies between one player's command and the look at another's screen, as the
 * news has to travel.
 */
#include <gmock/gmock.h>

#include "tests/support/TwoPlayers.h"
#include "tests/support/UdpRelay.h"

using testing::HasSubstr;
using testing::Not;

// Where a player is, as a game tells it.
static std::string PlaceOf(const std::string& name, GameProcess& game) {
    const std::string room = game.Do("room");
    // The answer runs from "user" to the end of that line. Where no line break follows, find gives
    // npos, and npos - at is still more than what is left, so substr takes the rest.
    const std::size_t at = room.find("user " + name);
    return at == std::string::npos ? "nowhere" : room.substr(at, room.find('\n', at) - at);
}

TEST(Online, TwoGamesMeet) {
    TwoPlayers players;
    players.a->Do("online Ulf");
    players.b->Do("online Wolf");
    players.Step(.5);
    EXPECT_THAT(players.a->Do("room"), HasSubstr("user Wolf"));
    EXPECT_THAT(players.b->Do("room"), HasSubstr("user Ulf"));
    // The two places begin with different names, so they are compared from "Coord" on. "nowhere"
    // has no such part: substr then throws, which fails the test too.
    const auto cell = [](const std::string& place) { return place.substr(place.find("Coord")); };
    EXPECT_NE(cell(PlaceOf("Ulf", *players.a)), cell(PlaceOf("Wolf", *players.b))) << "nobody could tell them apart";
    players.Step(20);  // longer than anybody may be silent
    EXPECT_THAT(players.a->Do("room"), HasSubstr("user Wolf"));
    players.b.reset();  // the plug is pulled
    // The new process gets the old one's folder, which is why "online" can do without a name
    // further down.
    players.b.emplace(players.folder / "b");
    players.Step(.5);
    EXPECT_THAT(players.a->Do("room"), Not(HasSubstr("user Wolf")));
    players.b->Do("online");  // with the same account
    players.Step(.5);
    EXPECT_THAT(players.a->Do("room"), HasSubstr("user Wolf"));
}

TEST(Online, PlayersSeeEachOtherWalkOverABadLine) {
    TwoPlayers players;
    players.EnterWorld();
    players.Step(1);
    // Three characters stand before the port in the answer. The port is kept, as the relay needs
    // it now and the game goes back to it at the end.
    const int server = std::stoi(players.a->Do("relay 0").substr(3));
    UdpRelay line(server, {.lost = .3, .delay = std::chrono::milliseconds(50)});
    players.a->Do("relay " + std::to_string(line.port()));
    const std::string before = PlaceOf("Ulf", *players.b);
    for (const char* way : {"Left", "Down", "Left"}) {
        players.a->Do(std::string("key ") + way + " 1");
        players.Step(.2);
    }
    // Fifty rounds make 5 seconds for the games and at least 1 real second for the line.
    for (int i = 0; i < 50; ++i) {  // what the line holds up isn't on the test's clock
        players.Step(.1);
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    const std::string seen = PlaceOf("Ulf", *players.b);
    EXPECT_NE(seen, before);
    players.a->Do("relay " + std::to_string(server));  // a good line has nothing to add
    players.Step(3);
    EXPECT_EQ(PlaceOf("Ulf", *players.b), seen);
}

// A battle begins only if both want it.
TEST(Online, PlayersInviteEachOtherToBattles) {
    TwoPlayers players;
    players.EnterWorld();
    players.Step(2);
    const auto invite = [&] {
        players.a->Do("fight Wolf");
        players.Step(1);
        EXPECT_THAT(players.b->Do("tree"), HasSubstr("wants to battle you"));
    };
    const auto expectNothing = [&] {
        EXPECT_THAT(players.b->Do("tree"), Not(HasSubstr("wants to battle you")));
        EXPECT_THAT(players.a->Do("tree"), Not(HasSubstr("MPBattle")));
    };
    invite();
    players.b->Do("tap ChallengeNotification/DeclineBtn");
    players.Step(1);
    expectNothing();
    invite();
    players.Step(21);  // nobody answers
    expectNothing();
    // Whoever is busy hears of it afterwards.
    const auto inviteMeanwhile = [&] {
        // The second before the invitation lets the others hear that Wolf is busy; the one after
        // it would be enough to show the invitation if he were not.
        players.Step(1);
        players.a->Do("fight Wolf");
        players.Step(1);
        EXPECT_THAT(players.b->Do("tree"), Not(HasSubstr("wants to battle you")));
    };
    players.b->Do("tap Hud/Emote/Button");
    inviteMeanwhile();
    players.b->Do("key Escape");
    players.Step(1);
    EXPECT_THAT(players.b->Do("tree"), HasSubstr("wants to battle you"));
    players.b->Do("tap ChallengeNotification/DeclineBtn");
    players.b->Do("walk 34 30");
    players.b->Do("key Up");
    players.b->Do("key Space");  // a sign
    inviteMeanwhile();
    for (int i = 0; i < 4; ++i) players.b->Do("key Space"), players.Step(.5);
    EXPECT_THAT(players.b->Do("tree"), HasSubstr("wants to battle you"));
    players.b->Do("tap ChallengeNotification/AcceptBtn");
    players.Step(3);
    EXPECT_THAT(players.a->Do("tree"), HasSubstr("MPBattle"));
    EXPECT_THAT(players.b->Do("tree"), HasSubstr("MPBattle"));
}

TEST(Online, WhoWaitsBehindAnotherInvitationIsShownNext) {
    TwoPlayers players;
    players.EnterWorld();
    NameServer(players.folder / "c", players.server.address());
    GameProcess third(players.folder / "c");
    third.Do("online Anna");
    players.Step(2);
    players.a->Do("fight Wolf");
    players.Step(1);
    third.Do("fight Wolf");
    // players.Step knows nothing of the third game, so that one needs a step of its own.
    third.Do("step .5");
    players.Step(1);
    EXPECT_THAT(players.b->Do("tree ChallengeNotification"), HasSubstr("\"Ulf\""));
    players.a.reset();  // who leaves takes it back
    players.a.emplace(players.folder / "a");
    players.Step(1);
    EXPECT_THAT(players.b->Do("tree ChallengeNotification"), HasSubstr("\"Anna\""));
}

// Also where the server hears of the menu only after the invitation.
class BusyPlayer : public testing::TestWithParam<double> {};
INSTANTIATE_TEST_SUITE_P(Online, BusyPlayer, testing::Values(0, 4));

TEST_P(BusyPlayer, WhoHasAMenuOpenHasNotSaidNo) {
    TwoPlayers players;
    players.EnterWorld();
    players.Step(2);
    players.b->Do("walk 36 33");
    // Positions travel in real time, however fast the games run.
    for (int i = 0; i < 100 && !PlaceOf("Wolf", *players.a).ends_with("(x: 36, z: 33)"); ++i) players.Step(.1);
    players.a->Do("walk 35 33");
    players.b->Do("patience 0");
    // With 4, the news of the menu is still held up when the invitation goes out, about 2 seconds
    // later. The last Step therefore lasts 1 + 4 = 5 seconds, so that it can arrive before the
    // answer is looked at.
    players.lines.back().HoldUp("/session/state", GetParam());
    players.b->Do("tap Hud/Pause/Button");
    players.Step(1);
    players.a->Do("key Right");
    players.a->Do("key Space");
    players.Step(1);
    players.a->Do("tap Box/Battle");
    players.Step(1 + GetParam());
    EXPECT_THAT(players.a->Do("tree UserBox"), HasSubstr("\"Busy\""));
}
