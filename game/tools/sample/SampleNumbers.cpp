/*
 * Fills a recycling grid with numbers: it makes itself the grid's source before the reload, then
 * labels cell 0 "1", cell 1 "2" and so on.
 */
#include "game/tools/sample/SampleNumbers.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Sample {

FIELDS(SampleNumbers, grid, count)

void SampleNumbers::OnFirstFrame() {
    if (!grid) return;
    grid->SetSource(this);
    grid->Reload();
}

void SampleNumbers::SetCell(Ref<SceneObject> cell, int index) {
    if (const auto text = cell->Get<Text>()) text->text = std::to_string(index + 1);
}

}  // namespace GVLEngine::Sample
