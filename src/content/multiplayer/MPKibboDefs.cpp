/*
 * Reads the species of the online worlds from one static table and shares the work on it with the
 * helpers SpeciesTable and KibboDefs, which get the table passed in. Names come from the localized
 * texts, the rest from the table's columns. The rule for blending variants stands apart and needs
 * no table.
 */
#include "content/multiplayer/MPKibboDefs.h"

#include "content/KibboDefs.h"
#include "content/SpeciesTable.h"
#include "content/text/LocalizationDefs.h"

static DefinitionTable species("KibboInfo", DefinitionTable::kMultiplayer, "kibbo_id",
                               {{"asset_id", "assetid"},
                                {"number", "number"},
                                {"gender", "gender"},
                                {"height", "height"},
                                {"weight", "weight"},
                                {"division", "division"},
                                {"element", "elementtype"},
                                {"attacks", "attacks"}});

void MPKibboDefs::SetUp() { species.SetUp(); }
void MPKibboDefs::Remove() { species.Remove(); }

int MPKibboDefs::idCount() { return species.Count(); }
std::optional<std::string> MPKibboDefs::GetIdFromNumber(int index) { return species.Id(index); }
std::string MPKibboDefs::AssetID(std::string_view id) { return species.Text(id, "asset_id"); }
int MPKibboDefs::Division(std::string_view id) { return species.Int(id, "division"); }
std::string MPKibboDefs::ElementType(std::string_view id) { return species.Text(id, "element"); }
int MPKibboDefs::EvolutionRequirement(std::string_view id) { return species.Int(id, "evolution_req"); }

std::optional<std::string> MPKibboDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, id, "name");
}

Species MPKibboDefs::GetSpecies(std::string_view id) {
    return SpeciesTable::Read(species, id, AssetID(id), ElementType(id));
}

std::vector<std::string> MPKibboDefs::GetListOfOrderedKibboIds() { return SpeciesTable::IdsByNumber(species); }

// Both bounds count: from 5 to 10, attacks learned at 5 and 10 are in, those at 4 and 11 are not.
// The order is that of ReadAttacks, and a minimum above the maximum gives an empty list.
std::vector<std::string> MPKibboDefs::GetAttacksForKibbo(std::string_view id, int minLevel, int maxLevel) {
    std::vector<std::string> attacks;
    for (const auto& [level, attack] : KibboDefs::ReadAttacks(species, id))
        if (level >= minLevel && level <= maxLevel) attacks.push_back(attack);
    return attacks;
}

// Normal blends with everything, on either side. Two variants that are both special must be the
// same: Shiny takes Shiny, but no other special one.
bool MPKibboDefs::CanBeBlended(KibboVariant target, KibboVariant absorbed) {
    return target == KibboVariant::Normal || absorbed == KibboVariant::Normal || absorbed == target;
}
