/*
 * Places its object at the main camera whenever it is enabled, and gives the clip's events three
 * sounds to call, each played where the object then stands.
 */
#include "game/battle/scripting/outcome/ConfettiBehaviour.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

FIELDS(ConfettiBehaviour, startSound, confettiSound, confettiSound2)
EVENTS(ConfettiBehaviour, PlayStartSound, PlayConfettiSound, PlayConfettiSound2)

void ConfettiBehaviour::OnEnable() {
    // Vector2 leaves out the camera's depth. Without a main camera the object stays where it is.
    if (const auto camera = engine::Camera::Main()) object->SetPosition(Vector2(camera->object->Position()));
}

void ConfettiBehaviour::PlayStartSound() { PlaySound(startSound, object->Position()); }

void ConfettiBehaviour::PlayConfettiSound() { PlaySound(confettiSound, object->Position()); }

void ConfettiBehaviour::PlayConfettiSound2() { PlaySound(confettiSound2, object->Position()); }

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
