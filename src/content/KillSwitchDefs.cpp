#include "content/KillSwitchDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable table("KillSwitchInfo");

void KillSwitchDefs::SetUp() { table.SetUp(); }
void KillSwitchDefs::Remove() { table.Remove(); }
bool KillSwitchDefs::IsFeatureActive(std::string_view id) { return table.Bool(id, "featureactive"); }
int KillSwitchDefs::idCount() { return table.Count(); }
std::optional<std::string> KillSwitchDefs::GetID(int index) { return table.Id(index); }
