#pragma once

#include "net/wire/Shops.h"
#include "server/accounts/Deeds.h"
#include "server/accounts/PlayerTable.h"
#include "server/accounts/Rewards.h"
#include "server/battle/Battles.h"

// Small tasks for the day and the week. Each day's are of different kinds, and of others than yesterday's.
class Challenges {
public:
    explicit Challenges(GameServer& server);

private:
    // What may come up: an entry of the settings.
    struct Task {
        eChallengeTagType tag{};
        std::string group;               // only one of a group at a time
        std::vector<std::string> which;  // one of these, where the kind asks for something special
        int target = 1;
        int player_level = 1;  // from which it can be done
        Wire::Value reward;
        WIRE_FIELDS(tag, group, which, target, player_level, reward)
    };
    struct Rules {
        int count = 3;  // at a time
        std::vector<Task> tasks;
        WIRE_FIELDS(count, tasks)
    };
    struct Given {
        MPChallengeData data;
        std::string group;
        bool isClaimed = false;
        bool isLeftover = false;  // done in time, and kept until it is claimed or the next period has passed, too
        Wire::Value reward;       // once it was given

        template <class Self, class Visit>
        static void Fields(Self& self, Visit&& visit) {
            MPChallengeData::Fields(self.data, visit);
            visit("group", self.group);
            visit("is_claimed", self.isClaimed);
            visit("is_leftover", self.isLeftover);
            visit("reward", self.reward);
        }
    };
    struct Book {
        std::vector<Given> challenges;
        double lastVisit = 0;
        WIRE_FIELDS(challenges, lastVisit)
    };

    std::vector<Wire::Value> OnList(Session& session, const GetChallenges&);
    ClaimChallengesResponse OnClaim(Session& session, const ClaimChallenge& request);

    // The player's challenges as they are now: with a new day those that are over make room for new ones.
    const Book& BookOf(const std::string& playerId);
    void Renew(Book& book, const Rules& rules, bool isDaily, int playerLevel);
    void CountBattle(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                     const MPBattleTurnOpponentData& told);
    void Count(const std::string& playerId, eChallengeTagType deed, int amount, const std::string& which);
    bool CanClaim(const Book& book) const;
    Wire::Value Told(const Given& challenge) const;

    GameServer& _server;
    Players& _players;
    Rewards& _rewards;
    Deeds& _deeds;
    const Rules _daily, _weekly;
    PlayerTable<Book> _books;  // by player
};
