/*
 * Keeps one copy of the coach's template among the HUD's windows and changes its faces. Show
 * replaces the copy, Dismiss destroys it, and the other methods work on the copy that is there at
 * the time. The face routines take the faces as an argument, so they stay with the copy they began
 * on.
 */
#include "game/battle/scripting/tutorials/Coach.h"

#include "engine/core/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/tutorials/JanaFaces.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

void Coach::Show(Ref<SceneObject> original, const std::string& words) {
    // The old copy goes even when the checks below find nothing to show in its place.
    Dismiss();
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    if (!original || !gui || !gui->windows) return;
    shown = MakeCopy(original, gui->windows);
    const Ref<SceneObject> speech = shown->FindChild("Speech/Words");
    if (speech && !words.empty()) speech->Get<Text>()->text = words;
}

void Coach::SetVisible(bool on) { SetActive(shown, on); }

void Coach::Dismiss() {
    Destroy(shown);
}

Ref<JanaFaces> Coach::Faces() const { return shown ? shown->Get<JanaFaces>() : nullptr; }

void Coach::FollowTouch() {
    const Ref<JanaFaces> faces = Faces();
    if (!faces) return;
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    if (input && input->isMousePressed) faces->SetSmiling();
    else faces->SetWatching();
}

// She may be dismissed during any of the waits.
static Routine Greet(Ref<JanaFaces> faces, float pause) {
    if (!faces) co_return;
    faces->SetSmiling();
    co_await Seconds(1);
    if (faces) faces->SetWaiting();
    // With a pause of 0.2 the greeting lasts 1.2 seconds and a frame.
    co_await Seconds(pause);
    if (faces) faces->SetWatching();
    co_await NextFrame();
}

static Routine TakeLeave(Ref<JanaFaces> faces) {
    if (!faces) co_return;
    faces->SetWaiting();
    co_await Seconds(0.1);
    if (faces) faces->SetSmiling();
    co_await Seconds(0.75);
}

Routine Coach::Greeting(float pause) const { return Greet(Faces(), pause); }

Routine Coach::Farewell() const { return TakeLeave(Faces()); }

}  // namespace GVLEngine::PlayState::Events
