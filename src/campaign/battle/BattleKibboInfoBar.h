/*
 * Adapts the general battle bar to campaign data, so that callers can hand over creatures as they
 * are.
 */
#pragma once

#include "battle/stage/BattleInfoBar.h"
#include "content/KibboData.h"

// The bar of a campaign creature.
class BattleKibboInfoBar : public BattleInfoBar {
public:
    BattleKibboInfoBar() : BattleInfoBar(-620) {}

    void SetAll(const KibboList& kibboDatas, const KibboData& currentKibboData);
    void SetParty(const KibboList& kibboDatas);
};
