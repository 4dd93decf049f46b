#include <gmock/gmock.h>

#include "tests/support/TwoPlayers.h"

using testing::HasSubstr;
using testing::Not;

TEST(Online, TwoGamesMeet) {
    TwoPlayers players;
    players.a->Do("online Ulf");
    players.b->Do("online Wolf");
    players.Step(.5);
    EXPECT_THAT(players.a->Do("room"), HasSubstr("user Wolf"));
    EXPECT_THAT(players.b->Do("room"), HasSubstr("user Ulf"));
    players.Step(20);  // longer than anybody may be silent
    EXPECT_THAT(players.a->Do("room"), HasSubstr("user Wolf"));
    players.b.reset();  // the plug is pulled
    players.b.emplace(players.folder / "b");
    players.Step(.5);
    EXPECT_THAT(players.a->Do("room"), Not(HasSubstr("user Wolf")));
    players.b->Do("online");  // with the same account
    players.Step(.5);
    EXPECT_THAT(players.a->Do("room"), HasSubstr("user Wolf"));
}
