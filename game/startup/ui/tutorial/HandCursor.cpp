/*
 * Swaps two hand poses and follows a target while it has one; otherwise the hand stays where it
 * is.
 */
#include "game/startup/ui/tutorial/HandCursor.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(HandCursor, onReleaseGO, onTapGO, tr2Follow)

Routine HandCursor::TapOnce() {
    OnRelease();
    co_await RealSeconds(0.5f);
    OnTap();
    // Keeps the press in view before the caller goes on.
    co_await RealSeconds(0.25f);
}

void HandCursor::Follow() {
    if (tr2Follow) object->SetPosition(tr2Follow->Position());
}

void HandCursor::ShowPose(bool pressed) {
    SetActive(onTapGO, pressed);
    SetActive(onReleaseGO, !pressed);
}

}  // namespace GVLEngine::Utils
