/*
 * Keeps a hole of fixed size over one object and stretches four panels from its edges to the
 * borders of the screen; `done` stops the layout until the mask changes size or the cover is
 * disabled.
 */
#include "game/startup/ui/tutorial/TutorialCoverBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(TutorialCoverBehaviour, cTopTr, cBottomTr, cLeftTr, cRightTr, cMaskTr, tutorializedGO, animator)

void TutorialCoverBehaviour::OnFrame() {
    if (!IsWhole()) return;
    constexpr Vector2 holeSize{400, 400};
    if (engine::Distance(cMaskTr->Size(), holeSize) > 1) {  // it was stretched with the screen
        cMaskTr->SetSize(holeSize);
        done = false;
    }
    if (done || !tutorializedGO) return;
    cMaskTr->object->SetPosition(tutorializedGO->Position());
    // These must be read after the move above, since the four panels take their inner edges from
    // them.
    const Vector2 min = cMaskTr->OffsetMin(), max = cMaskTr->OffsetMax(), size = cMaskTr->Size();
    cTopTr->SetOffsets({0, min.y + size.y}, cTopTr->OffsetMax());
    cBottomTr->SetOffsets(cBottomTr->OffsetMin(), {0, max.y - size.y});
    cLeftTr->SetOffsets({0, min.y}, {max.x - size.x, max.y});
    cRightTr->SetOffsets({min.x + size.x, min.y}, {0, max.y});
    done = true;
}

}  // namespace GVLEngine::Utils
