// Lets a year of events pass in minutes, with people who come, fight, buy, leave in the middle of things, and collect what
// they have won. Every phase must come in its order, every reward be paid once, every ranking be right, and nobody stay
// stuck in something that is over.
#include <sys/resource.h>

#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <cstdio>
#include <fstream>
#include <random>
#include <set>

#include "net/wire/Arena.h"
#include "net/wire/Collection.h"
#include "net/wire/MovingKibbos.h"
#include "net/wire/RaidBoss.h"
#include "net/wire/ZoraSale.h"
#include "server/core/GameServer.h"
#include "tests/profile/TemporaryFolder.h"
#include "tools/crowd/CrowdFighter.h"
#include "tools/crowd/Story.h"
#include "tools/year/PhaseLog.h"

namespace asio = boost::asio;

// Runs a real server in this process and drives simulated people against it in small jumps of
// time. Person 0 watches the pushed phases, the others do random deeds. Anything that goes wrong
// ends in Complain, whose count is the result of Live.
class Year {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;

    // Order matters here: the worlds file has to be in the temporary folder before the server is
    // built on that folder, and the server must exist before people can use its port.
    Year(int people, unsigned seed) : _chance(seed) {
        OpenWorlds();
        _server.emplace(_context, ServerSettings{.data = _folder.path(), .isWatched = false});
        for (int i = 0; i < people; ++i) {
            _acting = _people.emplace_back(std::make_unique<Person>(_context, _server->port())).get();
            Tell([&]() -> Task<void> {
                co_await _acting->player.Enter("Person" + std::to_string(i));
            });
        }
        // The first one only watches.
        _people[0]->player.onHeard = [this](const CrowdPlayer::PushedEvent& event) { Watch(event); };
        Tell([&]() -> Task<void> { co_await _people[0]->player.Ask(CheckEvents{}); });
    }

    int Live(double days) {
        // A year gives 365 * 24 * 60 / 30 = 17520 steps; a remainder shorter than one step is
        // dropped.
        const int steps = static_cast<int>(days * 24 * 60 / kStep);
        for (int step = 0; step < steps; ++step) {
            // Advance is given seconds: 30 minutes are 1800. Time moves first, so the battles left
            // in the step before have missed half an hour when their people return below.
            _server->schedule.Advance(kStep * 60);
            KeepAwake();
            // The exchange empties _away before the loop runs, so those who leave a battle later
            // in this step wait there for the next one. isFighting is asked because Do or an
            // earlier entry may already have brought the person back.
            for (Person* person : std::exchange(_away, {})) {
                _acting = person;
                if (person->isFighting) Tell([&] { return Return(*person); });
            }
            // Draws from index 1 upwards, which leaves out the watcher and needs at least two
            // people.
            for (int i = 0; i < kDeeds; ++i) Do(*_people[1 + _chance() % (_people.size() - 1)]);
            if (step % (steps / 12) == 0) std::printf("month %d: %d deeds, %d rewards\n", step / (steps / 12) + 1, _deeds, _rewards);
        }
        // Finish collects the last rewards and takes running events out of fought. What remains
        // there has to be in claimed, or a reward was never paid.
        for (const auto& person : _people) {
            _acting = person.get();
            Tell([&] { return Finish(*person); });
            for (const std::string& event : person->fought)
                if (!person->claimed.contains(event)) Complain(*person, "no reward for " + event);
        }
        std::printf("%d seasons, %d raids, %d sales, %d chases; %d deeds, %d refused; %d rewards, %d battles cut short\n",
                    _arena.count, _raid.count, _sale.count, _chase.count, _deeds, _refused, _rewards, _cutShort);
        // Compares the events heard with the number that fits into the time lived. If the phases
        // of one add up to 10080 minutes, 365 days hold about 52.1 of them, so counts from 51 to
        // 54 pass. The slack of two covers events cut off at the beginning or the end.
        for (const auto& [log, length] : {std::pair(&_arena, "arena"), std::pair(&_raid, "raid"), std::pair(&_sale, "sale"),
                                          std::pair(&_chase, "roaming")}) {
            const double due = days * 24 * 60 / LengthOf(length);
            if (std::abs(log->count - due) > 2) Complain(*_people[0], std::string(length) + " came too often or too seldom");
        }
        std::printf("%d faults\n", _faults);
        return _faults;
    }

private:
    struct Person {
        // The fighter is built on the player next to it, so player has to stay declared first.
        Person(asio::io_context& context, unsigned short port) : player(context, port), fighter(player) {}

        CrowdPlayer player;
        CrowdFighter fighter;
        bool isFighting = false;  // a battle was begun and isn't over
        // visited holds the events in which a battle was accepted and allows a reward; fought
        // holds those that must bring one; claimed holds those already paid. For a raid, a visit
        // alone isn't enough for fought.
        std::set<std::string> visited, fought, claimed;  // events
    };

    static constexpr double kStep = 30;  // minutes
    static constexpr int kDeeds = 1;     // in each

    // Writes a copy of the worlds with the lowest level for entry set to 1, so that level keeps
    // nobody out. The source path is relative, so the program has to be started from the folder
    // that contains server.
    void OpenWorlds() {
        std::ifstream file("server/config/worlds.json");
        Json::Value config = Json::Value::parse(file);
        for (Json::Value& world : config["worlds"]) world["player_level"]["min"] = 1;
        std::filesystem::create_directories(_folder.path() / "config");
        std::ofstream(_folder.path() / "config/worlds.json") << config;
    }
    // Adds up the phases from the server's own configuration, so the expected counts in Live
    // follow a changed calendar.
    double LengthOf(const char* event) const {
        double minutes = 0;
        const Json::Value events = GameServer::Config(_server->settings, "events").value();
        for (const Json::Value& phase : events[event]["calendar"]["phases"]) minutes += phase["minutes"].get<double>();
        return minutes;
    }

    // Only the first 30 faults are printed, but each one is counted.
    void Complain(const Person& person, const std::string& fault) {
        if (_faults++ < 30) std::printf("%s: %s\n", person.player.playerId.c_str(), fault.c_str());
    }

    // An exception that leaves a story becomes a fault of _acting and the year goes on, so _acting
    // has to be set before each call.
    void Tell(const std::function<Task<void>()>& story) try {
        ::Tell(_context, story);
    } catch (const std::exception& exception) {
        Complain(*_acting, exception.what());
    }

    // The year passes for the events alone.
    void KeepAwake() {
        for (const auto& person : _people) {
            Session* session = _server->sessions.Of(person->player.playerId);
            if (!session) continue;
            session->silentUntil = std::numeric_limits<double>::max();
            session->allowance = Allowance(1e9f, 1e9f);
        }
        // Runs the handlers that are ready, without waiting for more, before anybody acts in this
        // step.
        _context.poll();
    }

    // Passes each pushed phase to the log of its kind of event. An empty answer means the phase
    // was fine there; any other text is the fault to report.
    void Watch(const CrowdPlayer::PushedEvent& event) {
        std::string fault;
        const Json::Value data = Json::Parse(event.data);
        if (event.name.starts_with("arena:")) fault = _arena.Hear(data["event_id"], data["current_phase"]);
        if (event.name == ES_RAID_BOSS_ADDED || event.name == ES_RAID_BOSS_STATE_CHANGED)
            fault = _raid.Hear(data["raid_event_id"], data["current_state"]);
        // For a removal no state is read from the data; INACTIVE, the last phase in the raid's
        // list, is put in for it.
        if (event.name == ES_RAID_BOSS_REMOVED) fault = _raid.Hear(data["raid_event_id"], "INACTIVE");
        if (event.name.starts_with("zora:")) fault = _sale.Hear(data["event_id"], data["phase"]);
        if (event.name == ES_MOVING_KIBBOS_ACTIVE || event.name == ES_MOVING_KIBBOS_GRACE || event.name == ES_MOVING_KIBBOS_END)
            fault = _chase.Hear(data["event_id"], data["phase"]);
        if (!fault.empty()) Complain(*_people[0], fault);
    }

    void Do(Person& person) {
        _acting = &person;
        Tell([&]() -> Task<void> {
            // An open battle is finished before a new deed. This stands outside the try, so a
            // refusal that escapes Return isn't counted among the ordinary ones.
            if (person.isFighting) co_await Return(person);
            ++_deeds;
            try {
                // Of eight equal draws, arena, raid and collecting get two each, sale and chase
                // one each.
                switch (_chance() % 8) {
                    case 0:
                    case 1: co_await VisitArena(person); break;
                    case 2:
                    case 3: co_await VisitRaid(person); break;
                    case 4: co_await VisitSale(person); break;
                    case 5: co_await Chase(person); break;
                    default: co_await Collect(person);
                }
            } catch (const Refused& refused) {
                // Refusals are a normal part of the year, for instance when a phase ends between
                // the question and the deed. Only a claim that the person is still in a battle is
                // a fault, since open battles were ended above.
                ++_refused;
                if (refused.code == "OPPONENT_STATE_INVALID") Complain(person, "is stuck in a battle");
            }
        });
    }

    // To a battle that was left alone: it has gone on meanwhile, and may have ended.
    Task<void> Return(Person& person) {
        // Cleared at the start, so a battle that can't be finished is reported once and not tried
        // again in each later deed.
        person.isFighting = false;
        int late = 0;  // moves that crossed with a result
        while (!person.fighter.isOver()) {
            bool isRefused = false;
            try {
                // Results that came in meanwhile are heard before a move is made, as they may have
                // ended the battle. After a first refusal the wait grows from 2 to 50
                // milliseconds, to let a late result arrive.
                co_await Settle(person, late > 0 ? 50 : 2);
                if (person.fighter.isOver()) break;
                co_await person.fighter.MoveAtRandom();
                co_await person.fighter.HearResult();
            } catch (const Refused&) {
                isRefused = true;
            }
            // Five refusals are borne in one battle, the sixth gives up. Moves that succeed in
            // between don't set the count back.
            if (isRefused && ++late > 5) throw std::runtime_error("can't go on with a battle");
        }
        if (person.fighter.outcome == eMPBattleTurnResult::FORCE_END || person.fighter.wasAbandoned) ++_cutShort;
        co_await person.player.Ask(HealActiveKibboDeck{});
    }
    // Hears what has happened there.
    Task<void> Settle(Person& person, int milliseconds) {
        // The wait hands control to the context so that messages can come in. HasHeard is asked
        // before each HearResult, so this never waits for a result that isn't there.
        asio::steady_timer moment(co_await asio::this_coro::executor, std::chrono::milliseconds(milliseconds));
        co_await moment.async_wait(asio::use_awaitable);
        while (person.player.HasHeard(ES_BATTLE_TURN_RESULT)) co_await person.fighter.HearResult();
    }

    // To its end, or half of it.
    Task<void> Fight(Person& person) {
        co_await person.fighter.Begin();
        co_await person.fighter.MoveAtRandom();
        co_await person.fighter.HearResult();
        // Set only after the first exchange has worked, so a battle that was refused at its
        // beginning isn't returned to. One in five is then left open for Live or Do to take up
        // again.
        person.isFighting = true;
        if (_chance() % 5 != 0) co_await Return(person);
        else _away.push_back(&person);
    }

    Task<void> GoTo(Person& person, std::string world) {
        if (person.player.room.world_id == world) co_return;
        co_await person.player.Ask(LeaveRoom{});
        co_await person.player.Join(world);
    }

    // The places count up, and nobody with less stands above somebody with more.
    void CheckRanking(const Person& person, const std::vector<Json::Value>& rows, bool isWhole) {
        int own = 0;
        for (std::size_t i = 0; i < rows.size(); ++i) {
            own += rows[i].value("is_player", false);
            if (isWhole && rows[i]["rank_id"] != static_cast<int>(i) + 1) Complain(person, "a place is missing in a ranking");
            if (i > 0 && (rows[i]["score"].get<int>() > rows[i - 1]["score"].get<int>() || rows[i]["rank_id"] <= rows[i - 1]["rank_id"]))
                Complain(person, "a ranking is out of order");
        }
        if (own != 1) Complain(person, "stands in a ranking " + std::to_string(own) + " times");
    }

    Task<void> VisitArena(Person& person) {
        const auto arenas = co_await person.player.Ask(GetArenas{});
        if (arenas.events.empty()) co_return;
        const std::string id = arenas.events[0]["event_id"];
        // Only somebody who has fought in this season is sure to have a row, which CheckRanking
        // insists on.
        if (person.fought.contains(id)) {
            const auto ranking = co_await person.player.Ask(GetArenaScores{id, true});
            CheckRanking(person, ranking.results, true);
        }
        co_await person.player.Ask(FightArenaBot{id, true, false});
        // Noted once the server has accepted the fight and before it is played, so a refusal
        // leaves no trace, while a battle left halfway still counts.
        person.visited.insert(id);
        person.fought.insert(id);
        co_await Fight(person);
    }

    Task<void> VisitRaid(Person& person) {
        const std::string shown(ES_RAID_BOSS_ADDED);
        std::optional<Json::Value> boss;
        // The boss is learned from a push, not from an answer. The handler writes to a local
        // variable, so it is taken off again before the visit goes on.
        person.player.onHeard = [&](const auto& event) {
            if (event.name == shown) boss = Json::Parse(event.data);
        };
        co_await person.player.Ask(CheckEvents{});
        co_await person.player.Ask(GetPendingRaidRewards{});  // a push comes before the next answer
        person.player.onHeard = nullptr;
        if (!boss || (*boss)["current_state"] != "ACTIVE") co_return;
        const std::string id = (*boss)["raid_event_id"];
        if (person.fought.contains(id)) {
            const auto ranking = co_await person.player.Ask(GetRaidScores{6});
            CheckRanking(person, ranking.results, false);
        }
        co_await GoTo(person, std::to_string((*boss)["world_id"].get<int>()));
        co_await person.player.Ask(FightRaidBoss{(*boss)["boss_id"], "permits"});
        person.visited.insert(id);
        co_await Fight(person);
        // The raid may have changed during the battle, so the ranking counts only if it belongs to
        // the same event. Without a row the raid stays in visited alone: a reward is then allowed
        // but not demanded.
        const auto ranking = co_await person.player.Ask(GetRaidScores{6});
        for (const Json::Value& row : ranking.results)  // who never hit isn't in it
            if (row.value("is_player", false) && ranking.event_id == id) person.fought.insert(id);
    }

    // Sales and chases aren't noted in visited or fought, as Collect claims rewards of arenas and
    // raids only.
    Task<void> VisitSale(Person& person) {
        const auto sales = co_await person.player.Ask(GetZoraSales{});
        if (!sales.event_data || (*sales.event_data)["phase"] != "ACTIVE") co_return;
        const std::string id = (*sales.event_data)["event_id"];
        const Json::Value& items = (*sales.event_data)["items"];
        co_await GoTo(person, std::to_string((*sales.event_data)["dimension_id"].get<int>()));
        co_await person.player.Ask(BuyZoraSaleItem{id, items[_chance() % items.size()]["id"]});
        co_await person.player.Ask(FightQuenna{id});
        co_await Fight(person);
    }

    Task<void> Chase(Person& person) {
        const std::string& own = person.player.playerId;
        auto list = co_await person.player.Ask(GetMovingKibbos{own});
        if (list.event_data.empty() || list.event_data[0]["phase"] != "ACTIVE") co_return;
        const std::string id = list.event_data[0]["event_id"];
        // A pass from an earlier event doesn't count, so one for the present event is bought in
        // easy mode. Its answer replaces the old data, which the world to go to is then read from.
        if (!list.update_data || list.update_data->event_id != id) {
            const std::string mode = list.event_data[0]["easy_mode"]["mode_id"];
            list.update_data = (co_await person.player.Ask(BuyMovingKibbosPass{own, id, mode})).update_data;
        }
        if (!list.update_data || list.update_data->has_claimed_reward) co_return;
        co_await GoTo(person, std::to_string(*list.update_data->dimension));
        co_await person.player.Ask(FightMovingKibbo{own, id});
        co_await Fight(person);
    }

    // ---- What was won

    struct Purse {
        int coins = 0, coupons = 0;
        bool operator==(const Purse&) const = default;
        // Follows substitutes to any depth: 10 coins with a substitute of 5 coupons add both.
        // Rewards of other types leave the purse as it is.
        void Add(const Json::Value& reward) {
            const std::string type = reward.value("type", "");
            if (type == "COIN") coins += reward.value("amount_received", 0);
            if (type == "COUPON") coupons += reward.value("amount_received", 0);
            if (reward.contains("substitute")) Add(reward["substitute"]);
        }
    };
    Task<Purse> PurseOf(CrowdPlayer& player) {
        const Json::Value details = co_await player.Ask(GetPlayerDetails{{"currency"}});
        co_return Purse{details["coins"], details["coupons"]};
    }

    // Claims each owed reward twice and compares the purse with what was announced. With 100 coins
    // and 50 announced, 150 must be there after the first claim and still after the second.
    // Nothing else may change the person's money in between.
    template <class Claim, class List>
    Task<void> CollectAll(Person& person) {
        CrowdPlayer& player = person.player;
        const auto owed = co_await player.Ask(List{});
        for (const Json::Value& one : owed.result) {
            const std::string id = one["event_id"];
            if (person.claimed.contains(id)) Complain(person, "is owed " + id + " once more");
            if (!person.visited.contains(id)) Complain(person, "is paid without a fight in " + id);
            Purse purse = co_await PurseOf(player);
            const auto given = co_await player.Ask(Claim{id});
            for (const Json::Value& reward : given.result) purse.Add(reward);
            if (purse != co_await PurseOf(player)) Complain(person, "was told something else than was given for " + id);
            co_await player.Ask(Claim{id});  // a repeat
            if (purse != co_await PurseOf(player)) Complain(person, "was paid twice for " + id);
            // Noted only after both claims were answered. From here on, the same event in a list
            // of owed rewards is a fault.
            person.claimed.insert(id);
            ++_rewards;
        }
    }

    Task<void> Collect(Person& person) {
        co_await CollectAll<ClaimArenaRewards, GetPendingArenaRewards>(person);
        co_await CollectAll<ClaimRaidRewards, GetPendingRaidRewards>(person);
    }

    // In the end everybody comes back once more; what still runs is left out.
    Task<void> Finish(Person& person) {
        if (person.isFighting) co_await Return(person);
        co_await Collect(person);
        const auto arenas = co_await person.player.Ask(GetArenas{});
        for (const Json::Value& season : arenas.events) person.fought.erase(season["event_id"].get<std::string>());
        std::erase_if(person.fought, [this](const std::string& event) { return event == _raid.current(); });
    }

    // The order of these members counts: they are destroyed from the bottom up, so the people go
    // before the server, the server before the context it runs on, and the folder with its data
    // last.
    const TemporaryFolder _folder;
    asio::io_context _context{1};
    std::optional<GameServer> _server;
    // Held by pointer, so that the addresses kept in _acting and _away stay valid while the list
    // grows.
    std::vector<std::unique_ptr<Person>> _people;
    Person* _acting = nullptr;
    std::vector<Person*> _away;  // from their battles
    // The same seed gives the same row of draws.
    std::mt19937 _chance;
    // The names are compared with the phases the server sends, so a phase renamed there has to be
    // renamed here.
    PhaseLog _arena{{"ACTIVE", "GRACE_NO_NEW_BATTLES", "GRACE_KICKOUT", "COOLDOWN", "ENDED"}};
    PhaseLog _raid{{"BUILD_UP", "ACTIVE", "GRACE", "CLEANUP", "BOSS_DEAD", "REWARD", "INACTIVE"}};
    PhaseLog _sale{{"BUILD_UP", "ACTIVE", "GRACE_NO_NEW_BATTLES", "GRACE_KICKOUT", "ENDED"}};
    PhaseLog _chase{{"ACTIVE", "GRACE", "END"}};
    int _deeds = 0, _refused = 0, _rewards = 0, _cutShort = 0, _faults = 0;
};

// year [PEOPLE] [DAYS] [SEED]
int main(int count, char** arguments) {
    // Server and people share one process, so both ends of each connection use up its file
    // descriptors. The soft limit is therefore raised to the hard one.
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
    // Writes out each line as it ends, so progress shows even when the output goes to a pipe or a
    // file.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    Year year(count > 1 ? std::atoi(arguments[1]) : 200, count > 3 ? static_cast<unsigned>(std::atoi(arguments[3])) : 1);
    // Turned into 0 or 1, because an exit status keeps only eight bits and 256 faults would look
    // like none.
    return year.Live(count > 2 ? std::atof(arguments[2]) : 365) > 0;
}
