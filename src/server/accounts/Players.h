#pragma once

#include "content/multiplayer/MPPlayerData.h"
#include "net/wire/Account.h"
#include "server/accounts/OwnedKibbo.h"
#include "server/accounts/PlayerRecord.h"
#include "server/core/GameServer.h"

// The players' records, which all other services read and change, and the requests about oneself.
class Players {
public:
    explicit Players(GameServer& server);

    Table<PlayerRecord> records;  // by player id
    Table<OwnedKibbo> kibbos;     // by id, held by their player

    // A new Kibbo in the player's storage, and in the active deck while that has room. Answers with its id.
    std::string GiveKibbo(const std::string& playerId, OwnedKibbo kibbo);

    void Remove(const std::string& playerId);
    // Whoever keeps something else of a player forgets it then.
    void OnRemoved(std::function<void(const std::string& playerId)> listener) { _removeListeners.push_back(std::move(listener)); }
    // For the Kibbodex.
    void SetSeen(const std::string& playerId, const std::string& species);
    void HealActiveDeck(const std::string& playerId);
    // The Kibbos of the active deck.
    std::vector<OwnedKibbo> TeamOf(const std::string& playerId);

    // Throws Refusal for one that doesn't exist.
    void AddAvatars(const std::string& playerId, const std::vector<std::string>& avatars);

    // What everybody may know of a player, with the Kibbos of the active deck.
    MPUserData Told(const std::string& playerId);
    // Who knows more of a player adds it to the details that their game asks for.
    void OnDetails(std::function<void(const std::string& playerId, MPPlayerData& told)> listener) {
        _detailsListeners.push_back(std::move(listener));
    }
    bool Owns(const std::string& playerId, const std::string& kibboId);

private:
    Wire::Written OnPlayerDetails(Session& session, const GetPlayerDetails& request);
    std::vector<OwnedAvatar> OnMigrateAvatars(Session& session, const MigrateAvatars& request);
    Nothing OnSetActiveAvatar(Session& session, const SetActiveAvatar& request);
    PlayerPurchaseDimensionResponse OnQueryDimensions(Session& session, const QueryDimensions&);
    PlayerHealActiveKibboDeckResponse OnHeal(Session& session, const HealActiveKibboDeck&);
    Nothing OnFlagPlayer(Session& session, const FlagPlayer& request);

    GameServer& _server;
    std::set<std::string> _flagged;  // whose names the owner was told of
    std::vector<std::function<void(const std::string&)>> _removeListeners;
    std::vector<std::function<void(const std::string&, MPPlayerData&)>> _detailsListeners;
};
