#pragma once

#include "server/accounts/Players.h"
#include "server/events/ArenaRules.h"
#include "server/events/Calendar.h"

// A player in the arena. The energy, the score and the group are those of the last season they took part in.
struct ArenaPlayer {
    std::string season, group;
    int league = 0, score = 0;
    int battles = 0;  // fought in the season
    int energy = 0;
    double energy_time = 0;        // when it was last refilled
    std::string paid_with;         // only in records of before `Unfinished` kept it: "energy" or "coupons"
    std::vector<OwnedKibbo> team;  // defends the player's place: as it was at the last battle
    WIRE_FIELDS(season, group, league, score, battles, energy, energy_time, paid_with, team)
};

// Somebody whom the server plays. The score follows the clock, and what players win from them or lose to them.
struct ArenaRival {
    std::string id, username, avatar;
    std::vector<ArenaLeaderboardKibbo> team;
    int goal = 0, won = 0;
    float pace = 1;  // below 1 it hurries at the beginning, above 1 at the end
    int chance = 0;
    float level = 1;  // beside the opponent's
    WIRE_FIELDS(id, username, avatar, team, goal, won, pace, chance, level)
};

struct ArenaPlace : MPArenaLeaderboardEntry {
    std::string id;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        MPArenaLeaderboardEntry::Fields(self, visit);
        visit("player_id", self.id);
    }
};

// Who compete with each other for a season.
struct ArenaGroup {
    int number = 0, league = 0;
    double begins = 0, ends = 0;
    std::vector<std::string> players;
    std::vector<ArenaRival> rivals;
    std::vector<ArenaPlace> outcome;  // once the season is over
    WIRE_FIELDS(number, league, begins, ends, players, rivals, outcome)
};

// The groups of the arena's seasons, and their rankings. Where players are few, rivals with teams like theirs fill the
// list: they climb and fall whether anybody looks or not.
class ArenaGroups {
public:
    ArenaGroups(GameServer& server, const ArenaRules& rules);

    Table<ArenaPlayer> players;  // by player id

    // The player is in the season from now on.
    ArenaPlayer& Join(const std::string& playerId, const Calendar::Stage& season);
    // Null if there is no such group any more.
    const ArenaGroup* Find(const std::string& groupId) { return _groups.Find(groupId); }
    // The best first.
    std::vector<ArenaPlace> RankingOf(const ArenaGroup& group);
    ArenaPlace PlaceOf(const std::string& groupId, const std::string& playerId);
    // Of a rival; null for everybody else.
    const ArenaRival* FindRival(const std::string& groupId, const std::string& id);
    // Trophies never run below 0.
    void AddScore(const std::string& groupId, const std::string& id, int change);

    // The season's rankings are final. `visit` hears of each group.
    void Close(const std::string& season, const std::function<void(const std::string& id, const ArenaGroup&)>& visit);
    // The player needs the ranking no more. It goes with the last one.
    void Leave(const std::string& groupId, const std::string& playerId);

private:
    std::string HolderOf(const std::string& season, int league) const;
    std::string FindPlace(const Calendar::Stage& season, int league);
    void AddRival(ArenaGroup& group, const std::string& playerId);
    int ScoreOf(const ArenaGroup& group, const ArenaRival& rival) const;

    GameServer& _server;
    Players& _accounts;
    const ArenaRules& _rules;
    Table<ArenaGroup> _groups;  // held by their season and league
};
