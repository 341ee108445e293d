/*
 * Switches the garage between its upgrade tabs, pays out cash for a tapped zombie, opens the
 * window that confirms a skill reset, and redraws after a change of shields. An open tab is a copy
 * of a panel template, kept in currentDetailsPanelGO; the reset window and OnShieldsChanged both
 * take their panel from there, so a tab must be open before either is called. Whether a zombie
 * waits, and which one, is state of the shared LocationUIManager, read on the first frame and
 * cleared by the shot.
 */
#include "game/meta/heroes/garage/GarageLayerBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/meta/heroes/ConfirmWindow.h"
#include "game/meta/heroes/garage/BusGarageBehaviour.h"
#include "game/meta/heroes/garage/GarageDetailsPanel.h"
#include "game/meta/heroes/garage/ShieldLayerBehaviour.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Garage {

ENUM(GarageSkillType, RIRA, BUS, TEAM)
DERIVED_FIELDS(GarageLayerBehaviour, CoachedLayer, shieldLayerBehaviour, busGarageBehaviour, busUpgradesDetailsPanelRef,
               mikesSkillDetailsPanelRef, teamMoraleDetailsPanelRef, detailsTr, garageSkillResetConfirmWindowPrefab,
               zombie1GO, zombie2GO, zombie3GO, currentDetailsPanelGO)
OPERATIONS(GarageLayerBehaviour, SelectBusUpgrades, SelectMikesSkills, SelectTeamMorale, ShotZombie1, ShotZombie2,
           ShotZombie3)

Ref<GarageLayerBehaviour> GarageLayerBehaviour::SharedInstance;

using Events::LocationUIManager;
using SaveGame::GameSaveManager;

void GarageLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void GarageLayerBehaviour::OnFirstFrame() {
    const LocationUIManager& shell = *LocationUIManager::SharedInstance;
    const Ref<SceneObject> zombies[] = {zombie1GO, zombie2GO, zombie3GO};
    // Zombies are numbered from 0, so garageZombieID 1 shows zombie2GO, and -1, which ShotZombie
    // leaves behind, shows none.
    for (int i = 0; i < std::ssize(zombies); ++i)
        SetActive(zombies[i], shell.isGarageZombieAppear && shell.garageZombieID == i);
}

void GarageLayerBehaviour::SelectTab(Ref<SceneObject> panelPrefab) {
    PlayUISound("Click1");
    // The old panel goes first, as its reference is overwritten by the new copy.
    Destroy(currentDetailsPanelGO);
    if (panelPrefab) currentDetailsPanelGO = MakeCopy(panelPrefab, detailsTr);
    // Shields are on view with the bus tab alone. The submenu is closed separately, so that one
    // opened earlier does not outlast a change of tab.
    shieldLayerBehaviour->object->SetActive(panelPrefab == busUpgradesDetailsPanelRef);
    shieldLayerBehaviour->HideSubMenu();
}

void GarageLayerBehaviour::ShotZombie(Ref<SceneObject> zombie) {
    LocationUIManager& shell = *LocationUIManager::SharedInstance;
    // Reads and clears the flag in one step, so a second tap on the same zombie returns here and
    // pays nothing.
    if (!std::exchange(shell.isGarageZombieAppear, false)) return;
    shell.garageZombieID = -1;
    PlayUISound("ZombieTap");
    Wallet::PayOut(Data::CurrencyType::CASH, Random::Int(1, 6), zombie);
    zombie->Get<AnimationMachine>()->SetTrigger("Shot");
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
}

void GarageLayerBehaviour::ShowResetConfirmationWindow(GarageSkillType skillType) {
    // The panel is captured by value below: a confirmed reset goes to the panel that was open when
    // the window was opened.
    const Ref<GarageDetailsPanel> panel = currentDetailsPanelGO->Get<GarageDetailsPanel>();
    Destroy(resetConfirmWindowGO);
    resetConfirmWindowGO =
        ConfirmWindow::Open(garageSkillResetConfirmWindowPrefab, panel, [panel] { panel->ResetSkill(); });
    // The titles are indexed by the enum's value and must keep its order: BUS is 1 and gives "Bus
    // Reset Confirmation".
    resetConfirmWindowGO->Get<ConfirmWindow>()->titleTxt->text =
        std::array{"Rira's Skill", "Bus", "Team Morale"}[static_cast<int>(skillType)] +
        std::string(" Reset Confirmation");
}

void GarageLayerBehaviour::OnShieldsChanged() {
    TrySave(&GameSaveManager::SaveBusShieldStoreDataToFirestore);
    // This also closes the shield submenu, whose counts of free shields are out of date once one
    // is mounted.
    shieldLayerBehaviour->RefreshSlots();
    busGarageBehaviour->RefreshShields();
    currentDetailsPanelGO->Get<GarageDetailsPanel>()->SetParameters();
}

}  // namespace GVLEngine::LocationStage::Garage
