/*
 * Copies what may be told of an owned Kibbo into a new message under the given id, adding the
 * experience bounds of its level and leaving out the iv, ev and bonus values.
 */
#include "server/accounts/OwnedKibbo.h"

#include "content/KibboDefs.h"

std::shared_ptr<MPOpponentKibboData> OwnedKibbo::Told(const std::string& id) const {
    const auto told = std::make_shared<MPOpponentKibboData>();
    told->netId = id;
    told->id = data.id;
    told->level = data.level;
    told->xp = data.xp;
    told->xpLower = KibboDefs::GetXPTarget(data.level);
    told->xpUpper = KibboDefs::GetXPTarget(data.level + 1);
    told->hp = data.hp;
    told->hpStat = data.hpStat;
    told->attackStat = data.attackStat;
    told->defenceStat = data.defenceStat;
    told->speedStat = data.speedStat;
    // Empty slots are skipped and the others keep their index: attacks in slots 0 and 2 are told
    // under 0 and 2. Uses are read at the same index, so both lists must match.
    for (std::size_t i = 0; i < data.attackIDs.size(); ++i)
        if (data.attackIDs[i]) told->attacks[static_cast<int>(i)] = {*data.attackIDs[i], data.attackPPs[i]};
    told->evolutionPoints = evolutionPoints;
    told->isPoisoned = data.isPoisoned;
    told->isParalysed = data.isParalysed;
    told->isLocked = isLocked;
    told->isTradeLocked = isTradeLocked;
    told->storedVariant = variant;
    return told;
}
