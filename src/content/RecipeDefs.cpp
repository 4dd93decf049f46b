#include "content/RecipeDefs.h"

#include <array>

#include "content/DefinitionTable.h"

static DefinitionTable table("RecipeInfo");

void RecipeDefs::SetUp() { table.SetUp(); }
void RecipeDefs::Remove() { table.Remove(); }

int RecipeDefs::Count() { return table.Count(); }
std::optional<std::string> RecipeDefs::GetID(int index) { return table.Id(index); }
bool RecipeDefs::IsIDActive(std::string_view id) { return table.Contains(id); }
std::string RecipeDefs::Slot1(std::string_view id) { return table.Text(id, "slot1"); }
std::string RecipeDefs::Slot2(std::string_view id) { return table.Text(id, "slot2"); }
std::string RecipeDefs::Slot3(std::string_view id) { return table.Text(id, "slot3"); }
std::string RecipeDefs::ResultID(std::string_view id) { return table.Text(id, "resultid"); }
int RecipeDefs::Number(std::string_view id) { return table.Int(id, "number"); }

std::vector<std::string> RecipeDefs::GetCombinationForRecipeID(std::string_view id) {
    std::vector<std::string> items{Slot1(id), Slot2(id), Slot3(id)};
    std::erase(items, "");
    return items;
}

int RecipeDefs::GetCraftableQuantity(std::string_view id, int slot1Quant, int slot2Quant, int slot3Quant) {
    const std::array slots{Slot1(id), Slot2(id), Slot3(id)};
    const std::array held{slot1Quant, slot2Quant, slot3Quant};
    int quantity = std::ranges::max(held);
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const auto piecesPerCraft = static_cast<int>(std::ranges::count(slots, slots[i]));
        if (!slots[i].empty()) quantity = std::min(quantity, held[i] / piecesPerCraft);
    }
    return quantity;
}
