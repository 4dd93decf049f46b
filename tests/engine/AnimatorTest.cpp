/*
 * Checks that clips read from XML move values, call handlers and change into one another at the
 * right time. The fixture writes the clip file into a temporary folder opened as the resources,
 * then activates an object whose animator names that file. Tests advance the engine by fixed
 * frames and look at the objects and at the numbers the stage has collected. Exact comparisons
 * work because the steps are halves and quarters, which floats hold exactly.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/animation/Animator.h"
#include "engine/core/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "tests/profile/TemporaryFolder.h"

class Stage : public Component {
public:
    // Clip events name their handler as text, so "Say" must be registered here to be found.
    static void Describe(ComponentType& type) { type.Handler("Say", &Stage::Say); }
    void Say(int number) { told += std::to_string(number) + " "; }
    std::string told;
};
REGISTER_COMPONENT(Stage);

class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        // Members are ready before this body runs, in the order declared: folder, engine, stage.
        std::filesystem::create_directories(folder / "texts");
        EXPECT_EQ(Resources::Open(folder), "");
    }
    ~AnimatorTest() override {
        // Runs before the members are destroyed, so the resources are closed while the folder
        // still exists.
        Resources::Close();
    }
    Animator& Animate(const std::string& clips) {
        // The temporary stream closes at the end of this statement, so the file is complete before
        // the animator reads it.
        std::ofstream(folder / "texts/Test.clip.xml") << "<Clips>" << clips << "</Clips>";
        // Switched off while the animator is added, so that it first becomes active with its clips
        // already named.
        stage.object().SetActive(false);
        auto& animator = stage.object().Add<Animator>();
        animator.clips = "Test";
        stage.object().SetActive(true);
        return animator;
    }
    const TemporaryFolder folder;
    Engine engine;
    Stage& stage = SceneObject::New("Stage").Add<Stage>();
};

TEST_F(AnimatorTest, MovesValuesAndCallsHandlersInTime) {
    SceneObject& star = SceneObject::New("Star", &stage.object());
    star.transform().SetAnchoring({.anchoredPosition = {5, 5}});
    auto& image = star.Add<Image>();
    // Offset is added to the place the star already has, here 5 5. Alpha has one key, at 1, which
    // also holds before that time.
    Animator& animator = Animate(R"xml(
        <Clip name="Animation" length="2">
            <Track object="Star" value="offset" ease="Linear" keys="0: 0 0; 1: 10 0; 2: 10 20"/>
            <Track object="Star" value="scale" keys="0: 1; 1: 3 Linear"/>
            <Track object="Star" value="alpha" keys="1: 0"/>
            <Track object="Star" value="active" keys="0: true; 1.9: false"/>
            <Event at="0" call="Say(1)"/> <Event at=".5" call="Say(2)"/> <Event at="2" call="Say(3)"/>
        </Clip>
        <Clip name="Idle"/>
)xml");
    EXPECT_EQ(animator.playing(), "Animation");
    EXPECT_EQ(image.color.a, 0) << "shown as at its start at once";

    engine.Frame(.5f);
    // Halfway to the key at 1 the offset is 5 0, so 5 5 becomes 10 5; the scale is halfway between
    // 1 and 3.
    EXPECT_EQ(star.transform().anchoredPosition(), glm::vec2(10, 5));
    EXPECT_EQ(star.transform().localScale(), glm::vec3(2));
    EXPECT_EQ(stage.told, "1 2 ");
    // Speed 4 shortens the 2 seconds to 2 / 4 = .5. The next frame of .25 moves the clip by 1 to
    // 1.5, where the offset is 10 10.
    animator.speed = 4;
    EXPECT_FLOAT_EQ(animator.length(), .5f);
    engine.Frame(.25f);
    EXPECT_EQ(star.transform().anchoredPosition(), glm::vec2(15, 15));
    animator.SetEnabled(false);
    engine.Frame(1);
    animator.SetEnabled(true);
    EXPECT_FALSE(animator.isFinished()) << "stands still while it is off, and goes on from there";
    // This frame goes 4 seconds on, far past the end. The last keys and the event at 2 must still
    // take effect, and only once.
    engine.Frame(1);
    EXPECT_TRUE(animator.isFinished());
    EXPECT_FALSE(star.isActive());
    EXPECT_EQ(stage.told, "1 2 3 ");
    engine.Frame(1);
    EXPECT_EQ(stage.told, "1 2 3 ");
    // Idle has no tracks, so the offset disappears and the star's own place is left.
    animator.Play("Idle");
    EXPECT_EQ(star.transform().anchoredPosition(), glm::vec2(5, 5)) << "what was added is taken back";
}

TEST_F(AnimatorTest, ChangesClipsBySwitchesTriggersAndAtTheEnd) {
    // A change without "from" applies in any clip, and one without "when" waits for the clip to
    // end.
    Animator& animator = Animate(R"xml(
        <Clip name="Idle" length="1" loop="true"><Event at=".9" call="Say(1)"/></Clip>
        <Clip name="Walk" length="1" loop="true"/>
        <Clip name="Jump" length="1"/>
        <Change from="Idle" to="Walk" when="walking"/>
        <Change from="Walk" to="Idle" when="!walking"/>
        <Change to="Jump" when="jump"/>
        <Change from="Jump" to="Idle"/>
)xml");
    const auto next = [&] {
        engine.Frame(.5f);
        return animator.playing();
    };
    // Five halves make 2.5 seconds of a loop of 1, so the event at .9 is passed twice, in the
    // first and second round.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(next(), "Idle");
    EXPECT_EQ(stage.told, "1 1 ");
    animator.SetBool("walking", true);
    EXPECT_EQ(next(), "Walk");
    animator.SetTrigger("jump");
    EXPECT_EQ(next(), "Jump");
    EXPECT_EQ(next(), "Jump");
    // Jump has ended. Walking is still set, yet Idle shows for one frame: a single frame makes one
    // change, not two.
    EXPECT_EQ(next(), "Idle");
    // Were the trigger still set, Idle would have gone to Jump again.
    EXPECT_EQ(next(), "Walk") << "and the trigger is used up";
    animator.SetBool("walking", false);
    EXPECT_EQ(next(), "Idle");
}
