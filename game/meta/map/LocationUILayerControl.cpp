/*
 * Ties one menu layer to the map beneath it. Enabling it switches the map's input off, its first
 * frame finds out whether another layer is open too, and either way of closing ends in
 * GiveMapBack, which lets the shell update the map unless the layer is silent. It can also lock
 * the layer's controls and later restore just those it locked.
 */
#include "game/meta/map/LocationUILayerControl.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/DisableEventTrigger.h"

namespace GVLEngine::LocationStage {

FIELDS(LocationUILayerControl, closeBtn)
OPERATIONS(LocationUILayerControl, Close, CloseWithDestroy)

using Events::LocationUIManager;
using Utils::DisableEventTrigger;

void LocationUILayerControl::OnEnable() { Events::ClickManager::SwitchOff(); }

void LocationUILayerControl::OnFrame() {
    // The count runs once per opening; Close resets the flag so that a reused layer counts again.
    if (std::exchange(isInitialized, true) || !LocationUIManager::SharedInstance) return;
    const int count = LocationUIManager::SharedInstance->CountStackedLayers();
    Log::Message("silent count: " + std::to_string(count));
    // The count can include this layer itself, so it takes 2 to mean that another one is open.
    if (count > 1) isSilent = true;
}

void LocationUILayerControl::Close() {
    PlayUISound("Click3");
    object->SetActive(false);
    isInitialized = false;
    GiveMapBack();
}

void LocationUILayerControl::CloseWithDestroy() {
    if (std::exchange(isClosing, true)) return;
    SetAllButtonsInactiveExceptForThis(nullptr);  // a second touch may come within this frame
    PlayUISound("Click3");
    // The object lives on until the next frame, so the shell must drop it now or it would still be
    // counted as open.
    if (LocationUIManager::SharedInstance) LocationUIManager::SharedInstance->ForgetLayer(object);
    StartRoutine(DestroyNextFrame());
    GiveMapBack();
}

void LocationUILayerControl::GiveMapBack() {
    // Silence holds for one closing. The content is shown again either way; only the update of the
    // map is skipped.
    const bool wasSilent = std::exchange(isSilent, false);
    const Ref<LocationUIManager> shell = LocationUIManager::SharedInstance;
    if (!shell) return;
    shell->ShowContentUnderPopupLayer();
    if (!wasSilent) shell->DoUpdateLocationUI();
}

Routine LocationUILayerControl::DestroyNextFrame() {
    co_await NextFrame();
    Destroy(Ref<SceneObject>(object));
}

void LocationUILayerControl::SetAllButtonsInactiveExceptForThese(const std::vector<Ref<Button>>& buttons) {
    // Releases the previous lock first, so that the list holds just what the new one takes.
    SetAllButtonsActive();
    for (const Ref<Toggle> toggle : object->GetAllInChildren<Toggle>(true)) Lock(toggle);
    for (const Ref<Button> button : object->GetAllInChildren<Button>(true)) {
        // The excepted buttons are made usable even if they were not before, and that change is
        // not recorded for unlocking.
        if (std::ranges::find(buttons, button) == buttons.end()) Lock(button);
        else button->interactable = true;
    }
    for (const auto bindings : object->GetAllInChildren<DisableEventTrigger>(true)) bindings->DisableInteractivity();
}

void LocationUILayerControl::Lock(Ref<engine::Control> control) {
    // A control that was already unusable is not added, so unlocking leaves it unusable.
    if (std::exchange(control->interactable, false)) locked.Add(control);
}

void LocationUILayerControl::SetAllButtonsActive() {
    // The list is emptied as it is read, so unlocking twice does not touch these controls again.
    for (const Ref<engine::Control> control : std::exchange(locked, {})) control->interactable = true;
    for (const auto bindings : object->GetAllInChildren<DisableEventTrigger>()) bindings->EnableInteractivity();
}

}  // namespace GVLEngine::LocationStage
