/*
 * Plays the two rows that end screens have in common, heroes first counted up one by one and
 * rewards revealed one by one. Both are routines that a derived screen awaits. Rewards have to be
 * queued with AddReward before ShowRewards reaches the end of the list. The figures for the heroes
 * come from the running mission's result, so the MapDataManager and its result must exist.
 */
#include "game/battle/scripting/outcome/EndScreen.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/control/counters/HeroRadialXPBar.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/outcome/XpCountUp.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/units/HeroData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

using Data::HeroXPReward;
using Entity::Hero::UI::HeroRadialXPBar;

FIELDS(EndScreen, paffPrefab, heroesResultGO, heroesResultTransform, collectedResourcesGO, collectedResourcesTransform)

Data::MissionResultData& EndScreen::Result() { return *MapDataManager::SharedInstance->missionResultDataObject; }

void EndScreen::Shake() { CameraShake::ShakeCanvas(0.1f, 5); }

void EndScreen::Puff(Ref<SceneObject> place) {
    // The shake comes even when there is no prefab or no place.
    if (paffPrefab && place) MakeCopy(paffPrefab, place);
    Shake();
}

// It has its place in the row already, and pushes nothing aside when its turn comes.
static Ref<SceneObject> MakeHidden(Ref<SceneObject> original, Ref<SceneObject> row) {
    const Ref<SceneObject> made = MakeCopy(original, row);
    made->SetActive(false);
    return made;
}

// ---- heroes

Routine EndScreen::ShowHeroes(float delay, float countRate) {
    SetActive(heroesResultGO, true);
    co_await Seconds(delay);
    std::vector<std::pair<HeroXPReward, Ref<SceneObject>>> panels;
    // All panels are made before the first is shown. A hero without a rewardPanel is left out of
    // the row.
    for (const HeroXPReward& row : Result().heroXPRewardList)
        if (row.heroData->rewardPanel)
            panels.emplace_back(row, MakeHidden(row.heroData->rewardPanel, heroesResultTransform));
    for (const auto& [row, panel] : panels) {
        PlayUISound("GetCoin");
        Shake();
        panel->SetActive(true);
        // The next panel waits until this hero's count has ended.
        co_await XpCountUp(row, panel->GetInChildren<HeroRadialXPBar>(), countRate);
    }
    co_await NextFrame();
}

// ---- rewards

void EndScreen::AddReward(RewardType type, Ref<SceneObject> iconTemplate, int value) {
    // Without a template no entry is made, so the reward gets no turn and IconOf does not find it.
    if (iconTemplate) rewardIconList.push_back({type, MakeHidden(iconTemplate, collectedResourcesTransform), value});
}

Routine EndScreen::ShowRewards() {
    SetActive(collectedResourcesGO, true);
    // Index and copy stay valid if an AddReward during one of the waits makes the vector move its
    // elements; an iterator or a reference would not.
    for (std::size_t index = 0; index < rewardIconList.size(); ++index) {
        const RewardData reward = rewardIconList[index];
        PlayUISound(index == 0 ? "CashIn" : "GetCoin");
        reward.icon->SetActive(true);
        Puff(reward.icon);
        // Icons with a counter run it up to the value and hold the row until it is done; others
        // just appear.
        if (const auto counter = reward.icon->Get<BattleCurrencyUIPanel>()) {
            Log::Message("currentReward.value = " + std::to_string(reward.value));
            counter->TryIncreaseValue(reward.value);
            co_await counter->DoValueAnimation();
        }
        co_await Seconds(0.1);
    }
    co_await NextFrame();
}

// Gives the first icon of that type, hidden or not, and null if there is none.
Ref<SceneObject> EndScreen::IconOf(RewardType type) const {
    const auto found = std::ranges::find(rewardIconList, type, &RewardData::type);
    return found == rewardIconList.end() ? nullptr : found->icon;
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
