/*
 * Registers, logs in and deletes accounts, and finds players by name or secret. Two tables lead to
 * a player's id: one by lower-case name, one by the hash of a secret. Registration checks the
 * client and the name, fills both tables, creates the record and then hands out the configured
 * gifts. Login and deletion both go through PlayerOf, which also wants the player's record to
 * exist.
 */
#include "server/accounts/Accounts.h"

#include "content/Build.h"
#include "content/KibboDefs.h"
#include "engine/core/Choice.h"
#include "net/wire/Username.h"
#include "server/core/Secret.h"

static const Service<Accounts> accountsService;

// Changes A to Z alone, whatever the locale; other bytes stay as they are.
static std::string LowerCase(std::string text) {
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
    return text;
}

Accounts::Accounts(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _config(server.Config("accounts").As<Config>()),
      _names(server.store, "name"),
      _secrets(server.store, "secret") {
    // This makes a real draw, so a division without a fitting Kibbo is noticed at the start if no
    // species is named either. It reads _config, which is set by then.
    if (StartTeam().empty())
        server.Config("accounts").Refuse("/gifts/kibboies", "newcomers need a Kibbo: name one, or draw one by random_division");
    server.Answer(this, &Accounts::OnRegister);
    server.Answer(this, &Accounts::OnLogin);
    server.Answer(this, &Accounts::OnDelete);
    PlanCopy();  // a server that is killed within the hour each time has new ones, too
}

void Accounts::PlanCopy() {
    _copy = _server.schedule.After(5 * 60, [this] { _server.store.CopySoon(); });
}

std::optional<std::string> Accounts::PlayerOf(const std::string& secret) {
    const Owner* owner = _secrets.Find(Secret::Hash(secret));
    const bool isThere = owner && _players.records.Find(owner->player_id);  // not so for an old key of who has left
    return isThere ? std::optional(owner->player_id) : std::nullopt;
}

std::optional<std::string> Accounts::PlayerNamed(const std::string& username) {
    const Owner* owner = _names.Find(LowerCase(username));
    return owner ? std::optional(owner->player_id) : std::nullopt;
}

std::string Accounts::NewKeyFor(const std::string& playerId) {
    if (!_players.records.Find(playerId)) return {};
    const std::string secret = Secret::NewSecret();
    // The table gets the hash, so the secret can't be read back later. Secrets given out before go
    // on working.
    _secrets.Add(Secret::Hash(secret), {playerId});
    return secret;
}

// Expects the name in lower case, since both the refused words and the keys of _names are compared
// that way.
void Accounts::CheckName(const std::string& name) {
    if (name.empty()) throw Refusal{"USERNAME_INVALID"};
    if (!std::ranges::all_of(name, Username::IsAllowed)) throw Refusal{"USERNAME_CHARACTERS"};
    if (name.size() < Username::kShortest || name.size() > Username::kLongest) throw Refusal{"USERNAME_LENGTH"};
    // A word counts anywhere within the name: "cat" also refuses "concatenate".
    for (const std::string& word : _config.refused_names)
        if (name.find(LowerCase(word)) != std::string::npos) throw Refusal{"USERNAME_PROFANITY"};
    if (_names.Find(name)) throw Refusal{"USERNAME_DUPLICATE"};
}

RegisterResponse Accounts::OnRegister(const HttpRequest& http, const Register& request) {
    // Clients fit if the part before the first dot is the same: "Game/2.4.1" gives "2.4.1" and
    // then "2". Without a slash, rfind gives npos, and adding 1 wraps to 0, so the whole text is
    // taken as the version.
    const auto major = [](std::string_view version) { return version.substr(0, version.find('.')); };
    if (major(std::string_view(http.client).substr(http.client.rfind('/') + 1)) != major(Build::kVersion))
        throw Refusal{"CLIENT_VERSION_UNSUPPORTED"};
    // The key is in lower case while the record keeps the spelling as typed, so "FoxFan" and
    // "foxfan" can't both register.
    const std::string name = LowerCase(request.username);
    CheckName(name);
    if (request.player_avatar_ids.empty()) throw Refusal{"PLAYER_AVATAR_IDS_INVALID"};
    _server.CountNewcomer(http);

    const std::string playerId = Secret::NewId(), secret = Secret::NewSecret();
    _names.Add(name, {playerId});
    _secrets.Add(Secret::Hash(secret), {playerId});
    PlayerRecord& player = _players.records.Add(playerId, {});
    _players.kibbos.AddHolder(playerId);
    player.username = request.username;
    player.avatarId = request.player_avatar_ids.front();
    _players.AddAvatars(playerId, request.player_avatar_ids);
    GiveStart(playerId);
    if (_players.records.IsEmpty()) PlanCopy();  // those so far hold nobody
    return {secret, playerId, player.username, player.avatarId};
}

std::vector<std::string> Accounts::StartTeam() const {
    const Gifts& gifts = _config.gifts;
    // Equal bounds pin the draw to evolution tier 1 and to the one configured division.
    const KibboIDListParams any{.isGacha = true,
                                .evolutionTierLock = Range<int>{1, 1},
                                .divisionLock = Range<int>{gifts.random_division, gifts.random_division}};
    // Named species come first and the drawn one last, which is also the order in which they fill
    // the deck. One that is both named and drawn comes twice.
    std::vector<std::string> species = gifts.kibboies;
    if (const auto random = KibboDefs::GetRandomID(any, false)) species.push_back(*random);
    return species;
}

void Accounts::GiveStart(const std::string& playerId) {
    const Gifts& gifts = _config.gifts;
    PlayerRecord& player = _players.records.Change(playerId);
    player.coins = gifts.coins;
    player.coupons = gifts.coupons;
    player.items = gifts.items;
    player.dimensions = gifts.dimensions;
    player.kibboSlots = gifts.kibbo_slots;
    // Must come before the Kibbos: GiveKibbo puts them into the active deck, and with no decks
    // at() would throw. So deck_slots has to be at least 1.
    player.decks.resize(static_cast<std::size_t>(gifts.deck_slots));
    for (const std::string& id : StartTeam())
        if (const auto kibbo = KibboDefs::GetNewKibboData(id, gifts.level, eIVSetUp::RANDOM, eEVSetUp::NONE))
            _players.GiveKibbo(playerId, {*kibbo});
}

LoginResponse Accounts::OnLogin(const HttpRequest& http, const Login& request) {
    const auto playerId = PlayerOf(request.secret);
    if (!playerId) throw Refusal{"SECRET_INVALID"};
    return {_server.sessions.Invite(*playerId, http)};
}

Nothing Accounts::OnDelete(const HttpRequest&, const DeleteAccount& request) {
    // A missing field and an empty one are treated alike.
    const std::string id = request.uuid.value_or(""), secret = request.secret.value_or("");
    if (id.empty()) throw Refusal{"PLAYER_ID_IS_NULL_OR_EMPTY"};
    // An unknown secret gives an empty optional, which equals no id, so it is refused here too.
    // Past this line the player's record is known to exist.
    if (PlayerOf(secret) != id) throw Refusal{"SECRET_INVALID"};
    _server.sessions.EndForGood(id);
    // The name is read from the record, so this has to happen before _players.Remove.
    _names.Remove(LowerCase(_players.records.Find(id)->username));
    _secrets.Remove(Secret::Hash(secret));
    _players.Remove(id);
    return {};
}
