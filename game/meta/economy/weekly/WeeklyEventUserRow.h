#pragma once
#include "game/Common.h"
#include "game/data/economy/WeeklyEventData.h"

namespace GVLEngine::LocationStage {

// One entrant of a leaderboard. The player's own row has a marker, and is pinned while that is scrolled out of view.
class WeeklyEventUserRow : public Component {
public:
    Ref<Text> positionTxt, usernameTxt, scoreTxt;
    Ref<SceneObject> bottomMarkerGO;
    Ref<SceneObject> deckViewBtnTr;

    Data::WeeklyEventPlayerData weeklyEventData;

    void OnFrame() override;

    void Init(const std::string& positionStr, const Data::WeeklyEventPlayerData& entry);
    // With the points of the run that has just ended.
    void IngameInit(const std::string& positionStr, const Data::WeeklyEventPlayerData& entry);
    void OnViewDeck();
    DESCRIBED

private:
    void Show(const std::string& position, const std::string& name, int score);
};

// Whether its rectangle lies wholly within the leaderboard's view.
class VisibleChecker : public Component {
public:
    bool isVisible = true;

    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
