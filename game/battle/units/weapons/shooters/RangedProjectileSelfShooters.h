#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// The hero itself is the projectile, and strikes the area where it lands: the place nearest to the aimed point that it
// could walk to, so that nobody is locked in behind a fence.
class SelfShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;

protected:
    virtual Routine Rush(Vector2 end) = 0;
    void Land(Vector2 end);
    void StrikeAround(bool hasFalloff);
};

// Leaps, in game time.
class RangedProjectileArcingSelfShooter : public SelfShooter {
public:
    void OnAreaDamage() override;
    Routine BodyArcingRush(Vector2 end);
    DESCRIBED

protected:
    Routine Rush(Vector2 end) override { return BodyArcingRush(end); }
};

// Dashes, in one real second.
class RangedProjectileLinearSelfShooter : public SelfShooter {
public:
    void OnAreaDamage() override { StrikeAround(true); }
    Routine BodyLinearRush(Vector2 end);
    DESCRIBED

protected:
    Routine Rush(Vector2 end) override { return BodyLinearRush(end); }
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
