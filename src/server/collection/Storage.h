#pragma once

#include "net/wire/Collection.h"
#include "server/accounts/Players.h"
#include "server/battle/Battles.h"

// Where a player's Kibbos are: all of them in the storage, some in decks as well. The active deck is the team that walks
// about and fights, so somebody in it always stays on their feet.
class Storage {
public:
    explicit Storage(GameServer& server);

    // A battle counts on the Kibbos as they were when it began.
    void RefuseDuringBattle(const std::string& playerId);
    // Whether these may go for good: the player's own, each named once, none locked or offered in a trade.
    bool CanGo(const std::string& playerId, const std::vector<std::string>& kibboIds);
    // Whether the team would still be one without them.
    bool CanTeamSpare(const std::string& playerId, const std::vector<std::string>& kibboIds);
    // Out of all decks, and gone.
    void Remove(const std::string& playerId, const std::vector<std::string>& kibboIds);
    DecksResponse TellDecks(const std::string& playerId);

private:
    DecksResponse OnEditDeck(Session& session, const EditDeck& request);
    DecksResponse OnSetActiveDeck(Session& session, const SetActiveDeck& request);
    DecksResponse OnLock(Session& session, const LockKibbo& request);
    Nothing OnAttemptRelease(Session& session, const AttemptReleaseKibbos& request);
    DecksResponse OnRelease(Session& session, const ReleaseKibbos& request);

    std::vector<std::string>& DeckOf(PlayerRecord& player, int deckId);
    bool IsAnyStanding(const std::vector<std::string>& kibboIds);
    void CheckRelease(const std::string& playerId, const std::vector<std::string>& kibboIds);

    Players& _players;
    Battles& _battles;
};
