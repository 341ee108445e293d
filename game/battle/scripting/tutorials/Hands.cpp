#include "game/battle/scripting/tutorials/Hands.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/squad/TeamController.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;
using Management::Team::TeamController;

Ref<SceneObject> HudHand() { return GUIManager::SharedInstance ? GUIManager::SharedInstance->handCursorUIGO : nullptr; }

void AnimateHudHand(const std::string& trigger) {
    if (!HudHand()) return;
    if (const Ref<AnimationMachine> animator = HudHand()->GetInChildren<AnimationMachine>())
        animator->SetTrigger(trigger);
}

Routine TapRhythm(Ref<SceneObject> hand, Ref<SceneObject> target, std::function<void()> eachTime) {
    const Ref<HandCursor> poses = hand ? hand->Get<HandCursor>() : nullptr;
    const bool isOnHud = hand == HudHand();
    for (bool isFirst = true; poses; isFirst = false) {
        if (eachTime) eachTime();
        if (isFirst || isOnHud) {
            hand->SetActive(true);
            if (target) hand->SetPosition(target->Position());
        }
        poses->OnRelease();
        if (isOnHud) co_await RealSeconds(0.5);
        else co_await Seconds(0.5);
        if (poses) poses->OnTap();
        if (isOnHud) co_await RealSeconds(0.25);
        else co_await Seconds(0.25);
    }
}

Ref<SceneObject> TaughtHero(const Component& lesson, const std::string& name) {
    const Ref<SceneObject> hero = TeamController::SharedInstance->GetHeroByName(name);
    if (!hero) Log::Error(Describe(lesson) + ": the hero \"" + name + "\" was not found in the squad");
    return hero;
}

}  // namespace GVLEngine::PlayState::Events
