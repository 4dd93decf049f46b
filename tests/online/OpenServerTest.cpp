/*
 * Moves a running server's accounts to a second server at another address and checks that two
 * players find themselves and each other there. The database is copied while both are online, then
 * games and server end and the second server starts from the copy. start belongs after each new
 * server, since it writes the list of servers that the games find in their folders.
 */
#include <gmock/gmock.h>

#include "server/store/Store.h"
#include "tests/profile/TemporaryFolder.h"
#include "tests/support/Events.h"
#include "tests/support/GameProcess.h"
#include "tests/support/OpenServer.h"

using testing::HasSubstr;

// Its owner has saved the database while people played, and goes on with that alone on another machine.
TEST(OpenServer, FriendsKeepTheirAccountsWhereverItMoves) {
    const TemporaryFolder folder;
    const auto before = folder / "before", after = folder / "after";
    for (const auto& data : {before, after}) SetEvents(data);
    OpenServer::SetUp(before, FreePort());
    OpenServer::SetUp(after);

    std::optional<OpenServer> server(std::in_place, before, "127.0.0.1");
    std::optional<GameProcess> a, b;
    const auto start = [&] {
        for (const char* name : {"a", "b"}) {
            std::filesystem::create_directories(folder / name);
            std::ofstream(folder / name / "servers.json") << server->servers();
        }
        a.emplace(folder / "a");
        b.emplace(folder / "b");
    };
    start();
    a->Do("online Ulf");
    b->Do("online Wolf");
    // SQLite's own backup gives a consistent copy even while the server has the database open,
    // which copying the file would not.
    Store::Open(before / "server.db").backup((after / "server.db").c_str(), SQLite::Database::Save);
    EXPECT_TRUE(OpenServer(before, "127.0.0.1").servers().empty()) << "a second one";
    a->Do("step 1");
    EXPECT_THAT(a->Do("room"), HasSubstr("user Wolf")) << "the second one left the first alone";
    a.reset();
    b.reset();

    server.reset();
    server.emplace(after, "127.0.0.2");
    start();
    for (auto* game : {&*a, &*b}) {
        game->Do("online");  // with the same account, or it would ask for a name
        game->Do("open MPWorldState");
    }
    const auto placeOfUlf = [&] {
        b->Do("step .2");
        const std::string room = b->Do("room");
        const std::size_t at = room.find("user Ulf");
        return at == std::string::npos ? "nowhere" : room.substr(at, room.find('\n', at) - at);
    };
    a->Do("step 1");
    const std::string first = placeOfUlf();
    EXPECT_NE(first, "nowhere");
    std::string now = first;
    // Tries Down and Left by turns, up to 50 times, so that an obstacle on one side doesn't decide
    // the test. It ends as soon as Wolf's game tells another place.
    for (int i = 0; i < 50 && now == first; ++i) {
        a->Do(i % 2 ? "key Left 1" : "key Down 1");
        now = placeOfUlf();
    }
    EXPECT_NE(now, first) << "nobody sees the others walk";
}
