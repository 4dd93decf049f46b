#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>

// The file with the servers is there, but can't be used. It says where the mistake is, as "servers.json:3".
struct UnreadableServers : std::runtime_error {
    using runtime_error::runtime_error;
};

// Where the game's servers are. Each address may be missing: the game then does without, and is whole offline.
struct Servers {
    std::string game;     // the game server, for multiplayer; none: the player's own
    std::string key;      // of the game server, if nobody else vouches for it: "sha256//..."
    std::string content;  // content packs and the status message
    std::string consent;  // which privacy rules apply here
    std::string time;
    std::string probe;    // answers 204 to whoever is connected
    std::string support;  // the support site; links add what they are about
    std::string social1, social2;  // the game's pages on social networks
    std::string environment = "production";
    bool isOwnGame = true;  // no game server was named: `game` is where the player's own runs, once it does

    // A name for the game server that files can have; empty for the player's own. An account belongs to one server.
    std::string AccountPlace() const;

    // The "servers.json" of a folder; without one the game has no servers. Throws UnreadableServers.
    static Servers Read(const std::filesystem::path& folder);
};
