#pragma once

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <SQLiteCpp/SQLiteCpp.h>

#include <cstdlib>
#include <filesystem>
#include <random>
#include <thread>

#include "platform/OwnServer.h"
#include "tools/crowd/CrowdPlayer.h"

// A game server that is killed in the middle of whatever it does, again and again, with people on it who come back. Their
// connections break, too, a third of them each minute. The server's clock jumps ahead, and back with the next start. Now
// and then somebody else holds the database for ten seconds.
class MortalServer {
public:
    ~MortalServer() { std::filesystem::remove_all(_data); }

    bool isOver = false;  // people go when they see it
    double longestAbsence = 0;  // seconds from a cut connection until the next session

    // Each of `count` people lives for so long, unless they are done before. Then the server dies, if it shall.
    void Live(int count, double seconds, bool isKilled,
              const std::function<CrowdPlayer::Task<void>(CrowdPlayer&, int number)>& life) {
        boost::asio::io_context context;
        OwnServer server(SERVER_PROGRAM, "build/content/server", _data);
        server.Start();
        while (server.address().empty()) usleep(5000);
        const std::string address = server.address();
        const auto port = static_cast<unsigned short>(std::atoi(address.substr(address.rfind(':') + 1).c_str()));
        std::vector<std::unique_ptr<CrowdPlayer>> players;
        int living = 0;
        isOver = false;
        for (int number = 0; number < count; ++number) {
            CrowdPlayer& player = *players.emplace_back(std::make_unique<CrowdPlayer>(context, port));
            ++living;
            boost::asio::co_spawn(context, ComeBack(player, number, life), [&](std::exception_ptr) { --living; });
        }
        const auto runFor = [&](double time) {
            const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(time);
            while (living > 0 && std::chrono::steady_clock::now() < end)
                context.run_one_for(std::chrono::milliseconds(50));
        };
        ++_lives;
        if (isKilled) server.Advance(3600.0 * (_lives % 50));
        std::jthread lock;
        if (isKilled && _lives % 10 == 0)
            lock = std::jthread([this] {
                SQLite::Database database((_data / "server.db").string(), SQLite::OPEN_READWRITE, 10'000);
                SQLite::Transaction holding(database, SQLite::TransactionBehavior::IMMEDIATE);
                std::this_thread::sleep_for(std::chrono::seconds(10));
            });
        for (const double end = seconds; seconds > 0 && living > 0; seconds -= 1) {
            runFor(std::min(seconds, 1.0));
            for (const auto& player : players)
                if (isKilled && player->isSignedIn && seconds < end && _chance() % 200 == 0) player->HangUp();
        }
        isOver = true;
        if (isKilled) {
            const std::string kill = "exec pkill -KILL -P " + std::to_string(getpid()) + " glimora-server";
            if (std::system(kill.c_str()) != 0) throw std::runtime_error("the server was dead already");
        }
        for (const auto& player : players) player->HangUp();
        runFor(5);
    }

    static CrowdPlayer::Task<void> Pause(int milliseconds) {
        boost::asio::steady_timer pause(co_await boost::asio::this_coro::executor,
                                        std::chrono::milliseconds(milliseconds));
        co_await pause.async_wait(boost::asio::use_awaitable);
    }

private:
    using Life = std::function<CrowdPlayer::Task<void>(CrowdPlayer&, int number)>;

    // Whoever is cut off signs in again.
    CrowdPlayer::Task<void> ComeBack(CrowdPlayer& player, int number, Life life) {
        player.onHeard = [this, lost = std::chrono::steady_clock::now()](const auto& event) mutable {
            const auto now = std::chrono::steady_clock::now();
            if (event.name == ES_SESSION_START)
                longestAbsence = std::max(longestAbsence, std::chrono::duration<double>(now - lost).count());
            lost = now;  // the last that was heard
        };
        while (!isOver) {
            try {
                co_await life(player, number);
                co_return;
            } catch (const std::exception&) {
                player.HangUp();
            }
            co_await Pause(300);
        }
    }

    std::minstd_rand _chance;
    int _lives = 0;
    const std::filesystem::path _data =
        std::filesystem::temp_directory_path() / ("glimora-mortal-" + std::to_string(getpid()));
};
