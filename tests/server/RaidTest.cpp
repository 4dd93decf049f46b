/*
 * Plays raids against a shared boss on a test server whose clock moves only when a test moves it.
 * PassUntil steps the server's schedule from phase to phase of the raid calendar, while the crowd
 * players Anna and Ben send requests and wait for the events that follow. Their fighters carry the
 * battles, and both battles draw on the health of one boss. A test usually lets a player enter the
 * game, sees the boss, moves on to ACTIVE and then pays to fight. Results are read partly from
 * what the games are told and partly from the server's own records. Some tests restart the server
 * over the same database to see what lasts.
 */
#include "content/multiplayer/MPRaidBossData.h"
#include "engine/core/Random.h"
#include "server/events/Raids.h"
#include "tests/server/ServerTest.h"
#include "tools/crowd/CrowdFighter.h"

using enum eMPBattleTurnResult;
using enum eRaidBossState;

class RaidTest : public ServerTest {
protected:
    // The first stop is a build-up, so a test finds a boss announced that can't be fought yet.
    RaidTest() : anna(NewPlayer()), ben(NewPlayer()), annas(*anna), bens(*ben) { PassUntil("BUILD_UP"); }
    // The override is static and would outlast the test, so later tests in the same process would
    // get its fixed numbers too.
    ~RaidTest() override { Random::Override = nullptr; }

    // Looked up at each call, so a test that restarts the server in between holds no reference
    // from before.
    Raids& raids() { return server->Get<Raids>(); }
    void Pass(double seconds) {
        server->schedule.Advance(seconds);
        // Advancing the clock may leave work ready on the context; poll runs what is ready without
        // blocking for more.
        context.poll();
    }
    // The next time, and to a raid whose boss comes to the first world.
    void PassUntil(const std::string& phase) {
        // The body runs at least once, even if the phase has already begun. Events with an odd
        // number are passed over: from event 7 it goes on until the calendar shows 8.
        do {
            const double time = raids().calendar.BeginOf(phase);
            // A begin that still lies ahead is the target; otherwise it is the next event. The
            // added second puts the clock past the boundary instead of exactly on it.
            Pass((time > server->schedule.Now() ? time : raids().calendar.nextEvent()->seconds) - server->schedule.Now() + 1);
        } while (raids().calendar.current().event % 2 != 0);
    }
    // The same database, but nobody was there for so long.
    void Sleep(double seconds) {
        Restart(seconds);
        context.poll();
    }
    // What the player's game is told as it comes into a world.
    Task<MPRaidBossData> SeeBoss(CrowdPlayer& player) {
        co_await player.Ask(CheckEvents{});
        co_return MPRaidBossData(co_await player.Hear(ES_RAID_BOSS_ADDED));
    }
    // State changes on the way to the wanted one are heard and dropped. If that state never comes,
    // this never returns.
    Task<MPRaidBossData> HearOfBoss(CrowdPlayer& player, eRaidBossState state) {
        MPRaidBossData boss;
        do boss = MPRaidBossData(co_await player.Hear(ES_RAID_BOSS_STATE_CHANGED));
        while (boss.bossState != state);
        co_return boss;
    }
    // The boss's id comes from the server's own raid for this player, so SeeBoss isn't needed for
    // it. The request pays the entry; Begin then takes up the battle that results.
    Task<void> Enter(CrowdFighter& fighter) {
        co_await fighter.player.Ask(FightRaidBoss{raids().BossOf(raids().RaidOf(fighter.player.playerId)).boss_id, "permits"});
        co_await fighter.Begin();
    }
    // One full turn. The result has to be heard before the next move, since it sets the outcome
    // that callers look at.
    Task<void> Attack(CrowdFighter& fighter) {
        co_await fighter.Move(fighter.Attack());
        co_await fighter.HearResult();
    }
    // Changes the stored Kibbos of the player. The tests call it between battles, so that the next
    // one begins with the higher values.
    void Strengthen(const CrowdPlayer& player, int bonus) {
        Players& players = server->Get<Players>();
        for (const std::string& id : players.kibbos.Of(player.playerId))
            for (const char* stat : {"Attack", "Speed"}) players.kibbos.Change(id).data.AddStateBonus(stat, bonus);
    }
    // The sum over the player's Kibbos, so a test needn't know which of them learned something.
    int XpOf(const CrowdPlayer& player) {
        Players& players = server->Get<Players>();
        int xp = 0;
        for (const std::string& id : players.kibbos.Of(player.playerId)) xp += players.kibbos.Find(id)->data.xp;
        return xp;
    }
    // Read from the server's record, not from what the player's game believes.
    int PermitsOf(const CrowdPlayer& player) { return server->Get<Players>().records.Find(player.playerId)->permits; }

    // The players stand ahead of the fighters because members are initialised in the order of
    // declaration, and each fighter is built from its player.
    const std::unique_ptr<CrowdPlayer> anna, ben;
    CrowdFighter annas, bens;
};

// Follows one raid from build-up to payment: a lost battle, a return, a shared victory, and
// rewards that are collected after a long absence. The raid's id is kept outside the first
// conversation because the second one looks for it.
TEST_F(RaidTest, TwoWearItDownTogetherAndEachIsRewardedOnce) {
    std::string raid;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
        MPRaidBossData boss = co_await SeeBoss(*anna);
        co_await SeeBoss(*ben);
        raid = boss.netId;
        const int threat = boss.threatLevel;
        EXPECT_EQ(boss.bossState, BUILD_UP);
        EXPECT_EQ(co_await CodeOf(*anna, FightRaidBoss{boss.boss_id, "permits"}), "FAILED") << "not yet";
        PassUntil("ACTIVE");
        co_await HearOfBoss(*anna, ACTIVE);
        EXPECT_EQ(PermitsOf(*ben), boss.permitStart);
        // An unknown means of payment is refused. The count of permits after he enters shows that
        // this attempt cost him nothing.
        EXPECT_EQ(co_await CodeOf(*ben, FightRaidBoss{boss.boss_id, "buttons"}), "FAILED");

        Random::Override = [] { return 0.f; };  // nothing misses
        co_await Enter(annas);
        co_await Enter(bens);
        EXPECT_EQ(PermitsOf(*ben), boss.permitStart - boss.permitBuyIn);
        co_await Attack(annas);
        co_await Attack(bens);
        // The first enemy is the boss as this fighter's battle last showed it, which can differ
        // between fighters until each hears a result.
        const auto hurt = [](const CrowdFighter& fighter) { return (*fighter.enemy.kibboies.begin())->hp; };
        // Ben strikes second, so his number contains both blows. If each took 50 from 1000, Anna
        // would have been told 950 and Ben 900.
        EXPECT_LT(hurt(bens), hurt(annas)) << "both hurt the same boss";
        EXPECT_LT(hurt(annas), boss.initialHealth);

        // Anna plays on until she has lost, to show that a defeat doesn't shut her out. An outcome
        // other than CONTINUE that isn't the end is left to a random move.
        while (!annas.isOver()) {
            if (annas.outcome == CONTINUE) co_await Attack(annas);
            else co_await annas.MoveAtRandom(), co_await annas.HearResult();
        }
        EXPECT_EQ(annas.outcome, LOSE);
        // Comes before she enters again, so that a single attack now ends the battle.
        Strengthen(*anna, 9999);
        const int bensXp = XpOf(*ben);
        co_await Enter(annas);
        co_await Attack(annas);
        EXPECT_EQ(annas.outcome, WIN);
        // Ben makes no move here: his battle is decided by Anna's blow.
        co_await bens.HearResult();
        EXPECT_EQ(bens.outcome, WIN) << "he fought it, too";
        EXPECT_FALSE(bens.wasAbandoned);
        EXPECT_EQ(hurt(bens), 0) << "and sees it fall";
        EXPECT_GT(XpOf(*ben), bensXp) << "and learns from it";
        boss = co_await HearOfBoss(*ben, BOSS_DEAD);
        EXPECT_EQ(boss.currentHealth, 0);
        EXPECT_EQ(boss.threatLevel, threat) << "as it was fought";
        EXPECT_EQ(co_await CodeOf(*anna, FightRaidBoss{boss.boss_id, "permits"}), "FAILED");
        EXPECT_TRUE((co_await anna->Ask(GetPendingRaidRewards{})).result.empty()) << "still counting";
        ben->HangUp();
    });
    // The rewards have to survive 30 days, which is 2,592,000 seconds, with a restart in between.
    Sleep(30 * 24 * 3600);
    Tell([&]() -> Task<void> {
        // The type of the list is taken from the first pair; the second is converted to it.
        for (const auto& [name, known] : {std::pair{"Anna", anna.get()}, {"Ben", ben.get()}}) {
            CrowdPlayer player(context, server->port());
            // The secret makes the new connection the same player, so the id of the earlier one
            // still finds the record.
            player.secret = known->secret;
            co_await player.SignIn();
            const auto pending = (co_await player.Ask(GetPendingRaidRewards{})).result;
            EXPECT_EQ(pending.size(), 1u) << name;
            EXPECT_EQ(pending.at(0)["event_id"], raid);
            EXPECT_EQ(pending.at(0)["did_win"]["did_win"], true);
            const int before = server->Get<Players>().records.Find(known->playerId)->coins;
            const auto given = (co_await player.Ask(ClaimRaidRewards{raid})).result;
            EXPECT_FALSE(given.empty());
            const int after = server->Get<Players>().records.Find(known->playerId)->coins;
            EXPECT_GT(after, before);
            // A repeated claim gets an answer as long as the first, but the coins stay at `after`.
            // Answering and paying are separate things, and only the first claim pays.
            EXPECT_EQ((co_await player.Ask(ClaimRaidRewards{raid})).result.size(), given.size()) << "asked again";
            EXPECT_EQ(server->Get<Players>().records.Find(known->playerId)->coins, after);
            EXPECT_TRUE((co_await player.Ask(GetPendingRaidRewards{})).result.empty());
        }
    });
}

// The losing side of a raid, phase by phase. GRACE takes no new fighters, CLEANUP ends the running
// battles, and REWARD pays out to those who fought.
TEST_F(RaidTest, ABossThatNobodyBeatsGoesAndTheNextIsEasier) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        MPRaidBossData boss = co_await SeeBoss(*anna);
        PassUntil("ACTIVE");
        Random::Override = [] { return 0.f; };  // nothing misses
        co_await Enter(annas);
        co_await Attack(annas);
        co_await ben->Enter("Ben");
        EXPECT_EQ((co_await SeeBoss(*ben)).netId, boss.netId);
        EXPECT_EQ(PermitsOf(*ben), boss.permitStart) << "who comes late gets them, too";
        PassUntil("GRACE");
        co_await HearOfBoss(*anna, GRACE);
        EXPECT_EQ(co_await CodeOf(*ben, FightRaidBoss{boss.boss_id, "permits"}), "FAILED");
        EXPECT_FALSE(annas.isOver()) << "whoever fights may go on";
        PassUntil("CLEANUP");
        // Results of earlier turns may come first, so it listens until one ends the battle.
        do co_await annas.HearResult();
        while (!annas.isOver());
        // An outcome of WIN alone doesn't mean a victory. A battle that the server breaks off also
        // reports it, and wasAbandoned tells the two apart.
        EXPECT_EQ(annas.outcome, WIN);
        EXPECT_TRUE(annas.wasAbandoned);

        const auto scores = co_await anna->Ask(GetRaidScores{});
        EXPECT_GE(scores.results.size(), 7u) << "she wasn't alone against it";
        // The projection turns each row into whether it is the asking player's, and exactly one
        // may be.
        EXPECT_EQ(std::ranges::count(scores.results, true, [](const auto& row) { return row["is_player"] == true; }), 1);
        PassUntil("REWARD");
        const auto pending = (co_await anna->Ask(GetPendingRaidRewards{})).result;
        EXPECT_EQ(pending.at(0)["did_win"]["did_win"], false);
        EXPECT_TRUE((co_await ben->Ask(GetPendingRaidRewards{})).result.empty()) << "he has only looked";
        PassUntil("INACTIVE");
        co_await anna->Hear(ES_RAID_BOSS_REMOVED);
        co_await anna->Ask(CheckEvents{});
        co_await anna->Hear(ES_RAID_BOSS_REMOVED);  // again, for whoever wasn't listening
        PassUntil("BUILD_UP");
        const MPRaidBossData next = co_await SeeBoss(*anna);
        EXPECT_LT(next.threatLevel, boss.threatLevel);
    });
}

TEST_F(RaidTest, NobodyHearsOfTheEndOfARaidThatNeverWas) {
    Tell([&]() -> Task<void> {
        PassUntil("INACTIVE");
        bool hasEnded = false;
        // Set before she enters, so that an event sent on her arrival is noticed as well.
        anna->onHeard = [&](const auto& event) { hasEnded |= event.name == ES_RAID_BOSS_REMOVED; };
        co_await anna->Enter("Anna");
        co_await anna->Ask(CheckEvents{});
        Pass(raids().calendar.nextEvent()->seconds - server->schedule.Now() + 1);  // no further: that one ends, too
        co_await anna->Hear(ES_RAID_BOSS_ADDED);
        EXPECT_FALSE(hasEnded);
    });
}

// Anna pays and makes no move before the boss falls to a hit from elsewhere. Her battle counts as
// won, and the permit returns.
TEST_F(RaidTest, WhoPaidForNothingGetsItBack) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await SeeBoss(*anna);
        PassUntil("ACTIVE");
        const int permits = PermitsOf(*anna);
        co_await Enter(annas);
        EXPECT_EQ(PermitsOf(*anna), permits - 1);
        server->Run([&] { raids().Hit(anna->playerId, 1'000'000); });  // by another hand
        co_await annas.HearResult();
        EXPECT_EQ(annas.outcome, WIN);
        EXPECT_EQ(PermitsOf(*anna), permits);
    });
}

TEST_F(RaidTest, WhoPaidForABattleThatTheServerDidNotBeginGetsItBack) {
    int permits = 0;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await SeeBoss(*anna);
        PassUntil("ACTIVE");
        permits = PermitsOf(*anna);
        co_await Enter(annas);
        co_await anna->Ask(CheckEvents{});
    });
    // Restarts in the middle of the battle with no time passing. The permit is back once she has
    // signed in to the new server.
    Sleep(0);
    CrowdPlayer again(context, server->port());
    again.secret = anna->secret;
    Tell([&]() -> Task<void> { co_await again.SignIn(); });
    EXPECT_EQ(PermitsOf(*anna), permits);
}

// Older servers kept what was paid with the player in the raid.
TEST_F(RaidTest, AnEntryOfBeforeAnUpdateComesBack) {
    int permits = 0;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await SeeBoss(*anna);
        permits = PermitsOf(*anna);
        co_await anna->Ask(CheckEvents{});
    });
    Rewrite("update raid_fighter set record = json_set(record, '$.paid_with', 'permits')");
    CrowdPlayer again(context, server->port());
    again.secret = anna->secret;
    Tell([&]() -> Task<void> { co_await again.SignIn(); });
    // She has paid nothing in this test, so the refund shows as a gain over what she had.
    EXPECT_EQ(PermitsOf(*anna), permits + raids().rules.permits.cost);
}

// It fights a whole team, and would come to the end of its attacks.
TEST_F(RaidTest, TheBossDoesNotTire) {
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await SeeBoss(*anna);
        PassUntil("ACTIVE");
        Players& players = server->Get<Players>();
        for (const std::string& id : players.kibbos.Of(anna->playerId)) {
            KibboData& kibbo = players.kibbos.Change(id).data;
            // Enough health for the team to last the five turns below.
            kibbo.hp = kibbo.hpStat = 10'000;
        }
        co_await Enter(annas);
        const auto usesLeft = [&] {
            int uses = 0;
            for (const auto& [slot, attack] : (*annas.enemy.kibboies.begin())->attacks) uses += attack.PP;
            return uses;
        };
        const int rested = usesLeft();
        for (int turn = 0; turn < 5; ++turn) {
            co_await Attack(annas);
            // The bound is the same after each turn. A boss that spent one use a turn would be at
            // rested - 5 after the fifth.
            EXPECT_GE(usesLeft(), rested - 1) << "after turn " << turn;
        }
    });
}

// The helpers go on without a server, but leave the last blow to players.
TEST_F(RaidTest, TheBossFallsWhileEverybodySleeps) {
    std::string raid;
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        raid = (co_await SeeBoss(*anna)).netId;
        PassUntil("ACTIVE");
        const int health = raids().RaidOf(anna->playerId).health;
        // Half the health is taken in a player's name; the rest falls to the helpers while the
        // server is down.
        server->Run([&] { raids().Hit(anna->playerId, health / 2); });
        anna->HangUp();
    });
    Sleep(20 * 3600);
    const Raid& fallen = raids().RaidOf(anna->playerId);
    EXPECT_EQ(fallen.id, raid);
    EXPECT_EQ(fallen.state, REWARD);
    // `beaten` holds a moment within the raid, not the time at which the server came back. Zero,
    // as below, means that nobody beat it.
    EXPECT_GT(fallen.beaten, fallen.begins);
    EXPECT_LT(fallen.beaten, fallen.ends);
    PassUntil("ACTIVE");
    PassUntil("CLEANUP");
    EXPECT_EQ(raids().RaidOf(anna->playerId).beaten, 0) << "alone they never win";
}

// By the clock's fractions a hit might never be over, and the server with it.
TEST(Raid, EachHitIsFollowedByTheNext) {
    for (const double seconds : {60., 90., 86'400.}) {
        // Near 1.8e9 a double moves in steps of about 2.4e-7 seconds, so the times of hits are
        // rounded. A thousand hits in 60 seconds are on average 0.06 seconds apart, in a day 86.4.
        const Raid raid{.health = 1000, .begins = 1.8e9 + .3, .ends = 1.8e9 + .3 + seconds};
        const RaidRules::Helpers helpers{.hits = 1000};
        int hits = 0;
        // The cap on hits ends the loop even if time should stand still.
        for (double time = raid.begins; time < raid.ends && hits <= helpers.hits; ++hits) time = raid.NextHit(helpers, time);
        EXPECT_NEAR(hits, helpers.hits, 1) << seconds;
    }
}
