#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The crates that the mission starts with. Their rings show only while a hero is near.
class CrateController : public Component {
public:
    static constexpr int order = -50;
    static Ref<CrateController> SharedInstance;

    std::vector<Ref<SceneObject>> crateList, shieldCrateList;  // those that are gone stay, and are absent

    void OnWake() override;
    void OnFirstFrame() override;

    bool AreThereHeroSeenThisCrate(Ref<SceneObject> crate) const;
    void ShowCrate(Ref<SceneObject> crate) { SetRingsVisible(crate, true); }
    void HideCrate(Ref<SceneObject> crate) { SetRingsVisible(crate, false); }
    void ShowIfSeen(Ref<SceneObject> crate) { SetRingsVisible(crate, AreThereHeroSeenThisCrate(crate)); }
    DESCRIBED

private:
    static void SetRingsVisible(Ref<SceneObject> crate, bool visible);
};

}  // namespace GVLEngine
