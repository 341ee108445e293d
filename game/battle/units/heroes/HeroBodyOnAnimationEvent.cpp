/*
 * Receives the clip's event and calls the handler last put into onShoot, if there is one.
 */
#include "game/battle/units/heroes/HeroBodyOnAnimationEvent.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero {

FIELDS(HeroBodyOnAnimationEvent)
EVENTS(HeroBodyOnAnimationEvent, OnEvent)

void HeroBodyOnAnimationEvent::OnEvent() {
    if (onShoot) onShoot();
}

}  // namespace GVLEngine::Entity::Hero
