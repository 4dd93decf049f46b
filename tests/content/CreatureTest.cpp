/*
 * Checks the rules of a single creature and of the species it comes from: creation, stats,
 * attacks, damage, experience and choice by progress. The fixture loads a small set of species and
 * attacks, so expected numbers can be worked out by hand from its tables. Tests then build a
 * creature, overwrite the fields that matter and call KibboDefs or the creature itself. Random
 * results follow draws, and results that depend on progress follow the player's badges, so both
 * must be set before the call.
 */
#include <gtest/gtest.h>

#include "content/AttackDefs.h"
#include "content/BalanceDefs.h"
#include "content/KibboDefs.h"
#include "tests/support/Rules.h"

// Creatures of two plain species with attacks A to F.
class Creature : public Rules {
protected:
    // An end level of -1 leaves both boosts off, so damage stays plain unless a test loads its own
    // boost table.
    Creature() {
        tables["KibboInfo"] = R"({
            "KibboDefault": {"id": "KibboDefault", "elementtype": "Rock", "hpbase": 60},
            "Plain": {"id": "Plain", "number": 7, "elementtype": "Paper", "hpbase": 60, "attackbase": 50,
                      "defensebase": 40, "speedbase": 30, "defeatedxp": 64, "evolution": "Better", "evolutiontier": 1, "division": 1,
                      "attacks": "A:1, B:1, C:5, D:8, E:12, F:20"},
            "Better": {"id": "Better", "badgereq": 4, "evolutiontier": 2, "division": 2, "stattotal": 300}})";
        tables["AttackInfo"] = R"({"A": {"id": "A", "pp": 10}, "B": {"id": "B", "pp": 5}, "C": {"id": "C", "pp": 5},
                                   "D": {"id": "D", "pp": 5}, "E": {"id": "E", "pp": 20}, "F": {"id": "F", "pp": 5}})";
        tables["SPBalanceBoostInfo"] = R"({"DEFAULT": {"attackboostendlevel": -1, "defenceboostendlevel": -1}})";
        KibboDefs::SetUp();
        AttackDefs::SetUp();
        BalanceDefs::SetUp();
    }
    ~Creature() override {
        KibboDefs::Remove();
        AttackDefs::Remove();
        BalanceDefs::Remove();
    }
    // Stats are overwritten after construction, so that damage does not depend on what the level
    // made of them. With 1000 hit points a blow is not cut short by fainting.
    static KibboData Fighter(int level, int attackStat = 20, int defenceStat = 20) {
        KibboData fighter("Plain", level, eIVSetUp::NONE, eEVSetUp::NONE, false);
        fighter.attackStat = attackStat;
        fighter.defenceStat = defenceStat;
        fighter.hp = fighter.hpStat = 1000;
        return fighter;
    }
    // The defender is a copy, so repeated hits start from the same hit points. The attacker is a
    // reference, so that it can be the very object held in the party.
    static int Hit(const KibboData& attacker, KibboData defender, bool isCritical = false, float element = 1) {
        AttackEffectData effect;
        effect.power = 40;
        return KibboDefs::ApplyDamage(attacker, defender, effect, isCritical, element);
    }
    TestPlayer player;
    TestSurroundings game;
};

TEST_F(Creature, IsCreatedInBounds) {
    EXPECT_EQ(KibboData("Plain", 0, eIVSetUp::NONE, eEVSetUp::NONE, false).level, 1);
    EXPECT_EQ(KibboData("Plain", 150, eIVSetUp::NONE, eEVSetUp::NONE, false).level, 100);
    EXPECT_EQ(KibboData("KibboDefault", 5, eIVSetUp::RANDOM, eEVSetUp::RANDOM, false).hpIV, 16);
    EXPECT_EQ(KibboData("Plain", 100, eIVSetUp::NONE, eEVSetUp::MAX, false).speedEV, 19'000);
    EXPECT_EQ(KibboDefs::GetNewKibboData("Nobody", 5, eIVSetUp::NONE, eEVSetUp::NONE), nullptr);
}

TEST_F(Creature, DrawsInOrder) {
    // The order of draws matters: an extra draw would shift all later values. The hit point IV has
    // no draw of its own and comes to 11, the mean of 10, 11 and 12. EVs are the draw times the
    // maximum at this level: 0.1 * 19000 = 1900.
    draws = {0, 0.6f, 0.65f, 0.71f, 0.1f, 0.2f, 0.3f, 0.4f};  // dimension, three IVs, four EVs
    const KibboData made("Plain", 100, eIVSetUp::RANDOM, eEVSetUp::RANDOM, false);
    EXPECT_EQ(made.dimensionCaught, 101);
    EXPECT_EQ((std::vector{made.attackIV, made.defenceIV, made.speedIV, made.hpIV}), (std::vector{10, 11, 12, 11}));
    EXPECT_EQ((std::vector{made.hpEV, made.attackEV, made.defenceEV, made.speedEV}),
              (std::vector{1900, 3800, 5700, 7600}));
    EXPECT_EQ(made.guid.size(), 36u);
}

TEST_F(Creature, StatsFollowTheLevel) {
    KibboData kibboData("Plain", 1, eIVSetUp::NONE, eEVSetUp::NONE, false);
    kibboData.hpIV = 8;
    kibboData.hpEV = 400;
    kibboData.AddStateBonus("Attack", 3);
    kibboData.SetLevel(50);
    // The value fits (60 + 8 + 20 / 4) * 2 * 50 / 100 + 50 + 10, where 20 is the root of the EV of
    // 400. The attack bonus of 3 was given before SetLevel and survives it.
    EXPECT_EQ(kibboData.hpStat, 133);
    EXPECT_EQ(kibboData.attackStat, 3 + 50 + 5);
    kibboData.hpEV = 65'500;
    kibboData.ApplyHPEV(100);
    EXPECT_EQ(kibboData.hpEV, 65'536);
}

TEST_F(Creature, KnowsTheLastFourAttacks) {
    KibboData kibboData("Plain", 12, eIVSetUp::NONE, eEVSetUp::NONE, false);
    // A to D fill the four slots; E, learned at 12, then overwrites the oldest in slot 0 without
    // moving the others. F needs level 20.
    EXPECT_EQ(kibboData.attackIDs, (std::vector<std::optional<std::string>>{"E", "B", "C", "D"}));
    kibboData.AddAttackToSlot(0, "A");
    kibboData.attackPPs[0] = 2;
    kibboData.RestoreAllPP(0.25f);
    // A quarter of A's 10 is 2.5, and 2 + 2.5 ends at 5, so the fraction is rounded up.
    EXPECT_EQ(kibboData.attackPPs[0], 5);
    kibboData.RemoveAttackFromSlot(2);
    EXPECT_EQ(kibboData.GetAvailableAttackSlot(), 2);
    EXPECT_EQ(kibboData.GetTotalMaxPP(), 20);
}

TEST_F(Creature, HitPointsStayInBounds) {
    KibboData kibboData = Fighter(10);
    kibboData.hpStat = 120;
    kibboData.hp = 100;
    // SetHP takes the new value, not a change, and returns the difference after limiting it to 0
    // through hpStat: 120 - 100 = 20, and further down 0 - 7 = -7.
    EXPECT_EQ(kibboData.SetHP(500), 20);
    kibboData.hp = 7;
    kibboData.isPoisoned = true;
    EXPECT_EQ(kibboData.SetHP(-3), -7);
    EXPECT_TRUE(kibboData.isFainted());
    EXPECT_FALSE(kibboData.isPoisoned);
}

TEST_F(Creature, Damage) {
    draws = {1};
    EXPECT_EQ(Hit(Fighter(10), Fighter(10)), 9);
    EXPECT_EQ(Hit(Fighter(10), Fighter(10), false, 1.75f), 16);
    EXPECT_EQ(Hit(Fighter(10), Fighter(10), true), 12);  // as if of level 17.5
    draws = {0};
    EXPECT_EQ(Hit(Fighter(10), Fighter(10)), 7);
    EXPECT_EQ(Hit(Fighter(1, 1, 5000), Fighter(1, 1, 5000), false, 0.01f), 1);
}

TEST_F(Creature, AWeakNextAttackNeverHeals) {
    draws = {1};
    // The modifier acts as a whole number no lower than 0: 2.7 counts as 2, so 9 * 2 = 18, and 0.5
    // counts as 0. The minimum damage of 1 does not apply here.
    const struct { float next; int damage; } cases[] = {{1, 9}, {2.7f, 18}, {0.5f, 0}, {-3, 0}};
    for (const auto& c : cases) {
        KibboData attacker = Fighter(10);
        attacker.nextAttackModifier = c.next;
        KibboData defender = Fighter(10);
        defender.hp = 500;
        EXPECT_EQ(Hit(attacker, defender), c.damage) << c.next;
    }
}

TEST_F(Creature, ThePlayersPartyIsHelped) {
    tables["SPBalanceBoostInfo"] = R"({"DEFAULT": {"attackboostendlevel": 10, "attackboostpercentage": 20,
        "defenceboostendlevel": 10, "defenceboostpercentage": 20, "defenceboostshouldfade": true}})";
    BalanceDefs::SetUp();
    EXPECT_EQ(BalanceDefs::AttackBoosted(50, 5), 60);
    EXPECT_EQ(BalanceDefs::AttackBoosted(50, 11), 50);
    player.badges = 5;
    // Level and badges both stand at 5, half of the end level, so a fading boost of 20 percent is
    // down to 10: 50 * 1.1 = 55.
    EXPECT_EQ(BalanceDefs::DefenceBoosted(50, 5), 55);

    draws = {1};
    const auto mine = std::make_shared<KibboData>(Fighter(10));
    EXPECT_EQ(Hit(*mine, Fighter(10)), 9);
    player.party = {mine};
    EXPECT_EQ(Hit(*mine, Fighter(10)), 10);
}

TEST_F(Creature, StatSteps) {
    const struct { float step, stat, accuracy;
    } cases[] = {
        {0, 1, 1},       {0.9f, 1, 1},           {1, 1.25f, 16 / 15.0f}, {-1, 0.8f, 15 / 16.0f},
        {9, 2.5f, 1.4f}, {-9, 0.4f, 15 / 21.0f},
    };
    // Steps lose their fraction and stop at 6 either way. Stats use quarters, so 9 gives (4 + 6) /
    // 4 = 2.5 and -9 gives 4 / 10. Accuracy uses fifteenths and moves less: (15 + 6) / 15 = 1.4.
    for (const auto& c : cases) {
        EXPECT_EQ(KibboDefs::GetBasicStatStepValue(c.step), c.stat) << c.step;
        EXPECT_EQ(KibboDefs::GetAccuracyAndEvadeStepValue(c.step), c.accuracy) << c.step;
    }
    KibboData kibboData = Fighter(10);
    EXPECT_TRUE(KibboDefs::ApplyStatModifier(kibboData, "Crit", 0.25f));
    EXPECT_EQ(kibboData.critModifier, 1.25f);  // a raise raises
    EXPECT_TRUE(KibboDefs::ApplyStatModifier(kibboData, "Speed", -9));
    EXPECT_EQ(kibboData.speedModifier, -6);
    EXPECT_FALSE(KibboDefs::ApplyStatModifier(kibboData, "Charm", 1));
}

TEST_F(Creature, Elements) {
    const struct { const char *attacker, *defender; float modifier; } cases[] = {
        {"Rock", "Scissors", 1.75f}, {"Paper", "Rock", 1.75f}, {"Scissors", "Paper", 1.75f}, {"Rock", "Paper", 0.75f},
        {"Rock", "Rock", 1}, {"rock", "Scissors", 1}, {"", "Rock", 1},
    };
    for (const auto& c : cases) EXPECT_EQ(KibboDefs::GetElementTypeModifier(c.attacker, c.defender), c.modifier);
}

TEST_F(Creature, ExperienceAndLevels) {
    EXPECT_EQ(KibboDefs::GetXPEarned(Fighter(12), Fighter(10), true), 45);
    EXPECT_EQ(KibboDefs::GetXPEarned(Fighter(12), Fighter(10), false), 68);
    EXPECT_EQ(KibboDefs::GetXPEarned(Fighter(20), Fighter(10), true), 18);

    KibboData kibboData("Plain", 99, eIVSetUp::NONE, eEVSetUp::NONE, false);
    kibboData.hp = 10;
    const int before = kibboData.hpStat;
    std::optional<std::string> text;
    EXPECT_TRUE(KibboDefs::IncrementLevel(kibboData, true, "your", text));
    // Current hit points grow by as much as the maximum, so damage already taken remains. The
    // experience is set to the cube of the new level, 100 * 100 * 100, and at 100 a further call
    // returns false.
    EXPECT_EQ(kibboData.hp, 10 + kibboData.hpStat - before);
    EXPECT_EQ(kibboData.xp, 1'000'000);
    EXPECT_EQ(game.achievements.size(), 3u);
    EXPECT_FALSE(KibboDefs::IncrementLevel(kibboData, true, "your", text));
}

TEST_F(Creature, TheWorldGrowsWithThePlayer) {
    const struct { int badges; bool isLower; eBalanceType type; int level;
    } cases[] = {
        {0, false, eBalanceType::NONE, 5},
        {30, false, eBalanceType::WILD_KIBBO, 33},
        {30, true, eBalanceType::WILD_KIBBO, 30},
        {0, true, eBalanceType::NONE, 4},
    };
    for (const auto& c : cases) {
        player.badges = c.badges;
        EXPECT_EQ(KibboDefs::GetBalancedKibboLevel(c.type, c.isLower, false), c.level) << c.badges;
    }
    const struct { int badges; bool isHigh; int count; } counts[] = {
        {0, true, 1}, {2, true, 2}, {4, false, 2}, {9, true, 4}, {15, false, 4}, {20, false, 5},
    };
    for (const auto& c : counts) {
        player.badges = c.badges;
        EXPECT_EQ(KibboDefs::GetBalancedKibboCount(c.isHigh), c.count) << c.badges;
    }
}

TEST_F(Creature, ChoosesSpecies) {
    EXPECT_EQ(KibboDefs::GetIDs({.badgeLevelLock = true}), (std::vector<std::string>{"KibboDefault", "Plain"}));
    EXPECT_EQ(KibboDefs::GetIDs({.divisionLock = Range(2)}), std::vector<std::string>{"Better"});
    const KibboIDListParams none{.isGacha = true};
    EXPECT_EQ(KibboDefs::GetRandomID(none, false), std::nullopt);
    // No species matches, so only the fallback flag produces an ID, and it passes over
    // KibboDefault. Without the flag callers must be ready for an empty result, or for a null
    // creature in the call below.
    EXPECT_EQ(KibboDefs::GetRandomID(none, true), "Plain");  // never the first
    EXPECT_EQ(KibboDefs::GetNewRandomKibboData(5, eIVSetUp::NONE, eEVSetUp::NONE, none, false), nullptr);

    player.badges = 4;
    for (const auto& list : KibboDefs::GetIDListsForWorld()) EXPECT_FALSE(list.empty());
    EXPECT_EQ(KibboDefs::GetSpecies("Plain").NumberText(), "#007");
}
