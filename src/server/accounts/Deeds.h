#pragma once

#include "content/multiplayer/MPChallengeData.h"
#include "server/core/GameServer.h"

// What players do, wherever it happens, for all who count it.
class Deeds {
public:
    explicit Deeds(GameServer&) {}

    // `which`: the item, species, division or element that it was done with.
    void Did(const std::string& playerId, eChallengeTagType deed, int amount = 1, const std::string& which = {});
    // A battle was fought to its end. The species is that of a wild Kibbo.
    void Fought(const std::string& playerId, std::string_view battleType, bool hasWon, const std::string& species = {});
    void Caught(const std::string& playerId, const std::string& species);
    void Used(const std::string& playerId, const std::string& itemId, int amount = 1);
    void Collected(const std::string& playerId, const RewardList& contents);

    using Listener = std::function<void(const std::string& playerId, eChallengeTagType, int amount, const std::string& which)>;
    void OnDeed(Listener listener) { _listeners.push_back(std::move(listener)); }

private:
    std::vector<Listener> _listeners;
};
