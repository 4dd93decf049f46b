#pragma once

#include <unistd.h>

#include <vector>

#include "platform/FileWriting.h"
#include "platform/OwnServer.h"

// Lets the game in that folder play on that server.
inline void NameServer(const std::filesystem::path& game, const std::string& address) {
    std::filesystem::create_directories(game);
    ReplaceFile(game / "servers.json", R"({"game": ")" + address + "\"}");
}

// Starts a server that the test holds, for the games in these folders. Its time passes only with theirs, by its Step: on a
// busy machine it would take whoever stands still for gone.
inline void ShareServer(OwnServer& server, const std::vector<std::filesystem::path>& games) {
    server.Start();
    while (server.IsStarting()) usleep(5000);
    server.Step(0);
    for (const std::filesystem::path& game : games) NameServer(game, server.address());
}
