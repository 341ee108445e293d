#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class ClickableUnit;
class InteractiveTurretBehaviour;
class PausableObject;
class SpriteFlash;
}  // namespace GVLEngine
namespace GVLEngine::Entity::Tacticals {
class TacticalDisplayUI;
}
namespace GVLEngine::PlayState::Management::Tactical {
struct TacticalOptionObject;
}
namespace GVLEngine::Entity::Tools {
class AttackerSlotController;
class EffectDurationController;
struct Target;
}  // namespace GVLEngine::Entity::Tools
namespace GVLEngine::Entity::Hero::UI {
class StaminaControllerUI;
}
namespace GVLEngine::Entity::Hero::Weapon {
class HeroWeaponHandler;
struct WeaponObject;
}  // namespace GVLEngine::Entity::Hero::Weapon

namespace GVLEngine::Entity::Hero {

class AllieRadar;
class HeroBodyOnAnimationEvent;
class HeroRangeCircleBehaviour;
class HeroStaminaController;
class HeroTargetChecker;
class PanicController;

enum class HERO_LOCATION { BATTLEFIELD, TURRET };

// What a hero sees of the fog of war.
struct UnitVision {
    float range = 0;
    Vector2 position;
};

// A hero in a mission: its values, orders, seat and voice. Its animation states do the fighting.
class HeroAIBehaviour : public Component {
public:
    // ---- definition and levels, which count from 1
    Ref<HeroData> originalHeroData;
    Ref<HeroData> heroData;  // the hero's own copy, which the battle may change
    std::string name;
    int lvl = 1, enduranceLvl = 1, special1Lvl = 1, special2Lvl = 1;

    // ---- values
    float stamina = 0, staminaMax = 0;
    float speed = 0;
    float chaseRange = 0;
    float mechanicSupportAddon = 0;
    HERO_LOCATION location{};

    // ---- body
    Ref<SceneObject> bodyGFX;
    Ref<AnimationMachine> bodyAnimator;
    Ref<SceneObject> selection, targetSprite, tacticalFlagGO, synergyIconGO, gearIconGO;
    Ref<engine::SpriteRenderer> synergyIconSprite;
    Ref<SceneObject> targetLocation;  // where it was sent to
    Ref<SceneObject> heroUI;          // its thumb in the squad bar

    // ---- voice
    Ref<SoundSource> footStepSound, speechVoiceSound;  // while they play
    int moveToPositionSoundCounter = 3;

    // ---- flags
    bool selected = false;
    bool hasManualTarget = false;  // follows an order and picks no fights
    bool isInWorkingArea = false, isInCollectingArea = false, isInDestroyingArea = false, isInWorkingForAllArea = false,
         isInCollectingForAllArea = false, isInDestroyingForAllArea = false;
    Ref<InteractiveTurretBehaviour> seat;  // the gun it mans
    Ref<SceneObject> targetedDestructibleObjectGO;
    bool seeEnemyWhileRunning = false;
    bool isSpecialsActive = true;
    bool isRunning = false;
    bool isPosing = false;  // stands still for a cinematic

    // ---- tactical pause
    int currentTacticalStepID = 0;
    Shared<PlayState::Management::Tactical::TacticalOptionObject> currentStep;
    bool tacticalStepsIsUnderExecuting = false;
    bool isInTacticalShot = false;
    bool shootsFirst = false;  // in the frame that ends the pause: his order waits for the planned shot
    Ref<engine::LineRenderer> lineRendererAttack, lineRendererMove;
    Ref<SceneObject> displayDraggableAttackAimIconGO;
    Shared<WeaponObject> weaponLinkedToDraggableAim;
    Vector2 tacticalAimingDirection;
    Ref<SceneObject> tacticalDisplayUIGO;
    Ref<Tacticals::TacticalDisplayUI> tacticalDisplayUI;
    Ref<SceneObject> tacticalDragTutorialGO, tacticalDragAimTutorialGO, tacticalDragTargetTutorialGO;

    UnitVision unitVision;

    void OnFrame() override;
    void OnLateFrame() override;
    void OnDisable() override;
    void OnDestroy() override;

    // ---- set-up
    void InitHeroParameters(Ref<HeroData> data);
    void SetHeroUI(Ref<SceneObject> thumb);
    void SetUnitVision();
    Ref<HeroData> GetInstantiatedHeroData();
    void SetParameters();

    // ---- orders
    void MoveToPosition(Vector3 position);
    void MoveToPositionWithTargetPin(Vector3 position);
    void MoveToPositionWithoutTargetPin(Vector3 position) { MoveToPosition(position); }
    void PlanWay(Vector2 goal);  // shows it in the tactical pause, without an order
    void HideWay();
    void MoveToTarget(Shared<Target> target);
    void EndOrder();  // it stands, forgets its target, and may fight by itself again
    bool HasShotAhead() const { return weaponLinkedToDraggableAim || shootsFirst || isInTacticalShot; }

    // ---- selection, seat and state
    void Select() { selected = true; }
    void Unselect() { selected = false; }
    bool IsSelected() const { return selected; }
    HERO_LOCATION GetLocation() const { return location; }
    bool IsSittingInTurret() const { return location == HERO_LOCATION::TURRET; }
    Ref<SceneObject> GetHeroUI() const { return heroUI; }
    UnitVision GetUnitVision() const { return unitVision; }
    Vector2 GetSelectionPivotPoint() const;
    void SitInTurret(Ref<InteractiveTurretBehaviour> turret);
    void SitOutTurret();
    void SetBodyDirection(float direction);
    void ResetBodyDirection();
    void SetMechanicSupportMultiplierMod(float value) { mechanicSupportAddon += value; }
    void ResetMechanicSupportMultiplierMod(float value) { mechanicSupportAddon -= value; }
    void TryShowTacticalDragTutorials();
    void TryShowTacticalDragAimTutorials();
    void TryShowTacticalDragTargetTutorials();
    void TryHideTacticalDragTutorials();
    void TryHideTacticalDragAimTutorials();
    void TryHideTacticalDragTargetTutorials();

    // ---- the body
    void Animate(const std::string& trigger);  // whoever poses keeps the pose
    void TakePose();
    void LeavePose();  // and goes on with its order, if it still has one

    // ---- down, revived, dead
    bool IsInPanic();
    void Revive(float newStamina);
    void Die();

    // ---- voice lines
    void TrySpeechVoice(Ref<Sound> sound);
    void TrySpeechVoice(Ref<Sound> sound, bool notEveryTime);
    void ForceSpeechVoice(Ref<Sound> sound);

    // ---- attacks and tactical steps
    Shared<WeaponObject> GetBaseWeapon();  // none without a weapon handler, or without data
    float GetBaseRange();                  // world units
    bool IsBaseWeaponReady();
    void PlayAttackAnimation(Shared<WeaponObject> weaponObject, Ref<HeroAIBehaviour> hero, Vector3 aimingDirection);
    void DoTacticalOrders();
    void DoNextStep();
    Routine CheckStepMove();
    Routine CheckStepActionCompletion();

    // ---- its components, looked up when first needed
    Ref<PausableObject> GetPausableObject();
    Ref<PathRequester> GetSeeker();
    Ref<PathAgent> GetAIPath();
    Ref<DestinationSetter> GetAIDestinationSetter();
    Ref<HeroTargetChecker> GetTargetChecker();
    Ref<AttackerSlotController> GetAttackerSlots();
    Ref<HeroRangeCircleBehaviour> GetHeroRangeCircleBehaviour();
    Ref<SpriteFlash> GetSpriteFlash();
    Ref<HeroStaminaController> GetHeroStaminaController();
    Ref<PanicController> GetPanicController();
    Ref<EffectDurationController> GetEffectDurationController();
    Ref<ClickableUnit> GetClickableUnit();
    Ref<HeroWeaponHandler> GetHeroWeaponHandler();
    Ref<HeroBodyOnAnimationEvent> GetHeroBodyOnAnimationEvent();
    Ref<AllieRadar> GetHeroRadar();
    Ref<UI::StaminaControllerUI> GetStaminaControllerUI();
    DESCRIBED

private:
    void ShowSynergy();
    void SetSeated(bool seated);
    Routine PlayAttackFromIdle(Shared<WeaponObject> weaponObject, Ref<HeroAIBehaviour> hero, Vector3 aimingDirection);

    Ref<PausableObject> pausableObject;
    Ref<PathRequester> seeker;
    Ref<PathAgent> aiPath;
    Ref<DestinationSetter> aiDestinationSetter;
    Ref<HeroTargetChecker> targetChecker;
    Ref<AttackerSlotController> attackerSlotController;
    Ref<HeroRangeCircleBehaviour> heroRangeCircleBehaviour;
    Ref<SpriteFlash> spriteFlash;
    Ref<HeroStaminaController> heroStaminaController;
    Ref<PanicController> panicController;
    Ref<EffectDurationController> effectDurationController;
    Ref<ClickableUnit> clickable;
    Ref<HeroWeaponHandler> heroWeaponHandler;
    Ref<HeroBodyOnAnimationEvent> heroBodyOnAnimationEvent;
    Ref<AllieRadar> heroRadar;
    Ref<UI::StaminaControllerUI> staminaControllerUI;
};

// Who mans a gun is seen there, not where he left the ground; all others where they are.
Ref<SceneObject> WhereSeen(Ref<SceneObject> unit);

}  // namespace GVLEngine::Entity::Hero
