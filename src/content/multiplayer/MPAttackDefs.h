#pragma once

#include "content/AttackData.h"

// The attacks of the online worlds. `AttackDefs` tells how they are shown.
class MPAttackDefs {
public:
    static void SetUp();
    static void Remove();

    // Null for an attack that doesn't exist.
    static const AttackData* GetData(std::string_view id);
};
