/*
 * Shows pooled dots and remembers them in one list, so that a whole drawing can be switched off
 * and its dots used again.
 */
#include "game/battle/control/tactical/LineRenderBasic.h"

#include "engine/data/Fields.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

FIELDS(LineRenderBasic)

void LineRenderBasic::OnFixedStep() { DestroyAllDots(); }
void LineRenderBasic::OnDisable() { DestroyAllDots(); }

void LineRenderBasic::DestroyAllDots() {
    for (const Ref<SceneObject>& dot : dots)
        SetActive(dot, false);
    dots.clear();
}

Ref<SceneObject> LineRenderBasic::LayDot(const std::string& tag, Vector2 position, float rotation, float opacity) {
    const Ref<SceneObject> dot = ShowPooled(tag, position);
    // Without a dot from the pool the drawing merely has a gap.
    if (!dot) return nullptr;
    dot->SetRotation(rotation);
    if (const auto sprite = dot->Get<engine::SpriteRenderer>()) sprite->SetAlpha(opacity);
    dots.push_back(dot);
    return dot;
}

void LineRenderBasic::LayMarchingDots(const std::string& tag, float& phase, const std::function<Vector2(float)>& at) {
    // At 30 the shift would be 30/500 = 0.06, exactly two gaps of 0.03, so starting again from 0
    // shows no jump.
    phase = std::fmod(phase + 1, 30.0f);
    for (int i = 0; phase / 500 + 0.03f * static_cast<float>(i) <= 1; ++i)
        LayDot(tag, at(phase / 500 + 0.03f * static_cast<float>(i)));
}

}  // namespace GVLEngine
