/*
 * Drives a progress ring and its icon: which of them is active, how far the ring reaches, and on
 * which layer the parts lie. Hiding moves the parts to another layer and leaves their active state
 * alone, so a change between icon and ring made meanwhile is what `SetVisibleOn` brings back into
 * view.
 */
#include "game/battle/objects/common/UsageTimerUIController.h"

#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

FIELDS(UsageTimerUIController, openBarRef, bgRef, barRef, openBarSlider, icon)

float RingAngle(RingRule rule, float share) { return rule == RingRule::Full ? 360 * share : 120 + 240 * share; }

void UsageTimerUIController::SetEndAngle(float endAngle) {
    // Without a shape renderer the angle is dropped.
    if (openBarSlider) openBarSlider->endAngle = endAngle;
}

void UsageTimerUIController::SetVisibleOff() { MoveTo(hiddenLayer); }
void UsageTimerUIController::SetVisibleOn() { MoveTo(defaultLayer); }

void UsageTimerUIController::Show(bool withIcon, bool withBar) {
    SetActive(icon, withIcon);
    SetActive(openBarRef, withBar);
}

void UsageTimerUIController::MoveTo(const char* layer) { SetLayer({object, openBarRef, bgRef, barRef, icon}, layer); }

}  // namespace GVLEngine
