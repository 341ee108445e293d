/*
 * Takes a structure from hidden to blueprint to built. While it waits, OnFrame() watches the event
 * status; as a blueprint it is worked on through WorkedObject, whose Complete() leads to Build().
 * Subclasses extend Init() and Build().
 */
#include "game/battle/objects/base/BuildableBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/scripting/framework/GameEventStatus.h"

namespace GVLEngine::Entity::Buildables {

ENUM(BUILDABLE_STATE, WAIT_FOR_APPEAR, BLUEPRINT, CONSTRUCTED)
DERIVED_FIELDS(BuildableBehaviour, WorkedObject, states, eventStatus, timeNeedToOpen, body, UI, UIController, animator,
               clickable, obstacle, buildingAreaGO, appearBlueprint, buildHammer, buildComplete)

static const engine::GraphCheck<BuildableBehaviour> graph({.triggers = {"OnAppear"}}, &BuildableBehaviour::animator);

void BuildableBehaviour::OnFirstFrame() {
    switch (states) {
        case BUILDABLE_STATE::WAIT_FOR_APPEAR:
            for (const Ref<SceneObject> part : {body, UI, clickable, obstacle, buildingAreaGO}) SetActive(part, false);
            break;
        case BUILDABLE_STATE::BLUEPRINT: ShowBlueprint(); break;
        // Gives the finished look without Build(), so neither its sound nor a subclass's additions
        // come with it.
        case BUILDABLE_STATE::CONSTRUCTED: ShowBuilt(); break;
    }
    // Comes after the switch, so a subclass's Init() finds the starting look already applied.
    Init();
}

void BuildableBehaviour::OnFrame() {
    if (states != BUILDABLE_STATE::WAIT_FOR_APPEAR) WorkedObject::OnFrame();
    else if (!IsPaused() && Utils::WasCompleted(eventStatus)) ShowBlueprint();
}

void BuildableBehaviour::Build() {
    // ShowBlueprint() had switched this off, so the structure can't be tapped until it is built.
    SetActive(clickable, true);
    workSound.Stop();
    PlaySound(buildComplete, object->Position());
    ShowBuilt();
    states = BUILDABLE_STATE::CONSTRUCTED;
}

WorkedObject::Work BuildableBehaviour::GetWork() {
    // The last value says that no work is to be done, which holds both before the blueprint
    // appears and after building.
    return {openTimeElapsed, timeNeedToOpen, UIController, buildHammer, states != BUILDABLE_STATE::BLUEPRINT};
}

void BuildableBehaviour::ShowBlueprint() {
    for (const Ref<SceneObject> part : {body, UI, buildingAreaGO}) SetActive(part, true);
    SetActive(clickable, false);
    if (UIController) UIController->ShowIconOnly();
    PlaySound(appearBlueprint, object->Position());
    states = BUILDABLE_STATE::BLUEPRINT;
}

void BuildableBehaviour::ShowBuilt() {
    SetActive(UI, false);
    // The building area is gone for good, so there is no way back to the blueprint.
    Destroy(buildingAreaGO);
    Animate(animator, "OnAppear");
}

}  // namespace GVLEngine::Entity::Buildables
