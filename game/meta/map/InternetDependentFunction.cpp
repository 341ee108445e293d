/*
 * Polls the connection each frame to show or hide a warning label, and lets a caller set off the
 * label's animation.
 */
#include "game/meta/map/InternetDependentFunction.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "services/phone/Reachability.h"

namespace GVLEngine::LocationStage {

FIELDS(InternetDependentFunction, internetWarningLabelGO)

void InternetDependentFunction::OnFrame() {
    SetActive(internetWarningLabelGO, !services::Reachability::Current().IsReachable());
}

void InternetDependentFunction::Signal() {
    // Without a label the signal does nothing.
    if (internetWarningLabelGO) internetWarningLabelGO->Get<AnimationMachine>()->SetTrigger("OnSignal");
}

}  // namespace GVLEngine::LocationStage
