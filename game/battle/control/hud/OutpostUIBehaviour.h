#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}
namespace GVLEngine::Entity::Buildables::Outpost {
class OutpostBehaviour;
}

namespace GVLEngine::PlayState::Management::GUI::Outpost {

using Entity::Buildables::Outpost::OutpostBehaviour;
class OutpostFunctionBehaviour;

// The ring of buttons around an outpost: one for each of the player's slots for support items.
class OutpostUIBehaviour : public Component {
public:
    static Ref<OutpostUIBehaviour> SharedInstance;

    Ref<SceneObject> outpostUI;   // active while the ring is open
    Ref<SceneObject> slotPrefab;  // for an empty or locked slot
    Ref<SceneObject> buttonTr;
    float radius = 170, degreesApart = 55;  // of the buttons
    bool isOffEyeCatherNeededToShow = true;

    RefList<SceneObject> buttonList;
    Ref<OutpostBehaviour> outpostBehaviourRef;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void Show(Ref<OutpostBehaviour> outpost);
    void Hide();
    void HideRingMenu();  // the outpost stays the anchor of a placement
    Ref<OutpostBehaviour> GetOutpostBehaviour() const { return outpostBehaviourRef; }

    void RefreshSlots();
    RefList<OutpostFunctionBehaviour> GetOutpostFunctionList() const;
    bool CheckIfDeployableIsHere(Ref<Data::SupportItemTable> deployableData) const;
    void SetOffAllFunctions();

    // The mission's own choice; yes without a mission.
    static bool ShoudIHaveShowSpirit();
    DESCRIBED

private:
    void ArrangeButtons();

    engine::Rect view, arrangedView;  // what the camera showed in the last frame, and when they were arranged
};

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
