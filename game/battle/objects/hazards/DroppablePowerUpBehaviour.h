#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class PausableObject;
}
namespace GVLEngine::Data {
struct PowerUpData;
struct UniquePowerUpParameters;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::PowerUps {

// A power-up on the ground. Its record says whether it hits on landing, leaves burning ground, or waits for a zombie
// and blows up, and how long it lasts.
class DroppablePowerUpBehaviour : public Component {
public:
    Ref<Data::PowerUpData> originalData;
    Ref<PausableObject> pausableObject;
    float radarUpdateInterval = 0.1f;

    float radarElapsed = 0;
    bool anEnemyRecognized = false;  // the fuse burns
    float durationElapsed = 0;
    bool isHideStarted = false;

    void OnFrame() override;

    void Impact();
    bool TryRecognizeEnemy();  // lights the fuse when it finds one
    void DoExplosion();
    void Kill();
    const Data::UniquePowerUpParameters& Parameters() const;
    DESCRIBED

private:
    void LookOut();
    void Age();
    void HitZombies(int damage, Data::DamageType type);
    float Radius() const;
};

}  // namespace GVLEngine::PlayState::PowerUps
