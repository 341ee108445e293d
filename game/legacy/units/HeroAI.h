#pragma once
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/legacy/units/OldUnit.h"

namespace GVLEngine::Entity::Deprecated {
class RangeHandler;
}
namespace GVLEngine::Entity::Hero {
class PanicController;
}
namespace GVLEngine::Entity::Hero::UI {
class StaminaControllerUI;
}

namespace GVLEngine::Entity::Hero::Deprecated {

using namespace Entity::Deprecated;
class HeroFSM;

// The hero of the earlier battle scenes; its `HeroFSM` decides. It stands among the allies that enemies go for, but is
// no member of the squad.
class HeroAI : public Component {
public:
    static constexpr int order = -1;  // the other parts of the unit read its values

    Ref<HeroData> heroData;
    Ref<SceneObject> selection, heroGFX;
    Ref<RangeHandler> rangeHandler;
    Ref<HeroFSM> heroFSM;
    Ref<PanicController> panicController;
    Ref<StaminaController> staminaController;
    Ref<HeroWeaponHandler> heroWeaponHandler;
    Ref<SceneObject> clickableUnitRef, heroReloadManagerRef;

    Ref<AnimationMachine> animator;
    std::string name;
    int lvl = 0, enduranceLvl = 0, special1Lvl = 0, special2Lvl = 0;
    float stamina = 0, staminaMax = 0, speed = 0;
    int chaseRange = 0;  // pixels
    UnitVision unitVision;
    bool selected = false;
    Ref<SceneObject> heroUI;
    Ref<UI::StaminaControllerUI> staminaControllerUI;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    const UnitVision& GetUnitVision() const { return unitVision; }
    void SetHeroUI(Ref<SceneObject> thumb);
    Ref<SceneObject> GetHeroUI() const { return heroUI; }
    bool IsSelected() const { return selected; }
    void Select() { selected = true; }
    void Unselect() { selected = false; }
    Vector2 GetSelectionPivotPoint() const;
    void SetTrigger(const char* triggerName);
    void SetBodyDirection(float direction) { Face(heroGFX, direction); }
    void ResetBodyDirection();

    // None when the nearest so far could not be reached, even if one further away can.
    Ref<SceneObject> FindClosestEnemy(float min, float max) const;
    float BaseWeaponRange() const;
    void TryBaseAttack(Ref<SceneObject> enemy);  // when the weapon is ready

    void IncreaseStamina(int amount);
    bool IsInPanic() const;
    void Revive(float newStamina);
    void Die();

    void SitInTurret();
    void SitOutTurret();
    bool IsSittingInTurret() const;
    DESCRIBED

private:
    void SetStamina(float value);
    void SetOnFoot(bool onFoot);
};

// Marks a hero, and does nothing.
class HeroBackpack : public Component {
public:
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Deprecated
