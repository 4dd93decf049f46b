#pragma once

#include <filesystem>

#include "content/Wire.h"

// The settings in CONFIG/NAME.json. What the owner's own DATA/config/NAME.json says goes before them; it needs to hold only
// what differs, so that one of an earlier version does, too. Whatever can't be used is refused by its file and its key.
class SettingsFile {
public:
    SettingsFile(const std::filesystem::path& config, const std::filesystem::path& data, const std::string& name);

    // Tells of files in DATA/config whose names belong to no settings.
    static void NameStrangers(const std::filesystem::path& config, const std::filesystem::path& data);

    const Json::Value& value() const { return _value; }
    // What is at that place: As<ArenaRules>("/arena").
    template <class T>
    T As(const std::string& place = "") const {
        try {
            return Wire::As<T>(_value.at(Json::Value::json_pointer(place)));
        } catch (const std::exception& fault) {
            Refuse(place, fault.what());
        }
    }
    // For messages: the file and the key.
    std::string Named(const std::string& place) const;
    [[noreturn]] void Refuse(const std::string& place, const std::string& why) const;

private:
    void Merge(Json::Value& into, const Json::Value& own, const std::string& place) const;

    std::filesystem::path _path;  // the owner's, if there is one
    Json::Value _value;
};
