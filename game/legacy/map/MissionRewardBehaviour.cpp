/*
 * Takes a reward on the map from hidden to unlocked to taken, with its lasting state in the
 * saveables of rewardData. OnFirstFrame removes or hides it, TryInit brings back one that was
 * unlocked earlier, and Unlock reveals a new one. A tap leads from TakeIt through GetReward to
 * Pay, which credits the player and names the target of the flying icons.
 */
#include "game/legacy/map/MissionRewardBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/legacy/map/MissionMarkerBehaviour.h"
#include "game/legacy/ui/GameMenuGUIManager.h"
#include "game/legacy/ui/IconFlight.h"
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated::EpisodeMapState::MissionReward {

FIELDS(MissionRewardBehaviour, rewardData, dependencies, reward, pic, flyingRewardIconPrefab)

void MissionRewardBehaviour::OnFirstFrame() {
    if (rewardData->saveables.completed) Destroy(Ref<SceneObject>(object));
    else reward->SetActive(false);
}

void MissionRewardBehaviour::TryInit() {
    // The flag is set even while the reward is still locked, so only the first call can show
    // anything. A reward that Unlock has already made visible is left to its own animation.
    if (!std::exchange(isInitialized, true) && IsUnlocked() && !reward->IsActiveSelf()) Show("OnUnlocked");
}

bool MissionRewardBehaviour::IsUnlocked() const {
    return rewardData->saveables.status == Data::MapItemStatus::UNLOCKED;
}

bool MissionRewardBehaviour::IsReadyToUnlock() const {
    return !IsUnlocked() && MissionMarker::AreCompleted(dependencies);
}

void MissionRewardBehaviour::Unlock() {
    PlayUISound("ShowReward");
    Show("OnAppear");
    rewardData->saveables.status = Data::MapItemStatus::UNLOCKED;
}

void MissionRewardBehaviour::Show(std::string_view trigger) {
    reward->SetActive(true);
    Get<AnimationMachine>()->SetTrigger(trigger);
}

void MissionRewardBehaviour::TakeIt() {
    // Tests and sets completed in one step before anything is paid, so a second tap pays nothing.
    if (!IsUnlocked() || std::exchange(rewardData->saveables.completed, true)) return;
    PlayUISound("TakeUpReward");
    pic->SetActive(false);
    Shake(5);
    // One icon for each ten of the value and one more: 250 gives 26, and zero or less still gives
    // 1.
    const int tens = static_cast<int>(std::lrint(std::max(rewardData->value, 0) / 10.0));
    GetReward(tens + 1, object->Position());
}

void MissionRewardBehaviour::GetReward(int count, Vector3 startPos) {
    const Ref<SceneObject> sky = ResourcePanelManager::SharedInstance->starPanelBehaviour->flyingIconsTransform;
    // Pay runs while the flight is being built, so the player is credited before the icons start
    // and before the tutorial refreshes. Nothing here checks completed: each call pays again.
    IconFlight{flyingRewardIconPrefab, sky, Pay(), "Click2"}.Start(*this, count, startPos);
    EpisodeMapTutorialManager::SharedInstance->Refresh();
}

Ref<SceneObject> MissionRewardBehaviour::Pay() {
    using enum Data::MissionRewardType;
    const Data::MissionRewardType type = rewardData->type;
    if (type == COMMON_BOX || type == UNCOMMON_BOX) {
        ScenePlayer().AddLootBox(New<Data::LootContent>(rewardData->content));
        const States::GameMenuGUIManager& menu = *States::GameMenuGUIManager::SharedInstance;
        return (type == COMMON_BOX ? menu.junkBoxBtn : menu.legendaryBoxBtn)->object;
    }
    if (type != CASH && type != DIESEL) return nullptr;
    const ResourcePanelManager& panels = *ResourcePanelManager::SharedInstance;
    ResourcePanel& panel =
        type == CASH ? static_cast<ResourcePanel&>(*panels.moneyPanelBehaviour) : *panels.premiumGasPanelBehaviour;
    (type == CASH ? ScenePlayer().saveables.moneyNum : ScenePlayer().saveables.dieselNum) += rewardData->value;
    panel.Refresh();
    return panel.resourceIconPos;
}

}  // namespace GVLEngine::Deprecated::EpisodeMapState::MissionReward
