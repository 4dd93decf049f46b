#pragma once

#include <string>

// An attack that an online Kibbo knows.
struct MPAttackData {
    std::string id;
    int PP = 0;  // uses left
};
