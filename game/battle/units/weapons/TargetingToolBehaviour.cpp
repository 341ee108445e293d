#include "game/battle/units/weapons/TargetingToolBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/data/WeaponData.h"

namespace GVLEngine::Entity::Hero::Weapon {

ENUM(ProjectileStyle, MARCHING_ANT, SILHOUETTE, NO_DOTS)
DERIVED_FIELDS(TargetingToolBehaviour, LineRenderBasic, weaponData, projectileStyle, targetAreaReference,
               targetLightReference, tagName)

Ref<TargetingToolBehaviour> TargetingToolBehaviour::SharedInstance;

void TargetingToolBehaviour::OnWake() {}
void TargetingToolBehaviour::OnFirstFrame() {}

}  // namespace GVLEngine::Entity::Hero::Weapon
