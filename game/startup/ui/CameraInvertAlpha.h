#pragma once
#include "engine/render/ScreenEffect.h"

namespace GVLEngine {

// A screen effect that lies over everything its camera has drawn.
class CameraInvertAlpha : public engine::ScreenEffect {
public:
    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine
