#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A trigger area that hurts at a fixed beat: heroes take a hit, zombies get an after-effect.
class DeathAreaSensorBehaviour : public Component {
public:
    bool isSensorActive = true;
    bool hasEffectOnAllies = false, hasEffectOnEnemies = false;
    bool onlySpecificTypeOfHeroes = false;
    Data::HeroType allowableHeroType{};
    Data::DamageType damageType{};
    float damage = 0;              // for each beat, or each tick of the after-effect
    float damageTime = 1;          // seconds between them
    float postDamageDuration = 0;  // of the after-effect

    RefList<SceneObject> entityStepin;
    float elapsedTime = 0;

    void OnAreaEnter(Collider& other) override;
    void OnAreaStay(Collider& other) override;
    void OnAreaLeave(Collider& other) override;
    void OnFrame() override;
    DESCRIBED

private:
    Ref<SceneObject> UnitAt(const Collider& collider) const;  // of a side that it has an effect on
    Ref<SceneObject> VictimAt(const Collider& collider) const;
    void Hurt(SceneObject& unit) const;
};

}  // namespace GVLEngine
