// Plays a month of an hour a day and prints what each day brought, to balance prices and rewards. Nothing is bought for
// real money, and one plays as most people do: not badly, not well, and with an eye on the day's challenges.
#include <cstdio>

#include "content/multiplayer/MPChallengeData.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "engine/core/Choice.h"
#include "net/wire/Shops.h"
#include "server/core/GameServer.h"
#include "tools/crowd/CrowdFighter.h"
#include "tools/crowd/Story.h"

static constexpr int kDays = 30;
// Seconds that things take a person.
static constexpr double kHour = 3600, kPickup = 12, kWildBattle = 80, kBattle = 170, kHeal = 25;
static constexpr double kShopping = 60, kAdvert = 20;

// Lets one player live through the month against a server whose clock it moves itself, so nobody
// waits for the hours to pass. Play runs the days; PlayAnHour earns, Shop spends, and Details
// compares the server's figures with those last known to tell what came in.
class Month {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;

    // Server and player are only referred to and must outlive the month.
    Month(GameServer& server, CrowdPlayer& player) : _server(server), _player(player), _fighter(player) {}

    Task<void> Play() {
        co_await _player.Enter("Moni");
        std::printf("day  level  coins +earned  coupons +earned  challenges  new that day\n");
        for (int day = 1; day <= kDays; ++day) {
            _news.clear();
            // The sums run through the whole month, so a day's earnings are the difference from
            // these.
            const int coins = _earnedCoins, coupons = _earnedCoupons;
            co_await PlayAnHour();
            co_await Shop();
            // Asked after the shopping, so the line shows what is left in the evening and includes
            // what the shopping itself brought in.
            const auto told = co_await Details();
            std::string news;
            for (const std::string& thing : _news) news += (news.empty() ? "" : ", ") + thing;
            std::printf("%3d  %5d  %5d %+7d  %7d %+7d  %10d  %s\n", day, told["level"].get<int>(), _coins,
                        _earnedCoins - coins, _coupons, _earnedCoupons - coupons, std::exchange(_challenges, 0),
                        news.empty() ? "NOTHING" : news.c_str());
            // Shows each day as soon as it is over, even when the output goes to a file.
            std::fflush(stdout);
            // The played hour has already passed on the server's clock, so 82800 seconds remain.
            _server.schedule.Advance(24 * 3600 - kHour);
        }
    }

private:
    // Only the change since the last known balance counts as earned. Purchases set that balance
    // themselves, so they don't count as losses: with 100 coins, a purchase for 60 leaves 40
    // known, and if the server then tells of 90, 50 were earned. The first call starts from 0, so
    // the money a new player begins with counts as well.
    Task<Wire::Value> Details() {
        const Wire::Value told =
            co_await _player.Ask(GetPlayerDetails{{"currency", "items", "kibboies", "decks", "kibbodex"}});
        const int coins = told["coins"], coupons = told["coupons"];
        _earnedCoins += coins - _coins;
        _earnedCoupons += coupons - _coupons;
        _coins = coins;
        _coupons = coupons;
        // Emptied first, or things that were used up would stay in the count.
        _items.clear();
        _items.Take(told["owned_items"]);
        // Going from level 3 to 5, an item for level 4 is news and one for level 3 is not. The old
        // level must still stand while the items are compared, so it is replaced last.
        if (const int level = told["level"]; level > _level) {
            for (const auto& [order, id] : MPItemDefs::GetPurchaseableItems(level))
                if (MPItemDefs::PlayerLevel(id) > _level) _news.push_back("sold now: " + id.substr(4));
            _level = level;
        }
        const auto species = told["kibbodex"].size();
        if (species > _species) _news.push_back(std::to_string(species - _species) + " species");
        _species = species;
        co_return told;
    }

    // Server time and the player's hour move together. What is left can drop below zero, which
    // simply ends the hour.
    void Pass(double seconds) {
        _server.schedule.Advance(seconds);
        _left -= seconds;
    }

    Task<void> PlayAnHour() {
        _left = kHour;
        // Time is checked only between rounds, so the last one is played to its end. Two pickups
        // and a wild battle take 104 seconds, with a bot 194.
        for (int round = 0; _left > 0; ++round) {
            _player.HangUp();  // a month's requests in a minute would be taken for a flood
            co_await _player.SignIn();
            co_await _player.Join("1");
            if (_player.room.incentive) {
                const MPVideoRewardData offer(*_player.room.incentive);
                co_await _player.Ask(AdvertWatched{offer.insentiveId, offer.token, offer.insentiveId});
                Pass(kAdvert);
            }
            // One after the other on the way.
            std::ranges::sort(_player.room.pickups, {},
                              [](const Wire::Value& pickup) { return Wire::As<Coord>(pickup["placement"]).z; });
            // Two pickups a round at the most, the first two along z.
            for (int i = 0; i < 2 && i < std::ssize(_player.room.pickups); ++i) {
                Pass(kPickup);
                co_await _player.Collect(_player.room.pickups[static_cast<std::size_t>(i)]);
            }
            // Rounds 0 and 1 go to wild creatures, round 2 to a bot, and so on.
            const bool isWild = round % 3 != 2;
            const RoomDetailsResponse room = co_await _player.Ask(GetRoomDetails{});
            const auto& others = isWild ? room.wild_kibboies : room.bots;
            if (others.empty()) continue;
            const Wire::Value other = PickRandom(others);
            if (isWild) co_await _player.Ask(FightWildKibbo{other["wild_kibbo_id"]});
            else co_await _player.Ask(FightBot{other["bot_id"]});
            co_await Fight();
            Pass(isWild ? kWildBattle : kBattle);
            // Counted from 0, so healing comes in rounds 3, 7 and 11, and claiming in 4, 9 and 14.
            if (round % 4 == 3) {
                co_await _player.Ask(HealActiveKibboDeck{});
                Pass(kHeal);
            }
            if (round % 5 == 4) co_await Claim();
        }
        // Crafting comes before the last claim, so a challenge it completes can still be claimed
        // the same day.
        co_await Craft();
        co_await Claim();
    }

    Task<void> Fight() {
        co_await _fighter.Begin();
        do {
            const auto& wild = _fighter.enemy.kibboies;
            const std::string chip(MPItemDefs::kKibboChipID);
            // A chip is thrown only in a wild battle that goes on, at less than half health (49 of
            // 100, but not 50), and if there is one in the bag. The type is tested first, so the
            // list of the wild is not touched in other battles.
            const bool canCatch = _fighter.battleType == BattleTypes::kBattleTypePVWM &&
                                  _fighter.outcome == eMPBattleTurnResult::CONTINUE &&
                                  wild.front()->hp * 2 < wild.front()->hpStat && _fighter.self.items.contains(chip);
            // An outcome other than CONTINUE calls for something else than an attack, and that
            // choice is left to chance.
            if (canCatch) co_await _fighter.Move({_fighter.battleId, "ITEM", _fighter.current, chip});
            else if (_fighter.outcome == eMPBattleTurnResult::CONTINUE) co_await _fighter.Move(_fighter.Attack());
            else co_await _fighter.MoveAtRandom();
            co_await _fighter.HearResult();
        } while (!_fighter.isOver());
    }

    Task<void> Claim() {
        for (const Wire::Value& told : co_await _player.Ask(GetChallenges{})) {
            const auto challenge = Wire::As<MPChallengeData>(told);
            // Measured by the server's clock, which runs far ahead of the real one here.
            if (!challenge.IsClaimable(_server.schedule.Now())) continue;
            co_await _player.Ask(ClaimChallenge{challenge.id});
            ++_challenges;
        }
    }

    Task<void> Craft() {
        // The recipes are judged by _items, so these must be fresh now and again after each craft,
        // which uses up ingredients.
        co_await Details();
        for (const auto& [number, id] : MPRecipeDefs::GetOrderedIds()) {
            const std::string made = MPRecipeDefs::ResultID(id);
            // Left out if the ingredients are lacking or 5 of the result are already there. Each
            // recipe is made once a day at the most.
            if (MPRecipeDefs::GetCraftableQuantity(id, _items) < 1 ||
                MPItemDefs::ItemsIndividualCount(_items, made) > 4)
                continue;
            co_await _player.Ask(CraftRecipe{id});
            // insert tells whether the recipe is new, so only the first time is news. The name
            // loses its leading "Item".
            if (_crafted.insert(id).second) _news.push_back("crafted " + made.substr(4));
            co_await Details();
        }
    }

    // What one needs first, then the cheapest thing to look forward to.
    Task<void> Shop() {
        Pass(kShopping);
        co_await Details();
        // Fills each up to 5, the chips first, so the serum gets what money is left. Buy updates
        // both count and coins, and that is what ends the loop.
        for (const char* id : {"ItemKibboChip", "ItemSerum"})
            while (MPItemDefs::ItemsIndividualCount(_items, id) < 5 && _coins >= MPItemDefs::Cost(id)) co_await Buy(id);
        for (const std::string& id : MPPlayerAvatarDefs::GetAvatarIDs()) {
            const int cost = MPPlayerAvatarDefs::Cost(id);
            const bool isForCoins = MPPlayerAvatarDefs::CurrencyType(id) == eCurrencyType::COIN;
            // Skips avatars without a price, those already owned and those too dear in their own
            // currency.
            if (cost < 1 || _avatars.contains(id) || (isForCoins ? _coins : _coupons) < cost) continue;
            const auto reply = co_await _player.Ask(BuyAvatar{id});
            _coins = reply.coins;
            _coupons = reply.coupons;
            _avatars.insert(id);
            _news.push_back("avatar " + id.substr(6));
        }
        for (const auto& [order, id] : MPItemDefs::GetPurchaseableItems(_level)) {
            const int coins = MPItemDefs::Cost(id), coupons = MPItemDefs::MPPremiumCost(id);
            // Cheap things for coins alone are passed over. One dear thing is bought a day, as the
            // loop breaks, and each only once in the month.
            const bool isDear = coins >= 1000 || coupons > 0;
            if (!isDear || _tried.contains(id) || _coins < coins || _coupons < coupons) continue;
            co_await Buy(id);
            _tried.insert(id);
            _news.push_back("first " + id.substr(4));
            break;
        }
        // The dearer capsule goes first: of 22 coupons 15 are spent, then 5 of the remaining 7.
        // The balance comes from each reply, not from a subtraction.
        for (const auto& [machine, price] : {std::pair("GachaMPProduct3", 15), std::pair("GachaMPProduct2", 5)}) {
            if (_coupons < price) continue;
            _coupons = (co_await _player.Ask(PullGacha{machine})).coupons;
            _news.push_back("capsule for " + std::to_string(price));
        }
        // So a day with a coupon left still brings something, and "NOTHING" means there was not
        // even that.
        if (_news.empty() && _coupons > 0) {
            _coupons = (co_await _player.Ask(PullGacha{"GachaMPProduct1"})).coupons;
            _news.push_back("small capsule");
        }
    }

    // The id is taken by value, so it lives in the coroutine itself while the answer is awaited.
    // The reply's quantity replaces the old count and isn't added to it.
    Task<void> Buy(std::string id) {
        const auto reply = co_await _player.Ask(BuyItem{id});
        _coins = reply.coins;
        _coupons = reply.coupons;
        _items.insert_or_assign(id, reply.result.quantity);
    }

    GameServer& _server;
    CrowdPlayer& _player;
    CrowdFighter _fighter;
    std::vector<std::string> _news;
    // Kept for the whole month, unlike the news, which are emptied every day.
    std::set<std::string> _avatars, _crafted, _tried;
    MPItemCounts _items;
    double _left = 0;
    // Coins and coupons are the balance last known; the earned ones are sums since the first day.
    int _challenges = 0, _level = 1, _coins = 0, _coupons = 0, _earnedCoins = 0, _earnedCoupons = 0;
    std::size_t _species = 0;
};

int main(int count, char** arguments) {
    // The seed defaults to 1, so runs without an argument start from the same one.
    Random::Seed(count > 1 ? std::atoi(arguments[1]) : 1);
    // The process number keeps runs at the same time out of each other's folder.
    const auto folder = std::filesystem::temp_directory_path() / ("month-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    int result = 0;
    {
        // The block ends all four before their folder is removed. They go in reverse order, so
        // whatever refers to another goes before it.
        boost::asio::io_context context;
        GameServer server(context, {.data = folder, .isWatched = false});
        CrowdPlayer player(context, server.port());
        Month month(server, player);
        try {
            // An exception from the play ends up here, so the folder is cleaned up even after a
            // failure, and the exit code tells of it.
            Tell(context, [&] { return month.Play(); });
        } catch (const std::exception& exception) {
            std::fprintf(stderr, "%s\n", exception.what());
            result = 1;
        }
        player.HangUp();
        // Runs the handlers that are ready after hanging up, without waiting for more, while
        // server and player still exist.
        context.poll();
    }
    std::filesystem::remove_all(folder);
    return result;
}
