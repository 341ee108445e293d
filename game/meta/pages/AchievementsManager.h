#pragma once
#include "game/Common.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine::Data {
struct Achievement;
struct AchievementsData;
}

namespace GVLEngine::AchievementsStage::Events {

// Lives as long as the program; absent where a battle is started by itself. Names that no achievement has do nothing.
class AchievementsManager : public Component, public Data::AchievementsLink {
public:
    static Ref<AchievementsManager> SharedInstance;

    Ref<Data::AchievementsData> achievementsData;
    Ref<SceneObject> achievementsUIRef, achievementCardInGamePrefab;  // cards pop up on a canvas of its own

    void OnWake() override;
    bool IsAchievementCompleted(const std::string& name) const override;
    void ShowAchievement(const std::string& name) override;      // and completes it
    void IncreaseAchievement(const std::string& name) override;  // by one piece
    DESCRIBED

private:
    Routine PopUpCard(Shared<Data::Achievement> achievement);
};

}  // namespace GVLEngine::AchievementsStage::Events
