#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct HeroData;
struct MissionData;
struct MissionRewardData;

enum class MissionType;
enum class AdventureCostType { FREE, STAR, DOLLAR, HEROES };

struct AdventureSaveableMetaData {
    bool isAdventureStarted = false;
    bool isAdventureRewardClaimed = false;
    DESCRIBED
};
using AdventureDataFirestore = AdventureSaveableMetaData;

// A chain of missions. The type of the first one tells whether it is a story, a prequel or an elite adventure.
struct AdventureData : Record {
    std::string UID;
    AdventureSaveableMetaData saveables;
    bool alwaysAvailable = false;  // started in a new game
    std::string adventureName;
    int locationID = 0;
    Ref<SceneObject> flyingCardPrefab;
    Ref<SceneObject> unlockUILayerPrefab;
    AdventureCostType adventureCostType{};
    std::vector<Ref<HeroData>> requiredHeroes;
    std::vector<Ref<MissionData>> missionDataList;  // never empty
    std::vector<Ref<MissionRewardData>> missionRewardDataList;

    MissionType GetKind() const;  // of its first mission
    bool GetAvailability() const;
    bool IsUnlocked() const;
    bool IsWaitingForStart() const;
    bool IsStartedButFirstMissionUnseen() const;
    int GetStarRequirement() const;  // -1 when no rung of the star ladder names it
    Ref<MissionData> GetNextMission() const;
    int GetLocationID() const;  // of the location that holds it; -1 when none does
    bool IsFinishedWithAllStar() const;
    bool IsRewardClaimable() const;
    void AssignNewUID();
    DESCRIBED
};

}  // namespace GVLEngine::Data
