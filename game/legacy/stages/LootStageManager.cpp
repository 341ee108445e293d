/*
 * Takes the player through their loot boxes of one class: a closed box is shown, opened into a
 * card, claimed, and followed by the next, until the queue is empty and one more can be bought.
 * The class comes from lootboxClassToHandle on the scene's player, and QueueBoxes copies the
 * matching entries into lootContentList. Opening takes a box off that queue, but it leaves the
 * player's own list only in Claim. LootBoxEvents passes the opening clip's call to the shared
 * manager, and the GUI manager shows the counts of both classes.
 */
#include "game/legacy/stages/LootStageManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/data/JunkListData.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"

namespace GVLEngine::Deprecated {

FIELDS(LootStageManager, junkListData, globalLearningData, junkBoxPrefab, legendaryBoxPrefab, junkCardPrefab,
       legendaryCardPrefab, boxTransform, nextBoxBtn, claimBtn, openOneMoreBtn, tapToOpenText, costText, leftIconListGO,
       doneBtnGO, panelsGO)
OPERATIONS(LootStageManager, Claim, OpenOneMore, DisplayNextBox)
FIELDS(LootBoxEvents)
EVENTS(LootBoxEvents, OpenActualBox)
FIELDS(JunkCardBehaviour, pic, volumenText)
DERIVED_FIELDS(LootStageGUIManager, OldStage, junkBoxBtnBehaviour, legendaryBoxBtnBehaviour, junkBoxBtnAnimator,
               legendaryBoxBtnAnimator)

Ref<LootStageManager> LootStageManager::SharedInstance;

namespace {

// The earlier flow has two classes, and calls the uncommon box legendary.
bool IsJunk() { return ScenePlayer().lootboxClassToHandle == Data::LOOTBOX_CLASS::COMMON_BOX; }
// Both tests read the player afresh, so they follow a change of class at once, while
// actualLootBoxClass keeps the class the queue was built for. For any other class both are false.
bool IsLegendary() { return ScenePlayer().lootboxClassToHandle == Data::LOOTBOX_CLASS::UNCOMMON_BOX; }
int PriceOfOneMore() { return IsJunk() ? 3 : 15; }

// With 0 boxes the trigger is OnUnalerted, with 1 or more it is OnAlerted; the caller repeats this
// in each frame.
void ShowCount(LootBoxUIBehaviour& button, AnimationMachine& animator, int boxes) {
    animator.SetTrigger(boxes > 0 ? "OnAlerted" : "OnUnalerted");
    button.SetVolumen(boxes);
}

}  // namespace

// Must have run before a box's clip or a card's Init, as both go through SharedInstance without a
// check.
void LootStageManager::OnWake() { BecomeShared(SharedInstance, this); }

void LootStageManager::TryStartShowingSelectedBoxTypes() {
    // Asking again for the class already on show changes nothing, so an opened card stays in
    // place.
    if (actualLootBoxClass == ScenePlayer().lootboxClassToHandle) return;
    QueueBoxes();
    DisplayNextBox();
}

// A box that was opened but not claimed is still the player's, and closed again.
void LootStageManager::QueueBoxes() {
    lootContentList.clear();
    actualLootContent = nullptr;
    if (!IsJunk() && !IsLegendary()) return;
    // Set only for the two known classes. With another class the queue stays empty and the old
    // value remains.
    actualLootBoxClass = ScenePlayer().lootboxClassToHandle;
    for (const Shared<Data::LootContent>& box : ScenePlayer().saveables.lootBoxes)
        if (box->lootBoxClass == actualLootBoxClass) lootContentList.push_back(box);
}

void LootStageManager::DisplayNextBox() {
    // Expects actualLootContent to be null by now, as QueueBoxes and Claim leave it; while it is
    // set, OpenActualBox would refuse to open the box shown here.
    Destroy(actualLootBox);
    Destroy(card);
    const bool hasClass = IsJunk() || IsLegendary();
    tapToOpenText->SetActive(!lootContentList.empty());
    nextBoxBtn->SetActive(false);
    claimBtn->SetActive(false);
    // The offer to buy appears only when a known class has run out, so it never competes with a
    // box waiting to be opened.
    openOneMoreBtn->SetActive(hasClass && lootContentList.empty());
    costText->text = std::to_string(PriceOfOneMore());
    if (hasClass) actualLootBox = MakeCopy(IsJunk() ? junkBoxPrefab : legendaryBoxPrefab, boxTransform);
}

void LootStageManager::OpenActualBox() {
    // A second call from the clip, or one with no box queued, does nothing, so a box cannot be
    // opened twice or its item rolled again.
    if (actualLootContent || lootContentList.empty()) return;
    actualLootContent = lootContentList.front();
    lootContentList.pop_front();
    (IsJunk() ? globalLearningData->firstJunkBoxOpened : globalLearningData->firstLegendaryBoxOpened) = true;
    globalLearningData->Reach(Data::Deprecated::GLOBAL_LEARNING_STATE::WAIT_FOR_LEARN_BOXES_MARKET_AND_EQUIPS);
    actualItemID = junkListData->junks.at(Random::Int(0, static_cast<int>(junkListData->junks.size())))->junkData->id;
    actualItemAmount = Random::Int(1, 4);
    card = MakeCopy(IsJunk() ? junkCardPrefab : legendaryCardPrefab, boxTransform);
    // A card prefab without a JunkCardBehaviour is shown as it is.
    if (const Ref<JunkCardBehaviour> junk = card->Get<JunkCardBehaviour>()) junk->Init(actualItemID, actualItemAmount);
    tapToOpenText->SetActive(false);
    claimBtn->SetActive(true);
}

void LootStageManager::Claim() {
    if (!actualLootContent) return;
    if (IsJunk()) junkListData->JunkIncreaseVolumen(actualItemID, actualItemAmount);
    // The exchange clears the opened box and hands its old value to the erase in one step, so a
    // second click stops at the check above and DisplayNextBox starts with nothing open.
    std::erase(ScenePlayer().saveables.lootBoxes, std::exchange(actualLootContent, nullptr));
    for (const Ref<SceneObject>& part : {leftIconListGO, doneBtnGO, panelsGO}) SetActive(part, true);
    DisplayNextBox();
}

void LootStageManager::OpenOneMore() {
    // Needed before the price is asked, because PriceOfOneMore answers 15 for whatever is not
    // junk.
    if (!IsJunk() && !IsLegendary()) return;
    // Payment comes first: if it fails, no box is added and the screen stays as it was.
    if (!ResourcePanelManager::SpendPremiumGas(PriceOfOneMore())) return;
    ScenePlayer().AddLootBox(
        GVLEngine::Shop::LootBoxGenerator::GeneratePercentageTypeBox(ScenePlayer().lootboxClassToHandle));
    QueueBoxes();
    DisplayNextBox();
}

void JunkCardBehaviour::Init(int junkID, int volumen) {
    for (const Shared<JunkItemData>& junk : LootStageManager::SharedInstance->junkListData->junks) {
        // The loop goes on after a match, so with duplicate ids the last one wins. An unknown id
        // leaves the prefab's picture and text.
        if (junk->junkData->id != junkID) continue;
        pic->picture = junk->junkData->pic;
        volumenText->text = "x" + std::to_string(volumen);
    }
}

void LootStageGUIManager::OnFrame() {
    ShowCount(*junkBoxBtnBehaviour, *junkBoxBtnAnimator, ScenePlayer().GetCommonBoxCount());
    ShowCount(*legendaryBoxBtnBehaviour, *legendaryBoxBtnAnimator, ScenePlayer().GetUncommonBoxCount());
}

}  // namespace GVLEngine::Deprecated
