#include "game/battle/control/hud/OutpostUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/ScreenView.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/control/hud/GUIManager.h"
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

#include <algorithm>
#include <cmath>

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

// How far a point is from the part of the screen where a button is whole, and clear of most of the HUD.
static float Overshoot(Vector2 point) {
    using engine::ScreenView;
    constexpr float margin = 1.8f;  // world units
    const Vector2 offset = point - ScreenView::Centre();
    const Vector2 corner = ScreenView::ToWorld(ScreenView::ScreenSize()) - ScreenView::Centre();
    return std::max({0.0f, std::abs(offset.x) + margin - std::abs(corner.x),
                     std::abs(offset.y) + margin - std::abs(corner.y)});
}

// How much a button there would cover of the zombie book, which stands in the middle of the left edge.
static float BookCover(Vector2 point) {
    constexpr float apart = 2;  // world units between two middles that leave both free, and the price
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    const Ref<SceneObject> book = hud ? hud->zombiepediaBtn : nullptr;
    if (!book || !book->IsActive()) return 0;
    const auto corners = book->Get<engine::RectPlace>()->WorldCorners();
    return std::max(0.0f, apart - Distance(point, (corners[0] + corners[2]) / 2));
}

// With the clock, evenly about the top of the ring, or about the side that has most room on the screen.
void OutpostUIBehaviour::ArrangeButtons() {
    if (!outpostUI) return;
    const int count = buttonList.Count();
    const Vector2 centre = outpostUI->Position();
    const auto placeOf = [&](int index, float turn) {
        return engine::Rotated({0, radius}, turn + degreesApart * ((count - 1) / 2.0f - index));
    };
    const auto worstPlace = [&](float turn) {
        float worst = 0;
        for (int i = 0; i < count; ++i) {
            const Vector2 place = centre + placeOf(i, turn) * outpostUI->Scale().x;
            worst = std::max({worst, Overshoot(place), BookCover(place)});
        }
        return worst;
    };
    const float turn = std::ranges::min({0.f, 180.f, 45.f, -45.f, 90.f, -90.f, 135.f, -135.f}, {}, worstPlace);
    for (int i = 0; i < count; ++i)
        if (const auto place = buttonList[i]->Get<engine::RectPlace>()) place->SetAnchoredPosition(placeOf(i, turn));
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
