#pragma once
#include "game/battle/control/input/ClickManager.h"

// What the scripted scenes share.
namespace GVLEngine::PlayState::Events {

// Sets the mode, and calls off what the player is aiming or placing, also if a window has opened over it.
void TakeControl(ControlMode mode);

// Grows each time control is taken: whoever waits can tell by it whether another scene has begun.
int CountTakeovers();

// Leaves room for a speech bubble. The answer can be waited for.
engine::RoutineHandle ZoomInAbove(Ref<SceneObject> target, float seconds);

// The HUD comes back and everybody is free again, unless somebody talks. False when the HUD stays as it is.
bool LeaveCinematic();

// Takes the battle out of the player's hands. Nobody freezes, but only zombies that burst still hurt.
Routine StartCinematicInTheFight();

}  // namespace GVLEngine::PlayState::Events
