#pragma once

#include "content/multiplayer/MPArenaEventData.h"
#include "content/multiplayer/MPLeaderboardEntry.h"

// How the arena is played: "arena" in events.json, beside its calendar.
struct ArenaRules {
    // Places in a group's ranking, and what they win.
    struct Bracket {
        int from = 1, to = 1;
        Wire::Value rewards;
        WIRE_FIELDS(from, to, rewards)
    };
    // What a battle wins and costs grows with how far the opponent is ahead, or behind.
    struct Trophies {
        std::array<int, 2> win{20, 40}, loss{20, 5};  // against somebody that far behind, and that far ahead
        int far = 300;

        template <class Self, class Visit>
        static void Fields(Self& self, Visit&& visit) {
            visit("least_win", self.win[0]);
            visit("most_win", self.win[1]);
            visit("most_loss", self.loss[0]);
            visit("least_loss", self.loss[1]);
            visit("far", self.far);
        }
    };
    // Whoever finishes high goes on among stronger ones, for more coins.
    struct Leagues {
        static constexpr int kMost = 100;
        int count = 10;
        float up = .2f, down = .25f;  // so much of a group
        float more_coins = .25f, stronger_rivals = .04f;  // with each league
        WIRE_FIELDS(count, up, down, more_coins, stronger_rivals)
    };
    // Those whom the server plays until there are enough players.
    struct Rivals {
        int rows = 20;                                  // with the players
        int weakest_score = 30, strongest_score = 650;  // at the season's end
        float weakest_level = .75f, strongest_level = 1;  // beside their opponent's
        float intelligence = .7f;
        std::vector<std::string> usernames, avatars;
        WIRE_FIELDS(rows, weakest_score, strongest_score, weakest_level, strongest_level, intelligence, usernames,
                    avatars)
    };
    // The first battle of somebody who is being shown around.
    struct Tutorial {
        std::string username, avatar, species;
        float level = .5f;
        WIRE_FIELDS(username, avatar, species, level)
    };

    MPArenaEventData season;  // its energy and costs
    int group_size = 50;
    std::vector<Bracket> brackets;
    Trophies trophies;
    Leagues leagues;
    Rivals rivals;
    Tutorial tutorial;
    WIRE_FIELDS(season, group_size, brackets, trophies, leagues, rivals, tutorial)

    int CoinsIn(int league, int coins) const {
        return static_cast<int>(static_cast<float>(coins) * (1 + leagues.more_coins * static_cast<float>(league)));
    }
    // Null behind the last one.
    const Bracket* BracketOf(int rank) const {
        const auto found = std::ranges::find_if(brackets, [rank](const Bracket& one) { return rank <= one.to; });
        return found == brackets.end() ? nullptr : &*found;
    }
};
