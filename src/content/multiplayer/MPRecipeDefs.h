#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/ItemCounts.h"

// What can be crafted online.
class MPRecipeDefs {
public:
    static void SetUp();
    static void Remove();

    static int Count();
    static std::optional<std::string> GetID(int index);
    static std::string ResultID(std::string_view id);
    // The items it takes; "" for an empty slot.
    static std::string Slot1(std::string_view id);
    static std::string Slot2(std::string_view id);
    static std::string Slot3(std::string_view id);
    static std::vector<std::string> GetCombinationForRecipeID(std::string_view id);  // the filled slots

    static bool Contains(std::string_view id);
    static int Number(std::string_view id);
    static std::multimap<int, std::string> GetOrderedIds();  // by number
    // How often these items are enough for it.
    static int GetCraftableQuantity(std::string_view id, const ItemCounts& items);
};
