#pragma once
#include "game/battle/Common.h"
#include "game/startup/ui/Tween.h"
#include "game/startup/ui/tutorial/HandCursor.h"

namespace GVLEngine::PlayState::Events {

using Utils::HandCursor;

// The hand that points at controls; all lessons share it. Absent where the HUD has none.
Ref<SceneObject> HudHand();
void AnimateHudHand(const std::string& trigger);

// Shows the hand on the target and has it tap for ever. The HUD's hand keeps real time and goes with its control; one
// in the world keeps game time and stays. `eachTime` runs before each tap.
Routine TapRhythm(Ref<SceneObject> hand, Ref<SceneObject> target, std::function<void()> eachTime = {});

// The hero of the squad that a lesson is about; one that is not there is logged.
Ref<SceneObject> TaughtHero(const Component& lesson, const std::string& name);

}  // namespace GVLEngine::PlayState::Events
