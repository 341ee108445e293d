/*
 * Presents one reward and then sends its icon to a menu button. OnWake fills the texts and the
 * picture by rewardType and grants the extras at once, without waiting for a click; OnEnable adds
 * the sound and the flash. ClickContinue removes the content and starts Closing, which waits for
 * the flight of the matching kind. The window object itself goes last, because it carries the
 * routine and gives the flights their starting point.
 */
#include "game/meta/rewards/NewStuffUnlocksUI.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/SceneRecords.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/LocationManager.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::UnlockEvents {

FIELDS(NewStuffUnlocksUI, contentGO, flashGO, picture, nameTxt, descriptionTxt, rewardType, heroData, adventureData,
       deployableData)
OPERATIONS(NewStuffUnlocksUI, ClickContinue)

Ref<NewStuffUnlocksUI> NewStuffUnlocksUI::SharedInstance;

namespace {

using Data::StarRewardType;
using Events::LocationUIManager;

// From the middle of the screen.
engine::RoutineHandle FlyTo(const std::string& menuButton, Ref<SceneObject> icon, const SceneObject& window) {
    const Ref<SceneObject> button = LocationUIManager::SharedInstance->FindMenuButton(menuButton);
    return Utils::ResourceIconMover::SharedInstance->MoveIconsFromGamespaceToUI(icon, 1, window.Position(),
                                                                                button->Position());
}

void CloseStarRewards() {
    // The layer is absent when the window was opened from elsewhere, and then there is nothing to
    // close.
    if (const Ref<SceneObject> layer = LocationUIManager::SharedInstance->starRewardLayerGO)
        layer->Get<LocationUILayerControl>()->CloseWithDestroy();
}

}  // namespace

void NewStuffUnlocksUI::OnWake() {
    BecomeShared(SharedInstance, this);
    // Each kind needs its own reference set beforehand: heroData for a hero, deployableData for a
    // support item, adventureData for an adventure.
    if (rewardType == StarRewardType::HERO) {
        const Shared<Data::Survivor> hero = Records().SurvivorsData()->GetSurvivorByHeroData(heroData);
        Present(heroData->name, hero->descriptionText, hero->flyingHeroIconPrefab);
    } else if (rewardType == StarRewardType::SUPPORT_ITEM) {
        const Shared<Data::Deployable> item = Records().DeployablesData()->GetDeployable(deployableData);
        Present(item->name, item->description, item->flyingIconPrefab);
    } else if (rewardType == StarRewardType::ADVENTURE) {
        // An adventure is described by its first mission, so its mission list must not be empty.
        Present(adventureData->adventureName, adventureData->missionDataList[0]->description,
                adventureData->flyingCardPrefab);
    }
    GiveWhatComesWithIt();
}

void NewStuffUnlocksUI::GiveWhatComesWithIt() {
    // Comes before the achievements below, so that the wait is in place when they are raised.
    Data::LetAchievementCardsWaitFor(contentGO);
    if (rewardType == StarRewardType::SUPPORT_ITEM) {
        Data::ShowAchievementOnce("A tool for a legend");
        Data::CountAchievement("Rira’s 5");
    }
    // The order of the tests matters: adventureData may be null for a hero, and an empty
    // requiredHeroes would make the access to element 0 invalid.
    if (rewardType != StarRewardType::HERO || !adventureData || adventureData->requiredHeroes.empty()) return;
    const Ref<Data::HeroData> firstStarHero = Records().SurvivorsData()->GetHeroDataByName("Vu. Radidi");
    // Only the hero whose adventure names this one as its first required hero goes on to the
    // learning step and the place in the team.
    if (adventureData->requiredHeroes[0] != firstStarHero) return;
    Records().GlobalLearningData()->LearnOnce(
        Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD_HERO);
    Records().TeamData()->AddTeamMember(firstStarHero);
}

void NewStuffUnlocksUI::Present(const std::string& name, const std::string& description, Ref<SceneObject> icon) {
    nameTxt->text = name;
    descriptionTxt->text = description;
    // The picture is read straight from the icon prefab, so no copy of it is made here.
    picture->picture = icon->Get<Image>()->picture;
}

void NewStuffUnlocksUI::OnEnable() {
    PlayUISound("CollectReward");
    SetActive(flashGO, true);
}

void NewStuffUnlocksUI::ClickContinue() {
    PlayUISound("Click3");
    // Only the content goes now; the object has to stay alive to run Closing.
    Destroy(contentGO);
    SetActive(flashGO, true);
    StartRoutine(Closing());
}

Routine NewStuffUnlocksUI::Closing() {
    // The type does not change in between, so at most one of these waits runs. For another type
    // the window is destroyed at once.
    if (rewardType == StarRewardType::HERO) co_await SendHero();
    if (rewardType == StarRewardType::SUPPORT_ITEM) co_await SendSupportItem();
    if (rewardType == StarRewardType::ADVENTURE) co_await SendAdventure();
    Destroy(Ref<SceneObject>(object));
}

Routine NewStuffUnlocksUI::SendHero() {
    const Shared<Data::Survivor> hero = Records().SurvivorsData()->GetSurvivorByHeroData(heroData);
    const engine::RoutineHandle heroFlight = FlyTo("SurvivorsBtn", hero->flyingHeroIconPrefab, *object);
    // Without a prequel card the hero's own flight is awaited and nothing else follows. With one,
    // the hero's handle is not awaited, and the window waits for the card's flight instead.
    if (!hero->flyingPrequelCardPrefab) {
        co_await heroFlight;
        co_return;
    }
    // The prequel card stands for an adventure that comes with the hero, so that adventure is
    // saved before its card flies.
    TrySave(&SaveGame::GameSaveManager::SaveAdventureDataToFirestore, adventureData);
    co_await FlyTo("AdventuresBtn", hero->flyingPrequelCardPrefab, *object);
    // A hero from the star ladder closes the reward layer. For others the map is refreshed
    // directly, but only when no menu layer is open.
    if (hero->acquisitionType == Data::AcquisitionType::STAR_REWARD) CloseStarRewards();
    else if (!LocationUIManager::SharedInstance->AreThereMenuLayerOpened())  // whose closing refreshes the map
        LocationUIManager::SharedInstance->DoUpdateLocationUI();
}

Routine NewStuffUnlocksUI::SendSupportItem() {
    const Shared<Data::Deployable> item = Records().DeployablesData()->GetDeployable(deployableData);
    co_await FlyTo("SupportItemsBtn", item->flyingIconPrefab, *object);
}

Routine NewStuffUnlocksUI::SendAdventure() {
    co_await FlyTo("AdventuresBtn", adventureData->flyingCardPrefab, *object);
    // For an adventure of another location the reward layer stays open and the map is not
    // refreshed. Closing still goes on to destroy the window.
    if (adventureData->GetLocationID() != Map::LocationManager::SharedInstance->locationData->locationID) co_return;
    CloseStarRewards();
    if (!LocationUIManager::SharedInstance->AreThereMenuLayerOpened())
        LocationUIManager::SharedInstance->DoUpdateLocationUI();
}

}  // namespace GVLEngine::LocationStage::UnlockEvents
