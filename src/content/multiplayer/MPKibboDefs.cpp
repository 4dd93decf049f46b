#include "content/multiplayer/MPKibboDefs.h"

#include <nlohmann/json.hpp>

#include "content/DefinitionTable.h"
#include "content/text/LocalizationDefs.h"

static DefinitionTable species("KibboInfo", DefinitionTable::kMultiplayer, "kibbo_id");
static DefinitionTable learnsets("KibboAttacksInfo", DefinitionTable::kMultiplayer, "kibbo_id");

void MPKibboDefs::SetUp() {
    species.SetUp();
    learnsets.SetUp();
}

void MPKibboDefs::Remove() {
    species.Remove();
    learnsets.Remove();
}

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
    return {std::string(id),
            AssetID(id),
            species.Int(id, "number"),
            Division(id),
            ElementType(id),
            species.Enum<eKibboGender>(id, "gender"),
            species.Text(id, "height"),
            species.Text(id, "weight")};
}

std::vector<std::string> MPKibboDefs::GetListOfOrderedKibboIds() {
    std::vector<std::string> ids = species.Ids();
    std::ranges::stable_sort(ids, {}, [](const std::string& id) { return species.Int(id, "number"); });
    return ids;
}

std::vector<std::string> MPKibboDefs::GetAttacksForKibbo(std::string_view id, int minLevel, int maxLevel) {
    std::vector<std::string> attacks;
    for (const auto& lesson : learnsets.Json(id, "attacks")) {
        const int level = lesson.value("level", 0);
        if (level >= minLevel && level <= maxLevel) attacks.push_back(lesson.value("attack_id", ""));
    }
    return attacks;
}

bool MPKibboDefs::CanBeBlended(KibboVariant target, KibboVariant absorbed) {
    return target == KibboVariant::Normal || absorbed == KibboVariant::Normal || absorbed == target;
}
