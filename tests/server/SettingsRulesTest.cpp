/*
 * Starts servers on settings with mistakes in them and checks that each is either refused with the
 * name of its file or does no harm later. The constructor reads the shipped settings into memory,
 * AllMistakes derives single changes from them, and Start writes them out with the chosen changes
 * and starts a server on an empty database. Live then plays on that server through nine days of
 * its schedule. Start changes a copy, so shipped stays correct and no mistake reaches the next
 * start.
 */
#include "server/core/SettingsRules.h"

#include <fstream>

#include "engine/core/Choice.h"
#include "engine/core/Log.h"
#include "net/wire/Arena.h"
#include "net/wire/MovingKibbos.h"
#include "net/wire/RaidBoss.h"
#include "net/wire/Shops.h"
#include "net/wire/ZoraSale.h"
#include "server/accounts/Players.h"
#include "tests/server/ServerTest.h"
#include "tests/support/Events.h"
#include "tools/crowd/CrowdFighter.h"

// What an owner may mistype, and what comes of it.
class SettingsRulesTest : public ServerTest {
protected:
    using Place = Json::Value::json_pointer;
    struct Mistake {
        std::string file;
        Place place;
        std::optional<Json::Value> value;  // nothing: the key is gone
        std::string Text() const {
            return file + ".json: " + place.to_string() + " = " + (value ? value->dump().substr(0, 60) : "nothing");
        }
    };

    SettingsRulesTest() {
        // The base class has already started a server on the usual settings; it goes before they
        // are replaced.
        server.reset();
        settings.config = folder / "shipped";
        std::filesystem::create_directories(settings.config);
        // All events begin now, and all worlds are open to whoever comes.
        SetEvents(folder.path(), {{"arena", 0}, {"raid", 0}, {"sale", 0}, {"roaming", 0}}, {}, Schedule::MachineTime());
        // A relative path: the tests have to run from the folder that holds server/.
        for (const auto& file : std::filesystem::directory_iterator("server/config")) {
            const std::string name = file.path().stem();
            shipped[name] = Json::Value::parse(std::ifstream(file.path()));
        }
        shipped["events"] = Json::Value::parse(std::ifstream(folder / "config/events.json"));
        // What lies here counts as the owner's and would be laid over the shipped files. Left in
        // place, events.json would hide each mistake made in the events, so it goes once it has
        // been read.
        std::filesystem::remove_all(folder / "config");
        for (Json::Value& world : shipped["worlds"]["worlds"]) world["player_level"]["min"] = 1;
        for (const auto& [name, value] : shipped) Write(name, value);
    }
    void Write(const std::string& name, const Json::Value& value) const {
        std::ofstream(settings.config / (name + ".json")) << value;
    }

    // One of each kind: in lists, what stands first.
    static void AddPlaces(const Json::Value& value, const Place& place, std::vector<Place>& places) {
        // The root has an empty pointer and is no place itself. {"a": [{"b": 1}, {"b": 2}]} gives
        // /a, /a/0 and /a/0/b, but nothing below /a/1.
        if (!place.empty()) places.push_back(place);
        if (value.is_object())
            for (const auto& [key, member] : value.items()) AddPlaces(member, place / key, places);
        else if (value.is_array() && !value.empty()) AddPlaces(value[0], place / 0, places);
    }
    std::vector<Mistake> AllMistakes() const {
        // nullopt takes the key away, while nullptr leaves it there with a JSON null. A value
        // equal to the shipped one is skipped below, as it would be no mistake: where 0 is
        // shipped, ten of the eleven remain.
        const std::vector<std::optional<Json::Value>> values = {
            std::nullopt, nullptr, 0, -1, .5, 1e18, "", "nonsense", true, Json::Value::array(), Json::Value::object()};
        std::vector<Mistake> mistakes;
        for (const auto& [file, all] : shipped) {
            std::vector<Place> places;
            AddPlaces(all, Place(), places);
            for (const Place& place : places)
                for (const auto& value : values)
                    if (!value || *value != all.at(place)) mistakes.push_back({file, place, value});
        }
        return mistakes;
    }
    static void Make(const Mistake& mistake, Json::Value& all) {
        if (mistake.value) {
            all[mistake.place] = *mistake.value;
            return;
        }
        // A key can only be removed through its parent. In a list it is the first element that
        // goes, since places never point to another.
        Json::Value& parent = all[mistake.place.parent_pointer()];
        if (parent.is_array()) parent.erase(0);
        else parent.erase(mistake.place.back());
    }

    // Empty if a server starts with them, or names the first that it can't use; else what it says.
    std::string Start(const std::vector<Mistake>& mistakes) {
        std::map<std::string, Json::Value> all = shipped;
        // An earlier mistake may have taken away the place of a later one: without /worlds there
        // is no /worlds/0. Such a one is skipped, because writing to it would build the missing
        // parents anew.
        for (const Mistake& mistake : mistakes)
            if (all[mistake.file].contains(mistake.place)) Make(mistake, all[mistake.file]);
        for (const auto& [name, value] : all) Write(name, value);
        server.reset();
        // Accounts of an earlier start would otherwise live on in this one. The server has to be
        // gone by now, as it holds these files open.
        for (const char* end : {"", "-wal", "-shm", ".good"}) std::filesystem::remove(folder / (std::string("server.db") + end));
        try {
            ServerTest::Start();
            return "";
        } catch (const std::exception& error) {
            // The failure may come after the server was built, in its first Advance. Callers take
            // a server that is there for one that started.
            server.reset();
            return error.what();
        }
    }

    template <ServerRequest R>
    Task<void> Try(R request) {
        // A refusal is a fair answer and is dropped. Any other exception goes on to Tell and fails
        // the test.
        co_await CodeOf(*anna, std::move(request));
    }
    Task<void> Fight(ServerRequest auto request) {
        // Refused means that no battle began, and there is nothing to play. Otherwise it is fought
        // to its result, and the player returns to the world for the next request.
        if (!(co_await CodeOf(*anna, std::move(request))).empty()) co_return;
        CrowdFighter fighter(*anna);
        co_await fighter.Begin();
        co_await fighter.MoveAtRandom();
        co_await fighter.HearResult();
        co_await anna->Ask(LeaveRoom{});
        co_await Enter();
    }
    Task<void> Enter() {
        try {
            co_await anna->Join("1");
        } catch (const Refused&) {
        }
    }
    // All that settings have a say in.
    Task<void> DoEverything() {
        // Empty objects and not null, on which value() would throw: without an event the ids below
        // become "" and the requests are sent all the same.
        Json::Value sale = Json::Value::object(), chase = sale;
        const auto arenas = co_await anna->Ask(GetArenas{});
        const std::string season = arenas.events.empty() ? "" : arenas.events[0].value("event_id", "");
        co_await Fight(FightArenaBot{season, true, false});
        co_await Try(GetArenaScores{season, true});
        co_await Try(CheckEvents{});
        for (const char* boss : {"RaidBossErasaurus", "RaidBossOrigamight", "RaidBossScissaurus"})
            co_await Fight(FightRaidBoss{boss, "coupons"});
        co_await Try(GetRewardBrackets{});
        if (const auto sales = co_await anna->Ask(GetZoraSales{}); sales.event_data) sale = *sales.event_data;
        const std::string saleId = sale.value("event_id", "");
        for (const Json::Value& item : sale.value("items", Json::Value::array()))
            co_await Try(BuyZoraSaleItem{saleId, item.value("id", "")});
        co_await Try(BuyZoraSalePack{saleId});
        co_await Fight(FightQuenna{saleId});
        if (const auto list = co_await anna->Ask(GetMovingKibbos{}); !list.event_data.empty()) chase = list.event_data[0];
        const std::string chaseId = chase.value("event_id", "");
        co_await Try(BuyMovingKibbosPass{"", chaseId, "easy"});
        co_await Fight(FightMovingKibbo{"", chaseId});
        co_await Try(GetGachaInfo{});
        co_await Try(PullGacha{"GachaMPProduct2"});
        co_await Try(GetChallenges{});
        co_await Try(AdvertWatched{.placement = "Store"});
        co_await Fight(FightCustomBattle{"GutterGladeFTUE2"});
        if (!anna->room.bots.empty()) co_await Fight(FightBot{anna->room.bots[0].value("bot_id", "")});
        if (!anna->room.wild_kibboies.empty())
            co_await Fight(FightWildKibbo{anna->room.wild_kibboies[0].value("wild_kibbo_id", "")});
        co_await Try(GetPendingArenaRewards{});
        co_await Try(GetPendingRaidRewards{});
    }
    // Nine days, in which each event comes and goes.
    void Live() {
        anna = NewPlayer();
        Tell([&]() -> Task<void> {
            co_await anna->Register("Anna");
            co_await anna->SignIn();
            co_await Enter();
        });
        // 24 steps of 9 hours are 216 hours. As 9 doesn't divide 24, the steps also fall on
        // different times of the day: 0, 9, 18, 3 and so on, eight in all.
        static constexpr int kSteps = 24, kHours = 9;
        for (int step = 0; step < kSteps; ++step) {
            if (Session* session = server->sessions.Of(anna->playerId)) {
                // Nine hours pass at once after each step, which would count as silence, and the
                // many requests of a step would count as a flood. The money is filled up so that
                // purchases don't fail for want of it.
                session->silentUntil = std::numeric_limits<double>::max();
                session->allowance = Allowance(1e9f, 1e9f);
                PlayerRecord& record = server->Get<Players>().records.Change(anna->playerId);
                record.coins = record.coupons = 100'000;
            }
            Tell([&] { return DoEverything(); });
            server->schedule.Advance(kHours * 3600);
        }
        anna.reset();
    }

    std::map<std::string, Json::Value> shipped;
    std::unique_ptr<CrowdPlayer> anna;
};

// Each seed makes others of the thousands that there are; none may end a server that has started, hold it up, or cost an
// answer.
TEST_F(SettingsRulesTest, WhatAServerTakesAtItsStartCannotStopItLater) {
    static constexpr std::size_t kMistakes = 40;
    std::vector<Mistake> mistakes = AllMistakes(), taken;
    Shuffle(mistakes).resize(kMistakes);
    const auto onError = std::exchange(Log::OnError, [](const std::string&) {});
    for (const Mistake& mistake : mistakes) {
        // Each mistake is tried alone first. One that is refused must be named by its file; the
        // others are collected, and have to be accepted together as well before Live plays on
        // them.
        const std::string fault = Start({mistake});
        if (fault.empty()) taken.push_back(mistake);
        else EXPECT_NE(fault.find("/" + mistake.file + ".json: "), std::string::npos) << mistake.Text() << ": " << fault;
    }
    EXPECT_EQ(Start(taken), "");
    // Put back before Live, so that only the complaints at the starts are silenced and not those
    // during play.
    Log::OnError = onError;
    std::string all;
    for (const Mistake& mistake : taken) all += "\n" + mistake.Text();
    SCOPED_TRACE(all);
    if (server) Live();
}

TEST_F(SettingsRulesTest, WhoMisspellsARewardHearsOfItsNameAndNotOfTheAmount) {
    // The message has to quote the misspelt word itself. Were the settings accepted, Start would
    // return an empty text and the search would fail.
    EXPECT_NE(Start({{"events", Place("/arena/brackets/0/rewards/1/type"), "coin"}}).find("\"coin\""), std::string::npos);
}

TEST_F(SettingsRulesTest, NoServerStartsOnWhichNewcomersCannotPlay) {
    const Json::Value& first = shipped["worlds"]["worlds"][0];
    // Each case pairs the words that the refusal must contain with the mistakes that cause it. The
    // worlds fail in three ways: the first asks for level 2, is missing, or is listed twice. The
    // gifts take two mistakes at once, an empty list and a random_division of 0.
    const std::pair<const char*, std::vector<Mistake>> cases[] = {
        {"worlds.json: worlds:", {{"worlds", Place("/worlds/0/player_level/min"), 2}}},
        {"worlds.json: worlds:", {{"worlds", Place("/worlds/0"), std::nullopt}}},
        {"worlds.json: worlds:", {{"worlds", Place("/worlds"), Json::Value::array({first, first})}}},
        {"accounts.json: gifts/kibboies:",
         {{"accounts", Place("/gifts/kibboies"), Json::Value::array()}, {"accounts", Place("/gifts/random_division"), 0}}},
        {"rules.json: battles/custom:", {{"rules", Place("/battles/custom/0"), std::nullopt}}},
        {"rules.json: battles/seconds/choice:", {{"rules", Place("/battles/seconds/choice"), 170}}},
        {"rules.json: battles/seconds/nobody_ready:", {{"rules", Place("/battles/seconds/nobody_ready"), 2}}},
        {"rules.json: battles/seconds/opening:", {{"rules", Place("/battles/seconds/opening"), 200}}},
    };
    for (const auto& [refused, mistakes] : cases)
        EXPECT_NE(Start(mistakes).find(refused), std::string::npos) << mistakes[0].Text();
}
