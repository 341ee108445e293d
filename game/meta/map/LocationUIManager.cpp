/*
 * Runs the shell of the map scene. At the start it locks the menu buttons, loads the selected
 * adventure's map, and leaves a routine to update the pins, show offers and give the input back.
 * Menu layers are opened through one table whose flags decide what closes, what hides the map and
 * what counts as stacked. When a layer has closed, DoUpdateLocationUI repeats the pin update
 * behind locked buttons. isUpdating keeps updates from overlapping, and isReady holds back the
 * work done per frame until the scene is usable.
 */
#include "game/meta/map/LocationUIManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/audio/Sound.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/scripting/framework/GameTutorialEventTrigger.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/meta/economy/daily/ShopPromotionManager.h"
#include "game/meta/economy/shop/BoxClassTable.h"
#include "game/meta/economy/shop/ChestOpeningUI.h"
#include "game/meta/economy/shop/ShopManager.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/map/InternetDependentFunction.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/MenuBadges.h"
#include "game/meta/map/UnlockableFeatureBtnBehaviour.h"
#include "game/meta/missions/LocationManager.h"
#include "game/meta/missions/WindowManager.h"
#include "game/meta/wallet/CompensationManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/settings/GVLReviewManager.h"
#include "game/startup/ui/ExternalWaiterUI.h"
#include "game/startup/ui/tutorial/TutorialCoverBehaviour.h"

namespace GVLEngine::LocationStage::Events {

FIELDS(LocationUIManager, locationMapContainerTr, onMapLabelsTr, unlockUILayerTr, locationTransitionLayerGO, blackoutTr,
       blackoutPrefab, topVignetteGO, bottomVignetteGO, leftVignetteGO, rightVignetteGO, trackList, bottomIconsGO,
       leftIconsGO, rightIconsGO, uiButtons, weeklyEventBtnBehaviour, scavengerBtnBehaviour,
       weeklyEventInternetDependencyHandler, shopInternetDependencyHandler, duskreelInternetDependencyHandler, badges,
       underCurrencyMenuLayerTr, upperCurrencyMenuLayerTr, weeklyEventMenuLayerTr, starRewardLayerPrefab,
       adventuresLayerPrefab, locationsLayerPrefab, heroesLayerPrefab, supportItemsLayerPrefab, achievementsLayerPrefab,
       equipsLayerPrefab, garageLayerPrefab, zombiepediaLayerPrefab, scavengerLayerPrefab, upgradeItemsLayerPrefab,
       weeklyEventLayerPrefab, tutorialsLayerPrefab, newsLayerPrefab, tasksLayerPrefab, cinemaLayerPrefab,
       upgradeItemSynergyInfoLayerPrefab, shopLayerGO, chestOpeningUIGO, externalWaiterUIGO, tapCoverGO,
       tutorialEventsGO, tutorialTr, tutorialCoverPrefab, claimYourStarRewardPopupPrefab,
       claimYourStarRewardPopupTutorialToActivate, needMoreCashPopupPrefab, needMoreCashPopupWithShopPrefab,
       needMoreFuelPopupPrefab, needMoreFuelPopupWithShopPrefab, needMoreGoldKeyPopupPrefab,
       needMoreGoldKeyPopupWithShopPrefab)

Ref<LocationUIManager> LocationUIManager::SharedInstance;

namespace {

using Data::MapCommand;
using Multiplayer::WeeklyChallengeManager;
using Shell = LocationUIManager;

// Below 12 stars no weekly check is started. From 12 to 14 the checks run but nobody waits for
// them; from 15 on the start is not ready until they have finished.
constexpr int starsToAskForWeeklyEvents = 12, starsToWaitForWeeklyEvents = 15;

// Bit flags, combined per layer and tested with &. Taught is 1 + 4 + 8 = 13, FullScreen adds
// HidesMap for 15, and the garage adds TapCover for 31.
enum Treatment {
    ClosedByOthers = 1,  // and closes them
    HidesMap = 2,
    Stacks = 4,      // counts when a layer asks whether it lies on another
    LocksClose = 8,  // a tutorial that points at a button takes its close button away
    TapCover = 16,   // "Sell" and "Upgrade" come up where other keys of the menu were
    Plain = ClosedByOthers,
    Taught = ClosedByOthers | Stacks | LocksClose,
    FullScreen = Taught | HidesMap,
};

// Holds pointers to members rather than objects, so a constant table can both read and replace the
// references of a live shell.
struct LayerRow {
    Ref<SceneObject> Shell::*open, Shell::*prefab, Shell::*parent;
    int treatment;
    const char* analyticsEvent;
};

constexpr auto below = &Shell::underCurrencyMenuLayerTr, above = &Shell::upperCurrencyMenuLayerTr;

// In the order of `MenuLayer`.
constexpr LayerRow layers[] = {
    {&Shell::starRewardLayerGO, &Shell::starRewardLayerPrefab, above, Taught, "StarRewards_opened"},
    {&Shell::adventuresLayerGO, &Shell::adventuresLayerPrefab, above, Taught, "AdventuresMenu_opened"},
    {&Shell::locationsLayerGO, &Shell::locationsLayerPrefab, above, Plain, "LocationsMenu_opened"},
    {&Shell::heroesLayerGO, &Shell::heroesLayerPrefab, below, FullScreen, "HeroesMenu_opened"},
    {&Shell::supportItemsLayerGO, &Shell::supportItemsLayerPrefab, below, FullScreen, "ArsenalMenu_opened"},
    {&Shell::achievementsLayerGO, &Shell::achievementsLayerPrefab, below, Taught, "AchievementsMenu_opened"},
    {&Shell::equipsLayerGO, &Shell::equipsLayerPrefab, below, FullScreen, "EquipsMenu_opened"},
    {&Shell::garageLayerGO, &Shell::garageLayerPrefab, below, FullScreen | TapCover, "GarageMenu_opened"},
    {&Shell::zombiepediaLayerGO, &Shell::zombiepediaLayerPrefab, above, Plain, "ZombiepediaMenu_opened"},
    {&Shell::scavengerLayerGO, &Shell::scavengerLayerPrefab, below, Taught, "Scavenger_opened"},
    {&Shell::upgradeItemsLayerGO, &Shell::upgradeItemsLayerPrefab, below, Taught | TapCover, "UpgradeItemsMenu_opened"},
    {&Shell::weeklyEventLayerGO, &Shell::weeklyEventLayerPrefab, &Shell::weeklyEventMenuLayerTr, Taught,
     "WeeklyEvent_opened"},
    {&Shell::tutorialsLayerGO, &Shell::tutorialsLayerPrefab, above, Plain, "TutorialsMenu_opened"},
    {&Shell::newsLayerGO, &Shell::newsLayerPrefab, above, Plain, "NewsMenu_opened"},
    {&Shell::tasksLayerGO, &Shell::tasksLayerPrefab, above, Plain, "TasksMenu_opened"},
    {&Shell::cinemaLayerGO, &Shell::cinemaLayerPrefab, above, Plain, "Cinema_opened"},
    {&Shell::upgradeItemSynergyInfoLayerGO, &Shell::upgradeItemSynergyInfoLayerPrefab, above, Stacks, nullptr},
};

// The enum value is used as the index without a check. A new MenuLayer needs its row at the same
// position, or the layers after it would open their neighbour's prefab.
const LayerRow& RowOf(MenuLayer layer) { return layers[static_cast<int>(layer)]; }

// The open layers of that treatment, and the two screens that live in the scene.
RefList<SceneObject> OpenScreens(const Shell& shell, Treatment treatment) {
    RefList<SceneObject> open;
    for (const LayerRow& row : layers)
        if (row.treatment & treatment && shell.*row.open) open.Add(shell.*row.open);
    // The shop and the chest screen have no row and are switched rather than created, so being
    // active is what makes them open. They are added whichever treatment is asked for.
    for (const Ref<SceneObject>& screen : {shell.shopLayerGO, shell.chestOpeningUIGO})
        if (screen && screen->IsActiveSelf()) open.Add(screen);
    return open;
}

Data::PlayerData& Player() { return *DataManager::SharedInstance->PlayerData(); }

// A player who has never started an adventure sees the world's first.
Ref<Data::AdventureData> SelectedAdventure() {
    const Ref<Data::WorldData> world = DataManager::SharedInstance->WorldData();
    Ref<Data::AdventureData> adventure = world->GetAdventureByUID(Player().saveables.selectedAdventure);
    // The visit goes on after a match, but the test keeps the first adventure found. The world
    // needs at least one, because the caller uses the result unchecked.
    world->ForEachAdventure([&](Data::AdventureData& known) {
        if (!adventure) adventure = &known;
    });
    return adventure;
}

// Starts the requests and returns without waiting. With no manager or too few stars the list is
// empty, which the wait in StartLocationUI takes as finished.
std::vector<Task<>> StartWeeklyChecks() {
    const Ref<WeeklyChallengeManager> weekly = WeeklyChallengeManager::SharedInstance;
    if (!weekly || Player().GetStars() < starsToAskForWeeklyEvents) return {};
    return {weekly->TryGetOutdatedWeeklyEventPlayerDataWithPendingReward(), weekly->TryGetOngoingWeeklyEvents()};
}

}  // namespace

void LocationUIManager::OnWake() {
    BecomeShared(SharedInstance, this);
    // Handed to a static of the data class, so that code without a reference to this shell can
    // reach the layer.
    Data::WorldData::unlockUILayerTr = unlockUILayerTr;
    SetActive(tutorialEventsGO, false);
    HideExternalWaiterUI();
    // The buttons stay locked until EnableInput, at the end of the pin update.
    RemoteUIButtons();
}

void LocationUIManager::OnFirstFrame() {
    FadeInIfLoadedDirectly();
    if (const Ref<AudioManager> audio = AudioManager::SharedInstance) {
        for (const Ref<Sound>& track : trackList) audio->AddTrack(track);
        audio->StartMusic();
    }
    // Badges are hidden until isReady lets OnFrame refresh them.
    badges->HideAll();
    // The fight goes on behind a mission's end screen, and still counts for the tasks.
    if (Data::TasksLink::SharedInstance) Data::TasksLink::SharedInstance->TrySaveToFirestore();
    CheckUnlockableButtonsVisibility();
    // Drawn once per visit, with a chance of one in three; otherwise garageZombieID keeps its -1.
    isGarageZombieAppear = Random::Share() < 1.0f / 3;
    if (isGarageZombieAppear) garageZombieID = Random::Int(0, 3);
    // The map is in place before the routine starts on its pins. No transition is asked for here.
    LoadLocationMap(SelectedAdventure(), false);
    StartRoutine(StartLocationUI());
}

void LocationUIManager::OnFrame() {
    if (!isReady) return;
    CheckUnlockableButtonsVisibility();
    badges->Refresh(static_cast<bool>(scavengerLayerGO));
}

// ---- the start

Routine LocationUIManager::StartLocationUI() {
    // Taken out, or a map that is reached without a mission would obey it again.
    const MapCommand command =
        std::exchange(DataManager::SharedInstance->UserNavigationData()->command, MapCommand::NO_COMMAND);
    // Ends before EnableInput: the buttons stay locked, isReady stays false, and isUpdating stays
    // true, so requests for an update are dropped.
    if (command == MapCommand::NO_COMMAND_FROM_APP_START) co_return;

    std::vector<Task<>> weeklyChecks;
    // Started before the pin update so that the requests can run alongside it and the offers.
    if (command != MapCommand::GO_TO_WEEKLY_EVENT_LOBBY) weeklyChecks = StartWeeklyChecks();

    co_await StartRoutine(Map::LocationManager::SharedInstance->UpdateMissionAndRewardPins(false));
    // Offers appear only on a plain arrival; a command has a screen or a window of its own to lead
    // to.
    if (command == MapCommand::NO_COMMAND) co_await ShowOffers();
    // The player can already use the map while the weekly checks finish, but isReady is still
    // false, so the badges wait.
    EnableInput();
    SetActive(tutorialEventsGO, true);

    // all_of is true for an empty list, so a start without checks passes straight through.
    if (Player().GetStars() >= starsToWaitForWeeklyEvents)
        while (!std::ranges::all_of(weeklyChecks, &Task<>::IsFinished)) co_await NextFrame();
    isReady = true;

    // Must come after EnableInput, which sets the control mode to BASE and would undo the REMOTE
    // mode that ShowLayer sets.
    if (command == MapCommand::GO_TO_WEEKLY_EVENT_LOBBY) ShowWeeklyEventLayer();
    const Ref<Review::GVLReviewManager> review = Review::GVLReviewManager::SharedInstance;
    if (command == MapCommand::SHOW_REVIEW_WINDOW && review)
        review->TryShowReviewWindow(WindowManager::SharedInstance->windowContainerTransform);
}

// Shows the compensation first and the promotion after it, each waited for until its window is
// gone, so that they do not cover each other.
Routine LocationUIManager::ShowOffers() {
    const Ref<CompensationManager> compensation = CompensationManager::SharedInstance;
    compensation->TryShowCompensationWindow();
    while (compensation->instantiatedWindow) co_await NextFrame();

    const Ref<Shop::ShopPromotionManager> promotions = Shop::ShopPromotionManager::SharedInstance;
    // Without a promotion manager the routine ends here, and the start goes on as usual.
    if (!promotions) co_return;
    promotions->TryShowDoubleRewardIcon();
    promotions->TryShowDoubleRewardPromotionWindow();
    while (promotions->instantiatedWindowGO) co_await NextFrame();
}

void LocationUIManager::EnableInput() {
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    ClickManager::SwitchOn();
    // Clears what is left of an earlier touch; otherwise an old press or a gliding drag would move
    // the camera as soon as control returns.
    input->isMousePressed = false;
    input->tapStatus = TapStatus::NONE;
    AllowUIButtons();
    // From here on DoUpdateLocationUI is accepted again. During the start this is the first moment
    // at which it is.
    isUpdating = false;
}

// ---- the map

void LocationUIManager::LoadLocationMap(Ref<Data::AdventureData> adventureData, bool tryDoTransition) {
    if (tryDoTransition) SetActive(locationTransitionLayerGO, true);
    ReplaceMap(adventureData->locationID);
    // Stored before the save is requested, so that the save can include the new choice.
    Player().saveables.selectedAdventure = adventureData->UID;
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

// Shows another location without changing the selected adventure, so the next start of the scene
// returns to that adventure's map.
void LocationUIManager::LoadLocationMap(Ref<Data::LocationData> locationData) {
    SetActive(locationTransitionLayerGO, true);
    ReplaceMap(locationData->locationID);
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

void LocationUIManager::ReplaceMap(int locationID) {
    // Empty on the first load. Later the labels need clearing separately, since they hang under a
    // parent of their own and not under the map.
    if (mapGO) {
        Destroy(mapGO);
        onMapLabelsTr->DestroyChildren();
    }
    const Ref<Data::LocationData> location = DataManager::SharedInstance->WorldData()->GetLocationByID(locationID);
    mapGO = MakeCopy(location->locationGO, locationMapContainerTr);
}

bool LocationUIManager::IsLocationTransitionLayerActive() const {
    return locationTransitionLayerGO && locationTransitionLayerGO->IsActiveSelf();
}

void LocationUIManager::DoUpdateLocationUI() {
    if (isUpdating) return;
    // Set before the routine starts, so a second request made while it runs is dropped: two layers
    // closing together cause one update.
    isUpdating = true;
    isReady = false;
    StartRoutine(UpdateLocationUI());
}

Routine LocationUIManager::UpdateLocationUI() {
    Log::Message("UpdateLocationUI()");
    RemoteUIButtons();
    co_await StartRoutine(Map::LocationManager::SharedInstance->UpdateMissionAndRewardPins(true));
    // The jump follows the pin update, and the target is cleared after it, or each later update
    // would move the camera there again.
    co_await StartRoutine(Map::LocationManager::SharedInstance->TryJumpOnCurrentMission(missionToJump));
    missionToJump = nullptr;
    Log::Message("ClickManager Settings");
    Log::Message("ClickManager.SharedInstance.StartControl()");
    EnableInput();
    isReady = true;
}

void LocationUIManager::ShowMapContent(bool shown) {
    // The vignettes and icon groups go with the map, since a full-screen layer covers the whole
    // view.
    for (const Ref<SceneObject>& content : {mapGO, topVignetteGO, bottomVignetteGO, leftVignetteGO, rightVignetteGO,
                                            bottomIconsGO, leftIconsGO, rightIconsGO})
        SetActive(content, shown);
}

// ---- the layers

void LocationUIManager::ShowLayer(MenuLayer layer) {
    // The order matters: rivals are destroyed first, then the new copy is stored, and only then is
    // the map's visibility worked out from what is open.
    const LayerRow& shown = RowOf(layer);
    ClickManager::SetControlMode(ControlMode::REMOTE);
    for (const LayerRow& other : layers) {
        // The items are also opened from a hero's slot.
        const bool staysBeneath = layer == MenuLayer::UpgradeItems && &other == &RowOf(MenuLayer::Heroes);
        // Both layers need the ClosedByOthers bit. Heroes over News gives 15 & 1 & 1 = 1, so News
        // is destroyed; SynergyInfo gives 4 & 15 & 1 = 0 over Heroes, so Heroes stays. A layer
        // that has the bit also matches its own row, so opening it twice replaces the old copy.
        if (shown.treatment & other.treatment & ClosedByOthers && !staysBeneath) Destroy(this->*other.open);
    }
    this->*shown.open = MakeCopy(this->*shown.prefab, this->*shown.parent);
    // Decided from the open layers, not from the new one alone. UpgradeItems does not hide the map
    // itself, but above Heroes the map stays hidden because Heroes does. This relies on the
    // reference to a destroyed layer counting as empty.
    ShowMapContent(
        std::ranges::none_of(layers, [&](const LayerRow& row) { return row.treatment & HidesMap && this->*row.open; }));
    if (shown.treatment & TapCover) ShowTapCover();
}

void LocationUIManager::ShowUpgradeItems(Heroes::UpgradeItemSearchFilterType filter,
                                         Shared<Data::UpgradeItem> selectedItem) {
    // Creates the layer, because the component configured below belongs to the new copy. The
    // filter and the item are set before Init so that it can use them.
    ShowLayer(MenuLayer::UpgradeItems);
    const auto items = upgradeItemsLayerGO->Get<Heroes::UpgradeItemsLayerBehaviour>();
    items->currentTypeFilter = filter;
    items->currentItem = selectedItem;
    items->Init();
}

void LocationUIManager::ShowShop(bool isCheckIfFirstlyOpenNeeded, Shop::ShopCategories shopCategory,
                                 bool isForcedToJumpCategory) {
    // The shop is no row of the table, so opening it closes no layer, and the one beneath stays.
    ClickManager::SetControlMode(ControlMode::REMOTE);
    const auto shop = shopLayerGO->Get<Shop::ShopManager>();
    // The request is written before the shop is woken, so that it finds the new category whether
    // it is being activated or is already active and gets a Signal.
    shop->isCheckIfFirstlyOpenNeeded = isCheckIfFirstlyOpenNeeded;
    shop->currentShopCategory = shopCategory;
    shop->isForcedToJumpCategory = isForcedToJumpCategory;
    if (shopLayerGO->IsActiveSelf()) shop->Signal();
    else shopLayerGO->SetActive(true);
    ShowTapCover();
}

void LocationUIManager::ShowChestOpeningUI(Shared<Data::LootContent> lootContent) {
    ClickManager::SetControlMode(ControlMode::REMOTE);
    const auto chest = chestOpeningUIGO->Get<Shop::ChestOpeningUI>();
    // With the screen already up, the next box goes to the same screen instead of starting it
    // afresh.
    if (chestOpeningUIGO->IsActiveSelf()) return chest->ClaimAndRedraw(lootContent);
    // Activated before ShowChest, so that the chest is shown on a live object.
    chestOpeningUIGO->SetActive(true);
    chest->ShowChest(lootContent);
}

void LocationUIManager::ForgetLayer(Ref<SceneObject> closing) {
    // Looks only at rows with Stacks, as only these are counted. For a plain layer such as News
    // this does nothing.
    for (const LayerRow& row : layers)
        if (row.treatment & Stacks && this->*row.open == closing) this->*row.open = nullptr;
}

// Upgrade items opened over Heroes give 2, and the upper layer then closes silently; Heroes alone
// gives 1, and closing it updates the map.
int LocationUIManager::CountStackedLayers() const { return OpenScreens(*this, Stacks).Count(); }

bool LocationUIManager::AreThereMenuLayerOpened() const {
    // Leaves out SynergyInfo, which lacks the bit, and also the shop and the chest screen, which
    // have no row.
    return std::ranges::any_of(layers,
                               [&](const LayerRow& row) { return row.treatment & ClosedByOthers && this->*row.open; });
}

bool LocationUIManager::HaveBoxCanBeOpened() const {
    return Data::HasAny(Player().saveables.lootBoxes, [](const Data::LootContent& box) {
        // A box whose class is not in the table does not count as one that can be opened.
        const Shop::BoxClass* boxClass = Shop::BoxClassTable::Find(box.lootBoxClass);
        return boxClass && boxClass->HasKeys();
    });
}

const char* LocationUIManager::AnalyticsEventOf(MenuLayer layer) { return RowOf(layer).analyticsEvent; }

// ---- the menu buttons

void LocationUIManager::CheckUnlockableButtonsVisibility() {
    // Hides locked features by deactivating their buttons, which is separate from the interactable
    // flag that the locks use. Buttons without the component are left alone.
    for (const Ref<Button>& button : uiButtons)
        if (const auto feature = button ? button->Get<UnlockableFeatureBtnBehaviour>() : nullptr)
            button->object->SetActive(feature->IsUnlocked());
}

Ref<SceneObject> LocationUIManager::FindMenuButton(const std::string& name) const {
    // The first match wins, and a hidden button is found as well. The result is empty if no button
    // has the name.
    for (const Ref<Button>& button : uiButtons)
        if (button && button->object->Name() == name) return button->object;
    return nullptr;
}

bool LocationUIManager::IsButtonsDisabled() const {
    for (const Ref<Button>& button : uiButtons)
        if (button && button->interactable) return false;
    // Reached only when no button is usable. Under REMOTE control the answer is still false, so
    // locked buttons alone are not enough for true.
    return ClickManager::SharedInstance->controlMode != ControlMode::REMOTE;
}

// Locks the buttons but leaves the control mode and the close buttons as they are, unlike the
// variant below.
void LocationUIManager::RemoteUIButtons() {
    for (const Ref<Button>& button : uiButtons)
        if (button) button->interactable = false;
}

void LocationUIManager::RemoteUIButtonsExceptForThis(Ref<Button> kept) {
    ClickManager::SetControlMode(ControlMode::REMOTE);
    // The kept button is skipped, not enabled: if it was locked before, it stays locked.
    for (const Ref<Button>& button : uiButtons)
        if (button && button != kept) button->interactable = false;
    SetCloseButtonsUsable(false);
}

void LocationUIManager::AllowUIButtons() {
    ClickManager::SetControlMode(ControlMode::BASE);
    // Frees the whole list without regard to why a button was locked, so a lock that should
    // outlast an update has to be set again.
    for (const Ref<Button>& button : uiButtons)
        if (button) button->interactable = true;
    SetCloseButtonsUsable(true);
}

void LocationUIManager::SetCloseButtonsUsable(bool usable) {
    // Covers open layers with LocksClose, plus the shop and the chest screen while active. A News
    // layer keeps its close button in either case, and screens without a control or a close button
    // are skipped.
    for (const Ref<SceneObject> screen : OpenScreens(*this, LocksClose))
        if (const auto control = screen->Get<LocationUILayerControl>(); control && control->closeBtn)
            control->closeBtn->interactable = usable;
}

// ---- over all of it

void LocationUIManager::ShowPopup(Ref<SceneObject> popupPrefab) {
    // Tutorial windows and popups share this one reference, so opening either way replaces what it
    // held.
    Destroy(instantiatedTutorialWindow);
    instantiatedTutorialWindow = MakeCopy(popupPrefab, WindowManager::SharedInstance->windowContainerTransform);
}

void LocationUIManager::ShowTutorialCover(Ref<SceneObject> tutorializedGO) {
    // Removes the previous cover first, as its reference is about to be overwritten and the old
    // copy could no longer be hidden.
    HideTutorialCover();
    tutorialCoverGO = MakeCopy(tutorialCoverPrefab, tutorialTr);
    const auto cover = tutorialCoverGO->Get<Utils::TutorialCoverBehaviour>();
    // The target is set before the trigger, so the animation starts on a cover that knows what it
    // points at.
    cover->SetTutorializedGO(tutorializedGO);
    if (cover->animator) cover->animator->SetTrigger("start");
}

void LocationUIManager::HideTutorialCover() { Destroy(tutorialCoverGO); }

void LocationUIManager::ShowTapCover() { SetActive(tapCoverGO, true); }

void LocationUIManager::ShowExternalWaiterUI() { SetActive(externalWaiterUIGO, true); }

void LocationUIManager::HideExternalWaiterUI() { SetActive(externalWaiterUIGO, false); }

void LocationUIManager::HideExternalWaiterUIStatusInfo() {
    // Hides just the status text; the waiter itself stays as it is. The object must be assigned,
    // as it is used without a check.
    externalWaiterUIGO->Get<ExternalWaiterUI>()->HideStatusInfo();
}

}  // namespace GVLEngine::LocationStage::Events
