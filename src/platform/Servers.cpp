#include "platform/Servers.h"

#include <nlohmann/json.hpp>

#include "platform/FileWriting.h"

std::string Servers::AccountPlace() const {
    std::string place = key.empty() ? game : key;
    std::erase(place, '/');
    std::ranges::replace_if(place, [](unsigned char letter) { return !std::isalnum(letter); }, '-');
    return place;
}

Servers Servers::Read(const std::filesystem::path& folder) {
    Servers servers;
    const auto text = ReadFile(folder / "servers.json");
    const auto read = text ? nlohmann::json::parse(*text, nullptr, false) : nlohmann::json();
    if (!read.is_object()) return servers;
    const std::pair<const char*, std::string&> members[] = {
        {"game", servers.game},       {"key", servers.key},
        {"content", servers.content}, {"consent", servers.consent},
        {"time", servers.time},       {"probe", servers.probe},     {"support", servers.support},
        {"social1", servers.social1}, {"social2", servers.social2}, {"environment", servers.environment},
    };
    for (const auto& [name, value] : members) {
        if (const auto found = read.find(name); found != read.end() && found->is_string())
            value = found->get<std::string>();
    }
    return servers;
}
