#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::BaseCamp::UI {

// The bus panel: counts what the squad collects, repairs and destroys, and shows how far the work at hand has come.
class BaseCampUIBehaviour : public Component {
public:
    static Ref<BaseCampUIBehaviour> SharedInstance;

    Ref<SceneObject> RedEyeCatcher, GreenEyeCatcher;  // work waits; work is being done
    Ref<SceneObject> BG_Repair, BG_Collect, BG_CollectFood, BG_Destroy;
    Ref<AnimationMachine> animator, repairAnimator, destroyAnimator;
    Ref<Text> repairPercentValueText, repairPartsValueText, foodItemValueText, destroyPercentValueText;
    Ref<SceneObject> progress;
    Ref<SceneObject> increaseAnimTr, increaseAnimationPrefab, increaseFoodAnimationPrefab;

    int collectedRepairParts = 0, collectedFoodItems = 0, fixedRepairableItems = 0, destroyedDestroyableObjects = 0;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnLateFrame() override;

    // For everything that heroes can work on to say in each frame. The bar and the green mark show while anybody is at
    // work, the red mark while all that is left waits. Without a panel they do nothing.
    static void ShowWork(float percent);
    static void ShowMark(bool isWorkedOn);  // without the bar
    void SetProgressVisibleOn();
    void SetProgressVisibleOff();
    void SetProgressValue(float percent);
    void SetRepairPercentValue(int percent);  // only where there is exactly one thing to repair
    void SetBusRepairPercentValue(int percent);
    void SetDestroyPercentValue(int percent);

    void IncreaseRepairParts();
    void IncreaseFoodItem();
    void IncreaseFixedRepairableItems() { ++fixedRepairableItems; }
    void IncreaseDestroyedDestroyableObject() { ++destroyedDestroyableObjects; }
    void SwitchUIToShowPercent();
    void PlayUIChangeSound();
    DESCRIBED

private:
    void StartCollecting(int collected, int total, Ref<SceneObject> background);
    void ShowPlusOne(Ref<SceneObject> original);

    bool hasProgress = false, hasWork = false, hasWaiting = false;  // in this frame
};

}  // namespace GVLEngine::PlayState::Management::GUI::BaseCamp::UI

namespace GVLEngine {
// Its name alone is also that of the pop-up on the bus.
using BusPanel = PlayState::Management::GUI::BaseCamp::UI::BaseCampUIBehaviour;
}  // namespace GVLEngine
