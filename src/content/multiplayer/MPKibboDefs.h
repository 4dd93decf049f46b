#pragma once

#include <optional>
#include <string>
#include <string_view>

// The species of the online worlds.
class MPKibboDefs {
public:
    static void SetUp();
    static void Remove();

    static int idCount();
    static std::optional<std::string> GetIdFromNumber(int index);
    static std::string AssetID(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static int Division(std::string_view id);
    static std::string ElementType(std::string_view id);
    // The points that make it evolve; below 1 it doesn't.
    static int EvolutionRequirement(std::string_view id);
};
