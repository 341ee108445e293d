/*
 * Runs one support item's button through three states, each drawn by its own scene object: off,
 * onSelect and on. The active object is itself the state, so a tap asks which one is shown and
 * moves on from there. Being enabled resets the button, takes the outpost from the ring and works
 * out the price that the second tap checks against the spirit. Placement itself is handed to
 * ClickManager, with this button as its subject.
 */
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/base/OutpostRangeCircleBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/startup/audio/AudioManager.h"

#include <cmath>

namespace GVLEngine::PlayState::Management::GUI::Outpost {

using Events::ClickManager;
using Team::TeamController;

FIELDS(OutpostFunctionBehaviour, deployableData, deployableObjectHologram, deployableObjectPrefab, off, onSelect, on,
       offEyeCather, priceGO, priceTxt)

static bool IsShown(Ref<SceneObject> state) { return state && state->IsActiveSelf(); }

void OutpostFunctionBehaviour::OnEnable() {
    const Ref<OutpostUIBehaviour> ring = OutpostUIBehaviour::SharedInstance;
    // The ring's Show stores the outpost before it activates the ring, so a button enabled by that
    // finds the new one here. Without an outpost there is no range circle and no text about
    // spirit.
    outpostBehaviour = ring ? ring->outpostBehaviourRef : nullptr;
    SetOff();
    ShowPrice();
}

void OutpostFunctionBehaviour::PointerDown() { ClickManager::ClaimTouch(); }

void OutpostFunctionBehaviour::PointerClick() {
    PlayUISound("TapOutpostMenu");
    if (IsShown(off)) {
        // Sets the buttons of the ring to off first, this one included, so that StartInfo leaves
        // just this one selected. The other way round, the new selection would be wiped at once.
        if (OutpostUIBehaviour::SharedInstance) OutpostUIBehaviour::SharedInstance->SetOffAllFunctions();
        StartInfo();
    } else if (IsShown(onSelect)) {
        const Ref<PlayerInventoryManager> inventory = PlayerInventoryManager::SharedInstance;
        // Spirit is compared only at this second tap. With too little of it the button falls back
        // to off, so the next tap selects it again.
        if (inventory && inventory->HaveEnoughSpirit(price)) return StartPlacementMethod();
        StopPlacementMethod();
        if (outpostBehaviour) ShowText("Not enough spirit!", outpostBehaviour->object->Position());
    } else if (IsShown(on)) {
        StopPlacementMethod();
        if (ClickManager::SharedInstance) ClickManager::SharedInstance->inputEventsOnOutpostUsage->Exit();
    }
}

void OutpostFunctionBehaviour::PlayClickSound() const {
    if (IsShown(onSelect)) PlayUISound("ExecuteOutpostMenu");
    else if (IsShown(off) || IsShown(on)) PlayUISound("TapOutpostMenu");
}

void OutpostFunctionBehaviour::SetOff() {
    ShowOnly(off);
    const Ref<OutpostUIBehaviour> ring = OutpostUIBehaviour::SharedInstance;
    SetActive(offEyeCather, ring && ring->isOffEyeCatherNeededToShow);
}

void OutpostFunctionBehaviour::StartInfo() { ShowOnly(onSelect); }

void OutpostFunctionBehaviour::StartPlacementMethod() {
    ShowOnly(on);
    if (const auto circle = RangeCircle()) circle->Show();
    if (ClickManager::SharedInstance) ClickManager::SharedInstance->SwitchToOutpostUsage(this);
}

void OutpostFunctionBehaviour::StopPlacementMethod() {
    // Reactivates the hero controls even when no placement had begun, as after a refusal for lack
    // of spirit.
    if (TeamController::SharedInstance)
        for (const auto control : TeamController::SharedInstance->GetAllHeroUIControls()) control->SetActive();
    ShowOnly(off);
    if (const auto circle = RangeCircle()) circle->Hide();
}

void OutpostFunctionBehaviour::ShowPrice() {
    const Ref<DataManager> records = DataManager::SharedInstance;
    if (const auto item = records ? records->DeployablesData()->GetDeployable(deployableData) : nullptr) {
        const Ref<Data::TeamMoraleData> morale = records->TeamMoraleData();
        // The discount is a percentage that belongs to the current morale level.
        const float discount = morale->parameters.At(morale->saveables.lvl).survivorTactics;
        // Rounds to the nearest whole number, by default with halves going to the even one: a cost
        // of 50 with a discount of 15 gives 42.5 and so a price of 42. If no record is found,
        // price keeps its former value, at first 0.
        price = static_cast<int>(std::lrint((100 - discount) * item->inBattleBuildCostValue / 100));
    }
    if (priceTxt) priceTxt->text = std::to_string(price);
    SetActive(priceGO, true);
}

void OutpostFunctionBehaviour::ShowOnly(Ref<SceneObject> state) {
    for (const Ref<SceneObject> each : {off, onSelect, on}) SetActive(each, each == state);
}

Ref<OutpostRangeCircleBehaviour> OutpostFunctionBehaviour::RangeCircle() const {
    return outpostBehaviour ? outpostBehaviour->GetOutpostRangeCircleBehaviour() : nullptr;
}

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
