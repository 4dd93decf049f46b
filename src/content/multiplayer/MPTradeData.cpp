/*
 * Converts a Kibbo between the form in which it is owned and the flat one in which it is traded.
 * The way there and back keeps species, level, stats and variant, but of an attack only its id and
 * one count of uses.
 */
#include "content/multiplayer/MPTradeData.h"

MPTradeKibboData::MPTradeKibboData(const MPOpponentKibboData& kibbo)
    : net_id(kibbo.netId),
      kibbo_id(kibbo.id),
      xp(kibbo.xp),
      level(kibbo.level),
      level_confirmed(kibbo.level),
      hp(kibbo.hp),
      hp_stat(kibbo.hpStat),
      attack_stat(kibbo.attackStat),
      defence_stat(kibbo.defenceStat),
      speed_stat(kibbo.speedStat),
      xp_lower(kibbo.xpLower),
      xp_upper(kibbo.xpUpper),
      variant(kibbo.variant()) {
    // Positions are counted anew from 0, since the list's size before each push is the next index:
    // attacks at 0 and 2 end up at 0 and 1.
    for (const auto& [position, attack] : kibbo.attacks)
        owned_attacks.push_back({{}, attack.id, static_cast<int>(owned_attacks.size()), attack.PP, attack.PP});
}

MPOpponentKibboData MPTradeKibboData::ToOwned() const {
    MPOpponentKibboData kibbo;
    kibbo.netId = net_id;
    kibbo.id = kibbo_id;
    kibbo.xp = xp;
    kibbo.xpLower = xp_lower;
    kibbo.xpUpper = xp_upper;
    kibbo.level = level;
    kibbo.hp = hp;
    kibbo.hpStat = hp_stat;
    kibbo.attackStat = attack_stat;
    kibbo.defenceStat = defence_stat;
    kibbo.speedStat = speed_stat;
    kibbo.storedVariant = variant;
    // Only `pp_stat` is read back, not `pp`. Of two attacks with the same position the later one
    // stays.
    for (const MPTradeKibboAttackData& attack : owned_attacks)
        kibbo.attacks[attack.position] = {attack.attack_id, attack.pp_stat};
    return kibbo;
}
