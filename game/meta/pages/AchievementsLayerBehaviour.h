#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Achievements {

// Lists all achievements, and opens where a reward waits.
class AchievementsLayerBehaviour : public Component {
public:
    static Ref<AchievementsLayerBehaviour> SharedInstance;

    Ref<SceneObject> achievementCardPrefab, achievementCardLayer;

    RefList<SceneObject> achievementCardList;

    void OnWake() override;
    void OnEnable() override;
    void OnFirstFrame() override;
    void OnDisable() override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Achievements
