/*
 * Plays out requests, challenges and farewells between two games on one server. AskToBeFriends
 * goes through the screens for adding a friend, and Await steps both games until a text shows in
 * one of them. The steps between the taps give a screen time to settle before it is used.
 */
#include <gmock/gmock.h>

#include "tests/support/TwoPlayers.h"

using testing::HasSubstr;

// What a game does until a screen shows, as its player would see it.
static void Await(TwoPlayers& players, GameProcess& game, const std::string& screen) {
    // Forty looks, a quarter of a second apart: ten seconds. After that the failure is noted with
    // the whole screen, but the test goes on.
    for (int i = 0; i < 40; ++i) {
        if (game.Do("tree").find(screen) != std::string::npos) return;
        players.Step(.25);
    }
    ADD_FAILURE() << screen << " doesn't show:\n" << game.Do("tree");
}

// Answers with what the screen says then.
static std::string AskToBeFriends(TwoPlayers& players, GameProcess& game, const std::string& name) {
    game.Do("open MPFriendState");
    players.Step(1);
    game.Do("tap MenuBar/MainMenu/Add");
    Await(players, game, "SearchMenu");
    players.Step(1);
    game.Do("tap MPFriendAdd/Search");
    // The tests pass the names in small letters, and the search finds "Wolf" all the same.
    game.Do("text " + name);
    game.Do("tap SearchMenu/Search");
    Await(players, game, "SendMenu");
    players.Step(1);
    game.Do("tap SendMenu/Send");
    // The answer of the server has to be on the screen before it is read.
    players.Step(2);
    return game.Do("tree");
}

TEST(Online, WhoAsksSomebodyWhoHasAskedMakesAFriend) {
    TwoPlayers players;
    players.a->Do("online Ulf");
    players.b->Do("online Wolf");
    AskToBeFriends(players, *players.a, "wolf");
    players.Step(2);
    // The second request meets the first one, so nobody has to accept anything.
    EXPECT_THAT(AskToBeFriends(players, *players.b, "ulf"), HasSubstr("Ulf had asked you, too. You are friends now!"));
}

TEST(Online, KeysPressedTooSoonLeadToTheAnswerAllTheSame) {
    TwoPlayers players;
    players.a->Do("online Ulf");
    players.b->Do("online Wolf");
    AskToBeFriends(players, *players.a, "wolf");
    players.b->Do("open MPFriendState");
    Await(players, *players.b, "Ulf");
    players.Step(1);
    players.b->Do("patience 0");
    // No step lies between the presses, so they all come before the answer. They must neither get
    // lost in a wrong screen nor block it.
    for (int press = 0; press < 3; ++press) players.b->Do("key Return");  // "Accept" is still on its way
    players.b->Do("patience 9");
    players.Step(1);
    // Now that the answer is there, two more presses have to be enough to get to the list of
    // friends.
    for (int press = 0; press < 2; ++press) players.b->Do("key Return");
    Await(players, *players.b, "\"Online\"");
}

TEST(Online, AFriendHasTimeToLeaveAShop) {
    TwoPlayers players;
    players.a->Do("online Ulf");
    players.b->Do("online Wolf");
    AskToBeFriends(players, *players.a, "wolf");
    // Asking each other makes them friends without a visit to the list of requests.
    AskToBeFriends(players, *players.b, "ulf");
    players.b->Do("open MPGachaState");
    players.a->Do("open MPFriendState");
    Await(players, *players.a, "\"Wolf\"");
    players.Step(1);
    players.a->Do("tap 550 342");  // the first row
    players.Step(1);
    players.a->Do("tap FriendMenu");
    // Wolf stays in the shop for a whole minute, and the challenge must still be waiting
    // afterwards.
    players.Step(60);
    players.b->Do("open MPFriendState");
    Await(players, *players.b, "Ulf wants to battle you!");
    // Wolf sees the challenge but doesn't react, so it has to run out for Ulf after all.
    players.Step(35);
    EXPECT_THAT(players.a->Do("tree"), HasSubstr("No answer."));
}

TEST(Online, FriendsFindEachOtherByNameAndPart) {
    TwoPlayers players;
    players.a->Do("online Ulf");
    players.b->Do("online Wolf");
    EXPECT_THAT(AskToBeFriends(players, *players.a, "wolf"), HasSubstr("Wolf will blush"));

    players.b->Do("open MPFriendState");
    Await(players, *players.b, "Ulf");
    players.Step(1);
    players.b->Do("tap List/Window/Content/MPFriendRequestCell");
    players.Step(1);
    players.b->Do("tap RequestMenu/Accept");
    Await(players, *players.b, "\"Online\"");  // among the friends now, and online

    // Opened only now, so that the list is loaded after Wolf has accepted.
    players.a->Do("open MPFriendState");
    Await(players, *players.a, "Sooner or later they all answer.");
    players.Step(1);
    players.a->Do("tap MPFriendCell/RemoveBtn");
    players.Step(1);
    // Removing a friend asks back first; this is the button that confirms it.
    players.a->Do("tap GenericPopup/Box/Buttons/Button");
    Await(players, *players.a, "No friends yet.");
}
