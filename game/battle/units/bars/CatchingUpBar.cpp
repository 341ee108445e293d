#include "game/battle/units/bars/CatchingUpBar.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/Effects.h"

namespace GVLEngine::Entity::Tools {

FIELDS(CatchingUpBar, barColor, shineColor, barRef, bgRef, animatedRef, barAnimatedRef, displayRef, barDisplayRef,
       shineRef, bar, shine, animationTime)

void CatchingUpBar::OnDisable() { Settle(); }

void CatchingUpBar::ShowColours() {
    if (bar) bar->fillColour = barColor;
    if (shine) shine->fillColour = shineColor;
}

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
    StopAllRoutines();
    const bool isShown = IsActive() && barRef && barRef->IsActive();
    if (isShown && value != phantomValue) StartRoutine(CatchingUp());
    else Settle();
}

Routine CatchingUpBar::CatchingUp() {
    const bool grows = value > phantomValue;
    const Ref<SceneObject> follower = grows ? displayRef : animatedRef;
    Scale(grows ? animatedRef : displayRef, value);
    for (float elapsed = 0; grows ? value > phantomValue : value < phantomValue; elapsed += Time::UnscaledFrame()) {
        phantomValue = engine::Lerp(phantomValue, value, animationTime > 0 ? elapsed / animationTime : 1);
        Scale(follower, phantomValue);
        co_await NextFrame();
    }
    phantomValue = value;
    Scale(follower, phantomValue);
}

void CatchingUpBar::MoveTo(const char* layer) {
    SetLayer({barRef, bgRef, animatedRef, barAnimatedRef, displayRef, barDisplayRef, shineRef}, layer);
}
void CatchingUpBar::Hide() { MoveTo(hiddenLayer); }
void CatchingUpBar::Show() { MoveTo(defaultLayer); }

}  // namespace GVLEngine::Entity::Tools
