/*
 * Checks how text in braces becomes attack effects, and how those effects decide an attack's kind
 * and its popup values. The first two tests parse text straight into objects. The popup test goes
 * through the AttackInfo table, which has to be filled before SetUp loads it and GetData can find
 * a row.
 */
#include <gtest/gtest.h>

#include "content/AttackDefs.h"
#include "tests/support/Rules.h"

TEST(Attack, ReadsEffects) {
    AttackData attack;
    EXPECT_TRUE(
        attack.SetUpEffectDatas("{Type:Hit, Power:40, Accuracy:0.95},{Type:Stat, ToSelf:True, Stat:Attack, Power:1}"));
    ASSERT_EQ(attack.effectDatas.size(), 2u);
    EXPECT_EQ(attack.effectDatas[0].accuracy, 0.95f);
    EXPECT_EQ(attack.effectDatas[0].percent, 1);
    EXPECT_EQ(attack.effectDatas[1].stat, "Attack");
    EXPECT_FALSE(attack.isMultiHit);
    EXPECT_EQ(AttackDefs::GetAttackCatagory(attack), eAttackCatagory::Buff);

    // Each call replaces the effects of the one before, so one object serves all cases. Two hits
    // count as a multi-hit here only while both strike the same side; ToSelf on one of them ends
    // that.
    EXPECT_TRUE(attack.SetUpEffectDatas("{Type:Hit, Power:15},{Type:Hit, Power:15}"));
    EXPECT_TRUE(attack.isMultiHit);
    EXPECT_TRUE(attack.SetUpEffectDatas("{Type:Hit, Power:15},{Type:Hit, Power:15, ToSelf:True}"));
    EXPECT_FALSE(attack.isMultiHit);
    EXPECT_TRUE(attack.SetUpEffectDatas("{Type:Stat, Stat:Speed, Power:-3}"));
    EXPECT_EQ(AttackDefs::GetAttackCatagory(attack), eAttackCatagory::Debuff);
    EXPECT_TRUE(attack.SetUpEffectDatas(""));
    EXPECT_TRUE(attack.effectDatas.empty());
    EXPECT_FALSE(attack.SetUpEffectDatas("{Type:Stat,Stat:Attack}"));
}

TEST(Attack, KeepsWhatItReadOfAnAccuracy) {
    const struct { const char* text; float accuracy; bool isContinued; } cases[] = {
        {"Accuracy:0.8:True", 0.8f, true}, {"Accuracy:0.8:maybe", 0.8f, false}, {"Accuracy:often", -1, false},
    };
    for (const auto& c : cases) {
        AttackEffectData effect;
        // Read succeeds even on a bad accuracy: a bad last part still keeps 0.8, and a bad number
        // leaves -1.
        EXPECT_TRUE(effect.Read(c.text));
        EXPECT_EQ(effect.accuracy, c.accuracy) << c.text;
        EXPECT_EQ(effect.accuracyContinue, c.isContinued) << c.text;
    }
}

TEST_F(Rules, AttackPopupValues) {
    tables["AttackInfo"] =
        R"({"Hit": {"effects": "{Type:Hit, Power:1.5, Accuracy:0.95}"}, "Sure": {"effects": "{Type:Hit, Power:40}"},
                               "Empty": {}})";
    AttackDefs::SetUp();
    EXPECT_EQ(AttackDefs::GetPopUpValue1(*AttackDefs::GetData("Hit")), "1.5");
    EXPECT_EQ(AttackDefs::GetPopUpValue2(*AttackDefs::GetData("Hit")), "95%");
    EXPECT_EQ(AttackDefs::GetPopUpValue2(*AttackDefs::GetData("Sure")), "100%");
    EXPECT_EQ(AttackDefs::GetPopUpValue1(*AttackDefs::GetData("Empty")), std::nullopt);
    AttackDefs::Remove();
}
