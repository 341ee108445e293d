#pragma once
#include "game/battle/units/bars/BarControllerBase.h"

namespace GVLEngine::Entity::Hero {

class HeroAIBehaviour;

// A hero's hit points: the bar over its head, and every hit and heal.
class HeroStaminaController : public Tools::BarControllerBase {
public:
    Ref<HeroAIBehaviour> ai;
    Ref<SceneObject> heroUI;

    void OnFirstFrame() override;
    void Init() override;
    void Refresh() override;
    void ForcedRefresh() override;

    // True when the hit took the hero down, or was swallowed whole: by a missing hero or a scripted mission.
    bool TakeDamage(float damage, DamageType damageType);
    bool DecreaseStamina(DamageType damageType, float damageValue);  // already reduced; true when the hero went down
    void IncreaseStamina(int stamina);
    void IncreaseStaminaByOne();
    void SetStamina(int stamina);
    DESCRIBED

private:
    Ref<HeroAIBehaviour> GetAI();
    void SetStamina(float stamina);
    void RefreshRing();
};

}  // namespace GVLEngine::Entity::Hero
