#pragma once

#include "net/wire/Shops.h"
#include "server/accounts/Deeds.h"
#include "server/accounts/PlayerTable.h"
#include "server/accounts/Rewards.h"
#include "server/battle/Battles.h"

// What players get for watching adverts: coins from the shop's television, a few times a day, and what Glimmet offers.
class Adverts {
public:
    explicit Adverts(GameServer& server);

private:
    struct Rules {
        int coins = 0;                          // from the television
        int per_day = 0;                        // paid adverts, and new offers until then
        int battles_per_offer = 0;              // against people, on average
        float shortest = 0;                     // seconds that one takes
        float offer_every = 0;                  // seconds between two of Glimmet's in the world
        std::vector<Wire::Value> offers;        // one of these rewards
        WIRE_FIELDS(coins, per_day, battles_per_offer, shortest, offer_every, offers)
    };
    struct Viewer {
        int day = 0, watched = 0;  // since 1970, and on that day
        double last = 0, nextOffer = 0;
        WIRE_FIELDS(day, watched, last, nextOffer)
    };

    PaidAdvertsResponse OnCheck(Session& session, const CheckPaidAdverts& request);
    Nothing OnWatched(Session& session, const AdvertWatched& advert);
    Nothing OnReject(Session& session, const RejectIncentive& request);

    // Whether the player has watched fewer today than are paid.
    bool ArePaidLeft(const std::string& playerId);
    // "NPCAd" in the world, "PvPWinAd" and "PvPLoseAd" after a battle. It holds until it is taken, declined or
    // replaced, also when the player watches the last paid advert of the day elsewhere.
    MPVideoRewardData Offer(const std::string& playerId, const std::string& incentiveId, RewardList rewards);
    // Whether it can have been watched in the time since the last one; counts it then.
    bool CountAdvert(const std::string& playerId);
    Viewer& ViewerOf(const std::string& playerId);
    int Today() const { return static_cast<int>(_server.schedule.Now() / Schedule::kDay); }
    void OfferAfter(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                    MPBattleTurnOpponentData& told);
    std::optional<MPVideoRewardData> OfferInWorld(const std::string& playerId);

    GameServer& _server;
    Players& _players;
    Rewards& _rewards;
    Deeds& _deeds;
    const Rules _rules;
    PlayerTable<Viewer> _viewers;  // by player
    std::unordered_map<std::string, std::map<std::string, MPVideoRewardData>> _offers;  // by player and incentive
};
