#pragma once
#include "game/Common.h"

namespace engine {
class RectPlace;
}
namespace GVLEngine {
class CameraEdgeSmooth;
}

namespace GVLEngine::Deprecated {

class TouchHub;

// Drags one of some ribbons of cards sideways, and lets it glide on. Each hangs by its top from the screen's middle.
class RibbonDrag {
public:
    Ref<CameraEdgeSmooth> dragged;  // also while it glides

    void Step(TouchHub& hub, std::initializer_list<Ref<CameraEdgeSmooth>> ribbons);

private:
    void Glide(TouchHub& hub);
};

float PlaceToShow(engine::RectPlace& card);  // the ribbon's x that has the card at the left
Routine ScrollRibbonTo(Ref<engine::RectPlace> ribbon, float x);
bool IsPointInRT(Vector2 point, engine::RectPlace& rt);

}  // namespace GVLEngine::Deprecated
