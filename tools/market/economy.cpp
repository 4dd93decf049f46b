// Random online play on a server that is killed again and again: battles, shops, crafting, capsules, decks, releasing and
// growing. What was answered must be there afterwards, and nothing may come from nowhere. Some of the players are evil:
// they ask for other people's things, for what doesn't exist, and for everything twice.
#include <cstdio>
#include <fstream>
#include <random>

#include "net/wire/Collection.h"
#include "net/wire/Shops.h"
#include "tools/crowd/CrowdFighter.h"
#include "tools/market/MortalServer.h"

// Plays a set of persons through one server life after another and checks their books. The persons
// stay in _people between lives, so what the server told them before it died can be held against
// what it tells them when they sign in again. Faults are printed and counted, and the run goes on.
class Economy {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;

    // Makes all persons up front. The vector isn't resized afterwards, so references to its
    // elements hold while the coroutines run.
    explicit Economy(int people) : _people(static_cast<std::size_t>(people)) {
        _items = IdsIn("ItemInfo");
        _recipes = IdsIn("RecipeInfo");
    }

    void Live(double seconds) {
        // The number picks the person, so whoever comes back under the same number goes on with
        // the same secret and the same books.
        _server.Live(static_cast<int>(_people.size()), seconds, true, [this](CrowdPlayer& player, int number) {
            return Live(player, _people[static_cast<std::size_t>(number)], number);
        });
    }
    int Report() const {
        std::printf("%d deeds, %d refusals, %d faults; back after %.1f s at the latest\n", _deeds, _refusals, _faults,
                    _server.longestAbsence);
        return _faults;
    }

private:
    // What has to outlast a session. The coroutine ends when its connection breaks, and the next
    // one starts from here.
    struct Person {
        std::string secret, playerId;
        Wire::Value books;       // as the server last told them
        bool isPending = false;  // asked, not answered
        std::vector<std::string> kibbos;
    };

    // The ids are the keys of the table's JSON object. The path is relative, so the tool has to be
    // started from the folder that holds assets.
    static std::vector<std::string> IdsIn(const std::string& table) {
        std::ifstream file("assets/tables/mpdata/" + table + ".json");
        std::vector<std::string> ids;
        const auto entries = Json::Value::parse(file);
        for (const auto& [id, entry] : entries.items()) ids.push_back(id);
        return ids;
    }
    template <class List>
    auto& Any(List& list) {
        // The list must not be empty, since the remainder by zero is undefined. The result refers
        // into the list and lives no longer than that.
        return list[_chance() % list.size()];
    }
    void Complain(const Person& person, const std::string& fault) {
        std::printf("%s: %s\n", person.playerId.c_str(), fault.c_str());
        ++_faults;
    }

    // These seven parts are what the checks can see. A change to anything else goes unnoticed.
    Task<Wire::Value> Look(CrowdPlayer& player) {
        Wire::Value told = co_await player.Ask(
            GetPlayerDetails{{"avatars", "currency", "kibboies", "attacks", "decks", "kibbodex", "items"}});
        co_return told;
    }
    // Replaces the old books, so every comparison with them has to come first. The Kibbo ids are
    // taken from the new books.
    void Keep(Person& person, Wire::Value books) {
        person.books = std::move(books);
        person.kibbos.clear();
        for (const Wire::Value& kibbo : person.books["owned_kibboies"]) person.kibbos.push_back(kibbo["owned_kibbo_id"]);
    }

    // One session: registers if need be, signs in, compares with the last session, then does one
    // deed after another with a look after each.
    Task<void> Live(CrowdPlayer& player, Person& person, int number) {
        // Registers once. If the connection breaks before the secret is stored, it is still empty
        // and the next session registers again.
        if (person.secret.empty()) {
            co_await player.Register("Person" + std::to_string(number));
            person.secret = player.secret;
            person.playerId = player.playerId;
        }
        player.secret = person.secret;
        player.playerId = person.playerId;
        co_await player.SignIn();
        Wire::Value now = co_await Look(player);
        // Compares only if there are earlier books and no deed was left open. After a broken
        // request nobody can say whether the server carried it out, so either state is right. The
        // message shows at most 300 characters of the difference.
        if (!person.books.is_null() && !person.isPending && now != person.books)
            Complain(person, "something that was answered is lost: " +
                                 Json::Value::diff(person.books, now).dump().substr(0, 300));
        Keep(person, std::move(now));
        co_await player.Join("1");
        // Every fourth person is evil: numbers 3, 7, 11 and so on, which makes 10 of 40.
        const bool isEvil = number % 4 == 3;
        while (!_server.isOver) {
            // Set before the request goes out. If anything but a refusal is thrown, it stays true
            // beyond this session, and the next sign-in skips the comparison.
            person.isPending = true;
            const bool mayEarn = !isEvil && _chance() % 6 == 0;
            bool wasRefused = false;
            try {
                if (isEvil) co_await Cheat(player, person);
                else if (mayEarn) co_await Earn(player);
                else co_await Spend(player, person);
                ++_deeds;
            } catch (const Refused&) {
                // A refusal is an answer, so the session goes on. Other exceptions leave the
                // coroutine.
                wasRefused = true;
                ++_refusals;
            }
            Wire::Value after = co_await Look(player);
            person.isPending = false;
            // Earning is left out because it takes several requests: a fight may already have
            // changed something when a later one is refused. The other deeds are a single request,
            // so a refusal must leave the books as they were.
            if (wasRefused && !mayEarn && after != person.books) Complain(person, "a refused request changed something");
            for (const char* purse : {"coins", "coupons", "permits"})
                if (!mayEarn && after[purse].get<int>() > person.books[purse].get<int>())
                    Complain(person, std::string(purse) + " from nowhere");
            // Honest people may get a Kibbo from a capsule, but nothing that Cheat() asks for may
            // add one.
            if (isEvil && after["owned_kibboies"].size() > person.books["owned_kibboies"].size())
                Complain(person, "a Kibbo from nowhere");
            Keep(person, std::move(after));
            co_await MortalServer::Pause(static_cast<int>(_chance() % 150 + 80));
        }
    }

    // Takes a pickup in half of the cases if there is one, and otherwise fights a wild Kibbo. An
    // empty room leaves nothing to do, which still counts as a deed.
    Task<void> Earn(CrowdPlayer& player) {
        const RoomDetailsResponse room = co_await player.Ask(GetRoomDetails{});
        if (_chance() % 2 == 0 && !room.pickups.empty()) {
            co_await player.Ask(CollectPickup{Any(room.pickups)["pickup_id"]});
        } else if (!room.wild_kibboies.empty()) {
            CrowdFighter fighter(player);
            co_await player.Ask(FightWildKibbo{Any(room.wild_kibboies)["wild_kibbo_id"]});
            co_await fighter.Fight();
            co_await player.Ask(HealActiveKibboDeck{});
        }
    }

    // Each of the nine deeds is equally likely. Items and recipes are drawn from the whole tables,
    // whether or not the person can afford or use them, so refusals are expected. The person must
    // own a Kibbo.
    Task<void> Spend(CrowdPlayer& player, const Person& person) {
        const std::string kibbo = Any(person.kibbos);
        switch (_chance() % 9) {
            case 0: co_await player.Ask(BuyItem{Any(_items)}); break;
            case 1: co_await player.Ask(CraftRecipe{Any(_recipes)}); break;
            case 2: co_await player.Ask(PullGacha{"GachaMPProduct1"}); break;
            case 3: co_await player.Ask(UseItem{kibbo, Any(_items)}); break;
            case 4: co_await player.Ask(EditDeck{static_cast<int>(_chance() % 3), {kibbo}}); break;
            case 5: co_await player.Ask(LockKibbo{kibbo, _chance() % 2 == 0}); break;
            case 6: co_await player.Ask(ReleaseKibbos{{kibbo}}); break;
            // Both draws are independent and may hit the same Kibbo.
            case 7: co_await player.Ask(AbsorbKibboies{kibbo, {Any(person.kibbos)}}); break;
            // Picks decks 0 to 3, while the edits above touch only 0 to 2.
            default: co_await player.Ask(SetActiveDeck{static_cast<int>(_chance() % 4)});
        }
    }

    Task<void> Cheat(CrowdPlayer& player, const Person& person) {
        const Person& victim = Any(_people);
        const std::string own = person.kibbos.front();
        // Takes the first Kibbo the victim was last told of. If the draw hits the person itself or
        // somebody without Kibbos, a text that is no id takes its place.
        const std::string stolen = &victim != &person && !victim.kibbos.empty() ? victim.kibbos.front() : "' or 1=1 --";
        switch (_chance() % 9) {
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

    std::vector<Person> _people;
    std::vector<std::string> _items, _recipes;
    MortalServer _server;
    std::mt19937 _chance{1};
    int _deeds = 0, _refusals = 0, _faults = 0;
};

// economy [PEOPLE] [SECONDS] [KILLS]
int main(int count, char** arguments) {
    // With the defaults there are 10 lives of 360 seconds each. The exit code is 1 if any fault
    // was counted, else 0.
    const int kills = count > 3 ? std::atoi(arguments[3]) : 10;
    const double seconds = count > 2 ? std::atof(arguments[2]) : 3600;
    Economy economy(count > 1 ? std::atoi(arguments[1]) : 40);
    for (int i = 0; i < kills; ++i) economy.Live(seconds / kills);
    return economy.Report() > 0;
}
