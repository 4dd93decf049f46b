#pragma once

#include "content/multiplayer/MPOpponentData.h"

// How long players may think and what winning brings: "battles" in rules.json.
struct BattleRules {
    struct Times {
        float choice = 30;
        float other_ready = 20;  // so much longer than it takes to see everything may one keep the other waiting
        float nobody_ready = 90;
        float without_clock = 170;  // the games wait 180 for a turn
        float opening = 1.5f, act = .4f;  // as long as who hurries on needs at least to see it
        WIRE_FIELDS(choice, other_ready, nobody_ready, without_clock, opening, act)
    };
    struct Experience {
        int win = 10, per_level = 2;  // of the strongest that was beaten
        float streak_bonus = 0.2f;    // for each battle won in a row
        int longest_streak = 5;
        float loss_share = 0.25f;
        int coins_per_level = 50, levels_per_coupon = 5;  // for a new level
        WIRE_FIELDS(win, per_level, streak_bonus, longest_streak, loss_share, coins_per_level, levels_per_coupon)
    };
    // What a won battle of one type brings.
    struct Prize {
        struct Extra {
            int weight = 1;
            Wire::Value rewards;
            WIRE_FIELDS(weight, rewards)
        };
        std::string battle_type;
        int coins = 0, coins_per_level = 0;  // of the strongest that was beaten
        std::vector<Extra> extras;           // one of them
        WIRE_FIELDS(battle_type, coins, coins_per_level, extras)
    };
    // Kibbos that are much stronger than their owner don't always do as they are told.
    struct Obedience {
        int levels = 40, per_player_level = 2;
        float disobeys = 0.2f;
        WIRE_FIELDS(levels, per_player_level, disobeys)
    };

    struct Bots {
        float intelligence = 0.6f;  // 0 to 1
        MPItemCounts items;         // that each brings along
        WIRE_FIELDS(intelligence, items)
    };

    // One of a story's battles.
    struct Custom {
        struct Kibbo {
            std::string species, name;  // by the key of a text of the stories
            int level = 0;              // more or less than the player's strongest
            WIRE_FIELDS(species, name, level)
        };
        std::string id, username;
        float intelligence = 0;  // 0 to 1
        std::vector<Kibbo> kibbos;
        WIRE_FIELDS(id, username, intelligence, kibbos)
    };

    Times seconds;
    Experience experience;
    std::vector<Prize> prizes;
    Obedience obedience;
    Bots bots;
    std::vector<Custom> custom;
    float invite_seconds = 20;
    float friend_invite_seconds = 90;  // they may have a shop to leave first
    int paid_meetings = 3;  // of the same two players in a day; each further one brings half as much as the one before
    int paid_victories = 7000;  // of a player in a day: more than the quickest one wins in eight hours, one in 4.4 seconds
    WIRE_FIELDS(seconds, experience, prizes, obedience, bots, custom, invite_seconds, friend_invite_seconds,
                paid_meetings, paid_victories)

    const Prize* PrizeOf(std::string_view battleType) const {
        const auto found = std::ranges::find(prizes, battleType, &Prize::battle_type);
        return found == prizes.end() ? nullptr : &*found;
    }
};
