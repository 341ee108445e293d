#pragma once
#include "game/data/Common.h"
#include "game/data/items/ItemList.h"

namespace GVLEngine::Data {

struct HeroData;
struct MissionData;
enum class MissionType;

struct HeroXPReward {
    Ref<HeroData> heroData;
    int xpValue = 0;
    int lvlBefore = 1, xpBefore = 0;  // the hero's, before it got this
    DESCRIBED
};

// What the last mission brought. "BeforeMission" is what the player had when it was launched.
struct MissionResultData : Record {
    bool success = false;
    Ref<MissionData> missionData;
    MissionType missionType{};
    std::vector<HeroXPReward> heroXPRewardList;
    int moneyBeforeMission = 0;
    int moneyReward = 0;
    bool busShieldReward = false;
    int personalCollectibles = 0;
    ItemList upgradeItems;
    int commonBoxBeforeMission = 0, uncommonBoxBeforeMission = 0, rareBoxBeforeMission = 0, epicBoxBeforeMission = 0,
        legendaryBoxBeforeMission = 0;
    int commonBoxReward = 0, uncommonBoxReward = 0, rareBoxReward = 0, epicBoxReward = 0, legendaryBoxReward = 0;
    int aluKeyBeforeMission = 0, brassKeyBeforeMission = 0, goldKeyBeforeMission = 0;
    int aluKeyReward = 0, brassKeyReward = 0, goldKeyReward = 0;
    int starsEarnedLatest = 0;
    std::vector<int> adsMoneyReward;  // offered for advertisements, in this order
    int collectedCashForBankVault = 0;
    DESCRIBED
};

}  // namespace GVLEngine::Data
