#include "content/multiplayer/MPRecipeDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable table("RecipeInfo", DefinitionTable::kMultiplayer, "recipe_id");

void MPRecipeDefs::SetUp() { table.SetUp(); }
void MPRecipeDefs::Remove() { table.Remove(); }

int MPRecipeDefs::Count() { return table.Count(); }
std::optional<std::string> MPRecipeDefs::GetID(int index) { return table.Id(index); }
std::string MPRecipeDefs::ResultID(std::string_view id) { return table.Text(id, "item_id_result"); }
std::string MPRecipeDefs::Slot1(std::string_view id) { return table.Text(id, "item_id_1"); }
std::string MPRecipeDefs::Slot2(std::string_view id) { return table.Text(id, "item_id_2"); }
std::string MPRecipeDefs::Slot3(std::string_view id) { return table.Text(id, "item_id_3"); }
