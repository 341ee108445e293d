#pragma once
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "engine/core/waiting/Task.h"
#include "tests/kit/OwnFolder.h"

#include <gtest/gtest.h>

// A running game of the test's own, with frames of 0.02 s and a seeded generator. An error in the log fails the test
// unless it was expected: Log::ExpectError("part of the text").
class Game : public testing::Test {
protected:
    OwnFolder folder;
    engine::Runtime runtime;

    Game() {
        engine::Log::Clear();
        engine::Random::Seed(1);
        engine::Time::SetFrameLength(engine::Time::fixedStep);
    }
    ~Game() override {
        for (const std::string& surprise : engine::Log::Surprises()) ADD_FAILURE() << "logged: " << surprise;
    }

    void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) runtime.Frame(engine::Time::fixedStep);
    }
    // Lets frames pass until the task has ended: its result, or its failure as an exception.
    template <class T>
    T Await(engine::Task<T> task) {
        for (int frame = 0; !task.IsFinished() && frame < 10000; ++frame) Frames();
        return engine::resumable::TaskAwaiter<T>(task).await_resume();
    }
    // Touches the middle of an interface object and lets a frame pass.
    void Tap(engine::Ref<engine::SceneObject> object);
    // Taps the one shown object of this name ("Buy", or "Shop/Buy" for one anywhere below "Shop") as a finger does.
    // The test fails when there is none, or when it is covered, off the screen or not interactable.
    void Tap(const std::string& name, engine::Ref<engine::SceneObject> below = nullptr);
    // As a hasty finger does, in a third of a second.
    void DoubleTap(engine::Vector2 screenPoint);
    // The test fails when, at 16:9, 4:3 or 21:9, a text leaves its rectangle or the screen, or a control lies off the
    // screen or on another. For all that is shown now, or only for what is below an object. No time passes.
    static void ExpectScreenFits(engine::Ref<engine::SceneObject> below = nullptr);
    void Play(float seconds) { Frames(static_cast<int>(seconds / engine::Time::fixedStep + 0.5f)); }
};
