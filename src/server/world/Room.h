#pragma once

#include "content/multiplayer/MPPickupData.h"
#include "server/accounts/Players.h"
#include "server/world/WorldConfig.h"

// A player or a bot, as everybody in the room is told: how they look, not how strong they are.
struct ToldWalker : MPPersonData {
    struct Follower {
        std::string owned_kibbo_id, kibbo_id;
        KibboVariant variant = KibboVariant::Normal;
        int level = 1, hp = 0;
        WIRE_FIELDS(owned_kibbo_id, kibbo_id, variant, level, hp)
        bool operator==(const Follower&) const = default;
    };
    std::optional<std::string> player_id, bot_id;  // one of them
    eMPOpponentState state = eMPOpponentState::WORLD;
    Coord placement;
    std::vector<Follower> owned_kibboies;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPPersonData::Fields(self, visit);
        visit("player_id", self.player_id);
        visit("bot_id", self.bot_id);
        visit("state", self.state);
        visit("placement", self.placement);
        visit("owned_kibboies", self.owned_kibboies);
    }
    bool operator==(const ToldWalker&) const = default;
};

// A player in a room.
struct Guest {
    std::string playerId;
    Guid udpId{};  // stands for the player in datagrams during this stay
    Coord start;
    Coord place;         // where the player certainly was last: there, at a pickup, or where the defeated go on
    double placed = 0;   // since when they can have been on their way from there; by Schedule::Elapsed
    double halted = 0;   // since when they have fought
    eMPOpponentState reported = eMPOpponentState::WORLD;  // by the player's game
    bool isFighting = false;
    ToldWalker looks;  // as all others know them, also those who have just come

    eMPOpponentState state() const { return isFighting ? eMPOpponentState::BATTLE : reported; }
};

// Somebody who isn't real. Fights anybody at any time.
struct Bot {
    MPUserData told;
    Wire::Written written;             // as all who come are told
    std::vector<OwnedKibbo> kibboies;  // in the order of those told
    double end = 0;                    // when it leaves
};

struct WildKibbo {
    static constexpr auto kKeys = std::to_array<std::string_view>(
        {"wild_kibbo_id", "kibbo_id", "variant", "shiny_if_potion", "is_locked", "state", "placement"});

    MPOpponentData told;
    Wire::Written written;
    int level = 1;
    double end = 0;  // when it grows old
};

struct Pickup {
    MPPickupData told;
    Wire::Written written;
};

// One of the rooms of a world: the players who see each other there, and who and what else is about. It stays when the last
// player goes, so that nobody finds new things by leaving and coming back.
class Room {
public:
    Room(GameServer& server, const WorldConfig& world, int number);

    const int number;
    const std::string id;
    const WorldConfig& world;
    std::vector<Guest> guests;
    std::vector<Bot> bots;
    std::vector<WildKibbo> wildKibboies;
    std::vector<Pickup> pickups;

    void Tell(const PushedEvent& event, const std::string& exceptPlayerId = {});

    // Null for one that isn't here any more.
    Bot* FindBot(const std::string& botId);
    WildKibbo* FindWildKibbo(const std::string& wildId);
    Pickup* FindPickup(const std::string& pickupId);
    // BATTLE while somebody fights it.
    void SetState(WildKibbo& wild, eMPOpponentState state);
    // Beaten or caught. Another one comes later.
    void RemoveWildKibbo(const std::string& wildId);
    // Another one comes later.
    void RemovePickup(const std::string& pickupId, const std::string& collectorId);

private:
    void Tend();
    void AddBot();
    void AddWildKibbo();
    void AddPickup();
    Coord FreePlace(const std::vector<Coord>& placements) const;

    GameServer& _server;
    std::vector<double> _botsDue, _wildKibboiesDue, _pickupsDue;  // when each missing one comes
    Schedule::Plan _tending;
};
