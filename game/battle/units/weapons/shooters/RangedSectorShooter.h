#pragma once
#include "game/battle/units/weapons/shooters/SectorShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Fires a burst at everything in a sector, or sweeps it as long as the attack clip lasts.
class RangedSectorShooter : public SectorShooter {
public:
    void OnDestroy() override;
    void Shot(Vector2 aim) override;
    using SectorShooter::Shot;
    Ref<SceneObject> SelectEnemyOnLine(int degrees);

    void ShotBullets();  // at nothing
    Routine ShotBullets(std::vector<Ref<SceneObject>> objects);
    Routine ShotBulletsWithDuration2(std::string shotId);  // the sweep
    // In the sweep's pace: at nothing, and at objects in turn.
    Routine ShotBulletsWithDuration();
    Routine ShotBulletsWithDuration(std::vector<Ref<SceneObject>> objects, std::string shotId);
    DESCRIBED

private:
    float RollBulletDamage(std::size_t objectCount);
    Ref<SceneObject> FirstInSweep(int from, int lowest, int highest);
    void StartLongShot();
    float ClipTime();  // of the hero's attack: 1 at its end
    void FinishLongShot();

    Ref<SoundSource> playing;  // the long shot
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
