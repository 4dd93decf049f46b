/*
 * Plays battles in simulated time and checks how fast turns pass, which texts stay readable and
 * what keys and taps choose. The fixture's constructor opens a battle and waits until MainMenu is
 * in, so a test can act from its first line. From there commands go in through game.Do, time
 * passes through game.Step, and WaitFor joins the two by stepping until a menu is in. The battle,
 * the player's party, the clock and the keys are shared outside the fixture, so tests change them
 * directly and the destructor lets go of the keys.
 */
#include <gtest/gtest.h>

#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "battle/stage/BattleMoveAnimation.h"
#include "campaign/battle/BattleState.h"
#include "campaign/battle/Opponents.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/input/Input.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "profile/PlayerDefs.h"
#include "tests/support/DarkStage.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

// A battle that nobody wins soon, waiting for the player's first move. Against a wild Kibbo or a trainer's three.
class BattlePace : public testing::Test {
protected:
    // The choice of opponent is a constructor argument because the battle is opened right here,
    // before a derived fixture's own body runs.
    explicit BattlePace(bool isAgainstTrainer = false) {
        game.Do("sample");
        Begin(isAgainstTrainer);
    }
    // Keys are held in static state, so one that a test leaves down would still be down in the
    // next.
    ~BattlePace() override { Input::Clear(); }

    // Can be called again in the same game for a second battle. KibbodexState is opened first, so
    // each battle lies above the same screen.
    void Begin(bool isAgainstTrainer = false) {
        game.Do("open KibbodexState");
        PlayerDefs::CurrentPartyReviveAllToFull();
        auto trainer = std::make_shared<TrainerData>();
        for (const char* id : {"KibboMustache", "KibboGraduowl", "KibboBaby"}) {
            wild = KibboDefs::GetNewKibboData(id, 2, eIVSetUp::NONE, eEVSetUp::NONE);
            // Far more than a turn takes away, so the battle goes on until a test lowers hp
            // itself.
            wild->hp = wild->hpStat = 9999;
            trainer->kibboies.push_back(wild);
        }
        // The list is filled in both cases but used just for a trainer. A wild opponent is the
        // last one made, KibboBaby.
        const auto enemy = isAgainstTrainer ? std::make_shared<BattleOpponentAI>(trainer, "TrainerTubaTom", "Tom", 0)
                                            : std::make_shared<BattleOpponentAI>(wild);
        SharedStatInfo::battleInfo = std::make_shared<BattleInfo>(Opponents::Player(), enemy, nullptr, false);
        App::states->OpenAbove("BattleState");
        ExpectStillnessInTheDark(game, *App::states->Get<BattleState>());
        WaitFor("MainMenu");
    }

    // A menu that isn't found counts as not in. One that is found must have a MenuBase, as that
    // isn't checked.
    static bool IsIn(const std::string& menu) {
        const SceneObject* object = Engine::Get().Find(menu);
        return object && object->Get<MenuBase>()->isIn();
    }
    // Seconds until a menu is in.
    double WaitFor(const std::string& menu) {
        // The result is stepped game time, at most 3600 steps of a sixtieth. A menu that is in
        // already gives 0, so whoever waits for the same menu to come back has to step first until
        // it has left.
        double time = 0;
        for (; !IsIn(menu) && time < 60; time += 1 / 60.0) game.Step(1 / 60.0);
        EXPECT_LT(time, 60) << menu;
        return time;
    }
    // The second afterwards gives menus time to move before the next key.
    void Press(const std::string& key) {
        game.Do("key " + key);
        game.Step(1);
    }
    // It falls to its poison at the latest.
    void FightLastTurnOf(KibboData& fighter) {
        fighter.hp = 1;
        fighter.isPoisoned = true;
        game.Do("tap MainMenu/Fight");
        WaitFor("AttackMenu");
        game.Do("tap AttackMenu/Attack1");
        // Gives AttackMenu time to leave, so a later wait can't end at the menu just used.
        game.Step(1);
    }
    // Leaves the party's screen by one of its buttons. The battle comes back into sight with nothing old in its box.
    void ReturnBy(const std::string& button, const MenuDialogue& messages) {
        // A copy, as the box changes while the battle is away.
        const std::string before = messages.GetText();
        const StateBase& battle = *App::states->Get<BattleState>();
        game.Do("tap " + button);
        for (double time = 0; time < 10; time += 1 / 60.0) {
            // Both are needed: the battle may be active while its box is still empty, and an empty
            // text would differ from the old one without proving anything.
            if (battle.status == eStateStatus::ACTIVE && !messages.GetText().empty()) break;
            game.Step(1 / 60.0);
        }
        EXPECT_NE(messages.GetText(), before);
    }
    static const MenuDialogue& Messages() {
        // Looks the box up anew. Tests that keep the reference rely on the box outliving the
        // screens opened above the battle.
        return *Engine::Get().Find("MenuBar")->Find("Dialogue")->Get<MenuDialogue>();
    }
    // Uses left of an attack of the first in the party, counted from 0, so Attack1 in the menu is
    // 0 here.
    static int UsesOf(std::size_t attack) { return PlayerDefs::CurrentParty().front()->attackPPs[attack]; }

    TestGame game;
    // The Kibbo made last by Begin: the opponent itself in a wild battle, the third in line with a
    // trainer.
    std::shared_ptr<KibboData> wild;
};

TEST_F(BattlePace, AHeldKeyHurriesATurnAndChoosesNothing) {
    double seconds[2];
    // The bool is also the index: seconds[0] is the turn left alone, seconds[1] the one with the
    // key held.
    for (const bool isHeld : {false, true}) {
        game.Do("tap MainMenu/Fight");
        WaitFor("AttackMenu");
        game.Do("tap AttackMenu/Attack1");
        // Goes down after the attack is chosen, so it can't be the key that chose it.
        if (isHeld) Input::KeyDown("Space");
        seconds[isHeld] = WaitFor("MainMenu");
    }
    EXPECT_LT(seconds[1], 3);
    // A held turn of 2.5 seconds, for example, needs a free one of more than 7.5.
    EXPECT_LT(seconds[1] * 3, seconds[0]);
    // Space is still down here. It must neither press a button of the menu that came in nor keep
    // the clock fast.
    game.Step(1);
    EXPECT_TRUE(IsIn("MainMenu"));
    EXPECT_EQ(Engine::Get().clock.timeScale, 1);
}

TEST_F(BattlePace, WhoReadsEverythingHearsOnceThatBattlesCanRun) {
    int told = 0;
    // The count isn't reset between battles, so 1 after the second means that the hint came in the
    // first and not again.
    for (int battle = 0; battle < 2; ++battle) {
        if (battle > 0) Begin();
        for (int turn = 0; turn < 14; ++turn) {
            // Keeps the party fit through all 14 turns, whatever the opponent does.
            PlayerDefs::CurrentPartyReviveAllToFull();
            game.Do("tap MainMenu/Fight");
            WaitFor("AttackMenu");
            game.Do("tap AttackMenu/Attack1");
            bool isTold = false;
            // The text stays over several samples, so they are joined into one bool and a turn
            // adds at most 1.
            for (; !IsIn("MainMenu"); game.Step(.1))
                isTold = isTold || Messages().GetText() == TextDefs::BATTLE_HURRY();
            told += isTold;
        }
        EXPECT_EQ(told, 1) << "after battle " << battle;
    }
}

TEST_F(BattlePace, WhoTapsOnWaitsLessBetweenMessagesAndReadsAsEver) {
    // The turn without a tap is the control: it must not be hurried at all.
    for (const bool taps : {false, true}) {
        game.Do("tap MainMenu/Fight");
        WaitFor("AttackMenu");
        game.Do("tap AttackMenu/Attack1");
        game.Step(1);
        if (taps) game.Do("tap 640 60");
        bool wasHurried = false;
        for (int framesToRead = 0, framesTooFast = 0; !IsIn("MainMenu"); game.Step(1 / 60.0)) {
            const bool isHurried = Engine::Get().clock.timeScale > 1;
            wasHurried |= isHurried;
            // Counts frames in a row in which a text stands still with more than half a second
            // left to read. One hurried frame is let pass, as the speed may drop a frame late; a
            // second in a row fails.
            framesToRead = Messages().readDelayLeft() > .5f && !Messages().isScrolling() ? framesToRead + 1 : 0;
            ASSERT_FALSE(isHurried && framesToRead > 1) << Messages().GetText();
            // An attack may run at up to double speed. Anything faster is let pass for a single
            // frame.
            const bool isFlash = BattleMoveAnimation::IsPlaying() && Engine::Get().clock.timeScale > 2;
            framesTooFast = isFlash ? framesTooFast + 1 : 0;
            ASSERT_LE(framesTooFast, 1) << "attacks can be seen";
        }
        EXPECT_EQ(wasHurried, taps);
    }
}

TEST_F(BattlePace, WhatWasChosenElsewhereIsToldInTheLight) {
    game.Do("tap MainMenu/Switch");
    ASSERT_TRUE(game.Reach("PartyState"));
    game.Do("tap MainMenuBattleSwitch/Switch");
    // The same check as at the battle's opening, now on the way back from the party's screen.
    ExpectStillnessInTheDark(game, *App::states->Get<BattleState>());
}

TEST_F(BattlePace, OnlyHoldingHurriesAThrow) {
    enum { WAITING, TAPPING, HOLDING, COUNT };
    // Seconds of stepped time in which the throw is tense, for each way of using the key.
    double suspense[COUNT] = {};
    auto* battle = dynamic_cast<BattleUI*>(App::states->Get<BattleState>()->ui());
    wild->hpStat = -1;  // so nothing catches it
    for (const int how : {WAITING, TAPPING, HOLDING}) {
        (*SharedStatInfo::battleInfo->player->items)["ItemKibboChip"] = 1;
        // Hands over the item as if chosen in the bag, without opening it. The count is set to 1
        // before each throw, so an earlier one can't leave the player without.
        battle->UncachedFromBagMenu("ItemKibboChip", SharedStatInfo::battleInfo->player->currentKibboData);
        if (how == HOLDING) Input::KeyDown("Space");
        // MainMenu is in at first, and the loop below would end at once if it hadn't time to
        // leave.
        game.Step(.2);
        for (int frame = 0; !IsIn("MainMenu"); ++frame) {
            // Down in one frame of twelve, up in the other eleven.
            if (how == TAPPING) frame % 12 ? Input::KeyUp("Space") : Input::KeyDown("Space");
            game.Step(Driver::kFrame);
            suspense[how] += BattleMoveAnimation::IsTense() * Driver::kFrame;
        }
        Input::Clear();
        game.Step(.5);
    }
    EXPECT_GT(suspense[WAITING], 3);
    // With 3.6 seconds of waiting, tapping must give 3.3 to 3.9 and holding less than 1.2.
    EXPECT_NEAR(suspense[TAPPING], suspense[WAITING], .3);
    EXPECT_LT(suspense[HOLDING], suspense[WAITING] / 3);
}

TEST_F(BattlePace, WhoHasFallenIsNotToldAgainAfterTheChoiceOfTheNext) {
    const MenuDialogue& messages = Messages();
    FightLastTurnOf(*PlayerDefs::CurrentParty().front());
    ASSERT_TRUE(game.Reach("PartyState", 60));
    // Here the fall forces the choice, so the button belongs to another menu than in a switch by
    // will.
    ReturnBy("MainMenuBattleForceSwitch/Switch", messages);
}

class BattleWithTrainer : public BattlePace {
protected:
    // With three opponents two can fall and a third is left to fight, as the two rounds below
    // need.
    BattleWithTrainer() : BattlePace(true) {}
};

TEST_F(BattleWithTrainer, WhoMaySwitchSeesForWhom) {
    const BattleOpponentAI& enemy = *SharedStatInfo::battleInfo->enemy;
    const MenuDialogue& messages = Messages();
    for (const char* answer : {"Back", "Switch"}) {
        // Read anew in each round, so the second one fells the successor.
        FightLastTurnOf(*enemy.currentKibboData);
        WaitFor("SwitchMenu");
        // The opponent has picked its next Kibbo before the player answers, and the bar must name
        // that one already.
        ASSERT_TRUE(enemy.move);
        const SceneObject& bar = *Engine::Get().Find("EnemyKibboInfoBar");
        EXPECT_EQ(bar.Find("UpperBar/NameLabel")->Get<Label>()->text(), KibboDefs::Name(enemy.move->kibboData->id));
        EXPECT_GT(Driver::PixelOf(bar).x, 0);
        game.Do("tap SwitchMenu/Switch");
        ASSERT_TRUE(game.Reach("PartyState"));
        // The first round declines the switch, the second makes it.
        ReturnBy(std::string("MainMenuBattleSwitch/") + answer, messages);
        WaitFor("MainMenu");
    }
}

TEST_F(BattleWithTrainer, ANoticeLeavesTheQuestionBelowIt) {
    const MenuDialogue& messages = Messages();
    FightLastTurnOf(*SharedStatInfo::battleInfo->enemy->currentKibboData);
    WaitFor("SwitchMenu");
    App::states->Get<GenericPopupState>()->Ask("The disk is full.", {}, true, {});
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("BattleState"));
    EXPECT_EQ(messages.GetText(), TextDefs::BATTLE_SWITCH_PLAYER_WANT_TO());
}

TEST_F(BattlePace, WhoHasANewLevelBeginsItsBarAnew) {
    KibboData& fighter = *PlayerDefs::CurrentParty().front();
    // Stops one level short of the next attack. With attacks at levels 3 and 9 and a fighter of
    // level 5, it becomes 8, and reaching 9 brings the new attack.
    for (const auto& [level, attackID] : KibboDefs::Attacks(fighter.id)) {
        if (level <= fighter.level) continue;
        fighter.SetLevel(level - 1);
        break;
    }
    // Fills the slots until none is free, which a negative slot says. The new attack then has no
    // room, and the game has to ask.
    for (int slot; (slot = fighter.GetAvailableAttackSlot()) >= 0;) fighter.AddAttackToSlot(slot, "AttackPaperCut");
    // One point short of the next level, so the win over a wild Kibbo with 1 hp is enough.
    fighter.xp = KibboDefs::GetXPTarget(fighter.level + 1) - 1;
    wild->hp = 1;
    game.Do("tap MainMenu/Fight");
    WaitFor("AttackMenu");
    game.Do("tap AttackMenu/Attack1");
    game.Step(1);
    WaitFor("AttackMenu");  // which one to forget
    // Just before the win the bar was all but full, so a low fill shows that it began again for
    // the new level.
    EXPECT_LT(Engine::Get().Find("PlayerKibboInfoBar")->Find("LevelBar/XPHolder/Fill")->Get<Image>()->fillAmount, .1f);
}

TEST_F(BattlePace, AUsedUpAttackLooksItAndSaysSo) {
    PlayerDefs::CurrentParty().front()->attackPPs[0] = 0;
    game.Do("tap MainMenu/Fight");
    WaitFor("AttackMenu");
    const SceneObject& menu = *Engine::Get().Find("AttackMenu");
    // Compared with an attack that still has uses, so the exact alpha doesn't matter.
    EXPECT_LT(menu.Find("Attack1/Face")->Get<CanvasGroup>()->alpha,
              menu.Find("Attack2/Face")->Get<CanvasGroup>()->alpha);
    game.Do("tap AttackMenu/Attack1");
    game.Step(2);
    EXPECT_NE(game.Do("tree Dialogue").find(*TextDefs::BATTLE_ATTACK_OUT_OF_PP()), std::string::npos);
}

TEST_F(BattlePace, AKeyHeldOnAnAttackTellsOfItAndUsesNothing) {
    Press("Right");
    Press("Space");
    ASSERT_TRUE(IsIn("AttackMenu"));
    const int uses = UsesOf(0);
    Input::KeyDown("Space");
    game.Step(1);
    EXPECT_NE(game.Do("tree AttackMenu").find("AttackStatPopup"), std::string::npos);
    // Letting go after a long hold must not count as a press: the menu stays in and no use is
    // spent.
    Input::KeyUp("Space");
    game.Step(1);
    EXPECT_TRUE(IsIn("AttackMenu"));
    EXPECT_EQ(UsesOf(0), uses);
}

TEST_F(BattlePace, KeysChooseWhateverShiftDoes) {
    // Stays down for the whole test; the fixture's destructor releases it.
    Input::KeyDown("Left Shift");
    const int uses = UsesOf(1);
    Press("Right");  // shows where one is
    Press("Space");
    EXPECT_TRUE(IsIn("AttackMenu"));
    Press("Escape");
    EXPECT_TRUE(IsIn("MainMenu"));
    Press("Return");
    Press("Right");
    Press("Space");
    // Right moved from the first attack to the second, so it is index 1 that loses a use.
    EXPECT_EQ(UsesOf(1), uses - 1);

    WaitFor("MainMenu");
    game.Step(.1);
    // Leads to the button that asks before it acts. Its answer leaves the battle for
    // KibbodexState, which Begin opened below.
    for (int i = 0; i < 3; ++i) Press("Right");
    Press("Space");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Step(1);
    Press("Down");
    Press("Space");
    EXPECT_TRUE(game.Reach("KibbodexState"));
}
