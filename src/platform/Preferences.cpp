#include "platform/Preferences.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "platform/FileWriting.h"

Preferences::Preferences(const std::filesystem::path& folder) : file_(folder / "preferences.json") {
    const auto json = nlohmann::json::parse(ReadFileOrCopy(file_).value_or("{}"), nullptr, false);
    for (const auto& [key, value] : json.items()) {
        if (json.is_object() && value.is_string()) values_[key] = value;
    }
    if (!values_.empty()) Flush();  // so that there are both again
}

std::optional<std::string> Preferences::Get(const std::string& key) const {
    const auto value = values_.find(key);
    return value == values_.end() ? std::nullopt : std::optional(value->second);
}

void Preferences::Set(const std::string& key, const std::string& value) {
    values_[key] = value;
    Flush();
}

void Preferences::Delete(const std::string& key) {
    values_.erase(key);
    Flush();
}

void Preferences::Flush() const {
    if (!ReplaceWithCopy(file_, nlohmann::json(values_).dump(4)))
        Log::Info("Preferences can't be written: " + file_.string());
}
