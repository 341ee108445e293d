/*
 * Opens doors, and decides for the ordinary ones when to do so. Door::Open is the common step that
 * plays the sounds, opens the ground, triggers the clip and records the status. DoorBehaviour
 * checks its sensor each frame while its area is active, and calls Open once a hero is there and
 * the key, if one is needed, is carried.
 */
#include "game/battle/objects/workplaces/DoorBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/squad/TeamInventoryManager.h"
#include "game/battle/objects/common/Ground.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"
#include "game/battle/objects/workplaces/DoorUIController.h"

namespace GVLEngine {

using PlayState::Management::Team::TeamInventoryManager;

ENUM(DoorStatus, CLOSED, OPENED)
FIELDS(Door, doorStatus, openingSound, openSound)
DERIVED_FIELDS(HackableDoorBehaviour, Door)
DERIVED_FIELDS(DoorBehaviour, Door, openAreaGO, usageSensor, doorUIController, key, accesDeniedSound)

static const engine::GraphCheck<Door> doorGraph({.triggers = {"Open"}});

static bool IsCarried(const SupplyBehaviour& key) {
    const Ref<TeamInventoryManager> inventory = TeamInventoryManager::SharedInstance;
    return inventory && inventory->FindSupplyByName(key.supplyData.supplyName);
}

void Door::OnFirstFrame() {
    // The status alone opens nothing: the ground and the animation still need Open.
    if (doorStatus == DoorStatus::OPENED) Open();
}

void Door::Open() {
    PlaySound(openingSound, object->Position());
    PlaySound(openSound, object->Position());
    OpenGround(object);
    Animate(Get<AnimationMachine>(), "Open");
    doorStatus = DoorStatus::OPENED;
}

void DoorBehaviour::OnFirstFrame() {
    // Comes before the base call, which may open the door at once and so hide both icons again.
    if (doorUIController) key ? doorUIController->ShowLockedUI() : doorUIController->ShowUnlockedUI();
    Door::OnFirstFrame();
}

void DoorBehaviour::OnFrame() {
    if (doorStatus == DoorStatus::CLOSED && key) ShowKey();
    if (!openAreaGO || !openAreaGO->IsActive() || !usageSensor) return;
    if (usageSensor->IsOccupied()) TryOpen();
    else isAccesDeniedSoundPlayed = false;
}

void DoorBehaviour::Open() {
    // With the area gone, OnFrame returns before TryOpen, so the door isn't opened again each
    // frame.
    Destroy(openAreaGO);
    Door::Open();
    if (doorUIController) doorUIController->HideUI();
}

void DoorBehaviour::ShowKey() {
    if (doorUIController) doorUIController->ShowAccessDenied();
}

void DoorBehaviour::TryOpen() {
    Log::Message("TryOpen");
    // The exchange sets the flag and returns its old value, so a hero who stays without the key
    // hears the sound once, until OnFrame finds the area empty.
    if (!key || IsCarried(*key)) Open();
    else if (!std::exchange(isAccesDeniedSoundPlayed, true)) PlaySound(accesDeniedSound, object->Position());
    isTriedToOpen = true;
}

}  // namespace GVLEngine
