/*
 * Plays out on a location's map what has changed since it was last shown: completed pins, new
 * stars, cash and XP flying to their counters, unlocked rewards and missions, and the windows of
 * newly won heroes and items. UpdateMissionAndRewardPins runs these steps in order as a coroutine,
 * over the pins gathered in OnWake. ShowResult notes a win in hasShownAWin, which ShowGifts reads
 * later. Several steps also use up parts of the mission result record, so that these are not shown
 * twice. A separate check compares the pins with the location's records.
 */
#include "game/meta/missions/LocationManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/content/Findings.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/counters/UpgradeItemRewardIcon.h"
#include "game/battle/objects/vision/CalculateVision.h"
#include "game/data/Find.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/MissionPinBehaviour.h"
#include "game/meta/missions/MissionPinStatus.h"
#include "game/meta/missions/MissionRewardBehaviour.h"
#include "game/meta/missions/MissionRewardStatus.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Map {

FIELDS(LocationManager, locationData, pinsGO, calculateVisionRef, upgradeItemRewardIconPrefab)

Ref<LocationManager> LocationManager::SharedInstance;

namespace {

using Data::MissionType;
using Data::UnitStatus;
using engine::RoutineHandle;
using SaveGame::GameSaveManager;

// RevealHero compares these with the hero record's name, so the spelling must match exactly, or
// the hero is presented without joining the team.
constexpr const char* heroesWhoJoinTheSquad[] = {"Ziro", "Harper", "Vu. Radidi"};

Events::LocationUIManager& Shell() { return *Events::LocationUIManager::SharedInstance; }
Utils::ResourceIconMover& Flights() { return *Utils::ResourceIconMover::SharedInstance; }

// Starts the move and returns the camera's coroutine, so that the caller can await the arrival.
RoutineHandle GlideTo(Ref<SceneObject> pin, float seconds) {
    CameraZoom::SharedInstance->MoveCameraToPosition(pin, seconds);
    return CameraZoom::SharedInstance->GetCoroutine();
}

void SaveMission(Ref<Data::MissionData> mission) {
    TrySave(mission->missionType == MissionType::SUPPLY_RUN ? &GameSaveManager::SaveSupplyRunDataToFirestore
                                                            : &GameSaveManager::SaveMissionDataToFirestore,
            mission);
}

// True when the latest result beats the stars on record: 1 on record and 3 latest are new stars, 3
// and 2 are not.
bool HasNewStars(const Data::MissionData& mission) {
    return mission.saveables.starsEarned < mission.saveables.starsEarnedLatest;
}

// Compares by address, so the mission passed in has to be the record itself and not a copy.
bool IsFinishedSupplyRun(const Data::MissionData& mission) {
    return mission.missionType == MissionType::SUPPLY_RUN && Records().MissionResultData()->missionData == &mission;
}

// The game may have been closed just before their windows. Who has won nothing yet has only Ziro, who comes with the
// first win.
bool HasMissedGifts() {
    if (Records().PlayerData()->GetStars() == 0) return false;
    // RevealHero and ShowGifts change this status just before they open the window, so whoever
    // still has it has not been presented.
    constexpr UnitStatus unseen = UnitStatus::UNLOCKED_NEW_UNSEEN;
    return HasAny(Records().SurvivorsData()->heroes,
                  [](const auto& hero) { return hero.saveables.status == unseen; }) ||
           HasAny(Records().DeployablesData()->deployables,
                  [](const auto& item) { return item.saveable.status == unseen; });
}

// The gain is the wallet less the sum before the mission: with 500 before and 650 now, 150 fly
// while the counter goes from 500 to 650. Without a gain the handle is empty and nothing flies.
RoutineHandle FlyEarnedCash(Ref<SceneObject> pin) {
    const int before = Records().MissionResultData()->moneyBeforeMission;
    const int now = Records().PlayerData()->saveables.moneyNum;
    if (before >= now) return {};
    Flights().moneyUIPanel->SetFakeFromTo(before, now);
    return Flights().DoCollectCashWithWait(now - before, pin);
}

RoutineHandle FlyEarnedXp(Ref<SceneObject> pin) {
    int xp = 0;
    // The list is emptied as it is read, so the same XP is not added up twice. A second call for
    // the same result comes to 0.
    for (const Data::HeroXPReward& reward : std::exchange(Records().MissionResultData()->heroXPRewardList, {}))
        xp += reward.xpValue;
    return Flights().DoCollectXPWithWait(xp, pin);
}

// One pin for each of the location's records, and no others.
template <class Status, class Record>
void CheckPins(const LocationManager& map, Ref<Record> Status::*field, const char* fieldName,
               std::vector<Ref<Record>> wanted, engine::Findings& findings) {
    // Each pin strikes its record off the list. The erase gives 0 when the record is not in the
    // location, or when an earlier pin has already struck it off, and both are reported. The list
    // is a copy, so the caller's stays whole.
    for (const Ref<Status> pin : map.pinsGO->GetAllInChildren<Status>())
        if (std::erase(wanted, (*pin).*field) == 0)
            findings.Add(*pin, fmt::format("{}: must be listed in the location, and have no other pin", fieldName));
    // What is left over has no pin. Empty entries are skipped, as they have no name to report.
    for (const Ref<Record>& record : wanted)
        if (record) findings.Add(map, "pinsGO: there is no pin for " + record->recordName);
}

const engine::ComponentCheck<LocationManager> pins([](const LocationManager& map, engine::Findings& findings) {
    if (!map.locationData || !map.pinsGO) return;
    // A copy of the supply runs, to which the missions of the adventures are added, because both
    // kinds have the same type of pin.
    std::vector<Ref<Data::MissionData>> missions = map.locationData->supplyRunList;
    std::vector<Ref<Data::MissionRewardData>> rewards;
    for (const Ref<Data::AdventureData>& adventure : map.locationData->adventureList) {
        if (!adventure) continue;
        std::ranges::copy(adventure->missionDataList, std::back_inserter(missions));
        std::ranges::copy(adventure->missionRewardDataList, std::back_inserter(rewards));
    }
    CheckPins(map, &MissionPinStatus::missionData, "missionData", missions, findings);
    CheckPins(map, &MissionRewardStatus::rewardData, "rewardData", rewards, findings);
});

}  // namespace

// The pins are gathered only once, so one added to the map later is not in these lists. Both
// pinsGO and the records behind the pins must be set up by then.
void LocationManager::OnWake() {
    BecomeShared(SharedInstance, this);
    missionList = pinsGO->GetAllInChildren<MissionPinBehaviour>(true);
    rewardList = pinsGO->GetAllInChildren<MissionRewardBehaviour>(true);
}

// A simple refresh leaves out the results and the unlocking of rewards, but it still unlocks
// missions and presents heroes and gifts. The flag is cleared first, so that a win from an earlier
// refresh does not count again.
Routine LocationManager::UpdateMissionAndRewardPins(bool justSimpleRefresh) {
    hasShownAWin = false;
    // Has to come before the first wait, or the counter could show the new sum before the cash has
    // flown.
    if (!justSimpleRefresh) HoldBackEarnedCash();
    co_await RestoreLooks();
    if (!justSimpleRefresh) {
        // Awaited one at a time, since each result may move the one camera.
        for (const Ref<MissionPinBehaviour> pin : missionList) co_await ShowResult(pin);
        co_await Seconds(0.2f);
        co_await UnlockRewards();
        co_await Seconds(0.2f);
    }
    co_await UnlockMissions();
    co_await ShowHeroUnlockedByLoad();
    co_await ShowGifts();
    co_await NextFrame();
}

// After a change of maps the screen stays dark until the new one has its fog.
Routine LocationManager::RestoreLooks() {
    if (Shell().IsLocationTransitionLayerActive())
        Shell().blackoutGO = MakeCopy(Shell().blackoutPrefab, Shell().blackoutTr);
    while (Shell().IsLocationTransitionLayerActive()) co_await NextFrame();

    // All pins of a kind refresh their status before the first of them is initialised, so no
    // TryInit runs beside a pin of its own kind with an old status.
    for (const Ref<MissionRewardBehaviour> pin : rewardList) pin->RefreshStatus();
    for (const Ref<MissionRewardBehaviour> pin : rewardList) pin->TryInit();
    for (const Ref<MissionPinBehaviour> pin : missionList) pin->RefreshStatus();
    for (const Ref<MissionPinBehaviour> pin : missionList) pin->TryInit();
    co_await NextFrame();

    // The vision is rendered after the pins have been set up and given a frame. One more frame
    // passes before the blackout is told to lift.
    calculateVisionRef->Init();
    calculateVisionRef->ForceRenderVision();
    co_await NextFrame();
    if (Shell().blackoutGO) Shell().blackoutGO->Get<AnimationMachine>()->SetTrigger("Start");
}

// The counter stands as before the mission until the cash flies in.
void LocationManager::HoldBackEarnedCash() const {
    // With nothing earned, the counter is already right.
    const int before = Records().MissionResultData()->moneyBeforeMission;
    if (before >= Records().PlayerData()->saveables.moneyNum) return;
    // One pin with a result is enough, as there is only one counter. Without such a pin no cash
    // will fly, and the counter has to keep the real sum.
    for (const Ref<MissionPinBehaviour> pin : missionList)
        if (HasNewStars(*pin->Mission()) || IsFinishedSupplyRun(*pin->Mission()))
            return Flights().moneyUIPanel->FakeRefresh(before);
}

Routine LocationManager::ShowResult(Ref<MissionPinBehaviour> pin) {
    const Ref<Data::MissionData> mission = pin->Mission();
    // The flag keeps a completed mission from being celebrated again on each refresh.
    const bool isNewlyCompleted = mission->GetCompleted() && !pin->missionPinStatus->completedAnimationHasPlayed;
    if (isNewlyCompleted) {
        co_await GlideTo(pin->object, 0.25f);
        hasShownAWin = true;
        pin->SetCompleted();
        // Both flags are set: the pin's, which is tested above, and the record's, which goes to
        // SaveMission below.
        mission->saveables.completedAnimationHasPlayed = pin->missionPinStatus->completedAnimationHasPlayed = true;
        co_await Seconds(0.1f);
    }
    const bool hasNewStars = HasNewStars(*mission);
    if (hasNewStars) {
        co_await pin->AddNewStars();
        // Neither flight is awaited, so cash and XP fly together during the second that follows.
        FlyEarnedCash(pin->object);
        FlyEarnedXp(pin->object);
        co_await Seconds(1);
    }
    if (IsFinishedSupplyRun(*mission)) co_await ShowSupplyRunResult(pin->object);
    // One save covers both changes, and a pin with nothing new causes none, as this runs for each
    // mission on the map.
    if (isNewlyCompleted || hasNewStars) SaveMission(mission);
}

Routine LocationManager::ShowSupplyRunResult(Ref<SceneObject> pin) {
    Data::MissionResultData& result = *Records().MissionResultData();
    const Data::PlayerSaveableMetaData& wallet = Records().PlayerData()->saveables;
    co_await GlideTo(pin, 0.5f);
    co_await FlyEarnedCash(pin);
    // Marks the cash as shown. After a flight from 500 to 650 the sum before becomes 650, so the
    // next refresh finds no gain. The max keeps it from dropping when the wallet holds less.
    result.moneyBeforeMission = std::max(result.moneyBeforeMission, wallet.moneyNum);
    FlyUpgradeItems(pin);
    // Only a gain flies: 2 keys before and 5 now send 3, while a zero or negative difference sends
    // none. The key flights are not awaited, so they overlap with the XP.
    if (const int keys = wallet.aluKeyNum - result.aluKeyBeforeMission; keys > 0)
        Flights().DoCollectAluKey(keys, pin);
    if (const int keys = wallet.goldKeyNum - result.goldKeyBeforeMission; keys > 0)
        Flights().DoCollectGoldKey(keys, pin);
    co_await FlyEarnedXp(pin);
}

void LocationManager::FlyUpgradeItems(Ref<SceneObject> pin) {
    // Taken out of the result as they are read, so that a later refresh does not fly them again.
    for (const Shared<Data::UpgradeItem>& item : std::exchange(Records().MissionResultData()->upgradeItems, {})) {
        // The icon is made only to be handed to DoCollectUpgradeItem and is destroyed straight
        // after, so a flight must not depend on it once that call has returned.
        const Ref<SceneObject> original = MakeCopy(upgradeItemRewardIconPrefab, object);
        const auto icon = original->Get<PlayState::Management::GUI::UpgradeItemRewardIcon>();
        icon->Init(item);
        icon->HideTexts();
        Flights().DoCollectUpgradeItem(original, 1, pin);
        Destroy(original);
    }
}

Routine LocationManager::UnlockRewards() {
    for (const Ref<MissionRewardBehaviour> pin : rewardList) {
        if (!pin->IsReadyToUnlock()) continue;
        co_await GlideTo(pin->object, 0.5f);
        pin->Unlock();
        co_await Seconds(0.3f);
        // Each reward is saved right after it opens and not at the end of the loop. If the game is
        // closed midway, the saves of those already opened have been requested.
        TrySave(&GameSaveManager::SaveMissionRewardToFirestore, pin->missionRewardStatus->rewardData);
    }
}

Routine LocationManager::UnlockMissions() {
    for (const Ref<MissionPinBehaviour> pin : missionList) {
        const bool isReady = pin->IsReadyToUnlock();
        Log::Message(isReady ? "Ready to unlock" : "Not ready to unlock");
        if (!isReady) continue;
        co_await GlideTo(pin->object, 0.5f);
        pin->Unlock();
        co_await NextFrame();
        // The fog is rendered again for each unlocked pin, one frame after Unlock, so that its
        // change is in place.
        calculateVisionRef->ForceRenderVision();
        co_await Seconds(0.3f);
        SaveMission(pin->Mission());
    }
}

Routine LocationManager::ShowHeroUnlockedByLoad() {
    const Ref<GameSaveManager> save = GameSaveManager::SharedInstance;
    // The save manager asks for this check through the flag. Both fields are cleared at the end,
    // so a request is answered once.
    if (!save || !save->heroCheckNeeded) co_return;
    co_await Seconds(0.75f);
    // RevealHero tests the status again, so a hero who has already been presented gets no second
    // window.
    for (const Shared<Data::Survivor>& survivor : Records().SurvivorsData()->heroes)
        if (survivor->heroData == save->checkableHeroData) co_await RevealHero(survivor);
    save->heroCheckNeeded = false;
    save->checkableHeroData = nullptr;
}

Routine LocationManager::ShowGifts() {
    // A win seen in this refresh is reason enough; otherwise something must still be waiting to be
    // presented.
    if (!hasShownAWin && !HasMissedGifts()) co_return;
    co_await Seconds(0.75f);
    for (const Shared<Data::Survivor>& survivor : Records().SurvivorsData()->heroes) co_await RevealHero(survivor);
    for (const Shared<Data::Deployable>& item : Records().DeployablesData()->deployables) {
        if (item->saveable.status != UnitStatus::UNLOCKED_NEW_UNSEEN) continue;
        // Changed before the window is awaited, so that another pass in the meantime does not open
        // the same window again.
        item->SetStatus(UnitStatus::UNLOCKED_NEW);
        co_await Data::WorldData::ShowUnlockWindow(item->unlockUILayerPrefab);
    }
}

// Of a hero who has been won, but not presented.
Routine LocationManager::RevealHero(Shared<Data::Survivor> survivor) {
    // Callers pass any hero without asking first, so this test decides who is presented.
    if (survivor->saveables.status != UnitStatus::UNLOCKED_NEW_UNSEEN) co_return;
    const Ref<Data::HeroData> hero = survivor->heroData;
    // Also ahead of the first wait, for the same reason as with the items in ShowGifts.
    Records().SurvivorsData()->SetSurvivorStatusByHeroData(hero, UnitStatus::UNLOCKED_NEW);
    if (std::ranges::count(heroesWhoJoinTheSquad, hero->name)) Records().TeamData()->AddTeamMember(hero);
    co_await Data::WorldData::ShowUnlockWindow(survivor->unlockUILayerPrefab);
    co_await Records().WorldData()->ShowNewlyUnlockedEliteAdventures(hero);
}

// A mission without a pin on this map leaves the camera where it is.
Routine LocationManager::TryJumpOnCurrentMission(Ref<Data::MissionData> mission) {
    const Ref<SceneObject> pin = GetMissionMarkerTr(mission);
    if (!pin) co_return;
    co_await GlideTo(pin, 0.7f);
    if (mission->missionType == MissionType::SURVIVOR_PREQUEL_MISSION) PlayUISound("NewHeroPin");
    co_await NextFrame();
}

// Finds the pin by its mission record and returns null when this map has none, which callers have
// to expect.
Ref<SceneObject> LocationManager::GetMissionMarkerTr(Ref<Data::MissionData> mission) const {
    for (const Ref<MissionPinBehaviour> pin : missionList)
        if (pin->Mission() == mission) return pin->object;
    return nullptr;
}

}  // namespace GVLEngine::LocationStage::Map
