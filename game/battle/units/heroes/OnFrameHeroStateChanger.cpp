/*
 * Registers heroName and the ChangeHeroState event, so that the clips' event has a receiver.
 */
#include "game/battle/units/heroes/OnFrameHeroStateChanger.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Tools {

FIELDS(OnFrameHeroStateChanger, heroName)
EVENTS(OnFrameHeroStateChanger, ChangeHeroState)

}  // namespace GVLEngine::Entity::Tools
