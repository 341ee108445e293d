#pragma once
#include "engine/core/SceneObject.h"
#include "engine/ui/RecyclingGrid.h"
#include "game/Common.h"

namespace GVLEngine::Sample {

// A long list of which only the visible cells exist: the numbers from 1 on.
class SampleNumbers : public Component, public engine::CellSource {
public:
    Ref<engine::RecyclingGrid> grid;
    int count = 1000;

    void OnFirstFrame() override;
    int GetItemCount() override { return count; }
    void SetCell(Ref<SceneObject> cell, int index) override;
    DESCRIBED
};

}  // namespace GVLEngine::Sample
