/*
 * Keeps decks and Kibbos consistent while players rearrange, lock and release them. Decks hold
 * only ids; the Kibbos themselves are in a table of their own, so a removal has to touch both.
 * Handlers check first, change then, and answer with the full list of decks. Changes to decks and
 * releases are refused during a battle, while locking is not. Remove and the questions before it
 * are public for other services, which must ask CanGo and CanTeamSpare themselves, as Remove
 * checks nothing.
 */
#include "server/collection/Storage.h"

#include <unordered_set>

static const Service<Storage> storageService;

template <class List>
static bool Contains(const List& list, const std::string& id) {
    return std::ranges::find(list, id) != list.end();
}

// The set drops repeats, so a smaller size gives them away: a, b, a makes a set of 2 from 3 ids.
// Its views point into `ids`, which outlives it.
static bool HasDoubles(const std::vector<std::string>& ids) {
    return std::unordered_set<std::string_view>(ids.begin(), ids.end()).size() != ids.size();
}

Storage::Storage(GameServer& server) : _players(server.Get<Players>()), _battles(server.Get<Battles>()) {
    server.Answer(this, &Storage::OnEditDeck);
    server.Answer(this, &Storage::OnSetActiveDeck);
    server.Answer(this, &Storage::OnLock);
    server.Answer(this, &Storage::OnAttemptRelease);
    server.Answer(this, &Storage::OnRelease);
}

// ---- What the other services of this folder need, too

void Storage::RefuseDuringBattle(const std::string& playerId) {
    if (_battles.IsFighting(playerId)) throw Refusal{"FAILED"};
}

bool Storage::CanGo(const std::string& playerId, const std::vector<std::string>& kibboIds) {
    const auto canGo = [&](const std::string& id) {
        // Ownership comes first, as the look-up below is dereferenced without a test for null.
        if (!_players.Owns(playerId, id)) return false;
        const OwnedKibbo& kibbo = *_players.kibbos.Find(id);
        return !kibbo.isLocked && !kibbo.isTradeLocked;
    };
    return !kibboIds.empty() && !HasDoubles(kibboIds) && std::ranges::all_of(kibboIds, canGo);
}

// Each id must be that of an existing Kibbo, since the look-up isn't tested. An empty list gives
// false, which is how OnSetActiveDeck turns down an empty deck.
bool Storage::IsAnyStanding(const std::vector<std::string>& kibboIds) {
    return std::ranges::any_of(kibboIds, [this](const std::string& id) { return !_players.kibbos.Find(id)->data.isFainted(); });
}

bool Storage::CanTeamSpare(const std::string& playerId, const std::vector<std::string>& kibboIds) {
    const PlayerRecord& player = *_players.records.Find(playerId);
    std::vector<std::string> going, staying;
    for (const std::string& id : player.ActiveDeck())
        (Contains(kibboIds, id) ? going : staying).push_back(id);
    // Take a team of A, standing, and B, fainted. Without B it is fine, as nobody standing leaves.
    // Without A it is not, as only B would stay. A team that has fainted as a whole can spare some
    // members, but not all of them.
    return going.empty() || (!staying.empty() && (!IsAnyStanding(going) || IsAnyStanding(staying)));
}

void Storage::Remove(const std::string& playerId, const std::vector<std::string>& kibboIds) {
    // Every deck is gone through, not just the active one: deck members are looked up elsewhere
    // without a test, so no deck may keep the id of a Kibbo that is gone.
    for (std::vector<std::string>& deck : _players.records.Change(playerId).decks)
        std::erase_if(deck, [&](const std::string& id) { return Contains(kibboIds, id); });
    for (const std::string& id : kibboIds) _players.kibbos.Remove(id);
}

DecksResponse Storage::TellDecks(const std::string& playerId) {
    const PlayerRecord& player = *_players.records.Find(playerId);
    DecksResponse told{player.activeDeck, {}};
    // The id is the deck's position, taken from the size before the push: 0, 1, 2 and so on, the
    // same numbers that DeckOf accepts.
    for (const auto& deck : player.decks) told.decks.push_back({static_cast<int>(told.decks.size()), deck});
    return told;
}

// ---- Decks

std::vector<std::string>& Storage::DeckOf(PlayerRecord& player, int deckId) {
    if (deckId < 0 || deckId >= std::ssize(player.decks)) throw Refusal{"DECK_ID_INVALID"};
    return player.decks[static_cast<std::size_t>(deckId)];
}

DecksResponse Storage::OnEditDeck(Session& session, const EditDeck& request) {
    RefuseDuringBattle(session.playerId);
    PlayerRecord& player = _players.records.Change(session.playerId);
    std::vector<std::string>& deck = DeckOf(player, request.deck_id);
    const std::vector<std::string>& members = request.owned_kibbo_ids;
    const bool isTeam = request.deck_id == player.activeDeck;
    if (std::ssize(members) > MPOpponentData::kMaxKibboiesInParty || (isTeam && members.empty()))
        throw Refusal{"OWNED_KIBBO_IDS_LENGTH"};
    for (const std::string& id : members) {
        if (!_players.Owns(session.playerId, id)) throw Refusal{"OWNED_KIBBO_IDS_INVALID"};
        const OwnedKibbo& kibbo = *_players.kibbos.Find(id);
        // A locked Kibbo may stay in a deck that it is in already, also at another place, but
        // can't be added to one. This needs the old `deck`, which is therefore replaced only at
        // the end.
        if ((kibbo.isLocked || kibbo.isTradeLocked) && !Contains(deck, id)) throw Refusal{"OWNED_KIBBO_IDS_INVALID"};
    }
    if (HasDoubles(members)) throw Refusal{"OWNED_KIBBO_IDS_INVALID"};
    if (isTeam && !IsAnyStanding(members)) throw Refusal{"FAILED"};
    deck = members;
    return TellDecks(session.playerId);
}

DecksResponse Storage::OnSetActiveDeck(Session& session, const SetActiveDeck& request) {
    RefuseDuringBattle(session.playerId);
    PlayerRecord& player = _players.records.Change(session.playerId);
    if (!IsAnyStanding(DeckOf(player, request.deck_id))) throw Refusal{"FAILED"};
    player.activeDeck = request.deck_id;
    return TellDecks(session.playerId);
}

// ---- Storage

DecksResponse Storage::OnLock(Session& session, const LockKibbo& request) {
    if (!_players.Owns(session.playerId, request.owned_kibbo_id)) throw Refusal{"OWNED_KIBBO_ID_INVALID"};
    OwnedKibbo& kibbo = _players.kibbos.Change(request.owned_kibbo_id);
    if (kibbo.isTradeLocked) throw Refusal{"OWNED_KIBBO_ID_INVALID"};
    kibbo.isLocked = request.is_locked;
    return TellDecks(session.playerId);
}

void Storage::CheckRelease(const std::string& playerId, const std::vector<std::string>& kibboIds) {
    RefuseDuringBattle(playerId);
    if (!CanGo(playerId, kibboIds)) throw Refusal{"OWNED_KIBBO_ID_INVALID"};
    if (!CanTeamSpare(playerId, kibboIds)) throw Refusal{"FAILED"};
}

Nothing Storage::OnAttemptRelease(Session& session, const AttemptReleaseKibbos& request) {
    // The same checks as for a release, with nothing removed. OnRelease repeats them, as things
    // may have changed in between.
    CheckRelease(session.playerId, request.owned_kibbo_ids);
    return {};
}

DecksResponse Storage::OnRelease(Session& session, const ReleaseKibbos& request) {
    CheckRelease(session.playerId, request.owned_kibbo_ids);
    Remove(session.playerId, request.owned_kibbo_ids);
    return TellDecks(session.playerId);
}
