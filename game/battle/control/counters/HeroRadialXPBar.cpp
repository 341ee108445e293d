/*
 * Turns experience points into ring angles and writes the gained points and the level as text.
 */
#include "game/battle/control/counters/HeroRadialXPBar.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Entity::Hero::UI {

FIELDS(HeroRadialXPBar, xpLevelText, levelUpPaffPrefab, levelUpPaffTr, animatedBar, staminaBar, staminaBarShine, xpText,
       startAngle)

void HeroRadialXPBar::SetXPValue(float currentXPValue, float maxXPValue) {
    const float share = maxXPValue > 0 ? std::clamp(currentXPValue / maxXPValue, 0.0f, 1.0f) : 1;
    // With a startAngle of 120, 50 of 200 points give a share of 0.25 and an angle of 30. The
    // shine gets 118 * 0.25 = 29.5, just below the bar.
    animatedBar->startAngle = staminaBar->startAngle = startAngle * share;
    staminaBarShine->startAngle = (startAngle - 2) * share;
}

void HeroRadialXPBar::SetCollectedXPValue(float collectedXPValue) {
    // Rounds to whole points, so 12.6 shows as +13.
    xpText->text = fmt::format("+{}", std::lrint(collectedXPValue));
}

void HeroRadialXPBar::SetLevelValue(int level) {
    xpLevelText->text = std::to_string(level);
    if (levelUpPaffPrefab) MakeCopy(levelUpPaffPrefab, levelUpPaffTr);
}

}  // namespace GVLEngine::Entity::Hero::UI
