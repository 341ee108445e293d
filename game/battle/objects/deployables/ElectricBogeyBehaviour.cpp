/*
 * Alternates between a single area discharge and a recharge. OnFirstFrame() loads the figures for
 * the player's level and registers the bogey, and OnFrame() starts working once Deployed() has
 * been called. Discharge() shocks the zombies in range and switches to RECHARGE; Recharge() fills
 * the gauge and switches back. The next discharge needs both the recharge and radarUpdateInterval
 * to be over.
 */
#include "game/battle/objects/deployables/ElectricBogeyBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/content/Companions.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/Area.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"
#include "game/battle/objects/deployables/Turret.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/DamageType.h"

namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey {

DERIVED_FIELDS(ElectricBogeyBehaviour, DeployedItem, originalElectricBogeyData, pausableObject, radarUpdateInterval,
               rechargeBar, rechargeBarSlider, cooldownSound, shotSound)
COMPANIONS(ElectricBogeyBehaviour, pausableObject)
EVENTS(ElectricBogeyBehaviour, Deployed)

static const engine::GraphCheck<ElectricBogeyBehaviour> graph(
    {.triggers = {"OnAttack", "OnIdle"}, .events = {"Deployed"}});

// The sparks come first, so that a zombie that dies of it leaves them behind like its other effects.
static void Shock(Enemy::EnemyAIBehaviour& zombie, float damage) {
    // The sparks are optional: when none are shown, the damage below is still dealt.
    if (const Ref<SceneObject> sparks = ShowPooled("ElectricHit", zombie.object->Position())) {
        if (zombie.hitEffectsTr) sparks->SetParent(zombie.hitEffectsTr);
        zombie.hitEffectsList.Add(sparks);
    }
    DamageZombie(&zombie, damage, DamageType::ELECTRIC_DAMAGE);
}

void ElectricBogeyBehaviour::OnFirstFrame() {
    if (originalElectricBogeyData) {
        const ElectricBogeyParameter& level = RowAtPlayersLevel(originalElectricBogeyData);
        maxHp = hp = level.hp;
        range = level.range / pixelsPerUnit;
        damage = level.damage;
        rechargeTime = level.rechargeTime;
    }
    animator = Get<AnimationMachine>();
    Register(DeployableType::ELECTRIC_BOGEY);
}

void ElectricBogeyBehaviour::OnFrame() {
    // A pause stops both the recharge and the radar clock, so they carry on from where they stood.
    if (!isDeployed || (pausableObject && pausableObject->isPaused)) return;
    if (states == ELECTRIC_BOGEY_STATE::RECHARGE) Recharge();
    else if (radarElapsed >= radarUpdateInterval) Discharge();
    // Also runs during the recharge. When that lasts longer in game time than radarUpdateInterval,
    // the recharge alone sets the pace.
    radarElapsed += Time::Frame();
}

void ElectricBogeyBehaviour::OnDisable() {
    StopSound(shotSoundSource);
    recharging.Stop();
}

void ElectricBogeyBehaviour::Discharge() {
    const Vector3 here = object->Position();
    Animate(animator, "OnAttack");
    shotSoundSource = PlaySound(shotSound, here);
    // Shock() takes a reference, so hits without a zombie are left out first.
    for (const AreaHit& hit : HitsAround(here, range, damage, here))
        if (hit.zombie) Shock(*hit.zombie, hit.damage);
    ShowPooled("ElectricLight", here);
    ShowAreaRing(here, range);
    // Only the radar clock needs a reset; rechargeElapsed is already zero, from its initial value
    // or from the end of the last recharge.
    radarElapsed = 0;
    states = ELECTRIC_BOGEY_STATE::RECHARGE;
}

void ElectricBogeyBehaviour::Recharge() {
    // Tested before counting, so the switch comes one call after the gauge is full. With a step of
    // 0.25 and a rechargeTime of 1, four calls fill it and the fifth switches. A rechargeTime of 0
    // returns here and never reaches the division below.
    if (rechargeElapsed >= rechargeTime) {
        recharging.Stop();
        rechargeElapsed = 0;
        states = ELECTRIC_BOGEY_STATE::READY_TO_FIRE;
        return;
    }
    Animate(animator, "OnIdle");
    recharging.Play(cooldownSound, object->Position());
    rechargeElapsed += Time::fixedStep;
    ShowOnGauge(rechargeBarSlider, rechargeElapsed / rechargeTime);
}

}  // namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey
