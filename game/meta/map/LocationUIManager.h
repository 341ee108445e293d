#pragma once
#include "game/Common.h"
#include "game/meta/map/MenuLayer.h"

namespace GVLEngine::Data {
struct AdventureData;
struct LocationData;
struct LootContent;
struct MissionData;
struct UpgradeItem;
}  // namespace GVLEngine::Data
namespace GVLEngine::Utils {
class GameTutorialEventTrigger;
}
namespace GVLEngine::Shop {
enum class ShopCategories;
}
namespace GVLEngine::LocationStage::Heroes {
enum class UpgradeItemSearchFilterType;
}
namespace GVLEngine::LocationStage {
class InternetDependentFunction;
class MenuBadges;
class UnlockableFeatureBtnBehaviour;
}  // namespace GVLEngine::LocationStage

namespace GVLEngine::LocationStage::Events {

// The shell of the map scene. It opens the layers of the menu, most of which close the one before. It loads the
// location's map, and brings it up to date at the start and whenever a layer has closed; the menu buttons are locked
// meanwhile.
class LocationUIManager : public Component {
public:
    static Ref<LocationUIManager> SharedInstance;

    // ---- the map
    Ref<SceneObject> locationMapContainerTr, onMapLabelsTr, unlockUILayerTr;
    Ref<SceneObject> locationTransitionLayerGO;  // covers the change of maps, and switches itself off
    Ref<SceneObject> blackoutTr, blackoutPrefab;
    Ref<SceneObject> topVignetteGO, bottomVignetteGO, leftVignetteGO, rightVignetteGO;
    std::vector<Ref<Sound>> trackList;

    // ---- the menu
    Ref<SceneObject> bottomIconsGO, leftIconsGO, rightIconsGO;
    std::vector<Ref<Button>> uiButtons;
    Ref<UnlockableFeatureBtnBehaviour> weeklyEventBtnBehaviour, scavengerBtnBehaviour;
    Ref<InternetDependentFunction> weeklyEventInternetDependencyHandler, shopInternetDependencyHandler,
        duskreelInternetDependencyHandler;
    Ref<MenuBadges> badges;

    // ---- the layers
    Ref<SceneObject> underCurrencyMenuLayerTr, upperCurrencyMenuLayerTr, weeklyEventMenuLayerTr;
    Ref<SceneObject> starRewardLayerPrefab, adventuresLayerPrefab, locationsLayerPrefab, heroesLayerPrefab,
        supportItemsLayerPrefab, achievementsLayerPrefab, equipsLayerPrefab, garageLayerPrefab, zombiepediaLayerPrefab,
        scavengerLayerPrefab, upgradeItemsLayerPrefab, weeklyEventLayerPrefab, tutorialsLayerPrefab, newsLayerPrefab,
        tasksLayerPrefab, cinemaLayerPrefab, upgradeItemSynergyInfoLayerPrefab;
    Ref<SceneObject> shopLayerGO, chestOpeningUIGO;  // these live in the scene, and are switched
    Ref<SceneObject> externalWaiterUIGO;
    Ref<SceneObject> tapCoverGO;  // takes all touches, and switches itself off after half a second

    // ---- tutorials and popups
    Ref<SceneObject> tutorialEventsGO;  // inactive until the input is enabled
    Ref<SceneObject> tutorialTr, tutorialCoverPrefab;
    Ref<SceneObject> claimYourStarRewardPopupPrefab;
    Ref<Utils::GameTutorialEventTrigger> claimYourStarRewardPopupTutorialToActivate;
    Ref<SceneObject> needMoreCashPopupPrefab, needMoreCashPopupWithShopPrefab, needMoreFuelPopupPrefab,
        needMoreFuelPopupWithShopPrefab, needMoreGoldKeyPopupPrefab, needMoreGoldKeyPopupWithShopPrefab;

    // ---- what is there now
    Ref<SceneObject> mapGO, blackoutGO, tutorialCoverGO, instantiatedTutorialWindow;
    Ref<SceneObject> starRewardLayerGO, adventuresLayerGO, locationsLayerGO, heroesLayerGO, supportItemsLayerGO,
        achievementsLayerGO, equipsLayerGO, garageLayerGO, zombiepediaLayerGO, scavengerLayerGO, upgradeItemsLayerGO,
        weeklyEventLayerGO, tutorialsLayerGO, newsLayerGO, tasksLayerGO, cinemaLayerGO, upgradeItemSynergyInfoLayerGO;
    Ref<Data::MissionData> missionToJump;  // the camera goes there when the layer has closed
    bool isReady = false;                  // idle and usable
    bool isGarageZombieAppear = false;     // on this visit
    int garageZombieID = -1;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    // ---- the map
    void LoadLocationMap(Ref<Data::AdventureData> adventureData, bool tryDoTransition);  // which becomes the selected
    void LoadLocationMap(Ref<Data::LocationData> locationData);
    bool IsLocationTransitionLayerActive() const;
    void SetMissionToJump(Ref<Data::MissionData> mission) { missionToJump = mission; }
    // Brings the pins up to date and gives the input back. Dropped while that, or the start, is under way anyhow.
    void DoUpdateLocationUI();

    // ---- the layers
    void ShowLayer(MenuLayer layer);
    void ShowStarRewardLayer() { ShowLayer(MenuLayer::StarRewards); }
    void ShowAdventuresLayer() { ShowLayer(MenuLayer::Adventures); }
    void ShowLocationsLayer() { ShowLayer(MenuLayer::Locations); }
    void ShowHeroesLayer() { ShowLayer(MenuLayer::Heroes); }
    void ShowSupportItemsLayer() { ShowLayer(MenuLayer::SupportItems); }
    void ShowAchievementsLayer() { ShowLayer(MenuLayer::Achievements); }
    void ShowEquipsLayer() { ShowLayer(MenuLayer::Equips); }
    void ShowGarageLayer() { ShowLayer(MenuLayer::Garage); }
    void ShowZombiepediaLayer() { ShowLayer(MenuLayer::Zombiepedia); }
    void ShowScavengerLayer() { ShowLayer(MenuLayer::Scavenger); }
    void ShowWeeklyEventLayer() { ShowLayer(MenuLayer::WeeklyEvent); }
    void ShowTutorialsLayer() { ShowLayer(MenuLayer::Tutorials); }
    void ShowNewsLayer() { ShowLayer(MenuLayer::News); }
    void ShowTasksLayer() { ShowLayer(MenuLayer::Tasks); }
    void ShowCinema() { ShowLayer(MenuLayer::Cinema); }
    void ShowUpgradeItemSynergyInfoLayer() { ShowLayer(MenuLayer::SynergyInfo); }
    void ShowUpgradeItems(Heroes::UpgradeItemSearchFilterType filter, Shared<Data::UpgradeItem> selectedItem);
    void ShowShop(bool isCheckIfFirstlyOpenNeeded, Shop::ShopCategories shopCategory, bool isForcedToJumpCategory);
    void ShowChestOpeningUI(Shared<Data::LootContent> lootContent);
    void ShowContentUnderPopupLayer() { ShowMapContent(true); }
    void ForgetLayer(Ref<SceneObject> closing);
    int CountStackedLayers() const;  // of those that can lie on each other, with the shop and the chest screen
    bool AreThereMenuLayerOpened() const;
    bool HaveBoxCanBeOpened() const;  // the player, with the keys for it
    static const char* AnalyticsEventOf(MenuLayer layer);  // none for some

    // ---- the menu buttons; the last two also lock and free the close buttons of the layers
    void CheckUnlockableButtonsVisibility();
    Ref<SceneObject> FindMenuButton(const std::string& name) const;
    bool IsButtonsDisabled() const;
    void RemoteUIButtons();
    void RemoteUIButtonsExceptForThis(Ref<Button> button);
    void AllowUIButtons();

    // ---- over all of it
    void ShowPopup(Ref<SceneObject> popupPrefab);  // in place of the one that is open
    void ShowTutorialCover(Ref<SceneObject> tutorializedGO);
    void HideTutorialCover();
    // Wherever a button that pays may come up beneath a finger that taps twice.
    void ShowTapCover();
    void ShowExternalWaiterUI();
    void HideExternalWaiterUI();
    void HideExternalWaiterUIStatusInfo();
    DESCRIBED

private:
    Routine StartLocationUI();
    Routine ShowOffers();
    void EnableInput();
    Routine UpdateLocationUI();
    void ReplaceMap(int locationID);
    void ShowMapContent(bool shown);
    void SetCloseButtonsUsable(bool usable);

    bool isUpdating = true;  // the start counts as an update
};

}  // namespace GVLEngine::LocationStage::Events
