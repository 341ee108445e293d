#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The parts of a marker with an arrow and a face, in a calm and an alarmed look.
class SimpleArrowedGuideBehaviour : public Component {
public:
    Ref<SceneObject> arrow, arrowWarning;
    Ref<Image> allieFacePeaceSprite, allieFaceWarningSprite;
    Ref<SceneObject> peaceUIGO, warningUIGO;

    void TrySetFace(Ref<Picture> face);
    void SetAlarmed(bool isAlarmed);
    DESCRIBED
};

}  // namespace GVLEngine
