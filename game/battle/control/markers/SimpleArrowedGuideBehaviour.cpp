/*
 * Switches a marker between its calm and its alarmed look, one shown and the other hidden, and
 * gives both the same face.
 */
#include "game/battle/control/markers/SimpleArrowedGuideBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"

namespace GVLEngine {

FIELDS(SimpleArrowedGuideBehaviour, arrow, arrowWarning, allieFacePeaceSprite, allieFaceWarningSprite, peaceUIGO,
       warningUIGO)

void SimpleArrowedGuideBehaviour::TrySetFace(Ref<Picture> face) {
    // The calm image is required for any change, while the alarmed one may be missing.
    if (!allieFacePeaceSprite || !face) return;
    allieFacePeaceSprite->picture = face;
    if (allieFaceWarningSprite) allieFaceWarningSprite->picture = face;
}

void SimpleArrowedGuideBehaviour::SetAlarmed(bool isAlarmed) {
    SetActive(peaceUIGO, !isAlarmed);
    SetActive(warningUIGO, isAlarmed);
}

}  // namespace GVLEngine
