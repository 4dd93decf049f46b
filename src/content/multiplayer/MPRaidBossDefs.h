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
    // The picture of the place where a boss stands.
    static std::string GetLocationImagePath(int worldId, int xCoord, int zCoord);
    static constexpr const char* kLocationImageFallback = "Boss_Loc_1_37_58";
};
