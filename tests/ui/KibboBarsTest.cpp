/*
 * Checks the bars for health, the pulsing of a material and the box of a newly learned attack by
 * running them for measured times. NewBar() builds a bar with the label and the picture it fills,
 * which the tests then read. Times are checked just before and just after the expected end, so a
 * change of speed fails either way.
 */
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "ui/attacks/AttackLearnNewBox.h"
#include "ui/kibbo/BossHPBar.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboMaterialAnimators.h"

class KibboBarsTest : public testing::Test {
protected:
    template <class Bar>
    Bar& NewBar() {
        SceneObject& object = SceneObject::New("Bar");
        // The parts are there before the bar is added. Both pointers belong to the bar made last.
        label = &SceneObject::New("Label", &object).Add<Label>();
        label->object().transform().SetAnchoring({});
        fill = &SceneObject::New("Fill", &object).Add<Image>();
        return object.Add<Bar>();
    }
    void Seconds(double seconds) {
        for (int frame = 0; frame < std::lround(seconds * 100); ++frame) engine.Frame(.01f);
    }

    Engine engine;
    Label* label;
    Image* fill;
};

TEST_F(KibboBarsTest, HealthIsRoundedUpAndMovesAFullBarInASecond) {
    auto& bar = NewBar<KibboHPBar>();
    bar.SetHPMax(40, 40);
    bar.SetHP(9.2f);
    EXPECT_EQ(label->text(), "10/40");
    // With -1 as health the label stays as it was; not even the new maximum shows.
    bar.SetHPMax(45.5f, -1);
    EXPECT_EQ(label->text(), "10/40");
    bar.SetHPMax(40, 40);
    // Running is true until the coroutine has ended, which here lies between .95 and 1.05 seconds.
    const Running change = bar.Start(bar.SetHPWithTween(0));
    Seconds(.95);
    EXPECT_TRUE(change);
    Seconds(.1);
    EXPECT_FALSE(change);
    EXPECT_EQ(label->text(), "0/40");
    EXPECT_EQ(fill->fillAmount, 0);
}

TEST_F(KibboBarsTest, ABossLosesOneBarAfterTheOther) {
    auto& bar = NewBar<BossHPBar>();
    const auto check = [&](int total, float part) {
        // Three bars of 100 each: 200 is a full second bar and not an empty third, 150 is half a
        // bar, and only 0 shows none.
        bar.SetHPMax(3, 300, total);
        EXPECT_NEAR(fill->fillAmount, part, .001f) << total;
    };
    check(300, 1);
    check(200, 1);
    check(150, .5f);
    check(1, .01f);
    check(0, 0);

    // A total that no float can divide evenly.
    bar.SetHPMax(7, 1000, 990);
    const Running change = bar.Start(bar.SetHPWithTween(10));
    Seconds(7);
    EXPECT_FALSE(change);
    // A bar holds 1000 / 7, about 142.86, so the remaining 10 fill .07 of the last one.
    EXPECT_NEAR(fill->fillAmount, .07f, .001f);
}

TEST_F(KibboBarsTest, ThePulseRisesForASecondAndFallsForAnother) {
    const auto material = std::make_shared<Material>(Material::Kind::Pulsing);
    PulsingAnimator animator;
    animator.SetMaterial(material);
    // Quarters add up without rounding, so the fourth step lands on the peak and the eighth
    // exactly on the start.
    for (int i = 0; i < 4; ++i) animator.Update(.25f);
    EXPECT_FLOAT_EQ(material->glow, 2.15f);
    EXPECT_FLOAT_EQ(material->outlineWidth, .1f);
    EXPECT_FLOAT_EQ(material->color.g, 170 / 255.0f);
    for (int i = 0; i < 4; ++i) animator.Update(.25f);
    EXPECT_EQ(material->glow, 0);
    EXPECT_EQ(material->color, Color::White);
}

TEST_F(KibboBarsTest, ANewAttackSlidesAtItsSpeedAndCanBeTakenAwayHidden) {
    SceneObject& canvas = SceneObject::New("Canvas");
    canvas.Add<Canvas>();
    SceneObject& object = SceneObject::New("Attack", &canvas);
    object.transform().SetAnchoring({.sizeDelta = {900, 300}});
    auto& box = object.Add<AttackLearnNewBox>();
    box.SetPositionOut();
    object.SetActive(true);
    const Running in = box.Start(box.TweenIn());
    Seconds(.53);
    EXPECT_TRUE(in);
    Seconds(.04);
    EXPECT_FALSE(in);
    EXPECT_FLOAT_EQ(object.transform().localPosition().y, 154);
    canvas.transform().SetAnchoring({.sizeDelta = {1920, 1440}});
    // The reference turns false once the object is destroyed; the box itself can't be asked any
    // more by then.
    const Ref<SceneObject> alive = &object;
    box.Start(box.TweenOut(true));
    // The canvas has become higher, so at the same speed the way out takes longer than the way in.
    Seconds(.7);
    EXPECT_TRUE(alive) << "still to be seen on a higher screen";
    Seconds(.05);
    EXPECT_FALSE(alive);
}
