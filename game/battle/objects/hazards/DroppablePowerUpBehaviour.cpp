/*
 * Runs a dropped power-up from landing to removal, as its record directs. Impact does the landing:
 * effect, hit and burning ground, where the record has them. From then on OnFrame drives two
 * independent clocks, a radar that lights a fuse when a zombie is near and an age limit that
 * starts the hide animation. Kill ends both paths by destroying the object.
 */
#include "game/battle/objects/hazards/DroppablePowerUpBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/animation/GraphCheck.h"
#include "engine/content/Companions.h"
#include "engine/core/Time.h"
#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "game/battle/Area.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/hazards/ImpactBurnAreaBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/gear/PowerUpData.h"

namespace GVLEngine::PlayState::PowerUps {

FIELDS(DroppablePowerUpBehaviour, originalData, pausableObject, radarUpdateInterval)
COMPANIONS(DroppablePowerUpBehaviour, pausableObject)
EVENTS(DroppablePowerUpBehaviour, Impact, Kill)

static const engine::GraphCheck<DroppablePowerUpBehaviour> dropGraph({.triggers = {"Hide"},
                                                                      .events = {"Impact", "Kill"}});

// The delay between finding a zombie and the explosion.
static constexpr double fuseSeconds = 2.5;

void DroppablePowerUpBehaviour::OnFrame() {
    // Once hiding has begun the radar is off too, so no new fuse can be lit.
    if (isHideStarted) return;
    if (Parameters().hasRadar && !anEnemyRecognized && pausableObject && !pausableObject->isPaused) LookOut();
    // An effectDuration of 0 or less means that the power-up does not age.
    if (Parameters().effectDuration > 0) Age();
}

void DroppablePowerUpBehaviour::LookOut() {
    // The radar looks for zombies once per interval rather than in every frame.
    if (radarElapsed > radarUpdateInterval) {
        anEnemyRecognized = TryRecognizeEnemy();
        radarElapsed = 0;
    }
    radarElapsed += Time::Frame();
}

void DroppablePowerUpBehaviour::Age() {
    if (durationElapsed > Parameters().effectDuration) {
        Get<AnimationMachine>()->SetTrigger("Hide");
        // Stops OnFrame from here on, so the trigger is set only once. The object itself stays
        // until Kill is called.
        isHideStarted = true;
    }
    durationElapsed += Time::Frame();
}

void DroppablePowerUpBehaviour::Impact() {
    const Data::UniquePowerUpParameters& powerUp = Parameters();
    if (powerUp.hitEffectGO) MakeCopy(powerUp.hitEffectGO, object->Position(), object);
    if (powerUp.impactDamageValue > 0) HitZombies(powerUp.impactDamageValue, powerUp.impactDamageType);
    if (!powerUp.damageAreaGO) return;
    const Ref<SceneObject> area = MakeCopy(powerUp.damageAreaGO, object->Position(), object);
    // The copied ground starts with the values of its template, so it has to be told this
    // power-up's damage and duration.
    if (const auto burning = area->Get<ImpactBurnAreaBehaviour>()) burning->SetParameters(powerUp);
}

bool DroppablePowerUpBehaviour::TryRecognizeEnemy() {
    if (ZombiesAround(object->Position(), Radius()).IsEmpty()) return false;
    // Every success schedules another explosion, so call this only while anEnemyRecognized is
    // false, as LookOut does. Zombies are looked up anew when the fuse ends: one that has walked
    // away by then is not hit, and one that has come since is.
    CallAfter(fuseSeconds, [this] { DoExplosion(); });
    return true;
}

void DroppablePowerUpBehaviour::DoExplosion() {
    MakeDynamic(Parameters().actionEffectGO, object->Position());
    HitZombies(Parameters().actionDamageValue, Parameters().actionDamageType);
    // Must stay last, because it destroys the object whose position and record the steps above
    // read.
    Kill();
}

void DroppablePowerUpBehaviour::Kill() { Destroy(object); }

// Serves both the landing and the explosion, over the same radius; the damage dealt is the one
// that HitsAround works out for each hit.
void DroppablePowerUpBehaviour::HitZombies(int damage, Data::DamageType type) {
    const Vector2 centre = object->Position();
    for (const AreaHit& hit : HitsAround(centre, Radius(), static_cast<float>(damage), centre))
        DamageZombie(hit.zombie, hit.damage, type);
}

const Data::UniquePowerUpParameters& DroppablePowerUpBehaviour::Parameters() const {
    return originalData->uniquePowerUpParams;
}

// The record gives aoe in pixels, while positions are in world units. At 100 pixels to a unit, an
// aoe of 250 would be a radius of 2.5.
float DroppablePowerUpBehaviour::Radius() const { return static_cast<float>(Parameters().aoe) / pixelsPerUnit; }

}  // namespace GVLEngine::PlayState::PowerUps
