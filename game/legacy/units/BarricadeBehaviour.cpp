/*
 * Takes a barricade from blueprint to built and back. While heroes stand in the sensor, OnFrame
 * feeds OnTryBuild, which adds up their work until Build raises the obstacle; TakeDamage then
 * wears down stamina until Collapse makes it a blueprint again. The stamina bar gets its values
 * through the reader registered here, and Build and TakeDamage refresh it.
 */
#include "game/legacy/units/BarricadeBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/audio/Sound.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"
#include "game/battle/objects/common/UsageTimerUIController.h"
#include "game/battle/units/survivors/StaminaController.h"

namespace GVLEngine::Entity::Deprecated {

ENUM(BARRICADE_STATE, BLUEPRINT, ON_CONSTRUCT, CONSTRUCTED)
FIELDS(BarricadeBehaviour, pausableObject, UI, UIController, animator, obstacle, usageSensor, states, timeNeedToOpen,
       stamina, maxStamina, staminaController, buildHammer, buildComplete)
EVENTS(BarricadeBehaviour, Shake)

static const bool hasBar = StaminaController::AddReader(CREATURE_TYPE::BARRICADE, [](const SceneObject& entity) {
    const Ref<BarricadeBehaviour> barricade = entity.Get<BarricadeBehaviour>();
    return StaminaController::Source{barricade->stamina, barricade->maxStamina};
});

void BarricadeBehaviour::OnFirstFrame() {
    // A barricade built from the start loses its UI for good, so later code must test UIController
    // before use.
    if (states == BARRICADE_STATE::CONSTRUCTED) Destroy(UI);
    else UIController->ShowIconOnly();
    staminaController->Init();
}

void BarricadeBehaviour::OnFrame() {
    if ((pausableObject && pausableObject->isPaused) || !usageSensor) return;
    if (states == BARRICADE_STATE::CONSTRUCTED) return;
    if (usageSensor->IsOccupied()) {
        hammering.Play(buildHammer, object->Position());
        return OnTryBuild(Time::Frame());
    }
    // Progress is kept when the heroes leave, so the next one carries on from there.
    hammering.Stop();
    if (UIController) UIController->ShowIconOnly();
}

// One that the scene began with as built has no ring.
void BarricadeBehaviour::OnTryBuild(float elapsed) {
    if (states != BARRICADE_STATE::BLUEPRINT) return;
    if (UIController) UIController->ShowBarOnly();
    // Tested before adding, so the ring is drawn full before a later call builds, and a
    // timeNeedToOpen of 0 never reaches the division below.
    if (openTimeElapsed >= timeNeedToOpen) return Build();
    // Work adds up per hero: with timeNeedToOpen at 10, two heroes need 5 seconds.
    openTimeElapsed += static_cast<float>(usageSensor->heroesStepin.Count()) * elapsed;
    if (UIController) UIController->SetEndAngle(RingAngle(RingRule::From120, openTimeElapsed / timeNeedToOpen));
}

void BarricadeBehaviour::Build() {
    hammering.Stop();
    PlaySound(buildComplete, object->Position());
    SetActive(UI, false);
    staminaController->Refresh();
    SetActive(obstacle, true);
    Animate(animator, "OnAppear");
    states = BARRICADE_STATE::CONSTRUCTED;
}

bool BarricadeBehaviour::TakeDamage(int damage) {
    if (states != BARRICADE_STATE::CONSTRUCTED) return false;
    // From 50, hits of 20 leave 30, 10 and then 0, and only the third returns true.
    stamina = std::max(stamina - static_cast<float>(damage), 0.f);
    staminaController->Refresh();
    if (stamina > 0) return false;
    Collapse();
    return true;
}

void BarricadeBehaviour::Collapse() {
    openTimeElapsed = 0;
    SetActive(UI, true);
    SetActive(obstacle, false);
    Animate(animator, "OnCollapse");
    states = BARRICADE_STATE::BLUEPRINT;
    // Refilled for the next building; the bar is not refreshed until Build.
    stamina = maxStamina;
}

void BarricadeBehaviour::Shake() { ShakeGround(); }

}  // namespace GVLEngine::Entity::Deprecated
