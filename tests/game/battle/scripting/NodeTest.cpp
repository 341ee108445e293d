/*
 * Builds small missions from JSON and steps them frame by frame to pin down when a script node
 * starts running and when it leaves the scene. A node needs its dependencies completed and its own
 * pause lifted before it runs. A tutorial node goes as soon as its milestones are learned, whether
 * that happened before the start or happens later.
 */
#include "engine/content/Content.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/scripting/framework/GameTutorialEventTrigger.h"
#include "game/data/player/GlobalLearningData.h"
#include "tests/kit/Mission.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Utils;

namespace {

using Nodes = Mission;

TEST_F(Nodes, ANodeWaitsForItsDependenciesAndForThePauseToEnd) {
    Start(R"({"name": "First", "components": ["GameEventTrigger"]},
             {"name": "Object", "components": ["GameEventStatus"]},
             {"name": "Second", "components": [{"GameEventTrigger": {"dependencies": ["#First", "#Object"]}}]})");
    const auto first = Find<GameEventTrigger>("First"), second = Find<GameEventTrigger>("Second");
    // Kept before Complete(), because the node itself is gone two frames later. Its completion
    // must still be readable through this Ref, while a null status counts as not completed.
    const Ref<GameEventStatus> firstStatus = first->eventStatus;
    EXPECT_TRUE(first->IsRunning());
    first->Complete();
    Frames(2);
    EXPECT_FALSE(Find("First"));
    EXPECT_TRUE(WasCompleted(firstStatus));
    EXPECT_FALSE(WasCompleted(nullptr));
    EXPECT_FALSE(second->IsRunning());

    // The last dependency and the pause are set together, so that in the next check only the pause
    // can hold the node back.
    Find<GameEventStatus>("Object")->isComplete = second->pausableObject->isPaused = true;
    Frames(2);
    EXPECT_FALSE(second->IsRunning());
    second->pausableObject->isPaused = false;
    Frames();
    EXPECT_TRUE(second->IsRunning());
}

TEST_F(Nodes, ATutorialStepGoesWhenItsMilestonesAreLearnedNowOrEarlier) {
    Prepare(R"({"name": "Old", "components": [{"GameTutorialEventTrigger": {
                  "completionRequirementLearningPhases": ["NEW_GAME_STARTED"]}}]},
               {"name": "New", "components": [{"GameTutorialEventTrigger": {
                  "completionRequirementLearningPhases": ["NEW_GAME_STARTED", "LOCATIONS_WAIT_FOR_TAP_SHOP"]}}]})");
    const auto learning = Content::Find<Data::GlobalLearningData>("player/Learning");
    learning->InitLearningPhases();
    // Learned between Prepare() and Start(): Old then has its whole list fulfilled from the
    // beginning, New only one of two.
    learning->LearnOnce(Data::GLOBAL_LEARNING_STATE::NEW_GAME_STARTED);
    Start();
    EXPECT_FALSE(Find("Old"));
    ASSERT_TRUE(Find("New"));
    learning->LearnOnce(Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_TAP_SHOP);
    Frames();
    EXPECT_FALSE(Find("New"));
}

}  // namespace
