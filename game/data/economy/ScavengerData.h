#pragma once
#include "game/data/Common.h"
#include "game/data/FirestoreDateTime.h"

namespace GVLEngine::Data {

enum class ScavengerRewardType { ALU_KEY = 0, GOLD_KEY = 2, CASH = 3, DIESEL = 4 };
enum class ScavengerCurrentRewardType { ALU_KEY = 0, GOLD_KEY = 2, CASH = 3, DIESEL = 4 };

struct ScavengerReward {
    ScavengerRewardType type{};
    int volumenMin = 0, volumenMax = 0;  // both can be drawn
    float percentage = 0;                // the chance, 0 to 1
    DESCRIBED
};

// An expedition to choose.
struct ExplorationOption {
    int explorationID = 0;
    float durationInMinute = 0;
    int speedUpPrice = 0;  // diesel, for all of it
    std::vector<ScavengerReward> scavengerRewards;
    DESCRIBED
};

struct ScavengerCurrentReward {
    ScavengerCurrentRewardType type{};
    int volumen = 0;
    DESCRIBED
};
using ScavengerCurrentRewardFirestore = ScavengerCurrentReward;

struct ScavengerCurrentRewards {
    std::vector<Shared<ScavengerCurrentReward>> rewards;
    DESCRIBED
};
using ScavengerCurrentRewardsFirestore = ScavengerCurrentRewards;

struct ScavengerSaveableMetaData {
    int currentExplorationID = -1;  // -1: none runs
    DateTime startDate;             // UTC
    std::string startDateStr;       // local, for logs
    ScavengerCurrentRewards currentRewards;  // waiting to be collected

    void SetStartDate(DateTime start);                      // and its text
    DateTime EndOf(const ExplorationOption& option) const;  // UTC; none without a start
    DESCRIBED
};

struct ScavengerSaveableFirestore {
    int currentExplorationID = 0;
    Utils::FirestoreDateTime startDate;
    ScavengerCurrentRewardsFirestore currentRewards;
    DESCRIBED
};

struct ScavengerData : Record {
    std::vector<Shared<ExplorationOption>> explorationOptions;
    ScavengerSaveableMetaData saveables;

    void CreateReward(Shared<ExplorationOption> option);  // ends the expedition
    std::string GetState() const;                         // for the map's badge
    // True while the expedition runs; then the timer object is shown and the text tells what is left.
    bool RefreshTimer(Shared<ExplorationOption> option, Ref<SceneObject> timer, std::string& timerText) const;
    DESCRIBED
};

}  // namespace GVLEngine::Data
