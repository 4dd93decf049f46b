/*
 * Keeps the players' records and their Kibbos, and answers requests about details, avatars,
 * dimensions, healing and offensive names. Kibbos lie in a table of their own, held by a player,
 * while the decks in the record list their ids. Code that walks a deck therefore looks up each id
 * and passes over those without a Kibbo. SetSeen, HealActiveDeck, TeamOf and Told need a player
 * who has a record. Listeners let other code add to the details and clean up after a removed
 * player.
 */
#include "server/accounts/Players.h"

#include "engine/core/Log.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "server/core/Secret.h"

static const Service<Players> playersService;

// The names a client may put into `include`; OnPlayerDetails refuses others.
static constexpr auto kParts = std::to_array<std::string_view>({"tags", "avatars", "currency", "kibboies", "attacks", "decks",
                                                               "kibbodex", "items", "challenge_reward", "kibbo_slots",
                                                               "shiny_potion"});

static void AddOnce(std::vector<std::string>& list, const std::string& id) {
    if (std::ranges::find(list, id) == list.end()) list.push_back(id);
}

int PlayerRecord::Level() const {
    // Level 2 takes 100 and level 3 takes 300, so 250 gives level 2 and exactly 300 gives level 3.
    // Experience beyond level 100 changes nothing.
    int level = 1;
    while (level < kMostLevels && xp >= XpOfLevel(level + 1)) ++level;
    return level;
}

Players::Players(GameServer& server) : records(server.store, "player"), kibbos(server.store, "kibbo"), _server(server) {
    server.Answer(this, &Players::OnPlayerDetails);
    server.Answer(this, &Players::OnMigrateAvatars);
    server.Answer(this, &Players::OnSetActiveAvatar);
    server.Answer(this, &Players::OnQueryDimensions);
    server.Answer(this, &Players::OnHeal);
    server.Answer(this, &Players::OnFlagPlayer);
}

std::string Players::GiveKibbo(const std::string& playerId, OwnedKibbo kibbo) {
    PlayerRecord& player = records.Change(playerId);
    // The species is copied before the Kibbo is moved into the table, as it is needed below.
    const std::string id = Secret::NewId(), species = kibbo.data.id;
    kibbos.Add(id, std::move(kibbo), playerId);
    std::vector<std::string>& deck = player.ActiveDeck();
    // With a full deck the Kibbo is still owned, but stays outside of it.
    if (std::ssize(deck) < MPOpponentData::kMaxKibboiesInParty) deck.push_back(id);
    AddOnce(player.seenSpecies, species);
    AddOnce(player.caughtSpecies, species);
    return id;
}

void Players::Remove(const std::string& playerId) {
    kibbos.RemoveAllOf(playerId);
    records.Remove(playerId);
    // Listeners hear of it last, when the record and the Kibbos are gone, so they must work from
    // the id alone.
    for (const auto& listener : _removeListeners) listener(playerId);
}

void Players::SetSeen(const std::string& playerId, const std::string& species) {
    const auto& seen = records.Find(playerId)->seenSpecies;
    // Looks first and asks for a change just for a new species, so that a known one leaves the
    // record untouched.
    if (std::ranges::find(seen, species) == seen.end()) records.Change(playerId).seenSpecies.push_back(species);
}

void Players::HealActiveDeck(const std::string& playerId) {
    const PlayerRecord& record = *records.Find(playerId);
    for (const std::string& id : record.ActiveDeck())
        if (kibbos.Find(id)) kibbos.Change(id).data.ReviveFull();
}

// Gives copies in deck order; changing them doesn't change the stored Kibbos.
std::vector<OwnedKibbo> Players::TeamOf(const std::string& playerId) {
    std::vector<OwnedKibbo> team;
    for (const std::string& id : records.Find(playerId)->ActiveDeck())
        if (const OwnedKibbo* kibbo = kibbos.Find(id)) team.push_back(*kibbo);
    return team;
}

void Players::AddAvatars(const std::string& playerId, const std::vector<std::string>& avatars) {
    PlayerRecord& player = records.Change(playerId);
    for (const std::string& id : avatars) {
        if (MPPlayerAvatarDefs::AssetID(id).empty()) throw Refusal{"PLAYER_AVATAR_IDS_INVALID"};
        // Avatars that are owned already, or named twice, add nothing.
        AddOnce(player.avatars, id);
    }
}

static void TellOfPlayer(const PlayerRecord& record, const std::string& playerId, MPUserData& told) {
    told.netId = playerId;
    // Assigning through the base fills the personal part alone and leaves the other fields of
    // `told` as they are.
    static_cast<MPPersonData&>(told) = record.Person();
}

MPUserData Players::Told(const std::string& playerId) {
    const PlayerRecord& record = *records.Find(playerId);
    MPUserData told;
    TellOfPlayer(record, playerId, told);
    for (const std::string& id : record.ActiveDeck())
        if (const OwnedKibbo* kibbo = kibbos.Find(id)) told.kibboies.push_back(kibbo->Told(id));
    return told;
}

bool Players::Owns(const std::string& playerId, const std::string& kibboId) { return kibbos.IsOf(playerId, kibboId); }

Wire::Written Players::OnPlayerDetails(Session& session, const GetPlayerDetails& request) {
    for (const std::string& part : request.include)
        if (std::ranges::find(kParts, part) == kParts.end()) throw Refusal{"INCLUDE_INVALID"};
    const PlayerRecord& record = *records.Find(session.playerId);
    MPPlayerData told;
    TellOfPlayer(record, session.playerId, told);
    told.coins = record.coins;
    told.coupons = record.coupons;
    told.permits = record.permits;
    told.tags = record.tags;
    told.xp = record.xp;
    // Relies on the level that TellOfPlayer has set. With 250 experience the bounds are 100 and
    // 300. At level 100 the upper one is 505000, that of a level 101 which Level() never gives.
    told.xpLower = PlayerRecord::XpOfLevel(told.level);
    told.xpUpper = PlayerRecord::XpOfLevel(told.level + 1);
    told.decks = record.decks;
    told.ownedDeckSlots = static_cast<int>(record.decks.size());
    told.ownedKibboSlots = record.kibboSlots;
    told.activeDeckIndex = record.activeDeck;
    told.kibbodexSeen = record.seenSpecies;
    told.kibbodexCaught = record.caughtSpecies;
    told.ownedAvatars = record.avatars;
    told.items = record.items;
    // A potion that has run out is left at the field's default.
    if (record.shinyPotionEnd > _server.schedule.Now()) told.shinyPotionEnd = record.shinyPotionEnd;
    // Gathered on request alone, since this goes through all Kibbos of the player, not just a
    // deck. The ids come from the table itself, so Find needs no check.
    if (std::ranges::find(request.include, "kibboies") != request.include.end())
        for (const std::string& id : kibbos.Of(session.playerId)) told.kibboies.push_back(kibbos.Find(id)->Told(id));
    // Has to come before Give, or what the listeners add would miss the answer.
    for (const auto& listener : _detailsListeners) listener(session.playerId, told);
    return Wire::Written(told.Give(request.include));
}

std::vector<OwnedAvatar> Players::OnMigrateAvatars(Session& session, const MigrateAvatars& request) {
    // Nobody can have more avatars than there are, which also bounds the work for one request.
    if (std::ssize(request.player_avatar_ids) > MPPlayerAvatarDefs::idCount()) throw Refusal{"PLAYER_AVATAR_IDS_LENGTH"};
    AddAvatars(session.playerId, request.player_avatar_ids);
    std::vector<OwnedAvatar> added;
    // The answer repeats the request, including avatars that were owned before.
    for (const std::string& id : request.player_avatar_ids) added.push_back({id});
    return added;
}

Nothing Players::OnSetActiveAvatar(Session& session, const SetActiveAvatar& request) {
    // An avatar that doesn't exist and one that isn't owned are refused with different codes.
    if (MPPlayerAvatarDefs::AssetID(request.player_avatar_id).empty()) throw Refusal{"PLAYER_AVATAR_ID_INVALID"};
    PlayerRecord& record = records.Change(session.playerId);
    if (std::ranges::find(record.avatars, request.player_avatar_id) == record.avatars.end())
        throw Refusal{"PLAYER_AVATAR_NOT_OWNED"};
    record.avatarId = request.player_avatar_id;
    return {};
}

PlayerPurchaseDimensionResponse Players::OnQueryDimensions(Session& session, const QueryDimensions&) {
    const PlayerRecord& record = *records.Find(session.playerId);
    const auto owns = [&](int dimension) {
        return std::ranges::find(record.dimensions, dimension) != record.dimensions.end();
    };
    // The order is that of the response's fields, dimensions 1 to 7 after the coupons.
    return {record.coupons, owns(1), owns(2), owns(3), owns(4), owns(5), owns(6), owns(7)};
}

PlayerHealActiveKibboDeckResponse Players::OnHeal(Session& session, const HealActiveKibboDeck&) {
    // Healing costs the player the current streak.
    records.Change(session.playerId).streak = 0;
    HealActiveDeck(session.playerId);
    // Told runs after the healing, so it shows the Kibbos as healed. The whole message is built,
    // but one part of it is written and then taken out of its wrapping object.
    return {0, Wire::Write(Told(session.playerId), {"owned_kibboies"})["owned_kibboies"]};
}

Nothing Players::OnFlagPlayer(Session& session, const FlagPlayer& request) {
    const PlayerRecord* flagged = records.Find(request.player_id);
    // insert() tells whether the id is new, so a player is logged once, however many complain.
    // Unknown ids are not remembered and get the same answer.
    if (flagged && _flagged.insert(request.player_id).second)
        Log::Info(records.Find(session.playerId)->username + " finds a name offensive: " + flagged->username);
    return {};
}
