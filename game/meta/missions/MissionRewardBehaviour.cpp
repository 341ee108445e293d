/*
 * Shows a reward on the map from the completion of the missions before it until it is claimed. The
 * saved reward holds the real state and the status component a copy that TryInit draws from, so
 * RefreshStatus has to run first. Unlock changes both without saving them, while SetClaimed also
 * saves.
 */
#include "game/meta/missions/MissionRewardBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/missions/MissionPinStatus.h"
#include "game/meta/missions/MissionRewardStatus.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Map {

DERIVED_FIELDS(MissionRewardBehaviour, MapPin, missionRewardStatus, appearPaffGO, rewardObjectGO, circleCollider2D,
               rewardLabelPrefab)

using Data::MapItemStatus;
using SaveGame::GameSaveManager;

void MissionRewardBehaviour::OnWake() { ShowReward(false); }

void MissionRewardBehaviour::RefreshStatus() {
    missionRewardStatus->status = missionRewardStatus->rewardData->saveables.status;
    missionRewardStatus->completed = missionRewardStatus->rewardData->saveables.completed;
}

void MissionRewardBehaviour::TryInit() {
    const bool isUnlocked = missionRewardStatus->status == MapItemStatus::UNLOCKED;
    if (isUnlocked) TryShowToRewardInstructionLabel();
    ShowReward(isUnlocked && !missionRewardStatus->completed);
}

bool MissionRewardBehaviour::IsReadyToUnlock() const {
    // A reward without dependencies is ready at once, since the check of an empty list is true.
    return missionRewardStatus->rewardData->saveables.status == MapItemStatus::UNSEEN &&
           std::ranges::all_of(dependencies, &MissionPinStatus::IsCompleted);
}

void MissionRewardBehaviour::Unlock() {
    PlayUISound("NewMissionPin");
    // Has to come before the next step, because ShowReward switches appearPaffGO off.
    ShowReward(true);
    SetActive(appearPaffGO, true);
    missionRewardStatus->rewardData->saveables.status = missionRewardStatus->status = MapItemStatus::UNLOCKED;
    TryShowToRewardInstructionLabel();
}

void MissionRewardBehaviour::SetClaimed() {
    missionRewardStatus->rewardData->saveables.completed = true;
    RefreshStatus();
    ShowReward(false);
    Destroy(rewardLabelGO);
    // The player is saved along with the reward, so that the payment and the claim are both kept.
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    TrySave(&GameSaveManager::SaveMissionRewardToFirestore, missionRewardStatus->rewardData);
}

void MissionRewardBehaviour::ShowReward(bool shown) {
    SetActive(appearPaffGO, false);
    SetActive(rewardObjectGO, shown);
    // The collider goes with the picture, so a hidden reward takes no taps.
    if (circleCollider2D) circleCollider2D->SetEnabled(shown);
}

void MissionRewardBehaviour::TryShowToRewardInstructionLabel() {
    // The last star count that still gets the label is 9.
    if (DataManager::SharedInstance->PlayerData()->GetStars() <= 9 && !missionRewardStatus->completed)
        ShowLabel(rewardLabelPrefab, rewardLabelGO);
}

}  // namespace GVLEngine::LocationStage::Map
