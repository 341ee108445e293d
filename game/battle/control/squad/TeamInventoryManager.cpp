#include "game/battle/control/squad/TeamInventoryManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/squad/SupplyThumbBehaviour.h"
#include "game/battle/objects/common/ObjectPooler.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"

namespace GVLEngine::PlayState::Management::Team {

FIELDS(TeamInventoryManager)

Ref<TeamInventoryManager> TeamInventoryManager::SharedInstance;

template <class Fits>
static Ref<SupplyThumbBehaviour> FirstThumb(const RefList<SceneObject>& thumbs, Fits fits) {
    for (const Ref<SceneObject> object : thumbs)
        if (const auto thumb = object->Get<SupplyThumbBehaviour>(); fits(*thumb)) return thumb;
    return nullptr;
}

static Ref<SupplyThumbBehaviour> ThumbNamed(const RefList<SceneObject>& thumbs, const std::string& name) {
    return FirstThumb(thumbs, [&](const SupplyThumbBehaviour& thumb) { return thumb.supplyData->supplyName == name; });
}

static std::string ThumbTagOf(const SupplyData& supply) { return supply.gameObject->Tag() + "Thumb"; }

void TeamInventoryManager::OnWake() { BecomeShared(SharedInstance, this); }
void TeamInventoryManager::OnFirstFrame() { _dynamic = SceneObject::FindByName("_Dynamic"); }

void TeamInventoryManager::TakeUpSupply(Ref<SceneObject> targetSupply) {
    const Ref<SupplyBehaviour> supply = targetSupply->Get<SupplyBehaviour>();
    if (!supply || !supply->isInteractableInScene) return;
    const Shared<SupplyData> carried = New<SupplyData>();
    *carried = supply->supplyData;
    carried->appearSound = nullptr;
    AddSupply(carried);
    supply->TakeUp();
}

void TeamInventoryManager::AddSupply(Shared<SupplyData> supplyData) {
    const Ref<SceneObject> thumb = ObjectPooler::SharedInstance->GetPooledObject(ThumbTagOf(*supplyData));
    if (!thumb) return;
    const Ref<SupplyThumbBehaviour> behaviour = thumb->Get<SupplyThumbBehaviour>();
    behaviour->supplyData = supplyData;
    behaviour->Refresh();
    thumb->SetParent(object, false);
    thumb->SetActive(true);
    supplies.Add(thumb);
}

void TeamInventoryManager::RefreshInventory(Shared<SupplyData> newSupplyData) {
    const Ref<SupplyThumbBehaviour> thumb = ThumbNamed(supplies, newSupplyData->supplyName);
    if (!thumb || thumb->object->Tag() != ThumbTagOf(*newSupplyData)) return AddSupply(newSupplyData);
    thumb->supplyData = newSupplyData;
    thumb->Refresh();
    thumb->Get<AnimationMachine>()->SetTrigger("TakeUp");
}

void TeamInventoryManager::RemoveSupply(Ref<SceneObject> supplyThumb) {
    supplies.Remove(supplyThumb);
    supplyThumb->SetParent(_dynamic);
    supplyThumb->SetActive(false);
}

void TeamInventoryManager::RemoveSupply(Shared<SupplyData> supplyData) {
    const auto thumb = FirstThumb(supplies, [&](const SupplyThumbBehaviour& t) { return t.supplyData == supplyData; });
    if (!thumb) return;
    supplies.Remove(thumb->object);
    thumb->object->SetActive(false);
}

Shared<SupplyData> TeamInventoryManager::FindSupplyByName(const std::string& supplyName) const {
    const Ref<SupplyThumbBehaviour> thumb = ThumbNamed(supplies, supplyName);
    Log::Message(thumb ? thumb->object->Name() : "none");
    return thumb ? thumb->supplyData : nullptr;
}

}  // namespace GVLEngine::PlayState::Management::Team
