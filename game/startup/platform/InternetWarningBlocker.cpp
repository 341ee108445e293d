/*
 * Registers itself on waking; InternetConnectionChecker merely tests whether SharedInstance is set
 * and then leaves its overlay closed.
 */
#include "game/startup/platform/InternetWarningBlocker.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(InternetWarningBlocker)

Ref<InternetWarningBlocker> InternetWarningBlocker::SharedInstance;

void InternetWarningBlocker::OnWake() { BecomeShared(SharedInstance, this); }

}  // namespace GVLEngine::Utils
