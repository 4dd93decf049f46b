#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What can be crafted from up to three items. An empty slot is "".
class RecipeDefs {
public:
    static constexpr std::string_view kCraftFtueRecipeID = "RecipeKibboChip";

    static void SetUp();
    static void Remove();

    static int Count();
    static std::optional<std::string> GetID(int index);
    static bool IsIDActive(std::string_view id);
    static std::string Slot1(std::string_view id);
    static std::string Slot2(std::string_view id);
    static std::string Slot3(std::string_view id);
    static std::string ResultID(std::string_view id);
    static int Number(std::string_view id);

    // The items that the recipe takes.
    static std::vector<std::string> GetCombinationForRecipeID(std::string_view id);
    // How often the recipe can be made from so many of the item of each slot.
    static int GetCraftableQuantity(std::string_view id, int slot1Quant, int slot2Quant, int slot3Quant);
};
