#pragma once

#include <SQLiteCpp/SQLiteCpp.h>

#include "server/accounts/Deeds.h"
#include "tests/profile/TemporaryFolder.h"
#include "tests/support/HappensSoon.h"
#include "tools/crowd/CrowdPlayer.h"
#include "tools/crowd/Story.h"

// A server in a folder of its own, and players who know it over the wire alone, all on the test's thread.
class ServerTest : public testing::Test {
protected:
    template <class T>
    using Task = boost::asio::awaitable<T>;

    ServerTest() {
        SetClock(kNoon);
        Start();
    }

    void Start() {
        server.emplace(context, settings);
        server->schedule.Advance(0);  // events are where they belong before anybody asks
        server->Get<Deeds>().OnDeed(
            [this](const std::string&, eChallengeTagType deed, int amount, const std::string& which) {
                _deeds[{deed, which}] += amount;
            });
    }
    // Nothing in memory survives, and nothing more reaches the disk. The next one starts so many seconds later by the machine's
    // clock, or earlier if somebody sets that back.
    void End(double pause = 0) {
        context.poll();
        const double next = server->schedule.Now() + pause;
        server.reset();
        SetClock(next);
    }
    void Restart(double pause = 0) {
        End(pause);
        Start();
    }

    // Changes what is on the disk while no server runs.
    void Rewrite(const std::string& sql) {
        End();
        SQLite::Database((folder.path() / "server.db").string(), SQLite::OPEN_READWRITE).exec(sql);
        Start();
    }

    std::unique_ptr<CrowdPlayer> NewPlayer() { return std::make_unique<CrowdPlayer>(context, server->port()); }

    // Runs a story until its end. What goes wrong in it fails the test.
    void Tell(const std::function<Task<void>()>& story) try {
        ::Tell(context, story);
    } catch (const std::exception& exception) {
        ADD_FAILURE() << exception.what();
    }

    // The code that a request is refused with; empty if it isn't.
    template <ServerRequest R>
    static Task<std::string> CodeOf(CrowdPlayer& player, R request) {
        try {
            co_await player.Ask(std::move(request));
        } catch (const Refused& refused) {
            co_return refused.code;
        }
        co_return "";
    }

    // By all players together.
    int TimesDone(eChallengeTagType deed, const std::string& which = "") { return _deeds[{deed, which}]; }

    TemporaryFolder folder;
    // Its players never say that they are still there.
    ServerSettings settings{.data = folder.path(), .pingInterval = 1e6f, .isWatched = false};
    boost::asio::io_context context;
    std::optional<GameServer> server;

private:
    // The machine's, for the servers of a test: whatever time it is, all tests begin at the same.
    static void SetClock(double time) {
        using Steady = std::chrono::steady_clock;
        static double wanted;
        static Steady::time_point since;
        wanted = time;
        since = Steady::now();
        Schedule::MachineTime = [] { return wanted + std::chrono::duration<double>(Steady::now() - since).count(); };
    }

    static constexpr double kNoon = 1'780'315'200;  // of the first of June 2026

    std::map<std::pair<eChallengeTagType, std::string>, int> _deeds;
};
