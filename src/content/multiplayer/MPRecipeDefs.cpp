/*
 * Looks up crafting recipes in one file-wide table and works out how often a stock of items
 * suffices for one. GetCombinationForRecipeID gathers the filled slots, and GetCraftableQuantity
 * measures the stock against them.
 */
#include "content/multiplayer/MPRecipeDefs.h"

#include "content/DefinitionTable.h"
#include "content/multiplayer/MPItemDefs.h"

// The lookups below use the first name of each pair.
static DefinitionTable recipes("RecipeInfo", DefinitionTable::kMultiplayer, "recipe_id",
                               {{"sortorder", "number"},
                                {"item_id_1", "slot1"},
                                {"item_id_2", "slot2"},
                                {"item_id_3", "slot3"},
                                {"item_id_result", "resultid"}});

void MPRecipeDefs::SetUp() { recipes.SetUp(); }
void MPRecipeDefs::Remove() { recipes.Remove(); }

int MPRecipeDefs::Count() { return recipes.Count(); }
std::optional<std::string> MPRecipeDefs::GetID(int index) { return recipes.Id(index); }
std::string MPRecipeDefs::ResultID(std::string_view id) { return recipes.Text(id, "item_id_result"); }
std::string MPRecipeDefs::Slot1(std::string_view id) { return recipes.Text(id, "item_id_1"); }
std::string MPRecipeDefs::Slot2(std::string_view id) { return recipes.Text(id, "item_id_2"); }
std::string MPRecipeDefs::Slot3(std::string_view id) { return recipes.Text(id, "item_id_3"); }
bool MPRecipeDefs::Contains(std::string_view id) { return recipes.Contains(id); }
int MPRecipeDefs::Number(std::string_view id) { return recipes.Int(id, "sortorder"); }

std::vector<std::string> MPRecipeDefs::GetCombinationForRecipeID(std::string_view id) {
    std::vector<std::string> items{Slot1(id), Slot2(id), Slot3(id)};
    // Drops empty slots but keeps repeated items, which GetCraftableQuantity relies on to know how
    // many are needed.
    std::erase(items, "");
    return items;
}

std::multimap<int, std::string> MPRecipeDefs::GetOrderedIds() {
    // Recipes that share a number are all kept, in the table's order; a plain map would keep only
    // the first.
    std::multimap<int, std::string> ordered;
    for (const std::string& id : recipes.Ids()) ordered.emplace(Number(id), id);
    return ordered;
}

int MPRecipeDefs::GetCraftableQuantity(std::string_view id, const ItemCounts& items) {
    const std::vector<std::string> parts = GetCombinationForRecipeID(id);
    // Starts at the maximum so that the first part sets the limit. A recipe without parts gives 0.
    int quantity = parts.empty() ? 0 : std::numeric_limits<int>::max();
    for (const std::string& part : parts) {
        // For parts A, A, B and a stock of 5 A and 3 B, A allows 5 / 2 = 2 and B 3 / 1 = 3, so the
        // result is 2. Each part finds at least itself, so `needed` is never 0.
        const auto needed = static_cast<int>(std::ranges::count(parts, part));
        quantity = std::min(quantity, MPItemDefs::ItemsIndividualCount(items, part) / needed);
    }
    return quantity;
}
