/*
 * Draws a hero's stamina as rings, one of which trails behind each change. `Bind` sets the real
 * and the trailing value alike, so nothing moves at first. `Show` takes a new value and starts a
 * routine that leads `phantomStamina` towards it, drawing at each step.
 */
#include "game/battle/control/hud/StaminaControllerUI.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::Entity::Hero::UI {

FIELDS(StaminaControllerUI, pausableObject, heroUI, animatedBar, staminaBar, staminaBarShine, startAngle)

static constexpr float animationTime = 0.5f;

void StaminaControllerUI::Init() { Bind(heroUI->heroAI); }

void StaminaControllerUI::Bind(Ref<HeroAIBehaviour> hero) {
    heroAI = hero;
    if (!heroAI) return;
    phantomStamina = stamina = heroAI->stamina;
    maxStamina = heroAI->staminaMax;
    Draw();
}

void StaminaControllerUI::Refresh() {
    if (heroAI) Show(heroAI->stamina, heroAI->staminaMax);
}

void StaminaControllerUI::Show(float value, float maximum) {
    stamina = value;
    maxStamina = maximum;
    // Two routines would both move `phantomStamina`. The new one goes on from wherever the old one
    // left it.
    StopAllRoutines();
    const auto follow = [this](float share) {
        // Each blend starts from the last result: from 80 towards 40, a share of 0.25 gives 70,
        // and the next share counts from there.
        phantomStamina = engine::Lerp(phantomStamina, stamina, share);
        Draw();
    };
    StartRoutine(CatchUp(animationTime, follow, [this] { return pausableObject && pausableObject->isPaused; }));
}

void StaminaControllerUI::Draw() {
    const auto show = [this](Ref<Image> ring, float fullAngle, float value) {
        const float angle = maxStamina > 0 ? fullAngle * value / maxStamina : 0;
        // An angle of 0, which a maximum of 0 gives too, is drawn as 1.
        if (ring) ring->startAngle = angle == 0 ? 1 : angle;
    };
    // With stamina 50 of 100 and a phantom of 80, the back ring gets 96, the front 60 and the
    // highlight 118 * 0.5 = 59.
    const auto [lower, higher] = std::minmax(stamina, phantomStamina);
    show(animatedBar, startAngle, higher);
    show(staminaBar, startAngle, lower);
    show(staminaBarShine, startAngle - 2, lower);
}

}  // namespace GVLEngine::Entity::Hero::UI
