/*
 * Goes through the root objects of the current scene and makes the buttons beneath them
 * unresponsive; nothing here reverses it.
 */
#include "game/battle/control/windows/SceneButtons.h"

#include "engine/core/Runtime.h"
#include "engine/ui/controls/Button.h"

namespace GVLEngine {

void LockSceneButtons() {
    for (const engine::SceneObject* root : engine::Runtime::Current().CurrentScene().Roots())
        for (const auto button : root->GetAllInChildren<engine::Button>(true)) button->interactable = false;
}

}  // namespace GVLEngine
