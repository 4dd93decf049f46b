/*
 * Plays battles on small tables of its own and checks what a turn does to health, attack points,
 * experience and outcome, and which messages are told. A scripted stage answers at once, so the
 * tests can read the results right after the call that chose a move, without running frames. Some
 * tests use the attack or the opponent's choice of a move directly, with no battle around them.
 * The last ones play many simulated careers and hold their figures within wide bounds.
 */
#include <gtest/gtest.h>

#include "campaign/battle/Battle.h"
#include "campaign/battle/Opponents.h"
#include "content/AttackDefs.h"
#include "content/BalanceDefs.h"
#include "content/ItemDefs.h"
#include "content/TrainerDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "profile/SaveDataController.h"
#include "tests/support/Rules.h"
#include "tools/battles/Balance.h"
#include "tools/battles/Diary.h"
#include "tools/battles/Pace.h"

namespace {

// Remembers what was said, and answers as told.
struct Script : BattleStage {
    std::vector<std::string> said;
    std::shared_ptr<KibboData> next;        // who comes out after a faint
    std::shared_ptr<KibboData> wantsToSwitch;
    // One past the last slot: the player keeps all four attacks.
    int forgottenSlot = 4;
    int switchPrompts = 0;

    bool Said(std::string_view id) const { return std::ranges::find(said, id) != said.end(); }

    // Ends without waiting for a frame, so the battle runs straight on to its next question or
    // choice.
    Steps Say(BattleMessage message) override {
        said.emplace_back(message.id);
        co_return;
    }
    Steps AskForNextKibbo(KibboReply answer) override {
        answer(next);
        co_return;
    }
    // Counted, because some tests are about whether the question comes at all. A null answer means
    // staying.
    Steps AskToSwitch(KibboReply answer) override {
        ++switchPrompts;
        answer(wantsToSwitch);
        co_return;
    }
    Steps AskForgottenAttack(std::shared_ptr<KibboData>, Reply<int> answer) override {
        answer(forgottenSlot);
        co_return;
    }
};

// Keeps the two events of a battle apart: the decision, and the end after everything has been
// told. With onDecided a test can look at the state in between.
struct Outcome : Component {
    std::vector<eBattleOutcomeType> decided, outcomes;
    std::function<void()> onDecided;
    void Decided(eBattleOutcomeType outcome, std::shared_ptr<KibboData>) {
        decided.push_back(outcome);
        if (onDecided) onDecided();
    }
    void Finished(eBattleOutcomeType outcome, std::shared_ptr<KibboData>) { outcomes.push_back(outcome); }
};

}  // namespace

// Battles between creatures of one plain species that know a few plain attacks. Chance always draws 0.5, so that no hit
// is critical and a damage of 1 to 1 stats is the same each time.
class BattleRules : public Rules {
protected:
    BattleRules() {
        draws = {0.5f};
        tables["KibboInfo"] = R"({
            "Plain": {"id": "Plain", "elementtype": "Paper", "hpbase": 60, "attackbase": 50, "defensebase": 50,
                      "speedbase": 50, "defeatedxp": 64, "attacks": "Hit:1, Hit:6, Nap:6"},
            "Stone": {"id": "Stone", "elementtype": "Rock", "hpbase": 60, "attackbase": 50, "defensebase": 50,
                      "speedbase": 50, "defeatedxp": 64, "attacks": "Hit:1"}})";
        // Power 9999 brings down any creature used here with one blow, and an accuracy of 0.1
        // misses while chance draws 0.5.
        tables["AttackInfo"] = R"({
            "Hit": {"id": "Hit", "element": "None", "pp": 10, "effects": "{Type:Hit, Power:40}"},
            "Knockout": {"id": "Knockout", "element": "None", "pp": 5, "effects": "{Type:Hit, Power:9999}"},
            "Snip": {"id": "Snip", "elementtype": "Scissors", "pp": 10, "effects": "{Type:Hit, Power:40}"},
            "Snips": {"id": "Snips", "elementtype": "Scissors", "pp": 10,
                      "effects": "{Type:Hit, Power:40},{Type:Hit, Power:40}"},
            "Both": {"id": "Both", "element": "None", "pp": 5,
                     "effects": "{Type:Hit, Power:9999},{Type:Hit, ToSelf:True, Power:9999}"},
            "Nap": {"id": "Nap", "element": "None", "pp": 10, "effects": "{Type:Stat, ToSelf:True, Stat:Defence, Power:1}"},
            "Miss": {"id": "Miss", "element": "None", "pp": 5, "effects": "{Type:Hit, Power:40, Accuracy:0.1}"},
            "MissThenNap": {"id": "MissThenNap", "element": "None", "pp": 5,
                "effects": "{Type:Hit, Power:40, Accuracy:0.1:True},{Type:Stat, ToSelf:True, Stat:Defence, Power:1}"},
            "KnockoutThenNap": {"id": "KnockoutThenNap", "element": "None", "pp": 5,
                "effects": "{Type:Hit, Power:9999},{Type:Stat, ToSelf:True, Stat:Defence, Power:1}"},
            "Drain": {"id": "Drain", "element": "None", "pp": 5, "effects": "{Type:Absorb, Power:40, Percent:0.5}"},
            "Poison": {"id": "Poison", "element": "None", "pp": 5, "effects": "{Type:Poison}"},
            "AttackStruggle": {"id": "AttackStruggle", "element": "None", "pp": 1, "effects": "{Type:Hit, Power:20}"}})";
        tables["SPBalanceBoostInfo"] = R"({"DEFAULT": {"attackboostendlevel": -1, "defenceboostendlevel": -1}})";
        // The definitions are set up from the tables, so these have to be filled first.
        KibboDefs::SetUp();
        AttackDefs::SetUp();
        ItemDefs::SetUp();
        BalanceDefs::SetUp();
        TrainerDefs::SetUp();
    }

    static std::shared_ptr<KibboData> Make(const char* attack, const char* species = "Plain") {
        auto kibboData = std::make_shared<KibboData>(species, 5, eIVSetUp::NONE, eEVSetUp::NONE, false);
        // The species brings attacks of its own along. They are taken away so that the named one
        // in slot 0 is all it knows; with an empty name it knows none.
        for (int slot = 0; slot < 4; ++slot) kibboData->RemoveAttackFromSlot(slot);
        if (*attack) kibboData->AddAttackToSlot(0, attack);
        return kibboData;
    }
    static std::shared_ptr<TrainerData> Trainer(KibboList kibboies, eTrainerType type = eTrainerType::DEFAULT) {
        auto trainer = std::make_shared<TrainerData>();
        trainer->type = type;
        trainer->kibboies = std::move(kibboies);
        return trainer;
    }
    // Puts each battle on a new scene object and points "battle" and "outcome" to it, so that a
    // test can play several in a row and Ended() speaks of the latest.
    Battle& Begin(KibboList party, std::shared_ptr<BattleOpponentAI> enemy) {
        save.player.partyKibboies = std::move(party);
        SceneObject& object = SceneObject::New("Battle");
        outcome = &object.Add<Outcome>();
        battle = &object.Add<Battle>(stage, Opponents::Player(), std::move(enemy), true);
        // Both listeners are added before the battle begins, so that no event is missed.
        battle->DecidedEvent.Add(outcome, &Outcome::Decided);
        battle->FinishedEvent.Add(outcome, &Outcome::Finished);
        battle->Begin();
        return *battle;
    }
    // Also checks that a battle ends at most once and that the decision and the end name the same
    // outcome. NONE means that it still goes on.
    eBattleOutcomeType Ended() const {
        EXPECT_LE(outcome->outcomes.size(), 1u);
        EXPECT_EQ(outcome->outcomes, outcome->decided);
        return outcome->outcomes.empty() ? eBattleOutcomeType::NONE : outcome->outcomes.front();
    }

    Engine engine;
    SaveDataController save;
    TestSurroundings game;
    Script stage;
    Battle* battle = nullptr;
    Outcome* outcome = nullptr;
};

TEST_F(BattleRules, TheFasterOneActsFirst) {
    // Either blow would decide the battle, so the winner is whoever acted first. At equal speed,
    // 10 to 10, that is the player.
    for (const auto& [ownSpeed, theirSpeed, won] : {std::tuple{10, 10, true}, {11, 10, true}, {9, 10, false}}) {
        auto own = Make("Knockout"), theirs = Make("Knockout");
        own->speedStat = ownSpeed;
        theirs->speedStat = theirSpeed;
        Begin({own}, std::make_shared<BattleOpponentAI>(theirs)).ChooseAttack(0);
        EXPECT_EQ(Ended(), won ? eBattleOutcomeType::PLAYER_WON : eBattleOutcomeType::PLAYER_LOST) << ownSpeed;
        EXPECT_EQ(own->isFainted(), !won);
        EXPECT_EQ(theirs->isFainted(), won);  // who beat the player is whole again
        EXPECT_FALSE(battle->isChoosing());
    }
}

TEST_F(BattleRules, EffectsFollowEachOther) {
    const struct {
        const char* attack;
        bool saysMissed, hurts;
        float defence;
    } cases[] = {{"Miss", true, false, 0}, {"MissThenNap", false, false, 1}, {"Hit", false, true, 0}};
    // A lone miss is told and changes nothing. In "MissThenNap" the second effect follows in spite
    // of the miss, and no miss is told.
    for (const auto& c : cases) {
        stage.said.clear();
        auto own = Make(c.attack), theirs = Make("Nap");
        Begin({own}, std::make_shared<BattleOpponentAI>(theirs)).ChooseAttack(0);
        EXPECT_EQ(stage.Said("BATTLE_ATTACK_MISSED"), c.saysMissed) << c.attack;
        EXPECT_EQ(theirs->hp < theirs->hpStat, c.hurts) << c.attack;
        EXPECT_EQ(own->defenceModifier, c.defence) << c.attack;
        // The use costs one point, whether the attack hits or not.
        EXPECT_EQ(own->attackPPs[0], AttackDefs::GetData(c.attack)->pp - 1);
    }
    auto own = Make("KnockoutThenNap");
    // The target falls to the first effect, and the trainer's second creature keeps this from
    // being the end of the battle.
    Begin({own}, std::make_shared<BattleOpponentAI>(Trainer({Make("Nap"), Make("Nap")}))).ChooseAttack(0);
    EXPECT_EQ(own->defenceModifier, 1);  // what helps the attacker still happens

    own = Make("Drain");
    auto theirs = Make("Nap");
    // Leaves room to heal, as a creature in full health could not show what it has absorbed.
    own->SetHP(1);
    Begin({own}, std::make_shared<BattleOpponentAI>(theirs)).ChooseAttack(0);
    // Half of the damage comes back, rounded up: a damage of 7 heals (7 + 1) / 2 = 4, from 1 to 5.
    EXPECT_EQ(own->hp, 1 + (theirs->hpStat - theirs->hp + 1) / 2);
}

TEST_F(BattleRules, NobodyShrugsOffTheirLastBlow) {
    const struct {
        const char* attack;
        bool isLast;
        const char* verdict;
    } cases[] = {{"Snip", false, "BATTLE_ATTACK_NOT_VERY_EFFECTIVE"},
                 {"Snip", true, "BATTLE_ATTACK_NOT_VERY_EFFECTIVE_FAINTED"},
                 {"Snips", false, "BATTLE_ATTACK_MULTI_NOT_VERY_EFFECTIVE"},
                 {"Snips", true, "BATTLE_ATTACK_NOT_VERY_EFFECTIVE_FAINTED"}};
    for (const auto& c : cases) {
        stage.said.clear();
        auto theirs = Make("Nap", "Stone");
        // With one point left even a weak blow is the last. Of the two blows of "Snips" the first
        // is then enough, so the verdict is the one for a single attack.
        if (c.isLast) theirs->SetHP(1);
        Begin({Make(c.attack)}, std::make_shared<BattleOpponentAI>(theirs)).ChooseAttack(0);
        // Goes through the verdicts of all cases, so the others are proven silent too. Two cases
        // share a verdict, which is why the texts are compared and not the rows.
        for (const auto& each : cases)
            EXPECT_EQ(stage.Said(each.verdict), std::string_view(each.verdict) == c.verdict) << c.attack;
    }
}

TEST_F(BattleRules, WhatCameOfNothingIsToldSo) {
    auto own = Make("Nap");
    // The opponent's attack misses at this draw, so nothing but the player's own effect changes
    // anything.
    Begin({own}, std::make_shared<BattleOpponentAI>(Make("Miss"))).ChooseAttack(0);
    EXPECT_TRUE(stage.Said("BATTLE_ATTACK_BUFF"));
    stage.said.clear();
    // At the limit the same attack still takes its turn, but another message tells that nothing
    // came of it.
    own->defenceModifier = KibboDefs::kBattleModifierMax;
    battle->ChooseAttack(0);
    EXPECT_TRUE(stage.Said("BATTLE_ATTACK_BUFF_LIMIT"));
    EXPECT_FALSE(stage.Said("BATTLE_ATTACK_BUFF"));

    // In full health, which the missing opponent cannot change, there is nothing to fill up, and
    // again a message of its own says so.
    Begin({Make("Drain")}, std::make_shared<BattleOpponentAI>(Make("Miss"))).ChooseAttack(0);
    EXPECT_TRUE(stage.Said("BATTLE_ATTACK_ABSORB_FULL"));
    EXPECT_FALSE(stage.Said("BATTLE_ATTACK_ABSORB"));
}

// As a server gathers them.
TEST_F(BattleRules, AnAttackTellsWhatEachEffectHasDone) {
    // Goes through an attack without a battle or a stage: Next() carries out one effect per call
    // and returns nothing once all are done.
    const auto run = [](const char* attack, KibboData& own, KibboData& theirs) {
        AttackRun run(own, theirs, *AttackDefs::GetData(attack));
        std::vector<AttackOutcome> outcomes;
        while (const auto outcome = run.Next()) outcomes.push_back(*outcome);
        EXPECT_TRUE(run.isOver());
        return outcomes;
    };
    auto own = Make("Drain"), theirs = Make("Nap", "Stone");
    own->SetHP(1);
    auto outcomes = run("Drain", *own, *theirs);
    ASSERT_EQ(outcomes.size(), 1u);
    EXPECT_EQ(outcomes[0].damage, theirs->hpStat - theirs->hp);
    // The amount is what the attacker really gained, starting from 1 point.
    EXPECT_EQ(outcomes[0].amount, own->hp - 1);
    EXPECT_TRUE(outcomes[0].changesAttacker() && outcomes[0].changesDefender());

    outcomes = run("MissThenNap", *own, *theirs);
    ASSERT_EQ(outcomes.size(), 2u);
    // A miss is an outcome as well, so the list has one entry for each effect of the attack.
    EXPECT_FALSE(outcomes[0].isAccurate || outcomes[0].changesDefender());
    EXPECT_EQ(outcomes[1].stat, "Defence");
    EXPECT_TRUE(outcomes[1].changesAttacker() && !outcomes[1].changesDefender());

    own->isParalysed = true;
    // At this draw the paralysed creature does not get to act. Its points are still full: the
    // failed start costs none, and neither did the run of the same attack above.
    draws = {0.1f};
    EXPECT_FALSE(AttackRun(*own, *theirs, *AttackDefs::GetData("Drain")).TryStart());
    EXPECT_EQ(own->attackPPs[0], AttackDefs::GetData("Drain")->pp);
}

TEST_F(BattleRules, PoisonHurtsAtTheEndOfEachTurn) {
    auto own = Make("Poison"), theirs = Make("Nap");
    Begin({own}, std::make_shared<BattleOpponentAI>(theirs)).ChooseAttack(0);
    // A tenth of the full health, rounded down, but at least 1: 24 gives 2, and 9 would give 1
    // instead of 0. The first tick comes in the very turn of the poisoning.
    const int tick = std::max(1, theirs->hpStat / 10);
    EXPECT_EQ(theirs->hp, theirs->hpStat - tick);
    // The attack itself does no damage, so the last point can only go to the poison, and that
    // counts as a win.
    theirs->SetHP(1);
    battle->ChooseAttack(0);
    EXPECT_EQ(Ended(), eBattleOutcomeType::PLAYER_WON);
}

TEST_F(BattleRules, WhoHasNothingLeftStruggles) {
    auto own = Make("Hit"), theirs = Make("");
    // An attack without points is refused: the call returns false and the turn is not spent, so
    // the player can still choose the struggle. The opponent was made without any attack, so
    // neither side has anything else left.
    own->attackPPs[0] = 0;
    Begin({own}, std::make_shared<BattleOpponentAI>(theirs));
    EXPECT_FALSE(battle->ChooseAttack(0));
    EXPECT_TRUE(battle->isChoosing());
    battle->ChooseStruggle();
    EXPECT_LT(theirs->hp, theirs->hpStat);
    EXPECT_LT(own->hp, own->hpStat);
}

TEST_F(BattleRules, TheComputersAttacksRunOutToo) {
    auto theirs = Make("Hit");
    theirs->AddAttackToSlot(1, "Nap");
    // Slots without an attack hold -1. Two turns use up the two single points in either order, so
    // the message must not come before the third turn.
    theirs->attackPPs = {1, 1, -1, -1};
    Begin({Make("Nap")}, std::make_shared<BattleOpponentAI>(theirs)).ChooseAttack(0);
    battle->ChooseAttack(0);
    EXPECT_EQ(theirs->attackPPs, std::vector({0, 0, -1, -1}));
    EXPECT_FALSE(stage.Said("BATTLE_PLAYER_OUT_OF_PP"));
    battle->ChooseAttack(0);
    EXPECT_TRUE(stage.Said("BATTLE_PLAYER_OUT_OF_PP"));
}

TEST_F(BattleRules, WhenBothFallThePlayerNeedsSomebodyLeft) {
    auto second = Make("Hit"), theirSecond = Make("Nap");
    // Both sides lose their first creature in the same turn and have a second. The player has to
    // name a successor anyway, so the question whether to switch is left out.
    stage.next = second;
    Begin({Make("Both"), second}, std::make_shared<BattleOpponentAI>(Trainer({Make("Nap"), theirSecond})))
        .ChooseAttack(0);
    EXPECT_EQ(battle->player().currentKibboData, second);
    EXPECT_EQ(battle->enemy().currentKibboData, theirSecond);
    EXPECT_EQ(stage.switchPrompts, 0);
    EXPECT_TRUE(battle->isChoosing());

    // With nobody left on either side the player has lost, although the opponent fell as well.
    Begin({Make("Both")}, std::make_shared<BattleOpponentAI>(Make("Nap"))).ChooseAttack(0);
    EXPECT_EQ(Ended(), eBattleOutcomeType::PLAYER_LOST);
}

TEST_F(BattleRules, NobodyBeginsWithoutACreatureThatCanStand) {
    auto own = Make("Hit"), theirs = Make("Hit");
    // Both sides come with nobody who could stand. Beginning the battle heals them, a trainer's
    // creature like the player's.
    own->SetHP(0);
    theirs->SetHP(0);
    Begin({own}, std::make_shared<BattleOpponentAI>(Trainer({theirs})));
    EXPECT_EQ(own->hp, own->hpStat);
    EXPECT_EQ(theirs->hp, theirs->hpStat);
    EXPECT_TRUE(battle->isChoosing());
}

TEST_F(BattleRules, ThePlayerMayAnswerTheNextOpponent) {
    auto first = Make("Knockout"), second = Make("Hit");
    // The question comes when the trainer's next creature is about to follow. The script's answer
    // is still null, so the first one stays.
    Begin({first, second}, std::make_shared<BattleOpponentAI>(Trainer({Make("Nap"), Make("Nap")}))).ChooseAttack(0);
    EXPECT_EQ(stage.switchPrompts, 1);
    EXPECT_EQ(battle->player().currentKibboData, first);

    stage.wantsToSwitch = second;
    // It has fought already and is made whole before it goes into another battle.
    first->ReviveFull();
    Begin({first, second}, std::make_shared<BattleOpponentAI>(Trainer({Make("Nap"), Make("Nap")}))).ChooseAttack(0);
    EXPECT_EQ(battle->player().currentKibboData, second);

    // Nobody else can: no question.
    stage.switchPrompts = 0;
    Begin({Make("Knockout")}, std::make_shared<BattleOpponentAI>(Trainer({Make("Nap"), Make("Nap")}))).ChooseAttack(0);
    EXPECT_EQ(stage.switchPrompts, 0);
}

TEST_F(BattleRules, ATrainerActsBeforeThePlayerGetsAway) {
    const auto run = [] { return std::make_unique<BattleMove>(eBattleMoveType::RUN); };
    auto own = Make("Hit");
    // The trainer's blow lands before the player is gone, so running costs health here.
    Begin({own}, std::make_shared<BattleOpponentAI>(Trainer({Make("Hit")}))).Choose(run());
    EXPECT_EQ(Ended(), eBattleOutcomeType::PLAYER_RAN);
    EXPECT_LT(own->hp, own->hpStat);

    // If that blow takes the player's last creature, the battle is lost instead of left; with a
    // second one in the party the escape still succeeds.
    Begin({Make("Hit")}, std::make_shared<BattleOpponentAI>(Trainer({Make("Knockout")}))).Choose(run());
    EXPECT_EQ(Ended(), eBattleOutcomeType::PLAYER_LOST);
    Begin({Make("Hit"), Make("Hit")}, std::make_shared<BattleOpponentAI>(Trainer({Make("Knockout")}))).Choose(run());
    EXPECT_EQ(Ended(), eBattleOutcomeType::PLAYER_RAN);

    own = Make("Hit");
    // A wild creature gets no such blow: even its "Knockout" leaves the player untouched.
    Begin({own}, std::make_shared<BattleOpponentAI>(Make("Knockout"))).Choose(run());
    EXPECT_EQ(own->hp, own->hpStat);

    // Whether running is allowed, or has to be confirmed first, depends on the type of trainer.
    const std::pair<eTrainerType, Battle::eRun> cases[] = {{eTrainerType::DEFAULT, Battle::eRun::ASK},
                                                          {eTrainerType::GYM_LEADER, Battle::eRun::GYM_LEADER},
                                                          {eTrainerType::COUNCIL_MEMBER, Battle::eRun::COUNCIL}};
    for (const auto& [type, answer] : cases) {
        EXPECT_EQ(Begin({Make("Hit")}, std::make_shared<BattleOpponentAI>(Trainer({Make("Hit")}, type))).CanRun(),
                  answer);
    }
}

TEST_F(BattleRules, FightersShareTheExperience) {
    auto first = Make("Nap"), second = Make("Knockout"), idle = Make("Hit");
    first->level = second->level = idle->level = 40;
    // All three start exactly at the target of level 40, so one number is enough to measure what
    // each has gained.
    const int before = first->xp = second->xp = idle->xp = KibboDefs::GetXPTarget(40);
    auto theirs = Make("Nap");
    // Three turns: the first creature fights, the second takes its place, and the second strikes
    // the only blow. The third never comes out.
    Begin({first, second, idle}, std::make_shared<BattleOpponentAI>(theirs)).ChooseAttack(0);
    battle->Choose(std::make_unique<BattleSwitchMove>(second));
    battle->ChooseAttack(0);
    const int total = KibboDefs::GetXPEarned(*second, *theirs, true);
    // Who finishes the battle gets three quarters, who fought before gets a quarter, each rounded
    // down: of 10 points, 7 and 2.
    EXPECT_EQ(second->xp - before, total * 3 / 4);
    EXPECT_EQ(first->xp - before, total / 4);
    EXPECT_EQ(idle->xp, before);
}

TEST_F(BattleRules, WhatAWinBringsHoldsBeforeAnythingIsTold) {
    auto own = Make("Knockout");
    own->isPoisoned = true;
    const int before = own->xp;
    Begin({own}, std::make_shared<BattleOpponentAI>(Make("Hit")));
    // Stays 0 if the decision is never told, so the check for more than 0 also proves that the
    // callback has run.
    int booked = 0;
    outcome->onDecided = [&] {
        booked = own->xp - before;
        // At the decision the poison is already gone and the experience already added, while the
        // faint has not been told yet. Somebody who leaves during the messages thus loses nothing.
        EXPECT_FALSE(own->isPoisoned);
        EXPECT_FALSE(stage.Said("BATTLE_FAINTED"));
    };
    battle->ChooseAttack(0);
    EXPECT_EQ(Ended(), eBattleOutcomeType::PLAYER_WON);
    EXPECT_GT(booked, 0);
    // The messages that follow must not add the experience a second time.
    EXPECT_EQ(own->xp - before, booked);
}

// Nobody has to come out against an opponent who has nobody left, or can run from one.
TEST_F(BattleRules, AnOpponentWhoFallsWithTheirLastIsBeaten) {
    for (const bool runs : {false, true}) {
        auto theirs = Make("Both");
        // Fast enough to strike first, so both creatures fall before the player's own move, be it
        // an attack or the escape. The player has another creature and the trainer has none, which
        // makes it a win in both cases.
        theirs->speedStat = 99;
        Begin({Make("Hit"), Make("Hit")}, std::make_shared<BattleOpponentAI>(Trainer({theirs})));
        if (runs) battle->Choose(std::make_unique<BattleMove>(eBattleMoveType::RUN));
        else battle->ChooseAttack(0);
        EXPECT_EQ(Ended(), eBattleOutcomeType::PLAYER_WON) << runs;
    }
}

TEST_F(BattleRules, ANewAttackTakesAFreeSlotOrAnother) {
    // Slot 4 refuses to forget anything and slot 0 gives up the first attack.
    for (const auto& [slot, expected] : {std::pair{4, "Knockout"}, {0, "Nap"}}) {
        stage.forgottenSlot = slot;
        auto own = Make("Knockout");
        // Together with Make() this fills slots 0 to 2 and leaves slot 3 free. Level 6 brings two
        // attacks: "Hit" takes the free slot without a question, and only "Nap" needs another to
        // go.
        for (int i = 1; i < 3; ++i) own->AddAttackToSlot(i, "Knockout");
        // One point short of level 6, so that any gain from the win is enough.
        own->xp = KibboDefs::GetXPTarget(6) - 1;
        Begin({own}, std::make_shared<BattleOpponentAI>(Make("Nap"))).ChooseAttack(0);
        EXPECT_EQ(own->level, 6);
        EXPECT_EQ(own->attackIDs[3], "Hit");
        EXPECT_EQ(own->attackIDs[0], expected);
    }
}

TEST_F(BattleRules, TheFaintedAreHealedBeforeABattle) {
    auto own = Make("Hit");
    own->SetHP(0);
    EXPECT_TRUE(Begin({own}, std::make_shared<BattleOpponentAI>(Make("Hit"))).isChoosing());
    EXPECT_EQ(own->hp, own->hpStat);
}

TEST_F(BattleRules, TrainersUseWhatTheyCarry) {
    const struct {
        const char* what;
        ItemCounts items;
        float health;
        bool hasFriend;
        const char* used;
    } cases[] = {{"healthy", {{"ItemSerum", 1}}, 1, true, ""},
                 {"weak", {{"ItemSerum", 1}}, .2f, true, "ItemSerum"},
                 {"who could revive thinks of nothing else", {{"ItemSerum", 1}, {"ItemVitrolix", 1}}, .2f, true, ""},
                 {"far too strong an item", {{"ItemSensationalSerum", 1}}, .2f, true, ""},
                 {"but for the last one", {{"ItemSensationalSerum", 1}}, .2f, false, "ItemSensationalSerum"}};
    for (const auto& c : cases) {
        auto weak = Make("Hit");
        // Set by hand so that the share of health is known: .2 of 24 is 4.8, cut to 4 points.
        weak->hpStat = 24;
        weak->SetHP(static_cast<int>(24 * c.health));
        auto trainer = Trainer({weak});
        // A second creature changes the choice: the strong serum is held back while there is one,
        // and used for the last.
        if (c.hasFriend) trainer->kibboies.push_back(Make("Hit"));
        trainer->items = c.items;
        BattleOpponentAI side(trainer);
        // No battle is running, so the test itself names the two creatures facing each other
        // before it asks for a move.
        side.currentKibboData = weak;
        side.SetEnemyKibbo(Make("Hit"));
        side.RefreshMove();
        EXPECT_EQ(side.move->id, c.used) << c.what;
    }
}

TEST_F(BattleRules, TheClevererTrainersSwitch) {
    // The trainer's "Stone" is of Rock and faces "Plain", which is of Paper; the other one is
    // "Plain" too and would stand better.
    auto weak = Make("Hit", "Stone"), strong = Make("Hit");
    for (const auto& [type, switches] : {std::pair{eTrainerType::DEFAULT, false}, {eTrainerType::GYM_LEADER, true}}) {
        BattleOpponentAI side(Trainer({weak, strong}, type));
        side.currentKibboData = weak;
        side.SetEnemyKibbo(Make("Hit"));
        int switched = 0;
        for (int turn = 0; turn < 5; ++turn) {
            // The move is chosen but not carried out, so "Stone" stays out and has the same reason
            // to leave on all five turns. The count thus shows how often the trainer gives in to
            // it.
            side.RefreshMove();
            switched += side.hasMove(eBattleMoveType::SWITCH);
        }
        EXPECT_EQ(switched, switches ? 2 : 0);  // at once, and again after four other moves
    }
}

// Thousands of battles as the campaign offers them. The career throws when one hangs or breaks a rule. What careers
// come to on average is known better from many of them (tools/battles); so few say less, and the bounds are wider here.
class Campaign : public Rules {
protected:
    Campaign() {
        // Chance is set free again: with fixed draws, many battles would say no more than a few.
        Random::Override = nullptr;
        Career::SetUpTables();
    }

    Engine engine;
    SaveDataController save;
};

TEST_F(Campaign, IsNeitherEasyNorHopeless) {
    Balance balance;
    balance.Play(8);
    constexpr int kEnough = 80;
    for (const eTrainerType opponent : Balance::kOpponents) {
        const int least = opponent == eTrainerType::DEFAULT ? 75 : 45;
        // For ordinary trainers 100 percent means no upper bound; the stronger opponents must win
        // now and then.
        const int most = opponent == eTrainerType::DEFAULT ? 100 : 97;
        Balance::Score all;
        for (std::size_t step = 0; step < std::size(Balance::kSteps); ++step) {
            const auto& score = balance.ScoreOf(step, opponent);
            all.fought += score.fought;
            all.won += score.won;
            // Fewer than 80 battles say too little on their own. They have been added to the sum
            // before this, so they still count in the total below.
            if (score.fought < kEnough) continue;
            EXPECT_GE(score.percent(), least) << Balance::kSteps[step] << " badges, opponent " << int(opponent);
            EXPECT_LE(score.percent(), most) << Balance::kSteps[step] << " badges, opponent " << int(opponent);
        }
        EXPECT_GE(all.percent(), least) << int(opponent);
        EXPECT_LE(all.percent(), most) << int(opponent);
    }
}

TEST_F(Campaign, IsBriskForWhoReads) {
    Pace pace;
    pace.Play(16);
    Pace::Band all;
    // The last entry of kBands is left out.
    for (std::size_t index = 0; index + 1 < std::size(Pace::kBands); ++index) {
        const int badges = Pace::kBands[index];
        const Pace::Band& band = pace.band(index);
        EXPECT_LT(band.trainerSeconds / band.trainers, badges < 20 ? 80 : 85) << badges << " badges";
        EXPECT_LT(Pace::Band::Percent(band.longWaits, band.news), 10) << "nothing new from " << badges << " badges on";
        // Coupons per hour: 10 of them in 7200 seconds would be 5, which is enough.
        EXPECT_GT(3600 * band.coupons / band.seconds, 4) << badges << " badges";
        // Leaders and lost worlds are judged over all these bands together, not band by band.
        all.leaders += band.leaders;
        all.leadersBeaten += band.leadersBeaten;
        all.worldsLost += band.worldsLost;
    }
    EXPECT_GT(Pace::Band::Percent(all.leadersBeaten, all.leaders), 86);
    EXPECT_LT(Pace::Band::Percent(all.leadersBeaten, all.leaders), 97);
    EXPECT_LT(all.worldsLostPercent(), 15);
}

TEST_F(Campaign, GivesSomethingToLookForwardToUntilTheEnd) {
    constexpr int kCareers = 12;
    Diary diary;
    diary.Play(kCareers, Balance::kMostBadges);
    Diary::HalfHour late;
    for (const Diary::HalfHour& page : diary.halfHours()) {
        // Leaves out the half hours in which the careers have fewer than 8 badges on average.
        if (page.Each(page.badges) < 8) continue;
        // The careers are summed along with the rest, so that the averages below are taken over
        // all the late half hours at once and not from averages of averages.
        late.careers += page.careers;
        late.withoutCapsule += page.withoutCapsule;
        late.greatCapsules += page.greatCapsules;
        late.coins += page.coins;
        late.coinsEarned += page.coinsEarned;
        late.wishes += page.wishes;
        late.longPauses += page.longPauses;
        late.trainers += page.trainers;
        late.trainerSeconds += page.trainerSeconds;
        late.trainerTaps += page.trainerTaps;
    }
    EXPECT_LT(late.Each(late.withoutCapsule), .1);
    // More than one for each career over its whole late part, not for each half hour.
    EXPECT_GT(late.greatCapsules, kCareers);
    EXPECT_GT(late.Each(late.wishes), 1);
    EXPECT_LT(late.coins, late.coinsEarned) << "coins lie idle";
    EXPECT_LT(late.Each(late.longPauses), .25);
    EXPECT_LT(late.EachTrainer(late.trainerSeconds), 60);
    EXPECT_LT(late.EachTrainer(late.trainerTaps), 40);
    // For the last opponent of the council, fewer than four battles per career on average: less
    // than 48 for the 12 careers.
    EXPECT_LT(diary.council().back().fought, 4 * kCareers) << "the last battle can hardly be won";
}
