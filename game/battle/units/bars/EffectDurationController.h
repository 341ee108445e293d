#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::Entity::Tools {

enum class CREATURE_TYPE { HERO, ENEMY, HELPER, NPC, BARRICADE };
enum class EffectType { NONE, DEFENSE, BURN, POISON_RESIST, FREEZE, POISONED, DAMAGE_BOOSTER, MECHANIC_SUPPORT };

// The bar of a timed effect over a creature. A hero's applies the effect to the hero, and takes it back at the end. The
// caller activates its object first; it deactivates itself.
class EffectDurationController : public Component {
public:
    CREATURE_TYPE creatureType{};
    Ref<SceneObject> effectBar, bgRef, displayRef, barDisplayRef, shineRef;
    Ref<ShapeRenderer> bar, shine;

    EffectType effectType{};
    float effectDuration = 0, timeLeft = 0;  // seconds
    float multiplier = 1;
    std::string uniqueShotId;  // of the shot that set a zombie on fire
    Ref<Hero::HeroAIBehaviour> heroAI;

    void Init(float duration, EffectType type);
    void Init(float duration, EffectType type, float strength);
    void UnInit();
    EffectType ShownEffect() const;  // `effectType` outlives the effect
    void SetBars(EffectType type);
    void SetCreatureType();
    void InitHero();
    void UnInitHero();
    Routine StartCountdown();
    void Hide();
    void Show();
    DESCRIBED

private:
    void ShowTimeLeft();

    bool isApplied = false;  // to the hero
};

}  // namespace GVLEngine::Entity::Tools
