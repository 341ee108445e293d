#pragma once
#include "game/battle/Common.h"
#include "game/startup/ui/tutorial/HandCursor.h"

namespace GVLEngine::PlayState::Events {

using Utils::HandCursor;

// The hand that points at controls; all lessons share it. Absent where the HUD has none.
Ref<SceneObject> HudHand();
void AnimateHudHand(const std::string& trigger);

// Shows the hand on the target and has it tap for ever. The HUD's hand keeps real time and goes with its control; one
// in the world keeps game time and stays. `eachTime` runs before each tap.
Routine TapRhythm(Ref<SceneObject> hand, Ref<SceneObject> target, std::function<void()> eachTime = {});

}  // namespace GVLEngine::PlayState::Events
