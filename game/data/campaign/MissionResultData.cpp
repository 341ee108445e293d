/*
 * Gives the field lists of a mission's outcome and of the XP entries it holds, one per rewarded
 * hero; there is no logic here.
 */
#include "game/data/campaign/MissionResultData.h"

#include "engine/data/Fields.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/items/UpgradeItem.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Data {

// The order of a list may differ from that of the members: busShieldReward stands last here but
// earlier in the struct.
FIELDS(HeroXPReward, heroData, xpValue, lvlBefore, xpBefore)
FIELDS(MissionResultData, success, missionData, missionType, heroXPRewardList, moneyBeforeMission, moneyReward,
       personalCollectibles, upgradeItems, commonBoxBeforeMission, uncommonBoxBeforeMission, rareBoxBeforeMission,
       epicBoxBeforeMission, legendaryBoxBeforeMission, commonBoxReward, uncommonBoxReward, rareBoxReward,
       epicBoxReward, legendaryBoxReward, aluKeyBeforeMission, brassKeyBeforeMission, goldKeyBeforeMission,
       aluKeyReward, brassKeyReward, goldKeyReward, starsEarnedLatest, adsMoneyReward, collectedCashForBankVault,
       busShieldReward)

}  // namespace GVLEngine::Data
