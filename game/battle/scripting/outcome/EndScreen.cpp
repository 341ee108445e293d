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
    if (paffPrefab && place) MakeCopy(paffPrefab, place);
    Shake();
}

// ---- heroes

Routine EndScreen::ShowHeroes(float delay, float countRate) {
    SetActive(heroesResultGO, true);
    co_await Seconds(delay);
    for (const HeroXPReward& row : Result().heroXPRewardList) co_await ShowHero(row, countRate);
    co_await NextFrame();
}

Routine EndScreen::ShowHero(HeroXPReward row, float countRate) {
    if (!row.heroData->rewardPanel) co_return;
    PlayUISound("GetCoin");
    Shake();
    const Ref<SceneObject> panel = MakeCopy(row.heroData->rewardPanel, heroesResultTransform);
    co_await XpCountUp(row, panel->GetInChildren<HeroRadialXPBar>(), countRate);
}

// ---- rewards

void EndScreen::AddReward(RewardType type, Ref<SceneObject> iconTemplate, int value) {
    if (!iconTemplate) return;
    const Ref<SceneObject> icon = MakeCopy(iconTemplate, collectedResourcesTransform);
    icon->SetActive(false);
    rewardIconList.push_back({type, icon, value});
}

Routine EndScreen::ShowRewards() {
    SetActive(collectedResourcesGO, true);
    for (std::size_t index = 0; index < rewardIconList.size(); ++index) {
        const RewardData reward = rewardIconList[index];
        PlayUISound(index == 0 ? "CashIn" : "GetCoin");
        reward.icon->SetActive(true);
        Puff(reward.icon);
        if (const auto counter = reward.icon->Get<BattleCurrencyUIPanel>()) {
            Log::Message("currentReward.value = " + std::to_string(reward.value));
            counter->TryIncreaseValue(reward.value);
            co_await counter->DoValueAnimation();
        }
        co_await Seconds(0.1);
    }
    co_await NextFrame();
}

Ref<SceneObject> EndScreen::IconOf(RewardType type) const {
    const auto found = std::ranges::find(rewardIconList, type, &RewardData::type);
    return found == rewardIconList.end() ? nullptr : found->icon;
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
