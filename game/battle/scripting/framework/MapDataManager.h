#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class EnemyGroupBehaviour;
class NPCAI;
}  // namespace GVLEngine
namespace GVLEngine::Data {
enum class MissionType;
struct MissionData;
struct MissionResultData;
}  // namespace GVLEngine::Data
namespace GVLEngine::Entity::NPC {
class NPCAIBehaviour;
}
namespace GVLEngine::EventGamePlay {
class FarmableObject;
class TimePointCollector;
}  // namespace GVLEngine::EventGamePlay
namespace GVLEngine::Utils {
class GameEventStatus;
}

namespace GVLEngine::PlayState::Management {

// The mission that runs. It decides once whether it is won or lost, has the result written and handed out (outcome/),
// and leads on to the end screen.
class MapDataManager : public Component {
public:
    static Ref<MapDataManager> SharedInstance;

    Ref<Data::MissionResultData> missionResultDataObject;
    Ref<Data::MissionData> missionData;
    bool showSpiritOnEnemyDeath = true;

    // ---- what decides
    Ref<Utils::GameEventStatus> successCondition;
    std::vector<Ref<SceneObject>> failObjectList;  // must all survive
    Ref<NPCAI> escortCharacter;                    // its health gives the stars
    Ref<Entity::NPC::NPCAIBehaviour> escortCharacter2;
    Ref<EventGamePlay::FarmableObject> farmableObject;  // these two keep a weekly event's score
    Ref<EventGamePlay::TimePointCollector> timePointCollector;
    // A supply run's zombies. A group that is not named is the one on its object.
    Ref<SceneObject> enemyGroupEasyGO, enemyGroupNormalGO, enemyGroupHardGO, enemyGroupNightmareGO;
    Ref<EnemyGroupBehaviour> enemyGroupEasy, enemyGroupNormal, enemyGroupHard, enemyGroupNightmare;

    Ref<Sound> environmentSound, music, musicBattle;
    Ref<SceneObject> confettiGO, weeklyConfettiGO;

    bool isRewardCreated = false;  // the result is written
    int failCheckFrames = 0;       // since the last of the slow tests
    bool missionHasEnded = false;  // the departing bus sets it before there is a result
    Ref<SceneObject> missionEndUI;
    bool failedMission = false;
    bool weeklyEventHasEnded = false;
    bool hasInfoBtnTutorialized = true;
    bool isIntenseBattlePhase = false;  // the first wave has been announced

    // About the running mission; none, or false, without one.
    static Ref<Data::MissionData> Mission();
    static bool IsSupplyRun();
    static bool IsRegular();  // the loss of one hero loses it; the other kinds go on with the rest
    static bool HasEnded() { return SharedInstance && SharedInstance->missionHasEnded; }
    static bool IsDecided() { return SharedInstance && SharedInstance->isRewardCreated; }

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    // Neither changes a result that is written.
    void ForceSuccess() { InitSuccess(); }
    void ForceFail() { InitFail(); }
    Ref<SceneObject> GetMissionEndUI();
    DESCRIBED

private:
    void ChooseEnemyGroup();
    void CheckRegularMissions();
    void CheckWeeklyEventMissions();
    void CheckSupplyRunMissions();
    bool IsSlowTestDue();
    bool IsFailObjectGone() const;
    void InitFail();
    void InitSuccess();
    void End(bool failed);
    Routine StartDefeat();
    Routine StartEvaluating();

    Ref<EnemyGroupBehaviour> chosenEnemyGroup;
};

}  // namespace GVLEngine::PlayState::Management
