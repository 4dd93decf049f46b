/*
 * Tests sequences of steps, which are coroutines that components start and the engine carries on
 * frame by frame. Actor offers small sequences that write words to its log, and the fixture
 * advances the time by hand with Frames(). A test starts some of them, hides, stops or destroys
 * something, and then compares the logs. What did not run shows as a missing word, so enough
 * frames must pass for it to have appeared.
 */
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"

// The log in these tests is a word for everything that happened, in order.
class Actor : public Component {
public:
    std::string log;
    Running other;

    Steps Say(std::string word) {
        log += word + " ";
        // Nothing is awaited here, so this statement is what makes the function a coroutine.
        co_return;
    }
    // The word is taken by value because the coroutine outlives the call and needs its own copy
    // after the wait.
    Steps Pause(std::string word, double seconds) {
        co_await Seconds(seconds);
        log += word + " ";
    }
    Steps Talk() {
        log += "begin ";
        co_await Say("nested");
        co_await Pause("later", 1);
        co_await EndOfFrame();
        log += "end ";
    }
    Steps WaitFor(Running awaited) {
        co_await awaited;
        log += "awaited ";
    }
    Steps HideAsLastStep() {
        co_await NextFrame();
        // Hiding the object stops its sequences, this one included, while it is still running. As
        // nothing follows, it counts as ended and not as stopped.
        object().SetActive(false);
    }
    Steps HideAndWait() {
        co_await HideAsLastStep();
        co_await NextFrame();
        log += "never ";
    }
    Steps StopAllThenStart() {
        co_await NextFrame();
        // The caller is stopped too, yet its code runs on until the next co_await. That is why the
        // following Start() is still reached.
        StopAllSteps();
        Start(Pause("survivor", 1));
        co_await NextFrame();
        log += "never ";
    }
    Steps StopOthers() {
        co_await NextFrame();
        StopOtherSteps();
        log += "caller ";
    }
    Steps Fail() {
        // Waiting first makes the exception arise inside a frame and not inside Start().
        co_await NextFrame();
        throw std::runtime_error("failed on purpose");
    }
};

class StepsTest : public testing::Test {
protected:
    // Declared before the actors, so that the engine exists when their objects are made.
    Engine engine;
    Actor& actor = SceneObject::New("Stage").Add<Actor>();
    Actor& friendly = SceneObject::New("Friend").Add<Actor>();

    void Frames(int count, float seconds = .1f) {
        while (count-- > 0) engine.Frame(seconds);
    }
};

TEST_F(StepsTest, RunAtOnceToTheFirstWaitAndOnFromThere) {
    actor.Start(actor.Talk());
    EXPECT_EQ(actor.log, "begin nested ");
    Frames(5);
    EXPECT_EQ(actor.log, "begin nested ");
    // Together with the first five frames this makes 1.1 seconds, enough for the pause of one
    // second.
    Frames(6);
    EXPECT_EQ(actor.log, "begin nested later end ");
}

TEST_F(StepsTest, EndForGoodWithTheirObjectAndWithAllThatWait) {
    const Running pause = actor.Start(actor.Pause("never", .2));
    friendly.Start(friendly.WaitFor(pause));
    actor.object().SetActive(false);
    // Showing the object again must not revive the pause. Five frames last 0.5 seconds, so a
    // revived one would have logged its word.
    actor.object().SetActive(true);
    Frames(5);
    EXPECT_EQ(actor.log + friendly.log, "");
    EXPECT_EQ(engine.steps.count(), 0u);
}

TEST_F(StepsTest, DisablingAComponentDoesNotStopThem) {
    actor.Start(actor.Pause("on", .2));
    actor.SetEnabled(false);
    Frames(4);
    EXPECT_EQ(actor.log, "on ");
}

TEST_F(StepsTest, OneThatHidesItsOwnerInItsLastStepHasEnded) {
    friendly.Start(friendly.WaitFor(actor.Start(actor.HideAsLastStep())));
    Frames(2);
    EXPECT_EQ(friendly.log, "awaited ");
}

TEST_F(StepsTest, OneThatHidesItsOwnerAndWaitsIsStopped) {
    // The nested sequence gets to its end, but the outer one still has a wait ahead. It is stopped
    // there, and its waiter never goes on.
    friendly.Start(friendly.WaitFor(actor.Start(actor.HideAndWait())));
    Frames(4);
    EXPECT_EQ(actor.log + friendly.log, "");
}

TEST_F(StepsTest, AWaitForOneThatCouldNotStartEndsInTheNextFrame) {
    actor.object().SetActive(false);
    // Say() never runs as its object is hidden, but Start() still returns something that can be
    // awaited.
    friendly.Start(friendly.WaitFor(actor.Start(actor.Say("never"))));
    EXPECT_EQ(friendly.log, "");
    Frames(1);
    EXPECT_EQ(friendly.log, "awaited ");
    EXPECT_EQ(actor.log, "");
}

TEST_F(StepsTest, StopAllEndsTheCallerButNotWhatItStartsAfterwards) {
    actor.Start(actor.Pause("never", 1));
    actor.Start(actor.StopAllThenStart());
    Frames(15);
    EXPECT_EQ(actor.log, "survivor ");
}

TEST_F(StepsTest, StopOthersSparesTheCallerAndItsWaiters) {
    actor.Start(actor.Pause("never", 1));
    // The waiter belongs to the same actor, so it would be stopped as well if waiters were not
    // spared.
    actor.Start(actor.WaitFor(actor.Start(actor.StopOthers())));
    Frames(15);
    EXPECT_EQ(actor.log, "caller awaited ");
}

TEST_F(StepsTest, ANestedSequenceEndsWithTheComponentThatItBelongsTo) {
    struct Host : Actor {
        Steps Visit(Actor* guest) {
            // The pause belongs to the guest. When the guest is destroyed, the host's sequence
            // ends with it, though the host itself lives on.
            co_await guest->Pause("never", 1);
            log += "never ";
        }
    };
    Host& host = SceneObject::New("Host").Add<Host>();
    host.Start(host.Visit(&actor));
    actor.object().Destroy();
    Frames(15);
    EXPECT_EQ(host.log, "");
    EXPECT_EQ(engine.steps.count(), 0u);
}

TEST_F(StepsTest, AFailureIsReportedWithItsPlaceAndEndsTheSequenceOnly) {
    std::string message;
    // The handler refers to a local variable, so the old one must be put back before the test
    // returns.
    const auto report = std::exchange(Log::OnError, [&](const std::string& text) { message = text; });
    friendly.Start(friendly.WaitFor(actor.Start(actor.Fail())));
    Frames(2);
    Log::OnError = report;
    EXPECT_EQ(message, "Stage: failed on purpose");
    EXPECT_EQ(friendly.log, "awaited ");
}

TEST_F(StepsTest, PauseHoldsScaledSecondsOnly) {
    struct Real : Actor {
        Steps Tick() {
            co_await RealSeconds(.2);
            log += "real ";
        }
    };
    Real& real = SceneObject::New("Real").Add<Real>();
    engine.clock.timeScale = 0;
    actor.Start(actor.Pause("scaled", .2));
    real.Start(real.Tick());
    Frames(5);
    EXPECT_EQ(actor.log + real.log, "real ");
}
