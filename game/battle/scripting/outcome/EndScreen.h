#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct HeroXPReward;
struct MissionResultData;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

enum class RewardType {
    DIESEL, MONEY, ALU_KEY, BRASS_KEY, BUSSHIELD, GOLD_KEY, COMMON_BOX, UNCOMMON_BOX, RARE_BOX, EPIC_BOX, LEGENDARY_BOX,
    UPGRADE_ITEM,
};

struct RewardData {
    RewardType type{};
    Ref<SceneObject> icon;
    int value = 0;
};

// What end screens share: a row of heroes whose experience is counted up, and a row of rewards.
class EndScreen : public Component {
public:
    Ref<SceneObject> paffPrefab;
    Ref<SceneObject> heroesResultGO, heroesResultTransform;
    Ref<SceneObject> collectedResourcesGO, collectedResourcesTransform;
    std::vector<RewardData> rewardIconList;

    static void Shake();
    DESCRIBED

protected:
    static Data::MissionResultData& Result();

    // They have had their experience from `GiveXp`, at the same rate.
    Routine ShowHeroes(float delay, float countRate);

    // Its icon, a copy of the template, stays hidden until `ShowRewards` comes to it.
    void AddReward(RewardType type, Ref<SceneObject> iconTemplate, int value);
    Routine ShowRewards();
    Ref<SceneObject> IconOf(RewardType type) const;

    void Puff(Ref<SceneObject> place);  // with a shake
};

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
