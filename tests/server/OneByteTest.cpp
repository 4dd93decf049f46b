/*
 * Fills a server with players, then again and again ends it, changes one byte of server.db at a
 * random place, restores and starts it, and compares what everybody owns. Fill keeps the players'
 * secrets, and Belongings signs in with them in the same order and joins the answers into one
 * text, so two equal texts mean that nothing was lost. The damage may begin only once
 * server.db.good exists, as the test waits for that copy first.
 */
#include <fstream>

#include "engine/core/Random.h"
#include "net/wire/Friends.h"
#include "tests/server/ServerTest.h"

// A disk forgets one bit, and nobody loses anything by it.
class OneByteTest : public ServerTest {
protected:
    // All that players own and can reach, by what their games are told.
    Task<std::string> Belongings() {
        std::string all;
        for (const std::string& secret : _secrets) {
            const auto player = NewPlayer();
            player->secret = secret;
            co_await player->SignIn();
            const Json::Value details = co_await player->Ask(
                GetPlayerDetails{{"tags", "avatars", "currency", "kibboies", "attacks", "decks", "kibbodex", "items", "kibbo_slots"}});
            const auto friends = co_await player->Ask(GetFriends{});
            all += details.dump() + "\n" + Wire::Write(friends).dump() + "\n";
        }
        co_return all;
    }
    void Fill(int players) {
        Tell([&]() -> Task<void> {
            std::string last;
            for (int i = 0; i < players; ++i) {
                const auto player = NewPlayer();
                co_await player->Register("Anna" + std::to_string(i));
                co_await player->SignIn();
                // Each player asks the one before, so 8 players make 7 requests and everybody has
                // something to show under friends.
                if (!last.empty()) co_await player->Ask(SendFriendRequest{last});
                last = player->playerId;
                _secrets.push_back(player->secret);
            }
        });
    }

    std::vector<std::string> _secrets;
};

TEST_F(OneByteTest, TakesNothingFromAnybody) {
    static constexpr int kTimes = 8, kPlayers = 8;
    Fill(kPlayers);
    std::string before, after;
    Tell([&]() -> Task<void> { before = co_await Belongings(); });
    const std::filesystem::path file = folder / "server.db", copy = folder / "server.db.good";
    server->schedule.Advance(300);  // a new server has a copy long before its first hour is over
    ASSERT_TRUE(HappensSoon([&] { return std::filesystem::exists(copy); }));
    EXPECT_EQ(SQLite::Database(copy, SQLite::OPEN_READWRITE).execAndGet("select count(*) from player").getInt(), kPlayers);
    Restart();
    const auto last = std::filesystem::last_write_time(copy);
    server->schedule.Advance(300);
    EXPECT_TRUE(HappensSoon([&] { return std::filesystem::last_write_time(copy) > last; })) << "each start makes one";
    for (int i = 0; i < kTimes; ++i) {
        // The server has to let go of the file before its bytes are changed.
        End();
        const auto place = Random::Int(0, static_cast<int>(std::filesystem::file_size(file)));
        // Starts at 1 because ^ 0 would change nothing. For example, 0x41 ^ 0x03 gives 0x42.
        const int change = Random::Int(1, 256);
        SCOPED_TRACE("byte " + std::to_string(place) + " ^ " + std::to_string(change));
        std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
        bytes.seekg(place);
        const int byte = bytes.get() ^ change;
        // Reading moved the position on by one, so without this the next byte would be
        // overwritten.
        bytes.seekp(place);
        bytes.put(static_cast<char>(byte));
        bytes.close();
        // The result isn't checked, as some damage may show only when the server reads its data.
        // Start then throws Store::Damaged, and the second attempt must succeed.
        Store::RestoreDamaged(file);
        try {
            Start();
        } catch (const Store::Damaged&) {
            server.reset();
            ASSERT_TRUE(Store::RestoreDamaged(file));
            Start();
        }
        Tell([&]() -> Task<void> { after = co_await Belongings(); });
        // Compared with the state before the first round, so losses can't add up unnoticed, and
        // the first difference ends the test.
        ASSERT_EQ(after, before);
    }
}
