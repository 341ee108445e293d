#pragma once
#include "engine/ui/layout/RectPlace.h"
#include "game/Common.h"

namespace GVLEngine {

// On a ribbon that is dragged sideways: pulls it back when one of its ends has come too far into its frame.
class CameraEdgeSmooth : public Component {
public:
    Ref<engine::RectPlace> GUIRectTransform;  // the frame
    int margin = 0, ribbonWidth = 0;

    float minPositionX = -10, maxPositionX = 10;
    bool isInCollide = false;  // it is springing back

    void OnFirstFrame() override;
    void OnFrame() override;
    DESCRIBED

private:
    Ref<engine::RectPlace> ribbon;
    float velocity = 0;
};

}  // namespace GVLEngine
