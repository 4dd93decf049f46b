/*
 * Starts the server program on a changed copy of the content and prints how fast it answers and
 * how much processor time and memory it takes. main goes through three loads in turn: a single
 * registration after the start, a crowd that lives for a while, and battles at once in Fight. The
 * server is a process of its own, so its use is read through the process in its Claim, and the
 * crowds reach it through the port found there.
 */
#include <sys/resource.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "platform/OwnServer.h"
#include "server/core/Claim.h"
#include "tests/profile/TemporaryFolder.h"
#include "tools/crowd/Crowd.h"
#include "tools/crowd/CrowdDuels.h"
#include "tools/crowd/ProcessUse.h"

// bench_server CONTENT/server [PLAYERS] [SECONDS] [BATTLES]: a server as the game starts it, and a crowd beside it on this
// machine, whose players walk about first and then fight each other, so many battles at once.

static double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

static constexpr double kBetweenTurns = 4;  // seconds: hardly anybody is as quick

static void Fight(const Claim::Holder& server, int battles) {
    CrowdDuels duels(server.port, battles);
    duels.Meet();
    // Read after Meet, so that bringing the players together isn't charged to the turns.
    const double before = ProcessorSeconds(server.process), start = Now();
    duels.Fight(1, kBetweenTurns);
    const double used = ProcessorSeconds(server.process) - before;
    // Cores are processor seconds per second passed: 30 used in 60 give 0.50. Over 10,000 turns
    // the same 30 seconds are 3 ms each.
    std::printf("%d battles at once: %.2f cores, %ld MB, %.2f ms of the server's time for each turn\n", battles,
                used / (Now() - start), Megabytes(server.process), used * 1000 / duels.turns);
    const auto delay = [&](double share) {
        // Picks by rank, which needs the delays in ascending order: of 1,001 delays, a share of .5
        // takes index 500.
        return duels.delays.at(static_cast<std::size_t>(share * static_cast<double>(duels.delays.size() - 1)));
    };
    std::printf("turns: half on the other's screen within %.1f ms, 99 of 100 within %.1f ms (%d), %d failures\n", delay(.5),
                delay(.99), duels.turns.load(), duels.failures.load());
}

// The server's content as it is, but with all worlds open to newcomers.
static std::filesystem::path OpenToAll(const std::filesystem::path& content, const std::filesystem::path& folder) {
    // Works on a copy, so the content given on the command line stays as it was.
    std::filesystem::copy(content, folder, std::filesystem::copy_options::recursive);
    std::ifstream file(content / "config/worlds.json");
    Json::Value config = Json::Value::parse(file);
    for (Json::Value& world : config["worlds"]) world["player_level"]["min"] = 1;
    // The stream is a temporary that closes at the end of this statement, so the file is complete
    // before the server reads it.
    std::ofstream(folder / "config/worlds.json") << config;
    return folder;
}

int main(int count, char** arguments) {
    if (count < 2) return 2;
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    // Raises the soft limit on open files to the hard one, since sockets count as files. It comes
    // before the start because a child process inherits the limit.
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
    const int players = count > 2 ? std::atoi(arguments[2]) : 5000;
    const double seconds = count > 3 ? std::atof(arguments[3]) : 40;
    // Declared before the server, so both folders are removed only after it has been destroyed.
    const TemporaryFolder folder, content;

    // Line buffering shows each result at once, even when the output goes to a pipe.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    const double start = Now();
    OwnServer program(SERVER_PROGRAM, OpenToAll(arguments[1], content.path() / "server"), folder.path());
    program.Start();
    while (program.address().empty()) usleep(1000);
    const Claim::Holder server = *Claim::HolderOf(folder.path());
    {
        Crowd first(server.port, 1);
        first.Register();
        std::printf("first answer after %.0f ms, %ld MB\n", (Now() - start) * 1000, Megabytes(server.process));
    }
    {
        Crowd crowd(server.port, players);
        std::printf("%.0f registrations a second\n", crowd.Register());
        std::thread watch([&] {  // once all have come
            // With the default 40 seconds this waits 20 and then measures from 20 to 30, while the
            // crowd is still living.
            std::this_thread::sleep_for(std::chrono::duration<double>(seconds / 2));
            const double before = ProcessorSeconds(server.process);
            std::this_thread::sleep_for(std::chrono::duration<double>(seconds / 4));
            const double cores = (ProcessorSeconds(server.process) - before) / (seconds / 4);
            std::printf("%d players: %.2f cores, %ld MB\n", players, cores, Megabytes(server.process));
        });
        crowd.Live(seconds);
        watch.join();
        std::printf("answers: half within %.1f ms, 99 of 100 within %.1f ms (%zu)\n", crowd.answers.Of(.5f),
                    crowd.answers.Of(.99f), crowd.answers.milliseconds.size());
        std::printf("positions: half within %.1f ms, 99 of 100 within %.1f ms (%zu)\n", crowd.positions.Of(.5f),
                    crowd.positions.Of(.99f), crowd.positions.milliseconds.size());
        std::printf("%d players failed\n", crowd.failures.load());
    }
    Fight(server, count > 4 ? std::atoi(arguments[4]) : 2000);
}
