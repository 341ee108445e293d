#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

enum class MissionRewardType;

struct AchievementSaveableMetaData {
    int pieces = 1;  // a new game starts at 0
    bool isCompleted = false;
    bool isHaveReachedPopupShowed = false;
    bool isClaimed = false;
    DESCRIBED
};
using AchievementDataFirestore = AchievementSaveableMetaData;

struct Achievement {
    std::string UID;
    std::string name;  // by which the game raises it
    std::string description;
    Ref<Picture> pic;
    int maxPieces = 1;
    MissionRewardType rewardType{};
    int rewardValue = 0;
    AchievementSaveableMetaData saveables;
    DESCRIBED
};

struct AchievementsData : Record {
    std::vector<Shared<Achievement>> achievements;

    int GetClaimableCount() const;
    void Reset(Shared<Achievement> achievement);  // a new UID
    DESCRIBED
};

}  // namespace GVLEngine::Data
