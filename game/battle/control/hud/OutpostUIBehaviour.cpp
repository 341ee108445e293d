/*
 * Opens a ring of support item buttons at an outpost and keeps them where markers hide them least.
 * RefreshSlots builds the buttons from the player's saved items, and Show moves the ring to an
 * outpost, arranges the buttons and only then activates them. While the ring is open, OnFrame
 * arranges them again after the camera's view has changed. outpostBehaviourRef links the ring to
 * its outpost: the buttons read it when enabled, HideRingMenu leaves it set, and Hide clears it.
 */
#include "game/battle/control/hud/OutpostUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/markers/MarkerRoom.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/base/OutpostRangeCircleBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/startup/audio/AudioManager.h"

#include <algorithm>

namespace GVLEngine::PlayState::Management::GUI::Outpost {

FIELDS(OutpostUIBehaviour, outpostUI, slotPrefab, buttonTr, radius, degreesApart, isOffEyeCatherNeededToShow)

Ref<OutpostUIBehaviour> OutpostUIBehaviour::SharedInstance;

void OutpostUIBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void OutpostUIBehaviour::OnFirstFrame() { RefreshSlots(); }

// The window may change its shape, the pause menu zooms, and the script may move the camera. An open pause menu would
// count as part of the HUD.
void OutpostUIBehaviour::OnFrame() {
    const bool isOpen = outpostUI && outpostUI->IsActive();
    if (!isOpen || !Events::ClickManager::IsIn(Events::ControlMode::MOVE_YOUR_SQUAD)) return;
    const engine::Rect now = engine::Camera::Main()->View();
    // Stores the new view and compares the old one with it. A moving camera thus costs no
    // arranging: only when two frames in a row show the same view, and it differs from the one
    // last arranged for, are the buttons placed again.
    const bool isAtRest = std::exchange(view, now) == now;
    if (isAtRest && now != arrangedView) ArrangeButtons();
}

void OutpostUIBehaviour::Show(Ref<OutpostBehaviour> outpost) {
    PlayUISound("OpenMenu");
    outpostBehaviourRef = outpost;
    object->SetPosition(outpost->object->Position());
    // Comes after the move because the search for a free side starts from the ring's position, and
    // before activation so that the buttons appear in their final places.
    ArrangeButtons();
    SetActive(outpostUI, true);
    outpost->SetClickableInactive();
}

void OutpostUIBehaviour::Hide() {
    HideRingMenu();
    // The circle and the clickable state are reached through the reference, so it is cleared last.
    // A second Hide finds it null and skips the outpost.
    if (outpostBehaviourRef) {
        if (const auto circle = outpostBehaviourRef->GetOutpostRangeCircleBehaviour()) circle->Hide();
        outpostBehaviourRef->SetClickableActive();
    }
    outpostBehaviourRef = nullptr;
}

void OutpostUIBehaviour::HideRingMenu() { SetActive(outpostUI, false); }

void OutpostUIBehaviour::RefreshSlots() {
    for (const Ref<SceneObject> button : buttonList) Destroy(button);
    buttonList.Clear();
    const Ref<DataManager> records = DataManager::SharedInstance;
    if (!records) return;
    const bool hasSlots = records->PlayerData()->saveables.unlockedSupportItemSlotCount >= 1;
    for (const std::string& name : records->SupportItemsData()->saveable.usedSupportItems) {
        // An unknown name, an item without a button of its own and a player without slots all end
        // in slotPrefab. There is still one button for each saved entry.
        const auto item = hasSlots ? records->DeployablesData()->GetDeployableByName(name) : nullptr;
        const Ref<SceneObject> original = item && item->ingameButton ? item->ingameButton : slotPrefab;
        if (original) buttonList.Add(MakeCopy(original, buttonTr));
    }
    ArrangeButtons();
}

// With the clock, evenly about the top of the ring, or about the side where they are seen best.
void OutpostUIBehaviour::ArrangeButtons() {
    if (!outpostUI) return;
    arrangedView = engine::Camera::Main()->View();
    const int count = buttonList.Count();
    const Vector2 centre = outpostUI->Position();
    const auto placeOf = [&](int index, float turn) {
        // Spreads the buttons evenly about the turn. Three buttons 55 degrees apart stand at 55, 0
        // and -55 degrees from it, and two at 27.5 and -27.5.
        return engine::Rotated({0, radius}, turn + degreesApart * ((count - 1) / 2.0f - index));
    };
    MarkerRoom room;
    // Rates a turn by its worst button, so one badly covered button counts against it even if the
    // others are free. The offset is scaled here because the room is measured in the world, while
    // the anchored positions below take it unscaled.
    const auto mostHidden = [&](float turn) {
        constexpr float extent = 1.1f;  // of a button with its price, in world units
        float most = 0;
        for (int i = 0; i < count; ++i)
            most = std::max(most, room.Hidden(centre + placeOf(i, turn) * outpostUI->Scale().x, extent));
        return most;
    };
    std::vector<float> turns;  // to both sides, ever further from the top
    // Yields 0, 15, -15, 30, -30 and so on to 180 and -180, then 195 ends the loop.
    for (float turn = 0; turn <= 180; turn = turn > 0 ? -turn : 15 - turn) turns.push_back(turn);
    // Among equals the first is taken, so the ring turns away from the top only if that hides
    // less, and then no further than needed.
    const float turn = std::ranges::min(turns, {}, mostHidden);
    for (int i = 0; i < count; ++i)
        if (const auto place = buttonList[i]->Get<engine::RectPlace>()) place->SetAnchoredPosition(placeOf(i, turn));
}

RefList<OutpostFunctionBehaviour> OutpostUIBehaviour::GetOutpostFunctionList() const {
    RefList<OutpostFunctionBehaviour> functions;
    for (const Ref<SceneObject> button : buttonList)
        if (const auto function = button->Get<OutpostFunctionBehaviour>()) functions.Add(function);
    return functions;
}

// Compares references, so the very same record has to be on a button, not one with equal contents.
bool OutpostUIBehaviour::CheckIfDeployableIsHere(Ref<Data::SupportItemTable> deployableData) const {
    for (const Ref<OutpostFunctionBehaviour> function : GetOutpostFunctionList())
        if (function->deployableData == deployableData) return true;
    return false;
}

void OutpostUIBehaviour::SetOffAllFunctions() {
    for (const Ref<OutpostFunctionBehaviour> function : GetOutpostFunctionList()) function->SetOff();
}

bool OutpostUIBehaviour::ShoudIHaveShowSpirit() {
    return !MapDataManager::SharedInstance || MapDataManager::SharedInstance->showSpiritOnEnemyDeath;
}

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
