#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Tacticals {
class TacticalDisplayUI;
}
namespace GVLEngine::PlayState::Events {
enum class ControlMode;
}

namespace GVLEngine::Entity::Hero::Weapon {

enum class WeaponDefinition;
struct WeaponObject;

// The three weapons of a hero, and which of them is in hand. While a special is, the player aims it.
class HeroWeaponHandler : public Component {
public:
    Shared<WeaponObject> baseWeaponObject, special1WeaponObject, special2WeaponObject;
    Shared<WeaponObject> selectedWeapon;  // the base weapon, unless the player aims a special
    Ref<HeroAIBehaviour> heroAI;
    Ref<SceneObject> targetingTool;  // made last

    void OnFirstFrame() override;
    void OnFrame() override;

    void Bind(Ref<HeroData> definition) { boundHeroData = definition; }  // for a hero without a `HeroAIBehaviour`

    // Made when first asked for; none where the hero lacks the weapon.
    Shared<WeaponObject> GetBaseWeaponObject();
    Shared<WeaponObject> GetSpecial1WeaponObject();
    Shared<WeaponObject> GetSpecial2WeaponObject();
    Shared<WeaponObject> GetSelectedWeaponObject();
    Shared<WeaponObject> GetWeaponObject(WeaponDefinition weapon, Ref<WeaponData> data);

    void SelectBaseWeapon();
    void SelectSpecial1Weapon();
    void SelectSpecial2Weapon();
    bool CheckIfCanAttack(WeaponDefinition weapon, bool isTalk = true);  // of specials
    float GetRangeInScale();
    float GetAoEInScale();

    // ---- aiming
    void SwitchToSpecial1();
    void SwitchToSpecial2();
    void SwitchToSpecialMode();
    void SwitchToBase(PlayState::Events::ControlMode controlMode, bool leavingSpecial);
    void SwitchToBaseParameterMethod();
    Ref<SceneObject> GetTargetingTool() const { return targetingTool; }
    Ref<SceneObject> CreateTargetingTool();
    Ref<SceneObject> CreateTargetingTool(Ref<SceneObject> ownerHero);
    Ref<SceneObject> CreateTargetingTool(Shared<WeaponObject> weapon);
    Ref<SceneObject> CreateTargetingTool(Ref<Tacticals::TacticalDisplayUI> display, Ref<SceneObject> heroObject);
    DESCRIBED

private:
    Ref<HeroData> Definition();
    Shared<WeaponObject> Slot(Shared<WeaponObject>& slot, WeaponDefinition weapon, Ref<WeaponData> HeroData::* data);
    void SwitchToSpecial(Shared<WeaponObject> special);
    Shared<WeaponObject> GetScaledWeapon() const;
    Ref<SceneObject> MakeTool(Shared<WeaponObject> weapon, Ref<SceneObject> parent, Ref<SceneObject> owner);

    Ref<HeroData> boundHeroData;
};

}  // namespace GVLEngine::Entity::Hero::Weapon
