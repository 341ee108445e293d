#pragma once
#include "game/Common.h"

namespace GVLEngine::AchievementsStage::Events {

// Lives as long as the program; absent where a battle is started by itself.
class AchievementsManager : public Component {
public:
    static Ref<AchievementsManager> SharedInstance;

    void OnWake() override;
    bool IsAchievementCompleted(const std::string& name) const;
    void ShowAchievement(const std::string& name);      // and completes it
    void IncreaseAchievement(const std::string& name);  // by one piece
    DESCRIBED
};

}  // namespace GVLEngine::AchievementsStage::Events
