#pragma once

#include <optional>
#include <string>
#include <string_view>

// The bosses of raids.
class MPRaidBossDefs {
public:
    static void SetUp();
    static void Remove();

    static std::string AssetID(std::string_view id);
    static std::string ElementType(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Description(std::string_view id);
    // How bad it is, in words: from 1 to 17.
    static std::optional<std::string> Threat(int level);
};
