#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/RewardData.h"
#include "content/Species.h"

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
    // As pages about it tell.
    static Species GetSpecies(std::string_view id);
    static std::vector<std::string> GetListOfOrderedKibboIds();  // as the Kibbodex counts them
    // What the species learns between the two levels, both included, in the order of learning.
    static std::vector<std::string> GetAttacksForKibbo(std::string_view id, int minLevel, int maxLevel);
    // Whether a Kibbo of one variant can become part of another one.
    static bool CanBeBlended(KibboVariant target, KibboVariant absorbed);
};
