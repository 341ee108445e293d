/*
 * Waits until a crate's supplies lie on the ground, then has a hand tap at one of them at a time
 * and completes when none is left. One routine drives this frame by frame; its two helpers share
 * the list of supplies still to be picked up, adding what they find by tag and dropping what has
 * become inactive.
 */
#include "game/battle/scripting/tutorials/SupplyPickUpTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/supplies/CrateBehaviour.h"
#include "game/battle/scripting/tutorials/Hands.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(SupplyPickUpTutorialTrigger, BattleLesson, handCursorGO, crateBehaviour)

void SupplyPickUpTutorialTrigger::Init() { SetActive(handCursorGO, false); }

Routine SupplyPickUpTutorialTrigger::Teaching() {
    while (!CollectSupplies()) co_await NextFrame();
    if (!tutorializedSupplies.IsEmpty()) co_await NextFrame();
    while (!tutorializedSupplies.IsEmpty()) {
        nextSupply = tutorializedSupplies.First();
        engine::RoutineHandle tapping = StartRoutine(TapRhythm(handCursorGO, nextSupply));
        // The hand stays with this supply even if others are picked up first; those leave the list
        // too and are skipped.
        while (tutorializedSupplies.Contains(nextSupply)) {
            ForgetPickedUp();
            co_await NextFrame();
        }
        tapping.Stop();
    }
    Complete();
}

// The crate's list shrinks with each supply that is picked up meanwhile.
bool SupplyPickUpTutorialTrigger::CollectSupplies() {
    // Without a crate the list stays empty, and the lesson completes at once.
    if (!crateBehaviour) return true;
    ForgetPickedUp();
    for (const CrateContent& entry : crateBehaviour->content)
        for (const Ref<SceneObject> supply : SceneObject::FindAllByTag(entry.supply->Tag()))
            if (!tutorializedSupplies.Contains(supply)) tutorializedSupplies.Add(supply);
    return tutorializedSupplies.Count() >= std::ssize(crateBehaviour->content);
}

void SupplyPickUpTutorialTrigger::ForgetPickedUp() {
    for (const Ref<SceneObject> supply : tutorializedSupplies)
        if (!supply->IsActive()) tutorializedSupplies.Remove(supply);
}

}  // namespace GVLEngine::PlayState::Events
