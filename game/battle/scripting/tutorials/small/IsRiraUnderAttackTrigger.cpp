/*
 * Brings the coach while Rira has attackers and sends her away when they are gone. The attack is
 * tested about once a second, and each check acts on the stored answer. The other node's
 * completion is looked at only while the coach is teaching.
 */
#include "game/battle/scripting/tutorials/small/IsRiraUnderAttackTrigger.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;
using Management::EnemyController;
using Management::GUI::GUIManager;
using Management::Team::TeamController;

DERIVED_FIELDS(IsRiraUnderAttackTrigger, CoachedLesson, completionTrigger, tryRestoreGUIOnEnd)

static bool IsRiraAttacked() {
    const Ref<SceneObject> rira = TeamController::SharedInstance->GetHeroByName("Rira");
    return rira && EnemyController::SharedInstance->IsThisHeroAttackedByAnEnemy(rira->Get<HeroAIBehaviour>());
}

void IsRiraUnderAttackTrigger::CheckCompletion() {
    // The time starts at 0, so the first test comes after more than a second. With frames of 0.4
    // seconds it reaches 1.2 after three checks, and the fourth one tests.
    if (checkTimeElapsed > 1) {
        underAttack = IsRiraAttacked();
        checkTimeElapsed = 0;
    }
    checkTimeElapsed += Time::Frame();
    if (!underAttack) coach.Dismiss();
    else if (!coach) Open(shortPause);

    if (!IsTeaching()) return;
    coach.FollowTouch();
    if (IsCompleteOrGone(completionTrigger)) Close();
}

void IsRiraUnderAttackTrigger::Complete() {
    if (tryRestoreGUIOnEnd) GUIManager::SharedInstance->TryShowGUI();
    CoachedLesson::Complete();
}

}  // namespace GVLEngine::PlayState::Events
