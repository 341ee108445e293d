#pragma once
#include "game/battle/control/input/SpecialSlot.h"
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::PlayState::Events {

// Teaches one control of the HUD; the scene sets one of the eight modes.
class UIButtonTutorialTrigger : public CoachedLesson {
public:
    bool isWarriorSelect = false;  // the button that selects the squad; field, thumbs and specials are shut
    bool isSpecial1 = false, isSpecial1DragToAim = false, isSpecial1TapToShoot = false;
    bool isSpecial2 = false, isSpecial2DragToAim = false, isSpecial2TapToShoot = false;
    bool isTacticalPause = false;
    Ref<SceneObject> tutorializedButtonRef;  // the mode's own control, unless given
    Ref<SceneObject> tutorialLabelRef;       // kept on that control
    Ref<GameEventStatus> completionTrigger;  // ends all modes but the pause's; here an empty one never does
    std::string heroName;

    bool completionTriggerWasExists = false;
    int tryoutCounter = 0;  // frames spent aiming

    void OnDisable() override;
    bool CheckDependencies() override;
    void Init() override;
    void CheckCompletion() override;
    void Complete() override;

    void StartShowTheSpecialButton();  // the HUD's hand taps the control
    DESCRIBED

private:
    void OnActivated() override;
    bool TeachesButton(SpecialSlot slot) const { return slot.Of(isSpecial1, isSpecial2); }
    bool TeachesDrag(SpecialSlot slot) const { return slot.Of(isSpecial1DragToAim, isSpecial2DragToAim); }
    bool TeachesTap(SpecialSlot slot) const { return slot.Of(isSpecial1TapToShoot, isSpecial2TapToShoot); }
    bool TeachesGesture(SpecialSlot slot) const { return TeachesDrag(slot) || TeachesTap(slot); }
    Ref<SceneObject> ControlOfMode() const;
    void Introduce(SpecialSlot slot);
    bool IsTriggerReached() const { return completionTriggerWasExists && IsCompleteOrGone(completionTrigger); }

    // One frame of a mode; each answers whether the player has learned it.
    bool Teach();
    bool TeachButton(SpecialSlot slot);
    bool TeachDrag(SpecialSlot slot);
    bool TeachTap(SpecialSlot slot);

    Ref<SceneObject> hint;  // the HUD's, of a drag or a tap
};

}  // namespace GVLEngine::PlayState::Events
