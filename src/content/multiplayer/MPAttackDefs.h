#pragma once

#include "content/AttackDefs.h"

// The attacks of the online worlds: those of the campaign.
class MPAttackDefs {
public:
    static void SetUp() { AttackDefs::SetUp(); }
    static void Remove() { AttackDefs::Remove(); }

    // Null for an attack that doesn't exist.
    static const AttackData* GetData(std::string_view id) { return AttackDefs::GetData(id); }
};
