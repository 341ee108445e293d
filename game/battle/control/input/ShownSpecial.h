#pragma once
#include "game/battle/control/input/SpecialSlot.h"

#include <optional>

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Hero::UI {
class SpecialSkillsUI;
}
namespace GVLEngine::Entity::Hero::Weapon {
class TargetingToolBehaviour;
}

namespace GVLEngine::PlayState::Events {

// One special of the hero whose buttons the HUD shows: the steps from which the handlers make up what its button does.
class ShownSpecial {
public:
    static std::optional<ShownSpecial> In(SpecialSlot slot);  // none while no hero is shown

    Ref<Entity::Hero::HeroAIBehaviour> hero;

    bool IsHeroFree() const;  // neither down nor in a turret
    bool IsSwitchedOn() const;
    bool IsReady() const;  // the hero says so when it is not
    bool IsRanged() const;
    bool NeedsAim() const;
    bool MayHeroAim() const;  // the mechanic never does

    // ---- with an aim
    void StartAiming() const;
    void FireAtLikelyTarget() const;
    void PlanAtClosestEnemy() const;
    // ---- without one
    void FireAtOnce() const;
    void PlanWithoutAim() const;

    void TakeInHand() const;
    void Announce() const;

private:
    Shared<Entity::Hero::WeaponObject> Weapon() const;
    Ref<SceneObject> LikelyTarget() const;

    SpecialSlot slot{};
    Ref<Entity::Hero::HeroWeaponHandler> weapons;
    Ref<Entity::Hero::UI::SpecialSkillsUI> buttons;
};

void SelectIfNotYet(Entity::Hero::HeroAIBehaviour& hero);
// In the tactical pause: makes what the tool aims at the hero's plan, with its icon and a line to `towards`.
void PlanAim(Entity::Hero::HeroAIBehaviour& hero, const Entity::Hero::TargetingToolBehaviour& tool, Vector2 towards);
// The same with a tool that has just been made, and so has not aimed yet.
void StartPlannedAim(Entity::Hero::HeroAIBehaviour& hero, Vector2 towards);

}  // namespace GVLEngine::PlayState::Events
