#pragma once

#include "content/ProductContentData.h"
#include "net/wire/Shops.h"
#include "server/accounts/PlayerTable.h"
#include "server/accounts/Rewards.h"

// Presents that come by a link with a code. Each is there once for every player online, and once for every campaign.
class LinkGifts {
public:
    explicit LinkGifts(GameServer& server);

private:
    struct Gift {
        std::string code;
        std::optional<Wire::Value> campaign, online;  // contents, as products have them
        WIRE_FIELDS(code, campaign, online)
    };
    struct Claimed {
        double time = 0;
        std::vector<Wire::Value> given;
        WIRE_FIELDS(time, given)
    };

    LinkGiftResponse OnClaim(Session& session, const ClaimLinkGift& request);
    LinkGiftResponse OnClaimForCampaign(const HttpRequest&, const ClaimCampaignLinkGift& request);
    // What the code brings there. Refuses an unknown one.
    Wire::Value ContentsOf(const std::string& code, std::optional<Wire::Value> Gift::*where) const;
    // Null for the first claim. Refuses whoever has had it, but for those who ask again at once: they have missed the
    // answer, and get the same one.
    const Claimed* Missed(const std::string& claim);

    GameServer& _server;
    Players& _players;
    Rewards& _rewards;
    std::vector<Gift> _gifts;
    PlayerTable<Claimed> _claimed;  // by code and claimant, held by the player
};
