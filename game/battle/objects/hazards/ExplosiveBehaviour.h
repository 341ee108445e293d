#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Blows its object up in a row of blasts. They are only seen and heard: it deals no damage.
class ExplosiveBehaviour : public Component {
public:
    bool isCreateObstacle = false;  // raises debris, instead of opening its own ground
    Ref<SceneObject> obstacleToCreate;
    bool isCreateNewGO = false;  // shows a wreck at the end
    Ref<SceneObject> newGOToCreate;
    Ref<SceneObject> explosionPrefab, explosionFlash;
    int amountToPool = 0;                                                       // blasts
    float rangeMinX = -2, rangeMaxX = 2, rangeMinY = -1.5f, rangeMaxY = 1.5f;  // where, around the object
    Ref<Sound> explosionSound;
    bool isBurning = false;
    Ref<Sound> burningSound;
    bool isDestroy = true;

    std::vector<Ref<SceneObject>> pooledExplosions;
    Ref<SoundSource> burningAudioSource;
    bool hasExplosionEnded = false;  // set just before it destroys its object

    void OnFirstFrame() override;

    void BlowUp();
    DESCRIBED

private:
    void ChangeGround();
    Routine Detonation();
};

}  // namespace GVLEngine
