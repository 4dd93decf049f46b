/*
 * Offers rewards for watched adverts, after a duel or on joining a room, and pays them out when
 * the game reports the advert as watched. An offer waits in _offers under player and incentive,
 * with a token that OnWatched compares before it gives anything. The stored Viewer holds the day's
 * count and the times that space adverts and offers, and CountAdvert is where an advert enters
 * that count. Store adverts need no offer and pay coins while the day's limit lasts.
 */
#include "server/shops/Adverts.h"

#include "content/AdvertOffers.h"
#include "engine/core/Choice.h"
#include "server/core/Secret.h"

static const Service<Adverts> advertsService;

Adverts::Adverts(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _deeds(server.Get<Deeds>()),
      _rules(server.Config("rules").As<Rules>("/adverts")),
      _viewers(server, "viewer") {
    server.Answer(this, &Adverts::OnCheck);
    server.Answer(this, &Adverts::OnWatched);
    server.Answer(this, &Adverts::OnReject);
    _players.OnRemoved([this](const std::string& playerId) { _offers.erase(playerId); });
    server.Get<Battles>().OnEnd([this](const auto& battle, const Side& player, auto outcome, auto& told) {
        OfferAfter(battle, player, outcome, told);
    });
    server.Get<World>().OnJoined([this](const std::string& playerId, JoinRoom::Written& joined) {
        if (const auto offer = OfferInWorld(playerId)) joined.incentive = offer->Give();
    });
}

Adverts::Viewer& Adverts::ViewerOf(const std::string& playerId) {
    return _viewers.ChangeOrAdd(playerId);
}

bool Adverts::ArePaidLeft(const std::string& playerId) {
    // Only reads: a count from an earlier day is passed over here and reset later by CountAdvert.
    // With per_day 3, a player who watched 3 yesterday has paid ones left today.
    const Viewer* viewer = _viewers.Find(playerId);
    return !viewer || viewer->day != Today() || viewer->watched < _rules.per_day;
}

// ---- Offers

MPVideoRewardData Adverts::Offer(const std::string& playerId, const std::string& incentiveId, RewardList rewards) {
    MPVideoRewardData offer;
    offer.insentiveId = incentiveId;
    // Each offer gets a new token, so the token of an offer that this one replaces no longer
    // matches in OnWatched.
    offer.token = Secret::NewId();
    offer.rewards = std::move(rewards);
    return _offers[playerId][incentiveId] = offer;
}

// Who has won can have a prize on top; who has lost can keep the row of battles won before.
void Adverts::OfferAfter(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                         MPBattleTurnOpponentData& told) {
    const bool hasWon = outcome == eMPBattleTurnResult::WIN, hasLost = outcome == eMPBattleTurnResult::LOSE;
    const bool isDuel = battle.type == BattleTypes::kBattleTypePVP || battle.type == BattleTypes::kBattleTypePVB;
    if (!isDuel || !ArePaidLeft(player.netId) || Random::Int(0, _rules.battles_per_offer) != 0) return;
    // The row as it was before this battle, since the loss has ended it. Without XP data it counts
    // as 0, and there is nothing to win back.
    const int streak = told.playerXpData ? told.playerXpData->xpMultiplierOld : 0;
    Wire::Value reward;
    if (hasWon && !_rules.offers.empty()) reward = PickRandom(_rules.offers);
    if (hasLost && streak > 0) reward = {{"type", "STREAK"}, {"amount", streak}};
    // Still null after a draw, after a loss without a row, or after a win when no offers are set
    // up. Past this line the player has either won or lost, so the choice of incentive below needs
    // to ask only for hasWon.
    if (reward.is_null()) return;
    told.videoRewardGlimmetsData = std::make_shared<MPVideoRewardData>(
        Offer(player.netId, std::string(hasWon ? AdvertOffers::kBattleWon : AdvertOffers::kBattleLost),
              MPRewardData::GetRewardDatasForDictArray(eRewardSource::VIDEO, Wire::Value::array({reward}))));
}

std::optional<MPVideoRewardData> Adverts::OfferInWorld(const std::string& playerId) {
    const std::string incentive(AdvertOffers::kInWorld);
    auto& offers = _offers[playerId];
    // An open offer comes back unchanged, before the waiting time and the daily limit are looked
    // at. Joining again thus neither draws another reward nor makes the token that the game holds
    // invalid.
    if (const auto known = offers.find(incentive); known != offers.end()) return known->second;
    const Viewer* viewer = _viewers.Find(playerId);
    const bool isTooSoon = viewer && _server.schedule.IsToCome(viewer->nextOffer, _rules.offer_every);
    if (_rules.offers.empty() || isTooSoon || !ArePaidLeft(playerId)) return {};
    const Wire::Value reward = PickRandom(_rules.offers);
    return Offer(playerId, incentive,
                 MPRewardData::GetRewardDatasForDictArray(eRewardSource::VIDEO, Wire::Value::array({reward})));
}

Nothing Adverts::OnReject(Session& session, const RejectIncentive& request) {
    // Only an offer that was really there starts the wait. With offer_every 600, declining at 1000
    // sets nextOffer to 1600, and declining again at 1300 finds nothing to erase and leaves it so.
    if (_offers[session.playerId].erase(request.incentive_id) > 0 && request.incentive_id == AdvertOffers::kInWorld)
        ViewerOf(session.playerId).nextOffer = _server.schedule.Now() + _rules.offer_every;
    return {};
}

// ---- Watched

PaidAdvertsResponse Adverts::OnCheck(Session& session, const CheckPaidAdverts&) {
    return {ArePaidLeft(session.playerId)};
}

// Nobody but the player's own game says that an advert was watched: so there can't be one right after another.
bool Adverts::CountAdvert(const std::string& playerId) {
    Viewer& viewer = ViewerOf(playerId);
    // Stores today and compares the day that stood there before, so the first advert reported on a
    // new day starts from 0. This happens even if that advert is then turned down as too early.
    if (std::exchange(viewer.day, Today()) != Today()) viewer.watched = 0;
    // With shortest 30 and the last advert at 1000, one reported at 1020 is turned down and one at
    // 1040 counts. The daily limit isn't checked here: that is up to the caller.
    if (_server.schedule.IsToCome(viewer.last + _rules.shortest, _rules.shortest)) return false;
    viewer.last = _server.schedule.Now();
    ++viewer.watched;
    _deeds.Did(playerId, eChallengeTagType::WatchAds);
    return true;
}

Nothing Adverts::OnWatched(Session& session, const AdvertWatched& advert) {
    const std::string& playerId = session.playerId;
    if (!advert.incentive_id) {
        if (advert.placement != AdvertOffers::kStore) throw Refusal{"FAILED"};
        // The order matters: once the day's limit is reached, CountAdvert isn't called, so neither
        // the count nor the time of the last advert moves. The game still gets its answer, with 0
        // coins.
        const int coins = ArePaidLeft(playerId) && CountAdvert(playerId) ? _rules.coins : 0;
        const MPRewardData given = _rewards.Give(playerId, {eRewardSource::VIDEO, eRewardType::COIN, coins});
        _server.Push(playerId,
                     VideoRewardReceivedResponse{given.newQuantity, given.amountReceived, given.amountOffered});
        return {};
    }
    auto& offers = _offers[playerId];
    const auto offer = offers.find(*advert.incentive_id);
    // CountAdvert stands last because it changes the viewer: a wrong token or an unknown offer
    // must not use up an advert. If it says no, the offer stays and can be taken later.
    if (offer == offers.end() || offer->second.token != advert.token || !CountAdvert(playerId)) throw Refusal{"FAILED"};
    // Copied out because erasing the offer destroys its list. The offer is gone before the rewards
    // are given, so the same token can't be paid twice.
    const RewardList rewards = offer->second.rewards;
    offers.erase(offer);
    if (*advert.incentive_id == AdvertOffers::kInWorld) ViewerOf(playerId).nextOffer = _server.schedule.Now() + _rules.offer_every;
    _server.Push(playerId, VideoRewardGlimmetReceivedResponse{*advert.incentive_id, _rewards.Give(playerId, rewards)});
    return {};
}
