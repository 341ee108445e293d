/*
 * Moves a mission's pin from what the map last showed to what the player has reached since. The
 * status component holds a copy of the shown state, and drawing reads that copy, so RefreshStatus
 * has to run before TryInit. The gap between the stars shown and the latest stars is what
 * AddNewStars plays, and it closes the gap as it goes. IsReadyToUnlock asks the missions before
 * this one, and Unlock then changes the copy and the mission together.
 */
#include "game/meta/missions/MissionPinBehaviour.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/vision/StaticVision.h"
#include "game/battle/objects/vision/StaticVisionController.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/missions/MissionPinStatus.h"
#include "game/meta/missions/WindowManager.h"
#include "game/meta/rewards/StarRewardUIPanel.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/startup/audio/AudioManager.h"

#include <ranges>

namespace GVLEngine::LocationStage::Map {

ENUM(LogicalSwitch, AND, OR)
DERIVED_FIELDS(MissionPinBehaviour, MapPin, missionPinStatus, logicalSwitch, nextGO, completedGO, flashGO, visionS,
               star1GO, star1FlashGO, star2GO, star2FlashGO, star3GO, star3FlashGO, flyingStarIconPrefab,
               toBattleLabelPrefab, toPrequelLabelPrefab, toAirdropRunLabelPrefab, playRuleLabelPrefab)

namespace {

using Data::MapItemStatus;
using Data::MissionSaveableMetaData;
using enum Data::MissionType;

Data::PlayerData& Player() { return *DataManager::SharedInstance->PlayerData(); }

// Looks at up to three missions, the first ones of the first adventure at the location with ID 1.
// The caller picks the field, either the stars already shown or the latest ones. Counts of 1, 2
// and 0 give false, since each mission needs at least one star.
bool EachOpeningMissionHas(int MissionSaveableMetaData::* stars) {
    const Data::LocationData& home = *DataManager::SharedInstance->WorldData()->GetLocationByID(1);
    return std::ranges::all_of(home.adventureList.at(0)->missionDataList | std::views::take(3),
                               [&](const Ref<Data::MissionData>& mission) { return mission->saveables.*stars > 0; });
}

// Fills up to 8 keys and does not add 8: a player with 3 ends with 8, and one with 8 or more keeps
// what he has. Unlock marks its mission as unlocked before it calls this, so that the count can
// include that run and be 1 for the first.
void GiveKeysForFirstSupplyRun() {
    constexpr int keys = 8;
    Data::PlayerSaveableMetaData& wallet = Player().saveables;
    const bool isFirst = DataManager::SharedInstance->WorldData()->GetCountOfUnlockedSupplyRuns() == 1;
    if (!isFirst || wallet.aluKeyNum >= keys) return;
    wallet.aluKeyNum = keys;
    wallet.hasAluKeyUIPanelUnlocked = true;
    if (const auto panel = Utils::ResourceIconMover::SharedInstance->aluKeyUIPanel) panel->Refresh();
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

}  // namespace

// Until TryInit or Unlock draws the pin, none of these marks is seen, so an unseen mission stays
// bare.
void MissionPinBehaviour::OnWake() {
    for (const Ref<SceneObject>& mark : {nextGO, completedGO, flashGO, star1GO, star2GO, star3GO})
        SetActive(mark, false);
}

Ref<Data::MissionData> MissionPinBehaviour::Mission() const { return missionPinStatus->missionData; }

// Takes starsEarned and not starsEarnedLatest, so stars that were just won stay out of the copy
// until AddNewStars has played them.
void MissionPinBehaviour::RefreshStatus() {
    const MissionSaveableMetaData& saved = Mission()->saveables;
    missionPinStatus->missionStatus = saved.missionStatus;
    missionPinStatus->starsEarned = saved.starsEarned;
    missionPinStatus->completedAnimationHasPlayed = saved.completedAnimationHasPlayed;
}

// A mission that was just won still looks as it did before: the map plays the change.
void MissionPinBehaviour::TryInit() {
    if (missionPinStatus->missionStatus != MapItemStatus::UNLOCKED) return;
    ShowVision();
    const Data::MissionType type = Mission()->missionType;
    if (type == WEEKLY_EVENT_MISSION) return;
    if (type != SURVIVOR_PREQUEL_MISSION || !Mission()->GetCompleted()) TryShowInstructionLabel();
    // Outside story episodes, completedAnimationHasPlayed tells whether the map has shown the win.
    // A story episode goes by its shown stars instead: with 0 shown and 2 won, it still gets the
    // marker of an open mission.
    if (type != STORY_EPISODE_MISSION)
        return ShowMarker(Mission()->GetCompleted() && missionPinStatus->completedAnimationHasPlayed);
    if (!Mission()->GetCompleted()) Log::Message("Init: " + Mission()->recordName);
    ShowMarker(missionPinStatus->starsEarned > 0);
    SetStars();
}

void MissionPinBehaviour::SetCompleted() {
    PlayUISound("NewMissionPin");
    ShowMarker(true);
    SetActive(flashGO, true);
}

// Plays the way from the shown stars to the latest ones. With 1 shown and 3 won, stars 2 and 3
// light up in turn and the gain that flies to the panel is 2. A replay that brought no more stars
// ends at once.
Routine MissionPinBehaviour::AddNewStars() {
    MissionSaveableMetaData& saved = Mission()->saveables;
    const int shown = missionPinStatus->starsEarned, gained = saved.starsEarnedLatest - shown;
    if (gained <= 0) co_return;
    co_await Seconds(0.2f);
    // The pin has three star objects, so the drawing stops at 3.
    for (int star = shown + 1; star <= std::min(saved.starsEarnedLatest, 3); ++star) {
        PlayUISound("GetStar");
        ShowStar(star, true);
        co_await Seconds(0.2f);
    }
    // The shown and the saved count catch up before the icons fly, so another call from here on
    // finds a gain of 0.
    saved.starsEarned = missionPinStatus->starsEarned = saved.starsEarnedLatest;

    const Ref<StarRewardUIPanel> panel = StarRewardUIPanel::SharedInstance;
    co_await Utils::ResourceIconMover::SharedInstance->MoveIconsFromGamespaceToUI(
        flyingStarIconPrefab, gained, object->Position(), panel->starIconTr->Position(), 1);
    co_await ResourceValueCounter(Player().GetStars(), Player().GetStarsEarnedLatest());
    panel->RefreshPanel();
}

// Moves the value towards its goal by a share that grows with each frame, so the count starts
// slowly and speeds up. The share is 0 in the first frame: from 10 to 12, the panel first shows
// 10. Rounding up makes the end exact, since the loop stops at 11.9 or more, which is shown as 12.
// If the start is not below the goal, the panel is left alone.
Routine MissionPinBehaviour::ResourceValueCounter(int valueFrom, int valueTo) {
    PlayUISound("CountCurrency");
    const float goal = static_cast<float>(valueTo);
    for (float value = static_cast<float>(valueFrom), elapsed = 0; value < goal - 0.1f; elapsed += Time::fixedStep) {
        value = engine::Lerp(value, goal, elapsed / 100);
        StarRewardUIPanel::SharedInstance->FakeRefreshPanelTxt(static_cast<int>(std::ceil(value)));
        StarRewardUIPanel::SharedInstance->FakeRefreshPanelBar(value);
        co_await NextFrame();
    }
    co_await NextFrame();
}

bool MissionPinBehaviour::IsReadyToUnlock() const {
    if (Mission()->saveables.missionStatus != MapItemStatus::UNSEEN) return false;
    // Decided apart, because an empty list would be true for AND and false for OR. Such a mission
    // waits for its adventure to be unlocked and started.
    if (dependencies.empty()) {
        Log::Message("nincs dependency");
        const Ref<Data::AdventureData> adventure = Mission()->GetAdventure();
        return adventure && adventure->IsUnlocked() && adventure->saveables.isAdventureStarted;
    }
    const auto isCompleted = [&](const Ref<MissionPinStatus>& dependency) {
        Log::Message("missionPinStatus.missionData.sceneName: " + Mission()->sceneName);
        return dependency->IsCompleted();
    };
    // With one of two dependencies completed, AND gives false and OR gives true. IsCompleted asks
    // the mission and not the pin's copy, so a win counts before its pin has played it.
    return logicalSwitch == LogicalSwitch::AND ? std::ranges::all_of(dependencies, isCompleted)
                                               : std::ranges::any_of(dependencies, isCompleted);
}

void MissionPinBehaviour::Unlock() {
    ShowVision();
    ShowMarker(false);
    SetActive(flashGO, true);
    // Both are set together, so the pin's copy agrees with the mission without another
    // RefreshStatus. This has to come before the keys are given, which depend on the number of
    // unlocked runs.
    Mission()->saveables.missionStatus = missionPinStatus->missionStatus = MapItemStatus::UNLOCKED;
    const Data::MissionType type = Mission()->missionType;
    if (type == SUPPLY_RUN) GiveKeysForFirstSupplyRun();
    if (type == SUPPLY_RUN || type == SURVIVOR_PREQUEL_MISSION) PlayUISound("NewHeroPin");
    if (type == STORY_EPISODE_MISSION) PlayUISound("NewMissionPin");
    TryShowInstructionLabel();
}

void MissionPinBehaviour::OpenMissionWindow() {
    if (Mission()->saveables.missionStatus == MapItemStatus::UNSEEN) return;
    // Until the opening missions have stars, a tap on a backstory mission brings up the label in
    // place of the window.
    if (Mission()->missionType == SURVIVOR_PREQUEL_MISSION && TryShowToPlayRuleLabel()) return;
    WindowManager::SharedInstance->OpenMissionWindow(Mission());
}

void MissionPinBehaviour::ShowVision() {
    if (!visionS) return;
    visionS->SetActive(true);
    const Ref<StaticVisionController> fog = StaticVisionController::SharedInstance;
    // TryInit and Unlock can both come here for the same pin, and this check keeps its vision from
    // being added twice.
    if (!fog->visionList.Contains(visionS->Get<StaticVision>())) fog->Add(visionS);
}

void MissionPinBehaviour::ShowMarker(bool isCompleted) {
    SetActive(nextGO, !isCompleted);
    SetActive(completedGO, isCompleted);
}

void MissionPinBehaviour::SetStars() {
    for (int star = 1; star <= std::min(missionPinStatus->starsEarned, 3); ++star) ShowStar(star, false);
}

// Stars count from 1 and the arrays from 0, so star 3 is at index 2. Callers must stay within 1 to
// 3.
void MissionPinBehaviour::ShowStar(int star, bool flashes) {
    SetActive(std::array{star1GO, star2GO, star3GO}[star - 1], true);
    if (flashes) SetActive(std::array{star1FlashGO, star2FlashGO, star3FlashGO}[star - 1], true);
}

// ---- labels for a new player

void MissionPinBehaviour::TryShowInstructionLabel() {
    switch (Mission()->missionType) {
        case STORY_EPISODE_MISSION: return TryShowToBattleInstructionLabel();
        case SURVIVOR_PREQUEL_MISSION: return TryShowToPrequelInstructionLabel();
        case SUPPLY_RUN: return TryShowToAirdropRunInstructionLabel();
        default: return;
    }
}

void MissionPinBehaviour::TryShowToBattleInstructionLabel() {
    // A player with 8 stars still gets the label, one with 9 does not. A single star in the latest
    // result of this mission also ends it.
    if (Player().GetStars() <= 8 && Mission()->saveables.starsEarnedLatest == 0)
        ShowLabel(toBattleLabelPrefab, toBattleLabelGO);
}

void MissionPinBehaviour::TryShowToPrequelInstructionLabel() {
    // The latest stars count as well, so the label need not wait until the map has played them.
    const bool isOpeningWon = EachOpeningMissionHas(&MissionSaveableMetaData::starsEarned) ||
                              EachOpeningMissionHas(&MissionSaveableMetaData::starsEarnedLatest);
    if (Player().GetStars() <= 11 && isOpeningWon) ShowLabel(toPrequelLabelPrefab, toPrequelLabelGO);
}

void MissionPinBehaviour::TryShowToAirdropRunInstructionLabel() {
    const Data::GlobalLearningData& learning = *DataManager::SharedInstance->GlobalLearningData();
    if (!learning.HasLearned(Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_DO_FIRST_AIRDROP_RUN))
        ShowLabel(toAirdropRunLabelPrefab, toAirdropRunLabelGO);
}

// True tells OpenMissionWindow to stop. Only shown stars count here, so a fresh win opens the way
// once AddNewStars has run.
bool MissionPinBehaviour::TryShowToPlayRuleLabel() {
    if (EachOpeningMissionHas(&MissionSaveableMetaData::starsEarned)) return false;
    ShowLabel(playRuleLabelPrefab, playRuleLabelGO);
    return true;
}

}  // namespace GVLEngine::LocationStage::Map
