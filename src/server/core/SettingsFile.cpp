/*
 * Loads a named settings file and lays the owner's file of the same name from the data folder over
 * it, if there is one. The first file decides which settings exist and of what kind they are:
 * unknown ones are logged and skipped, wrong kinds throw.
 */
#include "server/core/SettingsFile.h"

#include <fstream>

#include "engine/core/Log.h"

static Json::Value Read(const std::filesystem::path& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error(path.string() + " can't be read");
    try {
        Json::Value value = Json::Value::parse(file);
        // Valid JSON that isn't an object falls through to the last throw, as there would be no
        // names to look up.
        if (value.is_object()) return value;
    } catch (const Json::Value::parse_error& error) {
        throw std::runtime_error(path.string() + ": " + error.what());
    }
    throw std::runtime_error("no settings in " + path.string());
}

SettingsFile::SettingsFile(const std::filesystem::path& config, const std::filesystem::path& data, const std::string& name)
    : _path(config / (name + ".json")), _value(Read(_path)) {
    const std::filesystem::path own = data / "config" / (name + ".json");
    if (!std::filesystem::exists(own)) return;
    // Changed before merging, so that messages about a setting name the owner's file.
    _path = own;
    Merge(_value, Read(own), "");
}

void SettingsFile::NameStrangers(const std::filesystem::path& config, const std::filesystem::path& data) {
    const std::filesystem::path own = data / "config";
    if (!std::filesystem::exists(own)) return;
    for (const auto& file : std::filesystem::directory_iterator(own))
        if (!std::filesystem::exists(config / file.path().filename()))
            Log::Error(file.path().string() + ": there are no settings of this name, so it does nothing");
}

// Objects are merged key by key, while lists and plain values are replaced whole. The place grows
// with the depth, as in "/a/b", and serves the messages.
void SettingsFile::Merge(Json::Value& into, const Json::Value& own, const std::string& place) const {
    for (const auto& [key, value] : own.items()) {
        const std::string here = place + "/" + key;
        const auto known = into.find(key);
        if (known == into.end()) {
            Log::Error(Named(here) + ": there is no such setting, so it does nothing");
        } else if (known->is_object() && value.is_object()) {
            Merge(*known, value, here);
        } else if (known->is_array() && value.is_structured() && value.empty()) {
            known->clear();  // some lists were objects once
        } else {
            // All numbers are of one kind here, so 1.5 may replace 1, but "1" may not. A setting
            // that is null takes a value of any kind.
            const std::string_view kind = known->type_name();
            if (kind != value.type_name() && !known->is_null()) Refuse(here, std::string(kind) + " expected");
            *known = value;
        }
    }
}

std::string SettingsFile::Named(const std::string& place) const {
    // The leading slash is dropped: "/a/b" is shown as "a/b" after the path, and an empty place
    // leaves the path alone.
    return _path.string() + (place.empty() ? "" : ": " + place.substr(1));
}

void SettingsFile::Refuse(const std::string& place, const std::string& why) const {
    throw std::runtime_error(Named(place) + ": " + why);
}
