#include "server/shops/LinkGifts.h"

#include "server/shops/Contents.h"

static const Service<LinkGifts> service;

static constexpr std::size_t kLongestClientId = 64;

LinkGifts::LinkGifts(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _claimed(server.store, "link_gift") {
    Wire::Take(server.Config("store").at("link_gifts"), _gifts);
    _players.OnRemoved([this](const std::string& playerId) {
        _claimed.RemoveAllOf(playerId);
    });
    server.Answer(this, &LinkGifts::OnClaim);
    server.Answer(this, &LinkGifts::OnClaimForCampaign);
}

Wire::Value LinkGifts::Take(const std::string& code, std::optional<Wire::Value> Gift::*where,
                            const std::string& claimant, const std::string& playerId) {
    const auto gift = std::ranges::find(_gifts, code, &Gift::code);
    if (gift == _gifts.end()) throw Refusal{"FAILED"};
    if (!((*gift).*where)) throw Refusal{"NO_REWARDS_PENDING"};
    const std::string id = code + "/" + claimant;
    if (_claimed.Find(id)) throw Refusal{"ALREADY_CLAIMED"};
    _claimed.Add(id, {_server.schedule.Now()}, playerId);
    return *((*gift).*where);
}

LinkGiftResponse LinkGifts::OnClaim(Session& session, const ClaimLinkGift& request) {
    const std::string& self = session.playerId;
    const auto contents = ProductContentData::ReadList(Take(request.rewards_id, &Gift::online, self, self));
    return {_rewards.Give(self, DrawContents(eRewardSource::BRAZE_REWARD, contents, *_players.records.Find(self)))};
}

// The campaign is the player's own: all that is known of it is the id that its game made up.
LinkGiftResponse LinkGifts::OnClaimForCampaign(const HttpRequest&, const ClaimCampaignLinkGift& request) {
    const std::string& client = request.player_id;
    if (client.empty() || client.size() > kLongestClientId) throw Refusal{"FAILED"};
    return {Take(request.rewards_id, &Gift::campaign, "campaign/" + client, "")};
}
