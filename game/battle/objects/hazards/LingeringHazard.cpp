/*
 * Holds what the nitrogen tank and the poison grenade have in common: one hit on landing, then
 * regular scans for newcomers until the life time is over. A derived class fills an Effect and
 * calls Land, which starts the clocks in OnFrame. Land and Scan both go through Catch, and
 * caughtEnemies keeps Scan from catching a zombie twice. The end is handed to FreezingArea, which
 * fades and destroys both objects.
 */
#include "game/battle/objects/hazards/LingeringHazard.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/content/Companions.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Area.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/hazards/FreezingArea.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine {

using Entity::Enemy::EnemyAIBehaviour;

FIELDS(LingeringHazard, pausableObject)
COMPANIONS(LingeringHazard, pausableObject)

void LingeringHazard::Land(const Effect& newEffect, Ref<SceneObject> areaTemplate) {
    // Must come first, because Radius reads the range from effect.
    effect = newEffect;
    effectStarted = true;
    area = MakeCopy(areaTemplate, object)->Get<FreezingArea>();
    area->parentGO = object;
    // The template has a radius of 1, so the scale is simply the wanted radius.
    area->object->SetLocalScale({Radius(), Radius(), 1});

    const Vector2 centre = object->Position();
    for (const AreaHit& hit : HitsAround(centre, Radius(), static_cast<float>(effect.impactDamage), centre))
        if (hit.zombie) Catch(hit.zombie, hit.damage, Data::DamageType::HIT_DAMAGE);
}

void LingeringHazard::OnFrame() {
    if (!effectStarted || !pausableObject || pausableObject->isPaused) return;
    // Past the life time this branch is taken in each unpaused frame until the object is
    // destroyed, so there are no more scans during the fade.
    if (elapsedLifeTime > effect.lifeTime) {
        Kill();
    } else if (elapsedShotTime > effect.scanInterval) {
        Scan();
        elapsedShotTime = 0;
    }
    elapsedShotTime += Time::Frame();
    elapsedLifeTime += Time::Frame();
}

void LingeringHazard::Scan() {
    // Zombies hit on landing are in the list already, so a scan leaves them alone even if they go
    // out and come back.
    for (const Ref<EnemyAIBehaviour> zombie : ZombiesAround(object->Position(), Radius()))
        if (!caughtEnemies.Contains(zombie)) Catch(zombie, static_cast<float>(effect.tickDamage), effect.type);
}

// All these hazards share the empty shot identity, so a zombie suffers the after-effect of one at a time.
void LingeringHazard::Catch(Ref<EnemyAIBehaviour> zombie, float damage, Data::DamageType damageType) {
    zombie->InitPostAttack(effect.type, static_cast<float>(effect.tickDamage), effect.tickInterval, effect.duration,
                           nullptr, nullptr, "");
    DamageZombie(zombie, damage, damageType);
    caughtEnemies.AddOnce(zombie);
}

void LingeringHazard::Kill() {
    if (area) area->animator->SetTrigger("FadeOut");
}

}  // namespace GVLEngine
