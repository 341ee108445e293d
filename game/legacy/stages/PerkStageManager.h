#pragma once
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/TouchHub.h"

namespace GVLEngine {
struct PerkData;
}
namespace GVLEngine::Data::Deprecated {
struct PlayerData;
}

namespace GVLEngine::Deprecated {

// Takes the perk that was tapped last into the mission that has been chosen.
class PerkStageManager : public OldStage {
public:
    static Ref<PerkStageManager> SharedInstance;

    Ref<Data::Deprecated::PlayerData> playerData;

    Ref<PerkData> chosenPerk;

    void OnWake() override;

    void Go();  // without a mission, back to the map
    DESCRIBED
};

// Selecting one leaves the others as they are.
class PerkCard : public Component {
public:
    Ref<PerkData> perkData;
    Ref<SceneObject> noSelectGO, selectedGO;
    Ref<Text> nameText, descText;

    void OnFirstFrame() override { Init(); }

    void Init();
    void Select();
    void Unselect();
    void Flash();
    void Shake() { Deprecated::Shake(); }
    DESCRIBED
};

enum class ControlModePerkStage { WAIT_FOR_ANIMATION, BASE };
enum class TapStatusPerkStage { NONE, TAP, TAP_PERK, DOUBLE_TAP };

class ClickManagerPerkStage : public StageHub {
public:
    ControlModePerkStage controlMode = ControlModePerkStage::BASE;
    TapStatusPerkStage tapStatus{};

    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED

private:
    Ref<TouchSteps> Handler() override { return controlMode == ControlModePerkStage::BASE ? this : nullptr; }
};

}  // namespace GVLEngine::Deprecated
