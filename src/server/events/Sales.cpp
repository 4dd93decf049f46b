/*
 * Runs the sale that the calendar opens and closes, with the offers taking turns. Each purchase
 * goes through Pay, which takes coupons and earns a battle against the host; OnFightQuenna begins
 * one only for a player who has a battle left, and Fought uses it up and gives the winnings. What
 * a player has done is kept in their visit, which counts for one event alone. ToldTo puts sale and
 * visit together into what that player is sent.
 */
#include "server/events/Sales.h"

#include "content/ProductContentData.h"
#include "server/events/QuennaBattle.h"

static const Service<Sales> salesService;

static constexpr int kLeastLevel = 5;  // of a Kibbo that is given

Sales::Sales(GameServer& server)
    : rules(server.Config("sales").As<SaleRules>()),
      _server(server),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _till(server.Get<Till>()),
      _battles(server.Get<Battles>()),
      _visits(server, "sale_visit"),
      _calendar(server, "sale",
                {eLTEPhase::BUILD_UP, eLTEPhase::ACTIVE, eLTEPhase::GRACE_NO_NEW_BATTLES, eLTEPhase::GRACE_KICKOUT,
                 eLTEPhase::ENDED},
                [this](const Calendar::Stage& stage) { BeginPhase(stage); }, !rules.sales.empty() && !rules.dimensions.empty()) {
    server.Answer(this, &Sales::OnGetZoraSales);
    server.Answer(this, &Sales::OnBuyItem);
    server.Answer(this, &Sales::OnBuyPack);
    server.Answer(this, &Sales::OnFightQuenna);
}

// ---- The sale

const SaleRules::Sale& Sales::running() const {
    return Calendar::InTurn(rules.sales, _calendar.current().event);
}

// Build-up and start have events of their own, the other phases share one. Each player gets a
// separate message, as ToldTo puts their visit into it.
void Sales::BeginPhase(const Calendar::Stage& stage) {
    const auto phase = stage.As<eLTEPhase>();
    const std::string_view event = phase == eLTEPhase::BUILD_UP ? ES_ZORA_EVENT_BUILD_UP
                                   : phase == eLTEPhase::ACTIVE ? ES_ZORA_EVENT_STARTED
                                                                : ES_ZORA_EVENT_PHASE_CHANGE;
    _server.sessions.ForEach([&](const Session& session) {
        _server.Push(session.playerId, {event, ToldTo(session.playerId)});
    });
    // Battles under way go on until this phase. The list is emptied before the first is broken
    // off, so the loop has a vector to itself; battles that are gone already fail to lock and are
    // passed over.
    if (phase != eLTEPhase::GRACE_KICKOUT) return;
    // She packs up and leaves the victory to whoever still fights her.
    for (const auto& fight : std::exchange(_fights, {}))
        if (const auto battle = fight.lock()) battle->Break(eMPBattleTurnResult::WIN, true);
}

Wire::Value Sales::ToldTo(const std::string& playerId) const {
    const Calendar::Stage stage = _calendar.current();
    const SaleRules::Sale& sale = running();
    const Visit visit = VisitOf(playerId);
    Wire::Value items = Wire::Value::array();
    for (const SaleRules::Offer& offer : sale.items)
        items.push_back({{"id", offer.item_id}, {"item_id", offer.item_id}, {"cost", offer.cost}});
    return {{"event_id", stage.id},
            {"phase", stage.name},
            {"event_state_next_timestamp", Wire::Moment{stage.ends}.Give()},
            {"dimension_id", Calendar::InTurn(rules.dimensions, stage.event)},
            {"items", items},
            {"pack_id", stage.id + "-pack"},
            {"pack_cost", visit.hasPack ? 0 : sale.pack.cost},
            {"pack_data", sale.pack.contents},
            {"battles", visit.battles},
            {"current_time", Wire::Moment{_server.schedule.Now()}.Give()}};
}

void Sales::Tell(const std::string& playerId) {
    _server.Push(playerId, {ES_ZORA_EVENT_PHASE_CHANGE, ToldTo(playerId)});
}

MPZoraSaleListResponse Sales::OnGetZoraSales(Session& session, const GetZoraSales&) {
    if (rules.sales.empty() || rules.dimensions.empty()) return {};
    return {ToldTo(session.playerId)};
}

// The id must match as well as the phase, so a request meant for an earlier sale can't buy from
// this one.
void Sales::CheckIsOpen(const std::string& event) const {
    const Calendar::Stage stage = _calendar.current();
    if (event != stage.id || stage.As<eLTEPhase>() != eLTEPhase::ACTIVE) throw Refusal{"EVENT_INACTIVE"};
}

// ---- Its visitors

Sales::Visit Sales::VisitOf(const std::string& playerId) const {
    const std::string event = _calendar.current().id;
    const Visit* visit = _visits.Find(playerId);
    // A visit to an earlier sale reads as a fresh one: battles left over, the pack and the prize
    // all lapse with their event.
    return visit && visit->event == event ? *visit : Visit{.event = event};
}

// Stores the visit as VisitOf reads it, so one from an earlier sale is replaced before the caller
// changes anything.
Sales::Visit& Sales::ChangeVisit(const std::string& playerId) {
    const Visit visit = VisitOf(playerId);
    return _visits.ChangeOrAdd(playerId) = visit;
}

// The battle is counted after the coupons are taken: if Take throws, none is earned.
void Sales::Pay(const std::string& playerId, int coupons) {
    _till.Take(playerId, eCurrencyType::COUPON, coupons, "NOT_ENOUGH_COUPONS");
    ++ChangeVisit(playerId).battles;
}

MPZoraSaleCurrencyPurchaseResponse Sales::OnBuyItem(Session& session, const BuyZoraSaleItem& request) {
    CheckIsOpen(request.event_id);
    const std::string& id = request.item_id;
    const auto& items = running().items;
    const auto offer = std::ranges::find(items, id, &SaleRules::Offer::item_id);
    if (offer == items.end()) throw Refusal{"ITEM_ID_INVALID"};
    const int held = _till.HandOver(session.playerId, id);
    Pay(session.playerId, offer->cost);
    Tell(session.playerId);
    return {_players.records.Find(session.playerId)->coupons, {id, held}};
}

MPZoraSaleIAPPackPurchaseResponse Sales::OnBuyPack(Session& session, const BuyZoraSalePack& request) {
    CheckIsOpen(request.event_id);
    if (VisitOf(session.playerId).hasPack) throw Refusal{"ALREADY_CLAIMED"};
    const SaleRules::Pack& pack = running().pack;
    Pay(session.playerId, pack.cost);
    ChangeVisit(session.playerId).hasPack = true;
    const PlayerRecord& player = *_players.records.Find(session.playerId);
    RewardList contents;
    for (const ProductContentData& part : ProductContentData::ReadList(pack.contents)) {
        contents.push_back(std::make_shared<MPRewardData>(eRewardSource::ZORA_SALE_PACK, part.rewardType, part.quantity,
                                                          part.FirstId()));
        // A player at level 3 gets level 5 here, one at level 12 gets 12.
        contents.back()->level = std::max(kLeastLevel, player.Level());
    }
    const auto given = _rewards.Give(session.playerId, contents);
    Tell(session.playerId);
    return {player.coupons, given};
}

// ---- The host

Nothing Sales::OnFightQuenna(Session& session, const FightQuenna& request) {
    CheckIsOpen(request.event_id);
    if (_battles.IsFighting(session.playerId)) throw Refusal{"OPPONENT_STATE_INVALID"};
    // The battle is only looked for here and used up in Fought. Until then the check above keeps
    // the player from beginning a second one on the same purchase.
    if (VisitOf(session.playerId).battles < 1 || !_battles.world.RoomOf(session.playerId)) throw Refusal{"FAILED"};
    const auto battle = std::make_shared<QuennaBattle>(_battles, *this, session.playerId);
    // The list only watches the battles; without this, ended ones would pile up in it until the
    // kickout.
    std::erase_if(_fights, [](const auto& fight) { return fight.expired(); });
    _fights.push_back(battle);
    _battles.Begin(battle);
    return {};
}

RewardList Sales::Fought(const std::string& playerId, bool hasWon, int hostLevel) {
    Visit& visit = ChangeVisit(playerId);
    // Used up whether won or lost. If another sale has begun meanwhile, the visit is fresh with 0
    // battles, and the limit keeps it from falling to -1.
    visit.battles = std::max(0, visit.battles - 1);
    if (!hasWon) return {};
    const auto give = [&](MPRewardData reward) {
        return std::make_shared<MPRewardData>(_rewards.Give(playerId, std::move(reward)));
    };
    // Who has the prize already gets coins instead. With 100 coins and 10 per level, a host at
    // level 20 brings 100 + 10 * 20 = 300.
    if (visit.hasPrize)
        return {give({eRewardSource::BATTLE, eRewardType::COIN,
                      rules.host.coins + rules.host.coins_per_level * hostLevel})};
    MPRewardData prize(eRewardSource::BATTLE, eRewardType::KIBBO, 1, running().prize);
    prize.level = std::max(kLeastLevel, hostLevel);
    const auto given = give(std::move(prize));
    visit.hasPrize = !given->isStorageFull;  // else it waits for the next victory
    return {given};
}
