#pragma once

#include "server/accounts/Players.h"

// Records by player, or held by them. They go with the player's account.
template <Wire::Record R>
class PlayerTable : public Table<R> {
public:
    PlayerTable(GameServer& server, const std::string& name) : Table<R>(server.store, name) {
        server.Get<Players>().OnRemoved([this](const std::string& playerId) {
            this->Remove(playerId);
            this->RemoveAllOf(playerId);
        });
    }
};
