/*
 * Handles touches in the loot stage, where a box is opened by tapping it and the box class is
 * changed with a button. The press decides between the two by tag and records it in tapStatus; the
 * release then either plays the opening or stores the chosen class with the player and asks
 * LootStageManager to show it. The release works from the status that the press left, so it must
 * come before OnMousePressed clears it.
 */
#include "game/legacy/stages/ClickManagerLootStage.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/battle/control/camera/CameraFlash.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/stages/LootStageManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

DERIVED_FIELDS(ClickManagerLootStage, StageHub)

using enum TapStatusLootStage;

Ref<SceneObject> ClickManagerLootStage::RaycastUIElements() const {
    Ref<SceneObject> last;
    for (const Ref<SceneObject> hit : engine::Pointer::InterfaceHits(engine::Pointer::ScreenPosition())) last = hit;
    return last;
}

void ClickManagerLootStage::OnMouseJustPressed() {
    tapStatus = DoubleClick() ? DOUBLE_TAP : TAP;
    if (HasClicked({"JunkBox", "LegendaryBox"})) {
        PlayUISound("Click1");
        PlayUISound("OpenBox");
        Shake();
        tapStatus = TAP_BOX;
        if (HasClicked({"JunkBox"})) Log::Message("Box Tap");
    } else if (HasClicked({"JunkBoxBtn", "LegendaryBoxBtn"})) {
        PlayUISound("Click1");
        tapStatus = TAP_MENU_ICON;
        AnimateClicked("OnTap");
    }
}

void ClickManagerLootStage::OnMousePressed() {
    if (!isMousePressed) tapStatus = NONE;
}

void ClickManagerLootStage::OnMouseJustReleased() {
    if (!clickedGameObject) return;
    LootStageManager& stage = *LootStageManager::SharedInstance;
    // Every other tag counts as the uncommon class. That is enough, as the code below acts only on
    // the two statuses that the press gives to the four box tags.
    const auto boxes =
        HasClicked({"JunkBox", "JunkBoxBtn"}) ? Data::LOOTBOX_CLASS::COMMON_BOX : Data::LOOTBOX_CLASS::UNCOMMON_BOX;
    // A box opens only while the button for the next one is hidden and the player still owns a box
    // of this class.
    if (tapStatus == TAP_BOX && !stage.nextBoxBtn->IsActiveSelf() && ScenePlayer().GetBoxCount(boxes) > 0)
        AnimateClicked("OnOpen");
    if (tapStatus != TAP_MENU_ICON) return;
    AnimateClicked("OnRelease");
    ScenePlayer().lootboxClassToHandle = boxes;
    if (CameraFlash::SharedInstance) CameraFlash::SharedInstance->Flash();
    stage.TryStartShowingSelectedBoxTypes();
}

}  // namespace GVLEngine::Deprecated
