#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Hero::Weapon {
struct WeaponObject;
}
namespace GVLEngine::PlayState::Management::Tactical {
enum class TacticalOptionType;
}

namespace GVLEngine::Entity::Tacticals {

// Shows the action of one planned step, and where it is aimed.
class TacticalDisplayUI : public Component {
public:
    using TacticalOptionType = PlayState::Management::Tactical::TacticalOptionType;

    Ref<SceneObject> displayAttackSpecial1IconGO, displayAttackSpecial2IconGO, displayWaitIconGO;
    Ref<engine::SpriteRenderer> displayAttackSpecial1IconSprite, displayAttackSpecial2IconSprite;
    Ref<SceneObject> displayDraggableAttackAimIconGO;
    Ref<SceneObject> aimIconActiveGO, aimIconInActiveGO, aimIconClickableGO;
    Ref<engine::LineRenderer> lineRendererAttack;
    Ref<SceneObject> controlUITr;  // holds the popup and the aiming tool; the attack line starts here
    Ref<Hero::HeroAIBehaviour> ownerHeroAI;

    void OnFirstFrame() override { ResetUI(); }
    void OnFrame() override;

    void Init(Ref<Hero::HeroAIBehaviour> hero);
    void ResetUI();
    TacticalOptionType GetAction() const;
    void SelectAction(TacticalOptionType type);
    void ResetDraggableAimIcon();
    bool TryDrawTargeting();  // whether the aiming tool has aimed
    void AimAtPointer();      // one frame of a drag; the step's action tells which special is aimed
    void OnDragSpecial1() { AimAtPointer(); }
    void OnDragSpecial2() { AimAtPointer(); }
    DESCRIBED

private:
    void ShowIconOf(TacticalOptionType type);
    void MakeTargetingTool(Shared<Hero::Weapon::WeaponObject> special);
    bool OwnsTargetingTool() const;
    void ShowAimLook(bool isActive);
};

}  // namespace GVLEngine::Entity::Tacticals
