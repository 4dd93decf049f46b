#pragma once

#include "server/accounts/Players.h"

// How players were before the battles that still run. A battle that the server doesn't live to see the end of never was:
// whoever was in it finds everything as before when they come again.
class Unfinished {
public:
    explicit Unfinished(GameServer& server);

    void Begins(const std::string& playerId);
    // What the player has used up in it.
    void Used(const std::string& playerId, const MPItemCounts& before, const MPItemCounts& after);
    void Ended(const std::string& playerId) { _before.Remove(playerId); }

private:
    struct Fighter {
        std::string id;
        OwnedKibbo kibbo;
        WIRE_FIELDS(id, kibbo)
    };
    struct Before {
        std::vector<Fighter> team;
        MPItemCounts used;
        WIRE_FIELDS(team, used)
    };

    void Undo(const std::string& playerId);

    Players& _players;
    Table<Before> _before;  // by player
};
