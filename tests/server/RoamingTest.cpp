/*
 * Follows a single Kibbo that moves between worlds by the server's clock, with Anna chasing it.
 * Arrive has to come first: it signs her in, gives her means, moves the clock to the start of an
 * event and keeps that event for the other helpers. BuyPass then tells where the Kibbo is and when
 * it leaves, FollowTo goes after it, and Fight asks for a battle that her fighter takes up. The
 * tests step the clock to just before or after a known moment and compare the events, refusals and
 * health that result. Two of them restart the server and sign in again with the same secret.
 */
#include <fstream>

#include "content/KibboDefs.h"
#include "content/multiplayer/MPMovingKibbosData.h"
#include "engine/core/Random.h"
#include "net/wire/MovingKibbos.h"
#include "server/accounts/Players.h"
#include "tests/server/ServerTest.h"
#include "tools/crowd/CrowdFighter.h"

using enum eMPBattleTurnResult;

// Anna has come far enough to follow the Kibbo into any world, and can pay for it.
class RoamingTest : public ServerTest {
protected:
    // The override is shared by the whole process and has to be gone before another test runs.
    ~RoamingTest() override { Random::Override = nullptr; }

    // By the server's clock.
    void GoTo(double time) { server->schedule.Advance(time - server->schedule.Now()); }
    // The record can be changed only after she has entered, when her id is known to the server.
    // The reference to it isn't used after the next wait.
    Task<void> Arrive() {
        co_await anna->Enter("Anna");
        PlayerRecord& record = server->Get<Players>().records.Change(anna->playerId);
        record.xp = PlayerRecord::XpOfLevel(20);
        // With these sums she can pay for the easy pass but not for the hard one, and one of the
        // tests relies on both.
        record.coins = 1000;
        record.coupons = 2;
        record.items["ItemMrGlimmet"] = 1;
        // One second past the announced start, so that the event has begun when she listens for
        // it.
        GoTo((co_await List()).next_event_active->seconds + 1);
        event = Wire::As<MPMovingKibbosData>(co_await anna->Hear(ES_MOVING_KIBBOS_ACTIVE));
    }
    // The answer serves in several ways: the start of the next event, the running event, and in
    // update_data the state of her pass, which is missing without one.
    Task<EventListResponse> List() { co_return co_await anna->Ask(GetMovingKibbos{}); }
    Task<TeleportMessage> BuyPass() {
        // For purchases that must succeed, because update_data is read without a check. Refusals
        // are tested through CodeOf.
        co_return *(co_await anna->Ask(BuyMovingKibbosPass{"", event.eventID, "easy"})).update_data;
    }
    // To where the Kibbo goes next.
    Task<TeleportMessage> FollowTo(double time) {
        // The Kibbo is under way for a while after it leaves. One second after the move a fight is
        // still refused; six seconds after it, the arrival has been announced.
        GoTo(time + 6);
        const auto place = Wire::As<TeleportMessage>(co_await anna->Hear(ES_MOVING_KIBBOS_POST_TELEPORT));
        co_await anna->Join(std::to_string(*place.dimension));
        co_return place;
    }
    // Gives the code of a refusal, or an empty text when the battle was granted; then
    // annas.Begin() has to follow.
    Task<std::string> Fight() { return CodeOf(*anna, FightMovingKibbo{"", event.eventID}); }
    // Nothing misses, and one attack is enough.
    void Strengthen() {
        Random::Override = [] { return 0.f; };
        Players& players = server->Get<Players>();
        for (const std::string& id : players.kibbos.Of(anna->playerId))
            for (const char* stat : {"Attack", "Speed"}) players.kibbos.Change(id).data.AddStateBonus(stat, 9000);
    }

    // Has to stay above the fighter, which is built from it.
    const std::unique_ptr<CrowdPlayer> anna = NewPlayer();
    CrowdFighter annas{*anna};
    MPMovingKibbosData event;
};

// One chase from pass to prize. It checks in turn that fights need a pass and the right world,
// that wounds last until the Kibbo moves, that a broken-off battle earns nothing, and that the
// prize is given once.
TEST_F(RoamingTest, AChaseThroughTheWorldsIsWonOnce) {
    Tell([&]() -> Task<void> {
        co_await Arrive();
        EXPECT_EQ(event.phase, eMovingKibbosPhase::ACTIVE);
        EXPECT_EQ(co_await Fight(), "NO_SUCH_PLAYER") << "without a pass";
        TeleportMessage place = co_await BuyPass();
        EXPECT_EQ(server->Get<Players>().records.Find(anna->playerId)->coins, 1000 - event.easyMode.EntryCost);
        // Some world in which the Kibbo is not: 2 if it is in 1, otherwise 1.
        const int home = *place.dimension == 1 ? 2 : 1;
        co_await anna->Join(std::to_string(home));
        EXPECT_EQ(co_await Fight(), "NOT_IN_CORRECT_DIMENSION");

        // Twice it goes to another world, with a warning.
        for (int move = 0; move < 2; ++move) {
            // A copy, since `place` is replaced further down while the old times are still
            // compared.
            const TeleportMessage before = place;
            GoTo(*before.timestamp - 5);
            // Both the warning and the departure name the world that it leaves, not the one where
            // it is going.
            EXPECT_EQ((co_await anna->Hear(ES_MOVING_KIBBOS_PRE_TELEPORT))["dimension"], *before.dimension);
            GoTo(*before.timestamp + 1);
            EXPECT_EQ((co_await anna->Hear(ES_MOVING_KIBBOS_TELEPORT))["dimension"], *before.dimension);
            EXPECT_EQ(co_await Fight(), "EVENT_INACTIVE") << "it is on its way";
            place = co_await FollowTo(*before.timestamp);
            EXPECT_NE(*place.dimension, *before.dimension);
            EXPECT_EQ(*place.previous_timestamp, *before.timestamp);
            // The moves form a chain: the old departure becomes the previous one, and the next is
            // a cycle later. With a departure at 1000 and a cycle of 600, the new place has 1000
            // and 1600.
            EXPECT_EQ(*place.timestamp, *before.timestamp + event.cycleDuration);
        }

        // Its wounds stay while it does.
        EXPECT_EQ(co_await Fight(), "");
        co_await annas.Begin();
        EXPECT_EQ(annas.battleType, "PvMK");
        co_await anna->Ask(ReadyForBattleMove{annas.battleId});
        // She does own one of these, so the refusal is about this kind of battle.
        EXPECT_EQ(co_await CodeOf(*anna, SelectBattleMove{annas.battleId, "ITEM", annas.current, "ItemMrGlimmet"}),
                  "ITEM_UNUSABLE")
            << "nobody else wins it for her";
        const int whole = annas.enemy.kibboies.front()->hp;
        // Luck isn't fixed yet and an attack may miss, so she goes on until the health has changed
        // or the battle calls for something else.
        while (annas.outcome == CONTINUE && annas.enemy.kibboies.front()->hp == whole) {
            co_await annas.Move(annas.Attack());
            co_await annas.HearResult();
        }
        const int left = annas.enemy.kibboies.front()->hp;
        // If the battle still runs, hanging up gets her out of it. After signing in she has to
        // join the world again before she may fight there.
        if (!annas.isOver()) {
            anna->HangUp();
            co_await anna->SignIn();
            co_await anna->Join(std::to_string(*place.dimension));
        }
        EXPECT_TRUE((co_await List()).update_data.has_value()) << "the pass lasts";
        // Half a minute before the departure there is still time to begin, and the move then falls
        // into the battle.
        GoTo(*place.timestamp - 30);
        EXPECT_EQ(co_await Fight(), "");
        co_await annas.Begin();
        EXPECT_EQ(annas.enemy.kibboies.front()->hp, left);

        // In the middle of the battle it moves on, and is whole again.
        GoTo(*place.timestamp);
        co_await annas.HearResult();
        // Reported as WIN although nothing was won: the abandoned flag, the missing reward and the
        // challenge count of zero show the difference.
        EXPECT_EQ(annas.outcome, WIN);
        EXPECT_TRUE(annas.wasAbandoned);
        EXPECT_TRUE(annas.won.rewardDatas.empty());
        EXPECT_EQ(TimesDone(eChallengeTagType::BattleWinPvWK), 0) << "it got away";
        place = co_await FollowTo(*place.timestamp);

        // Not earlier, because the first battle needed a Kibbo that was wounded but not beaten.
        Strengthen();
        EXPECT_EQ(co_await Fight(), "");
        co_await annas.Begin();
        EXPECT_EQ(annas.enemy.kibboies.front()->hp, whole);
        while (!annas.isOver()) {
            co_await annas.Move(annas.Attack());
            co_await annas.HearResult();
        }
        EXPECT_EQ(annas.outcome, WIN);
        const int level = annas.enemy.kibboies.front()->level;
        for (const MPKibboXpData& grown : annas.won.kibboXpDatas)
            EXPECT_LE(grown.xpEarned, KibboDefs::GetXPTarget(level + 1) - KibboDefs::GetXPTarget(level))
                << "a last form at a low level is worth no more than its level";
        EXPECT_EQ(annas.won.rewardDatas.size(), 1u);
        EXPECT_EQ(annas.won.rewardDatas.at(0)->id, event.rewardKibboID);
        EXPECT_EQ(TimesDone(eChallengeTagType::BattleWinPvWK), 1);
        EXPECT_EQ(TimesDone(eChallengeTagType::BattleCatchPvWKName, event.rewardKibboID), 1);
        co_await anna->Hear(ES_MOVING_KIBBOS_CLAIMED_REWARD);
        EXPECT_EQ(co_await Fight(), "EVENT_INACTIVE") << "everybody wins one";
        EXPECT_TRUE((co_await List()).update_data->has_claimed_reward);
    });
}

// Walks through the refusals of a purchase, then through grace and end of the event. Which code
// comes back shows which check is made first.
TEST_F(RoamingTest, PassesAreSoldWhileTheEventIsActiveAndEndWithIt) {
    Tell([&]() -> Task<void> {
        co_await Arrive();
        const auto buy = [&](std::string eventId, std::string mode) {
            return CodeOf(*anna, BuyMovingKibbosPass{"", std::move(eventId), std::move(mode)});
        };
        std::filesystem::create_directory(folder / "config");
        for (const bool isClosed : {true, false}) {
            // The stream is a temporary and closes at the end of the statement, so the file is
            // complete before the clock moves on.
            std::ofstream(folder / "config/events.json") << Json::Value{{"roaming", {{"maintenance", isClosed}}}};
            GoTo(server->schedule.Now() + 20);
            EXPECT_EQ((co_await anna->Hear(ES_MOVING_KIBBOS_MAINTENANCE))["maintenance"], isClosed);
            // The mode doesn't exist in either round. During maintenance that goes unnoticed,
            // because maintenance is checked first; afterwards the mode itself is refused.
            EXPECT_EQ(co_await buy(event.eventID, "cosy"), isClosed ? "EVENT_MAINTENANCE" : "INVALID_MODE");
        }
        EXPECT_EQ(co_await buy("another", "easy"), "EVENT_INACTIVE");
        EXPECT_EQ(co_await buy(event.eventID, "hard"), "NOT_ENOUGH_CURRENCY");
        const TeleportMessage place = co_await BuyPass();
        // She still couldn't pay for it, so an existing pass is looked at before the price.
        EXPECT_EQ(co_await buy(event.eventID, "hard"), "PLAYER_ALREADY_IN_EVENT");

        // The last battle ends with the event; who has no pass by then gets none.
        GoTo(event.graceTime.seconds + 10);
        co_await anna->Hear(ES_MOVING_KIBBOS_GRACE);
        const auto ben = NewPlayer();
        co_await ben->Enter("Ben");
        EXPECT_EQ(co_await CodeOf(*ben, BuyMovingKibbosPass{"", event.eventID, "easy"}), "EVENT_INACTIVE");
        GoTo(event.endTime.seconds - 30);
        co_await anna->Join(std::to_string(*(co_await List()).update_data->dimension));
        // In the grace period a pass that was bought in time still lets her begin a battle, while
        // Ben can't buy one any more.
        EXPECT_EQ(co_await Fight(), "");
        co_await annas.Begin();
        GoTo(event.endTime.seconds + 1);
        co_await annas.HearResult();
        EXPECT_TRUE(annas.isOver() && annas.wasAbandoned);
        co_await anna->Hear(ES_MOVING_KIBBOS_END);
        EXPECT_EQ(co_await Fight(), "EVENT_INACTIVE");
        const auto list = co_await List();
        EXPECT_TRUE(list.event_data.empty() && !list.update_data);
        EXPECT_GT(list.next_event_active->seconds, event.endTime.seconds);
    });
}

// Nobody who plays for an hour a day misses a step: the server goes on where the clock is.
TEST_F(RoamingTest, ARestartFindsTheKibboWhereItWouldBe) {
    double next = 0;
    Tell([&]() -> Task<void> {
        co_await Arrive();
        next = *(co_await BuyPass()).timestamp;
    });
    Restart(5 * event.cycleDuration);
    const auto later = NewPlayer();
    later->secret = anna->secret;
    Tell([&]() -> Task<void> {
        co_await later->SignIn();
        const TeleportMessage place = *(co_await later->Ask(GetMovingKibbos{})).update_data;
        // She bought within the cycle that ends at `next`, so five cycles later the latest move is
        // the fifth. With a cycle of 600, next at 1000 and a purchase at 700, the clock shows
        // 3700, and the last move was at 3400, which is 1000 + 4 * 600.
        EXPECT_EQ(*place.previous_timestamp, next + 4 * event.cycleDuration);
        GoTo(*place.timestamp + 6);
        const auto moved = Wire::As<TeleportMessage>(co_await later->Hear(ES_MOVING_KIBBOS_POST_TELEPORT));
        EXPECT_EQ(*moved.previous_timestamp, *place.timestamp);
        EXPECT_NE(*moved.dimension, *place.dimension);
    });
}

// The server restarts during an open battle in which no blow has fallen. The same player can fight
// again, and the Kibbo has the health it had at the start.
TEST_F(RoamingTest, AKibboIsWholeAfterABattleThatTheServerDidNotSurvive) {
    int whole = 0;
    std::string world;
    Tell([&]() -> Task<void> {
        co_await Arrive();
        world = std::to_string(*(co_await BuyPass()).dimension);
        co_await anna->Join(world);
        EXPECT_EQ(co_await Fight(), "");
        co_await annas.Begin();
        whole = annas.enemy.kibboies.front()->hp;
    });
    Restart();
    const auto later = NewPlayer();
    later->secret = anna->secret;
    CrowdFighter laters{*later};
    Tell([&]() -> Task<void> {
        co_await later->SignIn();
        co_await later->Join(world);
        EXPECT_EQ(co_await CodeOf(*later, FightMovingKibbo{"", event.eventID}), "");
        co_await laters.Begin();
        // Without this the comparison below would also hold if both were zero.
        EXPECT_GT(whole, 0);
        EXPECT_EQ(laters.enemy.kibboies.front()->hp, whole);
    });
}
