/*
 * Checks how the two kinds of survivors walk scripted routes, take damage, and behave when
 * wounded, paused or in a cinematic. Tests put a survivor on the field with `Add`, give it a route
 * with `Start` or a direct order, let time pass, and compare its place, state and animation. What
 * both kinds share is tested in a loop that clears the field after each kind. The last test needs
 * no battle: it loads a small template from a folder and reads the problems that the content check
 * reports.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathObstacle.h"
#include "engine/physics/Collider.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/scripting/triggers/squad/NPCScriptedEventExecutor.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/battle/units/survivors/NPCFSM.h"
#include "game/battle/units/survivors/NPCPathFinderBehaviour.h"
#include "game/battle/units/survivors/StaminaController.h"
#include "tests/kit/Battle.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Places.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Entity::NPC;
using GVLEngine::PlayState::Events::NPCScriptedEvent;
using GVLEngine::PlayState::Events::NPCScriptedEventExecutor;
using GVLEngine::PlayState::Management::Team::TeamController;

namespace {

// The kinds are built differently: tests reach the first through `NPCAIBehaviour`, and the second
// through `NPCAI` with its state machine `NPCFSM`.
const char* const kinds[] = {"units/Survivor", "units/RoutineSurvivor"};

class Survivors : public Battle {
protected:
    // Also enters the survivor among the allies that can be attacked, then runs a frame so that
    // its components have started before a test uses them.
    Ref<SceneObject> Add(const std::string& kind, Vector2 position = {}) {
        const Ref<SceneObject> survivor = MakeCopy(Content::Template(kind), position);
        TeamController::SharedInstance->attackableAllies.Add(survivor);
        Frames();
        return survivor;
    }
    // The event is returned so that a test can follow the progress of the route in `index` and
    // `wayPoints`; the route passed in is moved into it.
    Shared<NPCScriptedEvent> Start(Ref<SceneObject> survivor, std::vector<NPCScriptedWayPoint> route, Vector2 goal) {
        const Shared<NPCScriptedEvent> event = New<NPCScriptedEvent>();
        event->wayPoints = std::move(route);
        survivor->Get<NPCScriptedEventExecutor>()->StartScriptedEvent(event, goal, nullptr);
        return event;
    }
    Ref<SceneObject> Place(Vector2 position) {
        const Ref<SceneObject> place = SceneObject::Make("Place");
        place->SetPosition(position);
        return place;
    }
};

// A zombie beside the way does not draw them off it.
TEST_F(Survivors, BothKindsWalkTheirRouteToItsGoal) {
    for (const char* kind : kinds) {
        const Ref<SceneObject> survivor = Add(kind);
        // Together with the removal from the allies, this keeps the zombie from going after the
        // survivor.
        survivor->Get<RescuedSurvivor>()->isAttackable = false;
        TeamController::SharedInstance->attackableAllies.Remove(survivor);
        const auto zombie = AddZombie({-2, 0});
        const auto event = Start(survivor,
                                 {{.action = NPC_WAYPOINT_ACTION::WAIT, .waitTime = 1, .targetObject = Place({4, 0})},
                                  {.action = NPC_WAYPOINT_ACTION::GO_NEXT},
                                  {.action = NPC_WAYPOINT_ACTION::WAIT, .targetObject = Place({4, 4})}},
                                 {0, 6});
        // Enough to reach the first point but not to finish there, so `index` is still 0.
        Play(5);
        EXPECT_TRUE(IsNear(survivor, {4, 0}, 0.5f)) << kind;
        EXPECT_EQ(event->index, 0) << kind;
        Play(20);
        EXPECT_TRUE(event->wayPoints[2].isComplete) << kind;
        // The survivor may stop short of its goal: (0, 6) itself is about 0.7 from the point
        // compared here, well inside the 1.3 allowed.
        EXPECT_TRUE(IsNear(survivor, {-0.5f, 5.5f}, 1.3f)) << kind;
        Destroy(survivor);
        Destroy(Ref<SceneObject>(zombie->object));
    }
}

TEST_F(Survivors, OnlyTheRoutineKindOpensTheDoorOnItsRoute) {
    // The two walls leave a gap from -1 to 1 at x = 3, which the door fills exactly. The direct
    // way to the goal at (8, 0) leads through it.
    AddObstacle({3, 11}, {1, 20});
    AddObstacle({3, -11}, {1, 20});
    for (const char* kind : kinds) {
        const Ref<SceneObject> door = AddObstacle({3, 0}, {1, 2});
        const Ref<DoorBehaviour> behaviour = door->Add<DoorBehaviour>();
        Frames(2);
        const Ref<SceneObject> survivor = Add(kind);
        Start(survivor, {{.action = NPC_WAYPOINT_ACTION::OPEN_DOOR, .targetObject = door}}, {8, 0});
        Play(15);
        const bool opens = survivor->Get<NPCAI>() != nullptr;
        EXPECT_EQ(behaviour->doorStatus, opens ? DoorStatus::OPENED : DoorStatus::CLOSED) << kind;
        // The kind that cannot open the door must stay within 3.5 of it, and the goal is 5 away,
        // so it cannot have passed.
        EXPECT_TRUE(IsNear(survivor, opens ? Vector2(7.5f, -0.5f) : Vector2(3, 0), opens ? 1.3f : 3.5f)) << kind;
        Destroy(door);
        Destroy(survivor);
    }
}

// `TakeDamage` returns true only for the blow that kills. The shown bar changes at once, and the
// animated one has caught up 0.6 seconds later.
TEST_F(Survivors, DieWhenTheirHitPointsAreGone) {
    for (const char* kind : kinds) {
        const Ref<SceneObject> survivor = Add(kind);
        const Ref<RescuedSurvivor> ai = survivor->Get<RescuedSurvivor>();
        ai->stamina = 5;
        EXPECT_FALSE(ai->TakeDamage(4));
        EXPECT_EQ(ai->stamina, 1);
        EXPECT_FLOAT_EQ(ai->staminaController->displayRef->LocalScale().x, 0.01f);
        Play(0.6f);
        EXPECT_FLOAT_EQ(ai->staminaController->animatedRef->LocalScale().x, 0.01f);
        EXPECT_TRUE(ai->TakeDamage(1)) << kind;
        // The reference is empty right after the deadly blow, without another frame, and the list
        // of allies has let go of the survivor too. `ai` must not be used from here on.
        EXPECT_FALSE(survivor);
        EXPECT_TRUE(TeamController::SharedInstance->attackableAllies.IsEmpty());
    }
}

TEST_F(Survivors, TheWoundedWaitUntilTheyAreHealedAndThePausedUntilItEnds) {
    const Ref<NPCAIBehaviour> ai = Add(kinds[0])->Get<NPCAIBehaviour>();
    ai->isWounded = true;
    Frames(3);
    EXPECT_EQ(ai->animator->StateName(), "Wounded");
    ai->isWounded = false;
    Frames(3);
    ai->MoveToPosition({-5, 0});
    Play(1);
    EXPECT_EQ(ai->animator->StateName(), "RunLeft");
    EXPECT_FLOAT_EQ(ai->helperGFX->LocalScale().x, 1);

    ai->GetPausableObject()->isPaused = true;
    // Lets the pause take hold before the place is noted, since the place is then compared
    // exactly.
    Frames(2);
    const Vector3 place = ai->object->Position();
    Play(0.5f);
    EXPECT_EQ(ai->object->Position(), place);
    ai->GetPausableObject()->isPaused = false;
    // The order is not given again: the walk that was broken off has to go on by itself to (-5,
    // 0).
    Play(6);
    EXPECT_TRUE(IsNear(ai->object, {-5, 0}, 0.1f));
    EXPECT_EQ(ai->animator->StateName(), "Idle");
}

// As it begins to idle, before its body has changed.
TEST_F(Survivors, AnOrderAtTheEndOfAWalkIsNotLost) {
    const Ref<NPCAIBehaviour> ai = Add(kinds[0])->Get<NPCAIBehaviour>();
    ai->MoveToPosition({1, 0});
    while (!ai->GetAIPath()->ReachedEnd()) Frames();
    ai->MoveToPosition({3, 0});
    Play(3);
    EXPECT_TRUE(IsNear(ai->object, {3, 0}, 0.1f));
}

// Or it would look for zombies on its way.
TEST_F(Survivors, TheRoutineKindIsOnItsWayUntilTheEndOfTheNewPath) {
    const Ref<SceneObject> survivor = Add(kinds[1]);
    const Ref<NPCFSM> states = survivor->Get<NPCFSM>();
    Start(survivor, {{.action = NPC_WAYPOINT_ACTION::WAIT, .targetObject = Place({2, 0})}}, {8, 0});
    // Looks after 1.2, 2.4 and 3.6 seconds: on the way to the point at (2, 0), waiting there, and
    // on the way to the goal.
    for (const NPC_STATE expected : {NPC_STATE::MOVE, NPC_STATE::IDLE, NPC_STATE::MOVE}) {
        Play(1.2f);
        EXPECT_EQ(states->states, expected) << survivor->Position().x;
    }
}

TEST_F(Survivors, TheRoutineKindGoesAfterZombiesButNotInCinematics) {
    const Ref<SceneObject> survivor = Add(kinds[1]);
    const Ref<NPCFSM> states = survivor->Get<NPCFSM>();
    zombieData->speed = 0;
    AddZombie({3.5f, 0});
    // Nearer than the other zombie, 3 against 3.5, but inactive, so the survivor must pass it over
    // and walk along x.
    AddZombie({0, -3})->object->SetActive(false);
    Play(2);
    EXPECT_GT(survivor->Position().x, 0.5f);
    EXPECT_EQ(survivor->Get<NPCAI>()->animator->StateName(), "Walk");

    // The state has to be saved before it is overwritten, or `ContinueFromSavedState` would bring
    // back the cinematic one.
    states->SaveState();
    states->states = NPC_STATE::CINEMATIC_IDLE;
    Frames(2);
    const Vector3 place = survivor->Position();
    Play(1);
    EXPECT_EQ(survivor->Position(), place);
    EXPECT_EQ(survivor->Get<NPCAI>()->animator->StateName(), "Idle");
    states->ContinueFromSavedState();
    Play(1);
    EXPECT_GT(survivor->Position().x, place.x + 0.5f);
}

TEST_F(Survivors, TheRoutineKindDoesNotSetOffDuringACinematic) {
    const Ref<SceneObject> survivor = Add(kinds[1]);
    Start(survivor, {{.action = NPC_WAYPOINT_ACTION::GO_NEXT, .targetObject = Place({1, 0})}}, {4, 0});
    Play(2.5f);  // there, and the next step comes after three seconds
    const Ref<NPCFSM> states = survivor->Get<NPCFSM>();
    states->SaveState();
    states->states = NPC_STATE::CINEMATIC_IDLE;
    // Now 5.5 seconds have passed, so the next step has fallen due during the cinematic. The
    // survivor must not have left, and must still set off once the state is restored.
    Play(3);
    EXPECT_TRUE(IsNear(survivor, {1, 0}, 0.6f));
    states->ContinueFromSavedState();
    Play(4);
    EXPECT_TRUE(IsNear(survivor, {4, 0}, 1.5f));
}

TEST(SurvivorContent, ARouteWithADoorNeedsASurvivorWhoOpensIt) {
    const Folder folder;
    // Ann and Bob have the same route and differ only in their component, so a complaint about Ann
    // alone must come from `NPCAIBehaviour`.
    folder.Write("templates/A.json", R"({"name": "A", "components": [{"NPCEscortMissionTrigger": {"npcScriptedEvents": [
        {"npcRef": "#Ann", "wayPoints": [{"action": "OPEN_DOOR"}]},
        {"npcRef": "#Bob", "wayPoints": [{"action": "OPEN_DOOR"}]}]}}],
        "children": [{"name": "Ann", "components": ["NPCAIBehaviour"]}, {"name": "Bob", "components": ["NPCAI"]}]})");
    Content::Load(folder.Path());
    const std::vector<std::string> problems = Content::Check();
    // The loaded content is shared by the whole program, so it is cleared before the checks; the
    // problems were copied out first.
    Content::Clear();
    EXPECT_THAT(problems, testing::Contains(testing::HasSubstr("A.NPCEscortMissionTrigger: Ann can't open doors")));
    EXPECT_THAT(problems, testing::Not(testing::Contains(testing::HasSubstr("Bob"))));
}

}  // namespace
