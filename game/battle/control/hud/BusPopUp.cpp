/*
 * Opens the pop-up at a bus and keeps that bus from being clicked until the pop-up closes. Show
 * remembers the bus so that Hide can make it clickable again; a Hide without an earlier Show only
 * switches the pop-up off.
 */
#include "game/battle/control/hud/BusPopUp.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"

namespace GVLEngine::PlayState::Management::GUI::BaseCamp {

FIELDS(BaseCampUIBehaviour, baseCampUI)

Ref<BaseCampUIBehaviour> BaseCampUIBehaviour::SharedInstance;

void BaseCampUIBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void BaseCampUIBehaviour::Show(Ref<Entity::BaseCamp::BaseCampBehaviour> bus) {
    baseCampBehaviourRef = bus;
    SetActive(baseCampUI, true);
    object->SetPosition(bus->object->Position());
    bus->SetClickableInactive();
}

void BaseCampUIBehaviour::Hide() {
    SetActive(baseCampUI, false);
    if (baseCampBehaviourRef) baseCampBehaviourRef->SetClickableActive();
    baseCampBehaviourRef = nullptr;
}

}  // namespace GVLEngine::PlayState::Management::GUI::BaseCamp
