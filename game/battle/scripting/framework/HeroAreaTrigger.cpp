#include "game/battle/scripting/framework/HeroAreaTrigger.h"

#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(HeroAreaTrigger, GameEventTrigger)

void HeroAreaTrigger::OnTriggerStay2DEvent(Collider& other) {
    if (other.object->Tag() == "Hero") heroesStepin.AddOnce(other.object);
}

void HeroAreaTrigger::OnTriggerExit2DEvent(Collider& other) { heroesStepin.Remove(other.object); }

}  // namespace GVLEngine::PlayState::Events
