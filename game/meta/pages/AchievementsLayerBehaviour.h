#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Achievements {

// Lists all achievements.
class AchievementsLayerBehaviour : public Component {
public:
    static Ref<AchievementsLayerBehaviour> SharedInstance;

    Ref<SceneObject> achievementCardPrefab, achievementCardLayer;

    RefList<SceneObject> achievementCardList;

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Achievements
