/*
 * Follows components, events, widgets and tweens through frames stepped by hand. A witness
 * component writes the calls it receives into one shared text, which tests take and empty after
 * each action, so that an expectation covers just what happened since the last. Destruction has
 * two stages: an object leaves the tree at once, but its components live on until the frame ends.
 * Events, references and tweens are tested against that gap.
 */
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/core/Slot.h"

static std::string calls;

class Witness : public Component {
public:
    void OnCreate() override { Tell("create"); }
    void OnEnable() override { Tell("enable"); }
    void OnStart() override { Tell("start"); }
    void OnUpdate() override { Tell("update"); }
    void OnLateUpdate() override { Tell("late"); }
    void OnDisable() override { Tell("disable"); }
    void OnDestroy() override { Tell("destroy"); }
    void Tell(const char* what) { calls += what + (" " + object().name()) + ", "; }
};

class SceneTest : public testing::Test {
protected:
    // The text outlives a test, so what an earlier one left has to be cleared.
    SceneTest() { calls.clear(); }
    std::string Told() { return std::exchange(calls, ""); }
    Engine engine;
};

TEST_F(SceneTest, CallsComponentsInTheirOrder) {
    SceneObject& parent = SceneObject::New("A");
    parent.Add<Witness>();
    EXPECT_EQ(Told(), "create A, enable A, ");
    engine.Frame(.1f);
    EXPECT_EQ(Told(), "start A, update A, late A, ");
    parent.SetActive(false);
    EXPECT_EQ(Told(), "disable A, ");
    // Under an inactive parent the component is added but not yet told anything, not even of its
    // creation.
    SceneObject::New("B", &parent).Add<Witness>();
    engine.Frame(.1f);
    EXPECT_EQ(Told(), "");
    parent.SetActive(true);
    // The late creation of B comes before any enabling, so A can already rely on it when enabled.
    EXPECT_EQ(Told(), "create B, enable A, enable B, ");
}

TEST_F(SceneTest, ADestroyedObjectIsGoneAtOnceButWorksUntilTheFrameEnds) {
    SceneObject& parent = SceneObject::New("A");
    Ref<Witness> child = &SceneObject::New("B", &parent).Add<Witness>();
    child->object().Destroy();
    EXPECT_EQ(parent.children().size(), 0u);
    EXPECT_EQ(parent.Find("B"), nullptr);
    // Still knows its former parent, although that no longer lists it.
    EXPECT_EQ(child->object().path(), "A/B");
    engine.Frame(.1f);
    EXPECT_FALSE(child);
    // An emptied reference throws instead of reaching into freed memory.
    EXPECT_THROW(child->Tell("never"), NullReference);
}

TEST_F(SceneTest, TearsDownOnlyWhatWasCreated) {
    SceneObject& hidden = SceneObject::New("A");
    hidden.SetActive(false);
    hidden.Add<Witness>();
    // Hidden from before the component was added, the object was never created for it, so there is
    // nothing to disable or destroy.
    hidden.Destroy();
    engine.Frame(.1f);
    EXPECT_EQ(Told(), "");
}

TEST_F(SceneTest, EventsSkipWhoLeftWhileTheyWereRaised) {
    struct Listener : Component {
        Event<int>* event = nullptr;
        Listener* other = nullptr;
        int heard = 0;
        void Hear(int value) {
            heard += value;
            // Runs while the event is being raised: the first listener removes the second before
            // its turn comes.
            if (other) event->Remove(other, &Listener::Hear);
        }
    };
    Event<int> event;
    Listener& first = SceneObject::New("A").Add<Listener>();
    Listener& second = SceneObject::New("B").Add<Listener>();
    Listener& third = SceneObject::New("C").Add<Listener>();
    first.event = &event;
    first.other = &second;
    for (Listener* listener : {&first, &second, &third}) event.Add(listener, &Listener::Hear);
    third.object().Destroy();
    event(1);  // a destroyed listener still hears in the frame of its end
    engine.Frame(.1f);
    event(1);
    // One from each raising. The third is not looked at, since it is gone after the frame.
    EXPECT_EQ(first.heard, 2);
    EXPECT_EQ(second.heard, 0);
    // Removing a listener that was already removed has to pass without effect.
    event.Remove(&second, &Listener::Hear);
}

TEST_F(SceneTest, ListeningEndsAtOnceAlsoWithWhatIsGone) {
    struct Listener : Component {
        int heard = 0;
        void Hear() { ++heard; }
    };
    Listener& listener = SceneObject::New("A").Add<Listener>();
    Event<> stays, alsoStays;
    Listening listening;
    {
        Event<> goes;
        for (Event<>* event : {&stays, &goes, &alsoStays}) listening.To(*event, &listener, &Listener::Hear);
    }
    stays.Add(&listener, &Listener::Hear);  // not by way of it
    stays();
    // The listener is registered twice, once through the listening and once directly, and hears a
    // single raising twice.
    EXPECT_EQ(listener.heard, 2);
    listening.End();
    stays();
    alsoStays();
    // End took back its own registration alone: the direct one adds 1 to 2, and the other event
    // adds nothing.
    EXPECT_EQ(listener.heard, 3);
    EXPECT_TRUE(stays.HasListeners());
    EXPECT_FALSE(alsoStays.HasListeners());
}

TEST_F(SceneTest, WidgetsFollowTheirAnchors) {
    SceneObject& canvas = SceneObject::New("Canvas");
    canvas.transform().SetAnchoring({.sizeDelta = {1000, 500}});
    SceneObject& corner = SceneObject::New("Corner", &canvas);
    corner.transform().SetAnchoring({.anchorMin = {1, 1}, .anchorMax = {1, 1}, .anchoredPosition = {-10, -20}});
    // Positions count from the canvas's middle, so the upper right corner is (500, 250); less 10
    // and 20 this gives (490, 230).
    EXPECT_EQ(corner.transform().localPosition(), glm::vec3(490, 230, 0));
    corner.transform().SetLocalPosition({0, 0, 0});
    EXPECT_EQ(corner.transform().anchoredPosition(), glm::vec2(-500, -250));
    SceneObject& bar = SceneObject::New("Bar", &canvas);
    bar.transform().SetAnchoring({.anchorMin = {0, 0}, .anchorMax = {1, 0}, .sizeDelta = {-100, 40}});
    // Stretched between anchors, the size is a difference: 1000 - 100 = 900 wide. Both anchors
    // have the same y, so the height is 40 itself.
    EXPECT_EQ(bar.transform().size(), glm::vec2(900, 40));
}

TEST_F(SceneTest, TweensLoopWaitAndEndWithTheirTarget) {
    SceneObject& ball = SceneObject::New("Ball");
    auto x = [&] { return ball.transform().localPosition().x; };
    MoveLocalTo(ball, {10, 0, 0}, 1).SetEase(Ease::Linear).SetDelay(.5f).SetLoops(2, true);
    // Half a second of delay, a second out and a second back. The delay isn't repeated: after 1.75
    // s the way back is a quarter done, at 7.5.
    const struct { float seconds, x; } course[] = {{.5f, 0}, {.5f, 5}, {.5f, 10}, {.25f, 7.5f}, {.75f, 0}};
    for (const auto& [seconds, expected] : course) {
        engine.Frame(seconds);
        EXPECT_NEAR(x(), expected, 1e-4);
    }
    EXPECT_FALSE(HasTweens(&ball));

    int completed = 0;
    struct Owner : Component {};
    Owner& owner = SceneObject::New("Owner").Add<Owner>();
    auto complete = [&] { ++completed; };
    // A plain Kill stops without completing, while Kill(true) jumps to the end and reports it,
    // hence one completion and x = 5.
    MoveLocalTo(ball, {5, 0, 0}, 1).OnComplete({&owner, complete}).Kill();
    MoveLocalTo(ball, {5, 0, 0}, 1).OnComplete({&owner, complete}).Kill(true);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(x(), 5);
    MoveLocalTo(ball, {9, 0, 0}, 1).OnComplete({&owner, complete});
    // A tween whose target is gone ends silently; even after 1.5 s the count stays at 1.
    ball.Destroy();
    engine.Frame(.5f);
    engine.Frame(1);
    EXPECT_EQ(completed, 1);
}

TEST_F(SceneTest, TweenSequencesPlayTheirPartsInOrder) {
    SceneObject& ball = SceneObject::New("Ball");
    int calls = 0;
    TweenSequence(&ball)
        .Append(MoveLocalTo(ball, {10, 0, 0}, 1).SetEase(Ease::Linear))
        .Join(ScaleTo(ball, 3, 1).SetEase(Ease::Linear))
        .Interval(1)
        .Call([&] { ++calls; })
        .Append(MoveLocalTo(ball, {0, 0, 0}, 1).SetEase(Ease::Linear))
        .SetLoops(2);
    const struct { float x, scale; int calls; } course[] = {
        {5, 2, 0}, {10, 3, 0}, {10, 3, 0}, {10, 3, 1}, {5, 3, 1}, {0, 1, 1}, {5, 2, 1}};
    for (const auto& expected : course) {
        engine.Frame(.5f);
        EXPECT_NEAR(ball.transform().localPosition().x, expected.x, 1e-4);
        EXPECT_NEAR(ball.transform().localScale().x, expected.scale, 1e-4);
        EXPECT_EQ(calls, expected.calls);
    }
}

// A session may end while a screen still shows its player.
TEST(Slot, EndsOnlyWhatNeedsItsContent) {
    Slot<std::string> name;
    // An empty slot can exist and be passed over; just reaching for its content throws.
    EXPECT_THROW(name->clear(), NullReference);
    name = std::make_shared<std::string>("Ulf");
    EXPECT_EQ(name->size(), 3u);
}
