#pragma once

#include "content/GachaData.h"
#include "net/wire/Shops.h"
#include "server/accounts/Rewards.h"
#include "server/accounts/Till.h"
#include "server/world/WorldConfig.h"

// The capsule machines. Their Kibbos suit the player's level, and each week others are featured.
class Capsules {
public:
    explicit Capsules(GameServer& server);

private:
    struct Promotion {
        float chance = 0;  // for each Kibbo of a capsule to be one of the week's
        std::vector<std::vector<std::string>> weeks;
        WIRE_FIELDS(chance, weeks)
    };

    Wire::Value OnGetInfo(Session& session, const GetGachaInfo&);
    Wire::Value OnGetCampaignInfo(const HttpRequest&, const GetCampaignGachaInfo&);
    PlayerUseGachaResponse OnPull(Session& session, const PullGacha& request);

    // As the player finds them now.
    Wire::Value CatalogueFor(int playerLevel) const;
    // Of the worlds that the machine ticks for that player.
    std::vector<std::string> NativesFor(int playerLevel) const;

    GameServer& _server;
    Players& _players;
    Rewards& _rewards;
    Till& _till;
    const Wire::Value _config, _campaign;
    const std::vector<WorldConfig> _worlds;
    const Promotion _promotion;
};
