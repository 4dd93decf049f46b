#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/Currency.h"

// How players can look online.
class MPPlayerAvatarDefs {
public:
    static constexpr int kWorthIfOwned = 500;  // coins, for who gets an avatar again

    static void SetUp();
    static void Remove();

    static int idCount();
    static std::optional<std::string> GetId(int index);
    static bool Contains(std::string_view id);
    static std::string AssetID(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Category(std::string_view id);  // whose voice it has
    static eCurrencyType CurrencyType(std::string_view id);
    static int Cost(std::string_view id);  // negative for one that isn't sold
    static std::vector<std::string> GetAvatarIDs();  // in their order
};
