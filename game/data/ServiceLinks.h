#pragma once
#include "game/data/Common.h"

// Small questions and requests to services that live above the data. Each may be absent.
namespace GVLEngine::Data {

struct WeeklyEventData;

class AchievementsLink {
public:
    static Ref<AchievementsLink> SharedInstance;
    virtual bool IsAchievementCompleted(const std::string& name) const = 0;
    virtual void ShowAchievement(const std::string& name) = 0;

protected:
    ~AchievementsLink() = default;
};

class WeeklyChallengeLink {
public:
    static Ref<WeeklyChallengeLink> SharedInstance;
    // The first one that runs; empty also while the events' data is not in order.
    virtual Shared<WeeklyEventData> GetOngoingEvent() const = 0;

protected:
    ~WeeklyChallengeLink() = default;
};

}  // namespace GVLEngine::Data
