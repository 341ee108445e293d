/*
 * Shows one task's progress and reward, and pays the reward when it is claimed. Init looks the
 * task up by the ID of the stored progress and fills the row; Redraw then picks between open,
 * claimable and paid. Claim marks the shared progress entry and hands over to TasksLayerBehaviour
 * for the daily and weekly rewards.
 */
#include "game/meta/economy/daily/DailyTaskPanel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/TasksData.h"
#include "game/meta/economy/daily/TasksLayerBehaviour.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::TaskSystem {

using namespace Data;

FIELDS(DailyTaskPanel, progressBarGO, progressBarTxt, taskDescTxt, cashRewardValueTxt, completedGO, claimBtnGO,
       rewardGO, collectCashFromTr)
OPERATIONS(DailyTaskPanel, Claim)

void DailyTaskPanel::Init(Shared<TaskSaveableMetaData> progress) {
    taskSaveableMetaData = progress;
    task = progress ? DataManager::SharedInstance->TasksData()->GetTask(progress->ID) : nullptr;
    object->SetActive(static_cast<bool>(task));
    if (!task) return;
    // The casts keep the fraction: 3 of 4 pieces scale the bar to 0.75.
    progressBarGO->SetLocalScale({static_cast<float>(progress->pieces) / static_cast<float>(task->maxPieces), 1, 1});
    progressBarTxt->text = fmt::format("{}/{}", progress->pieces, task->maxPieces);
    taskDescTxt->text = task->description;
    cashRewardValueTxt->text = std::to_string(task->rewardValue);
    Redraw();
}

void DailyTaskPanel::Claim() {
    // Must be set before RewardFullDay, which counts the claimed tasks and has to include this
    // one.
    taskSaveableMetaData->isClaimed = true;
    Wallet::PayOut(CurrencyType::CASH, task->rewardValue, collectCashFromTr);
    TasksLayerBehaviour::SharedInstance->RewardFullDay();
    // The saves come last so that they also take in what RewardFullDay paid out.
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    TrySave(&SaveManagerLink::SaveTasksOfTodayToFirestore);
    Redraw();
}

void DailyTaskPanel::Redraw() {
    const bool isFinished = taskSaveableMetaData->pieces == task->maxPieces;
    const bool isPaid = isFinished && taskSaveableMetaData->isClaimed;
    rewardGO->SetActive(!isPaid);
    claimBtnGO->SetActive(isFinished && !isPaid);
    completedGO->SetActive(isPaid);
}

}  // namespace GVLEngine::TaskSystem
