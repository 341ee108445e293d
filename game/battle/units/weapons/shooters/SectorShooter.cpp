/*
 * Holds what the sector attacks have in common: a new shot ends the routines of the last one and
 * fixes the direction, by which the targets are then selected.
 */
#include "game/battle/units/weapons/shooters/SectorShooter.h"

#include "engine/core/SceneObject.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/SectorObjects.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

void SectorShooter::Shot(Vector2 aim) {
    StopAllRoutines();
    HeroShooter::Shot(aim);
    // A zero aim points nowhere, so such a shot goes along positive y.
    direction = aim == Vector2() ? Vector2(0, 1) : aim;
}

std::vector<Ref<SceneObject>> SectorShooter::SelectEnemiesInSector() {
    return SectorObjects(GetAI()->GetSelectionPivotPoint(), direction, weaponObject->GetRange(),
                         weaponObject->Row().sectorDegree);
}

// Does nothing if the hero has no weapon handler or no base weapon.
void SectorShooter::HoldBaseWeapon() {
    const Ref<HeroWeaponHandler> weapons = GetAI()->GetHeroWeaponHandler();
    if (const Shared<WeaponObject> base = weapons ? weapons->GetBaseWeaponObject() : nullptr) base->coolDownElapsed = 0;
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
