#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// An air drop on its way down. Its clip calls all of this.
class ParachuteContentBehaviour : public Component {
public:
    Ref<SceneObject> contentPrefab;  // what lands
    Ref<Sound> parachuteAppear, giveContent;

    void ParachuteAppear();
    void GiveContentSound();
    void GiveContent();
    void Shake();
    DESCRIBED
};

// What the clip of anything that falls to the ground can call.
class DroppableAnimationFunctions : public Component {
public:
    Ref<Sound> appearSound;

    void PuffSound();
    void Shake();
    DESCRIBED
};

}  // namespace GVLEngine
