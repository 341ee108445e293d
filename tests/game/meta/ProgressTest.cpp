#include "game/data/daily/TasksData.h"
#include "game/data/player/AchievementsData.h"
#include "game/meta/pages/AchievementsManager.h"
#include "game/meta/economy/daily/TasksManager.h"
#include "tests/kit/GameData.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

namespace {

class Progress : public GameData {
protected:
    Ref<SaveManagerStandIn> saveManager = AddSaveManager();
};

TEST_F(Progress, CountedAchievementsAreCompletedByTheLastPiece) {
    const auto achievements = SceneObject::Make("Achievements")->Add<AchievementsStage::Events::AchievementsManager>();
    achievements->achievementsData = data->AchievementsData();
    const auto achievement = New<Achievement>();
    achievement->name = "Architect";
    achievement->maxPieces = 3;
    achievement->saveables.pieces = 0;
    data->AchievementsData()->achievements = {achievement};
    // Completion comes with piece 3 of 3, not before.
    for (int piece = 1; piece <= 3; ++piece) {
        achievements->IncreaseAchievement("Architect");
        EXPECT_EQ(achievements->IsAchievementCompleted("Architect"), piece == 3);
        // Taking the list and leaving an empty one makes each piece prove its own save.
        EXPECT_FALSE(std::exchange(saveManager->saves, {}).empty());
    }
    achievements->ShowAchievement("unknown");
    EXPECT_FALSE(achievements->IsAchievementCompleted("unknown"));
}

TEST_F(Progress, TasksCountUpToTheirEndAndAreSavedTogether) {
    const auto tasks = SceneObject::Make("Tasks")->Add<TaskSystem::TasksManager>();
    const auto task = New<GVLTask>();
    task->saveables.ID = 4;
    task->maxPieces = 10;
    data->TasksData()->tasks = {task};
    const auto progress = New<TaskSaveableMetaData>();
    progress->ID = 4;
    progress->pieces = 7;
    data->TasksData()->tasksOfToday = TaskList{progress};
    tasks->TryIncreaseTask(4);
    // One piece and then five would make 7 + 1 + 5 = 13, but the count stops at 10.
    tasks->TryIncreaseTask(4, 5);
    EXPECT_EQ(progress->pieces, 10);
    tasks->TrySaveToFirestore();
    // A full task and an unknown ID change nothing, so the second save call adds no entry. The two
    // earlier increases share a single one.
    tasks->TryIncreaseTask(4);
    tasks->TryIncreaseTask(5);
    tasks->TrySaveToFirestore();
    EXPECT_EQ(saveManager->saves, std::vector<std::string>{"TasksOfToday"});
}

}  // namespace
