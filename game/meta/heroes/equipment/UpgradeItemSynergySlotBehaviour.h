#pragma once
#include "engine/core/waiting/Task.h"
#include "game/Common.h"

namespace GVLEngine::LocationStage::Heroes {

class HeroManagerBody;

// The badge on a hero's figure that names the collection whose six items the hero wears.
class UpgradeItemSynergySlotBehaviour : public Component {
public:
    Ref<HeroManagerBody> heroManagerBodyRef;
    Ref<SceneObject> badgeGO, eyecatcherGO;
    Ref<SceneObject> breakIconGO;  // an item was taken off while the name was typed
    Ref<Image> synergyIcon;
    Ref<Text> synergyNameTxt;

    void OnFirstFrame() override { Refresh(); }

    void Refresh();
    DESCRIBED

private:
    Task<> TypeSynergyName(std::string name, int pass);

    int latestPass = 0;
};

}  // namespace GVLEngine::LocationStage::Heroes
