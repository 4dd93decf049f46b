#pragma once

#include "content/multiplayer/MPRewardTiers.h"

// How raids go: "raid" in events.json. Bosses, places and Kibbos to win take turns.
struct RaidRules {
    struct Boss {
        std::string boss_id;
        std::string species;  // which Kibbo it fights like
        WIRE_FIELDS(boss_id, species)
    };
    struct Place {
        int world_id = 0;
        Coord cell;
        WIRE_FIELDS(world_id, cell)
    };
    // Isn't real, but hits the boss now and then, so that nobody stands alone against it.
    struct Helper {
        std::string username, avatar;
        int strength = 1;  // compared with the others
        WIRE_FIELDS(username, avatar, strength)
    };
    struct Helpers {
        float share = 0.75f;  // of the boss's health that they take in the whole time: never all of it
        int hits = 200;
        std::vector<Helper> names;
        WIRE_FIELDS(share, hits, names)
    };
    struct Health {
        int per_level = 30;         // for each level of the strongest Kibbo of each who fought last time
        float per_threat = 0.1f;    // more
        WIRE_FIELDS(per_level, per_threat)
    };
    struct Strength {
        float attack = 0.9f, per_threat = 0.05f;  // times that of its species
        int levels_ahead = 0;                     // of the strongest Kibbo that it meets
        WIRE_FIELDS(attack, per_threat, levels_ahead)
    };
    struct Permits {
        int at_start = 3;
        float hours = 4;  // until there is another one
        int cost = 1, coupons = 2;
        WIRE_FIELDS(at_start, hours, cost, coupons)
    };

    int shard_size = 100;
    int first_threat = 2;
    float cleanup_minutes = 60;  // after a boss was beaten
    std::vector<Boss> bosses;
    std::vector<Place> places;
    Helpers helpers;
    Health health;
    Strength strength;
    Permits permits;
    std::vector<RaidRewardLine> rewards;
    WIRE_FIELDS(shard_size, first_threat, cleanup_minutes, bosses, places, helpers, health, strength, permits, rewards)
};
