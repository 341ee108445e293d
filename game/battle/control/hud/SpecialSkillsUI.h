#pragma once
#include "game/battle/control/input/SpecialSlot.h"

namespace GVLEngine::Entity::Hero::UI {

// The two special buttons. A tap fires, a drag aims with the joystick, and in the tactical pause a tap plans the shot.
class SpecialSkillsUI : public Component {
public:
    Ref<SceneObject> special1GO, special1DisabledGO, special1FlashGO;
    Ref<SceneObject> special2GO, special2DisabledGO, special2FlashGO;
    Ref<Toggle> special1, special2;
    Ref<Image> special1ReloadProgress, special2ReloadProgress;
    Ref<Text> special1CounterTxt, special2CounterTxt;

    // ---- what the player knows; a mission may start with other values, and lessons change them
    bool special1Learned = true, special2Learned = true;
    bool remotedSpecial1 = false, remotedSpecial2 = false;  // switched off, whatever the cooldown says
    bool special1AlreadyClicked = false, special2AlreadyClicked = false;
    bool special1DragToAimLearned = false, special2DragToAimLearned = false;
    bool special1TapToShootLearned = false, special2TapToShootLearned = false;
    int special2TapToShootTryoutCounterForZiro = 1, special2TapToShootTryoutCounterForHarper = 1;

    bool isDragged = false;
    bool isDragStartedInCorrectControlMode = false;  // the drag has opened the joystick
    bool isDragWasStartedCorrectly = false;          // the press was accepted

    void OnEnable() override { Draw(); }
    void OnLateFrame() override;  // shows what has happened in this frame, such as a shot
    void OnDisable() override;

    Ref<Toggle> ToggleOf(SpecialSlot slot) const { return slot.Of(special1, special2); }
    void Draw();
    void Redraw();       // with the shown hero's icons
    bool CanUseSkill();  // it closes the menus, too
    void StartLearning(SpecialSlot slot);
    void Activate(SpecialSlot slot);  // both switch its toggle off, silently
    void Inactivate(SpecialSlot slot);
    void SlingshotAndDragAim(SpecialSlot slot);  // hands the button to the handler of the control mode

    void StartSpecial1Learning() { StartLearning(firstSpecial); }
    void StartSpecial2Learning() { StartLearning(secondSpecial); }
    void ActivateSpecial1() { Activate(firstSpecial); }
    void ActivateSpecial2() { Activate(secondSpecial); }
    void InactivateSpecial1() { Inactivate(firstSpecial); }
    void InactivateSpecial2() { Inactivate(secondSpecial); }
    void Special1SlingshotAndDragAim() { SlingshotAndDragAim(firstSpecial); }
    void Special2SlingshotAndDragAim() { SlingshotAndDragAim(secondSpecial); }

    // ---- bound to the buttons
    void OnClickSpecial(SpecialSlot slot);  // its toggle has changed
    void PointerDownSpecial(SpecialSlot slot);
    void PointerUpSpecial(SpecialSlot slot);
    void PointerClickSpecial(SpecialSlot slot);
    void BeginDragSpecial(SpecialSlot slot);
    void OnDragSpecial(SpecialSlot slot);
    void EndDragSpecial();

    void OnClickSpecial1() { OnClickSpecial(firstSpecial); }
    void PointerDownSpecial1() { PointerDownSpecial(firstSpecial); }
    void PointerUpSpecial1() { PointerUpSpecial(firstSpecial); }
    void PointerClickSpecial1() { PointerClickSpecial(firstSpecial); }
    void BeginDragSpecial1() { BeginDragSpecial(firstSpecial); }
    void OnDragSpecial1() { OnDragSpecial(firstSpecial); }
    void EndDragSpecial1() { EndDragSpecial(); }
    void OnClickSpecial2() { OnClickSpecial(secondSpecial); }
    void PointerDownSpecial2() { PointerDownSpecial(secondSpecial); }
    void PointerUpSpecial2() { PointerUpSpecial(secondSpecial); }
    void PointerClickSpecial2() { PointerClickSpecial(secondSpecial); }
    void BeginDragSpecial2() { BeginDragSpecial(secondSpecial); }
    void OnDragSpecial2() { OnDragSpecial(secondSpecial); }
    void EndDragSpecial2() { EndDragSpecial(); }
    DESCRIBED

private:
    void ShowState(SpecialSlot slot);
    void SetRemoted(SpecialSlot slot, bool remoted);
    bool MayAim(SpecialSlot slot);
    void ShootByTap(SpecialSlot slot);
    void EndPress(SpecialSlot slot);
    void CancelAiming();

    bool isLessonPress = false;  // the running touch belongs to the lesson about a special
};

}  // namespace GVLEngine::Entity::Hero::UI
