#pragma once
#include "game/battle/objects/common/LoopSound.h"
#include "game/battle/objects/deployables/DeployedItem.h"

namespace GVLEngine {
class PausableObject;
}
namespace GVLEngine::Data {
struct ElectricBogeyData;
}

namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey {

enum class ELECTRIC_BOGEY_STATE { READY_TO_FIRE, RECHARGE };

// Discharges into everything around it whenever it is charged, with or without zombies. Its recharge counts frames.
class ElectricBogeyBehaviour : public DeployedItem {
public:
    Ref<ElectricBogeyData> originalElectricBogeyData;
    Ref<PausableObject> pausableObject;
    float radarUpdateInterval = 0.5f;  // the least game time between two discharges
    Ref<SceneObject> rechargeBar;
    Ref<ShapeRenderer> rechargeBarSlider;
    Ref<Sound> cooldownSound, shotSound;

    ELECTRIC_BOGEY_STATE states = ELECTRIC_BOGEY_STATE::READY_TO_FIRE;
    float range = 0, rechargeTime = 0;
    int damage = 0;
    float radarElapsed = 0, rechargeElapsed = 0;
    bool isDeployed = false;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisable() override;

    void Deployed() { isDeployed = true; }
    DESCRIBED

private:
    void Discharge();
    void Recharge();

    Ref<AnimationMachine> animator;
    Ref<SoundSource> shotSoundSource;
    LoopSound recharging;
};

}  // namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey
