#pragma once
#include "game/battle/control/tactical/LineRenderBasic.h"

namespace GVLEngine::Data {
enum class ProjectileType;
enum class RangeType;
enum class SKILL_AIM_CONTROL;
}  // namespace GVLEngine::Data
namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Tacticals {
class TacticalDisplayUI;
}

namespace GVLEngine::Entity::Hero::Weapon {

class HeroWeaponHandler;

enum class ProjectileStyle { MARCHING_ANT, SILHOUETTE, NO_DOTS };

// Hangs under a hero while the player aims one of its specials: turns the drag into an aim, and shows it. Outside the
// tactical pause the player drags a joystick, whose pull counts threefold, and to the other side if the player chose
// the slingshot; in the pause the end of the drag is the aim.
class TargetingToolBehaviour : public LineRenderBasic {
public:
    static Ref<TargetingToolBehaviour> SharedInstance;  // the latest
    static bool AimsBy(Data::SKILL_AIM_CONTROL style);  // the player's choice

    Ref<SceneObject> ownerHeroReference;
    Ref<WeaponData> weaponData;  // whoever makes the tool gives it that of the weapon, unless it is authored
    RangeType rangeType{};
    ProjectileType projectileType{};
    ProjectileStyle projectileStyle{};
    Ref<SceneObject> targetAreaReference, targetLightReference;
    std::string tagName;  // of the dots
    Vector2 dirLength;    // the aim before it is cut to the range
    Vector3 dir;
    Ref<HeroAIBehaviour> heroAIBehaviour;
    Ref<HeroWeaponHandler> weaponHandler;
    float range = 0, aoeRadius = 0;  // world units
    Vector2 start, end;
    bool isTacticalMode = false;
    Ref<Tacticals::TacticalDisplayUI> ownerTacticalDisplayUIReference;
    float zoomFactor = 1;

    void OnWake() override;
    void OnFirstFrame() override { ForceReset(); }

    void SetOwnerHero(Ref<SceneObject> hero) { ownerHeroReference = hero; }
    void SetTacticalModeOn(Ref<Tacticals::TacticalDisplayUI> display);
    void ForceReset();
    void DoTargeting(Vector2 startMousPos, Vector2 actualMousePos);
    Vector2 GetAimingDirection() const { return dir; }
    void TryDoSpecial();
    void TryDoSpecialInTacticalMode();
    void Kill();
    void Redraw() { DestroyAllDots(); }
    Ref<HeroAIBehaviour> GetHeroAIBehaviour();
    Ref<HeroWeaponHandler> GetHeroWeaponHandler();

    // ---- steps of an update
    void DoSectorTargeting(Vector2 actualMousePos);
    void DoProjectileTargeting(Vector2 actualMousePos);
    void DoLinearProjectile(Vector2 actualMousePos);
    void DoArcingProjectile(Vector2 actualMousePos);
    void ShootingSector();
    void ShootingRay(Vector2 origin, Vector2 direction);     // marks what it meets first
    void ShootingRayAll(Vector2 origin, Vector2 direction);  // marks all that it crosses
    // Aims as far as the ground allows: to the next obstacle, or along a path to ground that can only be walked to.
    void TargetingRay(Vector2 origin, Vector2 goal);
    DESCRIBED

private:
    void ScaleArea(float radius);
    void PlaceMarks(Vector2 point);
    void ReadDrag(Vector2 pointer);  // gives `start` too
    Vector2 ClampedEnd() const { return start + dirLength.Clamped(range); }
    void Turn();
    void AimAt(Vector2 point);
    void AimAlong(const Path& path);
    void DrawSilhouette();
    void ReleaseTargets();
    void StopAiming();
    void Trace(const char* text) const;
};

}  // namespace GVLEngine::Entity::Hero::Weapon
