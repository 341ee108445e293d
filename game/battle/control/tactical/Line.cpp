/*
 * Lays straight rows of pooled dots between two points, in three styles. Each drawing first clears
 * the one before it, so a Line shows one row at a time.
 */
#include "game/battle/control/tactical/Line.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

DERIVED_FIELDS(Line, LineRenderBasic, Delta)

Ref<Line> Line::SharedInstance;

void Line::OnWake() { BecomeShared(SharedInstance, this); }

void Line::DrawDashedLine(Vector2 start, Vector2 end, const std::string& tag) {
    DestroyAllDots();
    const float length = Distance(start, end);
    // A length of zero could not be divided by, and with a Delta of zero or less the loop would
    // not end.
    if (length <= 0.00001f || Delta <= 0) return;
    const Vector2 direction = (end - start) / length;
    // A dash points along its own y axis.
    for (int i = 0; static_cast<float>(i) * Delta < length; ++i)
        LayDot(tag, start + direction * (static_cast<float>(i) * Delta), AngleOf(direction) - 90);
}

void Line::DrawDottedMarchingAntLine(Vector2 start, Vector2 end, const std::string& tag) {
    DestroyAllDots();
    LayMarchingDots(tag, timeOffset, [&](float share) { return start + (end - start) * share; });
}

void Line::DrawSilhouetteLine(Vector2 start, Vector2 end, const std::string& tag) {
    DestroyAllDots();
    for (int i = 1; i <= 5; ++i) {
        // The shares left are 25/30, 16/30, 9/30, 4/30 and 1/30, so the dots crowd towards the end
        // as they grow opaque.
        const float fromEnd = static_cast<float>((6 - i) * (6 - i)) / 30;
        LayDot(tag, start + (end - start) * (1 - fromEnd), 0, 0.2f * static_cast<float>(i));
    }
}

}  // namespace GVLEngine
