/*
 * Chooses at the start which task the panel presents, then keeps its counts, percentages, bar and
 * marks current. OnFirstFrame decides by what the registries hold; a missing registry counts as a
 * total of 0. The Increase methods raise the counters, and OnFrame writes them out again in each
 * frame. ShowWork and ShowMark only set flags, which OnLateFrame turns into visible marks and then
 * clears.
 */
#include "game/battle/control/hud/BaseCampUIBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/objects/vision/DestroyableObjectController.h"
#include "game/battle/objects/vision/RepairableItemController.h"
#include "game/battle/objects/vision/CollectibleRegistry.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::PlayState::Management::GUI::BaseCamp::UI {

FIELDS(BaseCampUIBehaviour, RedEyeCatcher, GreenEyeCatcher, BG_Repair, BG_Collect, BG_CollectFood, BG_Destroy, animator,
       repairAnimator, destroyAnimator, repairPercentValueText, repairPartsValueText, foodItemValueText,
       destroyPercentValueText, progress, increaseAnimTr, increaseAnimationPrefab, increaseFoodAnimationPrefab)
EVENTS(BaseCampUIBehaviour, PlayUIChangeSound)

Ref<BaseCampUIBehaviour> BaseCampUIBehaviour::SharedInstance;

// How many the mission has, those that are gone included.
static int RepairParts() {
    const auto registry = Controllers::CollectibleRepairPartsController::SharedInstance;
    return registry ? registry->Total() : 0;
}
static int FoodItems() {
    const auto registry = Controllers::CollectibleFoodItemController::SharedInstance;
    return registry ? registry->Total() : 0;
}
static int Repairables() {
    const auto registry = RepairableItemController::SharedInstance;
    return registry ? static_cast<int>(registry->repairableItemList.size()) : 0;
}
static int Destroyables() {
    const auto registry = DestroyableObjectController::SharedInstance;
    return registry ? static_cast<int>(registry->destroyableObjectList.size()) : 0;
}

static void ShowCount(Ref<Text> text, int count, int total) {
    if (text) text->text = fmt::format("{}/{}", count, total);
}
static void ShowPercent(Ref<Text> text, int percent) {
    if (text) text->text = fmt::format("{}%", percent);
}

void BaseCampUIBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void BaseCampUIBehaviour::OnFirstFrame() {
    SetProgressVisibleOff();
    Log::Message("Start BaseCampUI");
    // The first kind that is present wins: with 3 repair parts and 2 food items, only the parts
    // decide what is shown.
    if (RepairParts() > 0) {
        Log::Message("Collect REPAIRPARTS");
        StartCollecting(collectedRepairParts, RepairParts(), BG_Collect);
    } else if (FoodItems() > 0) {
        Log::Message("Collect FOODITEM");
        StartCollecting(collectedFoodItems, FoodItems(), BG_CollectFood);
    } else if (Repairables() > 0) {
        Log::Message("Collect REPAIRABLE ITEM");
        SetActive(BG_Repair, true);
        SwitchUIToShowPercent();
    } else if (Destroyables() > 0) {
        Log::Message("Collect DESTROYABLE");
        SetActive(BG_Destroy, true);
    } else {
        // None of the four kinds exists, so no background is chosen and the animator is triggered
        // at once.
        SwitchUIToShowPercent();
    }
}

void BaseCampUIBehaviour::StartCollecting(int collected, int total, Ref<SceneObject> background) {
    // Something may have been collected before the first frame: 2 of 3 shows the background, 3 of
    // 3 switches straight to the percentage.
    if (collected < total) SetActive(background, true);
    else if (collected == total) SwitchUIToShowPercent();
}

void BaseCampUIBehaviour::OnFrame() {
    ShowCount(repairPartsValueText, collectedRepairParts, RepairParts());
    ShowCount(foodItemValueText, collectedFoodItems, FoodItems());
    // From two things on, the text is a count. With exactly one it belongs to
    // SetRepairPercentValue, whose percentage would otherwise be overwritten in the next frame.
    if (Repairables() > 1) ShowCount(repairPercentValueText, fixedRepairableItems, Repairables());
    if (Destroyables() > 1) ShowCount(destroyPercentValueText, destroyedDestroyableObjects, Destroyables());
}

void BaseCampUIBehaviour::OnLateFrame() {
    // Green wins over red: if one thing is being worked on while another waits, only the green
    // mark shows.
    SetActive(RedEyeCatcher, hasWaiting && !hasWork);
    SetActive(GreenEyeCatcher, hasWork);
    hasProgress ? SetProgressVisibleOn() : SetProgressVisibleOff();
    // Clearing the flags forces a fresh report in each frame. When the reports stop, the marks and
    // the bar go out at the next late frame.
    hasProgress = hasWork = hasWaiting = false;
}

void BaseCampUIBehaviour::ShowWork(float percent) {
    if (!SharedInstance) return;
    SharedInstance->SetProgressValue(percent);
    SharedInstance->hasProgress = true;
    ShowMark(true);
}

void BaseCampUIBehaviour::ShowMark(bool isWorkedOn) {
    // Both flags may be set within one frame; which mark shows is settled in OnLateFrame.
    if (SharedInstance) (isWorkedOn ? SharedInstance->hasWork : SharedInstance->hasWaiting) = true;
}

void BaseCampUIBehaviour::SetProgressVisibleOn() { SetActive(progress, true); }
void BaseCampUIBehaviour::SetProgressVisibleOff() { SetActive(progress, false); }

void BaseCampUIBehaviour::SetProgressValue(float percent) {
    // The bar is scaled along x, so 40 percent becomes 0.4. The range meant is 0 to 100.
    if (progress) progress->SetLocalScale({percent / 100, 1, 1});
}

void BaseCampUIBehaviour::SetRepairPercentValue(int percent) {
    if (Repairables() == 1) ShowPercent(repairPercentValueText, percent);
}
void BaseCampUIBehaviour::SetBusRepairPercentValue(int percent) { ShowPercent(repairPercentValueText, percent); }
void BaseCampUIBehaviour::SetDestroyPercentValue(int percent) { ShowPercent(destroyPercentValueText, percent); }

void BaseCampUIBehaviour::IncreaseRepairParts() {
    ShowPlusOne(increaseAnimationPrefab);
    // Testing for equality switches the view as the last part comes in, and a further part would
    // not trigger it again. The delay leaves the "+1" half a second before the change.
    if (++collectedRepairParts == RepairParts()) CallAfter(0.5, [this] { SwitchUIToShowPercent(); });
}

void BaseCampUIBehaviour::IncreaseFoodItem() {
    ShowPlusOne(increaseFoodAnimationPrefab);
    // Unlike the last repair part, the last food item does not switch the view.
    if (++collectedFoodItems == FoodItems()) Log::Message("Minden étel összegyűjtve");
}

void BaseCampUIBehaviour::ShowPlusOne(Ref<SceneObject> original) {
    if (original) MakeCopy(original, increaseAnimTr);
    PlayUISound("CollectRepairPart");
}

void BaseCampUIBehaviour::SwitchUIToShowPercent() {
    if (animator) animator->SetTrigger("OnChangeUI");
}

void BaseCampUIBehaviour::PlayUIChangeSound() { PlayUISound("SwitchToRepairUI"); }

}  // namespace GVLEngine::PlayState::Management::GUI::BaseCamp::UI
