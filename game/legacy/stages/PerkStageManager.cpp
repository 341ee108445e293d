/*
 * Lets the player pick a perk card and carries the choice into the mission. ClickManagerPerkStage
 * marks a press on a card and selects it on release, the card stores its perk in the shared
 * manager, and Go copies that to the player data and leaves the scene.
 */
#include "game/legacy/stages/PerkStageManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/camera/CameraFlash.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/data/PerkData.h"
#include "game/legacy/data/PlayerData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine::Deprecated {

DERIVED_FIELDS(PerkStageManager, OldStage, playerData)
OPERATIONS(PerkStageManager, Go)
FIELDS(PerkCard, perkData, noSelectGO, selectedGO, nameText, descText)
OPERATIONS(PerkCard, Unselect)
EVENTS(PerkCard, Flash, Shake)
DERIVED_FIELDS(ClickManagerPerkStage, StageHub)

Ref<PerkStageManager> PerkStageManager::SharedInstance;

using enum TapStatusPerkStage;

void PerkStageManager::OnWake() { BecomeShared(SharedInstance, this); }

void PerkStageManager::Go() {
    // With no card selected, the perk from before stays in force.
    if (chosenPerk) playerData->selectedPerk = chosenPerk;
    if (const Ref<Data::MissionData> mission = ScenePlayer().missionDataToLoad) FadeToScene(mission->sceneName, true);
    else SwitchToMissionMapStage();
}

// Starts the card unselected, whatever state the prefab was left in.
void PerkCard::Init() {
    Unselect();
    nameText->text = perkData->name;
    descText->text = perkData->description;
}

void PerkCard::Select() {
    PlayUISound("Select");
    noSelectGO->SetActive(false);
    selectedGO->SetActive(true);
    // Overwrites the earlier choice, so the last card tapped counts even if others still look
    // selected.
    PerkStageManager::SharedInstance->chosenPerk = perkData;
}

void PerkCard::Unselect() {
    noSelectGO->SetActive(true);
    selectedGO->SetActive(false);
}

void PerkCard::Flash() {
    // Scenes without a camera flash simply skip it.
    if (CameraFlash::SharedInstance) CameraFlash::SharedInstance->Flash();
}

void ClickManagerPerkStage::OnMouseJustPressed() {
    tapStatus = DoubleClick() ? DOUBLE_TAP : TAP;
    // Checked last, so a card wins over both a tap and a double tap.
    if (HasClicked({"PerkCard"})) tapStatus = TAP_PERK;
}

void ClickManagerPerkStage::OnMousePressed() {
    if (!isMousePressed) tapStatus = NONE;
}

void ClickManagerPerkStage::OnMouseJustReleased() {
    // Selects on release, and only if the press began on a card.
    if (tapStatus == TAP_PERK && clickedGameObject) ClickedElement()->Get<PerkCard>()->Select();
}

}  // namespace GVLEngine::Deprecated
