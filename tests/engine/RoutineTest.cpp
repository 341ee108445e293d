/*
 * Coroutines are run through a simulated frame loop, and what they write is compared with expected
 * text. Actor's coroutines append marks to one shared string, so both the fact and the order of
 * their steps can be read from it. A test starts them through an owning component or calls a task
 * directly, steps the loop with Frames, then reads the string. Later tests replace the scene under
 * running tasks and hold back preloaded scenes until their release.
 */
#include "engine/core/waiting/Scheduler.h"
#include "engine/core/waiting/Task.h"
#include "engine/data/Fields.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

// Shared by the coroutines and the delayed lambdas, which can so write without a capture. It
// outlives a single test, hence the clear in the fixture's constructor.
std::string trace;

class Actor : public Component {
public:
    RoutineHandle handle;
    Task<int> slowTask;

    // Writes the mark before each wait and the full stop only when resumed after the last one:
    // Count(2, 'a') gives "a" at the start, "aa" after one frame and "aa." after two.
    Routine Count(int frames, char mark) {
        for (int i = 0; i < frames; ++i) {
            trace += mark;
            co_await NextFrame();
        }
        trace += '.';
    }
    Routine Nested() {
        co_await Count(2, 'n');
        trace += 'N';
    }
    Routine WaitFor(RoutineHandle other) {
        co_await other;
        trace += 'w';
    }
    Routine StopsItself() {
        trace += '1';
        StopAllRoutines();
        trace += '2';
        co_await Count(1, 'x');
        trace += '3';
    }
    Routine Fails() {
        co_await NextFrame();
        throw std::runtime_error("broken");
    }
    Routine Waits(double seconds) {
        co_await Seconds(seconds);
        trace += 's';
    }
    // Taken by value, so the coroutine's own frame holds the task while it is suspended.
    Routine Takes(Task<int> task) {
        trace += std::to_string(co_await task);
    }
    Task<int> Slow(double seconds) {
        co_await RealSeconds(seconds);
        // Tells whether the component still has its object on resuming, which matters once a scene
        // change has come in between.
        trace += object ? 't' : '?';
        co_return 7;
    }
    Task<int> FailsLater() {
        co_await NextFrame();
        throw std::runtime_error("no answer");
    }
    Task<bool> Catches() {
        try {
            co_await FailsLater();
        } catch (const std::runtime_error& error) {
            trace += error.what();
        }
        co_return true;
    }
    DESCRIBED
};
FIELDS(Actor)

class RoutineTest : public Game {
protected:
    Ref<Actor> actor;
    RoutineTest() {
        trace.clear();
        actor = SceneObject::Make("actor")->Add<Actor>();
    }
};

TEST_F(RoutineTest, StartsInsideTheCallAndGoesOnOncePerFrame) {
    actor->StartRoutine(actor->Count(2, 'a'));
    EXPECT_EQ(trace, "a");
    // NextFrame counts frames, not game time, so a time scale of 0 must not hold the routine up.
    Time::SetScale(0);
    Frames();
    EXPECT_EQ(trace, "aa");
    Frames(3);
    EXPECT_EQ(trace, "aa.");
}

TEST_F(RoutineTest, SecondsAreGameTime) {
    actor->StartRoutine(actor->Waits(0));
    // Even a wait of zero seconds suspends until the next frame.
    EXPECT_EQ(trace, "");
    Frames();
    EXPECT_EQ(trace, "s");
    actor->StartRoutine(actor->Waits(0.1));
    Time::SetScale(0);
    // Ten frames at scale 0 add nothing to the wait. It then takes five frames at scale 1 for the
    // 0.1 seconds, the fourth still being too early.
    Frames(10);
    EXPECT_EQ(trace, "s");
    Time::SetScale(1);
    Frames(4);
    EXPECT_EQ(trace, "s");
    Frames();
    EXPECT_EQ(trace, "ss");
}

TEST_F(RoutineTest, WhoeverWaitsGoesOn) {
    actor->StartRoutine(actor->Nested());
    Frames(2);
    // The outer routine goes on in the very frame in which the inner one ends, with no extra frame
    // between '.' and 'N'.
    EXPECT_EQ(trace, "nn.N");

    trace.clear();
    Ref<Actor> other = SceneObject::Make("other")->Add<Actor>();
    RoutineHandle endless = other->StartRoutine(actor->Count(1000, '-'));  // owned by `other`
    actor->StartRoutine(actor->WaitFor(endless));
    // The coroutine belongs to whoever started it, not to the component whose method it is.
    // Switching off `other` therefore stops it, while the waiting routine on `actor` lives and
    // goes on.
    other->object->SetActive(false);
    EXPECT_FALSE(endless.IsRunning());
    Frames();
    EXPECT_EQ(trace, "-w");

    trace.clear();
    actor->StartRoutine(actor->WaitFor(other->StartRoutine(other->Count(1, 'x'))));  // never started
    // `other` is still inactive, so nothing runs and no 'x' is written. Waiting for such a handle
    // goes on at once, without a frame.
    EXPECT_EQ(trace, "w");

    trace.clear();
    // An exception in a routine is logged with its component and object. It doesn't reach the
    // routine that waits for the handle, which simply goes on.
    Log::ExpectError("Actor on \"actor\", a routine: broken");
    actor->StartRoutine(actor->WaitFor(actor->StartRoutine(actor->Fails())));
    Frames();
    EXPECT_EQ(trace, "w");
}

TEST_F(RoutineTest, StoppingItselfLetsTheRunningPartGoOn) {
    // Code up to the next suspension still runs after the stop, hence the '2'. The nested Count is
    // not even begun, so there is no 'x'.
    actor->StartRoutine(actor->StopsItself());
    Frames(3);
    EXPECT_EQ(trace, "12");

    trace.clear();
    actor->StartRoutine(actor->Nested());
    // Stops the inner routine together with the outer one: the second 'n', the '.' and the 'N' are
    // all missing.
    actor->StopAllRoutines();
    Frames(3);
    EXPECT_EQ(trace, "n");
}

TEST_F(RoutineTest, DelayedCallsSurviveDeactivationAndDieWithTheObject) {
    // Registered in the opposite order of their delays, so "ab" shows that the time decides.
    actor->CallAfter(0.05, [] { trace += 'b'; });
    actor->CallAfter(0.03, [] { trace += 'a'; });
    DelayedCall cancelled = actor->CallAfter(0.01, [] { trace += 'x'; });
    cancelled.Cancel();
    actor->object->SetActive(false);
    Frames(5);
    EXPECT_EQ(trace, "ab");
    DelayedCall pending = actor->CallAfter(0.1, [] { trace += 'x'; });
    EXPECT_TRUE(pending.IsPending());
    Destroy(Ref<SceneObject>(actor->object));
    EXPECT_FALSE(pending.IsPending());
    Frames(10);
    EXPECT_EQ(trace, "ab");
}

// Each scene holds a single object named after it, by which a test can tell that the scene was
// built.
class TwoScenes : public SceneSource {
public:
    bool Has(const std::string& name) override { return name == "one" || name == "two"; }
    void Prepare(const std::string&) override {}
    void Build(const std::string& name, Scene&) override { SceneObject::Make("of " + name); }
};

TEST_F(RoutineTest, TasksGoOnAcrossScenes) {
    Scenes::SetSource(std::make_unique<TwoScenes>());
    Task<int> task = actor->Slow(0.1);
    Task<int> tied = actor->Slow(0.1);
    // Ties the second task to the actor, which goes with its scene. That task then counts as
    // finished but has no result, while the free one still returns 7.
    tied.EndWith(Ref<Object>(actor.Get()));
    Time::SetScale(0);
    Scenes::Load("two");
    Frames();
    EXPECT_FALSE(actor);
    EXPECT_TRUE(SceneObject::FindByName("of two"));
    Frames(6);
    EXPECT_EQ(trace, "t");
    ASSERT_TRUE(task.Result());
    EXPECT_EQ(*task.Result(), 7);
    EXPECT_TRUE(tied.IsFinished());
    EXPECT_FALSE(tied.Result());
}

TEST_F(RoutineTest, ATasksFailureReachesWhoeverAwaitsIt) {
    // Not awaited by anyone, a task still runs. 't' comes from Slow, "no answer" from the catch,
    // and the 7 only when Takes has been given the result.
    actor->Catches();
    actor->StartRoutine(actor->Takes(actor->Slow(0)));
    Frames(3);
    EXPECT_EQ(trace, "tno answer7");
    // With nobody to rethrow to, the exception ends up in the log.
    Log::ExpectError("a task failed: no answer");
    actor->FailsLater();
    Frames(3);
}

TEST_F(RoutineTest, PreloadedScenesWaitForTheirRelease) {
    Scenes::SetSource(std::make_unique<TwoScenes>());
    ScenePreload held = Scenes::Preload("one"), rival = Scenes::Preload("two");
    Frames(5);
    EXPECT_EQ(held.Progress(), 0.9f);
    EXPECT_EQ(Scenes::CurrentName(), "");
    // Released out of order: the second preload need not wait for the first, which is still held.
    rival.Release();
    Frames(2);
    EXPECT_EQ(Scenes::CurrentName(), "two");
    EXPECT_EQ(rival.Progress(), 1);
    // Another scene has been entered since this preload was requested, so its late release no
    // longer changes the scene.
    held.Release();
    Frames(3);
    EXPECT_NE(held.Progress(), 0.9f);
    EXPECT_EQ(Scenes::CurrentName(), "two");
    Log::ExpectError("there is no scene \"three\"");
    Scenes::Load("three");
    Frames(2);
    EXPECT_EQ(Scenes::CurrentName(), "two");

    held = Scenes::Preload("two");
    Frames(3);
    // A plain load requested before the release wins over the preload.
    Scenes::Load("one");
    held.Release();
    Frames(3);
    EXPECT_EQ(Scenes::CurrentName(), "one");
}

}  // namespace
