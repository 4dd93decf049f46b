/*
 * Hands out the items and rewards of the first quests by the rules in the settings, and keeps for
 * each player what was received. What isn't in the rules is refused before anything is recorded.
 * That record decides whether a request gives something or merely repeats the earlier answer.
 */
#include "server/shops/QuestGifts.h"

static const Service<QuestGifts> questGiftsService;

QuestGifts::QuestGifts(GameServer& server)
    : _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _rules(server.Config("rules").As<Rules>("/quest_gifts")),
      _received(server, "quest_gifts") {
    server.Answer(this, &QuestGifts::OnDispenseItem);
    server.Answer(this, &QuestGifts::OnCheckRewards);
    server.Answer(this, &QuestGifts::OnDispenseRewards);
}

QuestGifts::Received& QuestGifts::ReceivedBy(const std::string& playerId) {
    return _received.ChangeOrAdd(playerId);
}

PlayerDispenseFTUEItemResponse QuestGifts::OnDispenseItem(Session& session, const DispenseFTUEItem& request) {
    const std::string& id = request.item_id;
    if (std::ranges::find(_rules.items, id) == _rules.items.end()) throw Refusal{"FAILED"};
    std::vector<std::string>& items = ReceivedBy(session.playerId).items;
    // A repeated request succeeds without touching the player's items, even if the item has been
    // used up since.
    if (std::ranges::find(items, id) != items.end()) return {id};
    items.push_back(id);
    int& held = _players.records.Change(session.playerId).items[id];
    // Raises the count to one but adds nothing to a larger one: 0 becomes 1, and 3 stays 3.
    held = std::max(held, 1);
    return {id};
}

PlayerCheckIfFTUERewardsDispensedResponse QuestGifts::OnCheckRewards(Session& session,
                                                                     const CheckFTUERewards& request) {
    // Find() instead of ReceivedBy(), so that merely asking adds no record.
    const Received* received = _received.Find(session.playerId);
    const auto isThis = [&](const Gifts& gifts) { return gifts.dimension == request.dimension_id; };
    return {received && std::ranges::any_of(received->dimensions, isThis)};
}

PlayerDispenseFTUERewardsResponse QuestGifts::OnDispenseRewards(Session& session, const DispenseFTUERewards& request) {
    const auto gifts = std::ranges::find(_rules.dimensions, request.dimension_id, &Gifts::dimension);
    if (gifts == _rules.dimensions.end()) throw Refusal{"FAILED"};
    auto& dimensions = ReceivedBy(session.playerId).dimensions;
    auto given = std::ranges::find(dimensions, request.dimension_id, &Gifts::dimension);
    if (given == dimensions.end()) {
        const auto rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::FTUE, gifts->rewards);
        // What Give() answers is stored, not the rule: a later request skips this block and
        // recalls just that.
        given = dimensions.insert(dimensions.end(), {request.dimension_id, _rewards.Give(session.playerId, rewards)});
    }
    return {_rewards.Recall(session.playerId, given->rewards.get<std::vector<Wire::Value>>())};
}
