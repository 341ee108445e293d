#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Map {

class MissionPinStatus;

// What the pins of missions and of rewards share: the missions before them, and labels that point a new player at them.
class MapPin : public Component {
public:
    std::vector<Ref<MissionPinStatus>> dependencies;
    Ref<SceneObject> labelHolderTr;

    void OnFrame() override;
    DESCRIBED

protected:
    // In place of the one that `shown` holds. Labels lie apart from the map, above its fog.
    void ShowLabel(Ref<SceneObject> prefab, Ref<SceneObject>& shown);

private:
    RefList<SceneObject> labels;
};

}  // namespace GVLEngine::LocationStage::Map
