/*
 * Finds the hero of a lesson, starts, pauses and resumes the hint for his special, and tests the
 * goals. A derived class supplies StartShowTheSpecialButton, which runs on activation and again on
 * each resume.
 */
#include "game/battle/scripting/tutorials/SpecialLesson.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/enemies/EnemyGroupBehaviour.h"
#include "game/battle/scripting/enemies/HeroGroups.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/scripting/tutorials/Hands.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(SpecialLesson, BattleLesson, tutorializedHeroName, specialType, enemyGroupBehaviour,
               survivorGroupBehaviour, heroGroupBehaviour)

void SpecialLesson::OnActivated() {
    tutorializedHeroAI = NamedHero(*this, tutorializedHeroName);
    if (tutorializedHeroAI) StartShowTheSpecialButton();
    else Complete();
}

void SpecialLesson::PauseTutorial() {
    // The hint can't go on from here; ResumeTutorial starts it from the beginning.
    StopAllRoutines();
    waitForReloadWeapon = true;
    SetActive(HudHand(), false);
    ClickManager::SharedInstance->GiveControlBack();
}

void SpecialLesson::ResumeTutorial() {
    waitForReloadWeapon = false;
    StartShowTheSpecialButton();
}

// Not the opposite of IsGoalReached: with two groups of which one is done both are true, and with
// no group set both are false.
bool SpecialLesson::IsGoalPending() const {
    return (enemyGroupBehaviour && !enemyGroupBehaviour->isGroupEliminated) ||
           (survivorGroupBehaviour && !survivorGroupBehaviour->isGroupHealed) ||
           (heroGroupBehaviour && !heroGroupBehaviour->isGroupHealed);
}

// A group may stand on the node that watches it, and go with that before the lesson has looked.
bool SpecialLesson::IsGoalReached() const {
    const EnemyGroupBehaviour* enemies = LastKnown(enemyGroupBehaviour);
    const SurvivorGroupToHeal* survivors = LastKnown(survivorGroupBehaviour);
    const HeroGroupToGivePosionResist* heroes = LastKnown(heroGroupBehaviour);
    return (enemies && enemies->isGroupEliminated) || (survivors && survivors->isGroupHealed) ||
           (heroes && heroes->isGroupHealed);
}

Routine SpecialLesson::CameraMove() {
    const Ref<CameraZoom> camera = CameraZoom::SharedInstance;
    // Covers a scene without a camera too, so that callers need no test.
    if (camera && camera->actualCoroutine.IsRunning()) co_await camera->GetCoroutine();
    else co_await NextFrame();
}

}  // namespace GVLEngine::PlayState::Events
