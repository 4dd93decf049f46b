/*
 * Keeps one record per player and event. Owe stores it unpaid, ToldTo lists it while it is unpaid,
 * and Claim hands the rewards over, marks it paid and keeps what was given for a repeated claim.
 * Paid records stay until the player is next owed something, when ForgetPaid clears them.
 */
#include "server/events/OwedRewards.h"

OwedRewards::OwedRewards(GameServer& server, const std::string& table, eRewardSource source)
    : _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _source(source),
      _owed(server, table) {}

void OwedRewards::Owe(const std::string& playerId, const std::string& eventId, Wire::Value told, Wire::Value rewards) {
    const std::string id = IdOf(playerId, eventId);
    // A repeated call for the same pair changes nothing, so Raids::Reward may run twice.
    if (_owed.Find(id) || !_players.records.Find(playerId)) return;
    ForgetPaid(playerId);
    _owed.Add(id, {.told = std::move(told), .rewards = std::move(rewards)}, playerId);
}

void OwedRewards::ForgetPaid(const std::string& playerId) {
    // Loops over a copy, since Remove alters the list that Of tells.
    for (const std::string& id : std::vector(_owed.Of(playerId)))
        if (_owed.Find(id)->isPaid) _owed.Remove(id);
}

std::vector<Wire::Value> OwedRewards::ToldTo(const std::string& playerId) {
    std::vector<Wire::Value> all;
    for (const std::string& id : _owed.Of(playerId))
        if (const Owed& owed = *_owed.Find(id); !owed.isPaid) all.push_back(owed.told);
    return all;
}

std::vector<Wire::Value> OwedRewards::Claim(const std::string& playerId, const std::string& eventId) {
    const std::string id = IdOf(playerId, eventId);
    if (!_owed.Find(id)) throw Refusal{"NO_REWARDS_PENDING"};
    Owed& owed = _owed.Change(id);
    if (!owed.isPaid) {
        const RewardList rewards = MPRewardData::GetRewardDatasForDictArray(_source, owed.rewards);
        const auto kibbos = std::ranges::count(rewards, eRewardType::KIBBO, [](const auto& one) { return one->type; });
        // Checked before Give, so a refused claim leaves the record unpaid and can be tried again.
        if (std::ssize(_players.kibbos.Of(playerId)) + kibbos > MPPlayerData::kKibboSlots)
            throw Refusal{"NOT_ENOUGH_SPACE"};
        owed.given = _rewards.Give(playerId, rewards);
        owed.isPaid = true;
        return owed.given;
    }
    return _rewards.Recall(playerId, owed.given);
}
