/*
 * Holds a record of each fighting player's team, used items and entry, and restores from it when a
 * session begins while the record is still there. Begins has to come before Paid and Used, and
 * Ended must follow a finished battle, or the next session would undo it.
 */
#include "server/battle/Unfinished.h"

Unfinished::Unfinished(GameServer& server) : _players(server.Get<Players>()), _before(server, "unfinished_battle") {
    server.sessions.OnBegin([this](const std::string& playerId) { Undo(playerId); });
    for (const auto& [currency, type] :
         {std::pair("coupons", eCurrencyType::COUPON), std::pair("permits", eCurrencyType::PERMIT)})
        OnPayBack(currency, [this, type](const std::string& playerId, int amount) {
            _players.records.Change(playerId).PurseOf(type) += amount;
        });
}

void Unfinished::Begins(const std::string& playerId) {
    // Starts from an empty record, so nothing of an earlier battle stays in it.
    Before& before = _before.ChangeOrAdd(playerId) = {};
    for (const std::string& id : _players.records.Find(playerId)->ActiveDeck())
        if (const OwnedKibbo* kibbo = _players.kibbos.Find(id)) before.team.push_back({id, *kibbo});
}

void Unfinished::Used(const std::string& playerId, const std::string& itemId, int amount) {
    _before.Change(playerId).used[itemId] += amount;
}

void Unfinished::KeepEntry(const std::string& playerId) {
    const Before* before = _before.Find(playerId);
    if (before && before->entry.amount > 0) _before.Change(playerId).entry = {};
}

void Unfinished::PayBack(const std::string& playerId) {
    const Before* before = _before.Find(playerId);
    if (!before || before->entry.amount < 1) return;
    // The entry is cleared as it is taken, so a second call finds nothing to pay. A currency
    // without a giver makes the lookup throw.
    GiveBack(playerId, std::exchange(_before.Change(playerId).entry, {}));
}

void Unfinished::Undo(const std::string& playerId) {
    PayBack(playerId);
    const Before* before = _before.Find(playerId);
    if (!before) return;
    // Kibbos that the player no longer owns are left out.
    for (const auto& [id, kibbo] : before->team)
        if (_players.Owns(playerId, id)) _players.kibbos.Change(id).data = kibbo.data;
    for (const auto& [id, count] : before->used) _players.records.Change(playerId).items[id] += count;
    // Comes last, since the steps above read the record; without it the next session would give
    // the items back again.
    Ended(playerId);
}
