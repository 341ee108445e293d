#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

// A bar of two parts. A loss shows at once in the leading part, and the lagging one shrinks after it; a gain shows at
// once in the lagging part, and the leading one grows after it. In real time, whatever the speed of the game.
class CatchingUpBar : public Component {
public:
    Colour barColor, shineColor;
    Ref<SceneObject> barRef;  // the root
    Ref<SceneObject> bgRef;
    Ref<SceneObject> animatedRef, barAnimatedRef;  // the lagging part and its inner bar
    Ref<SceneObject> displayRef, barDisplayRef;    // the leading part and its inner bar
    Ref<SceneObject> shineRef;
    Ref<ShapeRenderer> bar, shine;
    float animationTime = 0.5f;

    float value = 0, maxValue = 0;
    float phantomValue = 0;  // what the part that still moves shows, on its way to `value`

    void OnDisable() override;

    void Hide();  // under the fog of war
    void Show();
    DESCRIBED

protected:
    void ShowColours();
    void ShowBoth(float shown);
    void CatchUp();  // from `phantomValue`, instead of a running animation; at once while the bar is inactive

private:
    void Settle();
    void Scale(Ref<SceneObject> part, float shown);
    void MoveTo(const char* layer);
};

}  // namespace GVLEngine::Entity::Tools
