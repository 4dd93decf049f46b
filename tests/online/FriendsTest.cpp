#include <gmock/gmock.h>

#include "tests/support/TwoPlayers.h"

using testing::HasSubstr;

// What a game does until a screen shows, as its player would see it.
static void Await(TwoPlayers& players, GameProcess& game, const std::string& screen) {
    for (int i = 0; i < 40; ++i) {
        if (game.Do("tree").find(screen) != std::string::npos) return;
        players.Step(.25);
    }
    ADD_FAILURE() << screen << " doesn't show:\n" << game.Do("tree");
}

TEST(Online, FriendsFindEachOtherByName) {
    TwoPlayers players;
    players.a->Do("online Ulf");
    players.b->Do("online Wolf");
    players.a->Do("open MPFriendState");
    players.Step(1);
    players.a->Do("tap MenuBar/MainMenu/Add");
    Await(players, *players.a, "SearchMenu");
    players.Step(1);
    players.a->Do("tap MPFriendAdd/Search");
    players.a->Do("text wolf");
    players.a->Do("tap SearchMenu/Search");
    Await(players, *players.a, "SendMenu");
    players.Step(1);
    players.a->Do("tap SendMenu/Send");
    players.Step(1);
    EXPECT_THAT(players.a->Do("tree"), HasSubstr("will blush"));

    players.b->Do("open MPFriendState");
    Await(players, *players.b, "Ulf");
    players.Step(1);
    players.b->Do("tap List/Window/Content/MPFriendRequestCell");
    players.Step(1);
    players.b->Do("tap RequestMenu/Accept");
    Await(players, *players.b, "Here");  // among the friends now, and online
}
