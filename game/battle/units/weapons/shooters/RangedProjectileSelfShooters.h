#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// The hero itself is the projectile, and strikes the area where it lands.
class SelfShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;
    void OnAreaDamage() override;

protected:
    virtual engine::Routine Rush(Ref<WeaponData> weaponData, Vector2 end) = 0;
    virtual bool HasFalloff() const = 0;
};

// Leaps, in game time.
class RangedProjectileArcingSelfShooter : public SelfShooter {
public:
    engine::Routine BodyArcingRush(Ref<WeaponData> weaponData, Vector2 end);
    DESCRIBED

protected:
    engine::Routine Rush(Ref<WeaponData> weaponData, Vector2 end) override { return BodyArcingRush(weaponData, end); }
    bool HasFalloff() const override { return false; }
};

// Dashes, in one real second.
class RangedProjectileLinearSelfShooter : public SelfShooter {
public:
    engine::Routine BodyLinearRush(Ref<WeaponData> weaponData, Vector2 end);
    DESCRIBED

protected:
    engine::Routine Rush(Ref<WeaponData> weaponData, Vector2 end) override { return BodyLinearRush(weaponData, end); }
    bool HasFalloff() const override { return true; }
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
