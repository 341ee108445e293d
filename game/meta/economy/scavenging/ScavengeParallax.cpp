/*
 * Moves background layers sideways at their own speeds and wraps them round, so the scenery never
 * runs out.
 */
#include "game/meta/economy/scavenging/ScavengeParallax.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Camera.h"

namespace GVLEngine::LocationStage::Scavenge {

FIELDS(ScavengeParallax, parallaxLayers, parallaxFactors)

void ScavengeParallax::OnFirstFrame() {
    layerWidth = engine::Camera::Main()->View().width;
    for (const Ref<SceneObject>& layer : parallaxLayers) initialLayerPositions.push_back(layer->LocalPosition());
}

void ScavengeParallax::OnFrame() {
    // Speeds and the view's width are in world units, but the layers move in local ones, so both
    // are divided by the scale.
    const float unit = object->Scale().x, width = layerWidth / unit;
    for (std::size_t i = 0; i < std::min(parallaxLayers.size(), parallaxFactors.size()); ++i) {
        const Vector3 start = initialLayerPositions[i];
        Vector3 place = parallaxLayers[i]->LocalPosition() + Vector3(parallaxFactors[i] * Time::Frame() / unit, 0);
        const float way = place.x - start.x;
        // With a width of 10, a layer that has drifted 10 to the right restarts 10 to the left of
        // its start, and the reverse.
        if (std::abs(way) >= width) place = start + Vector3(way > 0 ? -width : width, 0);
        parallaxLayers[i]->SetLocalPosition(place);
        if (way >= width) MoveToFront(i);
    }
}

void ScavengeParallax::MoveToFront(std::size_t index) {
    // Index 2 turns A, B, C into C, A, B. Layers and factors turn alike, so each layer keeps its
    // speed. Only places up to the index change, so the loop in OnFrame neither skips a layer nor
    // moves one twice.
    const auto rotate = [&](auto& list) { std::rotate(list.begin(), list.begin() + index, list.begin() + index + 1); };
    rotate(parallaxLayers);
    rotate(parallaxFactors);
}

}  // namespace GVLEngine::LocationStage::Scavenge
