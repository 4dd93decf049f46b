/*
 * Joins the hunt for the roaming Kibbo to the battle system: the player's side against one that
 * the server plays. When it is over, Ends hands the Kibbo's state back to the chase, which keeps
 * its wounds or gives the Kibbo away.
 */
#include "server/events/RoamingBattle.h"

#include "content/ItemDefs.h"
#include "server/events/RoamingKibbos.h"

// The opponent fights as a copy under the event's id, so the caller's Kibbo is left as it was.
static Side SideOf(const std::string& eventId, const OwnedKibbo& kibbo) {
    const auto fighter = std::make_shared<KibboData>(kibbo.data);
    fighter->guid = eventId;
    return Side::OfServer(eventId, std::make_unique<BattleOpponentAI>(fighter));
}

RoamingBattle::RoamingBattle(RoamingKibbos& chase, Battles& battles, const std::string& playerId,
                             const std::string& eventId, const OwnedKibbo& kibbo)
    : RunningBattle(battles, kBattleTypePvMK, battles.SideOf(playerId), ::SideOf(eventId, kibbo)),
      _chase(chase),
      _variant(kibbo.variant) {}

bool RoamingBattle::IsItemAllowed(std::string_view effect) const {
    return effect != ItemDefs::kEffectTypeDamageHP && effect != ItemDefs::kEffectFDA;
}

Wire::Value RoamingBattle::Told(const Side& side) const {
    const OwnedKibbo kibbo{.data = side.current(), .variant = _variant};
    return {{"player_id", side.netId},
            {"kibbo_id", side.current().id},
            {"variant", NameOf(_variant)},
            {"shiny_if_potion", false},
            {"owned_kibboies", Wire::Value::array({Wire::Write(*kibbo.Told(side.current().guid))})}};
}

// A win because the Kibbo's side has left is no catch, so a fight broken off by its departure
// brings nothing.
bool RoamingBattle::HasCaught(const Side& player, eOutcome outcome) const {
    return outcome == eOutcome::WIN && !OtherThan(player).hasLeft;
}

RewardList RoamingBattle::Ends(const Side& player, eOutcome outcome) {
    return _chase.FightEnded(player.netId, OtherThan(player).current(), HasCaught(player, outcome));
}

void RoamingBattle::HasBeenTold(const Side& player, eOutcome outcome) {
    if (HasCaught(player, outcome))
        _battles.server.Push(player.netId, {ES_MOVING_KIBBOS_CLAIMED_REWARD, Json::Object()});
}
