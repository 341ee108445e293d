#pragma once
#include "game/battle/control/tactical/LineRenderBasic.h"

namespace GVLEngine {

// Straight lines of dots; `tag` names their pool.
class Line : public LineRenderBasic {
public:
    static Ref<Line> SharedInstance;

    float Delta = 0.3f;    // between dashes
    float timeOffset = 0;  // phase of marching dots, 0 to 29

    void OnWake() override;
    void DrawDashedLine(Vector2 start, Vector2 end, const std::string& tag);
    void DrawDottedMarchingAntLine(Vector2 start, Vector2 end, const std::string& tag);
    void DrawSilhouetteLine(Vector2 start, Vector2 end, const std::string& tag);
    void Delete() { DestroyAllDots(); }
    DESCRIBED
};

}  // namespace GVLEngine
