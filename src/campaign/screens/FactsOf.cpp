/*
 * Gathers what the pages show of a Kibbo into one plain value, partly copied from its data and
 * partly looked up by its ID and level.
 */
#include "campaign/screens/FactsOf.h"

#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "profile/BootcampDefs.h"

KibboFacts FactsOf(const std::shared_ptr<KibboData>& kibbo) {
    // The XP bounds are the targets of this level and the next, so a Kibbo at level 7 gets those
    // of 7 and 8.
    KibboFacts facts{.species = KibboDefs::GetSpecies(kibbo->id),
                     .level = kibbo->level,
                     .xp = kibbo->xp,
                     .xpFrom = KibboDefs::GetXPTarget(kibbo->level),
                     .xpTo = KibboDefs::GetXPTarget(kibbo->level + 1),
                     .hp = kibbo->hp,
                     .hpStat = kibbo->hpStat,
                     .attackStat = kibbo->attackStat,
                     .defenceStat = kibbo->defenceStat,
                     .speedStat = kibbo->speedStat,
                     .isPoisoned = kibbo->isPoisoned,
                     .isParalysed = kibbo->isParalysed,
                     .isAtBootcamp = BootcampDefs::IsKibboOnBootcamp(kibbo),
                     .dimension = kibbo->dimensionCaught};
    // The list gets an entry for each possible slot, empty ones included, so that positions match
    // the slots. The size is tested before the index is used, as attackIDs may be shorter than the
    // maximum.
    for (std::size_t slot = 0; slot < KibboDefs::kAttacksPerKibboMax; ++slot) {
        const bool isKnown = slot < kibbo->attackIDs.size() && kibbo->attackIDs[slot];
        if (isKnown) facts.attacks.push_back({AttackDefs::GetData(*kibbo->attackIDs[slot]), kibbo->attackPPs[slot]});
        else facts.attacks.push_back({});
    }
    return facts;
}
