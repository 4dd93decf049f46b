#pragma once

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <cstdlib>
#include <filesystem>

#include "platform/OwnServer.h"
#include "tools/crowd/CrowdPlayer.h"

// A game server that is killed in the middle of whatever it does, again and again, with people on it who come back.
class MortalServer {
public:
    ~MortalServer() { std::filesystem::remove_all(_data); }

    bool isOver = false;  // people go when they see it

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
        runFor(seconds);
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

    const std::filesystem::path _data =
        std::filesystem::temp_directory_path() / ("glimora-mortal-" + std::to_string(getpid()));
};
