/*
 * Ties the battle's pause to the life of a window. The pause starts on the first frame; Close()
 * merely triggers the closing animation, and its Closed event resumes the battle and destroys the
 * object.
 */
#include "game/battle/control/windows/WindowBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine {

DERIVED_FIELDS(WindowBehaviour, PausingWindow, animator, bg, closeBtn, controlPanelGO)
OPERATIONS(WindowBehaviour, Close)
EVENTS(WindowBehaviour, Opened, Closed)
static const engine::GraphCheck<WindowBehaviour> graphCheck(
    {.triggers = {"Close"}, .events = {"Opened", "Closed"}}, &WindowBehaviour::animator);

void WindowBehaviour::OnFirstFrame() { PauseBattle(PlayState::Events::ControlMode::ON_WINDOW_OPENED); }

void WindowBehaviour::Close() { animator->SetTrigger("Close"); }

void WindowBehaviour::Closed() {
    ResumeBattle();
    Destroy(object);
}

}  // namespace GVLEngine
