/*
 * Sets a player against the team of an ArenaMatch, which becomes a side that the server plays, and
 * tells the player about that opponent.
 */
#include "server/events/ArenaBattle.h"

#include "server/core/Secret.h"

static Side SideOf(const ArenaMatch& match) {
    KibboList team;
    for (const OwnedKibbo& kibbo : match.team) {
        // Fighters are copies with new ids, so match.team keeps its own data.
        team.push_back(std::make_shared<KibboData>(kibbo.data));
        team.back()->guid = Secret::NewId();
        team.back()->ReviveFull();
    }
    return Side::OfServer(match.opponent.netId, match.opponent.username, std::move(team), {}, match.intelligence);
}

// The base is built before the member, so ::SideOf reads given before it is moved away.
ArenaBattle::ArenaBattle(Battles& battles, const std::string& playerId, ArenaMatch given)
    : RunningBattle(battles, kBattleTypePVA, battles.SideOf(playerId), ::SideOf(given)), match(std::move(given)) {}

Wire::Value ArenaBattle::Told(const Side& side) const {
    MPUserData told = match.opponent;
    for (std::size_t i = 0; i < match.team.size(); ++i) {
        // Counts on both teams having the same order, as SideOf leaves it.
        const OwnedKibbo fighter{.data = *side.team->kibboDatas[i], .variant = match.team[i].variant};
        told.kibboies.push_back(fighter.Told(fighter.data.guid));
    }
    return Wire::Write(told, MPUserData::kRoomKeys);
}

RewardList ArenaBattle::Ends(const Side& player, eOutcome outcome) {
    if (outcome == eOutcome::FORCE_END) _battles.unfinished.PayBack(player.netId);  // the season ended first
    return {};
}
