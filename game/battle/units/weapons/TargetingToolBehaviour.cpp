/*
 * Lets the player aim a special weapon and shows where it will go. `ForceReset` takes range and
 * area from the weapon, and `DoTargeting` then turns the pointer into `start`, `dir` and `end`,
 * which the sector, line and arc branches share for drawing and for marking targets.
 * `TryDoSpecial` attacks in the aimed direction, hands control back to the base weapon and
 * destroys the tool. Drawing goes through the shared `Line` and `Arc`, so these have to be cleared
 * when the tool goes.
 */
#include "game/battle/units/weapons/TargetingToolBehaviour.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathRequester.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/tactical/Arc.h"
#include "game/battle/control/tactical/Line.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/SectorObjects.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Entity::Hero::Weapon {

using engine::Layers;
using engine::Physics;
using Hero::UI::SpecialSkillsUIControl;
using PlayState::Events::ControlMode;
using PlayState::Management::EnemyController;

ENUM(ProjectileStyle, MARCHING_ANT, SILHOUETTE, NO_DOTS)
DERIVED_FIELDS(TargetingToolBehaviour, LineRenderBasic, weaponData, projectileStyle, targetAreaReference,
               targetLightReference, tagName)

Ref<TargetingToolBehaviour> TargetingToolBehaviour::SharedInstance;

// The farthest that the joystick's knob is drawn from its centre.
static constexpr float joystickReach = 350 / pixelsPerUnit;
static constexpr int walkedGround = 2;  // tag of ground that is aimed at along a path

bool TargetingToolBehaviour::AimsBy(Data::SKILL_AIM_CONTROL style) {
    const Ref<DataManager> records = DataManager::SharedInstance;
    return records && records->PlayerData()->saveables.skillAimControl == style;
}

void TargetingToolBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

// In this mode `ReadDrag` measures the pointer from the tool itself and leaves the joystick and
// the hero's facing alone.
void TargetingToolBehaviour::SetTacticalModeOn(Ref<Tacticals::TacticalDisplayUI> display) {
    isTacticalMode = true;
    ownerTacticalDisplayUIReference = display;
}

// Looked up on first use and then kept. Code that reads `heroAIBehaviour` directly relies on an
// earlier call of this method or of `GetHeroWeaponHandler`.
Ref<HeroAIBehaviour> TargetingToolBehaviour::GetHeroAIBehaviour() {
    if (!heroAIBehaviour && ownerHeroReference) heroAIBehaviour = ownerHeroReference->Get<HeroAIBehaviour>();
    return heroAIBehaviour;
}

Ref<HeroWeaponHandler> TargetingToolBehaviour::GetHeroWeaponHandler() {
    if (!weaponHandler && GetHeroAIBehaviour()) weaponHandler = heroAIBehaviour->GetHeroWeaponHandler();
    return weaponHandler;
}

// Has to run again when the weapon changes, because range and types are copied here and not read
// anew while aiming. Without weapon data the old values stay, though the dots are gone.
void TargetingToolBehaviour::ForceReset() {
    zoomFactor = 1;
    DestroyAllDots();
    if (!weaponData) return;
    rangeType = weaponData->rangeType;
    projectileType = weaponData->projectileType;
    if (!GetHeroWeaponHandler()) return;
    range = weaponHandler->GetRangeInScale() * zoomFactor;
    // A sector's area mark covers its whole range. Other weapons use their area of effect, and
    // with an area of 0 the mark keeps its size and place.
    if (rangeType == RangeType::SECTOR) {
        ScaleArea(range);
    } else if (const float area = weaponHandler->GetAoEInScale() * zoomFactor; area > 0) {
        aoeRadius = area;
        ScaleArea(aoeRadius);
        PlaceMarks(heroAIBehaviour->GetSelectionPivotPoint());
    }
}

// The scale is a diameter: a radius of 3 gives 6 by 6.
void TargetingToolBehaviour::ScaleArea(float radius) {
    if (targetAreaReference) targetAreaReference->SetLocalScale({2 * radius, 2 * radius, 1});
}

void TargetingToolBehaviour::PlaceMarks(Vector2 point) {
    if (targetAreaReference) targetAreaReference->SetPosition(point);
    if (targetLightReference) targetLightReference->SetPosition(point);
}

// ---- an update

void TargetingToolBehaviour::DoTargeting(Vector2, Vector2 actualMousePos) {
    if (rangeType == RangeType::SECTOR) DoSectorTargeting(actualMousePos);
    else DoProjectileTargeting(actualMousePos);
    // This follows the aiming because `end` is set there. If the end comes from a path that has
    // not arrived yet, the marks stay at the previous one.
    if (GetHeroWeaponHandler() && weaponHandler->GetAoEInScale() * zoomFactor > 0) PlaceMarks(end);
}

// Turns the pointer into a direction and a length. Outside tactical mode the pull is measured from
// the joystick's centre, and SLINGSHOT reverses it: a pull of (2, 0) gives the direction (-1, 0)
// and a `dirLength` of (-6, 0).
void TargetingToolBehaviour::ReadDrag(Vector2 pointer) {
    start = object->Position();
    if (isTacticalMode) {
        dirLength = pointer - start;
        dir = dirLength.Normalized();
        return;
    }
    const Ref<SpecialSkillsUIControl> joystick = SpecialSkillsUIControl::SharedInstance;
    const Vector2 centre = joystick ? joystick->GetJoystickPos() : start, pull = pointer - centre;
    const Vector2 way = AimsBy(Data::SKILL_AIM_CONTROL::SLINGSHOT) ? -pull : pull;
    dirLength = way * 3;
    // A pull of up to 0.01 units keeps the last direction.
    if (way.SquaredLength() > 1e-4f) dir = way.Normalized();  // at the centre it would be rounding alone
    // The knob follows the pointer, not the reversed direction, and its limit does not shorten
    // `dirLength`.
    const Vector2 knob = centre + pull.Clamped(joystickReach);
    if (joystick) joystick->SetJoysticPanPos(knob.x, knob.y);
    if (!GetHeroAIBehaviour()) return;
    heroAIBehaviour->SetBodyDirection(dir.x);
    // From here on the aim starts at the hero, not at the tool. Without a hero this is not
    // reached, which is why callers check for one before they use `start`.
    start = heroAIBehaviour->GetSelectionPivotPoint();
}

void TargetingToolBehaviour::Turn() { object->SetRotation(AngleOf(dir)); }

// Passes the point on to the weapon in hand, so it must run while the special is still selected.
// Sectors and marching ant lines set `end` themselves and leave `aimingPoint` as it is.
void TargetingToolBehaviour::AimAt(Vector2 point) {
    end = point;
    if (const auto weapon = GetHeroWeaponHandler() ? weaponHandler->GetSelectedWeaponObject() : nullptr)
        weapon->aimingPoint = end;
}

// ---- sectors

void TargetingToolBehaviour::DoSectorTargeting(Vector2 actualMousePos) {
    ReadDrag(actualMousePos);
    Turn();
    if (!GetHeroAIBehaviour()) return;
    ShootingSector();
    if (isTacticalMode) end = start + Vector2(dir) * range;
}

void TargetingToolBehaviour::ShootingSector() {
    // The red of the last update is taken off first; otherwise targets that have left the sector
    // would stay marked.
    DestroyAllDots();
    ReleaseTargets();
    const Shared<WeaponObject> weapon = GetHeroWeaponHandler() ? weaponHandler->GetSelectedWeaponObject() : nullptr;
    if (!weapon) return;
    const float degrees = weaponData->parameters.At(weapon->weaponLvl).sectorDegree;
    for (const Ref<SceneObject>& target : SectorObjects(start, dir, range, degrees)) {
        Ref<SpriteFlash> body;
        if (const auto zombie = target->Get<Enemy::EnemyAIBehaviour>()) body = zombie->GetBodyFlash();
        else if (const auto barrel = target->Get<ExplosiveBarrelBehaviour>()) body = barrel->GetBodyFlash();
        // Destructible objects can be among the targets, but they get no flash and stay unmarked.
        if (body) body->SetRedish();
    }
}

void TargetingToolBehaviour::ReleaseTargets() {
    if (EnemyController::SharedInstance) EnemyController::SharedInstance->SetAllEnemiesUnTargeted();
    if (DeployablesController::SharedInstance)
        DeployablesController::SharedInstance->SetAllExplosiveBarrelsUnTargeted();
}

// ---- projectiles

void TargetingToolBehaviour::DoProjectileTargeting(Vector2 actualMousePos) {
    if (projectileType == ProjectileType::LINEAR) DoLinearProjectile(actualMousePos);
    else DoArcingProjectile(actualMousePos);
}

void TargetingToolBehaviour::DoLinearProjectile(Vector2 actualMousePos) {
    Trace("DoLinearProjectile");
    // Leaves before the drag is read, so direction and end keep their values. Arcs with this style
    // are still aimed, just not drawn.
    if (projectileStyle == ProjectileStyle::NO_DOTS) return;
    ReadDrag(actualMousePos);
    if (projectileStyle == ProjectileStyle::MARCHING_ANT) Turn();
    if (!GetHeroAIBehaviour()) return;
    if (projectileStyle == ProjectileStyle::SILHOUETTE) {
        TargetingRay(start, ClampedEnd());
        return;
    }
    Trace("MARCHING_ANT");
    end = start + Vector2(dir) * range;
    if (Line::SharedInstance) Line::SharedInstance->DrawDottedMarchingAntLine(start, end, tagName);
    if (isTacticalMode) {
        Trace("isTacticalMode");
        // The line is already drawn to its full range; this moves just `end`, where the marks are
        // placed, to the clamped point.
        end = ClampedEnd();
    }
    ShootingRayAll(start, dir);
}

void TargetingToolBehaviour::DoArcingProjectile(Vector2 actualMousePos) {
    ReadDrag(actualMousePos);
    if (!GetHeroAIBehaviour()) return;
    if (projectileStyle == ProjectileStyle::SILHOUETTE) {
        TargetingRay(start, ClampedEnd());
        return;
    }
    // The end is set before drawing, as the arc is drawn to it.
    AimAt(ClampedEnd());
    if (projectileStyle == ProjectileStyle::MARCHING_ANT && Arc::SharedInstance)
        Arc::SharedInstance->DrawPointedMarchingAntProjectile(range, start, end, tagName);
}

// Finds the end in one of two ways. If the node nearest to the goal has the walked tag, a path is
// requested and `AimAlong` finishes the aiming. Otherwise a straight ray stops at the first
// obstacle, or at the goal if there is none. Callers must have made sure of the hero, whose seeker
// is used unchecked.
void TargetingToolBehaviour::TargetingRay(Vector2 origin, Vector2 goal) {
    Trace("TargetingRay");
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    const PathNode node = graph ? graph->Nearest(goal) : PathNode();
    if (node && graph->TagOf(node) == walkedGround) {
        Trace("endNode.Tag == 2");
        // The tool may be destroyed before the path arrives, so the callback tests its reference
        // first.
        heroAIBehaviour->GetSeeker()->Request(origin, goal, [tool = Ref(this)](const Path& path) {
            if (tool) tool->AimAlong(path);
        });
        return;
    }
    Trace("Raycast");
    const Vector2 way = goal - origin;
    // The ray is as long as the way to the goal, so obstacles behind the goal do not count.
    const engine::RayHit hit = Physics::RayFirst(origin, way.Normalized(), way.Length(), Layers::Mask({"Obstacle"}));
    Trace(hit.collider ? "Van collider" : "Nincs collider");
    AimAt(hit.collider ? hit.point : goal);
    DrawSilhouette();
}

void TargetingToolBehaviour::AimAlong(const Path& path) {
    // A failed path leaves the previous end and its drawing in place.
    if (path.failed) {
        Trace("Hibás célpont");
        return;
    }
    // The aim goes to where the path ends, which need not be the requested goal. The silhouette is
    // then drawn from `start` to that point, not along the path.
    AimAt(path.points.back());
    DrawSilhouette();
}

// Arcs are not traced.
void TargetingToolBehaviour::Trace(const char* text) const {
    if (projectileType == ProjectileType::LINEAR) Log::Message(text);
}

void TargetingToolBehaviour::DrawSilhouette() {
    if (projectileType == ProjectileType::LINEAR) {
        if (Line::SharedInstance) Line::SharedInstance->DrawSilhouetteLine(start, end, tagName);
    } else if (Arc::SharedInstance) {
        Arc::SharedInstance->DrawSilhouetteProjectile(start, end, tagName);
    }
}

// Looks at the first hit alone, with obstacles in the mask, so an enemy behind an obstacle gets no
// crosshair. Dots that are already there stay.
void TargetingToolBehaviour::ShootingRay(Vector2 origin, Vector2 direction) {
    const engine::RayHit hit = Physics::RayFirst(origin, direction, range, Layers::Mask({"Obstacle", "Enemies"}));
    const Ref<BulletCollider> hitBox = hit.collider ? HitBoxOf(*hit.collider) : nullptr;
    if (hitBox && hitBox->ShootableUnit()) LayDot("Crosshair", hit.point);
}

// Puts a crosshair on every shootable hit box within range, also behind obstacles, since these are
// not in the mask. Old dots go first, or they would pile up with each update.
void TargetingToolBehaviour::ShootingRayAll(Vector2 origin, Vector2 direction) {
    DestroyAllDots();
    for (const engine::RayHit& hit : Physics::RayAll(origin, direction, range, Layers::Mask({"Enemies"})))
        if (const auto hitBox = HitBoxOf(*hit.collider); hitBox && hitBox->ShootableUnit())
            LayDot("Crosshair", hit.point);
}

// ---- the end

void TargetingToolBehaviour::TryDoSpecial() {
    // The attack must start before `StopAiming`, which puts the base weapon back in hand; after
    // that the selected weapon would no longer be the special.
    if (GetHeroWeaponHandler())
        if (const auto weapon = weaponHandler->GetSelectedWeaponObject())
            weapon->PlayAttackAnimation(heroAIBehaviour, dir);
    StopAiming();
    Kill();
}

// Neither attacks nor destroys the tool, so its drawing stays visible until `Kill`.
void TargetingToolBehaviour::TryDoSpecialInTacticalMode() { StopAiming(); }

void TargetingToolBehaviour::StopAiming() {
    ReleaseTargets();
    if (GetHeroWeaponHandler()) weaponHandler->SwitchToBase(ControlMode::MOVE_YOUR_SQUAD, true);
}

void TargetingToolBehaviour::Kill() {
    ReleaseTargets();
    DestroyAllDots();
    // Both are cleared whichever was used: they are shared objects and would keep their drawing
    // after the tool is destroyed.
    if (Line::SharedInstance) Line::SharedInstance->Delete();
    if (Arc::SharedInstance) Arc::SharedInstance->Delete();
    Destroy(object);
}

}  // namespace GVLEngine::Entity::Hero::Weapon
