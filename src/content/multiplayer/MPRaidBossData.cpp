/*
 * Reads a raid boss, then derives its cell and current health from the fields read.
 */
#include "content/multiplayer/MPRaidBossData.h"

#include "engine/core/Parse.h"
#include "engine/core/Split.h"

void MPRaidBossData::SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) {
    ReadInto(*this, dict, clearKibboies, clearItems);
    if (const auto place = Split(spawn_location, ","); place.size() > 1) {
        const auto x = ParseNumber<std::int16_t>(place[0]), z = ParseNumber<std::int16_t>(place[1]);
        if (!x || !z) throw Wire::Mismatch("spawn_location: not a cell");
        placementData = MPNodePlacementData({*x, *z});
    }
    // A health of zero or full is worked out anew: 1000 initial less 300 damage gives 700. A told
    // 650 stays.
    if (currentHealth == 0 || currentHealth == initialHealth) currentHealth = initialHealth - totalDamageDone;
}
