#include "tools/market/Economy.h"

#include <cstdio>
#include <fstream>

#include "net/wire/Arena.h"
#include "net/wire/Collection.h"
#include "net/wire/Shops.h"
#include "tools/crowd/CrowdFighter.h"

static std::mt19937& Chance() { return MortalServer::Chance(); }

template <class List>
static auto& Any(List& list) {
    return list[Chance()() % list.size()];
}

static std::vector<std::string> IdsIn(const std::string& table, const char* id) {
    std::ifstream file("assets/tables/mpdata/" + table + ".json");
    std::vector<std::string> ids;
    for (const Json::Value& entry : Json::Value::parse(file)) ids.push_back(entry.at(id));
    return ids;
}

Economy::Economy(const MortalServer& server, int people)
    : _server(server),
      _people(static_cast<std::size_t>(people)),
      _items(IdsIn("ItemInfo", "item_id")),
      _recipes(IdsIn("RecipeInfo", "recipe_id")) {}

int Economy::Report() const {
    std::printf("%d deeds and %d battles of %d players, %d refusals, %d faults\n", _deeds.load(), _battles.load(), size(),
                _refusals.load(), _faults.load());
    return _faults;
}

void Economy::Complain(const Person& person, const std::string& fault) {
    if (_faults++ < 100) std::printf("%s: %s\n", person.playerId.c_str(), fault.c_str());
}

Economy::Task<Wire::Value> Economy::Look(CrowdPlayer& player) {
    Wire::Value told = co_await player.Ask(
        GetPlayerDetails{{"avatars", "currency", "kibboies", "attacks", "decks", "kibbodex", "items"}});
    co_return told;
}

void Economy::Keep(Person& person, Wire::Value books) {
    person.books = std::move(books);
    person.kibbos.clear();
    for (const Wire::Value& kibbo : person.books["owned_kibboies"]) person.kibbos.push_back(kibbo["owned_kibbo_id"]);
}

Economy::Task<void> Economy::SignIn(Visitor& player, Person& person, int number) {
    if (person.secret.empty()) {
        co_await player.Register("Person" + std::to_string(number));
        person.secret = player.secret;
        person.playerId = player.playerId;
    }
    player.secret = person.secret;
    player.playerId = person.playerId;
    co_await player.SignIn();
    Wire::Value now = co_await Look(player);
    if (!person.books.is_null() && !person.isPending && now != person.books)
        Complain(person, "something that was answered is lost: " + Json::Value::diff(person.books, now).dump().substr(0, 300));
    Keep(person, std::move(now));
    person.isPending = false;
}

Economy::Task<void> Economy::Live(Visitor& player, int number) {
    Person& person = _people[static_cast<std::size_t>(number)];
    co_await SignIn(player, person, number);
    co_await player.Join("1");
    const bool isEvil = number % 4 == 3;
    while (!_server.isOver) {
        person.isPending = true;
        const bool mayEarn = !isEvil && Chance()() % 6 == 0;
        bool wasRefused = false;
        try {
            if (isEvil) co_await Cheat(player, person);
            else if (mayEarn) co_await Earn(player);
            else co_await Spend(player, person);
            ++_deeds;
        } catch (const Refused&) {
            wasRefused = true;
            ++_refusals;
        }
        Wire::Value after = co_await Look(player);
        person.isPending = false;
        if (wasRefused && !mayEarn && after != person.books) Complain(person, "a refused request changed something");
        for (const char* purse : {"coins", "coupons", "permits"})
            if (!mayEarn && after[purse].get<int>() > person.books[purse].get<int>())
                Complain(person, std::string(purse) + " from nowhere");
        if (isEvil && after["owned_kibboies"].size() > person.books["owned_kibboies"].size())
            Complain(person, "a Kibbo from nowhere");
        Keep(person, std::move(after));
        co_await MortalServer::Walk(player, MortalServer::Rest(size()), isEvil ? "nothing" : ES_BATTLE_INVITE_RECEIVED);
        if (!isEvil && player.HasHeard(ES_BATTLE_INVITE_RECEIVED)) co_await AcceptDuel(player, person);
    }
}

// ---- What brings something

Economy::Task<void> Economy::Fight(CrowdPlayer& player) {
    CrowdFighter fighter(player);
    co_await fighter.Fight();
    co_await player.Ask(HealActiveKibboDeck{});
}

Economy::Task<void> Economy::Earn(Visitor& player) {
    const RoomDetailsResponse room = co_await player.Ask(GetRoomDetails{});
    switch (Chance()() % 6) {
        case 0:
        case 1:
            if (!room.pickups.empty()) co_await player.Collect(Any(room.pickups));
            co_return;
        case 2: co_await Duel(player, room.users); break;
        case 3:
            if (room.bots.empty()) co_return;
            co_await player.Ask(FightBot{Any(room.bots)["bot_id"]});
            co_await Fight(player);
            break;
        case 4: {
            const auto arenas = co_await player.Ask(GetArenas{});
            if (arenas.events.empty()) co_return;
            co_await player.Ask(FightArenaBot{arenas.events[0]["event_id"], true, false});
            co_await Fight(player);
            break;
        }
        default:
            if (room.wild_kibboies.empty()) co_return;
            co_await player.Ask(FightWildKibbo{Any(room.wild_kibboies)["wild_kibbo_id"]});
            co_await Fight(player);
    }
    ++_battles;
}

// Whoever doesn't answer in time is let alone.
Economy::Task<void> Economy::Duel(Visitor& player, const std::vector<Wire::Value>& users) {
    static constexpr double kPatience = 8;  // seconds
    if (users.empty()) co_return;
    const auto invite = co_await player.Ask(CreateBattleInvite{Any(users)["player_id"], BattleTypes::kBattleTypePVP});
    co_await MortalServer::Walk(player, kPatience, ES_BATTLE_START);
    if (!player.HasHeard(ES_BATTLE_START)) {
        try {
            co_await player.Ask(RevokeBattleInvite{invite.token});
            co_return;
        } catch (const Refused&) {  // answered at this moment
        }
    }
    co_await Fight(player);
}

Economy::Task<void> Economy::AcceptDuel(Visitor& player, Person& person) {
    const Wire::Value invite = co_await player.Hear(ES_BATTLE_INVITE_RECEIVED);
    person.isPending = true;
    try {
        co_await player.Ask(AnswerBattleInvite{invite["token"], true});
        co_await Fight(player);
    } catch (const Refused&) {  // too late
        ++_refusals;
    }
    Keep(person, co_await Look(player));
    person.isPending = false;
}

// ---- What costs something

Economy::Task<void> Economy::Spend(CrowdPlayer& player, const Person& person) {
    const std::string kibbo = Any(person.kibbos);
    switch (Chance()() % 9) {
        case 0: co_await player.Ask(BuyItem{Any(_items)}); break;
        case 1: co_await player.Ask(CraftRecipe{Any(_recipes)}); break;
        case 2: co_await player.Ask(PullGacha{"GachaMPProduct1"}); break;
        case 3: co_await player.Ask(UseItem{kibbo, Any(_items)}); break;
        case 4: co_await player.Ask(EditDeck{static_cast<int>(Chance()() % 3), {kibbo}}); break;
        case 5: co_await player.Ask(LockKibbo{kibbo, Chance()() % 2 == 0}); break;
        case 6: co_await player.Ask(ReleaseKibbos{{kibbo}}); break;
        case 7: co_await player.Ask(AbsorbKibboies{kibbo, {Any(person.kibbos)}}); break;
        default: co_await player.Ask(SetActiveDeck{static_cast<int>(Chance()() % 4)});
    }
}

Economy::Task<void> Economy::Cheat(CrowdPlayer& player, const Person& person) {
    const int number = static_cast<int>(&person - _people.data());
    const Person& victim = _people[static_cast<std::size_t>(MortalServer::NeighbourOf(number, size()))];
    const std::string own = person.kibbos.front();
    const std::string stolen = &victim != &person && !victim.kibbos.empty() ? victim.kibbos.front() : "' or 1=1 --";
    switch (Chance()() % 9) {
        case 0: co_await player.Ask(EditDeck{0, {stolen}}); break;
        case 1: co_await player.Ask(EditDeck{-1, {own, own}}); break;
        case 2: co_await player.Ask(ReleaseKibbos{{stolen}}); break;
        case 3: co_await player.Ask(AbsorbKibboies{own, {own}}); break;
        case 4: co_await player.Ask(AbsorbKibboies{own, {stolen}}); break;
        case 5: co_await player.Ask(UseItem{stolen, Any(_items)}); break;
        case 6: co_await player.Ask(ClaimChallenge{stolen}); break;
        case 7: co_await player.Ask(BuyAvatar{"AvatarNobody"}); break;
        default: co_await player.Ask(SelectBattleMove{stolen, "ATTACK", own, "AttackStruggle"});
    }
}
