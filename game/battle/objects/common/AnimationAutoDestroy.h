#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Ends an effect when its clip says so.
class AnimationAutoDestroy : public Component {
public:
    Ref<SceneObject> referenceGO;

    void DeleteFromScene();
    void DeleteReferenceFromScene();
    void DeletePooledObject();    // gives it back, from wherever it was put
    void DeletePooledUIObject();
    void EndCinematic() { SetActiveFalse(); }
    void SetActiveFalse();
    DESCRIBED

private:
    void GiveBack(const char* parent);
};

}  // namespace GVLEngine
