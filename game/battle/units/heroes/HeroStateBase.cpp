#include "game/battle/units/heroes/HeroStateBase.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

FIELDS(HeroStateBase)
DERIVED_FIELDS(HeroRadarState, HeroStateBase, radarUpdateInterval)

}  // namespace GVLEngine::Entity::Hero::States
