/*
 * Keeps a map of texts in memory and mirrors it in a JSON file: the constructor loads it, Get()
 * reads the map alone, and each change writes the whole map again.
 */
#include "platform/Preferences.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "platform/FileWriting.h"

Preferences::Preferences(const std::filesystem::path& folder) : _file(folder / "preferences.json") {
    // With false as the last argument, broken JSON gives a discarded value instead of an
    // exception. It is no object, so the map stays empty.
    const auto json = nlohmann::json::parse(ReadFileOrCopy(_file).value_or("{}"), nullptr, false);
    for (const auto& [key, value] : json.items()) {
        if (json.is_object() && value.is_string()) _values[key] = value;
    }
    if (!_values.empty()) Flush();  // so that there are both again
}

std::optional<std::string> Preferences::Get(const std::string& key) const {
    const auto value = _values.find(key);
    return value == _values.end() ? std::nullopt : std::optional(value->second);
}

void Preferences::Set(const std::string& key, const std::string& value) {
    _values[key] = value;
    Flush();
}

void Preferences::Delete(const std::string& key) {
    _values.erase(key);
    Flush();
}

void Preferences::Flush() const {
    if (!ReplaceWithCopy(_file, nlohmann::json(_values).dump(4)))
        Log::Info("Preferences can't be written: " + _file.string());
}
