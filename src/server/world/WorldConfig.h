/*
 * Plain data that WIRE_FIELDS ties to its wire form, so a field and its entry in that list belong
 * together. WorldConfig nests the settings for bots, wild ones and pickups, each with its own
 * count, times in seconds and cells. The initialisers are what a fresh object starts with.
 */
#pragma once

#include "content/Wire.h"

// What a world is peopled with: an entry of worlds.json.

struct LevelRange {
    int min = 1, max = 100;
    // Both ends belong to the range: with 5 to 10, level 10 passes and 11 fails. With min above
    // max no level passes.
    bool Has(int level) const { return level >= min && level <= max; }
    WIRE_FIELDS(min, max)
};

struct WildConfig {
    struct Species {
        std::string id;
        int weight = 1;
        WIRE_FIELDS(id, weight)
    };
    int count = 0;
    float respawn = 30, lifetime = 600;  // seconds
    LevelRange level;
    std::vector<Species> species;
    std::vector<Coord> placements;
    WIRE_FIELDS(count, respawn, lifetime, level, species, placements)
};

struct BotConfig {
    int count = 0;
    float absence = 60, stay = 900;  // seconds
    LevelRange level;
    std::vector<std::string> usernames, avatars, species;
    std::vector<Coord> placements;
    WIRE_FIELDS(count, absence, stay, level, usernames, avatars, species, placements)
};

struct PickupConfig {
    struct Content {
        int weight = 1;
        Wire::Value rewards;
        WIRE_FIELDS(weight, rewards)
    };
    int count = 0;
    float respawn = 60;  // seconds
    std::vector<Content> contents;
    std::vector<Coord> placements;
    WIRE_FIELDS(count, respawn, contents, placements)
};

struct WorldConfig {
    std::string world_id;
    LevelRange player_level;
    int room_size = 20;
    BotConfig bots;
    WildConfig wild;
    PickupConfig pickups;
    WIRE_FIELDS(world_id, player_level, room_size, bots, wild, pickups)
};
