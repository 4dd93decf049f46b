/*
 * Gives out the presents behind link codes, once for each player and once for each campaign id.
 * Both handlers look up the contents, ask Missed whether the claim is known, and then either
 * repeat the answer or record a new claim. Online presents are drawn and given by Rewards, while
 * those for a campaign are only told.
 */
#include "server/shops/LinkGifts.h"

#include "server/shops/Contents.h"

static const Service<LinkGifts> linkGiftsService;

static constexpr double kAskedAgain = 120;  // seconds

LinkGifts::LinkGifts(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _claimed(server, "link_gift") {
    _gifts = server.Config("store").As<std::vector<Gift>>("/link_gifts");
    server.Answer(this, &LinkGifts::OnClaim);
    server.Answer(this, &LinkGifts::OnClaimForCampaign);
}

Wire::Value LinkGifts::ContentsOf(const std::string& code, std::optional<Wire::Value> Gift::*where) const {
    const auto gift = std::ranges::find(_gifts, code, &Gift::code);
    if (gift == _gifts.end()) throw Refusal{"FAILED"};
    const std::optional<Wire::Value>& contents = (*gift).*where;
    // The code exists, but has nothing for this side, online or campaign.
    if (!contents) throw Refusal{"NO_REWARDS_PENDING"};
    return *contents;
}

const LinkGifts::Claimed* LinkGifts::Missed(const std::string& claim) {
    const Claimed* claimed = _claimed.Find(claim);
    // A claim made at second 1000 can be repeated until about 1120 and is refused after that.
    if (claimed && !_server.schedule.IsToCome(claimed->time + kAskedAgain, kAskedAgain)) throw Refusal{"ALREADY_CLAIMED"};
    return claimed;
}

LinkGiftResponse LinkGifts::OnClaim(Session& session, const ClaimLinkGift& request) {
    const std::string &self = session.playerId, claim = request.rewards_id + "/" + self;
    const auto contents = ProductContentData::ReadList(ContentsOf(request.rewards_id, &Gift::online));
    // Recalled instead of drawn again, as a second draw could come out differently.
    if (const Claimed* missed = Missed(claim)) return {_rewards.Recall(self, missed->given)};
    auto given = _rewards.Give(self, DrawContents(eRewardSource::BRAZE_REWARD, contents, *_players.records.Find(self)));
    _claimed.Add(claim, {_server.schedule.Now(), given}, self);
    return {std::move(given)};
}

// The campaign is the player's own: all that is known of it is the id that its game made up.
LinkGiftResponse LinkGifts::OnClaimForCampaign(const HttpRequest& http, const ClaimCampaignLinkGift& request) {
    const std::string& client = request.player_id;
    if (client.empty()) throw Refusal{"FAILED"};
    // The part in the middle keeps campaign claims apart from those of players online.
    const std::string claim = request.rewards_id + "/campaign/" + client;
    const Wire::Value contents = ContentsOf(request.rewards_id, &Gift::campaign);
    // A repeated claim is neither counted nor recorded again, so it does not prolong the time for
    // asking.
    if (!Missed(claim)) {
        _server.CountNewcomer(http);
        _claimed.Add(claim, {_server.schedule.Now()});
    }
    return {contents};
}
