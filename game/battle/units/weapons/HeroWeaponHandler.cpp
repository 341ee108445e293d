#include "game/battle/units/weapons/HeroWeaponHandler.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(HeroWeaponHandler)

void HeroWeaponHandler::OnFirstFrame() {}
void HeroWeaponHandler::OnFrame() {}
Shared<WeaponObject> HeroWeaponHandler::GetBaseWeaponObject() { return baseWeaponObject; }
Shared<WeaponObject> HeroWeaponHandler::GetSpecial1WeaponObject() { return special1WeaponObject; }
Shared<WeaponObject> HeroWeaponHandler::GetSpecial2WeaponObject() { return special2WeaponObject; }

}  // namespace GVLEngine::Entity::Hero::Weapon
