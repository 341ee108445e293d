#include "game/battle/units/zombies/EnemyAIBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/paths/DestinationSetter.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathRequester.h"
#include "engine/physics/Collider.h"
#include "engine/render/TextRenderer.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/units/AttackerSlotController.h"
#include "game/battle/units/EffectDurationController.h"
#include "game/battle/units/Lookup.h"
#include "game/battle/units/zombies/EnemyRadar.h"
#include "game/battle/units/zombies/EnemyShieldController.h"
#include "game/battle/units/zombies/EnemyTargetChecker.h"
#include "game/data/EnemyData.h"

namespace GVLEngine::Entity::Enemy {

ENUM(EnemyStrategy, EAT_HERO, DESTROY_PLAYER_BASE, POSITION_AND_TRANSFORM)
FIELDS(EnemyAIBehaviour, enemyData, bodyGFX, armorGFX, bodyAnimator, bulletCollider2D, levelTxt, strategy,
       autoTargetOnStart, hasFixTarget, fixTargetObjectGO, burnSprite, freezeSprite, hitEffectsTr,
       effectDurationTimerPrefab, postEffectsTr)

void EnemyAIBehaviour::OnEnable() {}
void EnemyAIBehaviour::OnFirstFrame() {}
void EnemyAIBehaviour::OnFrame() {}
void EnemyAIBehaviour::InitPostAttack(DamageType, float, float, float, Ref<HeroData>, Ref<WeaponData>, std::string) {}
void EnemyAIBehaviour::Stun(float) {}

// ---- its components

Ref<PausableObject> EnemyAIBehaviour::GetPausableObject() { return OnSameObject(*this, pausableObject); }
Ref<EnemyRadar> EnemyAIBehaviour::GetRadar() { return OnSameObject(*this, radar); }
Ref<PathRequester> EnemyAIBehaviour::GetSeeker() { return OnSameObject(*this, seeker); }
Ref<PathAgent> EnemyAIBehaviour::GetAIPath() { return OnSameObject(*this, aiPath); }
Ref<DestinationSetter> EnemyAIBehaviour::GetAIDestinationSetter() { return OnSameObject(*this, aiDestinationSetter); }
Ref<EnemyTargetChecker> EnemyAIBehaviour::GetTargetChecker() { return OnSameObject(*this, targetChecker); }
Ref<AttackerSlotController> EnemyAIBehaviour::GetAttackerSlots() { return OnSameObject(*this, attackerSlotController); }
Ref<EnemyStaminaController> EnemyAIBehaviour::GetEnemyStaminaController() {
    if (!enemyStaminaController && AmongChildren(*this, enemyStaminaController)) enemyStaminaController->Init();
    return enemyStaminaController;
}
Ref<EnemyShieldController> EnemyAIBehaviour::GetEnemyShieldController() {
    if (!enemyShieldController && AmongChildren(*this, enemyShieldController)) enemyShieldController->Init();
    return enemyShieldController;
}
Ref<EffectDurationController> EnemyAIBehaviour::GetEffectDurationController() {
    if (!effectDurationController && AmongChildren(*this, effectDurationController))
        effectDurationController->object->SetActive(false);
    return effectDurationController;
}
Ref<SpriteFlash> EnemyAIBehaviour::GetBodyFlash() {
    if (!spriteFlashBodyGFX && bodyGFX) spriteFlashBodyGFX = bodyGFX->Get<SpriteFlash>();
    return spriteFlashBodyGFX;
}
Ref<SpriteFlash> EnemyAIBehaviour::GetArmorFlash() {
    if (!spriteFlashArmorGFX && armorGFX) spriteFlashArmorGFX = armorGFX->Get<SpriteFlash>();
    return spriteFlashArmorGFX;
}

}  // namespace GVLEngine::Entity::Enemy
