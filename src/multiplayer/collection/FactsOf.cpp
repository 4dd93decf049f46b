/*
 * Turns the server's record of a Kibbo into the facts that the stats and compare pages display.
 */
#include "multiplayer/collection/FactsOf.h"

#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPKibboDefs.h"

KibboFacts FactsOf(const MPOpponentKibboData& kibbo) {
    // One lock flag serves trade and arena, and the pit id tells which it is. With the flag set
    // and an empty id, isInTrade is true and isInArena false; with an id it is the other way
    // round, so they are never both true.
    const bool isInArena = kibbo.isTradeLocked && !kibbo.fight_pit_id.empty();
    KibboFacts facts{.species = MPKibboDefs::GetSpecies(kibbo.id),
                     .variant = kibbo.variant(),
                     .level = kibbo.level,
                     .xp = kibbo.xp,
                     .xpFrom = kibbo.xpLower,
                     .xpTo = kibbo.xpUpper,
                     .hp = kibbo.hp,
                     .hpStat = kibbo.hpStat,
                     .attackStat = kibbo.attackStat,
                     .defenceStat = kibbo.defenceStat,
                     .speedStat = kibbo.speedStat,
                     .isPoisoned = kibbo.isPoisoned,
                     .isParalysed = kibbo.isParalysed,
                     .isLocked = kibbo.isLocked,
                     .isInTrade = kibbo.isTradeLocked && !isInArena,
                     .isInArena = isInArena,
                     .growth = KibboFacts::Growth{kibbo.evolutionPoints, MPKibboDefs::EvolutionRequirement(kibbo.id)}};
    // Sized first, so that an attack lands at the index of its slot and an unused slot keeps a
    // default entry.
    facts.attacks.resize(MPAttackSlots::kSlots);
    for (const auto& [slot, attack] : kibbo.attacks)
        facts.attacks.at(static_cast<std::size_t>(slot)) = {MPAttackDefs::GetData(attack.id), attack.PP};
    return facts;
}
