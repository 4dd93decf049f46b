#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

// Small values by key that belong to the device, not to the player's progress. Changes are on the disk at once.
class Preferences {
public:
    explicit Preferences(const std::filesystem::path& folder);

    std::optional<std::string> Get(const std::string& key) const;
    void Set(const std::string& key, const std::string& value);
    void Delete(const std::string& key);

private:
    void Flush() const;

    std::filesystem::path _file;
    std::map<std::string, std::string> _values;
};
