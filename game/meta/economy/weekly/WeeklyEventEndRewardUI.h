#pragma once
#include "engine/core/waiting/Task.h"
#include "game/meta/economy/weekly/PositionRewardRowBehavior.h"

#include <array>

namespace GVLEngine::LocationStage {
class WeeklyEventUserRow;
}

namespace GVLEngine::Multiplayer {

// The player's final place in an ended event, and its prizes: each place also wins those of the places below it.
class WeeklyEventEndRewardUI : public Component {
public:
    using Entry = Shared<Data::WeeklyEventPlayerData>;

    Ref<LocationStage::WeeklyEventUserRow> weeklyEventUserRow;
    Ref<SceneObject> top100GO, top200GO, participationGO;
    Ref<PositionRewardRowBehavior> top100Behaviour, top200Behaviour, participationBehaviour;
    Ref<Button> claimBtn;

    Entry weeklyEventPlayerData;
    Shared<Data::WeeklyEventMetaData> weeklyEventMetaData;
    Shared<std::vector<Entry>> top200PlayerList;

    // The window closes when the final standings can't be read; the reward is then offered again.
    Task<> Init(Entry entry);
    void Claim();
    DESCRIBED

private:
    struct Prize {
        PositionRewardType type;
        Ref<SceneObject> block;
        Ref<PositionRewardRowBehavior> row;
    };
    std::array<Prize, 3> Prizes() const;
    Task<bool> ReadStandings();
    int FindPosition() const;  // -1: not on the leaderboard
    void ShowPrizes(int position);
    Task<> PayAndClose();
};

}  // namespace GVLEngine::Multiplayer
