#include "game/battle/units/heroes/HeroAIBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/paths/DestinationSetter.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathRequester.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/control/hud/StaminaControllerUI.h"
#include "game/battle/objects/common/ClickableUnit.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/units/AttackerSlotController.h"
#include "game/battle/units/EffectDurationController.h"
#include "game/battle/units/Lookup.h"
#include "game/battle/units/heroes/AllieRadar.h"
#include "game/battle/units/heroes/HeroBodyOnAnimationEvent.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/heroes/HeroTargetChecker.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/HeroData.h"

namespace GVLEngine::Entity::Hero {

ENUM(HERO_LOCATION, BATTLEFIELD, TURRET)
FIELDS(HeroAIBehaviour, originalHeroData, bodyGFX, bodyAnimator, selection, targetSprite, tacticalFlagGO, synergyIconGO,
       gearIconGO, synergyIconSprite, lineRendererAttack, lineRendererMove, displayDraggableAttackAimIconGO,
       tacticalDisplayUIGO, tacticalDragTutorialGO, tacticalDragAimTutorialGO, tacticalDragTargetTutorialGO)

void HeroAIBehaviour::OnFrame() {}

// ---- set-up

void HeroAIBehaviour::InitHeroParameters(Ref<HeroData>) {}
void HeroAIBehaviour::SetHeroUI(Ref<SceneObject>) {}
void HeroAIBehaviour::SetUnitVision() {}
Ref<HeroData> HeroAIBehaviour::GetInstantiatedHeroData() { return heroData; }
void HeroAIBehaviour::SetParameters() {}

// ---- orders

void HeroAIBehaviour::MoveToPosition(Vector3) {}
void HeroAIBehaviour::MoveToPositionWithTargetPin(Vector3) {}
void HeroAIBehaviour::MoveToTarget(Shared<Target>) {}

// ---- selection, seat and state

Vector2 HeroAIBehaviour::GetSelectionPivotPoint() const {
    return selection ? selection->Position() : object->Position();
}
void HeroAIBehaviour::SitInTurret(Ref<InteractiveTurretBehaviour>) {}
void HeroAIBehaviour::SitOutTurret() {}
void HeroAIBehaviour::SetBodyDirection(float) {}
void HeroAIBehaviour::ResetBodyDirection() {}

// ---- down, revived, dead

bool HeroAIBehaviour::IsInPanic() { return GetPanicController() && panicController->object->IsActive(); }
void HeroAIBehaviour::Revive(float) {}
void HeroAIBehaviour::Die() {}

// ---- voice lines

void HeroAIBehaviour::TrySpeechVoice(Ref<Sound>) {}
void HeroAIBehaviour::TrySpeechVoice(Ref<Sound>, bool) {}
void HeroAIBehaviour::ForceSpeechVoice(Ref<Sound>) {}

// ---- attacks and tactical steps

void HeroAIBehaviour::PlayAttackAnimation(Shared<WeaponObject>, Ref<HeroAIBehaviour>, Vector3) {}
void HeroAIBehaviour::DoTacticalOrders() {}
void HeroAIBehaviour::DoNextStep() {}

// ---- its components

Ref<PausableObject> HeroAIBehaviour::GetPausableObject() { return OnSameObject(*this, pausableObject); }
Ref<PathRequester> HeroAIBehaviour::GetSeeker() { return OnSameObject(*this, seeker); }
Ref<PathAgent> HeroAIBehaviour::GetAIPath() { return OnSameObject(*this, aiPath); }
Ref<DestinationSetter> HeroAIBehaviour::GetAIDestinationSetter() { return OnSameObject(*this, aiDestinationSetter); }
Ref<HeroTargetChecker> HeroAIBehaviour::GetTargetChecker() { return OnSameObject(*this, targetChecker); }
Ref<AttackerSlotController> HeroAIBehaviour::GetAttackerSlots() { return OnSameObject(*this, attackerSlotController); }
Ref<HeroRangeCircleBehaviour> HeroAIBehaviour::GetHeroRangeCircleBehaviour() {
    return AmongChildren(*this, heroRangeCircleBehaviour);
}
Ref<SpriteFlash> HeroAIBehaviour::GetSpriteFlash() { return AmongChildren(*this, spriteFlash); }
Ref<HeroStaminaController> HeroAIBehaviour::GetHeroStaminaController() {
    if (!heroStaminaController && AmongChildren(*this, heroStaminaController)) heroStaminaController->Init();
    return heroStaminaController;
}
Ref<PanicController> HeroAIBehaviour::GetPanicController() {
    if (!panicController && AmongChildren(*this, panicController)) panicController->object->SetActive(false);
    return panicController;
}
Ref<EffectDurationController> HeroAIBehaviour::GetEffectDurationController() {
    if (!effectDurationController && AmongChildren(*this, effectDurationController))
        effectDurationController->object->SetActive(false);
    return effectDurationController;
}
Ref<ClickableUnit> HeroAIBehaviour::GetClickableUnit() { return AmongChildren(*this, clickable); }
Ref<HeroWeaponHandler> HeroAIBehaviour::GetHeroWeaponHandler() { return AmongChildren(*this, heroWeaponHandler); }
Ref<HeroBodyOnAnimationEvent> HeroAIBehaviour::GetHeroBodyOnAnimationEvent() {
    return AmongChildren(*this, heroBodyOnAnimationEvent);
}
Ref<AllieRadar> HeroAIBehaviour::GetHeroRadar() { return AmongChildren(*this, heroRadar); }
Ref<UI::StaminaControllerUI> HeroAIBehaviour::GetStaminaControllerUI() {
    return AmongChildren(*this, staminaControllerUI);
}

}  // namespace GVLEngine::Entity::Hero
