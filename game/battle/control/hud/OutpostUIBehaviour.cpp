#include "game/battle/control/hud/OutpostUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/RectPlace.h"
#include "engine/ui/ScreenView.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/base/OutpostRangeCircleBehaviour.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/startup/audio/AudioManager.h"

#include <cmath>
#include <numbers>

namespace GVLEngine::PlayState::Management::GUI::Outpost {

FIELDS(OutpostUIBehaviour, outpostUI, slotPrefab, buttonTr, radius, degreesApart, isOffEyeCatherNeededToShow)

Ref<OutpostUIBehaviour> OutpostUIBehaviour::SharedInstance;

void OutpostUIBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void OutpostUIBehaviour::OnFirstFrame() { RefreshSlots(); }

void OutpostUIBehaviour::Show(Ref<OutpostBehaviour> outpost) {
    PlayUISound("OpenMenu");
    outpostBehaviourRef = outpost;
    object->SetPosition(outpost->object->Position());
    ArrangeButtons();
    SetActive(outpostUI, true);
    outpost->SetClickableInactive();
}

void OutpostUIBehaviour::Hide() {
    HideRingMenu();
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
        const auto item = hasSlots ? records->DeployablesData()->GetDeployableByName(name) : nullptr;
        const Ref<SceneObject> original = item && item->ingameButton ? item->ingameButton : slotPrefab;
        if (original) buttonList.Add(MakeCopy(original, buttonTr));
    }
    ArrangeButtons();
}

// From left to right, evenly about the top of the ring; about its bottom where the screen has no room above.
void OutpostUIBehaviour::ArrangeButtons() {
    constexpr float roomAbove = 4.5f;  // world units
    const float screenTop = engine::ScreenView::Centre().y + engine::ScreenView::WorldHeight() / 2;
    const float up = object->Position().y + roomAbove <= screenTop ? 1 : -1;
    float degrees = 90 + degreesApart * (buttonList.Count() - 1) / 2;
    for (const Ref<SceneObject> button : buttonList) {
        const float angle = degrees * std::numbers::pi_v<float> / 180;
        if (const auto place = button->Get<engine::RectPlace>())
            place->SetAnchoredPosition({radius * std::cos(angle), up * radius * std::sin(angle)});
        degrees -= degreesApart;
    }
}

RefList<OutpostFunctionBehaviour> OutpostUIBehaviour::GetOutpostFunctionList() const {
    RefList<OutpostFunctionBehaviour> functions;
    for (const Ref<SceneObject> button : buttonList)
        if (const auto function = button->Get<OutpostFunctionBehaviour>()) functions.Add(function);
    return functions;
}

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
