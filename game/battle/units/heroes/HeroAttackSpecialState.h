/*
 * Declares the state that fires a special; its update holds the path agent, so that the hero
 * stands still throughout.
 */
#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Entity::Hero::States {

class HeroAttackSpecialState : public HeroStateBase {
public:
    Weapon::WeaponDefinition weaponDefinition{};  // the special that this state fires
    Ref<AnimationMachine> animatorRef;

    void OnEnter() override;
    void OnUpdate() override { UpdateStanding(); }
    void OnExit() override;
    void TryShot();
    DESCRIBED

private:
    // Null for BASE or without a weapon handler. Reads ai unchecked, so ai must be set first.
    Shared<WeaponObject> GetWeapon();
};

}  // namespace GVLEngine::Entity::Hero::States
