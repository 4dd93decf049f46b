#pragma once

#include <memory>
#include <string>
#include <vector>

#include "content/ItemCounts.h"
#include "content/MPOpponentKibboData.h"

using MPKibboList = std::vector<std::shared_ptr<MPOpponentKibboData>>;

// Anybody met online, as the server tells it.
struct MPOpponentData {
    std::string netId;
    std::string username;
    MPKibboList kibboies;
    ItemCounts items;
};

// Another player.
struct MPUserData : MPOpponentData {
    std::string avatarId;
    int level = 0;
};

// A friend, or somebody who hasn't answered yet.
struct MPFriendData : MPUserData {
    bool isOnline = false;
    int winCount = 0;
    int lossCount = 0;
    bool isPending = false;
};
