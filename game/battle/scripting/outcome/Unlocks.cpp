/*
 * Goes through what a mission can open up, one check for each kind. `GrantUnlocks` sets the order
 * and decides which checks need a victory; each check then tests its own conditions and leaves
 * quietly when they don't hold. The records come from the shared `DataManager`, and changes to
 * survivors and support items are saved right after they are made.
 */
#include "game/battle/scripting/outcome/Unlocks.h"

#include "engine/core/SceneObject.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

using namespace Data;

namespace {

// Pairs the name of a hero with the achievement for playing that hero's prequel. The names are
// compared exactly with those in the hero data, so renaming a hero there breaks the link.
constexpr std::pair<const char*, const char*> backstoryAchievements[] = {
    {"Aiden", "The last ninja"},        {"Mason", "S.t.a.l.k.e.r."},          {"Derrick", "Backdraft"},
    {"Marty", "Like a time traveller"}, {"Roger", "Guardians of the street"},
};

void CheckingNewGameStarted(const DataManager& records, const MissionData& mission) {
    if (mission.missionType != MissionType::STORY_EPISODE_MISSION) return;
    // Either count will do: a mission won earlier still counts when the latest attempt brought no
    // stars.
    const bool wasEverWon = mission.saveables.starsEarnedLatest > 0 || mission.saveables.starsEarned > 0;
    // This one scene has to have brought a star. Any other story mission counts even when it is
    // lost, as `GrantUnlocks` calls this without looking at success.
    if (mission.sceneName == "MAP_DayOne2" && !wasEverWon) return;
    records.GlobalLearningData()->LearnOnce(GLOBAL_LEARNING_STATE::NEW_GAME_STARTED);
}

void CheckingUnlockableSurvivor(const DataManager& records, const MissionData& mission) {
    if (!mission.heroDataReward) return;
    // The state changes before the survivor is saved, so that the save contains it.
    records.SurvivorsData()->SetHeroToWaitForUnlockState(mission.heroDataReward);
    if (const Shared<Survivor> survivor = PlayersSurvivor(mission.heroDataReward))
        TrySave(&SaveManagerLink::SaveSurvivorToFirestore, survivor);
}

// Its card comes with the stars.
void CheckingThreeStarsAchievement(const MissionData& mission) {
    // The title is compared as text, so changing it in the mission's data switches this
    // achievement off. Two stars are not enough.
    if (mission.title != "Deserted Streets" || mission.saveables.starsEarnedLatest != 3) return;
    // The wait has to be set before the achievement is shown. `ShowStars` lifts it after the last
    // star.
    if (const Ref<MapDataManager> battle = MapDataManager::SharedInstance) LetAchievementCardsWaitFor(battle->object);
    ShowAchievementOnce("Scouts guide to the zombie apocalypse");
}

void CheckingGivenAchievements(const DataManager& records, Ref<MissionData> mission) {
    if (mission->missionType != MissionType::SURVIVOR_PREQUEL_MISSION) return;
    const Ref<AdventureData> adventure = records.WorldData()->GetAdventureOfAMission(mission);
    // Only an adventure for exactly one hero is that hero's own story. With two required heroes,
    // or none, nobody's achievement is given.
    if (!adventure || adventure->requiredHeroes.size() != 1) return;
    for (const auto& [hero, achievement] : backstoryAchievements)
        if (adventure->requiredHeroes.front()->name == hero) ShowAchievementOnce(achievement);
}

void CheckingUnlockableSupportItems(const DataManager& records, const MissionData& mission) {
    const Ref<SupportItemTable> reward = mission.supportItemDataReward;
    const Shared<Deployable> item = records.DeployablesData()->GetDeployable(reward);
    // Only a locked item goes on. When the mission is won again, the item is no longer locked, so
    // it is neither marked as new again nor given twice.
    if (!item || item->saveable.status != UnitStatus::LOCKED) return;
    if (item->acquisitionType != AcquisitionType::MISSION_REWARD) return;
    item->SetStatus(UnitStatus::UNLOCKED_NEW_UNSEEN);
    // Up to 2 unlocked slots, the player gets a free item along with the unlocking; from 3 on,
    // just the unlocking.
    if (records.PlayerData()->saveables.unlockedSupportItemSlotCount <= 2)
        records.SupportItemsData()->UnlockAndAddNewFreeDeployable(reward);
    // Saved last, so that the new status and the free item go out together.
    TrySave(&SaveManagerLink::SaveSupportItemDataToFirestore);
}

}  // namespace

// The mission must exist, as it is dereferenced at once. The first and the fourth check run after
// a defeat too; the rest need a victory.
void GrantUnlocks(Ref<MissionData> mission, bool success) {
    const DataManager& records = *DataManager::SharedInstance;
    CheckingNewGameStarted(records, *mission);
    if (success) CheckingUnlockableSurvivor(records, *mission);
    if (success) CheckingThreeStarsAchievement(*mission);
    CheckingGivenAchievements(records, mission);
    if (success && mission->supportItemDataReward) CheckingUnlockableSupportItems(records, *mission);
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
