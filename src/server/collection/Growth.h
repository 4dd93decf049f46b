#pragma once

#include "server/accounts/Deeds.h"
#include "server/collection/Storage.h"

// What becomes of Kibbos in the storage's machine and in the lab.
class Growth {
public:
    explicit Growth(GameServer& server);

private:
    AbsorbKibboiesResponse OnAbsorb(Session& session, const AbsorbKibboies& request);
    PlayerEditAttacksResponse OnEditAttacks(Session& session, const EditKibboAttacks& request);

    std::string Evolve(const std::string& playerId, const std::string& kibboId);
    void Teach(const std::string& playerId, const NewAttacks& lesson);

    Players& _players;
    Deeds& _deeds;
    Storage& _storage;
};
