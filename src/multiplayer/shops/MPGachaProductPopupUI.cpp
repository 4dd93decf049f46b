/*
 * Shows the title of the world pools and marks the unlocked worlds.
 */
#include "multiplayer/shops/MPGachaProductPopupUI.h"

#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(MPGachaProductPopupUI);

void MPGachaProductPopupUI::SetWorlds(const std::vector<bool>& isUnlocked) {
    Part<Label>("Pools/Title").SetText(MPTextDefs::MP_GACHA_PRODUCT_DIMENSION_POOLS_TITLE());
    // The parts are numbered from 1: entry 0 switches Fill and Tick of World1, entry 1 those of
    // World2.
    for (std::size_t world = 0; world < isUnlocked.size(); ++world)
        for (const char* mark : {"Fill", "Tick"})
            Part(Format("Pools/World{0}/{1}", world + 1, mark)).SetActive(isUnlocked[world]);
}
