/*
 * Runs a zombie's body as animation states that stand, run, attack or wait out a stun. The
 * standing and running states decide at a fixed interval: the AI's strategy picks a chain of
 * checks, ordered by priority, which look at the current target, support items, allies or the bus.
 * A decision gives the AI a target, steers its path or sets a trigger on the animation machine,
 * and such triggers lead from one state to the next. The attack states make no decisions here;
 * they halt, turn to the victim and switch the attack object on.
 */
#include "game/battle/units/zombies/EnemyStates.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/zombies/EnemyRadar.h"
#include "game/battle/units/zombies/EnemyTargetChecker.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy::States {

using BaseCamp::BaseCampBehaviour;
using PlayState::Management::GUI::GUIManager;

FIELDS(EnemyStateBase)
DERIVED_FIELDS(EnemyDecidingState, EnemyStateBase, radarUpdateInterval)
DERIVED_FIELDS(EnemyIdleState, EnemyDecidingState)
DERIVED_FIELDS(EnemyChaseState, EnemyDecidingState)
DERIVED_FIELDS(EnemyPreAttackState, EnemyStateBase)
DERIVED_FIELDS(EnemyAttackState, EnemyStateBase)
DERIVED_FIELDS(EnemyStunState, EnemyStateBase)

void EnemyStateBase::SwitchAttack(bool on) {
    if (GetAI()->GetAttackBehaviourGO()) ai->GetAttackBehaviourGO()->SetActive(on);
}

void EnemyStateBase::StandWithAttack(bool on) {
    Halt(GetAI()->GetAIPath());
    SwitchAttack(on);
    if (on) FaceVictim();
}

// Its place may lie on the far side, so the way it came says nothing.
void EnemyStateBase::FaceVictim() {
    const Shared<Target> target = ai->GetTargetChecker()->GetTarget();
    Ref<SceneObject> victim = target ? target->targetEntity : nullptr;
    // A zombie that goes for the bus may have no target at all, because ApproachTheBus only lays a
    // path. The bus itself is then the victim to look at.
    if (!victim && ai->strategy == EnemyStrategy::DESTROY_PLAYER_BASE && BaseCampBehaviour::SharedInstance)
        victim = BaseCampBehaviour::SharedInstance->object;
    if (victim) Face(victim->Position().x - ai->object->Position().x);
}

void EnemyStateBase::Face(float way) {
    Vector3 scale = object->LocalScale();
    // Only the sign of the scale changes, so its size survives: a scale of -1.2 and a way of 3
    // give 1.2. Below 0.01 the zombie keeps its side, which spares it from flipping when the
    // victim is straight above or below.
    if (std::abs(way) >= 0.01f) scale.x = std::copysign(scale.x, way);
    object->SetLocalScale(scale);
}

// ---- decisions

void EnemyDecidingState::UpdateRadarWhenDue() {
    // The test comes before the frame is added. With an interval of 0.5 and frames of 0.125, the
    // count reaches 0.5 after four frames and the fifth one decides; after that every fourth frame
    // does, because the deciding frame already counts towards the next round.
    if (radarElapsed >= radarUpdateInterval) {
        RadarUpdate();
        radarElapsed = 0;
    }
    radarElapsed += Time::Frame();
}

bool EnemyDecidingState::IsMoving() {
    const Vector2 velocity = DesiredVelocity(ai->GetAIPath());
    // The limit is on the square, so a speed of up to about 0.32 counts as standing.
    if (velocity.SquaredLength() <= 0.1f) return false;
    moveAngle = AngleOf(velocity);
    // On a nearly vertical way the zombie keeps the side it faces.
    if (std::abs(velocity.x) > 0.1f) Face(velocity.x);
    return true;
}

void EnemyDecidingState::PreAttack() { machine->SetTrigger("PreAttack"); }

void EnemyDecidingState::DropTarget() {
    ai->GetTargetChecker()->ClearTarget();
    if (ai->GetAttackerSlots()) ai->GetAttackerSlots()->ClearAll();
}

bool EnemyDecidingState::HasFixTargetReached() {
    if (!ai->GetTargetChecker()->GetTarget() || !ai->GetTargetChecker()->IsDistanceOk()) return false;
    PreAttack();
    return true;
}

Ref<SceneObject> EnemyDecidingState::FindAlly(float range) {
    const EnemyData& kind = *ai->enemyData;
    const Ref<EnemyRadar> radar = ai->GetRadar();
    // A hero of the preferred type wins even when another ally is nearer. Only when none is in
    // range does the search cover all allies.
    if (kind.hasPreferredHeroType)
        if (const Ref<SceneObject> preferred = radar->FindClosestPlayerAllies(0, range, kind.preferredHeroType))
            return preferred;
    return radar->FindClosestPlayerAllies(0, range);
}

static TARGET_TYPE TargetTypeOf(DeployableType type) {
    switch (type) {
        case DeployableType::BARRICADE: return TARGET_TYPE::BARRICADE;
        case DeployableType::TURRET: return TARGET_TYPE::TURRET;
        case DeployableType::BARREL: return TARGET_TYPE::EXPLOSIVE_BARREL;
        case DeployableType::ELECTRIC_BOGEY: return TARGET_TYPE::ELECTRIC_BOGEY;
    }
    return TARGET_TYPE::NO_TARGET;
}

bool EnemyDecidingState::GoAfterDeployable() {
    const DeployableObject item = ai->GetRadar()->FindClosestDeployableObject(0, ai->chaseRange);
    return item.dBody && GoAfter(item.dBody, TargetTypeOf(item.dType));
}

bool EnemyDecidingState::HasPlaceAt(Ref<SceneObject> entity) const {
    const auto slots = entity->Get<AttackerSlotController>();
    return slots && slots->AmIAttacker(ai->object);
}

bool EnemyDecidingState::TakePlaceAt(Ref<SceneObject> entity, TARGET_TYPE type) {
    const auto slots = entity->Get<AttackerSlotController>();
    if (!slots) return false;
    Resume(ai->GetAIPath(), true);
    // Refusal lets the caller try its next option. Once the place is reserved the answer is true,
    // whatever becomes of the walk, so the step ends here.
    if (!slots->TryAddAttacker(ai->object)) return false;
    GoToItsPlaceAt(entity, type);  // one that it can't reach stays reserved all the same
    return true;
}

bool EnemyDecidingState::GoToItsPlaceAt(Ref<SceneObject> entity, TARGET_TYPE type) {
    const Shared<Target> target = New<Target>();
    target->targetType = type;
    target->targetEntity = entity;
    // The zombie must already hold a place at the entity, as the slot is used at once. Callers
    // make sure of it through HasPlaceAt or TryAddAttacker.
    target->attackerSlot = entity->Get<AttackerSlotController>()->GetMySlot(ai->object);
    target->targetPosition = target->attackerSlot->Position();
    // Only targets of type ENEMY are tested for reach. When the test fails, MoveToTarget isn't
    // called and the AI gets no new target.
    if (type == TARGET_TYPE::ENEMY && !ai->IsTargetReachable(target)) return false;
    ai->MoveToTarget(target);
    return true;
}

bool EnemyDecidingState::TryAttackTheBus() {
    // Callers must have checked that a bus exists.
    if (!BaseCampBehaviour::SharedInstance->CheckIfIAmInTheHotZone(ai->object)) return false;
    PreAttack();
    return true;
}

void EnemyDecidingState::ApproachTheBus(Vector2 point) {
    Resume(ai->GetAIPath(), false);
    ai->GetTargetChecker()->TryGetPath(point);
}

// ---- idle

void EnemyIdleState::OnEnter() { StandWithAttack(false); }

void EnemyIdleState::OnUpdate() {
    EnemyStateBase::OnUpdate();
    // Two directions are enough to leave standing; the chase state sorts the angle into four.
    if (IsMoving()) machine->SetTrigger(moveAngle > 0 ? "RunUp" : "RunDown");
    UpdateRadarWhenDue();
}

void EnemyIdleState::RadarUpdate() {
    switch (ai->strategy) {
        case EnemyStrategy::EAT_HERO: return DoEatHeroStrategy();
        case EnemyStrategy::DESTROY_PLAYER_BASE: return DoDestroyEnemyBaseStrategy();
        case EnemyStrategy::POSITION_AND_TRANSFORM: return DoPassiveEnemyStrategy();
    }
}

void EnemyIdleState::DoEatHeroStrategy() {
    // The chain stops at the first check that answers true, so its order is the priority: the
    // present target, support items, allies in chase range, then allies at any distance, and
    // healing last.
    OnIdleHasTargetReached() || OnIdleIsDeployablesInChaseRange() || OnIdleIsAnyOpponentCouldChased() ||
        OnIdleTryAutoTarget() || OnIdleTryHealFriends();
}

void EnemyIdleState::DoDestroyEnemyBaseStrategy() {
    // While the team isn't shown, heroes and items are passed over and only the bus and healing
    // remain.
    if (GUIManager::IsTeamShown() &&
        (OnIdleHasTargetReached() || OnIdleIsDeployablesInChaseRange() || OnIdleIsAnyOpponentCouldChased()))
        return;
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    if (!bus) return;
    if (bus->attackable) {
        if (TryAttackTheBus()) return;
        // Standing draws a new point at each decision, while running keeps one. Setting off
        // doesn't end the step: the healing check below still follows.
        ApproachTheBus(bus->GetRandomPosition());
    }
    OnIdleTryHealFriends();
}

void EnemyIdleState::DoPassiveEnemyStrategy() {
    if (!OnIdleHasFixTargetReached()) TryGoToTheFixPosition();
}

bool EnemyIdleState::OnIdleHasTargetReached() {
    const Ref<EnemyTargetChecker> checker = ai->GetTargetChecker();
    const Shared<Target> target = checker->GetTarget();
    if (!target) return false;
    ai->autoTargetOnStart = true;
    if (checker->IsDistanceOk()) return PreAttack(), true;
    // With a chase range of 6, an unreached target 4 away answers false, which lets the later
    // checks pick something else. One that is 8 away, or that was reached and has since left the
    // attack range, is dropped, and the search waits for the next round.
    if (!target->hasReached && checker->GetDistance() <= ai->chaseRange) return false;
    DropTarget();
    return true;
}

bool EnemyIdleState::OnIdleIsDeployablesInChaseRange() { return GoAfterDeployable(); }

bool EnemyIdleState::OnIdleIsAnyOpponentCouldChased() {
    const Ref<SceneObject> ally = FindAlly(ai->chaseRange);
    if (!ally) return false;
    if (ally->Get<NPC::NPCAIBehaviour>()) Log::Message("NPC targeted");
    return GoAfter(ally, TARGET_TYPE::ENEMY);
}

// Follows an ally without a place around it.
bool EnemyIdleState::OnIdleTryAutoTarget() {
    // The flag is raised in this state once the zombie has had a target or gone after one. From
    // then on the chase range no longer limits whom it follows.
    const Ref<SceneObject> ally = ai->autoTargetOnStart ? FindAlly(anyDistance) : nullptr;
    if (!ally) return false;
    Resume(ai->GetAIPath(), true);
    GoTo(ai->GetAIPath(), ally);
    return true;
}

bool EnemyIdleState::OnIdleTryHealFriends() {
    // Only kinds with a healing value search for friends, and the heal itself goes through the
    // same trigger as an attack.
    if (ai->enemyData->healUpSupport <= 0 || ai->GetRadar()->FindAllFriendsInRange(0, ai->chaseRange).IsEmpty())
        return false;
    PreAttack();
    return true;
}

bool EnemyIdleState::OnIdleHasFixTargetReached() { return HasFixTargetReached(); }

// Also after a stun or ice has stopped it on its way.
void EnemyIdleState::TryGoToTheFixPosition() {
    // A target alone doesn't prove that the zombie is walking, so the path must have a destination
    // as well.
    const bool isOnItsWay = ai->GetTargetChecker()->GetTarget() && HasDestination(ai->GetAIPath());
    if (isOnItsWay || !ai->fixTargetObjectGO) return;
    Resume(ai->GetAIPath(), true);
    const Vector2 place = ai->fixTargetObjectGO->Position();
    const Shared<Target> target = New<Target>();
    target->targetType = TARGET_TYPE::POSITION;
    // The offset spreads zombies that are sent to the same object: with its x at 10 they aim
    // between 7.5 and 12.5.
    target->targetPosition.x = place.x + Random::Float(-2.5f, 2.5f);
    target->targetPosition.y = place.y + Random::Float(-2.5f, 2.5f);
    ai->MoveToTarget(target);
}

// A place that it holds already is one that it was stopped short of.
bool EnemyIdleState::GoAfter(Ref<SceneObject> entity, TARGET_TYPE type) {
    ai->autoTargetOnStart = true;
    if (!HasPlaceAt(entity)) return TakePlaceAt(entity, type);
    Resume(ai->GetAIPath(), true);
    return GoToItsPlaceAt(entity, type);
}

// ---- chase

void EnemyChaseState::OnEnter() {
    Resume(GetAI()->GetAIPath());
    SwitchAttack(false);
}

void EnemyChaseState::OnUpdate() {
    EnemyStateBase::OnUpdate();
    UpdateRadarWhenDue();
    // The angles split into unequal parts: up and down get 60 degrees each, right and left 120
    // each. So 90 is up, 0 is right, -90 is down, and 150 or exactly -120 falls through to left.
    if (!IsMoving()) {
        Stand(ai->GetAIPath());
        machine->SetTrigger("Idle");
    } else if (moveAngle > 60 && moveAngle <= 120) machine->SetTrigger("RunUp");
    else if (moveAngle > -60 && moveAngle <= 60) machine->SetTrigger("RunRight");
    else if (moveAngle > -120 && moveAngle <= -60) machine->SetTrigger("RunDown");
    else machine->SetTrigger("RunLeft");
}

void EnemyChaseState::RadarUpdate() {
    switch (ai->strategy) {
        case EnemyStrategy::EAT_HERO: return DoEatHeroStrategy();
        case EnemyStrategy::DESTROY_PLAYER_BASE: return DoDestroyEnemyBaseStrategy();
        case EnemyStrategy::POSITION_AND_TRANSFORM: OnChaseHasFixTargetReached();
    }
}

void EnemyChaseState::DoEatHeroStrategy() {
    // Following distant allies and healing are left to the idle state, so a running zombie does
    // neither.
    OnChaseHasTargetReached() || OnChaseIsDeployablesInChaseRange() || OnChaseIsAnyOpponentCouldChased();
}

void EnemyChaseState::DoDestroyEnemyBaseStrategy() {
    if (GUIManager::IsTeamShown() &&
        (OnChaseHasTargetReached() || OnChaseIsDeployablesInChaseRange() || OnChaseIsAnyOpponentCouldChased()))
        return;
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    // The attack attempt sits in the condition because a true answer means that the trigger is set
    // and no path is needed.
    if (!bus || !bus->attackable || TryAttackTheBus()) return;
    // The point is drawn once and kept; a new one at each decision would make the zombie swerve on
    // its way.
    if (!hasBaseCampAttackPos) baseCampAttackPos = bus->GetRandomPosition();
    hasBaseCampAttackPos = true;
    ApproachTheBus(baseCampAttackPos);
}

bool EnemyChaseState::OnChaseHasTargetReached() {
    const Ref<EnemyTargetChecker> checker = ai->GetTargetChecker();
    const Shared<Target> target = checker->GetTarget();
    if (!target) return false;
    if (ai->kamikazeRange != 0) {  // never gives up here
        // With a range of 2, a distance of 5 answers false, so items and allies are still
        // considered, and 1.5 starts the attack without the place having been reached.
        if (checker->GetDistance() > ai->kamikazeRange) return false;
        PreAttack();
        return true;
    }
    if (!target->hasReached && checker->GetDistance() <= ai->chaseRange) return false;
    // Unlike the idle state, being in attack range isn't enough here: the zombie runs on until its
    // place has been reached.
    if (target->hasReached && checker->IsDistanceOk()) PreAttack();
    else DropTarget();
    return true;
}

bool EnemyChaseState::OnChaseIsDeployablesInChaseRange() { return GoAfterDeployable(); }

bool EnemyChaseState::OnChaseIsAnyOpponentCouldChased() {
    const Ref<SceneObject> ally = FindAlly(ai->chaseRange);
    return ally && GoAfter(ally, TARGET_TYPE::ENEMY);
}

bool EnemyChaseState::OnChaseHasFixTargetReached() { return HasFixTargetReached(); }

// To a place that it holds already it is on its way.
bool EnemyChaseState::GoAfter(Ref<SceneObject> entity, TARGET_TYPE type) {
    // True for a held place also ends the step, so no other victim is sought in that round.
    return HasPlaceAt(entity) || TakePlaceAt(entity, type);
}

// ---- attack

void EnemyPreAttackState::OnEnter() { StandWithAttack(true); }
void EnemyAttackState::OnEnter() { StandWithAttack(true); }

// ---- stun

void EnemyStunState::OnEnter() {
    // Without the reset, entering again would go on from the old count and cut the stun short.
    stunElapsed = 0;
    StandWithAttack(false);
}

void EnemyStunState::OnUpdate() {
    EnemyStateBase::OnUpdate();
    // The duration is read anew each frame. With a duration of 1 and frames of 0.25, the fifth
    // frame still finds exactly 1 and adds to it, and the sixth sets the trigger.
    if (stunElapsed > ai->GetStunDuration()) machine->SetTrigger("Idle");
    else stunElapsed += Time::Frame();
}

}  // namespace GVLEngine::Entity::Enemy::States
