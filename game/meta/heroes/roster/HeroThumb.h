#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct HeroData;
struct Survivor;
}  // namespace GVLEngine::Data

namespace GVLEngine::LocationStage::Heroes {

// A hero of the roster: on the heroes screen to be selected, in the inventory to be given an item.
class HeroThumb : public Component {
public:
    Ref<Button> button;
    Ref<Image> portrait;
    Ref<SceneObject> lockedGO, newGO;
    // "Used" is a member of the squad.
    Ref<SceneObject> unlockedUnselectedUnusedGO, unlockedSelectedUnusedGO, unlockedUnselectedUsedGO,
        unlockedSelectedUsedGO;

    Ref<Data::HeroData> heroData;
    bool isSelected = false;

    static Ref<HeroThumb> Make(const Data::Survivor& survivor, Ref<SceneObject> parent);

    void OnEnable() override { Redraw(); }

    void Redraw();
    void SetSelected(bool selected);
    bool GetSelected() const { return isSelected; }
    void Click();
    void OnClickWithoutRotate();
    DESCRIBED

private:
    bool TrySelect();
    bool IsLocked() const;
    bool IsInSquad() const;
};

}  // namespace GVLEngine::LocationStage::Heroes
