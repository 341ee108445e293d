/*
 * Runs the bus from arrival to departure. On the first frame its health is made up from the bus
 * level and the owned shields. After that OnFrame() opens the repair area once the mission allows
 * it and leaves the progress of the work to WorkedObject, for which GetWork(), TryWork(), OnIdle()
 * and Complete() supply the bus's side. Damage uses the Breakable interface, where Break() leads
 * to Die(). Movements are animation triggers sent through Play(), and the animation's events come
 * back as sounds and as the sign that the arrival has been played.
 */
#include "game/battle/objects/base/BaseCampBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"
#include "game/battle/control/markers/WindowGuidePost.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/hazards/ExplosiveBehaviour.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/data/DataManager.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/BusShieldStoreData.h"

#include <cmath>

namespace GVLEngine::Entity::BaseCamp {

ENUM(BaseCampStartAnimation, COME_IN, ON_START, ON_REPAIRED, GO_AWAY, COME_IN_SIMPLE)
DERIVED_FIELDS(BaseCampBehaviour, WorkedObject, startAnimation, doorGO, doorPositionTr, windowShieldSlots,
               frontWheelShieldSlot, rearWheelShieldSlot, clickable, smokeGO, arriveSound, engineCrashSound,
               openBusDoorSound, engineStartSound, markerPortrait, repairArea, eventStatus,
               hasEventStatusExistenceCheckingNeeded, repairTime, maxEngineState, engineState, maxTankState, tankState,
               tankStateUnit, attackable)
EVENTS(BaseCampBehaviour, PlayArriveSound, PlayEngineCrashSound, PlayOpenBusDoorSound, PlayEngineStartSound,
       SetCutScenePlayed)

static const engine::GraphCheck<BaseCampBehaviour> graph({.triggers = {"ComeIn", "ComeInSimple", "OnStart",
                                                                       "OnRepaired", "GoAway", "JustBrake"},
                                                          .events = {"SetCutScenePlayed"}});

Ref<BaseCampBehaviour> BaseCampBehaviour::SharedInstance;

void BaseCampBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

// Plays the chosen animation whenever the object is enabled, not just the first time. GO_AWAY also
// makes the bus unattackable.
void BaseCampBehaviour::OnEnable() {
    switch (startAnimation) {
        case BaseCampStartAnimation::COME_IN: return ComeIn();
        case BaseCampStartAnimation::ON_START: return OnStart();
        case BaseCampStartAnimation::ON_REPAIRED: return OnRepaired();
        case BaseCampStartAnimation::GO_AWAY: return GoAway();
        case BaseCampStartAnimation::COME_IN_SIMPLE: return ComeInSimple();
    }
}

void BaseCampBehaviour::OnFirstFrame() {
    if (const Ref<DataManager> records = DataManager::SharedInstance) {
        // Must come before the health is worked out, as it adds to shield. With shields of 30 and
        // 20 and a bus durability of 100.7, health and maxHealth become 50 + 100 = 150. Without a
        // DataManager both keep their defaults.
        MountShields(*records->BusShieldStoreData());
        const Ref<BusData> bus = records->BusData();
        maxHealth = health = shield + std::floor(bus->parameters.At(bus->saveables.busLvl).durability);
    }
    if (const Ref<BreakableBar> bar = GetBaseCampHPController()) bar->Init();
    spriteFlashBodyGFXList = object->GetAllInChildren<SpriteFlash>(true);
    // HotZone notes the position of the bus at this moment, and GetRandomPosition() goes on using
    // it after the bus has moved.
    hotZone = HotZone(*object);
    if (WindowGuidePost::SharedInstance) WindowGuidePost::SharedInstance->AddBus(object);
}

void BaseCampBehaviour::OnFrame() {
    // Returning here also skips WorkedObject::OnFrame(), so the repair gets no update during a
    // pause.
    if (IsPaused()) return;
    // Complete() hides the area again, so without the isRepaired check it would reopen on the next
    // frame.
    if (repairArea && !repairArea->IsActiveSelf() && !isRepaired && MayBeRepaired()) ShowRepairArea();
    WorkedObject::OnFrame();
    // Until then the same text may be counting the repair of machines.
    if (const Ref<BusPanel> panel = BusPanel::SharedInstance; panel && (IsRepairAreaOpen() || isRepaired))
        panel->SetBusRepairPercentValue(static_cast<int>(std::lrint(Percent())));
}

// ---- shields and hits

void BaseCampBehaviour::MountShields(const BusShieldStoreData& owned) {
    for (const Shared<BusSlotItem>& item : owned.shieldList) {
        // An item with a negative slotID is not mounted, and neither its model nor its durability
        // counts.
        const Ref<BusShieldData> kind = item->slotID >= 0 ? owned.GetShieldDataByID(item->shieldID) : nullptr;
        if (!kind) continue;
        if (const Ref<SceneObject> mount = MountOf(*kind, item->slotID); mount && kind->shieldGO)
            MakeCopy(kind->shieldGO, mount);
        // Added even if no mount or model was found. Rounding down is done per shield: two of 10.6
        // add 20, not 21.
        shield += static_cast<int>(std::floor(kind->durability));
    }
}

Ref<SceneObject> BaseCampBehaviour::MountOf(const BusShieldData& kind, int slotID) const {
    switch (kind.busShieldType) {
        // Only windows use the slot number. It is checked against the upper end alone, because
        // MountShields() has already dropped negative ones.
        case BusShieldType::WINDOW: return slotID < std::ssize(windowShieldSlots) ? windowShieldSlots[slotID] : nullptr;
        case BusShieldType::FRONT_WHEEL: return frontWheelShieldSlot;
        case BusShieldType::REAR_WHEEL: return rearWheelShieldSlot;
    }
    // Reached only by a value outside the three types.
    return nullptr;
}

Ref<BreakableBar> BaseCampBehaviour::GetBaseCampHPController() { return BreakableBar::Of(*this, hpController); }

void BaseCampBehaviour::FlashBody(Colour colour) {
    for (const Ref<SpriteFlash> flash : spriteFlashBodyGFXList) flash->Flash(colour);
}

void BaseCampBehaviour::Die() {
    // Once the flag is set, further calls do nothing, so the explosive isn't set off again by
    // later hits.
    if (isDieProcessStarted) return;
    if (const Ref<ExplosiveBehaviour> explosive = Get<ExplosiveBehaviour>()) explosive->BlowUp();
    isDieProcessStarted = true;
}

// ---- repair

bool BaseCampBehaviour::MayBeRepaired() const {
    // With the flag set, a missing eventStatus is permission enough. In the other cases the status
    // has to have been completed.
    return (hasEventStatusExistenceCheckingNeeded && !eventStatus) || Utils::WasCompleted(eventStatus);
}

bool BaseCampBehaviour::IsRepairAreaOpen() const { return repairArea && repairArea->IsActiveSelf(); }

WorkedObject::Work BaseCampBehaviour::GetWork() {
    return {.elapsed = elapsedTime, .duration = repairTime, .isOver = isRepaired, .completesUnattended = true};
}

void BaseCampBehaviour::TryWork(float seconds) {
    if (const Ref<BusPanel> panel = BusPanel::SharedInstance) {
        // The panel is updated before the base class does its part, so it shows the progress
        // reached before this step.
        panel->ShowWork(Percent());
        Animate(panel->repairAnimator, "OnRepair");
    }
    WorkedObject::TryWork(seconds);
}

void BaseCampBehaviour::OnIdle() {
    const Ref<BusPanel> panel = BusPanel::SharedInstance;
    // The panel is shared with the repair of machines, so an idle bus leaves it alone unless its
    // own repair area is open.
    if (!panel || !IsRepairAreaOpen()) return;
    panel->ShowMark(false);
    Animate(panel->repairAnimator, "OnWaitingRepair");
}

void BaseCampBehaviour::Complete() {
    if (usageSensor) usageSensor->Kill();
    // From here on OnFrame() no longer opens the repair area, and GetWork() reports the work as
    // over.
    isRepaired = true;
    engineState = maxEngineState;
    SetActive(repairArea, false);
    SetActive(smokeGO, false);
    // A bus that came in the simple way doesn't play this now; OnStart() plays it when the bus is
    // started.
    if (startAnimation != BaseCampStartAnimation::COME_IN_SIMPLE) OnRepaired();
    if (const Ref<BusPanel> panel = BusPanel::SharedInstance) Animate(panel->repairAnimator, "OnWaitingRepair");
}

void BaseCampBehaviour::ShowRepairArea() { SetActive(repairArea, true); }

void BaseCampBehaviour::TryIncreaseTankState() {
    if (tankState + tankStateUnit < maxTankState) tankState += tankStateUnit;
}

// ---- what is seen and heard

void BaseCampBehaviour::OnStart() {
    if (startAnimation == BaseCampStartAnimation::COME_IN_SIMPLE) OnRepaired();
    else Play("OnStart");
}

void BaseCampBehaviour::GoAway() {
    // Nothing in this class makes the bus attackable again.
    attackable = false;
    Play("GoAway");
}

void BaseCampBehaviour::Play(const char* trigger) { Animate(OnSameObject(*this, animator), trigger); }

void BaseCampBehaviour::OpenDoor() { SetActive(doorGO, true); }
void BaseCampBehaviour::CloseDoor() { SetActive(doorGO, false); }
void BaseCampBehaviour::SetClickableActive() { SetActive(clickable, true); }
void BaseCampBehaviour::SetClickableInactive() { SetActive(clickable, false); }

void BaseCampBehaviour::PlayArriveSound() { PlaySound(arriveSound, object->Position()); }
void BaseCampBehaviour::PlayEngineCrashSound() { PlaySound(engineCrashSound, object->Position()); }
void BaseCampBehaviour::PlayOpenBusDoorSound() { PlaySound(openBusDoorSound, object->Position()); }
void BaseCampBehaviour::PlayEngineStartSound() { PlaySound(engineStartSound, object->Position()); }

}  // namespace GVLEngine::Entity::BaseCamp
