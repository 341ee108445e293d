#pragma once
#include "game/meta/missions/MapPin.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::LocationStage::Map {

enum class LogicalSwitch { AND, OR };

// A mission on the map. It is unseen until the missions before it are completed; then it clears the fog around it.
class MissionPinBehaviour : public MapPin {
public:
    Ref<MissionPinStatus> missionPinStatus;
    LogicalSwitch logicalSwitch{};  // of the dependencies
    Ref<SceneObject> nextGO, completedGO, flashGO, visionS;
    Ref<SceneObject> star1GO, star1FlashGO, star2GO, star2FlashGO, star3GO, star3FlashGO;
    Ref<SceneObject> flyingStarIconPrefab;
    Ref<SceneObject> toBattleLabelPrefab, toPrequelLabelPrefab, toAirdropRunLabelPrefab, playRuleLabelPrefab;

    Ref<SceneObject> toBattleLabelGO, toPrequelLabelGO, toAirdropRunLabelGO, playRuleLabelGO;

    void OnWake() override;

    Ref<Data::MissionData> Mission() const;

    // ---- as the map is brought up to date; the caller saves the mission
    void RefreshStatus();
    void TryInit();
    void SetCompleted();
    Routine AddNewStars();
    bool IsReadyToUnlock() const;
    void Unlock();

    void OpenMissionWindow();
    DESCRIBED

private:
    void ShowVision();
    void ShowMarker(bool isCompleted);
    void SetStars();
    void ShowStar(int star, bool flashes);
    Routine ResourceValueCounter(int valueFrom, int valueTo);
    void TryShowInstructionLabel();  // the one of its mission's type
    void TryShowToBattleInstructionLabel();
    void TryShowToPrequelInstructionLabel();
    void TryShowToAirdropRunInstructionLabel();
    bool TryShowToPlayRuleLabel();
};

}  // namespace GVLEngine::LocationStage::Map
