/*
 * Reads the servers from a JSON file and refuses one that is there but can't be used. Parse()
 * turns syntax errors into a message with the line, and Read() then fills the members by name and
 * checks the address and key of the game server. Whether an address was given decides isOwnGame,
 * on which AccountPlace() depends.
 */
#include "platform/Servers.h"

#include <nlohmann/json.hpp>

#include "platform/FileWriting.h"
#include "platform/HttpClient.h"

static constexpr const char* kFile = "servers.json";

static nlohmann::json Parse(const std::filesystem::path& file) {
    std::string text;
    try {
        text = ReadFile(file).value_or("{}");
        nlohmann::json read = nlohmann::json::parse(text);
        if (read.is_object()) return read;
    } catch (const nlohmann::json::parse_error& error) {
        // The line is one more than the line breaks up to the error: two of them give
        // "servers.json:3".
        const std::string_view before = std::string_view(text).substr(0, error.byte);
        throw UnreadableServers(kFile + (":" + std::to_string(std::ranges::count(before, '\n') + 1)));
    } catch (const UnreadableFile&) {
    }
    // Reached when the JSON is no object or the file can't be read; there is no line to name then.
    throw UnreadableServers(kFile);
}

// The key goes before the address. Slashes vanish and other signs become dashes: "sha256//ab+c="
// turns into "sha256ab-c-". Changing this would give existing accounts another place.
std::string Servers::AccountPlace() const {
    if (isOwnGame) return {};
    std::string place = key.empty() ? game : key;
    std::erase(place, '/');
    std::ranges::replace_if(place, [](unsigned char letter) { return !std::isalnum(letter); }, '-');
    return place;
}

Servers Servers::Read(const std::filesystem::path& folder) {
    Servers servers;
    const nlohmann::json read = Parse(folder / kFile);
    const std::pair<const char*, std::string&> members[] = {
        {"game", servers.game},       {"key", servers.key},
        {"content", servers.content}, {"consent", servers.consent},
        {"time", servers.time},       {"probe", servers.probe},     {"support", servers.support},
        {"social1", servers.social1}, {"social2", servers.social2}, {"environment", servers.environment},
    };
    // Each value refers to a member of servers, so assigning it fills the struct. A missing name
    // keeps its default, as "production" for the environment.
    for (const auto& [name, value] : members) {
        const auto found = read.find(name);
        if (found == read.end()) continue;
        if (!found->is_string()) throw UnreadableServers(std::string(kFile) + ": " + name);
        value = found->get<std::string>();
    }
    servers.isOwnGame = servers.game.empty();
    // An address needs https and a host, unless it is on this machine.
    const bool isSecure = servers.game.starts_with("https://") && !HostOf(servers.game).empty();
    if (!servers.isOwnGame && !isSecure && !IsOnThisMachine(servers.game))
        throw UnreadableServers(std::string(kFile) + ": game");
    if (!servers.key.empty() && !servers.key.starts_with("sha256//"))
        throw UnreadableServers(std::string(kFile) + ": key");
    return servers;
}
