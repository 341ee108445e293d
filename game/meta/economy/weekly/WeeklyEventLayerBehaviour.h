#pragma once
#include "engine/core/waiting/Task.h"
#include "game/meta/economy/weekly/PositionRewardRowBehavior.h"

namespace engine {
class RectPlace;
}

namespace GVLEngine::LocationStage {

// The weekly event's layer: the running event with its leaderboard, or the wait for the next one. Before either come
// the reward of an ended event and the welcome to the running one.
class WeeklyEventLayerBehaviour : public Component {
public:
    static Ref<WeeklyEventLayerBehaviour> SharedInstance;

    Ref<SceneObject> headerGO, totalPlayersGO, weeklyResultBarGO, waitingUIGO, ongoingUIGO, remainingTimeTilEndGO;
    Ref<Image> headerPic;
    Ref<Text> weeklyEventNameTxt, totalPlayersTxt, startTimeTxt, endTimeTxt;
    Ref<SceneObject> playerListTr, stuckedTr;
    Ref<engine::RectPlace> scrollRectTransform;
    Ref<SceneObject> playerListElementPrefab, yourPlayerListElementPrefab, stuckedPlayerListElementPrefab;
    Ref<SceneObject> top100RewardRowPrefab, top200RewardRowPrefab, consolationRewardRowPrefab;
    Ref<SceneObject> playerDeckViewPrefab, noSquadWarningPrefab;

    Ref<SceneObject> stuckedPlayerListElementGO, playerDeckViewGO;
    bool isReadyToDraw = false;

    void OnWake() override;
    void OnEnable() override { ReSync(); }
    void OnFrame() override;

    Task<> ReSync();
    void OnStart();  // a run, for a ticket

    // The own row, pinned to the list's edge.
    void TryShowStucked(const std::string& positionStr);
    void DeleteStucked();
    void ShowDeckView(const Data::WeeklyEventPlayerData& entry, Ref<SceneObject> tr);  // until the next touch
    DESCRIBED

private:
    Task<> Refresh();
    Task<> ShowRunningEvent();
    void ShowNextEvent();
    void ShowHeader(Shared<Data::WeeklyEventMetaData> kind, bool isRunning);
    void BuildLeaderboard();
    void AddRewardRow(Multiplayer::PositionRewardType type);
    void AddPlayerRow(Ref<SceneObject> prefab, const std::string& position, const Data::WeeklyEventPlayerData& entry);
    void DrawCountdown();
    void RefreshWith(Ref<Text> countdown, const std::string& lastWords);

    int deckViewFrame = -1;  // a short tap opens it in the frame in which the finger went down
    bool isStarting = false;
    Ref<SceneObject> noSquadWarningGO;
};

}  // namespace GVLEngine::LocationStage
