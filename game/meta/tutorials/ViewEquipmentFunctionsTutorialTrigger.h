#pragma once
#include "engine/core/SceneObject.h"
#include "game/meta/tutorials/MapStep.h"

namespace GVLEngine::LocationStage {
class CoachedShelf;
}

namespace GVLEngine::LocationStage::Tutorials {

// On the power-ups' shelf: a hand drags the first card into the backpack, until the player has done the same.
class ViewEquipmentFunctionsTutorialTrigger : public MapStep {
public:
    Ref<SceneObject> handCursorGO;

    Ref<SceneObject> tutorialLayerGO;  // the coach, while it is shown
    Ref<Button> tutorializedButton;    // the card
    bool isReadyToCheckDetailsWindow = false;

    void Init() override { SetActive(handCursorGO, false); }
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    void OnActivated() override { StartRoutine(TryShowDragToEquip()); }
    static Ref<CoachedShelf> Shelf();
    Routine TryShowDragToEquip();
    Routine MoveHandCursorToPosition(Ref<SceneObject> start, Ref<SceneObject> target, float smoothTime);
};

}  // namespace GVLEngine::LocationStage::Tutorials
