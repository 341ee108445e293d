#pragma once
#include "game/legacy/units/OldUnit.h"

namespace GVLEngine::Entity::Deprecated {
class EnemyRangeHandler;
}
namespace GVLEngine::Entity::Enemy {
class EnemyDeathBehaviour;
}
namespace GVLEngine::Entity::Tools {
class EffectDurationController;
}

namespace GVLEngine::Entity::Enemy::Deprecated {

using namespace Entity::Deprecated;
class EnemyFSM;

// The zombie of the earlier battle scenes; its `EnemyFSM` decides. It hurts helpers, survivors and barricades, but
// never a hero.
class EnemyAI : public Component {
public:
    static constexpr int order = -1;  // the other parts of the unit read its values

    Ref<EnemyData> enemyData;
    Ref<SceneObject> enemyGFX, armorGFX, rangeCircle, burnSprite;
    Ref<EnemyFSM> enemyFSM;
    Ref<AnimationMachine> animator;
    bool hasAttackAnimation = false;  // whose event is `DoDamage`
    Ref<EnemyDeathBehaviour> enemyDeathBehaviour;
    Ref<EnemyRangeHandler> rangeHandler;
    Ref<StaminaController> staminaController;
    Ref<EffectDurationController> effectDurationController;
    bool autoTargetOnStart = false;  // picks any ally, not the nearest
    bool destroyBarricades = false;

    std::string name;
    int stamina = 0, armor = 0, damage = 0;
    float speed = 0;
    int chaseRange = 0, attackRange = 0;  // pixels
    float attackDelay = 0, attackDelayElapsed = 0, barricadeDelayElapsed = 0;
    bool selected = false;

    void OnFirstFrame() override;
    void OnFrame() override;

    void SetStamina(int value);  // and its bar's maximum
    bool IsSelected() const { return selected; }
    void Select() { selected = true; }
    void Unselect() { selected = false; }
    void SetBodyDirection(float direction) { Face(enemyGFX, direction); }
    void Show();
    void Hide();  // under the fog of war

    static bool IsOutOfReach(Ref<SceneObject> ally);  // a hero in panic or in a turret
    Ref<SceneObject> FindClosestHero(float min, float max) const;
    RefList<SceneObject> FindBarricadesInRange(int minPixels, int maxPixels) const;
    void StartRepeatedAttack() { repeatedAttack = StartRoutine(RepeatedAttack()); }
    void StopRepeatedAttack();
    void DoDamage();

    bool TakeDamage(int amount);  // true when it died; what goes beyond its armour is lost
    void Burn(int postAttack, float reloadTime, float duration);  // ends its attack, and a knock-back
    void DoKnockback(float duration, float power, Vector3 direction);
    void StopSliding();
    DESCRIBED

private:
    void SmashBarricades();
    Routine RepeatedAttack();
    void HurtArmor(int amount);
    Routine Burning(int postAttack, float reloadTime, float duration);
    Routine Sliding(float duration);
    void MoveTo(const char* layer, const char* ringLayer);

    engine::RoutineHandle repeatedAttack;
};

}  // namespace GVLEngine::Entity::Enemy::Deprecated
