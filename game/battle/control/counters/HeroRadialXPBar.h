#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::UI {

// A hero's experience on the end screens.
class HeroRadialXPBar : public Component {
public:
    Ref<Text> xpLevelText;
    Ref<SceneObject> levelUpPaffPrefab, levelUpPaffTr;
    Ref<Image> animatedBar, staminaBar, staminaBarShine;
    Ref<Text> xpText;
    float startAngle = 120;  // of a full ring

    void SetXPValue(float currentXPValue, float maxXPValue);  // full without a maximum, as on the last level
    void SetCollectedXPValue(float collectedXPValue);
    void SetLevelValue(int level);  // with a puff
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::UI
