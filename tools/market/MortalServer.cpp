#include "tools/market/MortalServer.h"

#include <SQLiteCpp/SQLiteCpp.h>
#include <signal.h>
#include <sys/resource.h>

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <cstdio>
#include <thread>

#include "platform/OwnServer.h"
#include "server/core/Claim.h"
#include "tools/crowd/Crowd.h"
#include "tools/crowd/ProcessUse.h"

namespace asio = boost::asio;

static constexpr int kThreads = 8;

static double Seconds(MortalServer::Clock::duration time) { return std::chrono::duration<double>(time).count(); }

static asio::awaitable<void> Pause(double seconds) {
    asio::steady_timer pause(co_await asio::this_coro::executor, std::chrono::microseconds(static_cast<int>(seconds * 1e6)));
    co_await pause.async_wait(asio::use_awaitable);
}

MortalServer::MortalServer()
    : _data(std::filesystem::temp_directory_path() / ("glimora-mortal-" + std::to_string(getpid()))) {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
}

MortalServer::~MortalServer() { std::filesystem::remove_all(_data); }

std::mt19937& MortalServer::Chance() {
    thread_local std::mt19937 chance(std::random_device{}());
    return chance;
}

int MortalServer::NeighbourOf(int number, int count) {
    const int first = number % kThreads, others = (count - first + kThreads - 1) / kThreads;
    return first + kThreads * static_cast<int>(Chance()() % static_cast<unsigned>(others));
}

double MortalServer::Rest(int people) {
    static constexpr double kDeedsPerSecond = 1000, kShortest = .1;
    return std::max(kShortest, people / kDeedsPerSecond) * (.6 + Chance()() % 80 / 100.);
}

CrowdPlayer::Task<void> MortalServer::Walk(Visitor& visitor, double seconds, std::string_view until) {
    static constexpr double kStep = .2;
    visitor.isSettled = true;
    for (; seconds > 0 && !visitor.HasHeard(until); seconds -= kStep) {
        if (!visitor.isSignedIn) throw std::runtime_error("cut off");
        if (Clock::now() > visitor.nextPing) {
            visitor.nextPing = Clock::now() + std::chrono::seconds(5);
            co_await visitor.Ask(Ping{visitor.sessionId, "DEFAULT"});
        }
        if (!visitor.room.room_id.empty()) visitor.CrowdPlayer::Walk(static_cast<eDirection>(1 + Chance()() % 4));
        co_await Pause(std::min(seconds, kStep));
    }
}

// Whoever is cut off signs in again.
CrowdPlayer::Task<void> MortalServer::ComeBack(Visitor& visitor, int number, Life life) {
    visitor.lost = _died;
    visitor.onHeard = [this, &visitor](const auto& event) {
        if (event.name != ES_SESSION_START || !visitor.lost) return;
        std::scoped_lock lock(_measuring);
        _longestNow = std::max(_longestNow, Seconds(Clock::now() - *visitor.lost));
        visitor.lost.reset();
    };
    while (!isOver) {
        try {
            co_await life(visitor, number);
            co_return;
        } catch (const std::exception&) {
            if (!visitor.lost) visitor.lost = Clock::now();
            visitor.HangUp();
        }
        co_await Pause(.3);
    }
}

void MortalServer::BreakConnections(std::vector<std::unique_ptr<Visitor>>& visitors) {
    for (const auto& visitor : visitors) {
        if (!visitor->isSignedIn || visitor->lost || Chance()() % 200 != 0) continue;
        visitor->lost = Clock::now();
        visitor->HangUp();
    }
}

std::string MortalServer::StateOf(pid_t server) const {
    char text[200];
    std::snprintf(text, sizeof text, "minute %.1f, life %d: %.0f s of work, %ld MB, database %ju MB",
                  Seconds(Clock::now() - _start) / 60, _lives, ProcessorSeconds(server), Megabytes(server),
                  std::filesystem::file_size(_data / "server.db") >> 20);
    return text;
}

void MortalServer::Live(int count, double seconds, bool isKilled, const Life& life) {
    struct Group {
        asio::io_context context{1};
        std::vector<std::unique_ptr<Visitor>> visitors;
        Crowd::Delays rush, answers;  // until everybody has settled, and afterwards
    };
    OwnServer server(SERVER_PROGRAM, "build/content/server", _data);
    server.Start();
    while (server.address().empty()) usleep(1000);
    const Claim::Holder holder = Claim::HolderOf(_data).value();
    ++_lives;
    isOver = false;
    _longestNow = 0;
    std::atomic<int> living = count;
    std::atomic<bool> isRush = true;
    std::array<Group, kThreads> groups;
    for (int number = 0; number < count; ++number) {
        Group& group = groups[static_cast<std::size_t>(number % kThreads)];
        Visitor& visitor = *group.visitors.emplace_back(std::make_unique<Visitor>(group.context, holder.port));
        visitor.onAnswered = [&](float time) { (isRush ? group.rush : group.answers).milliseconds.push_back(time); };
        asio::co_spawn(group.context, ComeBack(visitor, number, life), [&](std::exception_ptr) { --living; });
    }
    std::vector<std::jthread> threads;
    for (Group& group : groups) {
        threads.emplace_back([&](std::stop_token stop) {
            while (!stop.stop_requested()) {
                group.context.restart();
                group.context.run_for(std::chrono::milliseconds(50));
            }
        });
    }

    if (isKilled) server.Advance(3600.0 * (_lives % 50));
    std::jthread lock;
    if (isKilled && _lives % 10 == 0)
        lock = std::jthread([this] {
            SQLite::Database database((_data / "server.db").string(), SQLite::OPEN_READWRITE, 10'000);
            SQLite::Transaction holding(database, SQLite::TransactionBehavior::IMMEDIATE);
            std::this_thread::sleep_for(std::chrono::seconds(10));
        });
    static constexpr int kReport = 300;  // seconds
    const auto end = Clock::now() + std::chrono::milliseconds(static_cast<long>(seconds * 1000));
    Clock::time_point settled;
    double before = 0;
    for (int second = 1; living > 0 && Clock::now() < end; ++second) {
        std::this_thread::sleep_for(std::min<Clock::duration>(end - Clock::now(), std::chrono::seconds(1)));
        if (!isKilled) continue;
        const auto isSettled = [](const auto& visitor) { return visitor->isSettled.load(); };
        if (isRush &&
            std::ranges::all_of(groups, [&](Group& group) { return std::ranges::all_of(group.visitors, isSettled); })) {
            isRush = false;
            settled = Clock::now();
            before = MainThreadSeconds(holder.process);
        }
        for (Group& group : groups) asio::post(group.context, [&] { BreakConnections(group.visitors); });
        if (second % kReport == 0) std::puts(StateOf(holder.process).c_str());
    }
    isOver = true;
    const std::string state = StateOf(holder.process);
    const double worked = isRush ? 1 : (MainThreadSeconds(holder.process) - before) / Seconds(Clock::now() - settled);
    if (isKilled && kill(holder.process, SIGKILL) != 0) throw std::runtime_error("the server was dead already");
    _died = Clock::now();
    threads.clear();  // what people are in the middle of never ends
    if (!isKilled) return;
    for (const Group& group : groups)
        for (const auto& visitor : group.visitors)
            if (visitor->lost) _longestNow = std::max(_longestNow, Seconds(_died - *visitor->lost));
    std::printf("%s, everybody back within %.1f s\n", state.c_str(), _longestNow);
    Crowd::Delays rush, answers;
    for (const Group& group : groups)
        for (auto [all, own] : {std::pair(&rush, &group.rush), std::pair(&answers, &group.answers)})
            all->milliseconds.insert(all->milliseconds.end(), own->milliseconds.begin(), own->milliseconds.end());
    std::printf("  %zu answers in the rush, half within %.0f ms, 99 of 100 within %.0f ms\n", rush.milliseconds.size(),
                rush.Of(.5f), rush.Of(.99f));
    std::printf(
        "  %zu answers afterwards, half within %.1f ms, 99 of 100 within %.0f ms, the game's thread %.0f %% full\n",
        answers.milliseconds.size(), answers.Of(.5f), answers.Of(.99f), worked * 100);
    longestAbsence = std::max(longestAbsence, _longestNow);
}
