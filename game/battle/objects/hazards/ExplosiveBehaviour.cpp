/*
 * Plays an explosion as a timed sequence over objects made in advance. OnFirstFrame fills the pool
 * and starts the burning sound; BlowUp changes the ground at once and then starts Detonation,
 * which shows the pooled blasts one after another and finishes with the wreck and the removal of
 * the object. OnFirstFrame has to come before BlowUp, or there are no blasts to show.
 */
#include "game/battle/objects/hazards/ExplosiveBehaviour.h"

#include "engine/audio/Sound.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/camera/CameraFlash.h"
#include "game/battle/objects/common/Ground.h"
#include "game/battle/objects/workplaces/ObstacleRemover.h"

namespace GVLEngine {

FIELDS(ExplosiveBehaviour, isCreateObstacle, obstacleToCreate, isCreateNewGO, newGOToCreate, explosionPrefab,
       explosionFlash, amountToPool, rangeMinX, rangeMaxX, rangeMinY, rangeMaxY, explosionSound, isBurning,
       burningSound, isDestroy)

static constexpr float secondsBetweenBlasts = 0.2f;

void ExplosiveBehaviour::OnFirstFrame() {
    for (int i = 0; i < amountToPool; ++i) {
        // The position does not matter yet: the blasts stay hidden until Detonation places them.
        pooledExplosions.push_back(MakeDynamic(explosionPrefab, {}));
        SetActive(pooledExplosions.back(), false);
    }
    if (isBurning) burningAudioSource = PlaySound(burningSound, object->Position());
}

void ExplosiveBehaviour::BlowUp() {
    ChangeGround();
    StartRoutine(Detonation());
}

void ExplosiveBehaviour::ChangeGround() {
    if (!isCreateObstacle) return OpenGround(object);
    // With isCreateObstacle set but no obstacle given, the ground stays as it is.
    if (!obstacleToCreate) return;
    obstacleToCreate->SetActive(true);
    if (const Ref<ObstacleRemover> obstacle = obstacleToCreate->Get<ObstacleRemover>()) obstacle->Activate();
}

Routine ExplosiveBehaviour::Detonation() {
    StopSound(burningAudioSource);
    PlaySound(explosionSound, object->Position());
    if (const Ref<CameraFlash> flash = CameraFlash::SharedInstance) flash->Flash(explosionFlash);
    co_await NextFrame();

    for (const Ref<SceneObject>& blast : pooledExplosions) {
        if (blast) {
            // A random spot within the ranges, relative to where the object is at that moment, so
            // a moving object takes its blasts along.
            const Vector3 offset{Random::Float(rangeMinX, rangeMaxX), Random::Float(rangeMinY, rangeMaxY)};
            blast->SetPosition(object->Position() + offset);
            blast->SetActive(true);
            ShowPooled("ExplosionCrater", blast->Position());
        }
        // Waits even for a blast that no longer exists, and after the last one too: a pool of 5
        // takes about one second before the ending below.
        co_await Seconds(secondsBetweenBlasts);
    }

    StopAllRoutines();
    if (isCreateNewGO) SetActive(newGOToCreate, true);
    hasExplosionEnded = true;
    if (isDestroy) Destroy(object);
}

}  // namespace GVLEngine
