/*
 * Moves a two-part bar from phantomValue to value. CatchUp either animates the way or, when nobody
 * can see the bar, settles it at once.
 */
#include "game/battle/units/bars/CatchingUpBar.h"

#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/Effects.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::Entity::Tools {

FIELDS(CatchingUpBar, barColor, shineColor, barRef, bgRef, animatedRef, barAnimatedRef, displayRef, barDisplayRef,
       shineRef, bar, shine, animationTime)

void CatchingUpBar::OnDisable() { Settle(); }

void CatchingUpBar::ShowColours() {
    if (bar) bar->fillColour = barColor;
    if (shine) shine->fillColour = shineColor;
}

// A value of 30 out of 120 gives a width of 0.25. While maxValue is 0, the part keeps its width.
void CatchingUpBar::Scale(Ref<SceneObject> part, float shown) {
    if (part && maxValue != 0) part->SetLocalScale({shown / maxValue, 1, 1});
}

void CatchingUpBar::ShowBoth(float shown) {
    Scale(animatedRef, shown);
    Scale(displayRef, shown);
}

void CatchingUpBar::Settle() {
    phantomValue = value;
    ShowBoth(value);
}

void CatchingUpBar::CatchUp() {
    // Two animations would both write phantomValue. The new one goes on from where the old one got
    // to.
    StopAllRoutines();
    const bool isShown = IsActive() && barRef && barRef->IsActive();
    if (!isShown || value == phantomValue) return Settle();
    StartRoutine(GVLEngine::CatchUp(animationTime, [this](float share) {
        phantomValue = engine::Lerp(phantomValue, value, share);
        // On a loss from 100 to 60, halfway at 80, the leading part shows 60 and the lagging one
        // 80. On a gain from 60 to 100 they show 80 and 100.
        Scale(displayRef, std::min(value, phantomValue));
        Scale(animatedRef, std::max(value, phantomValue));
    }));
}

void CatchingUpBar::MoveTo(const char* layer) {
    SetLayer({barRef, bgRef, animatedRef, barAnimatedRef, displayRef, barDisplayRef, shineRef}, layer);
}
void CatchingUpBar::Hide() { MoveTo(hiddenLayer); }
void CatchingUpBar::Show() { MoveTo(defaultLayer); }

}  // namespace GVLEngine::Entity::Tools
