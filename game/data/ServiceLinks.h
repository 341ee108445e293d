#pragma once
#include "game/data/Common.h"

// Small questions and requests to services that live above the data. Each may be absent.
namespace GVLEngine::Data {

struct WeeklyEventData;

class AchievementsLink {
public:
    static Ref<AchievementsLink> SharedInstance;
    Ref<SceneObject> cardsWaitFor;
    virtual bool IsAchievementCompleted(const std::string& name) const = 0;
    virtual void ShowAchievement(const std::string& name) = 0;
    virtual void IncreaseAchievement(const std::string& name) = 0;

protected:
    ~AchievementsLink() = default;
};

// How everything reports an achievement: nothing when it is completed, a warning when there is no manager.
void ShowAchievementOnce(const std::string& name);
void CountAchievement(const std::string& name);  // one piece
bool HasAchievementsManager();                   // with that warning
// What is achieved is saved at once, but its card comes only when this object is gone: not over a window that presents
// what was won, nor before the stars that it is for.
void LetAchievementCardsWaitFor(Ref<SceneObject> object);

class TasksLink {
public:
    static Ref<TasksLink> SharedInstance;
    virtual void TryIncreaseTask(int ID, int value = 1) = 0;
    virtual void TrySaveToFirestore() = 0;  // when a mission or the game ends, since progress comes with every hit

protected:
    ~TasksLink() = default;
};

class WeeklyChallengeLink {
public:
    static Ref<WeeklyChallengeLink> SharedInstance;
    // The first that ran when they were last read; empty also while the events' data is not in order.
    virtual Shared<WeeklyEventData> GetOngoingEvent() const = 0;

protected:
    ~WeeklyChallengeLink() = default;
};

}  // namespace GVLEngine::Data
