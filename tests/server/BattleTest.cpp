/*
 * Plays duels, bot fights and encounters with wild kibbos against a running server through
 * simulated clients, and checks what the players are told and what stays in the server's records.
 * The fixture holds two players and a fighter for each. A test typically brings them in with Meet,
 * starts a battle with BeginDuel or a request of its own, then sends moves and waits for the
 * results of the turn. Records are changed beforehand to force a case, and some tests fix the
 * random draws to make the course certain. Time passes by advancing the schedule, and a restart
 * shows what was stored.
 */
#include <fstream>

#include "engine/core/Random.h"
#include "net/wire/Friends.h"
#include "server/accounts/Players.h"
#include "server/world/World.h"
#include "tests/server/ServerTest.h"
#include "tools/crowd/CrowdFighter.h"

using enum eMPBattleTurnResult;

class BattleTest : public ServerTest {
protected:
    // The fighters are built from the players, so anna and ben have to be declared before them:
    // members are initialized in the order of declaration, whatever this list says, and destroyed
    // in the reverse one.
    BattleTest() : anna(NewPlayer()), ben(NewPlayer()), annas(*anna), bens(*ben) {}
    // The override is global and would otherwise reach into the next test of the same process.
    ~BattleTest() override { Random::Override = nullptr; }

    Task<void> Meet() {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
    }
    // Both players must have entered and be in no other battle. Anna invites, Ben accepts with the
    // token he was sent, and only then do the fighters begin. The tests that pass "PvF" make the
    // two friends first.
    Task<void> BeginDuel(std::string type = "PvP") {
        co_await anna->Ask(CreateBattleInvite{ben->playerId, type});
        const auto invite = Wire::As<BattleInviteReceivedResponse>(co_await ben->Hear(ES_BATTLE_INVITE_RECEIVED));
        co_await ben->Ask(AnswerBattleInvite{invite.token, true});
        co_await annas.Begin();
        co_await bens.Begin();
    }
    // Both moves go out before either result is awaited. The turn is decided once both have moved,
    // so waiting for Anna's result first would last until the move timer chose for Ben.
    Task<void> Turn(SelectBattleMove annasMove, SelectBattleMove bensMove) {
        co_await annas.Move(std::move(annasMove));
        co_await bens.Move(std::move(bensMove));
        co_await annas.HearResult();
        co_await bens.HearResult();
    }

    // The place counts from 0 in the player's first deck, and at() throws if nothing is there. The
    // reference leads into the records of the running server, so it mustn't be kept across a
    // Restart.
    OwnedKibbo& KibboOf(const CrowdPlayer& player, std::size_t place) {
        Players& players = server->Get<Players>();
        return players.kibbos.Change(players.records.Find(player.playerId)->decks[0].at(place));
    }
    PlayerRecord& RecordOf(const CrowdPlayer& player) { return server->Get<Players>().records.Change(player.playerId); }

    // Strong enough to win with any attack, and nothing misses.
    void Strengthen(const CrowdPlayer& player) {
        // The fixed draw holds for both sides, so it decides the opponent's luck as well, and it
        // stays until the fixture is destroyed.
        Random::Override = [] { return 0.f; };
        for (std::size_t i = 0; i < 3; ++i)
            for (const char* stat : {"Attack", "Speed"}) KibboOf(player, i).data.AddStateBonus(stat, 5000);
    }
    // An attack is sent only if the last outcome was CONTINUE; at another, the choice is left to
    // MoveAtRandom.
    Task<void> AttackOrSwitch(CrowdFighter& fighter) {
        if (fighter.outcome == CONTINUE) co_await fighter.Move(fighter.Attack());
        else co_await fighter.MoveAtRandom();
    }
    // For battles against a bot or a wild kibbo, where no second player has to send a move. One
    // turn is played in any case before isOver is asked.
    Task<void> FightToTheEnd(CrowdFighter& fighter) {
        co_await fighter.Begin();
        do {
            co_await AttackOrSwitch(fighter);
            co_await fighter.HearResult();
        } while (!fighter.isOver());
    }
    // Names the kibbo that is in front at the moment of the call, so a move built before a switch
    // and sent after it would name the wrong one.
    SelectBattleMove MoveOf(const CrowdFighter& fighter, std::string type, std::optional<std::string> id = {}) {
        return {fighter.battleId, std::move(type), fighter.current, std::move(id)};
    }

    const std::unique_ptr<CrowdPlayer> anna, ben;
    CrowdFighter annas, bens;
};

TEST_F(BattleTest, ADuelLooksTheSameToBothAndInTheBooks) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        // The moves are random, so five duels try more turns than one would. The fighters are used
        // again each time, so Begin has to clear the last duel, or isOver would skip the loop.
        for (int i = 0; i < 5; ++i) {
            co_await BeginDuel();
            EXPECT_EQ(annas.enemy.username, "Ben");
            while (!annas.isOver()) {
                co_await annas.MoveAtRandom();
                co_await bens.MoveAtRandom();
                co_await annas.HearResult();
                co_await bens.HearResult();
                // Compared both ways and after each turn, so that a difference shows in the turn
                // where it arises.
                EXPECT_EQ(annas.DifferencesFrom(bens) + bens.DifferencesFrom(annas), "");
            }
            EXPECT_TRUE(bens.isOver());
            EXPECT_EQ(co_await annas.Mistakes(), "");
            EXPECT_EQ(co_await bens.Mistakes(), "");
        }
    });
}

// An invitation that is answered, revoked, expired or overtaken by another battle has to be gone.
// If one stayed open, the next to Ben would be refused with SENT_INVITE_PENDING, so each new one
// that succeeds also proves the end of the last.
TEST_F(BattleTest, InvitationsEndInEveryWay) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        EXPECT_EQ(co_await CodeOf(*anna, CreateBattleInvite{anna->playerId, "PvP"}), "OPPONENT_PLAYER_ID_INVALID");
        EXPECT_EQ(co_await CodeOf(*anna, CreateBattleInvite{"nobody", "PvP"}), "OPPONENT_PLAYER_ID_INVALID");
        auto sent = co_await anna->Ask(CreateBattleInvite{ben->playerId, "PvP"});
        EXPECT_EQ(co_await CodeOf(*anna, CreateBattleInvite{ben->playerId, "PvP"}), "SENT_INVITE_PENDING");
        // Two codes that look alike: TOKEN_NOTVALID is for a real token in the wrong hands,
        // TOKEN_INVALID for one that was never given out.
        EXPECT_EQ(co_await CodeOf(*anna, AnswerBattleInvite{sent.token, true}), "TOKEN_NOTVALID")
            << "Ben has to answer";
        EXPECT_EQ(co_await CodeOf(*ben, AnswerBattleInvite{"guess", true}), "TOKEN_INVALID");
        co_await ben->Ask(AnswerBattleInvite{sent.token, false});
        EXPECT_EQ((co_await anna->Hear(ES_BATTLE_INVITE_DECLINED))["battle_invite_id"], sent.battle_invite_id);

        sent = co_await anna->Ask(CreateBattleInvite{ben->playerId, "PvP"});
        co_await anna->Ask(RevokeBattleInvite{sent.token});
        EXPECT_EQ((co_await ben->Hear(ES_BATTLE_INVITE_REVOKED))["battle_invite_id"], sent.battle_invite_id);

        sent = co_await anna->Ask(CreateBattleInvite{ben->playerId, "PvP"});
        // After 30 seconds a yes comes too late, although the token is the right one and Ben is
        // the one to answer.
        server->schedule.Advance(30);
        EXPECT_EQ(co_await CodeOf(*ben, AnswerBattleInvite{sent.token, true}), "TOKEN_EXPIRED");

        co_await ben->Ask(SetPlayerState{"OCCUPIED"});
        EXPECT_EQ(co_await CodeOf(*anna, CreateBattleInvite{ben->playerId, "PvP"}), "OPPONENT_STATE_INVALID");
        co_await ben->Ask(SetPlayerState{"WORLD"});
        sent = co_await anna->Ask(CreateBattleInvite{ben->playerId, "PvP"});
        // Anna begins another battle while her invitation is open, which revokes it. As long as
        // she fights, she can't be invited either.
        co_await anna->Ask(FightBot{anna->room.bots.at(0)["bot_id"]});
        EXPECT_EQ((co_await ben->Hear(ES_ROOM_USER_STATE_CHANGED))["state"], "BATTLE");
        EXPECT_EQ((co_await ben->Hear(ES_BATTLE_INVITE_REVOKED))["battle_invite_id"], sent.battle_invite_id);
        EXPECT_EQ(co_await CodeOf(*ben, CreateBattleInvite{anna->playerId, "PvP"}), "OPPONENT_STATE_INVALID");
    });
}

TEST_F(BattleTest, AYesThatComesTooLateLeavesNobodyWaiting) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        const auto sent = co_await anna->Ask(CreateBattleInvite{ben->playerId, "PvP"});
        co_await ben->Ask(FightBot{ben->room.bots.at(0)["bot_id"]});
        // Ben is already in a battle when he says yes. His request itself succeeds; it is Anna who
        // learns, by a decline, that no duel will come of it.
        co_await ben->Ask(AnswerBattleInvite{sent.token, true});
        EXPECT_EQ((co_await anna->Hear(ES_BATTLE_INVITE_DECLINED))["battle_invite_id"], sent.battle_invite_id);
    });
}

TEST_F(BattleTest, WhoComesMeanwhileSeesWhatBecomesOfTheTeam) {
    World& world = server->Get<World>();
    int seen = 0;
    // What Ben knows comes from two sources: the room details he asks for in the middle of the
    // fight, and the events handled here, which tell of a later change.
    ben->onHeard = [&](const auto& event) {
        if (event.name == ES_ROOM_USER_MODIFIED) seen = Json::Parse(event.data)["owned_kibboies"][0]["hp"];
    };
    Tell([&]() -> Task<void> {
        co_await Meet();
        const int health = KibboOf(*anna, 0).data.hp;
        // The first number is the health while the fight runs, the second the one it ends with.
        // One kibbo recovers from 0, one falls to 0, and one is at 0 throughout, where Ben's first
        // look is already right.
        const struct { int during, after; } cases[] = {{0, health}, {health, 0}, {0, 0}};
        for (const auto& c : cases) {
            server->Run([&] { world.SetFighting(anna->playerId, true); });
            server->Run([&] { KibboOf(*anna, 0).data.hp = c.during; });
            seen = (co_await ben->Ask(GetRoomDetails{})).users.at(0)["owned_kibboies"][0]["hp"];
            server->Run([&] {
                KibboOf(*anna, 0).data.hp = c.after;
                world.SetFighting(anna->playerId, false);
            });
            // The emote serves as a marker: what the server sent Ben before it has arrived by the
            // time he hears it. No event is awaited by name, since in the last case there may be
            // none.
            co_await anna->Ask(EmoteToRoom{"laughing"});
            co_await ben->Hear(ES_EMOTE_ROOM);
            EXPECT_EQ(seen, c.after) << c.during;
        }
    });
}

TEST_F(BattleTest, TwoWhoAskEachOtherFight) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        co_await anna->Ask(CreateBattleInvite{ben->playerId, "PvP"});
        // The second invitation, sent while the first is open, counts as a yes: nobody answers
        // with a token, and still both fighters can begin.
        co_await ben->Ask(CreateBattleInvite{anna->playerId, "PvP"});
        co_await annas.Begin();
        co_await bens.Begin();
    });
}

TEST_F(BattleTest, WhatCannotBeIsRefusedAndWhatComesLateOrTwiceChangesNothing) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        // These three lines prepare refusals further down: items that can't be used here, an
        // attack whose attackPPs is 0, and a kibbo that has fainted.
        RecordOf(*anna).items = {{"ItemTinCan", 1}, {"ItemSerum", 1}, {"ItemKibboChip", 1}};
        KibboOf(*anna, 0).data.attackPPs[0] = 0;
        KibboOf(*anna, 1).data.hp = 0;
        co_await BeginDuel();
        const std::string first = annas.current, second = annas.self.kibboies[1]->netId;
        // If this counted, the battle would be over and the refusals below would get other codes.
        co_await anna->Ask(MoveOf(annas, "RUN"));  // before the choice is shown
        co_await anna->Ask(ReadyForBattleMove{annas.battleId});
        const auto refusal = [&](std::string type, std::string kibbo,
                                 std::optional<std::string> id) -> Task<std::string> {
            return CodeOf(*anna, SelectBattleMove{annas.battleId, std::move(type), std::move(kibbo), std::move(id)});
        };
        // None of the refused moves may use up the turn: the switch after them still has to be
        // accepted in it.
        EXPECT_EQ(co_await CodeOf(*anna, SelectBattleMove{"another", "RUN", first, {}}), "BATTLE_ID_INVALID");
        EXPECT_EQ(co_await refusal("DANCE", first, {}), "TYPE");
        EXPECT_EQ(co_await refusal("RUN", "", {}), "OWNED_KIBBO_ID_INVALID");
        EXPECT_EQ(co_await refusal("RUN", bens.current, {}), "NOT_OWNED_KIBBO");
        EXPECT_EQ(co_await refusal("NONE", first, {}), "INVALID_MOVE");
        EXPECT_EQ(co_await refusal("ATTACK", first, {}), "MOVE_ID_ATTACK_INVALID");
        EXPECT_EQ(co_await refusal("ATTACK", first, "AttackFinalExam"), "SELECT_ATTACK_DOESNT_EXIST");
        EXPECT_EQ(co_await refusal("ATTACK", first, "AttackStruggle"), "SELECT_ATTACK_DOESNT_EXIST");
        EXPECT_EQ(co_await refusal("ATTACK", first, KibboOf(*anna, 0).data.attackIDs[0]), "NO_MOVE_PP");
        // An item can fail at several stages: it is not known at all, it is known but not owned,
        // or it is owned but of no use in this battle.
        EXPECT_EQ(co_await refusal("ITEM", first, "ItemNobodyKnows"), "MOVE_ID_ITEM_INVALID");
        EXPECT_EQ(co_await refusal("ITEM", first, "ItemVitrolix"), "NO_ITEM");
        EXPECT_EQ(co_await refusal("ITEM", first, "ItemTinCan"), "ITEM_UNUSABLE");
        EXPECT_EQ(co_await refusal("ITEM", first, "ItemSerum"), "ITEM_UNUSABLE") << "it is in best health";
        EXPECT_EQ(co_await refusal("ITEM", first, "ItemKibboChip"), "ONLY_AGAINST_WILD_KIBBO");
        EXPECT_EQ(co_await refusal("SWITCH", first, "nobody"), "NO_KIBBO");
        EXPECT_EQ(co_await refusal("SWITCH", first, first), "NOT_SAME_KIBBO");
        EXPECT_EQ(co_await refusal("SWITCH", first, second), "MOVE_ID_OWNED_KIBBO_INVALID") << "it has fainted";

        co_await anna->Ask(MoveOf(annas, "SWITCH", annas.self.kibboies[2]->netId));
        co_await anna->Ask(MoveOf(annas, "RUN"));  // one move a turn
        co_await bens.Move(bens.Attack());
        co_await annas.HearResult();
        co_await bens.HearResult();
        // Nor may it be kept for the next turn. The last check of the test shows that: after one
        // more turn the outcome still isn't RUN.
        co_await anna->Ask(MoveOf(annas, "RUN"));  // late: that turn is over
        EXPECT_EQ(annas.outcome, CONTINUE);
        EXPECT_EQ(annas.current, annas.self.kibboies[2]->netId);
        EXPECT_EQ(bens.currentEnemy, annas.current);
        EXPECT_EQ(annas.won.moveCooldowns.counts.at(eMPBattleMoveType::SWITCH), 1);
        co_await Turn(annas.Attack(), bens.Attack());
        EXPECT_NE(annas.outcome, RUN);
    });
}

TEST_F(BattleTest, AnItemThatIsGoneByThenHelpsNobody) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        RecordOf(*anna).items = {{"ItemSerum", 1}};
        // One point below full health, or the serum would be refused with ITEM_UNUSABLE.
        --KibboOf(*anna, 0).data.hp;
        co_await BeginDuel();
        co_await annas.Move(MoveOf(annas, "ITEM", "ItemSerum"));
        RecordOf(*anna).items.clear();  // crafted into something, while Ben still thinks
        co_await bens.Move(bens.Attack());
        co_await annas.HearResult();
        // The move was accepted while Anna had the serum. What counts is whether she still has it
        // when the turn is played, so no ITEM act may appear.
        EXPECT_TRUE(std::ranges::none_of(annas.acts, [](const auto& act) { return act->type == eMPBattleActType::ITEM; }));
    });
}

TEST_F(BattleTest, WhoeverDoesNotChooseIsPlayedAndWhoeverDisappearsLoses) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        co_await BeginDuel();
        co_await anna->Ask(ReadyForBattleMove{annas.battleId});
        EXPECT_FALSE(anna->HasHeard(ES_BATTLE_MOVE_TIMER_STARTED)) << "Ben still watches the opening";
        co_await ben->Ask(ReadyForBattleMove{bens.battleId});
        EXPECT_EQ((co_await anna->Hear(ES_BATTLE_MOVE_TIMER_STARTED))["timeout"], 30);
        co_await anna->Ask(annas.Attack());
        // The 32 seconds go past the timeout of 30, so the server chooses for Ben. Its choice
        // counts like one of his own and shows up as one ATTACK among his moves.
        server->schedule.Advance(32);
        co_await annas.HearResult();
        co_await bens.HearResult();
        EXPECT_EQ(annas.won.moveCooldowns.counts.at(eMPBattleMoveType::ATTACK), 1);
        EXPECT_EQ(bens.won.moveCooldowns.counts.at(eMPBattleMoveType::ATTACK), 1);

        RecordOf(*ben).streak = 3;
        // Read before Ben hangs up, since his going pays Anna. One turn has been played by then; a
        // win before the first turn would bring no coins.
        const int coins = RecordOf(*anna).coins;
        ben->HangUp();
        co_await annas.HearResult();
        EXPECT_EQ(annas.outcome, WIN);
        EXPECT_TRUE(annas.wasAbandoned);
        EXPECT_GT(RecordOf(*anna).coins, coins);
        EXPECT_EQ(RecordOf(*ben).streak, 0);
        // A message about a battle that has ended is answered without an error and doesn't keep
        // Anna from beginning the next one.
        co_await anna->Ask(ReadyForBattleMove{annas.battleId});  // was under way
        co_await anna->Ask(FightBot{anna->room.bots.at(0)["bot_id"]});
    });
}

// Their game still pings, but shows no choice. Nobody has to wait for that, and whoever leaves loses nothing by it.
TEST_F(BattleTest, WhoSaysNothingHoldsNobodyUp) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        server->schedule.Step(0);  // only what the test lets pass
        // Anna moves, the given seconds pass, and she leaves by asking for the room, unless a
        // result has come by then. The lambda is held in a named variable because a coroutine
        // finds its captures in the lambda object, which has to live until the coroutine is done.
        const auto leaveAfter = [&](double seconds) -> Task<eMPBattleTurnResult> {
            co_await annas.Move(annas.Attack());
            server->schedule.Advance(seconds);
            if (!anna->HasHeard(ES_BATTLE_TURN_RESULT)) co_await anna->Ask(GetRoomDetails{});
            co_await annas.HearResult();
            co_await bens.HearResult();
            co_return annas.outcome;
        };
        // The first turn, which follows the opening, and a later one are both tried. Two switches
        // get a turn over with without an attack.
        for (const bool isFirstTurn : {true, false}) {
            const auto begin = [&]() -> Task<void> {
                co_await BeginDuel();
                if (!isFirstTurn)
                    co_await Turn(MoveOf(annas, "SWITCH", annas.self.kibboies[1]->netId),
                                  MoveOf(bens, "SWITCH", bens.self.kibboies[1]->netId));
            };
            co_await begin();
            // The longer Ben is silent, the better for Anna: after 5 seconds leaving is her
            // defeat, after 18 the battle ends without a winner, and by 40 it is Ben who loses.
            EXPECT_EQ(co_await leaveAfter(5), LOSE) << "Ben still reads";
            co_await begin();
            EXPECT_EQ(co_await leaveAfter(18), FORCE_END);
            co_await begin();
            EXPECT_EQ(co_await leaveAfter(40), WIN);
            EXPECT_EQ(bens.outcome, LOSE);
        }
    });
}

// What pays is still done for somebody whom an advert has taken away. They can't fight, though.
TEST_F(BattleTest, WhoHasLeftBeginsNoBattle) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        co_await anna->Ask(SendFriendRequest{ben->playerId});
        co_await ben->Ask(RespondToFriendRequest{anna->playerId, true});
        const auto sent = co_await anna->Ask(CreateBattleInvite{ben->playerId, "PvF"});
        // The ping tells of the advert before the line is cut. Ben's requests still get answers
        // afterwards, while the room has already let him go.
        co_await ben->Ask(Ping{ben->sessionId, "PRE_AD"});
        ben->HangUp();
        co_await anna->Hear(ES_ROOM_USER_REMOVED);
        // As with a yes that comes too late, the request succeeds and Anna hears a decline. An
        // invitation of Ben's own is refused outright.
        co_await ben->Ask(AnswerBattleInvite{sent.token, true});
        EXPECT_EQ((co_await anna->Hear(ES_BATTLE_INVITE_DECLINED))["battle_invite_id"], sent.battle_invite_id);
        EXPECT_EQ(co_await CodeOf(*ben, CreateBattleInvite{anna->playerId, "PvF"}), "FAILED");
    });
}

TEST_F(BattleTest, WhoeverGivesUpNeedNotWaitForTheOther) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        co_await BeginDuel();
        // Ben never says that he is ready, and no time is advanced: Anna's RUN alone has to end
        // the battle for both.
        co_await anna->Ask(ReadyForBattleMove{annas.battleId});
        co_await anna->Ask(MoveOf(annas, "RUN"));
        co_await annas.HearResult();
        co_await bens.HearResult();
        EXPECT_EQ(annas.outcome, RUN);
        EXPECT_EQ(bens.outcome, WIN);
        EXPECT_TRUE(bens.wasAbandoned);
    });
}

// Two accounts of one person, say, of which one always gives up.
TEST_F(BattleTest, GivingUpForEachOtherSoonBringsLittle) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        Random::Override = [] { return 0.f; };
        // Returns the coins that one duel brings Anna when Ben gives up. If it is to be fought, a
        // turn of two switches comes first, so a turn has been played but nobody is beaten.
        const auto earned = [&](bool isFought) -> Task<int> {
            const int before = RecordOf(*anna).coins;
            co_await BeginDuel();
            if (isFought)
                co_await Turn(MoveOf(annas, "SWITCH", annas.self.kibboies[1]->netId),
                              MoveOf(bens, "SWITCH", bens.self.kibboies[1]->netId));
            co_await ben->Ask(ReadyForBattleMove{bens.battleId});
            co_await ben->Ask(MoveOf(bens, "RUN"));
            co_await annas.HearResult();
            co_await bens.HearResult();
            EXPECT_EQ(annas.outcome, WIN);
            co_return RecordOf(*anna).coins - before;
        };
        EXPECT_EQ(co_await earned(false), 0) << "before the first turn";
        EXPECT_EQ(RecordOf(*anna).xp, 0);
        EXPECT_EQ(RecordOf(*anna).streak, 0);
        RecordOf(*anna).xp = PlayerRecord::XpOfLevel(20);  // far from the coins of the next level
        // Three wins are paid in full, then each brings half of the one before, rounded down: 30,
        // 15, 7. The win before the first turn isn't counted among the three.
        for (const int coins : {30, 30, 30, 15, 7}) EXPECT_EQ(co_await earned(true), coins);
        server->schedule.Advance(86400);
        EXPECT_EQ(co_await earned(true), 30) << "another day";
    });
}

// A battle may begin just as its player walks through a portal, or in words that their game can't read.
TEST_F(BattleTest, WhoLeavesTheRoomOrAsksAboutItIsInNoBattle) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        // Each way has to end the duel as if Anna had given up. LeaveRoom comes last, since after
        // it she is in no room and nothing here brings her back.
        for (int way = 0; way < 3; ++way) {
            co_await BeginDuel();
            if (way == 0) co_await anna->Ask(GetRoomDetails{});
            else if (way == 1) co_await anna->Join("1");
            else co_await anna->Ask(LeaveRoom{});
            co_await bens.HearResult();
            EXPECT_EQ(bens.outcome, WIN) << way;
            co_await annas.HearResult();
        }
    });
}

TEST_F(BattleTest, VictoryBringsLevelsAndSurvivesTheServer) {
    int coins = 0, xp = 0;
    std::string strongest;
    Tell([&]() -> Task<void> {
        co_await Meet();
        Strengthen(*anna);
        KibboOf(*ben, 2).data.level = 40;  // to learn something from
        RecordOf(*ben).streak = 2;
        co_await BeginDuel();
        while (!annas.isOver()) {
            // If the last turn didn't end with CONTINUE, a beaten kibbo of Ben's has to be
            // replaced. Anna has nothing to choose then and sends NONE, a move that an ordinary
            // turn refuses with INVALID_MOVE.
            const bool mayAttack = annas.outcome == CONTINUE;
            co_await annas.Move(mayAttack ? annas.Attack() : MoveOf(annas, "NONE"));
            if (mayAttack) co_await bens.Move(bens.Attack());
            else co_await bens.MoveAtRandom();
            co_await annas.HearResult();
            co_await bens.HearResult();
        }
        EXPECT_EQ(annas.outcome, WIN);
        EXPECT_EQ(bens.outcome, LOSE);
        EXPECT_EQ(co_await annas.Mistakes(), "");
        EXPECT_EQ(co_await bens.Mistakes(), "") << "who loses wakes healed";

        EXPECT_FALSE(annas.won.attacksToLearnData->kibboies.empty());
        EXPECT_EQ(annas.won.playerXpData->xpMultiplier, 1);
        // The kibbo of level 40 sets the amounts, and the other two add nothing: 10 + 2 * 40 = 90
        // experience, and 30 + 5 * 40 = 230 coins on top of the 500 that a new player has, which
        // makes 730.
        EXPECT_EQ(annas.won.playerXpData->xpEarned, 10 + 2 * 40);
        EXPECT_EQ(annas.won.rewardDatas.at(0)->newQuantity, 500 + 30 + 5 * 40);
        // Ben's streak of 2 was his multiplier and falls to 0 with the defeat, while Anna's first
        // win lifts hers to 1.
        EXPECT_EQ(bens.won.playerXpData->xpMultiplierOld, 2);
        EXPECT_EQ(bens.won.playerXpData->xpMultiplier, 0);
        EXPECT_TRUE(bens.won.rewardDatas.empty());
        strongest = annas.current;
        const auto details = co_await anna->Ask(GetPlayerDetails{{"currency"}});
        coins = details["coins"];
        xp = details["xp"];
    });
    // This is the level that Anna's client was told. The restarted server has to find the same in
    // its storage, where the kibbo is kept under the id it had in the battle.
    const int level = annas.self.GetKibboData(strongest)->level;
    EXPECT_GT(level, 5);
    Restart();
    const PlayerRecord& record = RecordOf(*anna);
    EXPECT_EQ(record.coins, coins);
    EXPECT_EQ(record.xp, xp);
    EXPECT_EQ(server->Get<Players>().kibbos.Find(strongest)->data.level, level);
}

TEST_F(BattleTest, PlayerLevelsComeOneByOneWithTheirGifts) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        Strengthen(*anna);
        // Level 4 is 20 away, exactly what this win brings. So one level is gained, and the
        // experience in that step equals the level's lower bound.
        RecordOf(*anna).xp = PlayerRecord::XpOfLevel(4) - 20;
        RecordOf(*anna).streak = 5;
        // A beaten kibbo of level 100 would add 2 * 100 experience. None is beaten here, so these
        // levels must not count.
        for (std::size_t i = 0; i < 3; ++i) KibboOf(*ben, i).data.level = 100;
        co_await BeginDuel();
        // One turn has to be played, since a win before the first turn brings nothing.
        co_await Turn(MoveOf(annas, "SWITCH", annas.self.kibboies[1]->netId),
                      MoveOf(bens, "SWITCH", bens.self.kibboies[1]->netId));
        ben->HangUp();
        co_await annas.HearResult();
        EXPECT_EQ(annas.won.playerXpData->xpEarned, 20) << "nobody was beaten";
        const auto& steps = annas.won.playerXpData->increments;
        EXPECT_EQ(steps.size(), 1u);
        EXPECT_EQ(steps.at(0).level, 4);
        EXPECT_EQ(steps.at(0).xp, steps.at(0).xpLower);
        EXPECT_EQ(steps.at(0).rewards.at(0)->amountReceived, 200);
        // The gift is booked last, so the quantity it reports has to be the player's total.
        EXPECT_EQ((co_await anna->Ask(GetPlayerDetails{{"currency"}}))["coins"],
                  steps.at(0).rewards.at(0)->newQuantity);
    });
}

TEST_F(BattleTest, FriendsFightForFun) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        KibboOf(*anna, 0).data.hp -= 5;  // to be healed
        // Taken after the damage, so that the comparison at the end covers the serum in both
        // respects: it isn't used up, and its healing doesn't outlast the duel.
        const auto before = co_await anna->Ask(GetPlayerDetails{{"kibboies", "attacks", "items", "currency"}});
        co_await anna->Ask(SendFriendRequest{ben->playerId});
        co_await ben->Ask(RespondToFriendRequest{anna->playerId, true});
        co_await BeginDuel("PvF");
        co_await Turn(MoveOf(annas, "ITEM", "ItemSerum"), bens.Attack());
        while (!annas.isOver()) {
            co_await AttackOrSwitch(annas);
            co_await AttackOrSwitch(bens);
            co_await annas.HearResult();
            co_await bens.HearResult();
        }
        EXPECT_EQ(co_await anna->Ask(GetPlayerDetails{{"kibboies", "attacks", "items", "currency"}}), before);
        EXPECT_FALSE(annas.won.playerXpData);
        EXPECT_EQ(TimesDone(eChallengeTagType::BattleCompletePvP), 2) << "friends are other players, too";
    });
}

TEST_F(BattleTest, ALineThatBreaksForBothMakesNobodyAWinner) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        co_await anna->Ask(SendFriendRequest{ben->playerId});
        co_await ben->Ask(RespondToFriendRequest{anna->playerId, true});
        for (const bool isBothLost : {true, false}) {
            co_await BeginDuel("PvF");
            // Makes it look as if the server had last heard from Anna two ping intervals ago. When
            // Ben's line breaks right after, hers counts as lost as well, and the duel has no
            // winner.
            server->sessions.Of(anna->playerId)->heard =
                PlayTime::Now() - (isBothLost ? 2 * settings.pingInterval : 0);
            ben->HangUp();
            co_await annas.HearResult();
            EXPECT_EQ(annas.outcome, isBothLost ? FORCE_END : WIN);
            co_await ben->SignIn();
            co_await ben->Join("1");
            EXPECT_EQ(ben->room.has_lost_battle, !isBothLost);
            co_await ben->Join("1");
            EXPECT_FALSE(ben->room.has_lost_battle) << "they know it by now";
        }
        const auto friends = co_await anna->Ask(GetFriends{});
        // Of the two duels only the second had a winner, so one win is on the books between the
        // friends.
        EXPECT_EQ(friends.friends.at(0)["wins"], 1);
    });
}

// Runs the test once for a duel between friends and once for an ordinary one. What they bring
// differs when they are finished, but a server that stops halfway may keep nothing of either.
class UnfinishedBattle : public BattleTest, public testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(, UnfinishedBattle, testing::Values("PvF", "PvP"));

TEST_P(UnfinishedBattle, NeverWasIfTheServerDoesNotSurviveIt) {
    const GetPlayerDetails everything{{"kibboies", "attacks", "items", "currency"}};
    Wire::Value before;
    Tell([&]() -> Task<void> {
        co_await Meet();
        co_await anna->Ask(SendFriendRequest{ben->playerId});
        co_await ben->Ask(RespondToFriendRequest{anna->playerId, true});
        KibboOf(*anna, 0).data.hp -= 5;  // to be healed, and hurt again
        // The last look before the duel. After the restart another client signs in with Anna's
        // secret and has to get this very answer.
        before = co_await anna->Ask(everything);
        co_await BeginDuel(GetParam());
        co_await Turn(MoveOf(annas, "ITEM", "ItemSerum"), bens.Attack());
        // Up to three more turns move the battle further from where it began. The loop stops early
        // if the duel is over, since no further turn could be played.
        for (int i = 0; i < 3 && !annas.isOver(); ++i) co_await Turn(annas.Attack(), bens.Attack());
    });
    Restart();
    const auto again = NewPlayer();
    again->secret = anna->secret;
    Tell([&]() -> Task<void> {
        co_await again->SignIn();
        EXPECT_EQ(co_await again->Ask(everything), before);
    });
}

TEST_F(BattleTest, NobodyLosesWhenTheServerCloses) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        RecordOf(*anna).streak = RecordOf(*ben).streak = 3;
        co_await BeginDuel();
        // Closing must not be taken for either side hanging up, which would hand the other the
        // win. Streaks of 3 and the 500 coins of a new player have to be there after the restart;
        // a win would raise them, and a defeat would end the streak.
        server->Close();
        for (CrowdPlayer* player : {anna.get(), ben.get()}) {
            co_await player->HearEnd();
            EXPECT_TRUE(player->HasHeard(ES_SESSION_END));
        }
    });
    Restart();
    for (const CrowdPlayer* player : {anna.get(), ben.get()}) {
        EXPECT_EQ(RecordOf(*player).streak, 3);
        EXPECT_EQ(RecordOf(*player).coins, 500);
    }
}

TEST_F(BattleTest, AWildKibboIsCaughtByOnePlayerAlone) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        Room& room = *server->Get<World>().RoomOf(anna->playerId);
        WildKibbo& wild = room.wildKibboies.at(0);
        // Marked so that the kibbo is shiny for somebody whose potion is active, which Anna's
        // record claims for the next 100 seconds. The variant is set to Normal, so that a shiny
        // catch can come only from the potion.
        wild.told.isShinyIfShinyPotionActive = true;
        wild.told.variant = KibboVariant::Normal;
        // Copied, because the reference leads into the room's list, and the kibbo is taken out of
        // the room during the test.
        const std::string wildId = wild.told.netId, species = wild.told.wildKibboId;
        RecordOf(*anna).shinyPotionEnd = server->schedule.Now() + 100;

        co_await anna->Ask(FightWildKibbo{wildId});
        co_await anna->Ask(FightWildKibbo{wildId});  // the same request once more
        // While Anna fights it, the kibbo is out of Ben's reach, and he gets a code that calls its
        // id invalid.
        EXPECT_EQ(co_await CodeOf(*ben, FightWildKibbo{wildId}), "WILD_KIBBO_ID_INVALID");
        co_await annas.Begin();
        EXPECT_EQ(annas.enemy.netId, wildId);
        EXPECT_EQ(annas.currentEnemy, MPOpponentKibboData::kWildId);
        // With a draw of 0 the chip is sure to catch, so a single move ends the battle.
        Random::Override = [] { return 0.f; };
        co_await annas.Move(MoveOf(annas, "ITEM", "ItemKibboChip"));
        co_await annas.HearResult();
        EXPECT_EQ(annas.outcome, CAUGHT);
        EXPECT_EQ(annas.won.rewardDatas.size(), 1u);
        EXPECT_EQ(annas.won.rewardDatas.at(0)->id, species);
        // Catching brings the same experience as beating: 10, and 2 for each level of the kibbo.
        EXPECT_EQ(annas.won.playerXpData->xpEarned, 10 + 2 * annas.enemy.kibboies[0]->level);
        EXPECT_TRUE(annas.won.rewardDatas.at(0)->isAddedToDeck);
        // The deck held three kibbos at places 0 to 2, so the caught one is at place 3.
        EXPECT_EQ(KibboOf(*anna, 3).variant, KibboVariant::Shiny);
        EXPECT_EQ(KibboOf(*anna, 3).data.hp, annas.enemy.kibboies[0]->hp) << "it is the very one";
        EXPECT_EQ(RecordOf(*anna).items.at("ItemKibboChip"), 4);
        EXPECT_EQ(TimesDone(eChallengeTagType::UseItemName, "ItemKibboChip"), 1);
        EXPECT_EQ((co_await ben->Hear(ES_ROOM_WILD_KIBBO_REMOVED))["wild_kibbo_id"], wildId);
    });
}

TEST_F(BattleTest, WhoeverRunsFromAWildKibboLeavesItToOthers) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        const std::string wildId = anna->room.wild_kibboies.at(0)["wild_kibbo_id"];
        RecordOf(*anna).streak = 2;
        co_await anna->Ask(FightWildKibbo{wildId});
        co_await annas.Begin();
        co_await annas.Move(MoveOf(annas, "RUN"));
        co_await annas.HearResult();
        EXPECT_EQ(annas.outcome, RUN);
        // Running from a wild kibbo is no defeat, so the streak stays at 2. The kibbo isn't used
        // up either: Ben can ask for the same id.
        EXPECT_EQ(RecordOf(*anna).streak, 2);
        co_await ben->Ask(FightWildKibbo{wildId});
        co_await FightToTheEnd(bens);
        EXPECT_EQ(co_await bens.Mistakes(), "");
    });
}

TEST_F(BattleTest, KibbosFarAboveTheirOwnerDoNotAlwaysListen) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        Strengthen(*anna);
        // Set after the bonuses, far above what a new player can command. The draw of 0 from
        // Strengthen makes sure that the kibbo disobeys, and the added speed puts Anna's act
        // first, at index 0.
        KibboOf(*anna, 0).data.SetLevel(60);
        co_await BeginDuel();
        co_await Turn(annas.Attack(), bens.Attack());
        EXPECT_EQ(bens.acts.at(0)->type, eMPBattleActType::DISOBEY);
        // The act names the player as the attacker, not the kibbo that disobeyed.
        EXPECT_EQ(bens.acts.at(0)->attackerNetId, anna->playerId);
    });
}

TEST_F(BattleTest, ABotHasAWordBeforeAndAfter) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        Strengthen(*anna);
        const std::string botId = anna->room.bots.at(0)["bot_id"];
        co_await anna->Ask(FightBot{botId});
        co_await annas.Begin();
        EXPECT_EQ(anna->room.bots.at(0)["username"], annas.enemy.username);
        co_await anna->Ask(ReadyForBattleMove{annas.battleId});
        // The bot speaks once the player is ready for the first move, and again after the battle,
        // under the id it has in the room.
        EXPECT_EQ((co_await anna->Hear(ES_EMOTE_P2P))["player_id"], botId);
        while (!annas.isOver()) {
            co_await annas.Move(annas.outcome == CONTINUE ? annas.Attack() : MoveOf(annas, "NONE"));
            co_await annas.HearResult();
        }
        EXPECT_EQ(annas.outcome, WIN);
        EXPECT_EQ((co_await anna->Hear(ES_EMOTE_P2P))["player_id"], botId);
    });
}

// Programs fight day and night, and would in no time.
class PacedBattle : public BattleTest {
protected:
    // Writes the whole rules with three values changed. The server has to begin anew to go by
    // them, so the tests call Restart before they fight.
    PacedBattle() {
        Json::Value rules = GameServer::Config(settings, "rules").value();
        rules["battles"]["seconds"]["opening"] = rules["battles"]["seconds"]["act"] = kLong;
        rules["battles"]["paid_victories"] = 1;
        std::filesystem::create_directory(folder.path() / "config");
        std::ofstream(folder.path() / "config/rules.json") << rules;
    }
    static constexpr int kLong = 2;  // seconds
};

TEST_F(PacedBattle, NobodyFightsFasterThanOneCanSee) {
    settings.isWatched = true;
    Restart();
    server->schedule.Step(0);  // this machine may be slow
    // Made after the restart, since the fixture's own players were made for the server before it.
    const auto carl = NewPlayer();
    CrowdFighter carls(*carl);
    int results = 0;
    // Counts the results as they arrive, whether or not the test is waiting for one at that
    // moment.
    carl->onHeard = [&](const auto& event) { results += event.name == ES_BATTLE_TURN_RESULT; };
    Tell([&]() -> Task<void> {
        co_await carl->Enter("Carl");
        co_await carl->Ask(FightBot{carl->room.bots.at(0)["bot_id"]});
        co_await carls.Begin();
        for (int turn = 0; turn < 2 && !carls.isOver(); ++turn) {
            co_await carls.MoveAtRandom();
            // Carl sends himself an emote as a marker. A result sent earlier would have arrived
            // before it, so the count must still be that of the finished turns: 0 in the first
            // round, 1 in the second.
            co_await carl->Ask(EmoteToUser{carl->playerId, "smug"});
            co_await carl->Hear(ES_EMOTE_P2P);
            EXPECT_EQ(results, turn);
            // Ten times the 2 seconds of an act, which leaves enough time for the turn to be shown
            // and its result to be sent.
            server->schedule.Advance(kLong * 10);
            co_await carls.HearResult();
        }
    });
}

TEST_F(PacedBattle, OnlySoManyVictoriesADayArePaid) {
    std::string secret, playerId;
    int earned = 0;
    // Plays one battle on a freshly started server, each time as the same player: the first call
    // registers Carl, the later ones take over his secret and id. The experience it brought is
    // left in earned.
    const auto fight = [&](bool isTutorial) {
        Restart();
        const auto carl = NewPlayer();
        CrowdFighter carls(*carl);
        Tell([&]() -> Task<void> {
            if (secret.empty()) co_await carl->Register("Carl");
            else carl->secret = secret, carl->playerId = playerId;
            secret = carl->secret, playerId = carl->playerId;
            co_await carl->SignIn();
            co_await carl->Join("1");
            Strengthen(*carl);
            const int before = RecordOf(*carl).xp;
            if (isTutorial) co_await carl->Ask(FightCustomBattle{"GutterGladeFTUE1"});
            else co_await carl->Ask(FightBot{carl->room.bots.at(0)["bot_id"]});
            co_await FightToTheEnd(carls);
            EXPECT_EQ(carls.outcome, WIN);
            earned = RecordOf(*carl).xp - before;
        });
    };
    fight(false);
    EXPECT_GT(earned, 0);
    // The one paid victory of the day is used up. Since fight restarts the server, the count has
    // to come from storage.
    fight(true);
    EXPECT_EQ(earned, 0) << "also in a tutorial, and where the server began anew meanwhile";
    // Moves the stored day back by one, so that the paid victory belongs to yesterday, while the
    // server's clock is left alone.
    Rewrite("update paid_day set record = json_set(record, '$.day', json_extract(record, '$.day') - 1)");
    fight(true);
    EXPECT_GT(earned, 0) << "on another day";
}
