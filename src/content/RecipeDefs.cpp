/*
 * Reads crafting recipes from a static table that SetUp and Remove control, and works out what a
 * recipe takes and how often it can be made. Both calculations go through the three slot getters.
 */
#include "content/RecipeDefs.h"

#include <array>

#include "content/DefinitionTable.h"

static DefinitionTable recipes("RecipeInfo");

void RecipeDefs::SetUp() { recipes.SetUp(); }
void RecipeDefs::Remove() { recipes.Remove(); }

int RecipeDefs::Count() { return recipes.Count(); }
std::optional<std::string> RecipeDefs::GetID(int index) { return recipes.Id(index); }
bool RecipeDefs::IsIDActive(std::string_view id) { return recipes.Contains(id); }
std::string RecipeDefs::Slot1(std::string_view id) { return recipes.Text(id, "slot1"); }
std::string RecipeDefs::Slot2(std::string_view id) { return recipes.Text(id, "slot2"); }
std::string RecipeDefs::Slot3(std::string_view id) { return recipes.Text(id, "slot3"); }
std::string RecipeDefs::ResultID(std::string_view id) { return recipes.Text(id, "resultid"); }
int RecipeDefs::Number(std::string_view id) { return recipes.Int(id, "number"); }

std::vector<std::string> RecipeDefs::GetCombinationForRecipeID(std::string_view id) {
    std::vector<std::string> items{Slot1(id), Slot2(id), Slot3(id)};
    // Only empty slots go: A, "", A gives A, A, so an item needed twice stays twice.
    std::erase(items, "");
    return items;
}

int RecipeDefs::GetCraftableQuantity(std::string_view id, int slot1Quant, int slot2Quant, int slot3Quant) {
    const std::array slots{Slot1(id), Slot2(id), Slot3(id)};
    const std::array held{slot1Quant, slot2Quant, slot3Quant};
    // The largest amount is a start that each filled slot can only lower.
    int quantity = std::ranges::max(held);
    for (std::size_t i = 0; i < slots.size(); ++i) {
        // An item in several slots shares one stock. Slots A, A, B with 5, 5, 3 held give 2, 2 and
        // 3, so 2 crafts. A slot counts itself, so the divisor is at least 1.
        const auto piecesPerCraft = static_cast<int>(std::ranges::count(slots, slots[i]));
        if (!slots[i].empty()) quantity = std::min(quantity, held[i] / piecesPerCraft);
    }
    return quantity;
}
