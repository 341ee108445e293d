#pragma once
#include "game/tools/estimator/TeamSimulationComponent.h"

namespace GVLEngine::Data {
struct EnemyData;
}

namespace GVLEngine::Simulation {

// How much a squad's weapons have to do to bring a zombie down.
class BattleCalculations : public Component {
public:
    static Ref<BattleCalculations> SharedInstance;

    void OnWake() override;

    // The hero's part of it: the sum over the squad is the mean.
    float GetCalculatedEffectiveHPAgainstHero(const Data::EnemyData& enemy, int enemyLvl, const SHeroData& hero) const;
    static float GetEffectiveHPAgainstDamageType(float stamina, float resist) { return (resist + 1) * stamina; }
    // What the zombie's own attacks give back to it while this weapon works on it.
    static float GetStolenHP(const Data::EnemyData& enemy, float effectiveHP, SHeroData::Weapon weapon);
    DESCRIBED
};

}  // namespace GVLEngine::Simulation
