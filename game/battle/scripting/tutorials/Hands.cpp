/*
 * Gives the lessons the HUD's hand and a tapping loop that works for it and for hands in the
 * world.
 */
#include "game/battle/scripting/tutorials/Hands.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SceneObject.h"
#include "game/battle/control/hud/GUIManager.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

Ref<SceneObject> HudHand() { return GUIManager::SharedInstance ? GUIManager::SharedInstance->handCursorUIGO : nullptr; }

void AnimateHudHand(const std::string& trigger) {
    if (!HudHand()) return;
    if (const Ref<AnimationMachine> animator = HudHand()->GetInChildren<AnimationMachine>())
        animator->SetTrigger(trigger);
}

Routine TapRhythm(Ref<SceneObject> hand, Ref<SceneObject> target, std::function<void()> eachTime) {
    const Ref<HandCursor> poses = hand ? hand->Get<HandCursor>() : nullptr;
    const bool isOnHud = hand == HudHand();
    // Ends only when the hand's HandCursor is gone; otherwise the caller has to stop the routine.
    for (bool isFirst = true; poses; isFirst = false) {
        if (eachTime) eachTime();
        // The HUD's hand is shown and placed again in each round of 0.75 seconds, so it keeps up
        // with a control that moves.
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

}  // namespace GVLEngine::PlayState::Events
