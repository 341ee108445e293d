/*
 * Puts a yes-or-no window into the shared window container and holds the caller's action until the
 * window has closed.
 */
#include "game/meta/heroes/ConfirmWindow.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/meta/missions/WindowManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage {

DERIVED_FIELDS(ConfirmWindow, ClosingWindow, titleTxt)
OPERATIONS(ConfirmWindow, Answer)

Ref<SceneObject> ConfirmWindow::Open(Ref<SceneObject> prefab, Ref<Component> owner, std::function<void()> action) {
    const Ref<SceneObject> made = MakeCopy(prefab, WindowManager::SharedInstance->windowContainerTransform);
    const Ref<ConfirmWindow> window = made->Get<ConfirmWindow>();
    window->owner = owner;
    window->action = std::move(action);
    PlayUISound("OpenWindow1");
    return made;
}

void ConfirmWindow::Answer(bool isConfirmed) {
    // A second press during the closing would otherwise replace the first answer.
    if (IsClosing()) return;
    closeWithResetion = isConfirmed;
    Close();
}

void ConfirmWindow::Closed() {
    // The owner may have gone while the window was closing, and the action may rely on it.
    if (closeWithResetion && owner) action();
    ClosingWindow::Closed();
}

}  // namespace GVLEngine::LocationStage
