/*
 * Answers whether a feature is on from one definition table, which SetUp() prepares and Remove()
 * gives up; the ids can be walked by index.
 */
#include "content/KillSwitchDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable switches("KillSwitchInfo");

void KillSwitchDefs::SetUp() { switches.SetUp(); }
void KillSwitchDefs::Remove() { switches.Remove(); }
bool KillSwitchDefs::IsFeatureActive(std::string_view id) { return switches.Bool(id, "featureactive"); }
int KillSwitchDefs::idCount() { return switches.Count(); }
std::optional<std::string> KillSwitchDefs::GetID(int index) { return switches.Id(index); }
