#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class PausableObject;
class SpriteFlash;
}  // namespace GVLEngine
namespace GVLEngine::Entity::Tools {
class AttackerSlotController;
class EffectDurationController;
enum class EffectType;
struct Target;
}  // namespace GVLEngine::Entity::Tools

namespace GVLEngine::Entity::Enemy {

class EnemyRadar;
class EnemyShieldController;
class EnemyStaminaController;
class EnemyTargetChecker;

// What a zombie goes for.
enum class EnemyStrategy { EAT_HERO, DESTROY_PLAYER_BASE, POSITION_AND_TRANSFORM };

// A zombie in a mission: its values, its walk, and what hits leave on it. Its animation states decide.
class EnemyAIBehaviour : public Component {
public:
    Ref<EnemyData> enemyData;
    Ref<SceneObject> bodyGFX, armorGFX;
    Ref<AnimationMachine> bodyAnimator;
    Ref<engine::CircleCollider> bulletCollider2D;
    std::string name;

    // ---- values
    float stamina = 0, maxStamina = 0;
    float armor = 0;
    float speed = 0;
    float chaseRange = 0;
    int damage = 0;
    float attackDelay = 0, attackDelayElapsed = 0;  // seconds; it strikes when the clock has passed the delay
    float attackRange = 0;
    float kamikazeRange = 0;  // 0: does not rush
    float hpMultiplicator = 1;
    int dmgMultiplicator = 1;
    float speedMultiplicator = 1;
    float shield = 0;
    int level = 1;
    Ref<engine::TextRenderer> levelTxt;

    // ---- what it goes for
    EnemyStrategy strategy{};
    bool autoTargetOnStart = false;  // walks to the nearest ally at any distance
    bool hasFixTarget = false;
    Ref<SceneObject> fixTargetObjectGO;
    bool targetedByMeleeHero = false;  // waits for the hero

    // ---- what hits leave on it
    Ref<SceneObject> burnSprite, freezeSprite;
    Ref<SceneObject> hitEffectsTr;
    RefList<SceneObject> hitEffectsList;
    Ref<SceneObject> effectDurationTimerPrefab, postEffectsTr;
    std::vector<std::string> uniqueShotIdList;  // whose after-effects run
    RefList<EffectDurationController> effectDurationControllerList;  // from below upwards
    float stunDuration = 0;
    bool isFreezed = false;

    void OnEnable() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    // At its first frame or first hit. Not on waking: whoever places it sets level and multipliers after that.
    void SetValuesOnce();
    void SetLevel(int newLevel);
    void MoveToTarget(Shared<Target> target);
    bool IsTargetReachable(Shared<Target> target);
    void TryGiveShield(float amount);
    void RefreshSpeed();

    // Burning, freezing, poison: damage for each tick, seconds between ticks, seconds in all.
    void InitPostAttack(DamageType postAttackDamageType, float postAttack, float postAttackReloadTime,
                        float postAttackDuration, Ref<HeroData> attackerHero, Ref<WeaponData> weaponData,
                        std::string uniqueShotId);
    Routine DoPostAttack(DamageType postAttackDamageType, float postAttack, float postAttackReloadTime,
                         float postAttackDuration, Ref<HeroData> attackerHero, std::string uniqueShotId,
                         Ref<EffectDurationController> currentEffectDurationController);
    void Stun(float duration);
    void StartUnFreeze();
    void UnFreeze();

    Ref<AnimationMachine> GetAnimator() const { return bodyAnimator; }
    float GetStunDuration() const { return stunDuration; }
    float GetMaxStamina() const { return maxStamina; }
    void SetStamina(int value) { stamina = static_cast<float>(value); }
    void SetDamage(int value) { damage = value; }

    // ---- its components, looked up when first needed
    Ref<PausableObject> GetPausableObject();
    Ref<EnemyRadar> GetRadar();
    Ref<PathRequester> GetSeeker();
    Ref<PathAgent> GetAIPath();
    Ref<DestinationSetter> GetAIDestinationSetter();
    Ref<EnemyTargetChecker> GetTargetChecker();
    Ref<AttackerSlotController> GetAttackerSlots();
    Ref<SceneObject> GetAttackBehaviourGO();
    Ref<EnemyStaminaController> GetEnemyStaminaController();
    Ref<EnemyShieldController> GetEnemyShieldController();
    Ref<EffectDurationController> GetEffectDurationController();
    Ref<SpriteFlash> GetBodyFlash();
    Ref<SpriteFlash> GetArmorFlash();

    Ref<SpriteFlash> spriteFlashBodyGFX, spriteFlashArmorGFX;
    DESCRIBED

private:
    bool IsHunted() const;
    void Freeze();
    Ref<EffectDurationController> ShowAfterEffect(EffectType effect, float duration, const std::string& uniqueShotId);
    void RemoveAfterEffect(Ref<EffectDurationController> bar);

    bool hasValues = false;
    Ref<PausableObject> pausableObject;
    Ref<EnemyRadar> radar;
    Ref<PathRequester> seeker;
    Ref<PathAgent> aiPath;
    Ref<DestinationSetter> aiDestinationSetter;
    Ref<EnemyTargetChecker> targetChecker;
    Ref<AttackerSlotController> attackerSlotController;
    Ref<SceneObject> attackBehaviourGO;
    Ref<EnemyStaminaController> enemyStaminaController;
    Ref<EnemyShieldController> enemyShieldController;
    Ref<EffectDurationController> effectDurationController;
};

}  // namespace GVLEngine::Entity::Enemy
