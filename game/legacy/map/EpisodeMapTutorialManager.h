/*
 * Declares the episode map's guide and the access to the learning record that it holds for other
 * code. Each pointer is made from a prefab, a button to point at and a field that remembers the
 * result. Callers bring the record up to date first and then call Refresh, which decides what to
 * show.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::Data::Deprecated {
// Declared without its members, which is enough for the Ref and the reference below; code that
// reads the flags includes GlobalLearningData.h itself.
struct GlobalLearningData;
}

namespace GVLEngine::Deprecated {

Data::Deprecated::GlobalLearningData& OldLearning();  // as the episode map holds it

// Points at what the player of the episode map has not tried yet.
class EpisodeMapTutorialManager : public Component {
public:
    static Ref<EpisodeMapTutorialManager> SharedInstance;

    Ref<Data::Deprecated::GlobalLearningData> globalLearningData;
    // The first is handed to every pointer and label as it is made; the second is switched on with
    // the first hero, support item and stages pointers.
    Ref<SceneObject> tutorialEventsTransform, tutorialCover;
    Ref<SceneObject> cashFarmBtnRef, gasFarmBtnRef, survivorsBtnRef, supportItemBtnRef, stagesBtnRef, junkBoxBtnRef,
        junkMarketBtnRef, legendaryBoxBtnRef, equipmentBtnRef, garageBtnRef;
    Ref<SceneObject> cashFarmTutorialPrefab, gasFarmTutorialPrefab, firstHeroHaveGottenTutorialPrefab,
        supportItemTutorialPrefab, stagesTutorialPrefab, survivorManagementTapTutorialPrefab, junkBoxTutorialPrefab,
        junkMarketTutorialPrefab, legendaryBoxTutorialPrefab, equipmentTutorialPrefab, busShieldTutorialPrefab;
    Ref<SceneObject> lockedFunkcionInfoLeftLabelPrefab, lockedFunkcionInfoMiddleLabelPrefab,
        lockedFunkcionInfoRightLabelPrefab;
    // Pointers that stand in the scene, and are only ever removed.
    Ref<SceneObject> firstMissionTapTutorial, secondHeroMissionTutorial, unlockNewStoryMissionTutorial, shopTutorial,
        dailyRewardTutorial, rescueTutorial;

    // Made by Point when first needed. A set field means that the pointer already stands, so Point
    // leaves it alone.
    Ref<SceneObject> cashFarmTutorial, gasFarmTutorial, firstHeroHaveGottenTutorial, supportItemTutorial,
        stagesTutorial, survivorManagementTapTutorial, junkBoxTutorial, junkMarketTutorial, legendaryBoxTutorial,
        equipmentTutorial, busShieldTutorial;
    Ref<SceneObject> lockedFunkcionInfoLabel;  // the latest

    void OnWake() override;

    // Can be called repeatedly. The mission controllers call it before ClickManager::StartControl,
    // because it may move the state on to PASSED, which StartControl then reads.
    void Refresh();

    void AddUnlockedFunctionLeftLabel(Ref<SceneObject> target, const std::string& text);
    void AddUnlockedFunctionMiddleLabel(Ref<SceneObject> target, const std::string& text);
    void AddUnlockedFunctionRightLabel(Ref<SceneObject> target, const std::string& text);

    void KillFirstMissionTapTutorial() { Destroy(firstMissionTapTutorial); }
    void KillHeroMissionTapTutorial() { Destroy(secondHeroMissionTutorial); }
    void KillUnlockNewStoryMissionTutorial() { Destroy(unlockNewStoryMissionTutorial); }
    void KillShopTutorial() { Destroy(shopTutorial); }
    void KillDailyRewardTutorial() { Destroy(dailyRewardTutorial); }
    // Removes a pointer that Refresh made, unlike the other Kill methods, whose pointers stand in
    // the scene from the start. While the state and lobbyMenuHaveVisited are unchanged, Refresh
    // will ask for it again.
    void KillStagesTutorial() { Destroy(stagesTutorial); }
    DESCRIBED

private:
    void PointAtFirstHero();
    void PointAtSupportItems();
    void PointAtStages();
    void PointAtTeam();
    void PointAtBoxes();
    void Point(Ref<SceneObject>& pointer, Ref<SceneObject> prefab, Ref<SceneObject> target);  // unless it is there
    void AddLabel(Ref<SceneObject> prefab, Ref<SceneObject> target, const std::string& text);
};

}  // namespace GVLEngine::Deprecated
