#pragma once
#include "game/Common.h"
#include "game/data/economy/WeeklyEventData.h"

namespace GVLEngine::Multiplayer {

enum class PositionRewardType { TOP_100, TOP_200, CONSOLATION };

// One of the three prizes of a weekly event: a heading of the leaderboard, or a row of the final reward.
class PositionRewardRowBehavior : public Component {
public:
    Ref<Text> prizeTierTxt, rewardValueTxt;
    Ref<SceneObject> rewardIconTr;

    Shared<Data::WeeklyEventMetaData> weeklyEventMetaData;
    PositionRewardType positionRewardType{};

    // As the prize is called among the entrants that were counted last.
    static std::string TitleOf(PositionRewardType type);

    void Init(PositionRewardType type, Shared<Data::WeeklyEventMetaData> metaData, const std::string& prizeTierStr);
    void Grant();    // the player is to be saved then
    void Collect();  // lets it fly to where it is kept
    DESCRIBED

private:
    std::pair<Data::WeeklyRewardType, int> Reward() const;
};

}  // namespace GVLEngine::Multiplayer
