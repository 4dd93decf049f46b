#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The sign posts of the campaign's worlds.
class SignPostDefs {
public:
    static void SetUp();
    static void Remove();

    static int idCount();
    static std::optional<std::string> GetID(int index);
    static bool IsIDActive(std::string_view id);
    // Whether generated worlds may place it.
    static bool IsRandomPool(std::string_view id);
    static int BadgeReq(std::string_view id);
    static std::optional<std::string> Dialogue(std::string_view id);

    // The signs for generated worlds in random order; locked, only those that the player's badges allow.
    static std::vector<std::string> GetListOfRandomPooledIDs(bool isBadgeLocked);
};
