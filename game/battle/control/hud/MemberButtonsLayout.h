#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

// The fan of buttons that asks which hero is to go to a place.
class MemberButtonsLayout : public Component {
public:
    static Ref<MemberButtonsLayout> SharedInstance;

    Ref<SceneObject> UIReference;  // the fan's root, in world units

    std::vector<Ref<SceneObject>> buttons;
    Ref<SceneObject> parentEntity;  // it is shown at
    bool isVisible = false;

    void OnWake() override;

    void Init();
    void CreateButtons();
    void ClearButtons();
    void ResetButtons();  // before each showing, to match the squad
    void Show(Ref<SceneObject> entity, float posModifier_x = 0, float posModifier_y = 0);
    void Hide();
    bool GetVisible() const { return isVisible; }
    DESCRIBED

private:
    Routine PopUp();
    void PlaceButtons(float radius, float alpha);
};

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
