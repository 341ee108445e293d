#pragma once
#include "game/legacy/ui/OldStage.h"

namespace GVLEngine::Data::Deprecated {
struct GlobalLearningData;
}

namespace GVLEngine::Deprecated::LobbyState {

class EpisodeCard;
class StorySeasonCard;
class SurvivorPrequelCard;

// The lobby. It scrolls to each card that has something new to show, and takes no touches until it is through.
class LobbyGUIManager : public OldStage {
public:
    static Ref<LobbyGUIManager> SharedInstance;

    Ref<SceneObject> storyCardLayer, survivorCardLayer;

    RefList<StorySeasonCard> storyCards;
    RefList<SurvivorPrequelCard> survivorCards;

    void OnWake() override;
    void OnFirstFrame() override;

    void RefreshGUI() { StartRoutine(DoRefresh()); }
    DESCRIBED

private:
    Routine DoRefresh();
    Routine RefreshSurvivorCards();
    Routine RefreshStoryCards();
    Routine ScrollRibbon(Ref<SceneObject> ribbon, Ref<EpisodeCard> card);  // only ever to the left
};

// Points at the first story, and explains what is locked.
class LobbyTutorialManager : public Component {
public:
    static Ref<LobbyTutorialManager> SharedInstance;

    Ref<Data::Deprecated::GlobalLearningData> globalLearningData;
    Ref<SceneObject> tutorialEventsTransform, firstStoryEnterButtonRef;
    Ref<SceneObject> firstStoryEnterTutorialPrefab, lockedFunkcionInfoLabelPrefab;

    Ref<SceneObject> firstStoryEnterTutorial, lockedFunkcionInfoLabel;

    void OnWake() override;

    void Refresh();
    void AddUnlockedFunctionLabel(Ref<SceneObject> target, const std::string& text);
    void KillFirstStoryEnterTutorial();  // it has been entered
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated::LobbyState
