#pragma once
#include "game/battle/control/input/ClickManager.h"

// What the scripted scenes share.
namespace GVLEngine::PlayState::Events {

void SetControlMode(ControlMode mode);

// Leaves room for a speech bubble. The answer can be waited for.
engine::RoutineHandle ZoomInAbove(Ref<SceneObject> target, float seconds);

// Takes the battle out of the player's hands. Nobody freezes, but the zombies' blows stop hurting.
Routine StartCinematicInTheFight();

}  // namespace GVLEngine::PlayState::Events
