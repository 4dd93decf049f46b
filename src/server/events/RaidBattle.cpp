/*
 * Runs a fight against a boss whose health is brought in line with the shard's raid. TurnBegins
 * loads the health left, TurnHasEnded reports what the turn took to Raids::Hit, and BossFell ends
 * the fight when the raid is won elsewhere. The rewards come later from Raids, by rank.
 */
#include "server/events/RaidBattle.h"

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "server/events/Raids.h"

static Side PlayerSide(Raids& raids, const std::string& playerId) {
    Side side = raids.battles.SideOf(playerId);
    side.strongestBeaten = raids.StrongestLevelOf(playerId);  // whoever dares has earned something
    return side;
}

// It is as strong as its threat says, whoever comes.
static Side BossSide(Raids& raids, const std::string& playerId) {
    const Raid& raid = raids.RaidOf(playerId);
    const RaidRules::Strength& rules = raids.rules.strength;
    const int level = std::min(raids.StrongestLevelOf(playerId) + rules.levels_ahead, KibboDefs::kKibboLevelMax);
    auto boss = KibboDefs::GetNewKibboData(raids.BossOf(raid).species, level, eIVSetUp::MAX, eEVSetUp::NONE);
    if (!boss) throw std::logic_error("no such species: " + raids.BossOf(raid).species);
    boss->guid = raid.id;
    // With the default 0.9 and 0.05 per threat, a threat of 2 gives 1.0 times the attack.
    boss->attackStat = static_cast<int>(static_cast<float>(boss->attackStat) *
                                        (rules.attack + rules.per_threat * static_cast<float>(raid.threat)));
    boss->hpStat = raid.health;
    boss->hp = raids.HealthLeft(raid);
    Side side = Side::OfServer(raid.id, std::make_unique<BattleOpponentAI>(std::move(boss)));
    side.team->type = eBattleOpponentType::AI_RAID_BOSS;
    side.isPoisonProof = true;
    return side;
}

RaidBattle::RaidBattle(Raids& raids, const std::string& playerId)
    : RunningBattle(raids.battles, kBattleTypePVRB, PlayerSide(raids, playerId), BossSide(raids, playerId)),
      _raids(raids),
      _playerId(playerId),
      _boss(sides()[1].team->currentKibboData) {}

bool RaidBattle::IsItemAllowed(std::string_view effect) const {
    return effect != ItemDefs::kEffectTypeDamageHP && effect != ItemDefs::kEffectTypeLifestealHP &&
           effect != ItemDefs::kEffectFDA;
}

Wire::Value RaidBattle::Told(const Side& side) const {
    Wire::Value told = _raids.Told(_raids.RaidOf(_playerId));
    const auto fighter = OwnedKibbo{.data = side.current()}.Told(side.current().guid);
    fighter->id = told.value("boss_id", "");
    told["owned_kibboies"] = Wire::Value::array({Wire::Write(*fighter)});
    return told;
}

void RaidBattle::TurnBegins() {
    // Other players and the helpers may have hurt it since the last turn. Remembering the health
    // at the start keeps their damage out of what this player is credited with.
    _boss->hp = _healthBefore = _raids.HealthLeft(_raids.RaidOf(_playerId));
    _boss->RestoreAllPPFull();  // its hits would run out against a whole team, and the fight would never end
}

void RaidBattle::TurnHasEnded() {
    // Done before Hit, which can come back to BossFell on this very fight: with 50 left at the
    // start, 30 taken here and 20 by helpers meanwhile, the raid is over while _boss still has 20.
    _battles.unfinished.KeepEntry(_playerId);
    _raids.Hit(_playerId, _healthBefore - _boss->hp);
}

void RaidBattle::BossFell() {
    _boss->hp = 0;
    OpponentFell();
}

RewardList RaidBattle::Ends(const Side& player, eOutcome) {
    _battles.unfinished.PayBack(player.netId);  // who found it over before the first turn
    return {};
}

void RaidBattle::HasBeenTold(const Side&, eOutcome) { _raids.Left(_playerId); }
