/*
 * Fights online battles through the real screens and checks refused moves, announced pauses, the
 * order of turns, questions left open and the way back to the world. The fixture signs in, opens
 * the world, starts a fight and waits for the word Run, so a test begins at the choice of a move.
 * From there a test either sends moves through the battle API and waits for what follows, or has
 * Tell write a finished turn into that same API object and raise its event. The last tests also
 * watch single frames and put a relay between game and server to make answers slow.
 */
#include <gmock/gmock.h>

#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPBattleOpponent.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "tests/support/DarkStage.h"
#include "tests/support/HttpRelay.h"

using testing::ElementsAre;

// Against a wild Kibbo if not said otherwise, with the player's own server.
class OnlineBattle : public testing::Test {
protected:
    // WaitFor's assertion leaves only WaitFor, but GoogleTest skips the body of a test whose
    // constructor failed fatally, so no test goes on without its fight.
    explicit OnlineBattle(const std::string& opponent = "wild") {
        game.Do("online Ulf");
        game.Do("open MPWorldState");
        game.Step(1);
        game.Do("fight " + opponent);
        ExpectStillnessInTheDark(game, *App::states->Get("MPBattleState"));
        WaitFor("Run");
    }
    // The quotes on both sides make the whole text match: "Run" doesn't find "Running".
    bool Shows(const std::string& text) { return game.Do("tree").find('"' + text + '"') != std::string::npos; }
    void WaitFor(const std::string& text) {
        // Gives up after 30 seconds of the game's clock, which is 120 steps.
        for (double time = 0; time < 30 && !Shows(text); time += .25) game.Step(.25);
        ASSERT_TRUE(Shows(text)) << text;
        game.Step(.5);
    }
    // A turn that costs the wild Kibbo hit points, as if the server told it.
    void Tell(eMPBattleTurnResult result, int hpLeft) {
        auto act = std::make_shared<MPBattleActData>(eMPBattleActType::POISONED);
        act->attackerNetId = player().opponentData->netId;
        act->defenderNetId = enemy().opponentData->netId;
        // The hit points are what is left, not what is lost: 12 and then 7 means that the second
        // turn cost 5.
        act->defenderKibboDataDicts = {{{"owned_kibbo_id", enemy().currentKibboData->netId}, {"hp", hpLeft}}};
        battle.turnResult = result;
        battle.turnActDatas = {act};
        battle.turnPlayerData = battle.turnEnemyData = std::make_shared<MPBattleTurnOpponentData>();
        // The event carries no arguments, so whoever listens finds the turn in the API's fields
        // and in its list. Both must be filled before the event is raised.
        battle.turns.push_back({result, battle.turnActDatas, battle.turnPlayerData, battle.turnEnemyData});
        battle.TurnResultEvent();
    }
    static const MPBattleOpponent& player() { return *MPSharedStateInfo::battleInfo->player; }
    static const MPBattleOpponent& enemy() { return *MPSharedStateInfo::battleInfo->enemy; }

    TestGame game;
    // Members are built in the order of their declaration, so App::net is read only once the game
    // is there.
    NetworkBattleAPI& battle = *App::net->battle;
};

TEST_F(OnlineBattle, ARefusedMoveOpensTheChoiceAgain) {
    const std::string kibbo = player().currentKibboData->netId;
    battle.SelectMove(eMPBattleMoveType::ATTACK, kibbo, "AttackOfNobody");
    WaitFor("Run");
    // Run goes the same way as the refused attack. Only if the choice is really open again does it
    // lead to the world.
    battle.SelectMove(eMPBattleMoveType::RUN, kibbo);
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

// As other servers may want one; the player's own has none.
TEST_F(OnlineBattle, APauseIsAnnouncedWithItsLength) {
    const auto says = [this](const std::string& text) { return game.Do("tree").find(text) != std::string::npos; };
    // One and two, so that both "1 turn" and "2 turns" are read below. They are set before the
    // screens that tell of them open.
    battle.moveCooldowns.future[eMPBattleMoveType::SWITCH] = 1;
    battle.moveCooldowns.future[eMPBattleMoveType::ITEM] = 2;
    game.TapText("Switch");
    ASSERT_TRUE(game.Reach("MPPartyState"));
    game.Step(2);
    EXPECT_TRUE(says("1st switch. After it, no switching for 1 turn.")) << game.Do("tree");
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MPBattleState"));
    game.Step(2);
    game.TapText("Bag");
    ASSERT_TRUE(game.Reach("MPBagState"));
    game.Step(2);
    EXPECT_TRUE(says("1st item. Then the bag rests for 2 turns.")) << game.Do("tree");
}

// The server decides without a player who takes too long to watch.
TEST_F(OnlineBattle, TurnsThatComeDuringAnotherAreToldInTheirOrder) {
    // A share of its own keeps the data alive for the loop, even if the end of the battle lets go
    // of it.
    const std::shared_ptr<MPOpponentKibboData> wild = enemy().currentKibboData;
    std::vector<int> seen;
    Tell(eMPBattleTurnResult::CONTINUE, 12);
    game.Step(.5);
    // These two come while the first turn is still being told, and the last of them ends the
    // battle.
    Tell(eMPBattleTurnResult::CONTINUE, 7);
    Tell(eMPBattleTurnResult::FORCE_END, 3);
    for (double time = 0; time < 40 && TestGame::Current() == "MPBattleState"; time += .25) {
        // Notes hit points only when they change. A turn that was skipped or told together with
        // the next would be missing from the list, and a first turn not yet told would put the
        // full hit points at its front.
        if (seen.empty() || seen.back() != wild->hp) seen.push_back(wild->hp);
        game.Step(.25);
    }
    EXPECT_THAT(seen, ElementsAre(12, 7, 3));
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

TEST_F(OnlineBattle, ATurnAnswersAnOpenQuestionWithNo) {
    game.TapText("Run");
    game.Step(.5);
    ASSERT_EQ(TestGame::Current(), "GenericPopupState");
    // The turn comes while the game still asks whether to run. The question has to go without
    // being answered with yes, for then the battle would be over.
    Tell(eMPBattleTurnResult::CONTINUE, 5);
    EXPECT_TRUE(game.Reach("MPBattleState"));
    game.Step(1);
    EXPECT_EQ(enemy().currentKibboData->hp, 5);
}

// In the dark on the way back nothing blinks, but whom the server keeps waiting there is told so.
TEST_F(OnlineBattle, TheWayBackToTheWorldTellsOnlyOfLongWaits) {
    game.Do("patience 9");  // the server answers at once, however busy the machine is
    battle.SelectMove(eMPBattleMoveType::RUN, player().currentKibboData->netId);
    bool isTold = false;
    const auto follow = [&] {
        game.driver().Step(Driver::kFrame);
        // Once true it stays true, and every frame is looked at, so even a sign that blinks for a
        // single frame is caught.
        isTold |= game.Do("tree LoadingScreen/Picture").find("Picture") != std::string::npos;
    };
    while (TestGame::Current() != "MPWorldState" || !App::states->currentState()->isInputActive) follow();
    EXPECT_FALSE(isTold);

    game.Step(1);
    game.Do("fight wild");
    WaitFor("Run");
    std::string& server = NetworkDefs::servers.game;
    // Takes the port from behind the last colon, since the first one belongs to "http:". The relay
    // must learn the real port before the next line puts its own in the same string.
    HttpRelay relay(std::stoi(server.substr(server.rfind(':') + 1)));
    server = "http://127.0.0.1:" + std::to_string(relay.port());
    game.Do("patience .033");
    relay.HoldUp("/session/room-details", 3);
    relay.Step(0);
    battle.SelectMove(eMPBattleMoveType::RUN, player().currentKibboData->netId);
    const auto wait = [&](const auto& isOver) {
        // The relay and the game take turns, frame by frame, so an answer can be held back while
        // the game goes on drawing.
        for (double time = 0; time < 60 && !isOver(); time += Driver::kFrame) relay.Step(Driver::kFrame), follow();
        return isOver();
    };
    EXPECT_TRUE(wait([&] { return isTold; }));
    EXPECT_TRUE(wait([] { return TestGame::Current() == "MPWorldState" && App::states->currentState()->isInputActive; }));
    game.Step(.5);
    // What was seen during the wait would otherwise count here too.
    isTold = false;
    follow();
    EXPECT_FALSE(isTold) << "the world is there";
}

class OnlineBattleWithBot : public OnlineBattle {
protected:
    // TEST_F builds its fixture without arguments, so another opponent needs a class of its own.
    OnlineBattleWithBot() : OnlineBattle("bot") {}
};

TEST_F(OnlineBattleWithBot, KeysReachFeelingsButHurryTurns) {
    const auto showFeelings = [this] {
        for (const char* key : {"Up", "Up", "Return"}) {
            game.Do(std::string("key ") + key);
            game.Step(.3);
        }
        return game.Do("tree").find("EmoteBar/Close") != std::string::npos;
    };
    EXPECT_TRUE(showFeelings());
    game.Do("key Return");
    game.Step(.5);
    Tell(eMPBattleTurnResult::CONTINUE, 5);
    game.Step(.5);
    // The same three keys as before, but now during a turn. The bar from the first time must be
    // gone as well, or it would be found here.
    EXPECT_FALSE(showFeelings());
}
