/*
 * Runs a battle between a player and one wild Kibbo of a room. The opponent is built when the
 * battle is created, Begins marks the Kibbo in the room as fighting, and Ends puts it back into
 * the world or removes it, handing it over if it was caught. The room's entry is looked up by id
 * each time, as it may be gone by then.
 */
#include "server/battle/WildBattle.h"

#include "content/KibboDefs.h"

static Side SideOf(const WildKibbo& wild) {
    auto kibbo = KibboDefs::GetNewKibboData(wild.told.wildKibboId, wild.level, eIVSetUp::RANDOM, eEVSetUp::NONE);
    if (!kibbo) throw Refusal{"WILD_KIBBO_ID_INVALID"};
    // Has to be set before the Kibbo is moved into its side.
    kibbo->guid = MPOpponentKibboData::kWildId;
    return Side::OfServer(wild.told.netId, std::make_unique<BattleOpponentAI>(std::move(kibbo)));
}

// The `::` picks the function above; a plain SideOf would find the member of RunningBattle, which
// takes a player's id.
WildBattle::WildBattle(Battles& battles, const std::string& playerId, Room& room, const WildKibbo& wild)
    : RunningBattle(battles, kBattleTypePVWM, battles.SideOf(playerId), ::SideOf(wild)),
      _room(room),
      _wild(wild.told) {}

void WildBattle::Begins() {
    if (WildKibbo* wild = _room.FindWildKibbo(_wild.netId)) _room.SetState(*wild, eMPOpponentState::BATTLE);
}

Wire::Value WildBattle::Told(const Side& side) const {
    Wire::Value told = Wire::Write(_wild, {"player_id", "kibbo_id", "variant", "shiny_if_potion"});
    OwnedKibbo kibbo{.data = side.current(), .variant = _wild.variant};
    const auto fighter = kibbo.Told(side.current().guid);
    fighter->isShinyIfShinyPotionActive = _wild.isShinyIfShinyPotionActive;
    told["owned_kibboies"] = Wire::Value::array({Wire::Write(*fighter)});
    return told;
}

// Some look shiny to those who drank the potion, and stay so.
KibboVariant WildBattle::VariantFor(const Side& player) const {
    const PlayerRecord& record = *_battles.players.records.Find(player.netId);
    // The potion must still work at the moment of asking: if it ends at 500, 499 turns the Kibbo
    // shiny and 500 doesn't. A variant other than Normal is kept either way.
    const bool turnsShiny = _wild.isShinyIfShinyPotionActive && record.shinyPotionEnd > _battles.server.schedule.Now();
    return _wild.variant == KibboVariant::Normal && turnsShiny ? KibboVariant::Shiny : _wild.variant;
}

RewardList WildBattle::Ends(const Side& player, eOutcome outcome) {
    // After a defeat, a draw or an escape the Kibbo can be met again.
    if (outcome != eOutcome::WIN && outcome != eOutcome::CAUGHT) {
        if (WildKibbo* wild = _room.FindWildKibbo(_wild.netId)) _room.SetState(*wild, eMPOpponentState::WORLD);
        return {};
    }
    // Beaten or caught, it leaves the room; only a caught one goes on to the player.
    _room.RemoveWildKibbo(_wild.netId);
    if (outcome == eOutcome::WIN) return {};
    OwnedKibbo caught{.data = OtherThan(player).current(), .variant = VariantFor(player)};
    // The Kibbo is taken as the battle left it, and what was raised or lowered only for the battle
    // must not go along.
    caught.data.ResetBattleModifiers();
    return {std::make_shared<MPRewardData>(
        _battles.server.Get<Rewards>().GiveKibbo(player.netId, eRewardSource::BATTLE_CAPTURE, std::move(caught)))};
}
