#pragma once

#include <optional>
#include <string>
#include <string_view>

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
};
