#include "content/multiplayer/MPKibboDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizationDefs.h"

static DefinitionTable table("KibboInfo", DefinitionTable::kMultiplayer, "kibbo_id");

void MPKibboDefs::SetUp() { table.SetUp(); }
void MPKibboDefs::Remove() { table.Remove(); }

int MPKibboDefs::idCount() { return table.Count(); }
std::optional<std::string> MPKibboDefs::GetIdFromNumber(int index) { return table.Id(index); }
std::string MPKibboDefs::AssetID(std::string_view id) { return table.Text(id, "asset_id"); }
int MPKibboDefs::Division(std::string_view id) { return table.Int(id, "division"); }
std::string MPKibboDefs::ElementType(std::string_view id) { return table.Text(id, "element"); }
int MPKibboDefs::EvolutionRequirement(std::string_view id) { return table.Int(id, "evolution_req"); }

std::optional<std::string> MPKibboDefs::Name(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, id, "name");
}
