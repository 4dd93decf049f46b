/*
 * Checks how an arena season runs on a server whose calendar the fixture shortens to minutes: the
 * ranking, the phases at its end, the rewards and what a battle costs. A test makes players, then
 * hands Tell a coroutine that sends their requests and waits for the answers. Between such blocks
 * it may restart the server, and new clients then sign in with the secrets of the old ones. Time
 * is moved by advancing the server's schedule rather than by waiting. Some tests reach into the
 * server's own records to make a player strong or to set their coupons.
 */
#include <fstream>

#include "content/multiplayer/MPLeaderboardEntry.h"
#include "engine/core/Random.h"
#include "net/wire/Arena.h"
#include "net/wire/Shops.h"
#include "server/accounts/Players.h"
#include "tests/server/ServerTest.h"
#include "tools/crowd/CrowdFighter.h"

using enum eMPBattleTurnResult;

static constexpr double kMinute = 60;

// Seasons of ten minutes, the first of which has just begun.
class ArenaTest : public ServerTest {
protected:
    // The server is dropped first and started again only when the changed files are written and
    // the settings point at them. The config folder is copied into the test's own folder, so that
    // rewriting its files leaves the originals as they are.
    ArenaTest() {
        server.reset();
        const std::filesystem::path config = folder.path() / "config";
        std::filesystem::copy(settings.config, config);
        Json::Value events = GameServer::Config(settings, "events").value();
        Json::Value& calendar = events["arena"]["calendar"];
        calendar["first"] = Wire::Moment(_beginning).Give();
        // Counted from the beginning, the phases start at minute 0, 10, 10.5, 11.5 and 16.5. The
        // tests pick their moments by these: 10.1 lies in GRACE_NO_NEW_BATTLES and 10.55 in
        // GRACE_KICKOUT.
        calendar["phases"] = Json::Value::parse(R"([
            {"phase": "ACTIVE", "minutes": 10}, {"phase": "GRACE_NO_NEW_BATTLES", "minutes": 0.5},
            {"phase": "GRACE_KICKOUT", "minutes": 1}, {"phase": "COOLDOWN", "minutes": 5},
            {"phase": "ENDED", "minutes": 0}])");
        // The stream is a temporary and closes at the end of the statement, so the file is
        // complete before Start.
        std::ofstream(config / "events.json") << events.dump();
        Json::Value limits = GameServer::Config(settings, "server").value();
        // The players of a test share one address, so limits per address would count them
        // together.
        limits["per_address"] = {{"connections", 0}, {"requests_per_second", 0}};
        std::ofstream(config / "server.json") << limits.dump();
        settings.config = config;
        Start();
    }
    ~ArenaTest() override { Random::Override = nullptr; }

    void Pass(double seconds) { server->schedule.Advance(seconds); }
    // Since the season began; some of it a busy machine has taken already.
    void PassUntil(double minutes) { Pass(std::max(0., _beginning + minutes * kMinute - server->schedule.Now())); }

    static Task<std::string> SeasonOf(CrowdPlayer& player) {
        co_return (co_await player.Ask(GetArenas{})).events.at(0)["event_id"];
    }
    static Task<ArenaLeaderboardResponse> RankingOf(CrowdPlayer& player, std::string season) {
        return player.Ask(GetArenaScores{std::move(season), true});
    }
    // A name that is missing fails the test without stopping it, and the caller goes on with a
    // default entry.
    static MPArenaLeaderboardEntry Find(const ArenaLeaderboardResponse& ranking, const std::string& name) {
        for (const Wire::Value& told : ranking.results)
            if (told["username"] == name) return Wire::As<MPArenaLeaderboardEntry>(told);
        ADD_FAILURE() << name << " isn't in the ranking";
        return {};
    }
    void Strengthen(const CrowdPlayer& player, int points) {
        Players& players = server->Get<Players>();
        // The loop walks over its own copy of the ids, whatever Change does to the collection
        // meanwhile.
        for (const std::string& id : std::vector(players.kibbos.Of(player.playerId)))
            for (const char* stat : {"Attack", "Speed"}) players.kibbos.Change(id).data.AddStateBonus(stat, points);
    }
    // Answers with the opponent's name.
    static Task<std::string> Fight(CrowdPlayer& player, std::string season, bool isTutorial = false) {
        CrowdFighter fighter(player);
        co_await player.Ask(FightArenaBot{season, true, isTutorial});
        co_await fighter.Begin();
        while (!fighter.isOver()) {
            // NONE is treated like CONTINUE here; at another outcome the choice is left to
            // MoveAtRandom. HearResult has to close the round, as it brings the outcome that the
            // next one goes by.
            if (fighter.outcome == CONTINUE || fighter.outcome == NONE) co_await fighter.Move(fighter.Attack());
            else co_await fighter.MoveAtRandom();
            co_await fighter.HearResult();
        }
        co_return fighter.enemy.username;
    }
    // Plays one fight and returns the ranking that follows from it, so that a loop can use it as
    // its condition. The season comes by value: a coroutine keeps such a parameter in its frame,
    // while a reference could outlive the string it was given. The player must be signed in, since
    // their session is dereferenced.
    Task<ArenaLeaderboardResponse> RankingAfterFight(CrowdPlayer& player, std::string season) {
        // Fights follow each other faster than by hand, and faster than a session may ask.
        server->sessions.Of(player.playerId)->allowance = Allowance{200, 20};
        co_await Fight(player, season);
        co_return co_await RankingOf(player, season);
    }

private:
    // A default initializer runs before the constructor's body, so the calendar can already use
    // it. Rounding down puts the start at or just before the present, never after it.
    const double _beginning = std::floor(Schedule::MachineTime());
};

TEST_F(ArenaTest, ADeckIsBeatenWhileItsOwnerIsAway) {
    const auto anna = NewPlayer(), ben = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        const std::string season = co_await SeasonOf(*ben);
        // Entering the game isn't enough to be ranked; the first fight registers the player.
        EXPECT_EQ(co_await CodeOf(*ben, GetArenaScores{season, true}), "ARENA_UNREGISTERED_PLAYER_ERROR");
        Strengthen(*anna, 5000);
        Strengthen(*ben, 1000);
        // The body is empty because the condition itself plays the next fight and reads the new
        // score.
        while (Find(co_await RankingAfterFight(*ben, season), "Ben").score < 20) {}
        const int before = Find(co_await RankingOf(*ben, season), "Ben").score;
        EXPECT_GE(before, 20);
        ben->HangUp();

        // Energy pays for five fights, and the loop may need more than that; the coupons pay for
        // the rest. It ends only when Ben's score falls while he isn't signed in.
        server->Get<Players>().records.Change(anna->playerId).coupons = 100;
        while (Find(co_await RankingAfterFight(*anna, season), "Ben").score >= before) {}
        co_await ben->SignIn();
        const auto ranking = co_await RankingOf(*ben, season);
        EXPECT_LT(Find(ranking, "Ben").score, before);
        EXPECT_EQ(Find(ranking, "Ben").team.size(), 3u);
        EXPECT_TRUE(Find(ranking, "Ben").isLocalPlayer);
        EXPECT_GT(Find(ranking, "Anna").score, 0);
        EXPECT_EQ(ranking.results.size(), 20u);
        // Index 1 must hold rank 2, and so on. Equal scores are allowed, but the ranks go on
        // counting through a tie.
        for (std::size_t i = 1; i < ranking.results.size(); ++i) {
            EXPECT_EQ(ranking.results[i]["rank_id"], i + 1);
            EXPECT_LE(ranking.results[i]["score"], ranking.results[i - 1]["score"]);
        }
    });
}

// Three players meet the end of the season in three ways: Anna is online and idle, Ben has gone,
// and Cleo is in the middle of a battle. The server is then restarted, so the rewards have to come
// from what it stored.
TEST_F(ArenaTest, ASeasonEndsForEverybodyWhereverTheyAre) {
    const auto anna = NewPlayer(), ben = NewPlayer(), cleo = NewPlayer();
    std::string season;
    Tell([&]() -> Task<void> {
        for (const auto& [player, name] : {std::pair(anna.get(), "Anna"), {ben.get(), "Ben"}, {cleo.get(), "Cleo"}}) {
            co_await player->Enter(name);
            season = co_await SeasonOf(*player);
            Strengthen(*player, 5000);
            co_await Fight(*player, season);
        }
        co_await Fight(*anna, season);
        ben->HangUp();  // is away
        PassUntil(9);
        CrowdFighter fighter(*cleo);  // is in a battle
        // The chained assignment sets both the record and the local to 100, the amount that has to
        // be back once the battle is cut off.
        const int coupons = server->Get<Players>().records.Change(cleo->playerId).coupons = 100;
        co_await cleo->Ask(FightArenaBot{season, false, false});
        EXPECT_LT(server->Get<Players>().records.Find(cleo->playerId)->coupons, coupons);
        co_await fighter.Begin();
        // No new battle may begin after minute 10, but Cleo's stays open until the kickout at
        // 10.5.
        PassUntil(10.1);
        EXPECT_EQ((co_await anna->Hear(ES_ARENA_EVENT_PHASE_CHANGE))["current_phase"], "GRACE_NO_NEW_BATTLES");
        EXPECT_EQ(co_await CodeOf(*anna, FightArenaBot{season, true, false}), "ARENA_NOT_ACTIVE");
        // Taken while Cleo's battle is still open, to show later that ending it by force changes
        // no score.
        const auto last = co_await RankingOf(*cleo, season);
        co_await cleo->Ask(ReadyForBattleMove{fighter.battleId});
        PassUntil(10.55);
        while (!fighter.isOver()) co_await fighter.HearResult();
        EXPECT_EQ(fighter.outcome, FORCE_END);
        EXPECT_EQ(server->Get<Players>().records.Find(cleo->playerId)->coupons, coupons);
        EXPECT_EQ(co_await fighter.Mistakes(), "");
        EXPECT_EQ((co_await RankingOf(*cleo, season)).results, last.results);
        // From 10.55 this leads to minute 11.55, just into COOLDOWN.
        Pass(kMinute);
    });
    Restart();
    for (const auto& player : {anna.get(), ben.get(), cleo.get()}) player->HangUp();
    std::vector<std::unique_ptr<CrowdPlayer>> back;
    Tell([&]() -> Task<void> {
        std::set<int> ranks;
        for (const auto& player : {anna.get(), ben.get(), cleo.get()}) {
            // Each client lives behind a pointer, so this reference stays good when the vector
            // grows, and back[0] is still there for the checks after the loop.
            CrowdPlayer& again = *back.emplace_back(NewPlayer());
            again.secret = player->secret;
            again.playerId = player->playerId;
            co_await again.SignIn();
            const auto owed = (co_await again.Ask(GetPendingArenaRewards{})).result;
            EXPECT_EQ(owed.size(), 1u);
            const int rank = owed.at(0)["rank"];
            ranks.insert(rank);
            const auto ranking = co_await again.Ask(GetArenaScores{season, false});
            // Ranks count from 1 and the list from 0: rank 3 is found at index 2.
            EXPECT_EQ(ranking.results.at(static_cast<std::size_t>(rank) - 1)["is_player"], true);
            EXPECT_FALSE(owed.at(0)["rewards"].empty());

            const auto before = co_await again.Ask(GetPlayerDetails{{"currency"}});
            const auto given = (co_await again.Ask(ClaimArenaRewards{season})).result;
            const auto after = co_await again.Ask(GetPlayerDetails{{"currency"}});
            EXPECT_GT(after["coins"], before["coins"]);
            EXPECT_EQ((co_await again.Ask(ClaimArenaRewards{season})).result.size(), given.size()) << "a repeat";
            EXPECT_EQ(co_await again.Ask(GetPlayerDetails{{"currency"}}), after) << "but paid once";
            EXPECT_TRUE((co_await again.Ask(GetPendingArenaRewards{})).result.empty());
        }
        // A set drops duplicates, so a size of 3 means that no two of them share a rank.
        EXPECT_EQ(ranks.size(), 3u);
        Pass(20 * kMinute);
        EXPECT_NE(co_await SeasonOf(*back[0]), season);
        // Registration belongs to one season, so the same player is unknown again in the next.
        EXPECT_EQ(co_await CodeOf(*back[0], GetArenaScores{co_await SeasonOf(*back[0]), true}),
                  "ARENA_UNREGISTERED_PLAYER_ERROR");
    });
}

TEST_F(ArenaTest, AClockThatIsSetBackTakesNoEnergy) {
    const auto anna = NewPlayer();
    std::string season;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        season = co_await SeasonOf(*anna);
        Pass(5 * kMinute);
        co_await Fight(*anna, season);
    });
    // The fight took place at minute 5, and the new server's clock is set back by as much, so the
    // fight lies in its future. Five energy less one fight must still read 4.
    Restart(-5 * kMinute);
    const auto again = NewPlayer();
    again->secret = anna->secret;
    Tell([&]() -> Task<void> {
        co_await again->SignIn();
        EXPECT_EQ((co_await again->Ask(GetArenaEnergy{season})).energy_amount, 4);
    });
}

TEST_F(ArenaTest, ABattleThatTheServerDoesNotSurviveCostsNothing) {
    auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        server->Get<Players>().records.Change(anna->playerId).coupons = 3;
    });
    // The first round pays with energy, the second with coupons. Both amounts are checked after
    // each restart, so a payment that came back twice or in the wrong currency would show.
    for (const bool useEnergy : {true, false}) {
        std::string season;
        Tell([&]() -> Task<void> {
            season = co_await SeasonOf(*anna);
            co_await anna->Ask(FightArenaBot{season, useEnergy, false});
            co_await anna->Ask(GetArenaEnergy{season});
        });
        Restart();
        auto again = NewPlayer();
        again->secret = anna->secret;
        again->playerId = anna->playerId;
        // The new client takes the place of the old one, so that the next round talks to the
        // restarted server.
        anna = std::move(again);
        Tell([&]() -> Task<void> {
            co_await anna->SignIn();
            co_await anna->Join("1");
            EXPECT_EQ((co_await anna->Ask(GetArenaEnergy{season})).energy_amount, 5);
            EXPECT_EQ((co_await anna->Ask(GetPlayerDetails{{"currency"}}))["coupons"], 3);
        });
    }
}

// Older servers kept what was paid with the player in the arena.
TEST_F(ArenaTest, AnEntryOfBeforeAnUpdateComesBackOnce) {
    const auto anna = NewPlayer();
    std::string season;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        season = co_await SeasonOf(*anna);
        co_await Fight(*anna, season);
    });
    // The fight is over by now and has left 4 energy. The statement adds paid_with to the stored
    // entry, as such a server would have left it.
    Rewrite("update arena_player set record = json_set(record, '$.paid_with', 'energy')");
    // Two clients sign in one after the other; the first is destroyed at the end of its round.
    // Both must see 4 + 1 = 5, so the second sign-in gives nothing more.
    for (int times = 0; times < 2; ++times) {
        CrowdPlayer again(context, server->port());
        again.secret = anna->secret;
        Tell([&]() -> Task<void> {
            co_await again.SignIn();
            EXPECT_EQ((co_await again.Ask(GetArenaEnergy{season})).energy_amount, 5);
        });
    }
}

TEST_F(ArenaTest, BattlesCostEnergyThenCoupons) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        const std::string season = co_await SeasonOf(*anna);
        EXPECT_EQ((co_await anna->Ask(GetArenaEnergy{season})).energy_amount, 5);
        Strengthen(*anna, 5000);
        EXPECT_EQ(co_await Fight(*anna, season, true), "BeginnersLuke");
        EXPECT_NE(co_await Fight(*anna, season, true), "BeginnersLuke") << "once a season";
        // The two fights above and these three use up the five energy, so the tutorial isn't free.
        for (int i = 0; i < 3; ++i) co_await Fight(*anna, season);
        EXPECT_EQ((co_await anna->Ask(GetArenaEnergy{season})).energy_amount, 0);
        server->Get<Players>().records.Change(anna->playerId).coupons = 1;
        // Energy is asked for, but with none left the coupon pays, and used_energy says so.
        const auto match = co_await anna->Ask(FightArenaBot{season, true, false});
        EXPECT_FALSE(match.used_energy);
        EXPECT_EQ(co_await CodeOf(*anna, FightArenaBot{season, true, false}), "OPPONENT_STATE_INVALID");
        // Hanging up gets Anna out of the battle but doesn't bring the coupon back.
        anna->HangUp();
        co_await anna->SignIn();
        co_await anna->Join("1");
        // With neither energy nor coupons left, the code names the one that was asked for.
        EXPECT_EQ(co_await CodeOf(*anna, FightArenaBot{season, true, false}), "NOT_ENOUGH_ENERGY");
        EXPECT_EQ(co_await CodeOf(*anna, FightArenaBot{season, false, false}), "NOT_ENOUGH_COUPONS");
        EXPECT_EQ(co_await CodeOf(*anna, FightArenaBot{"another", true, false}), "ARENA_NOT_ACTIVE");
    });
}

TEST_F(ArenaTest, ClosesForMaintenanceWhileItRuns) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        const std::string season = co_await SeasonOf(*anna);
        Json::Value events = GameServer::Config(settings, "events").value();
        for (const bool isClosed : {true, false}) {
            events["arena"]["season"]["maintenance"] = isClosed;
            // The folder is the fixture's own copy. The server isn't restarted: it has to notice
            // the changed file within the 20 seconds that pass next.
            std::ofstream(settings.config / "events.json") << events;
            Pass(20);
            EXPECT_EQ((co_await anna->Hear(ES_ARENA_EVENT_PHASE_CHANGE))["maintenance"], isClosed);
            EXPECT_EQ(co_await CodeOf(*anna, FightArenaBot{season, true, false}), isClosed ? "ARENA_MAINTENANCE" : "");
        }
    });
}
