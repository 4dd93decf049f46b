#pragma once

#include <list>

#include "tests/profile/TemporaryFolder.h"
#include "tests/support/Events.h"
#include "tests/support/GameProcess.h"
#include "tests/support/HttpRelay.h"
#include "tests/support/SharedServer.h"

// Two games and a server between them, each a process of its own, on one clock that the test moves.
class TwoPlayers {
public:
    explicit TwoPlayers(const std::map<std::string, double>& events = {},
                        const std::function<void(Json::Value&)>& adjust = {}) {
        SetEvents(folder / "server", events, adjust);
        ShareServer(server, {});
        const std::string address = server.address();
        for (const char* game : {"a", "b"}) {
            HttpRelay& line = lines.emplace_back(std::stoi(address.substr(address.rfind(':') + 1)));
            NameServer(folder / game, "http://127.0.0.1:" + std::to_string(line.port()));
        }
        a.emplace(folder / "a");
        b.emplace(folder / "b");
    }
    // Ulf and Wolf come to the first world.
    void EnterWorld() {
        for (auto* game : {&*a, &*b}) {
            game->Do(game == &*a ? "online Ulf" : "online Wolf");
            game->Do("open MPWorldState");
        }
    }
    // What both lines are from now on. Answers no longer come within the frame, so the games needn't wait for them.
    void Become(const HttpRelay::Line& line) {
        for (HttpRelay& one : lines) one.Become(line);
        for (auto* game : {&*a, &*b}) game->Do("patience 0");
    }
    void Step(double seconds) {
        static constexpr double kPace = .1;
        for (double time = 0; time < seconds; time += kPace) {
            server.Step(kPace);
            for (HttpRelay& line : lines) line.Step(kPace);
            for (auto* game : {&*a, &*b}) game->Tell("step " + std::to_string(kPace));
            for (auto* game : {&*a, &*b}) game->Hear();
        }
    }

    TemporaryFolder folder;
    OwnServer server{GLIMORA_SERVER_PROGRAM, "build/content/server", folder / "server"};
    std::list<HttpRelay> lines;  // of the first game and the second
    std::optional<GameProcess> a, b;
};
