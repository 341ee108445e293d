#include "game/battle/units/weapons/WeaponObject.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::Entity::Hero::Weapon {



const WeaponParameter& WeaponObject::Row() const { return weaponData->parameters.At(weaponLvl); }
ImpactType WeaponObject::GetImpactType() const { return weaponData->impactType; }
float WeaponObject::GetRange() const { return static_cast<float>(Row().range) / pixelsPerUnit; }
float WeaponObject::GetAoE() const { return static_cast<float>(Row().aoe) / pixelsPerUnit; }

}  // namespace GVLEngine::Entity::Hero::Weapon
